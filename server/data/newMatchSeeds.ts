/*
 * Turns a table of short seeds into full matches whose dates are counted from `now`, so that some
 * are always ahead, one or two are being played and others are over. Each match gets its form
 * first, then its sign-ups, then games if the seed has them, and its referees last. That order
 * matters: games are made from the confirmed sign-ups, and whether a referee still waits depends
 * on the status that playing has left. All steps change the same match and draw their ids from its
 * `lastId`.
 */
import { DAY, dateText, HOUR, timeText } from '../time'
import { fillUp, type Game, type NewMatch, newMatch, players, preview, start } from './newMatches'
import { placeAt } from './places'
import { MAIN_USER, type User } from './users'

interface Seed {
  title: string
  organizer: number
  /** Days from today; 0 for what is being played. */
  day: number
  /**
   * Left out, it is 19:00 to 21:00. On day 0 it has no effect, as the times then come from the
   * clock.
   */
  hours?: [start: string, end: string]
  place: string
  court?: string
  /** In the order of their positions; 0 leaves one free. Who finds none waits. */
  users: number[]
  /**
   * Wins over the defaults in formOf.
   */
  form?: Partial<NewMatch['form']>
  /** Games of each player, when it has started, and how much of them is played. */
  games?: { perPerson: number; played: number; courts?: number }
  /**
   * Matters only without `games`, since starting them sets the status anew.
   */
  state?: NewMatch['statusCode']
  /** Who referees; the first one's application waits while the match runs. */
  referees?: number[]
}

/**
 * The past matches at the end of the table take eight players from these: mostly the main user and
 * the first seven, once all eight without him.
 */
const OTHERS = [2, 3, 4, 6, 8, 9, 10, 11]

const SEEDS: Seed[] = [
  {
    title: '羽毛球八人转｜黄龙双打局',
    organizer: MAIN_USER,
    day: 2,
    place: '黄龙体育中心羽毛球馆',
    court: '3号场',
    users: [MAIN_USER, 2, 0, 4, 6, 0, 9],
    form: { remark: '自带球拍和室内鞋，用球由组织者提供。请提前 10 分钟到场热身。' },
    referees: [12, 101],
  },
  {
    title: '晚间中级双打',
    organizer: 3,
    day: 3,
    hours: ['19:30', '21:30'],
    place: '滨江区体育馆',
    users: [3, 0, 8, 0, 11],
    form: { realnameRequiredFlag: 'Y', rulePointsCode: 'POINT_15' },
  },
  {
    title: '八人转进行中｜晴天组织',
    organizer: MAIN_USER,
    day: 0,
    place: '黄龙体育中心羽毛球馆',
    court: '1号场',
    users: [MAIN_USER, 2, 3, 4, 6, 8, 9, 11],
    games: { perPerson: 7, played: 0.5 },
    referees: [10, 12, 5],
  },
  {
    title: '三局两胜双场地对抗赛',
    organizer: 6,
    day: 0,
    place: '浙江大学紫金港校区体育馆',
    court: '5、6号场',
    users: [6, MAIN_USER, 9, 101, 102, 103, 104, 105],
    form: { ruleCode: 'BEST_OF_THREE' },
    games: { perPerson: 4, played: 0.5, courts: 2 },
    referees: [12, 3],
  },
  {
    title: '满员八人转｜可候补',
    organizer: 2,
    day: 4,
    place: '运河体育公园',
    users: [2, 4, 5, 10, 11, 13, 102, 104, MAIN_USER, 106],
    form: { withdrawLimitType: 'TIME_LIMIT', withdrawLimitHours: 24 },
  },
  {
    title: '陈教练内部练习赛',
    organizer: 12,
    day: 1,
    hours: ['09:00', '11:00'],
    place: '滨江区体育馆',
    users: [12, MAIN_USER, 6, 9, 3],
    form: { shareScopeCode: 'ORGANIZER_ONLY', maleLevelLimitFlag: 'Y', maleLevelMinCode: '4', maleLevelMaxCode: '9' },
    state: 'SIGNUP_END',
  },
  {
    title: '老友八人转',
    organizer: 3,
    day: -2,
    place: '黄龙体育中心羽毛球馆',
    users: [3, 2, MAIN_USER, 4, 8, 9, 10, 11],
    games: { perPerson: 7, played: 1 },
    referees: [12],
  },
  {
    title: '女双交流局',
    organizer: 8,
    day: 5,
    hours: ['10:00', '12:00'],
    place: '城西银泰城',
    users: [8, 102, 104],
    form: {
      genderLimitCode: 'FEMALE_ONLY',
      femaleLevelLimitFlag: 'Y',
      femaleLevelMinCode: '2',
      femaleLevelMaxCode: '4.5',
    },
  },
  {
    title: '单打循环赛',
    organizer: 9,
    day: -4,
    place: '西湖文化广场',
    users: [9, MAIN_USER, 3, 6],
    form: { modeCode: 'ROUND_ROBIN' },
    games: { perPerson: 3, played: 1 },
    referees: [12],
  },
  ...[-9, -16, -23, -30].map((day, index): Seed => ({
    title: `黄龙八人转 第${4 - index}期`,
    organizer: index % 2 ? MAIN_USER : 6,
    day,
    place: '黄龙体育中心羽毛球馆',
    users: index === 2 ? [6, ...OTHERS.filter((id) => id !== 6)] : [MAIN_USER, ...OTHERS.slice(0, 7)],
    games: { perPerson: 7, played: 1 },
    referees: index === 2 ? [MAIN_USER] : [12],
  })),
]

