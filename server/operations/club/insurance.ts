/*
 * Shows the insurance policies that clubs hold for their organisers; all of it is read from shared
 * data and nothing is bought here. The lists and the count go by the club the caller manages. The
 * short policy of an activity is also open to those who joined it, while the applicant's full
 * record goes through insuranceOf.
 */
import type { getClubActMemberCountByTime } from '@/api/activity'
import type {
  ClubManagerInsurance,
  ClubManagerInsureInfo,
  getCheckClubValidInsurance,
  getMangerInsApplicantInfo,
} from '@/api/club'
import type { PageResult } from '@/common/request'
import { activityOf, clubWith, managedClub, managedClubOf, managerRole } from '../../access'
import { type Call, fail, type Operations, pageOf, type ReplyOf } from '../../call'
import { hasJoined } from '../../data/entries'
import { heldInsurances, policyOf } from '../../data/managerInsurances'

/** What a club has bought of the partner who insures organisers. */
export function registerManagerInsurance({ signedIn }: Operations) {
  signedIn('GET /vorti/clubManagerInsurance/list', (call): PageResult<ClubManagerInsurance> => {
    const { id } = managedClubOf(call)
    // A missing or zero status lists policies of every status.
    const wanted = call.query.number('status')
    const policies = call.data.managerInsurances.filter(
      ({ clubId, status }) => clubId === id && (!wanted || status === wanted),
    )
    return pageOf(policies, call.query)
  })

  signedIn(
    'GET /vorti/clubManagerInsurance/checkClubValidInsurance',
    (call): ReplyOf<typeof getCheckClubValidInsurance> => {
      return { validInsuranceList: heldInsurances(managedClubOf(call).id, call.data) }
    },
  )

  signedIn('GET /vorti/clubManagerInsurance/getInsureInfo', (call): ClubManagerInsureInfo => {
    const activity = activityOf(call)
    // The policy is looked up before the rights, so an activity without one fails with this
    // message whoever asks.
    const { id, clubId, applicant } = policyOf(activity, call.data) ?? fail('保险不存在')
    if (!managerRole(activity, call) && !hasJoined(activity, call.user.userId)) fail('没有权限')
    // The policy may outlive its club, and the name is then empty.
    const clubName = clubWith(clubId, call.data)?.clubName ?? ''
    return { id, applicant: applicant.applicant, clubName, activityTitle: activity.settings.activityTitle }
  })

  signedIn(
    'GET /vorti/clubManagerInsurance/getApplicantInfo',
    (call): ReplyOf<typeof getMangerInsApplicantInfo> => insuranceOf(call).applicant,
  )

  signedIn('GET /vorti/activity/clubActMemberCountByTime', (call): ReplyOf<typeof getClubActMemberCountByTime> => {
    const { id } = managedClubOf(call)
    const own = call.data.activities.filter(({ settings }) => settings.clubId === id)
    // Adds up entries and not people: someone entered in three activities counts three times.
    return { actMemberCount: own.reduce((sum, { entries }) => sum + entries.length, 0) }
  })
}

/**
 * The club to check comes from the policy that was found, never from the query, so an id of
 * another club's policy is tested against that club. managedClub is called for its check alone.
 */
function insuranceOf(call: Call) {
  const asked = call.query.number('id')
  const insurance = call.data.managerInsurances.find(({ id }) => id === asked) ?? fail('保险不存在')
  managedClub(call, insurance.clubId)
  return insurance
}
