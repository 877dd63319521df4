/*
 * Answers what a visitor may see of a coach and of the coaches of an employer, and lets the
 * employer strike one off. Each reading operation widens its answer for whoever manages the coach
 * or runs the listing, and shows others what is approved. The lists are filtered from the shared
 * data at each call, so a removal shows at once.
 */
import type { ActivityCard } from '@/api/common'
import type { CoachDetail, getCoachAlbumImgs, InstitutionDetail } from '@/api/coach'
import { REVIEW } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { isShown, listingWith, managesCoach, ownCoach, ownerKind, runsListing } from '../../access'
import { fail, type Operations, pageOf, type ReplyOf } from '../../call'
import { isOn } from '../../data/activities'
import { activityCard } from '../../records/activityCard'
import { coachCard } from '../../records/coachCard'
import { coachesOf, listingRecord, LISTING_PATHS } from './listings'

/** What a coach shows, and whom institutions and clubs employ. */
export function registerRosters({ open, signedIn }: Operations) {
  open('GET /vorti/coach/getAlbumImgs', (call): ReplyOf<typeof getCoachAlbumImgs> => {
    const coach = call.data.coaches.find(({ id }) => id === call.query.number('coachId'))
    // An unknown coach and one who is not public both give an empty album instead of an error.
    const isPublic = coach && (coach.status === REVIEW.approved || managesCoach(coach, call))
    return { albumImgs: (isPublic && coach.albumImgs) || [] }
  })

  open('GET /vorti/coach/trainListByCid', (call): PageResult<ActivityCard> => {
    const { data, query, now } = call
    const found = data.activities.filter(
      (activity) =>
        activity.settings.coachId === query.number('coachId') && isOn(activity, now) && isShown(activity, call),
    )
    // Soonest first, and sorted before the cut into pages, so the order runs on from one page to
    // the next.
    return pageOf(
      found.toSorted((a, b) => a.start - b.start).map((activity) => activityCard(activity, call)),
      query,
    )
  })

  // Here listings of both kinds and of any status come back, since the caller runs them all.
  signedIn('GET /vorti/institution/list', (call): InstitutionDetail[] =>
    call.data.institutions
      .filter((listing) => runsListing(listing, call))
      .map((listing) => listingRecord(listing, call)),
  )

  for (const [path, kind] of LISTING_PATHS) {
    /** Who is not approved is known to his employer alone. */
    open(`GET /vorti/${path}/coachList`, (call): CoachDetail[] => {
      const { data, query } = call
      const listing = listingWith(query.number('institutionId'), data)
      if (!listing || ownerKind(listing) !== kind) fail('机构不存在')
      return coachesOf(listing, data)
        .filter(({ status }) => runsListing(listing, call) || status === REVIEW.approved)
        .map((coach) => coachCard(coach, call))
    })

    signedIn(`GET /vorti/${path}/delCoach`, (call): void => {
      const coach = ownCoach(call, call.query.number('id'))
      // A coach who works for himself also passes ownCoach, and so does one of the other kind. The
      // type keeps each path to its own coaches.
      if (coach.type !== kind) fail('教练信息不存在')
      // ownCoach hands back the stored object itself, so indexOf finds it. A copy would give -1,
      // and splice would then take out the last coach.
      call.data.coaches.splice(call.data.coaches.indexOf(coach), 1)
    })
  }
}
