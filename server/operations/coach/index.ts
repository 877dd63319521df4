/*
 * Serves the lists in which coaches and trainings are found, and registers the other coach
 * operations along with them. The coach lists share one pattern: filter by `isListed` and the
 * wishes of the caller, sort by the distance to `placeOf`, and turn each coach into a card.
 * `isListed` is the common gate, which looks at the coach, at whoever pays for him and at the
 * steps of his form. Trainings are activities of one kind and have their own filter and order.
 */
import type { CoachDetail, CoachListItem, CoachShowInfo, TrainRow } from '@/api/coach'
import { COACH_OWNER, KIND, PROMOTION, REVIEW } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { activityWith, clubOf, isShown, listingWith, representsCoach, runsListing } from '../../access'
import { type Call, type Operations, pageOf, type Query } from '../../call'
import { isOn } from '../../data/activities'
import type { Coach } from '../../data/coaches'
import { isSameCity, type Place } from '../../data/places'
import { countPromotion, promotedFirst } from '../../data/promotions'
import { byDistance, isNearby } from '../../filters'
import { activityCard } from '../../records/activityCard'
import { coachCard } from '../../records/coachCard'
import { chinaTime, dateText } from '../../time'
import { registerApplications } from './applications'
import { registerFees } from './fees'
import { registerInvitations } from './invitations'
import { isOver, registerListings } from './listings'
import { registerRosters } from './rosters'

/** Years of teaching by the code of the filter: 0 up to 5, 1 up to 10, 2 up to 20, 3 more. */
const RANGES: [from: number, to: number][] = [
  [0, 5],
  [5, 10],
  [11, 20],
  [21, Infinity],
]

export function registerCoach(operations: Operations) {
  const { open, signedIn } = operations
  registerApplications(operations)
  registerListings(operations)
  registerFees(operations)
  registerInvitations(operations)
  registerRosters(operations)

  open('GET /vorti/coach/coachList', (call): PageResult<CoachListItem> => {
    const { data, query } = call
    const sportId = query.number('sportId')
    const found = data.coaches.filter(
      (coach) =>
        isListed(coach, call) &&
        coach.type === (query.number('coachType') ?? 0) &&
        (!sportId || coach.sportId === sportId) &&
        isNearby(placeOf(coach), query) &&
        isWanted(coach, query, call.now),
    )
    // Sorting is stable, so coaches with a `promotion` move to the front while the order by
    // distance holds within both groups. Sorting by distance afterwards would undo this.
    const samplesFirst = byDistance(found, placeOf, query).toSorted(
      (a, b) => Number(Boolean(b.promotion)) - Number(Boolean(a.promotion)),
    )
    const place = { position: 'coachRecommendation', type: PROMOTION.coach }
    const coaches = promotedFirst(samplesFirst, ({ id }) => id, place, call)
    const page = pageOf(coaches, query, 6)
    // Views are counted after the page is cut, so a coach on page 2 gains nothing from a look at
    // page 1.
    const shown = page.records.map(({ id }) => id)
    countPromotion(PROMOTION.coach, shown, 'viewCount', call)
    return { ...page, records: page.records.map((coach) => coachCard(coach, call)) }
  })

  open('GET /vorti/coach/trainList', (call): PageResult<TrainRow> => {
    const { data, query, now } = call
    const sportId = query.number('sportId')
    const date = query.text('date')
    const found = data.activities.filter(
      (activity) =>
        activity.settings.type === KIND.training &&
        isOn(activity, now) &&
        isShown(activity, call) &&
        (!sportId || activity.settings.sportId === sportId) &&
        (!date || dateText(activity.start) === date) &&
        isNearby(activity.settings.placeDo, query),
    )
    // Any `sortRule` but 0 sorts by distance; otherwise the training that starts soonest comes
    // first.
    const trainings = query.number('sortRule')
      ? byDistance(found, ({ settings }) => settings.placeDo, query)
      : found.toSorted((a, b) => a.start - b.start)
    return pageOf(
      trainings.map((one): TrainRow => ({ id: one.activityId, data: activityCard(one, call) })),
      query,
      6,
    )
  })

  signedIn('GET /vorti/coach/getCoachListByUserId', (call): CoachDetail[] =>
    call.data.coaches
      .filter((coach) => coach.status === REVIEW.approved && representsCoach(coach, call))
      .map(({ promotion: _, steps: __, submittedAt: ___, ...coach }) => coach),
  )

  open('GET /vorti/coach/coachListByAct', (call): PageResult<CoachListItem> => {
    const { data, query } = call
    const activity = activityWith(query.number('activityId'), data)
    // For an unknown activity no coach passes, so the reply is an empty page and not a failure.
    const found = data.coaches.filter(
      (coach) => isListed(coach, call) && activity && isFitting(coach, activity.settings),
    )
    return pageOf(
      byDistance(found, placeOf, query).map((coach) => coachCard(coach, call)),
      query,
    )
  })

  open('GET /vorti/clubSettled/coachListByClubId', (call): CoachListItem[] => {
    const { clubName } = clubOf(call)
    // Coaches are matched by the name of the club, not by its id.
    const found = call.data.coaches.filter((coach) => isListed(coach, call) && coach.clubName === clubName)
    return byDistance(found, placeOf, call.query).map((coach) => coachCard(coach, call))
  })

  /** Who is employed is looked after by his employer. */
  signedIn('GET /vorti/coach/isShow', (call): CoachShowInfo => {
    const { user, data } = call
    // Just his own approved application counts here; coaches he represents for a listing don't.
    const coach = data.coaches.find(
      ({ userId, status, type }) => userId === user.userId && status === REVIEW.approved && type === COACH_OWNER.coach,
    )
    return {
      isCoachShow: coach ? 1 : 0,
      coachId: coach?.id,
      isInstitutionShow: data.institutions.some((listing) => runsListing(listing, call)) ? 1 : 0,
    }
  })
}

