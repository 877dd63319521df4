import { computed, shallowRef, watch } from 'vue'
import { type AgainstTeamInfo, GMMatchInfo, GMTeamRank, tAgainstList } from '@/api/match'
import { MATCH_STEP } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { useLoad } from '@/host'
import { useRecord } from '@/libs/record'
import { replyOf } from '@/libs/request'
import { useMemberBoard } from './memberBoard'
import { type MatchInfo, type Stage, VIEW } from './teamStages'

/** More rows than a group or a round can have. */
const ALL = 1_000_000

interface Course {
  match?: MatchInfo
  parts: NonNullable<Awaited<ReturnType<Stage['loadParts']>>>
}

/** A stage of a team match while it is played, and what the user looks at: `team-stage` draws it. */
export function useTeamStage(stage: Stage, matchId: Id) {
  const { type } = stage
  const chosenPart = shallowRef<Id>()
  const chosenTab = shallowRef<number>()
  /** Whose againsts alone are listed. */
  const team = shallowRef<AgainstTeamInfo>()

  const course = useRecord(async (): Promise<Course | null> => {
    // Who doesn't know his role can still read the scores.
    const [match, parts] = await Promise.all([replyOf(GMMatchInfo({ matchId })), stage.loadParts({ matchId })])
    return parts && { match: match ?? course.record.value?.match, parts }
  })
  const match = computed(() => course.record.value?.match)
  /** What a match has come to stands. */
  const isOver = computed(() => match.value?.matchStep === MATCH_STEP.over)

  const part = computed(() => {
    const parts = course.record.value?.parts ?? []
    return parts.find(({ value }) => isSame(value, chosenPart.value)) ?? parts[0]
  })
  const tabs = computed(() => (match.value ? stage.tabsOf(match.value) : []))
  const tab = computed(() => {
    const shown = tabs.value.find(({ value }) => value === chosenTab.value) ?? tabs.value[0]
    return shown?.value ?? VIEW.againsts
  })

  const againsts = useRecord(() =>
    tAgainstList({ targetId: part.value!.value, teamId: team.value?.teamId ?? null, type }),
  )
  const ranking = useRecord(() => GMTeamRank({ matchGroupId: part.value!.value }))
  const board = useMemberBoard(matchId, () => ({ targetId: part.value!.value, type }), ALL)

  // What stands there answers for one group or round, also when that has just been deleted.
  const partId = () => part.value?.value
  watch(partId, () => (team.value = ranking.record.value = undefined), { flush: 'sync' })
  watch([partId, () => team.value?.teamId], () => (againsts.record.value = undefined), { flush: 'sync' })

  /** Asks for what the user looks at. Answers whether it came. */
  async function load(): Promise<boolean> {
    const asked = part.value
    if (!asked) return false
    if (tab.value === VIEW.board) return board.list.restart()
    const shown = tab.value === VIEW.ranking ? ranking : againsts
    const isFresh = await shown.reload()
    if (isFresh || shown.failure.value !== 'refused') return isFresh
    // Somebody may have deleted this round meanwhile, or begun the match anew.
    await course.reload()
    return !isSame(part.value?.value, asked.value) && load()
  }

  let running = Promise.resolve(false)
  const reload = () => (running = course.reload().then(load))

  function choosePart(id: Id) {
    chosenPart.value = id
    team.value = undefined
    return load()
  }

  function chooseTab(value?: number) {
    chosenTab.value = value
    return load()
  }

  async function chooseTeam(chosen?: AgainstTeamInfo) {
    if (isSame(chosen?.teamId, team.value?.teamId)) return
    team.value = chosen
    await load()
  }

  // Without the match nobody knows his role, without the course there is nothing to look at.
  useLoad({
    failure: computed(() => (match.value || course.isLoading.value ? undefined : 'lost')),
    hasOld: () => course.record.value !== undefined,
    again: reload,
  })

  return {
    stage,
    matchId,
    course,
    match,
    isPublisher: computed(() => Boolean(match.value?.isPublisher) && !isOver.value),
    canScore: computed(() => Boolean(match.value?.isPublisher || match.value?.isJudge) && !isOver.value),
    part,
    tabs,
    tab,
    team,
    againsts,
    ranking,
    board,
    load,
    reload,
    /** Resolves with the reload that runs. */
    isReloaded: () => running,
    choosePart,
    chooseTab,
    chooseTeam,
  }
}

export type TeamStage = ReturnType<typeof useTeamStage>
