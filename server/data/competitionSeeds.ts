/*
 * Turns three sample activities into competitions and fills them with entrants, teams and votes.
 * `hold` has to come first: it attaches the competition whose group ids and counter `enter` then
 * uses, and `vote` needs the members that `enter` has numbered. The activities are changed in
 * place and nothing is returned.
 */
import type { CompetitionForm, CompetitionMember } from '@/api/competition'
import { BATTLE, type Code, PAYMENT, SEX } from '@/common/enums'
import { pick } from '../pick'
import { DAY, HOUR } from '../time'
import type { Activity } from './activities'
import { type Competition, invitationCode, listedGroup, newCompetition } from './competitions'
import { MAIN_USER, type User } from './users'
import { PAID_BY } from './wallets'

/**
 * Activities keep milliseconds, the form's times are in seconds.
 */
const seconds = (moment: number) => Math.floor(moment / 1000)

const NAMES = ['王磊', '李娜', '张伟', '陈静', '刘洋', '赵敏', '孙浩', '周婷', '吴迪', '郑爽', '欧阳小北', '钱多多']

/**
 * `projectOf` is a const declared further down, so this can't be called while the module is still
 * loading.
 */
const singles = (projectName: string, projectAmount: number, groups: [string, number][]) =>
  projectOf(projectName, BATTLE.singles, projectAmount, groups)
const doubles = (projectName: string, projectAmount: number, groups: [string, number][]) =>
  projectOf(projectName, BATTLE.doubles, projectAmount, groups)

/**
 * Projects and groups carry no id here; `newCompetition` numbers them.
 */
const projectOf = (
  projectName: string,
  battleType: Code<typeof BATTLE>,
  projectAmount: number,
  groups: [string, number][],
): CompetitionForm['projectInfoList'][number] => ({
  projectName,
  battleType,
  projectAmount,
  leaderAmount: 300,
  projectDesc: battleType === BATTLE.doubles ? '两人一组，抽签定对手' : '三局两胜，21 分制',
  groupInfoList: groups.map(([groupName, needNum]) => ({ groupName, needNum })),
})

/**
 * `payAmount` is added at each use: 300 for a captain, the project's fee for an entry.
 */
const PAID = { payType: PAID_BY.weChat, orderSn: '' }

interface Seed {
  competitionType: 1 | 2
  projects: CompetitionForm['projectInfoList']
  rules?: Partial<CompetitionForm['competitionDo']>
}

/** An individual competition open to everybody, a team competition, and one of the main user that is over. */
export function createCompetitions(sample: (id: number) => Activity, users: User[], now: number) {
  const open = hold(sample(38), now, {
    competitionType: 1,
    projects: [
      singles('男子单打', 80, [
        ['青年组', 32],
        ['常青组', 4],
      ]),
      singles('女子单打', 80, [['公开组', 32]]),
      doubles('混合双打', 120, [['公开组', 16]]),
    ],
    rules: { isAllowExit: 1, isOpenVote: 1, multiProjectNum: 2, relatedOrganizationList: ORGANISATIONS },
  })
  const [young, old] = open.projects[0]!.groups
  enter(open, users, young!.id, 24)
  // Fills the group, 4 of 4, while the one above keeps 8 places free.
  enter(open, users, old!.id, 4)
  open.entries.forEach(({ people }, index) => vote(open, people[0]!.memberId, (index * 7) % 23))

  const teams = hold(sample(39), now, {
    competitionType: 2,
    projects: [doubles('团体混双', 60, [['企业组', 8]]), singles('团体单打', 60, [['高校组', 8]])],
    rules: { isOpenVote: 1 },
  })
  const group = teams.projects[0]!.groups[0]!
  for (const [name, leaderId] of [
    ['飞羽先锋', 1],
    ['晴天一队', 7],
    ['晴天二队', 7],
  ] as const) {
    const id = ++teams.lastId
    teams.teams.push({ id, groupId: group.id, name, code: invitationCode(), leaderId, ...PAID, payAmount: 300 })
    // The third team gets no entries and still takes a place, as a team contest counts teams.
    if (name !== '晴天二队') enter(teams, users, group.id, 2, id)
  }

  const past = hold(sample(4020), now, {
    competitionType: 1,
    projects: [doubles('混合双打', 128, [['公开组', 32]])],
    rules: { isOpenVote: 1 },
  })
  enter(past, users, past.projects[0]!.groups[0]!.id, 20)
  // The fifth entry changes hands; the people in it stay as they are.
  past.entries[4]!.userId = MAIN_USER
  past.entries.forEach(({ people }, index) => vote(past, people[0]!.memberId, (index * 5) % 19))
}

