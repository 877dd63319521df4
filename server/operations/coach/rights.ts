import type { Code } from '@/common/enums'
import { COACH_OWNER } from '@/common/enums'
import { type Call, fail, type SignedInCall } from '../../call'
import type { Coach, Institution } from '../../data/coaches'

// The records that a call is about, and who may change them.

export const ownerKind = ({ clubId }: Institution) => (clubId ? COACH_OWNER.club : COACH_OWNER.institution)

export const listingWith = (id: number | undefined, { institutions }: Call['data']) =>
  institutions.find((one) => one.id === id)

/** He himself, or whose coach he is. */
export const managesCoach = ({ userId, institutionId }: Coach, { user, data }: Call) =>
  user !== undefined &&
  (institutionId ? listingWith(Number(institutionId), data)?.userId === user.userId : userId === user.userId)

/** Also he himself where an employer looks after him: both publish his trainings and promote him. */
export const representsCoach = (coach: Coach, call: Call) =>
  coach.userId === call.user?.userId || managesCoach(coach, call)

export function ownCoach(call: SignedInCall, id: number | undefined) {
  const coach = call.data.coaches.find((one) => one.id === id)
  return coach && managesCoach(coach, call) ? coach : fail('教练信息不存在')
}

export function ownListing({ data, user }: SignedInCall, id: number | undefined, kind: Code<typeof COACH_OWNER>) {
  const listing = listingWith(id, data)
  return listing?.userId === user.userId && ownerKind(listing) === kind ? listing : fail('入驻信息不存在')
}
