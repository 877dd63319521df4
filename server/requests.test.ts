// @vitest-environment node
import { expect, it, vi } from 'vitest'
import type { VenueApplication } from '@/api/me'
import { activityWith } from './access'
import { courtsOn } from './data/courtBooking'
import { FROZEN } from './data/earnings'
import { listVenue } from './data/venues'
import { createServer } from './index'
import { publishForm } from './records/publishForm'
import { DAY } from './time'

/**
 * A fixed clock, with its offset written out, keeps the days named in the tests ahead of it
 * wherever they run.
 */
const now = () => Date.parse('2026-12-22T09:00:00+08:00')
/** 晴天's own, with one sign-up or more. */
const OWN = 1
const PREPAID = 24

/** A platform with what it holds, and the requests to it, by 晴天 where nobody else is named. */
function connect() {
  // Each test calls connect for itself and changes the world of that server directly.
  const server = createServer({ now })
  // With a body the request is a POST, without one a GET. The token names the user. JSON.stringify
  // drops undefined fields, so such a field is not sent at all.
  const ask = async (path: string, body?: object, userId = 7) => {
    const headers = { 'X-Access-Token': `user-${userId}` }
    const reply = await server.request(path, { headers, ...(body && { method: 'POST', body: JSON.stringify(body) }) })
    return (await reply.json()) as { success: boolean; message: string }
  }
  // Starts from a stored activity and moves it to an evening after the fixed clock, without club
  // or coach. The later spreads replace what publishForm gave.
  const form = {
    ...publishForm(activityWith(OWN, server.world)!),
    ...{ clubId: null, coachId: null, isWeekPublish: 0, dateList: ['2026-12-30'] },
    ...{ startTimeList: ['19', '00'], endTimeList: ['当日', '21', '00'] },
  }
  return { ...server, ask, form }
}

it('takes a sign-up only for what it costs', async () => {
  const { ask, world } = connect()
  const user = world.users.find(({ userId }) => userId === 7)!
  const { entries } = activityWith(PREPAID, world)!
  // Both are plain numbers taken now, since the entries and the user may be changed in place by
  // the requests.
  const [before, balance] = [entries.length, user.wallet]
  const groupId = activityWith(PREPAID, world)!.groups[0]!.groupId
  const place = { activityId: PREPAID, groupId, payType: 3, payAmount: 0, idNumber: '330106199305121228' }
  // Each row pairs the expected message with the fields that spoil an otherwise complete sign-up.
  // The first four are an amount of zero, none at all, a text and a wrong number.
  const refused: [string, object][] = [
    ...[0, undefined, 'abc', 1].map((payAmount): [string, object] => ['报名费用已变动，请返回重新选择', { payAmount }]),
    ['报名项目已变动，请返回重新选择', { trackActMemberProjectDoList: [{ sysProjectName: '100米' }] }],
    ['该活动不支持免费玩', { isBuyNewCard: 1, isUseFreePlayEquity: 1, payAmount: 19.9 }],
    ['请选择分组！', { groupId: 99, payAmount: 45 }],
  ]
  // The requests share one world, so a sign-up let through by mistake would show in the count at
  // the end.
  for (const [message, form] of refused) {
    expect(await ask('/vorti/activity/applyActivity', { ...place, ...form })).toMatchObject({ message })
  }
  // The friends' sign-up is sent with nobody in it, so it has to be refused although an amount is
  // given.
  expect(
    await ask('/vorti/activity/newApplyActivity', { activityId: PREPAID, payType: 3, payAmount: 45 }),
  ).toMatchObject({
    message: '请添加好友',
  })
  // Refusing with the right message is not enough: there must be no new entry and no money taken.
  expect([activityWith(PREPAID, world)!.entries.length, user.wallet]).toEqual([before, balance])
})

