import { reactive, shallowRef, watch } from 'vue'
import { showToast } from '@/common/util'
import { shieldTap } from '@/host'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import {
  type Doubt,
  doubtAboutEnd,
  doubtAboutNext,
  doubtAboutSet,
  hasWinner,
  isFinished,
  type PlayedSet,
  type ScoringRule,
  setsOf,
  withSet,
} from '../scoring'
import {
  applyForScheduleReferee,
  fetchScheduleDetail,
  type GameDetail,
  type GameResult,
  recordScheduleScore,
} from '../service'
import { resultOf, secondForm } from './result'
import { type Referee, refereeOf } from './seat'

const questionsOf = ({ maxScore }: ScoringRule): Record<Doubt, string> => ({
  tie: '羽毛球没有平局，请至少再打一球',
  difference: '分差未达到2分，是否继续记分？',
  unfinishedSet: `本局未满${maxScore}分，是否继续记分?`,
  missingRounds: '还未达到约定局数，是否继续记分？',
  reachedRounds: '已达到约定局数，是否完成记分？',
  exceededRounds: '已超约定局数，是否完成记分？',
})

/** All agreed sets are played: the referee ends the game, or has one more. */
const isEnough = (doubt: Doubt) => doubt === 'reachedRounds' || doubt === 'exceededRounds'

type Step = 'next' | 'finish'

export interface ScoredGame {
  scheduleId: string
  game: GameDetail
  rule: ScoringRule
  referee: Referee
  /** The result is already known, and gets corrected. */
  isCorrection: boolean
}

interface Listener {
  /** Without the sets the server has not told what it holds now. */
  onSaved: (sets?: PlayedSet[]) => void
  /** Somebody else may have the seat. */
  onRefused: () => void
}

interface Entry {
  sets: PlayedSet[]
  /** On the wheels. */
  entered: PlayedSet
}

declare module '@/platform/storage' {
  interface Stored {
    [entry: `newMatch:game:${string}`]: Entry
  }
}

const keyOf = (scheduleId: string) => `newMatch:game:${scheduleId}` as const

/** Once the game is over its sets are the server's. */
export const forgetEntry = (scheduleId: string) => removeStorage(keyOf(scheduleId))

/** The sets of a game while it is scored. They stay on the phone until it is over, also when the page is left. */
export function useScoreEntry(props: ScoredGame, { onSaved, onRefused }: Listener) {
  const page = usePage()
  const { scheduleId, isCorrection } = props
  const kept = isCorrection ? undefined : getStorage(keyOf(scheduleId))
  const sets = shallowRef(kept?.sets ?? setsOf(props.game))
  const entered = reactive<PlayedSet>({ ...(kept?.entered ?? firstSet()) })

  if (!isCorrection) watch([sets, entered], () => setStorage(keyOf(scheduleId), { sets: sets.value, entered }))

  function firstSet() {
    const last = sets.value.at(-1)
    const roundNo = props.game.currentRound ?? (last ? last.roundNo + 1 : 1)
    if (isCorrection && last) return last
    return sets.value.find((set) => set.roundNo === roundNo) ?? { roundNo, scoreA: 0, scoreB: 0 }
  }

  /** What stands on the wheels, unless nothing has happened there. */
  function keepEntered() {
    const isStored = sets.value.some(({ roundNo }) => roundNo === entered.roundNo)
    if (isStored || entered.scoreA || entered.scoreB) sets.value = withSet(sets.value, { ...entered })
  }

  function selectRound(set: PlayedSet) {
    if (set.roundNo === entered.roundNo) return
    keepEntered()
    Object.assign(entered, set)
  }

  /** The set in play, where the wheels show an earlier one. */
  function findOpenSet() {
    const last = sets.value.at(-1)
    const isOpen = !isCorrection && last && last.roundNo > entered.roundNo && doubtAboutSet(props.rule, last)
    return isOpen ? last : undefined
  }

  /** What the referee wants then: to go on with this step, or with the other one. Nothing when he keeps scoring. */
  async function ask(doubt: Doubt, step: Step): Promise<Step | undefined> {
    const question = questionsOf(props.rule)[doubt]
    if (doubt === 'tie') return void (await page.ask(question, { no: '' }))
    const answer = await page.ask(question, { no: '完成记分', yes: isEnough(doubt) ? '下一局' : '继续记分' })
    if (isEnough(doubt)) return answer === undefined ? undefined : answer ? 'next' : 'finish'
    return answer === false ? step : undefined
  }

  function goOn(open?: PlayedSet) {
    if (props.game.scheduleStatusCode === 'CANCELLED') return void showToast('赛程已取消，无法继续记分')
    sets.value = withSet(sets.value, { ...entered })
    const roundNo = Math.max(...sets.value.map((set) => set.roundNo)) + 1
    Object.assign(entered, open ?? { roundNo, scoreA: 0, scoreB: 0 })
    void showToast(`进入第${entered.roundNo}局`)
    // The button now ends this one.
    shieldTap()
  }

  const onNextRound = exclusive(async () => {
    if (isCorrection && hasWinner(props.rule, withSet(sets.value, entered))) {
      return void showToast('已决出胜者，不能新增局')
    }
    const open = findOpenSet()
    if (open) return goOn(open)
    const doubt = doubtAboutNext(props.rule, sets.value, entered)
    const step = doubt ? await ask(doubt, 'next') : 'next'
    if (step === 'next') goOn()
    if (step === 'finish') await finish()
  })

  const onFinishScoring = exclusive(async () => {
    const open = findOpenSet()
    if (open) selectRound(open)
    const doubt = open ? doubtAboutSet(props.rule, open) : doubtAboutEnd(props.rule, sets.value, entered)
    if (doubt && !(await ask(doubt, 'finish'))) return
    const isShort = doubt && doubt !== 'missingRounds' && !hasWinner(props.rule, withSet(sets.value, entered))
    if (isShort && !(await ask('missingRounds', 'finish'))) return
    await finish()
  })

  /** The organiser may have cleared the seats meanwhile, and only who holds one can send a result. */
  async function ensureRefereeAssigned() {
    const held = await fetchScheduleDetail({ matchScheduleId: scheduleId })
    if (held && !refereeOf(held).userId) await applyForScheduleReferee({ matchScheduleId: scheduleId })
  }

  const send = useChange({
    title: '提交中...',
    async send(result: GameResult) {
      await ensureRefereeAssigned()
      const saved = (await recordScheduleScore(result)) ?? (await recordScheduleScore(secondForm(result)))
      if (!saved) void showToast('保存比分失败，请检查网络连接或联系管理员')
      return saved
    },
    async isDone({ gameScores }) {
      const held = await fetchScheduleDetail({ matchScheduleId: scheduleId })
      if (!held) return null
      const scores = setsOf(held)
      return isFinished(held.scheduleStatusCode) && JSON.stringify(scores) === JSON.stringify(setsOf({ gameScores }))
    },
    onRefused,
  })

  async function finish() {
    keepEntered()
    const saved = await send(resultOf(scheduleId, props.rule, sets.value, props.referee))
    if (!saved) return
    // An empty record confirms nothing.
    const isConfirmed = saved === true || Boolean(saved.gameScores ?? saved.rounds)
    onSaved(isConfirmed ? sets.value : undefined)
    if (isConfirmed) void showToast('记分完成')
  }

  return { sets, entered, selectRound, onNextRound, onFinishScoring }
}