export function createNewMatches(users: User[], now: number) {
  // Ids follow the order of the table, from 1 on, so a seed put in between shifts the ids of those
  // after it.
  return SEEDS.map((seed, index) => createMatch(index + 1, seed, users, now))
}

function createMatch(id: number, seed: Seed, users: User[], now: number): NewMatch {
  const match = newMatch(id, seed.organizer, formOf(seed, now))
  seed.users.forEach((userId, index) => {
    // A 0 is skipped but still counts in `index`, which keeps the later positions right: in [3, 0,
    // 8, 0, 11] user 11 stands at position 5, while 2 and 4 stay free.
    if (!userId) return
    const isIn = index < match.form.maxParticipantCount
    // Written straight into the list, without the checks of signUp. Each user signed up an hour
    // after the one before him, the first 40 hours before now, or before the same moment on a past
    // day. fillUp sorts by this time, so those who wait move up in the order of the seed.
    match.signups.push({
      id: ++match.lastId,
      userId,
      position: isIn ? index + 1 : 0,
      state: isIn ? 'CONFIRMED' : 'WAITING',
      realName:
        match.form.realnameRequiredFlag === 'Y' ? (users.find((one) => one.userId === userId)?.realName ?? '') : '',
      time: now + Math.min(seed.day, 0) * DAY - (40 - index) * HOUR,
      reason: '',
    })
  })
  if (seed.day > 0) leave(match, now)
  // Comes before play, because start sets the status to PLAYING whatever it was.
  match.statusCode = seed.state ?? match.statusCode
  if (seed.games) play(match, seed, seed.games, users)
  // Has to follow play, which may have set the status to FINISHED.
  addReferees(match, seed.referees ?? [], now)
  return match
}

function formOf({ title, day, hours = ['19:00', '21:00'], place, court, form }: Seed, now: number): NewMatch['form'] {
  const { address, placeName, latitude, longitude } = placeAt(place)
  // An hour before the last half hour: at 14:50 the match began at 13:30 and ends at 16:30. The
  // date is taken from here too, so shortly after midnight it is that of the day before.
  const begun = now - HOUR - (now % (HOUR / 2))
  const [startTime, endTime] = day ? hours : [timeText(begun), timeText(begun + 3 * HOUR)]
  return {
    title,
    modeCode: 'ROUND8',
    organizeTypeCode: 'PRE_SIGNUP',
    organizerType: 'PERSON',
    eventDate: dateText(day ? now + day * DAY : begun),
    startTime,
    endTime,
    venueAddress: `${address}${placeName}`,
    venueLatitude: latitude,
    venueLongitude: longitude,
    venueNo: court,
    genderLimitCode: 'ALL',
    maxParticipantCount: 8,
    ruleCode: 'SINGLE_SET',
    rulePointsCode: 'POINT_21',
    realnameRequiredFlag: 'N',
    phoneRequiredFlag: 'N',
    maleLevelLimitFlag: 'N',
    femaleLevelLimitFlag: 'N',
    shareScopeCode: 'ALL',
    withdrawLimitType: 'NONE',
    ...form,
  }
}

