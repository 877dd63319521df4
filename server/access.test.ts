// @vitest-environment node
import { expect, test } from 'vitest'
import { type Call, type Operations, Query } from './call'
import type { World } from './data'
import { joinClub, leaveClub } from './data/clubs'
import { storedForm } from './data/competitions'
import { createServer } from './index'
import { registerOperations } from './operations'
import { publishForm } from './records/publishForm'

// Everybody asks for everything: nobody may change what is not his, whatever ids he sends.

const [OWNER, DEER, STRANGER] = [7, 2, 15]
/**
 * Both ids go out in every form of formWith, and stateFor keeps comparing records that name them
 * even where they also bear the user's id.
 */
const [CLUB, COACH] = [2, 1]
/** The id of the activity, the club and the weekly activity that are 小鹿's own. */
const OWN = 21
/** One for each state that an activity or its match can be in. */
const ACTIVITIES = [4, OWN, 23, 28, 30, 33, 36, 39]
/** Here everybody may name the clubs and coaches of others: in what he says to them, and buys for himself. */
const OPEN = ['evaluations', 'feedback', 'notices', 'orders', 'benefits']

type Fields = Record<string, unknown>
/**
 * What is no object becomes an empty record, so that destructuring and Object.entries also work on
 * null, numbers and texts.
 */
const fieldsOf = (value: unknown) => (value !== null && typeof value === 'object' ? (value as Fields) : {})

type Handler = (call: Call & { token: string }) => unknown
const operations: [address: string, handler: Handler][] = []
const register = (address: string, handler: Handler) => void operations.push([address, handler])
// This collects the bare handlers instead of setting up routes, so askForAll can call them without
// a request or a token. The cast is needed because a signed-in handler demands a user, which
// Handler leaves optional; askForAll passes one.
registerOperations({ open: register, signedIn: register as Operations['signedIn'] })
/** These come last: the others would find nothing any more. */
const isEnding = ([address]: [string, Handler]) => Number(/del|cancel|stop|finish|dissol|join$/i.test(address))
// The sort is stable, so within both groups the order of registration stays. Only "join" has to
// stand at the end of the address; "del" counts anywhere, as in coach/delAddress.
operations.sort((one, other) => isEnding(one) - isEnding(other))

/** 小鹿 has published for the club, helped and judged. She has left it, and is back as one of many. */
function createWorld() {
  const { world } = createServer()
  const club = world.clubs.find(({ id }) => id === CLUB)!
  const [member, weekly] = [club.members[0]!, world.weeklyActivities.find(({ id }) => id === 23)!]
  // The spread copies only the top level, so without a cardFlow of its own this member would share
  // the list with the one it is made from.
  const members = [{ ...member, memberId: 99001, userId: DEER, cardFlow: [] }]
  // The copies stand before their originals because idsOf keeps the last id that it meets on a
  // path: for .clubs.id that is 2, while 21 comes in through ACTIVITIES. The clone is taken before
  // 小鹿 leaves the club.
  world.clubs = [{ ...structuredClone(club), id: OWN, ownerId: DEER, members }, club]
  world.weeklyActivities = [{ ...structuredClone(weekly), id: OWN, clubId: OWN }, weekly]
  world.activities = world.activities.filter(({ activityId }) => ACTIVITIES.includes(activityId))
  // The index is the place in the filtered list: she helps with the first activity, has published
  // the second, and so on in turn. This has to come before leaveClub, which is handed the
  // activities with these roles.
  world.activities.forEach((activity, index) => {
    if (index % 2) activity.publisherId = DEER
    else activity.adminIds = [DEER]
    // Without a match nothing behind the "?." is evaluated. With one, the judge's id comes from
    // the match's own counter, which moves along with it.
    activity.match?.judges.push({ id: ++activity.match.lastId, userId: DEER })
  })
  // The listing goes on bearing her id, but keeperOf gives it to the club's owner once she no
  // longer manages the club.
  world.institutions.find(({ clubId }) => clubId === CLUB)!.userId = DEER
  leaveClub(club, DEER, world.activities)
  joinClub(club, DEER, world.now())
  return world
}

