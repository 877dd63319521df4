import { type GMMatchInfo, TTRoundList, tGroupListByMid } from '@/api/match'
import { MATCH_STEP, SPORT } from '@/common/enums'
import { type Id, listOf } from '@/common/request'

/** What the live page of a stage shows. */
export const VIEW = { againsts: 0, ranking: 1, board: 2 } as const

export type MatchInfo = NonNullable<Awaited<ReturnType<typeof GMMatchInfo>>>

interface Tab {
  name: string
  value: number
}

/** A group, or a round of the knockout. */
interface Part {
  name: string
  value: Id
}

/** The group stage and the knockout share one page: what differs stands here. */
export interface Stage {
  /** As the server counts them. */
  type: 1 | 2
  name: '小组赛' | '淘汰赛'
  route: '/pages/matchPages/group-match' | '/pages/matchPages/knockout-outs'
  loadParts: (match: { matchId: Id }) => Promise<Part[] | null>
  /** The page opens with the first one. */
  tabsOf: (match: MatchInfo) => Tab[]
}

const AGAINSTS = { name: '对阵', value: VIEW.againsts }
/** In badminton nobody counts what a single player did. */
const boardOf = ({ sportType }: MatchInfo) =>
  sportType === SPORT.badminton ? [] : [{ name: '榜单', value: VIEW.board }]

export const GROUP_STAGE: Stage = {
  type: 1,
  name: '小组赛',
  route: '/pages/matchPages/group-match',
  async loadParts(match) {
    const groups = await tGroupListByMid(match)
    return groups && listOf(groups).map(({ groupName: name, id: value }) => ({ name, value }))
  },
  tabsOf(match) {
    return match.matchStep < MATCH_STEP.groupStageOver
      ? [AGAINSTS, { name: '名次', value: VIEW.ranking }, ...boardOf(match)]
      : [{ name: '小组赛成绩', value: VIEW.ranking }, ...boardOf(match), AGAINSTS]
  },
}

export const KNOCKOUT: Stage = {
  type: 2,
  name: '淘汰赛',
  route: '/pages/matchPages/knockout-outs',
  async loadParts(match) {
    const rounds = await TTRoundList(match)
    return rounds && listOf(rounds).map(({ roundName: name, id: value }) => ({ name, value }))
  },
  tabsOf: (match) => [AGAINSTS, ...boardOf(match)],
}
