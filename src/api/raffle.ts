// The raffle among the members of an activity.

import type { Sex } from '@/common/enums'
import { type Done, get, type Id, type ListReply, type Paging, type PageResult, post } from '@/common/request'

export interface ActRaffle {
  /** Missing in a new one. */
  id?: Id
  activityId: Id
  prizeName: string
  /** How many win it. */
  prizeCount: number | ''
}

export interface RaffleMember {
  /** Of his sign-up. */
  id: Id
  avatar: string
  nickName: string
  sex: Sex
  sportLevel: number
  /** 1: he takes part in the draw. */
  isSelect?: 0 | 1
}

export interface RaffleGroup {
  groupId: Id
  groupName: string
  memberList?: RaffleMember[]
}

export interface RafflePrize extends Pick<ActRaffle, 'prizeName' | 'prizeCount'> {
  prizeMemberList?: RaffleMember[]
}

type ActivityQuery = { activityId: Id }
type GroupsQuery = ActivityQuery & { pageSize: number; type: 1 }
type MembersQuery = ActivityQuery & Paging & { groupId: Id; type: 1 }

export const queryActRaffle = get<ListReply<ActRaffle>, ActivityQuery>('/actRaffle/queryActRaffle')
export const saveActRaffle = post<Done, ActivityQuery & { actRaffleDoList: ActRaffle[] }>('/actRaffle/saveActRaffle')
export const dataBeforeGeneratePrize = get<{ canJoinRaffleMemberCount?: number }, ActivityQuery>(
  '/actRaffle/dataBeforeGeneratePrize',
)
/** Draws the winners among the members of `list`, or among all with `isAllSelect` 1. */
export const generatePrize = post<Done, ActivityQuery & { isAllSelect: 0 | 1; list: RaffleMember[] }>(
  '/actRaffle/generatePrize',
)
export const getPrizeList = get<{ prizeList?: RafflePrize[] }, ActivityQuery>('/actRaffle/prizeList')

/** Who can take part: the groups with their first members, and the others of a group. */
export const getGroupList = get<ListReply<RaffleGroup>, GroupsQuery>('/actRaffle/getGroupList')
export const getMemberList = get<PageResult<RaffleMember>, MembersQuery>('/actRaffle/getMemberList')
/** Who took part, in the same way. */
export const joinGroupListApi = get<ListReply<RaffleGroup>, GroupsQuery>('/actRaffle/joinGroupList')
export const joinMemberListApi = get<PageResult<RaffleMember>, MembersQuery>('/actRaffle/joinMemberList')