/** One id of each kind that the platform has, and none, for what is new. */
function idsOf(world: World) {
  // The key is a path without positions in lists: of fifty records in one list only the last id on
  // that path remains, which keeps the rounds few. Object.entries finds nothing in a Map, so ids
  // inside one are not collected.
  const found = new Map<string, unknown>()
  const collect = (value: unknown, path: string) => {
    if (Array.isArray(value)) return value.forEach((one) => collect(one, path))
    for (const [name, one] of Object.entries(fieldsOf(value))) {
      if (/id$/i.test(name)) found.set(`${path}.${name}`, one)
      collect(one, `${path}.${name}`)
    }
  }
  collect(world, '')
  // The filter drops null, 0 and whatever is not numeric, and the Set drops repeats. Undefined is
  // put in front afterwards, since the filter would remove it too.
  return [undefined, ...new Set([...ACTIVITIES, ...found.values()].filter(Number))]
}

/** A form with something for every operation. Whatever ids they ask for, it is this one. */
function formWith(id: unknown, { activities }: World) {
  const [activity, contest] = [activities[0]!, activities.at(-1)!]
  // A later line replaces the same name of an earlier one, so clubId is 2 whatever the two stored
  // forms contain.
  const form: Fields = {
    ...storedForm(contest.competition!),
    ...publishForm(activity),
    ...{ clubId: CLUB, coachId: COACH, organizeType: 0, organizerType: 'CLUB', matchDo: {}, dateList: ['2099-12-29'] },
    ...{ amount: 10, reChargeAmount: 10, rechargeAmount: 10, payType: 7, payAmount: 299, coachCount: 1, debitType: 1 },
    ...{ type: 1, role: 2, status: 1, groupNum: 2, catCount: 1, leftTeamScore: 1, rightTeamScore: 3, discount: 9 },
    ...{ name: 'x', img: 'x', avatar: 'x', clubName: 'x', content: 'x', notifyContent: 'x', remarkName: 'x' },
    ...{ title: 'x', eventDate: '2099-12-30', startTime: '10:00', endTime: '12:00', maxParticipantCount: 20 },
    ...{ targetStatusCode: 'FINISHED', gameScores: [{ scoreA: 21, scoreB: 3 }], groupList: [{ id }] },
    ...{ memberInfoList: [{ targetId: id }], teamInfoList: [{ id }], actRaffleDoList: [{ prizeName: 'x' }] },
    helpClubMemberSignupList: [{ userId: 101, groupId: activity.groups[0]!.groupId, hangPeopleVoList: [] }],
    payPeopleInfos: activity.entries.map(({ userId }) => ({ userId, realAmount: 1, originalAmount: 1 })),
  }
  // The form's own value wins; otherwise a name that ends like an id gets the id of this round.
  // With 23, an unlisted "matchScheduleId" reads 23, "clubId" still reads 2, and an unlisted
  // "orderNo" is undefined.
  const valueOf = (_: Fields, name: string) => form[name] ?? (/id(s|list)?$/i.test(name) ? id : undefined)
  // Only reading by name is intercepted. Query.record spreads the form, so it copies the names
  // listed above and none that valueOf would make up.
  return new Proxy(form, { get: valueOf as ProxyHandler<Fields>['get'] })
}

/** What the platform holds, but for what is the user's own and names no club and no coach of others. */
function stateFor(userId: number, world: World) {
  const isHis = (one: Fields) =>
    one.clubId === OWN ||
    ['userId', 'holder', 'organizerId', 'publisherId', 'leaderId', 'inviterId', 'ownerId'].some(
      (name) => one[name] === userId || fieldsOf(one.user)[name] === userId,
    )
  const partOf = (part: string) => {
    // Being his is not enough to be left out: an activity that he published for club 2 stays in
    // the comparison, because its settings name the club. In the OPEN parts his records go in any
    // case.
    const isLeftOut = (value: unknown) => {
      const one = fieldsOf(value)
      const { clubId = one.clubId, coachId = one.coachId } = fieldsOf(one.settings)
      return isHis(one) && (OPEN.includes(part) || (clubId !== CLUB && coachId !== COACH))
    }
    // JSON.stringify calls this for each value on its way down. Counters such as lastId are
    // dropped, as they also move when he adds something of his own. A Map would be written as {},
    // so its entries are listed. Arrays are filtered here because an element answered with
    // undefined would leave a null behind.
    return (name: string, value: unknown) => {
      if (/^last\w*Id$/.test(name) || isLeftOut(value)) return undefined
      if (value instanceof Map) return [...value]
      return Array.isArray(value) ? value.filter((one) => !isLeftOut(one)) : value
    }
  }
  // Everybody may have a code sent to any phone.
  const { messages: _, ...parts } = world
  // There is one text for each part, in a stable order, so two states can be compared index by
  // index. Each text holds the part's name as its only key.
  return Object.entries(parts).map(([name, part]) => JSON.stringify({ [name]: part }, partOf(name)))
}

