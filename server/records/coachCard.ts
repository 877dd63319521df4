/*
 * Builds a coach's card by spreading his stored record and then overriding single fields, with
 * ratings, trainings and promotion looked up from the call. Later keys win over `...coach`, so
 * their order matters. `placesFrom` prepares the teaching places by the position in the query.
 */
import type { CoachListItem, CoachTraining, TeachingPlace } from '@/api/coach'
import { PROMOTION } from '@/common/enums'
import { type Call, distanceTo, positionOf } from '../call'
import { isOn } from '../data/activities'
import type { Coach } from '../data/coaches'
import { scoreOf } from '../data/evaluations'
import { promotionMark } from '../data/promotions'
import { sportPicture } from '../data/sports'
import { distance } from '../distance'

/** A coach as everybody sees him: without his identity number. Whoever employs him answers the phone. */
export function coachCard(
  { idNumber: _, steps: __, submittedAt: ___, promotion: sample, ...coach }: Coach,
  call: Call,
): CoachListItem {
  const { data, query, now } = call
  // The stored `promotion` stands in only where `promotionMark` gives nothing.
  const promotion = promotionMark(PROMOTION.coach, coach.id, call) ?? sample
  // Dates A1, B1, A2 are read below as A2, B1, A1, and a `Map` keeps the last value set for a
  // title, so A1 and B1 remain.
  const dates = data.activities.filter((one) => one.settings.coachId === coach.id && isOn(one, now))
  // One that is held each week stands there once.
  const trainings = [...new Map(dates.toReversed().map((date) => [date.settings.activityTitle, date])).values()]
  // A field of `Coach` that must not go out has to be taken off in the parameter list, or
  // `...coach` passes it on.
  return {
    ...coach,
    phone: coach.institutionId ? undefined : coach.phone,
    nickName: coach.nickName ?? '',
    avatar: coach.avatar ?? '',
    sex: coach.sex ?? 0,
    ...scoreOf(data.evaluations.filter(({ coachId }) => coachId === coach.id)),
    addressList: placesFrom(coach.addressList, query),
    trainList: trainings.map(({ activityId, settings, groups }): CoachTraining => ({
      id: activityId,
      sportEmoji: sportPicture(settings.sportId),
      minAmount: Math.min(...groups.map(({ applyAmount }) => applyAmount)),
      trainName: settings.activityTitle,
    })),
    isPromotion: promotion ? 1 : 0,
    ...promotion,
  }
}

/** Where somebody teaches, the nearest place first. */
export function placesFrom(places: TeachingPlace[] = [], query: Call['query']) {
  const position = positionOf(query)
  const known = places.map(({ latitude, longitude, ...place }) => {
    const point = { latitude: Number(latitude), longitude: Number(longitude) }
    return { ...place, ...point, distance: distanceTo(point, query) } satisfies TeachingPlace
  })
  // Without a position there is nothing to measure from, so the places keep the order they came
  // in.
  return position ? known.toSorted((a, b) => distance(position, a) - distance(position, b)) : known
}