/** Somebody has already withdrawn. */
function leave(match: NewMatch, now: number) {
  // He keeps position 6 in his record, yet it doesn't count as taken, since only confirmed players
  // hold one. User 103 is in no seed with a later day, so he has no second sign-up there.
  match.signups.push({
    id: ++match.lastId,
    userId: 103,
    position: 6,
    state: 'EXITED',
    realName: '',
    time: now - 30 * HOUR,
    reason: '加班',
  })
  fillUp(match)
}

function play(
  match: NewMatch,
  seed: Seed,
  { perPerson, played, courts = 1 }: NonNullable<Seed['games']>,
  users: User[],
) {
  const isSingles = match.form.modeCode !== 'ROUND8'
  // Four players share a game of doubles: 8 players with 7 games each make 8 × 7 / 4 = 14.
  const totalGames = (players(match).length * perPerson) / 4
  const settings = {
    gamesPerPerson: perPerson,
    totalGames,
    courtCount: courts,
    pairingRule: 'SIGNUP_ORDER',
    matchMode: 'STANDARD',
  } as const
  // Fails with fewer than four confirmed players, singles included, though these use only the
  // frame of the plan and replace its rounds.
  const plan = preview(match, settings, users)
  if (isSingles) {
    const ids = players(match).map(({ id }) => id)
    // Pairs each player with those after him, so nobody meets the same one twice: four players
    // make 3 + 2 + 1 = 6 games. Each game is a round of its own, and start therefore sets them 15
    // minutes apart.
    plan.rounds = ids.flatMap((one, place) =>
      ids.slice(place + 1).map((other) => [[[one], [other]]] as [[number[], number[]]]),
    )
    plan.settings = { ...settings, totalGames: plan.rounds.length }
  }
  start(match, plan)
  // Rounds up, so half of 7 games means 4 played. The rest stay PENDING.
  const done = Math.ceil(match.games.length * played)
  // The last referee scores them all. While a match runs the first one's application is still
  // pending, so a seed with games under way needs a second.
  match.games.slice(0, done).forEach((game, index) => score(match, game, index, seed.referees?.at(-1)))
  if (played === 1) match.statusCode = 'FINISHED'
}

/** Close games; every fourth goes to the second team. */
function score(match: NewMatch, game: Game, index: number, referee: number | undefined) {
  const points = Number(match.form.rulePointsCode.replace('POINT_', ''))
  // Two to twelve points behind: up to 21 the loser gets 19, 14, 9 and then 15, which index 3
  // turns into 15:21.
  const loser = points - 2 - ((index * 5) % 11)
  const set: [number, number] = index % 4 === 3 ? [loser, points] : [points, loser]
  const lost: [number, number] = [set[1], set[0]]
  // In a best of three, odd indexes go the full way. Index 1 gives 21:14, 14:21, 21:14, and the
  // winner of `set` still wins by two sets to one.
  game.sets = match.form.ruleCode === 'SINGLE_SET' ? [set] : index % 2 ? [set, lost, set] : [set, set]
  // A quarter of an hour is also the distance that start keeps between rounds.
  Object.assign(game, { state: 'FINISHED', end: game.start + HOUR / 4 })
  if (referee) game.seat = { userId: referee, isGiven: false }
}

function addReferees(match: NewMatch, referees: number[], now: number) {
  referees.forEach((userId, index) => {
    // Holds before the start as well as during play. Of the referees 10, 12 and 5 in a running
    // match, 10 is pending and has no time of decision; the others were approved an hour after
    // they applied.
    const isWaiting = index === 0 && match.statusCode !== 'FINISHED'
    match.referees.push({
      id: ++match.lastId,
      userId,
      state: isWaiting ? 'PENDING' : 'APPROVED',
      applied: now - DAY,
      decided: isWaiting ? undefined : now - DAY + HOUR,
    })
  })
}