/** Sends one id to all operations. */
async function askForAll(userId: number, id: unknown, world: World) {
  const user = world.users.find((one) => one.userId === userId)!
  const call = { query: new Query(formWith(id, world)), user, token: '', data: world, now: world.now() }
  // The async wrapper turns a thrown Failure into a rejection, so one refusal does not stop the
  // others. Handlers start in sorted order, which holds for what they do before their first await.
  await Promise.allSettled(operations.map(async ([, handle]) => handle(call)))
}

test.each([
  ['a stranger', STRANGER],
  ['who ran a club', DEER],
])(
  '%s changes nothing that is not his',
  async (_, userId) => {
    const world = createWorld()
    // The state is taken once and the world is never reset between ids, so later rounds also run
    // on whatever earlier ones have left.
    const before = stateFor(userId, world)
    for (const id of idsOf(world)) {
      await askForAll(userId, id, world)
      stateFor(userId, world).forEach((part, index) => {
        // Comparing texts is cheap; only parts that differ are parsed, to get a readable
        // difference and to ignore the order of keys.
        if (part !== before[index]) expect(JSON.parse(part), `with the id ${id}`).toEqual(JSON.parse(before[index]!))
      })
    }
  },
  60_000,
)

// This is the counterpart to the test above, which would also pass if the form were so poor that
// every operation refused it.
test('the owner of the club changes much by the same requests', async () => {
  const world = createWorld()
  // The stranger's view is used because the owner's own would leave out records of his that name
  // neither the club nor the coach.
  const before = stateFor(STRANGER, world)
  for (const id of ACTIVITIES) await askForAll(OWNER, id, world)
  const after = stateFor(STRANGER, world)
  const changed = before.filter((part, index) => part !== after[index]).map((part) => Object.keys(JSON.parse(part))[0])
  expect(changed).toEqual(
    expect.arrayContaining(['clubs', 'activities', 'coaches', 'institutions', 'weeklyActivities', 'promotionFlow']),
  )
})

function connect() {
  const server = createServer()
  const ask = async (userId: number, path: string, body?: object) => {
    const headers = { 'X-Access-Token': `user-${userId}` }
    return (await server.request(path, { headers, ...(body && { method: 'POST', body: JSON.stringify(body) }) })).json()
  }
  // No token is sent, so the address alone has to open the file.
  const download = async (path: string) => (await server.request(path)).status
  return { world: server.world, ask, download }
}

test('a helper marks no share as paid, nobody evaluates twice or follows his own invitation, and no code is told', async () => {
  const { world, ask } = connect()
  const collected = world.activities.find(({ dues, settings }) => dues && settings.clubId === CLUB)!
  // As a temporary administrator she has managerRole 3, which is enough for managedBy but does not
  // make her the publisher.
  collected.adminIds = [DEER]
  const { activityId } = collected
  const mark = (userId: number) => ask(userId, '/vorti/activity/setPayStatus', { activityId, userId: DEER })
  expect(await mark(DEER)).toMatchObject({ message: '仅组织者可设置' })
  expect(await mark(OWNER)).toMatchObject({ code: 200 })

  const evaluate = () => ask(OWNER, '/vorti/clubEvaluate/create', { activityId: 13, evaluateType: 1, mainScore: 5 })
  expect(await evaluate()).toMatchObject({ code: 200 })
  expect(await evaluate()).toMatchObject({ message: '您已评价该活动' })

  const invitation = `/vorti/coachPromotion/bindCustomer?parentInvitationUserId=${DEER}`
  expect(await ask(DEER, invitation)).toMatchObject({ code: 500 })

  const { id, couponCode } = world.coupons.find(({ holder }) => holder === OWNER)!
  const read = (userId: number) => ask(userId, `/vorti/platMember/platMemberInfo?id=${id}`)
  expect(await read(DEER)).toMatchObject({ code: 500 })
  // Asking for the code changes what others may read: before it 小鹿 is refused, after it she sees
  // the coupon without its couponCode. The order of these calls matters.
  await ask(OWNER, '/vorti/platMember/couponQrCode', { platMemberId: id })
  expect((await read(DEER)).result).toEqual(expect.not.objectContaining({ couponCode }))
  expect(await read(OWNER)).toMatchObject({ result: { couponCode } })
})

