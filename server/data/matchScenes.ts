/*
 * Gives a set of activities a fresh match each and takes some of them further, up to a finished
 * one with placings. All of it works on the activity objects that `sample` hands out: the match is
 * replaced first, and the helpers then change it in place. Groups are stored before play starts,
 * and scores go only to againsts that exist by then. Knockout rounds follow a group stage that is
 * scored to its end.
 */
import { MATCH_STATUS, MATCH_STEP, MATCH_TYPE } from '@/common/enums'
import { defaultName } from '@/components/match/names'
import { asset } from '../assets'
import type { Activity } from './activities'
import { participants } from './entries'
import { type Match, type Played, type Stage, hasMatch, newMatch, unscored } from './matches'
import { inGroups, startRotation, storeGroups } from './rotation'
import {
  DIVISION,
  addRound,
  countPoints,
  divide,
  finishTeams,
  planGroups,
  promoted,
  startGroupStage,
  storeTeamGroups,
  storeTeams,
  typeScore,
} from './teamMatch'

const { rotation, teams } = MATCH_TYPE
/** 北极熊, who runs none of them. */
const JUDGE = 9
const photo = (number: number) => asset(`cover/photo-${number}.jpg`)

/** Brings matches to every stage, by the steps that their organisers take. */
export function playMatches(sample: (id: number) => Activity) {
  // Replaces whatever match the activity had. `rules` is spread last, so a caller can turn the
  // default rotation into a match of teams. The check after it narrows the type to Played, which
  // the helpers need.
  const match = (id: number, rules: Partial<Played['match']> = {}) => {
    const activity = sample(id)
    activity.match = newMatch(id, { matchType: rotation, ...rules })
    if (!hasMatch(activity)) throw new Error('no match')
    const { maxMemberCount, maxTeamCount } = activity.match
    const [group, ...others] = activity.groups
    // Nobody groups them beforehand: there is room for all teams.
    if (maxMemberCount && !others.length) group!.needMemberNum = Number(maxMemberCount) * Number(maxTeamCount)
    return activity
  }
  // At most eight teams: with five players each, an activity of a single group gets room for 5 × 8
  // = 40.
  const teamsOf = (maxMemberCount: number) => ({ matchType: teams, maxMemberCount, maxTeamCount: 8 })

  // This one and the next two stay as newMatch leaves them, with no groups and no teams.
  match(7)
  match(8, teamsOf(8))
  match(29)

  const running = match(30)
  playRotation(running, 0.5)
  addJudge(running)

  const finished = match(31)
  playRotation(finished, 1)
  finished.match.groups[0]!.photo = photo(1)
  Object.assign(finished.match, { matchStatus: MATCH_STATUS.finished, photo: photo(2) })

  match(32, teamsOf(8))

  const badminton = match(33, teamsOf(5))
  playGroups(badminton, { count: 2, outLine: 1 })
  // The share is taken of both groups' againsts in one list, so the first group is scored through
  // before the second gets anything. In a rotation each group gets its own share.
  scoreSome(badminton.match, badminton.match.groups, 0.5)
  addJudge(badminton)

  const basketball = match(34, teamsOf(5))
  Object.assign(basketball.match.columns, { isTackleTag: 1, isCustomTag: 1, customName: '篮板' })
  playGroups(basketball, { count: 4, outLine: 1 })
  countFigures(basketball)

  foundTeams(match(35, { ...teamsOf(5), isCreateTeamOneself: 1 }))

  // Two groups with two teams each going through make the four that playKnockout unpacks.
  const knockout = match(36, teamsOf(3))
  playGroups(knockout, { count: 2, outLine: 2 })
  playKnockout(knockout)

  const over = match(37, teamsOf(3))
  playGroups(over, { count: 2, outLine: 2 })
  playKnockout(over)
  // The semi-finals keep their indexes 0 and 1 and so get the same scores again. The final has
  // index 2: the loser gets 9 + 14 % 11 = 12, the left side wins 21:12, and `first` is therefore
  // the champion.
  scoreSome(over.match, over.match.rounds, 1)
  const [first, second] = over.match.rounds[1]!.againsts[0]!.sides.flat() as [number, number]
  finishTeams(over.match, [
    { rankName: '冠军', teamId: first },
    { rankName: '亚军', teamId: second },
  ])
  // A new match has no placings, so this has to come after finishTeams.
  over.match.placings[0]!.photo = photo(3)
  over.match.photo = photo(4)
}