const ORGANISATIONS = [
  { key: '主办单位', value: '杭州市羽毛球协会' },
  { key: '承办单位', value: '飞羽俱乐部' },
]

function hold(activity: Activity, now: number, { competitionType, projects, rules }: Seed): Competition {
  const { start, end, settings } = activity
  // Sign-up has opened at least five days before `now`, whenever the start is: with a start ten
  // days ahead it opened five days ago and closes in nine. `paymentType` follows the settings to
  // override theirs, and `rules` come last to override the defaults.
  const form: CompetitionForm = {
    ...settings,
    paymentType: PAYMENT.prepaid,
    activityRemarkParamDto: settings.activityRemarkParamDto,
    competitionDo: {
      competitionType,
      competitionStartTime: seconds(start),
      competitionEndTime: seconds(end),
      applyStartTime: seconds(Math.min(now, start - DAY) - 5 * DAY),
      applyEndTime: seconds(start - DAY),
      listPublicityStartTime: seconds(Math.min(now, start) - DAY),
      listPublicityEndTime: seconds(start),
      drawPublicityStartTime: null,
      drawPublicityEndTime: null,
      isAllowExit: 0,
      deadlineCancelTime: seconds(start - 36 * HOUR),
      isOpenVote: 0,
      multiProjectNum: 0,
      relatedOrganizationList: [],
      ...rules,
    },
    projectInfoList: projects,
  }
  activity.competition = newCompetition(activity.activityId, form)
  // Gives the activity's first group the totals for lists: in the first competition 100 places (32
  // + 4 + 32 + 16 pairs) and the lowest fee, 80.
  Object.assign(activity.groups[0]!, listedGroup(activity.competition))
  return activity.competition
}

function enter(competition: Competition, users: User[], groupId: number, count: number, teamId?: number) {
  const { battleType, projectAmount } = competition.projects.find(({ groups }) =>
    groups.some(({ id }) => id === groupId),
  )!
  for (let index = 0; index < count; index++) {
    // Counts the entries so far, so a second call goes on with fresh users: 24 entries take
    // `users[20]` to `users[43]`, the next four go up to `users[47]`. The list has to reach that
    // far.
    const place = competition.entries.length
    const user = users[20 + place]!
    // A single entrant gets an even number and so is a man, a pair gets one even and one odd. That
    // fits the men's singles and mixed doubles filled here.
    const people = Array.from({ length: battleType }, (_, second) => ({
      ...person(place * 2 + second),
      memberId: ++competition.lastId,
    }))
    const id = ++competition.lastId
    competition.entries.push({ id, userId: user.userId, groupId, teamId, people, ...PAID, payAmount: projectAmount })
  }
}

/**
 * Place 13 gives the month 02 and the ending 1091. Endings differ from place to place, which
 * matters because `checkEntry` compares these numbers to find who is already entered.
 */
const person = (place: number): CompetitionMember => ({
  cardType: 1,
  realName: pick(NAMES, place),
  idNumber: `3301061990${String(1 + (place % 12)).padStart(2, '0')}15${String(1000 + place * 7).slice(-4)}`,
  birthday: '',
  sex: place % 2 ? SEX.female : SEX.male,
  memberRemarkList: [],
})

/**
 * A count of 3 adds votes by users 101 to 103, a count of 0 none.
 */
function vote({ votes }: Competition, memberId: number, count: number) {
  for (let userId = 101; userId < 101 + count; userId++) votes.push({ userId, memberId })
}