it('reckons the fee of an athletics activity by its projects, and by age', async () => {
  const { ask, world } = connect()
  const [athletics, sprint, jump] = [activityWith(9, world)!, { sysProjectName: '100米' }, { sysProjectName: '跳远' }]
  // Set before the first sign-up, so the amounts below are for an activity without insurance.
  athletics.settings.isBuyInsure = 0
  // The same for children, at another price.
  const projects = athletics.settings.activityProjectDtoList!
  // The added project has the name of the first but another limitGroupList and a price of 10, so
  // finding a project by name alone could pick the wrong one.
  athletics.settings.activityProjectDtoList = [...projects, { ...projects[0]!, limitGroupList: [1], projectAmount: 10 }]
  const place = { activityId: 9, groupId: athletics.groups[0]!.groupId, payType: 3 }
  // The two disagree on purpose: the birth date inside the identity number says 1993, the birthday
  // field 1950. The fee has to follow the number.
  const born = { cardType: 1, idNumber: '330106199305121228', birthday: '1950-05-12' }
  const young = { ...place, ...born, trackActMemberProjectDoList: [sprint, jump] }
  // Here the number itself says 1950, and the same two projects are expected to cost nothing.
  const old = { ...young, idNumber: '330106195005121228', payAmount: 0 }
  // Too much is refused as well; 120 is the one sum accepted for these two projects.
  expect(await ask('/vorti/activity/applyActivity', { ...young, payAmount: 140 })).toMatchObject({ success: false })
  expect(await ask('/vorti/activity/applyActivity', { ...young, payAmount: 120 })).toMatchObject({ success: true })
  // The same user signs up again next, so the first entry has to go.
  await ask('/vorti/activity/cancelApply', { activityId: 9 })
  expect(await ask('/vorti/activity/applyActivity', old)).toMatchObject({ success: true })
})

it('goes by its own records, and not by what a request says of them', async () => {
  const { ask, world } = connect()
  const people = [{ realName: 'A' }, { realName: 'B' }]
  // The amount and names are given as a client might claim them, with two people for a group that
  // does not take two.
  const entry = { competitionId: 38, groupId: 380002, payType: 3, payAmount: 80, memberInfoList: people }
  expect(await ask('/vorti/competition/memberApplyCompetition', entry)).toMatchObject({
    message: '报名人数与项目不符，请返回重新选择',
  })

  const [venue, sportId] = [world.venues.find(({ sportIds }) => sportIds.includes(1))!, 1]
  const freeOn = (date: string) => courtsOn({ venue, sportId, date }, world).flat().length
  // JavaScript reads the longer form as the same day, yet it must find no courts. The first half
  // shows that the day does have free ones, so the 0 means something.
  expect([freeOn('2026-12-23') > 0, freeOn('+002026-12-23')]).toEqual([true, 0])

  const grouped = activityWith(7, world)!
  // Makes the asking user the publisher, with no club in between, so that the request is not
  // turned down for want of rights.
  grouped.publisherId = 7
  grouped.settings.clubId = null
  // A group id that belongs to another activity's match.
  const ofAnother = activityWith(30, world)!.match!.groups[0]!.id
  await ask('/vorti/matchGroup/submitGroup', { matchId: 7, groupInfos: [{ matchGroupId: ofAnother }] })
  // One group is expected, under an id of its own and not the borrowed one.
  expect(grouped.match!.groups).toEqual([expect.not.objectContaining({ id: ofAnother })])

  const day = { title: '友谊赛', eventDate: '2026-12-30', startTime: '10:00', endTime: '12:00' }
  const event = { ...day, maxParticipantCount: 8, clubId: 3, organizerType: 'PERSON' }
  await ask('/match/api/match/events/create', event)
  // The event was made as a person's, and now claims club 3 for itself. It is the newest, hence
  // the last in the list.
  const claim = { ...event, organizerType: 'CLUB', matchEventId: world.newMatches.at(-1)!.id }
  expect(await ask('/match/api/match/events/update', claim)).toMatchObject({ message: '请选择俱乐部' })

  // Sent twice unchanged: the first is taken, the second must meet the record of the first.
  const rate = () => ask('/vorti/clubEvaluate/create', { clubId: 3, evaluateType: 2, mainScore: 1 })
  expect(await rate()).toMatchObject({ success: true })
  expect(await rate()).toMatchObject({ message: '您已评价过该俱乐部，删除原评价后可重新发布' })
})

