/*
 * Answers the calls that read, publish and edit competitions, each of which is an activity that
 * carries a competition. A contest is found through its activity or by the competition's own id,
 * and a miss ends the call through fail. Reading the form for editing and saving it go through
 * managedContestOf, which adds the check of the caller's role. Publishing and editing both turn
 * the form into activity fields with activityFromCompetition, so the two give the same shape.
 * Entries and entrants are registered on the same operations object.
 */
import type {
  CompetitionDetails,
  CompetitionForm,
  CompetitionGroup,
  CompetitionProject,
  CompetitionProjects,
} from '@/api/competition'
import { ORGANIZER } from '@/common/enums'
import type { OrderStatus } from '@/common/pay'
import { activityOf, heldActivity, managedClub, managerRole, orderStatusOf, organizingClub } from '../../access'
import { pageCode } from '../../assets'
import { type Call, distanceTo, fail, type Operations } from '../../call'
import { activityFromCompetition } from '../../data/publishing'
import {
  type Contest,
  editCompetition,
  exitDeadline,
  hasCompetition,
  isTeamContest,
  leftCount,
  listedGroup,
  refuseAfterEnd,
  stateOf,
  storedForm,
  takenPlaces,
} from '../../data/competitions'
import { activityTime } from '../../data/activities'
import { needMemberNum } from '../../data/entries'
import { organizerRecord } from '../../records/organizer'
import { registerEntrants } from './entrants'
import { registerEntries } from './entries'

/** Public competitions with projects to enter. */
export function registerCompetition(operations: Operations) {
  const { open, signedIn } = operations

  open('GET /vorti/competition/detail', (call): CompetitionDetails => {
    const activity = activityOf(call)
    return hasCompetition(activity) ? details(activity, call) : fail('比赛不存在')
  })

  signedIn('GET /vorti/competition/getCompetitionInfo', (call): CompetitionForm & { sportId: number } => {
    const { competition, settings } = managedContestOf(call)
    // The sport is read from the activity's settings and joined to the stored form, which gives
    // the shape that publish and edit take in.
    return { ...storedForm(competition), sportId: settings.sportId }
  })

  open('GET /vorti/competitionProjectGroup/groupList', (call): CompetitionProjects => {
    const { competition } = contestOf(call)
    const { competitionType, multiProjectNum, isAllowExit } = competition.form.competitionDo
    // The id of each project is left out of the reply, and applyNum is counted by takenPlaces at
    // each call. A missing exit deadline becomes undefined here, while details passes it on as
    // null.
    return {
      competitionType: competitionType ?? 1,
      multiProjectNum: Number(multiProjectNum),
      isAllowExit,
      deadlineCancelTime: exitDeadline(competition) ?? undefined,
      projectList: competition.projects.map(({ id: _, groups, ...project }): CompetitionProject => ({
        ...project,
        groupInfoList: groups.map((group): CompetitionGroup => ({
          ...group,
          applyNum: takenPlaces(competition, group.id),
        })),
      })),
    }
  })

  signedIn('POST /vorti/competition/publish', (call): number => {
    const { data, user, query } = call
    const form = query.record<CompetitionForm & { sportId: number }>() as CompetitionForm & { sportId: number }
    // A competition held by anybody but a person needs a club that the caller manages; this must
    // come before the push, so that a refusal leaves nothing behind.
    if (form.organizeType !== ORGANIZER.person) managedClub(call, form.clubId)
    // One above the highest id in use: with activities 3 and 8 the new one is 9.
    const activityId = Math.max(...data.activities.map((activity) => activity.activityId)) + 1
    data.activities.push(activityFromCompetition(form, activityId, user.userId))
    // This is the activity's id, not the competition's id that contestOf looks for.
    return activityId
  })

  signedIn('POST /vorti/competition/edit', (call): void => {
    const contest = heldActivity(managedContestOf(call))
    const form = call.query.record<CompetitionForm & { sportId: number }>() as CompetitionForm & { sportId: number }
    // The old activity id and publisher go in again, and only the settings and the times are taken
    // from the result.
    const { settings, start, end } = activityFromCompetition(form, contest.activityId, contest.publisherId)
    // Only a change of the times is checked here, and while the contest still holds its old ones;
    // after the assignment below the comparison would find nothing.
    if (start !== contest.start || end !== contest.end) refuseAfterEnd(contest, call)
    editCompetition(contest.competition, form, call.data)
    // The activity's first group mirrors the listed group of the competition, so it is copied
    // after editCompetition has changed that.
    Object.assign(contest.groups[0]!, listedGroup(contest.competition))
    // Who organises it, and of which sport, stays.
    const { organizeType, clubId, sportId } = contest.settings
    // The three kept values are spread last and win over those from the form.
    Object.assign(contest, { settings: { ...settings, organizeType, clubId, sportId }, start, end })
  })

  open('GET /vorti/competition/getShareQrCode', (call): string => {
    // An empty invitation code is dropped, so activity 12 gives "12" alone and "12,AB" with the
    // code AB.
    const scene = [activityOf(call).activityId, call.query.text('invitationCode')].filter(Boolean)
    return pageCode(`pages/competitionPages/competition_details?scene=${scene.join()}`)
  })

  open('GET /vorti/competition/getOrderStatus', (call): OrderStatus => orderStatusOf(call))

  registerEntries(operations)
  registerEntrants(operations)
}