/** Scores that share of the againsts: close games, and every fourth for the right side. */
function scoreSome(match: Match, stages: Stage[], share: number) {
  const againsts = stages.flatMap(({ againsts }) => againsts)
  againsts.slice(0, Math.ceil(againsts.length * share)).forEach((against, index) => {
    // Runs from 9 to 19, so the winner's 21 is ahead by two or more. Index 0 gives 21:9, index 1
    // gives 21:16, and index 3 is turned round to 19:21.
    const loser = 9 + ((index * 7) % 11)
    const scores = index % 4 === 3 ? [loser, 21] : [21, loser]
    for (const side of [0, 1] as const) typeScore(match, against, side, scores[side]!)
  })
}

function playRotation(activity: Played, share: number) {
  const groups = inGroups(participants(activity).map(({ id }) => id))
  storeGroups(
    activity.match,
    groups.map((members, index) => ({ name: defaultName(index, '组'), court: `${index + 1}号场`, members })),
  )
  startRotation(activity)
  // Goes through the stored groups, since `groups` above holds bare lists of ids without againsts.
  for (const group of activity.match.groups) scoreSome(activity.match, [group], share)
}

function playGroups(activity: Played, { count, outLine }: { count: number; outLine: number }) {
  const { match } = activity
  storeTeams(match, divide(activity, DIVISION.random))
  match.teams.forEach((team, index) => {
    // The first member of each team becomes its captain, and bibs count from 1 within the team.
    team.members.forEach((member, place) => Object.assign(member, { role: place ? 0 : 1, bib: `${place + 1}` }))
    if (index === 0) team.name = '飞鹰'
  })
  const groups = planGroups(activity, { count, outLine, isRandom: true })
  storeTeamGroups(
    match,
    groups.map(({ name, teams: members }) => ({ name, members: members.map(({ id }) => id) })),
    outLine,
  )
  startGroupStage(activity, true)
}

/** Every player has done something; one against in each group waits for its score. */
function countFigures({ match }: Played) {
  for (const { againsts } of match.groups) {
    for (const against of againsts) {
      const players = against.sides.map((side) => match.teams.find(({ id }) => id === side[0])!.members)
      players.flat().forEach(({ entryId }, index) => {
        // `index` runs on through both sides, so players of the second side start higher. Entry 10
        // at index 2 gets 3 + 2 = 5, 2, 2 and 12 % 6 = 0.
        const figures = { ownerScore: (entryId % 7) + index, holdingScore: entryId % 4, tackleScore: index % 3 }
        against.figures.set(entryId, { ...figures, otherScore: (entryId + index) % 6 })
      })
      for (const side of [0, 1] as const) countPoints(match, against, side)
    }
  }
}

/** The semi-finals are played, the final is not. */
function playKnockout({ match }: Played) {
  scoreSome(match, match.groups, 1)
  match.matchStep = MATCH_STEP.groupStageOver
  // The cast checks nothing: fewer than four teams would leave undefined ids in the pairs below.
  const [a1, a2, b1, b2] = promoted(match) as [number, number, number, number]
  const semiFinals = addRound(match, '半决赛', [
    [a1, b2],
    [b1, a2],
  ])
  scoreSome(match, [semiFinals], 1)
  // The finalists are fixed beforehand: both semi-finals have an index below 3, so their left
  // sides, a1 and b1, win.
  addRound(match, '决赛', [[a1, b1]])
  if (unscored(match.rounds) !== 1) throw new Error('the final is missing')
}

/**
 * Needs two entries at least. Each team starts with its captain alone; without a member, teamsOf
 * in matches.ts would drop it as long as nothing is grouped.
 */
function foundTeams(activity: Played) {
  const { match } = activity
  match.teams = ['飞羽先锋', '周末突击队'].map((name, index) => {
    const captain = activity.entries[index]!
    return { id: ++match.lastId, name, logo: '', members: [{ entryId: captain.id, role: 1, bib: '' }] }
  })
}

function addJudge({ match }: Played) {
  match.judges.push({ id: ++match.lastId, userId: JUDGE })
}