/** Who has paid for his year: he, or who employs him. */
export const payerOf = (coach: Coach, data: Call['data']) => listingWith(Number(coach.institutionId), data) ?? coach

/** While that year lasts. */
export function isListed(coach: Coach, { data, now }: Call) {
  // `isShow` holds the completed steps as text, such as "1,3". A coach who has none yet gets an
  // empty text and counts as incomplete.
  const { isShow = '' } = coach
  // For an employed coach both records must be approved, but the year that has to be running is
  // his employer's. For the others coach and payer are the same record.
  const payer = payerOf(coach, data)
  const isApproved = [coach, payer].every(({ status }) => status === REVIEW.approved)
  const isComplete = ['1', '3'].every((step) => isShow.includes(step))
  return isApproved && isComplete && !isOver(payer, now)
}

/**
 * The sport must be the same, and the city is the coach's own, not that of a teaching place.
 */
function isFitting(coach: Coach, { sportId, placeDo }: Call['data']['activities'][number]['settings']) {
  return coach.sportId === sportId && isSameCity(coach.city, placeDo.city)
}

function placeOf({ addressList = [], city, areas }: Coach): Place {
  // The first address stands for the coach. Without one the coordinates become NaN rather than 0,
  // which would be a real point on the map.
  const [nearest] = addressList
  return {
    placeName: nearest?.placeName ?? '',
    address: nearest?.address ?? '',
    city,
    region: areas,
    latitude: Number(nearest?.latitude),
    longitude: Number(nearest?.longitude),
  }
}

/** The filters of the coach page; an absent one lets everybody pass. */
function isWanted({ sex, objects, feeStandardsList = [], employmentYear }: Coach, query: Query, now: number) {
  // Calendar years are subtracted, months don't matter: a start in 2015 seen in 2024 makes 9
  // years.
  const years = chinaTime(now).year() - Number(employmentYear)
  // Chosen values arrive as text, so the coach's values are turned into text before comparing. One
  // match is enough.
  const isChosen = (name: string, values: (string | number | undefined)[]) => {
    const chosen = query.texts(name)
    return !chosen.length || values.some((value) => chosen.includes(String(value)))
  }
  // Five years fit the first two ranges, and the search from the end settles on code 1. Years that
  // fit no range give -1, which matches none of the four codes.
  const range = RANGES.findLastIndex(([from, to]) => years >= from && years <= to)
  return (
    isChosen('sexs', [sex]) &&
    isChosen('objects', objects.split(',')) &&
    isChosen(
      'teachType',
      feeStandardsList.map(({ type }) => type),
    ) &&
    isChosen('employmentYearRange', [range])
  )
}