/**
 * Looks for the competition's own id among the activities that have a competition; an activity id
 * does not fit here.
 */
export function contestOf({ data, query }: Call): Contest {
  const id = query.number('competitionId')
  return data.activities.filter(hasCompetition).find(({ competition }) => competition.id === id) ?? fail('比赛不存在')
}

/**
 * Existence is checked before the role, so an unknown id and a missing right give different
 * messages.
 */
export function managedContestOf(call: Call): Contest {
  const contest = contestOf(call)
  return managerRole(contest, call) ? contest : fail('没有权限')
}

/** Everybody may see who has entered while the list is public, and its managers always. */
export function publicContestOf(call: Call): Contest {
  const contest = contestOf(call)
  const { listPublicityStartTime: start, listPublicityEndTime: end } = contest.competition.form.competitionDo
  // The form holds seconds and call.now milliseconds, hence the factor 1000. Both ends must be
  // set, and the exact moments of start and end are still outside.
  const isPublic = start && end && call.now > start * 1000 && call.now < end * 1000
  return isPublic || managerRole(contest, call) ? contest : fail('当前时间不可查看')
}

function details(contest: Contest, call: Call): CompetitionDetails {
  const { competition, settings, activityId, activityStatus } = contest
  const {
    organizeType,
    organizerName,
    organizerAvatar,
    organizerSex,
    publisherName,
    publisherAvatar,
    organizerInfoDto,
  } = organizerRecord(contest, call.data)
  // Undefined for a guest, since this call is open to people who have not signed in.
  const userId = call.user?.userId
  // The form's fields come first so that the values worked out below replace those of the same
  // name.
  return {
    ...competition.form.competitionDo,
    deadlineCancelTime: exitDeadline(competition),
    id: competition.id,
    activityId,
    activityStatus: activityStatus === PAUSED ? SHOWN_PAUSED : activityStatus,
    competitionName: settings.activityTitle,
    competitionAvatar: settings.activityAvatar,
    competitionPics: settings.activityPics,
    des: settings.des,
    placeNum: settings.placeNum,
    placeDo: settings.placeDo,
    distance: distanceTo(settings.placeDo, call.query),
    showCost: String(listedGroup(competition).applyAmount),
    competitionStats: stateOf(contest, call.now),
    activityTime: activityTime(contest),
    needMemberNum: needMemberNum(contest),
    isBadge: organizingClub(contest, call.data)?.isBadge,
    isPublisher: managerRole(contest, call) ? 1 : 0,
    currUserLeftApplyCount: leftCount(competition, userId),
    organizerSex,
    publisherName,
    publisherAvatar,
    organizerInfoDto: {
      ...organizerInfoDto,
      organizeType,
      organizerName,
      organizerAvatar,
      certificationType: organizingClub(contest, call.data)?.certificationType,
    },
    currLoginUserTeamList: isTeamContest(competition)
      ? competition.teams
          .filter(({ leaderId }) => leaderId === userId)
          .map(({ name: teamName, code: invitationCode }) => ({ teamName, invitationCode }))
      : [],
  }
}

/**
 * Activities store a pause as 2, and details turns it into 5 for the reply only; other statuses
 * pass unchanged.
 */
const PAUSED = 2
/** How competitions name it. */
const SHOWN_PAUSED = 5
