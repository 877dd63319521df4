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

interface Options {
  scheduleId: string
  game: GameDetail
  rule: ScoringRule
  referee: Referee
  /** The result is already known, and gets corrected. */
  isCorrection: boolean
  onSaved: (sets: PlayedSet[]) => void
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

/** The sets of a game while it is scored. They stay on the phone until it is over, also when the page is left. */
export function useScoreEntry({ scheduleId, game, rule, referee, isCorrection, onSaved }: Options) {
  const page = usePage()
  const key = `newMatch:game:${scheduleId}` as const
  const kept = isCorrection ? undefined : getStorage(key)
  const sets = shallowRef(kept?.sets ?? setsOf(game))
  const entered = reactive<PlayedSet>({ ...(kept?.entered ?? firstSet()) })

  if (!isCorrection) watch([sets, entered], () => setStorage(key, { sets: sets.value, entered }))

  function firstSet() {
    const last = sets.value.at(-1)
    const roundNo = game.currentRound ?? (last ? last.roundNo + 1 : 1)
    if (isCorrection && last) return last
    return sets.value.find((set) => set.roundNo === roundNo) ?? { roundNo, scoreA: 0, scoreB: 0 }
  }

  const selectRound = (set: PlayedSet) => void Object.assign(entered, set)

  /** False for 完成记分. */
  const ask = (doubt: Doubt) =>
    page.ask(
      questionsOf(rule)[doubt],
      doubt === 'tie' ? { no: '' } : { no: '完成记分', yes: isEnough(doubt) ? '下一局' : '继续记分' },
    )

  function doNextRound() {
    if (game.scheduleStatusCode === 'CANCELLED') return void showToast('赛程已取消，无法继续记分')
    sets.value = withSet(sets.value, { ...entered })
    const roundNo = Math.max(...sets.value.map((set) => set.roundNo)) + 1
    selectRound({ roundNo, scoreA: 0, scoreB: 0 })
    void showToast(`进入第${roundNo}局`)
    // The button now ends this one.
    shieldTap()
  }

  const onNextRound = exclusive(async () => {
    if (isCorrection && hasWinner(rule, withSet(sets.value, entered))) {
      return void showToast('已决出胜者，不能新增局')
    }
    const doubt = doubtAboutNext(rule, sets.value, entered)
    if (!doubt) return doNextRound()
    const answer = await ask(doubt)
    if (answer === isEnough(doubt)) doNextRound()
    else if (answer === false) await doFinishScoring()
  })

  const onFinishScoring = exclusive(async () => {
    const doubt = doubtAboutEnd(rule, sets.value, entered)
    if (doubt && (await ask(doubt)) !== false) return
    if (doubt && doubt !== 'missingRounds' && (await ask('missingRounds')) !== false) return
    await doFinishScoring()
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
  })

  async function doFinishScoring() {
    const isStored = sets.value.some(({ roundNo }) => roundNo === entered.roundNo)
    if (isStored || entered.scoreA || entered.scoreB) sets.value = withSet(sets.value, { ...entered })
    if (!(await send(resultOf(scheduleId, rule, sets.value, referee)))) return
    removeStorage(key)
    onSaved(sets.value)
    void showToast('记分完成')
  }

  return { sets, entered, selectRound, onNextRound, onFinishScoring }
}