test('who takes over a club does what the publisher of its activities alone could', async () => {
  const { world, ask } = connect()
  const { activityId } = world.activities.find(({ dues, settings }) => dues && settings.clubId === CLUB)!
  const isOrganizer = async (userId: number) =>
    (await ask(userId, `/vorti/activity/actBaseInfo?activityId=${activityId}`)).result.isOrganizer
  expect([await isOrganizer(OWNER), await isOrganizer(DEER)]).toEqual([1, 0])
  const heir = world.clubs.find(({ id }) => id === CLUB)!.members.find(({ userId }) => userId === DEER)!
  await ask(OWNER, '/vorti/club/transferenceClub', { clubId: CLUB, newMemberId: heir.memberId })
  // keeperOf looks up the club's present owner, so the right moves with the club.
  expect([await isOrganizer(OWNER), await isOrganizer(DEER)]).toEqual([0, 1])
})

test('what is not public stands in no list, but for its managers, and no calendar invites to it', async () => {
  const { world, ask } = connect()
  const activity = world.activities.find(({ settings, start }) => settings.clubId === CLUB && start > world.now())!
  activity.settings.isOpenSign = 0
  // The quote before id keeps clubId from matching, and the comma after the number keeps 4 from
  // matching 40.
  const isIn = async (userId: number, path: string) =>
    JSON.stringify((await ask(userId, `/vorti/activity/${path}`)).result).includes(`"id":${activity.activityId},`)
  // The large page makes sure that an activity is not missing merely because it stands on a later
  // page.
  const list = `filterList?type=1&id=${CLUB}&pageSize=99`
  expect([await isIn(OWNER, list), await isIn(STRANGER, list)]).toEqual([true, false])
  expect(await isIn(OWNER, `activityCalendarList?clubId=${CLUB}`)).toBe(false)
  expect(await ask(STRANGER, `/vorti/activity/detail?activityId=${activity.activityId}`)).toMatchObject({ code: 200 })
})

test('the list of members is downloaded by whom it was offered to', async () => {
  const { ask, download } = connect()
  const { result } = await ask(OWNER, '/vorti/trackAct/exportMemberExcel', { activityId: 23 })
  const address = new URL(result)
  expect(await download(address.pathname)).toBe(200)
  // The key in a private address is computed from the path, so the one given for activity 23 does
  // not fit activity 4.
  expect(await download(address.pathname.replace('/23/', '/4/'))).toBe(404)
})

test('what a referee has decided is changed by him while he is one, and by the organiser', async () => {
  const { world, ask } = connect()
  const match = world.newMatches.find(({ id }) => id === 4)!
  const [game] = match.games
  const [organiser, referee, player] = [match.organizerId, game!.seat!.userId, OWNER]
  const gameScores = [{ gameNo: 1, scoreA: 3, scoreB: 21 }]
  const correct = (userId: number) =>
    ask(userId, '/match/api/match/schedules/recordScore', { matchScheduleId: game!.id, gameScores })
  const { id: matchRefereeId } = match.referees.find(({ userId }) => userId === referee)!
  expect(await correct(referee)).toMatchObject({ code: 200 })
  await ask(organiser, '/match/api/match/referees/remove', { matchRefereeId })
  // The seat outlasts the referee's removal, or this line would throw. Neither having held it nor
  // applying for it now gives the right to correct the score.
  game!.seat!.isGiven = true
  await ask(player, '/match/api/match/referees/applyForSchedule', { matchScheduleId: game!.id })
  for (const userId of [referee, player]) expect(await correct(userId)).toMatchObject({ code: 500 })
  expect(await correct(organiser)).toMatchObject({ code: 200 })
})
