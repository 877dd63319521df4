/*
 * Runs an activity's raffle from the prize list to the published result. Managers save prizes and
 * then draw; both steps go through undrawnActivityOf, so a finished draw closes them. The draw
 * takes its players from the activity's participants and leaves winners on the prizes and players
 * on the raffle, which the result routes read back. Those routes use drawnActivityOf, which
 * decides who may look. Member lists for managers and for the public share the same helpers and
 * differ in the people passed in.
 */
import type {
  ActRaffle,
  dataBeforeGeneratePrize,
  getPrizeList,
  RaffleGroup,
  RaffleMember,
  RafflePrize,
} from '@/api/raffle'
import type { PageResult } from '@/common/request'
import { activityOf, managedActivityOf, managerRole } from '../access'
import { type Call, fail, type Operations, pageOf, type ReplyOf } from '../call'
import type { Activity, Entry } from '../data/activities'
import { participants } from '../data/entries'
import { draw, isDrawn, setPrizes } from '../data/raffles'
import { memberRecord } from '../records/member'

/** The raffle among those who take part in an activity. */
export function registerRaffle({ open, signedIn }: Operations) {
  signedIn('GET /vorti/actRaffle/queryActRaffle', (call): ActRaffle[] => {
    const { activityId, raffle } = managedActivityOf(call)
    return raffle.prizes.map(({ id, prizeName, prizeCount }) => ({ id, activityId, prizeName, prizeCount }))
  })

  signedIn('POST /vorti/actRaffle/saveActRaffle', (call): void => {
    const activity = undrawnActivityOf(call)
    const { actRaffleDoList = [] } = call.query.record<{ actRaffleDoList: ActRaffle[] }>()
    // Each row becomes name, count and id, in that order. A prize without an id gets 0: a name of
    // "Ball" with a count of "2" turns into ["Ball", 2, 0].
    setPrizes(
      activity,
      actRaffleDoList.map(({ id, prizeName, prizeCount }) => [prizeName, Number(prizeCount), Number(id ?? 0)]),
    )
  })

  signedIn('GET /vorti/actRaffle/dataBeforeGeneratePrize', (call): ReplyOf<typeof dataBeforeGeneratePrize> => ({
    canJoinRaffleMemberCount: participants(managedActivityOf(call)).length,
  }))

  signedIn('POST /vorti/actRaffle/generatePrize', (call): void => {
    const activity = undrawnActivityOf(call)
    const { list = [] } = call.query.record<{ list: RaffleMember[] }>()
    // Ids become numbers because Set.has compares strictly, and "7" would not match an entry id of
    // 7.
    const ids = new Set(list.map(({ id }) => Number(id)))
    const isAll = call.query.flag('isAllSelect')
    // Starting from the participants drops ids that do not take part. With isAllSelect the sent
    // list has no effect.
    const players = participants(activity).filter(({ id }) => isAll || ids.has(id))
    const winnerCount = activity.raffle.prizes.reduce((sum, { prizeCount }) => sum + prizeCount, 0)
    // Prizes with counts 1, 2 and 5 need 8 players: 8 are enough, 7 are refused. A raffle without
    // winners to draw is refused too.
    if (!winnerCount || winnerCount > players.length) fail('中奖人数不可大于参与人数')
    draw(activity, players)
  })

  signedIn('GET /vorti/actRaffle/getGroupList', (call): RaffleGroup[] => {
    const activity = managedActivityOf(call)
    return groupsOf(activity, participants(activity), call)
  })

  signedIn('GET /vorti/actRaffle/getMemberList', (call): PageResult<RaffleMember> => {
    const activity = managedActivityOf(call)
    return groupPage(activity, participants(activity), call)
  })

  open('GET /vorti/actRaffle/prizeList', (call): ReplyOf<typeof getPrizeList> => {
    const activity = drawnActivityOf(call)
    const prizeList = activity.raffle.prizes.map(({ prizeName, prizeCount, winners }): RafflePrize => ({
      prizeName,
      prizeCount,
      prizeMemberList: winners.map((entry) => raffleMember(activity, entry, call)),
    }))
    return { prizeList }
  })

  open('GET /vorti/actRaffle/joinGroupList', (call): RaffleGroup[] => {
    const activity = drawnActivityOf(call)
    // Groups in which nobody played are left out here, while the managers' getGroupList keeps
    // them.
    return groupsOf(activity, activity.raffle.players, call).filter(({ memberList }) => memberList?.length)
  })

  open('GET /vorti/actRaffle/joinMemberList', (call): PageResult<RaffleMember> => {
    const activity = drawnActivityOf(call)
    return groupPage(activity, activity.raffle.players, call)
  })
}

function undrawnActivityOf(call: Call) {
  const activity = managedActivityOf(call)
  return isDrawn(activity) ? fail('该活动已开奖') : activity
}

/** For its managers; for everybody where the organiser lets the names be seen. */
function drawnActivityOf(call: Call) {
  const activity = activityOf(call)
  if (!activity.settings.isAllowRaffleList && !managerRole(activity, call)) fail('没有权限')
  return activity
}

/**
 * The query's pageSize caps the members of each group, not the groups: with 5, a group of 12 shows
 * its first 5. Without it slice gets undefined and keeps everybody.
 */
function groupsOf(activity: Activity, people: Entry[], call: Call): RaffleGroup[] {
  return activity.groups.map(({ groupId, groupName }): RaffleGroup => ({
    groupId,
    groupName,
    memberList: membersOf(activity, people, groupId, call).slice(0, call.query.number('pageSize')),
  }))
}

const groupPage = (activity: Activity, people: Entry[], call: Call) =>
  pageOf(membersOf(activity, people, call.query.number('groupId'), call), call.query)

/**
 * The groupId is compared strictly, so a query without one does not mean all groups.
 */
const membersOf = (activity: Activity, people: Entry[], groupId: number | undefined, call: Call) =>
  people.filter((entry) => entry.groupId === groupId).map((entry) => raffleMember(activity, entry, call))

/**
 * Picks five fields by name, so whatever else memberRecord returns stays out of the raffle
 * replies.
 */
function raffleMember(activity: Activity, entry: Entry, call: Call): RaffleMember {
  const { targetId: id, avatar, nickname: nickName, sex, level: sportLevel } = memberRecord(activity, entry, call)
  return { id, avatar, nickName, sex, sportLevel }
}
