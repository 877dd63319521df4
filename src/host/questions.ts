import { type ShallowRef, shallowReactive, shallowRef } from 'vue'
import { isLocked } from './lock'
import { type Layer, openLayer } from './openLayer'
import type { PageEntry } from './pageEntry'
import { stack, topEntry } from './pages'

/** How long the work of a button may hold the user, in milliseconds. */
const HOLD_LIMIT = 10_000

interface Owned {
  /** The page that asks: the question shows while that page is on top and ends with it. By default the one on top. */
  owner?: PageEntry
}

interface Notice extends Owned {
  /** "" for none. */
  title?: string
  /** What the button says. */
  yes?: string
}

export interface QuestionOptions extends Notice {
  /** What the other button says. */
  no?: string
  /** What `yes` does. Until it has ended the question stays, and longer when it gives false or null: it has failed. */
  onYes?: () => unknown
  /** Staying is the better choice: `yes` steps back behind `no`. */
  isCareful?: boolean
  /** Only its buttons and its cross close it: neither a tap beside it nor the back key. */
  isBinding?: boolean
}

export interface Question
  extends Layer<boolean | undefined>, Owned, Required<Omit<QuestionOptions, 'owner' | 'onYes'>> {
  text: string
  onYes?: () => unknown
  isBusy: ShallowRef<boolean>
  /** Whether it cannot be left either. */
  isHolding: boolean
}

export const questions = shallowReactive<Question[]>([])

/** Asks the user: true for `yes`, false for `no`, undefined when he just leaves (a tap beside it, the back key). */
export async function ask(
  text: string,
  {
    title = '提示',
    yes = '确定',
    no = '取消',
    onYes,
    isCareful = false,
    isBinding = false,
    owner = topEntry(),
  }: QuestionOptions = {},
) {
  if (hasGone(owner)) return undefined
  const question = {
    text,
    title,
    yes,
    no,
    onYes,
    isCareful,
    isBinding,
    owner,
    isBusy: shallowRef(false),
    isHolding: false,
  }
  return openLayer<boolean | undefined, Question>(questions, question)
}

/** Tells the user something that he must not miss. True when he took note with the button. */
export const tell = (text: string, notice: Notice = {}) => ask(text, { ...notice, no: '' })

const hasGone = (owner?: PageEntry) => owner !== undefined && !stack.includes(owner)

export const isShown = ({ owner }: Owned) => owner === undefined || (owner.isTop && !isLocked(owner))

export async function agree(question: Question) {
  question.isBusy.value = question.isHolding = true
  const holding = setTimeout(() => (question.isHolding = false), HOLD_LIMIT)
  try {
    const outcome = await question.onYes?.()
    if (outcome !== false && outcome !== null) question.close(true)
  } finally {
    clearTimeout(holding)
    question.isBusy.value = question.isHolding = false
  }
}

/** Leaves a question without an answer, unless the work of its button holds the user. */
export function leave({ isHolding, close }: Question) {
  if (!isHolding) close(undefined)
}

/** By a tap beside the question, or the back key. */
export function dismiss(question: Question) {
  if (!question.isBinding) leave(question)
}

/** Leaves what is asked on the page on top, above the layer with the id `below`. Whether there was something. */
export function leaveQuestion(below = 0) {
  const question = questions.findLast((layer) => isShown(layer) && layer.id > below)
  if (question) dismiss(question)
  return Boolean(question)
}

export function endQuestionsOf(entry: PageEntry) {
  for (const question of questions.filter(({ owner }) => owner === entry)) question.close(undefined)
}