it('keeps its lists, whatever was sent', async () => {
  // Keeps the log quiet and lets the calls be counted at the end.
  vi.spyOn(console, 'error').mockReturnValue()
  const { ask, form, world } = connect()
  // Bodies with nulls, wrong types, empty lists or extreme numbers; a third item names another
  // user than the usual one.
  const sent: [string, object, userId?: number][] = [
    ['activity/publishActivity', { ...form, placeDo: null }],
    ['activity/publishActivity', { ...form, phone: 5, placeDo: { city: null } }],
    ['activity/publishActivity', { ...form, clubId: 2, activityGroupDoList: [] }],
    ['activity/publishActivity', { ...form, dateList: Array<string>(30_000).fill('2026-12-30') }],
    ['activity/generateGroup', { activityId: OWN, groupNum: 0, generateType: 1 }],
    ['activityWeek/updateWeekAct', { ...form, weekActId: 22, startTimeList: null }],
    ['club/publish', { clubName: 5, address: {} }],
    ['user/saveFrontUser', { nickName: 5 }],
    ['clubEvaluate/create', { clubId: 2, evaluateType: 2, mainScore: -1000 }],
    ['coach/editPersonalInfo', { id: 1, step: 1, city: null, objects: {} }, 12],
  ]
  // The replies are not looked at, since a refusal and an acceptance are both fine here. What
  // counts is that the lists below still answer.
  for (const [path, body, userId] of sent) await ask(`/vorti/${path}`, body, userId)
  // An application may lack what it is listed by.
  listVenue({ sportIds: '1', doorPics: '' } as VenueApplication, world.venues)
  // The last path climbs out of /vorti, as a URL resolves /vorti/../store to /store.
  for (const path of [
    'activity/list?latitude=30&longitude=120',
    'activity/filterList?type=1&id=2&pageSize=99',
    'club/search?keyWord=a',
    'coach/coachList?city=杭州市&objects=0',
    'clubMember/searchMember?clubId=1&keyWord=a',
    '../store/api/venue/list?city=杭州市&keyWord=a',
  ]) {
    // The path is given as the message, so a failure names the list that broke.
    expect(await ask(`/vorti/${path}`), path).toMatchObject({ success: true })
  }
  // Ten odd requests and six lists may log one error between them, so most bad input must be met
  // without an exception.
  expect(console.error).toHaveBeenCalledTimes(1)
})

it('goes on for everybody when one record fails', async () => {
  const error = vi.spyOn(console, 'error').mockReturnValue()
  const { ask, world } = connect()
  // Without groups, and with a start just passed and begunAt cleared, this activity is due to
  // begin but lacks data for it.
  activityWith(OWN, world)!.groups = []
  activityWith(OWN, world)!.start = now() - 1
  activityWith(OWN, world)!.begunAt = undefined
  // One that has ended, and what somebody else gets from the platform.
  world.activities.find(({ end }) => end < now() - 9 * DAY)!.payments = undefined!
  const user = world.users.find(({ userId }) => userId === 8)!
  // Read before the request, as the earning pushed below is already due by the fixed clock.
  const wallet = user.wallet
  world.earnings.push({
    userId: 8,
    type: FROZEN.person,
    reason: '',
    amount: 10,
    until: now(),
    cause: { cateName: '', activityName: '' },
  })
  // User 7 asks, though the broken records and the due earning have nothing to do with the
  // question.
  expect(await ask('/vorti/user/getUserInfo')).toMatchObject({ success: true })
  // The 10 reach user 8 in spite of the broken activities, so one failure must not stop the work
  // on the others.
  expect(user.wallet).toBe(wallet + 10)
  // The failure may be survived but not swallowed: it has to be logged.
  expect(error).toHaveBeenCalled()
})
