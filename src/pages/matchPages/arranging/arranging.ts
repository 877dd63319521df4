import { computed, shallowReactive } from 'vue'
import { events } from '@/common/events'
import type { Id } from '@/common/request'
import { showToast } from '@/common/util'
import { type Kind, shownName } from '@/components/match/names'
import { useChange } from '@/libs/change'
import type { PageEdit } from '@/libs/edits'
import { exclusive } from '@/libs/exclusive'
import { useRecord } from '@/libs/record'
import { type MatchRoute, useAfterStep } from '../afterStep'
import { type Arrangement, placeOf } from './units'

interface Editor<Item, Whole, Sent> {
  matchId: Id
  kind: Kind
  load: () => Promise<Whole | null>
  /** Puts him there; false when he has been there all along. */
  move: (whole: Whole, item: Item, to: number) => unknown
  /** How many one unit takes, and what is said of a full one. */
  most?: (whole: Whole) => number
  full?: string
  /** Whether saving drops the units that nobody is in. */
  dropsEmpty?: boolean
  /** What is said when two have the same name. */
  double: string
  /** What goes out. */
  records: (whole: Whole) => Sent
  /** None for what takes the place of all that stands there. */
  edit?: PageEdit<Sent>
  send: (records: Sent) => Promise<unknown>
  /** Where the match goes on once it is saved. */
  next: MatchRoute
}

/** Somebody who is to be moved, and where to. */
export interface MoveSheet<Item = unknown> {
  isOpen: boolean
  item?: Item
  /** The place of a group or team, -1 for none. */
  target: number
  rows: { name: string; count: number }[]
  /** How many one of them takes. */
  most?: number
  choose: (index: number) => void
  confirm: () => void
  close: () => void
}

/**
 * What the editors of groups and teams share: a sheet that moves somebody, names that are all different, and saving.
 * Until it is saved everything stands on the page only.
 */
export function useArranging<Item extends object, Kept, Whole extends Arrangement<Item, Kept>, Sent>(
  editor: Editor<Item, Whole, Sent>,
) {
  const { matchId, kind, next, edit } = editor
  const goOn = useAfterStep(() => matchId)
  const arrangement = useRecord(editor.load)
  const whole = () => arrangement.record.value!
  const names = computed(
    () => arrangement.record.value?.units.map(({ custom }, index) => shownName(custom, index, kind)) ?? [],
  )

  const sheet = shallowReactive({
    isOpen: false,
    item: undefined as Item | undefined,
    target: -1,

    get rows() {
      return names.value.map((name, index) => ({ name, count: whole().units[index]!.items.length }))
    },
    get most() {
      return arrangement.record.value && editor.most?.(arrangement.record.value)
    },

    open(item: Item) {
      Object.assign(sheet, { isOpen: true, item, target: placeOf(whole(), item) })
    },
    close() {
      sheet.isOpen = false
    },
    choose(index: number) {
      const isFull = index !== placeOf(whole(), sheet.item!) && sheet.rows[index]!.count >= (sheet.most ?? Infinity)
      if (isFull) void showToast(editor.full!)
      else sheet.target = index
    },
    confirm() {
      if (sheet.target < 0) return void showToast('请选中分组')
      if (editor.move(whole(), sheet.item!, sheet.target) !== false) void showToast('调整成功')
      sheet.close()
    },
  })

  const send = useChange({
    load: edit?.load,
    send: (records: Sent) => editor.send(edit ? edit.merge(records) : records),
  })

  /** Answers whether the server has it now. */
  async function store() {
    if (editor.dropsEmpty) whole().units = whole().units.filter(({ items }) => items.length)
    if (new Set(names.value).size < names.value.length) return void showToast(editor.double)
    const reply = await send(editor.records(whole()))
    // Also when the reply got lost.
    events.emit('matchPages-changed', matchId)
    return Boolean(reply)
  }

  const save = exclusive(async () => {
    if (!(await store())) return
    void showToast('保存成功')
    await goOn(next)
  })

  void arrangement.reload()
  return { arrangement, sheet, store, save }
}
