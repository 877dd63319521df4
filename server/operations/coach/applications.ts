/*
 * Takes a coach's own application from its first draft to review and lets him change it later. A
 * draft is saved by `settled` or `submitPersonalInfo` and keeps the status `saved`; payment,
 * handled with the fees, is what submits it. After that `editPersonalInfo` changes single steps,
 * and a rejected application goes back through `edit`. The status decides which of these calls is
 * accepted, and the form itself is stored by `fillCoach` and `fillStep`.
 */
import type { ApproveDetail, checkCoachIsSettled, CoachDetail, CoachForm } from '@/api/coach'
import { COACH_OWNER, COACH_PART, PROMOTION, REVIEW } from '@/common/enums'
import { managesCoach, ownCoach, ownListing, runsListing } from '../../access'
import { fail, type Operations, type ReplyOf, type SignedInCall } from '../../call'
import type { Coach } from '../../data/coaches'
import { countPromotion } from '../../data/promotions'
import { type Reviewed, stepAt, submit } from '../../data/reviews'
import { coachCard } from '../../records/coachCard'
import { fillCoach, fillStep, sumUp } from './coachForm'

/** Coaches apply for themselves, and everything that applications have in common. */
export function registerApplications({ open, signedIn }: Operations) {
  signedIn('GET /vorti/coach/isSettled', (call): ReplyOf<typeof checkCoachIsSettled> => {
    const last = lastApplication(call)
    return last ? { data: last.status, coachId: last.id } : { data: REVIEW.none }
  })

  signedIn('GET /vorti/coachApprove/detail', (call): ApproveDetail => {
    const id = call.query.number('targetId')
    const isCoach = call.query.number('type') === COACH_OWNER.coach
    // The type says where the id is looked up: among coaches, or among listings, where whatever
    // isn't a club counts as an institution.
    const { status, resDetail, steps }: Reviewed = isCoach
      ? ownCoach(call, id)
      : ownListing(
          call,
          id,
          call.query.number('type') === COACH_OWNER.club ? COACH_OWNER.club : COACH_OWNER.institution,
        )
    return { status, resDetail, recordVoList: steps }
  })

  open('GET /vorti/coach/detail', (call): CoachDetail => {
    const coach = call.data.coaches.find(({ id }) => id === call.query.number('coachId')) ?? fail('教练不存在')
    const card = coachCard(coach, call)
    // Who manages the coach sees the card in any status, together with phone and id number, and
    // his visit isn't counted as a click.
    if (managesCoach(coach, call)) return { ...card, phone: coach.phone, idNumber: coach.idNumber }
    // Others get the same text as for an unknown id, so the reply doesn't reveal that an
    // application exists.
    if (coach.status !== REVIEW.approved) fail('教练不存在')
    countPromotion(PROMOTION.coach, [coach.id], 'clickCount', call)
    return card
  })

  signedIn('POST /vorti/coach/settled', (call): number => {
    const form = call.query.record<CoachForm>()
    // A form without an id starts a new application; the returned id lets the next call continue
    // the same draft.
    const coach = form.id ? ownCoach(call, Number(form.id)) : newCoach(call)
    if (coach.status !== REVIEW.saved) fail('该申请已提交')
    fillCoach(coach, form, call.data)
    return coach.id
  })

  /** Reviewed once the first year is paid for. */
  signedIn('POST /vorti/coach/submitPersonalInfo', (call): void => {
    const coach = ownCoach(call, call.query.number('id'))
    if (coach.status !== REVIEW.saved) fail('该申请已提交')
    fillCoach(coach, call.query.record<CoachForm>(), call.data)
  })

  signedIn('POST /vorti/coach/editPersonalInfo', (call): void => {
    const coach = ownCoach(call, call.query.number('id'))
    if (coach.status !== REVIEW.approved && coach.status !== REVIEW.underReview) fail('该申请尚未提交')
    // The status stays as it is. A missing step becomes 0, for which no fields are known, so no
    // field of the form is stored.
    fillStep(coach, call.query.record<CoachForm>(), call.query.number('step') ?? 0, call.data)
  })

  signedIn('POST /vorti/coach/edit', (call): void => {
    const coach = ownCoach(call, call.query.number('id'))
    if (coach.status !== REVIEW.rejected) fail('该申请已提交')
    fillCoach(coach, call.query.record<CoachForm>(), call.data)
    // A rejected application is submitted again without another payment.
    submit(coach, call.now)
  })

  /** Who has deleted a part already is not told off. */
  signedIn('GET /vorti/coach/delAddress', (call): void => {
    const { data, query } = call
    const part = query.number('type')
    // Ids are compared as numbers because stored ones may be text. When the query has no id, all
    // parts are kept.
    const isOther = ({ id }: { id?: unknown }) => Number(id) !== query.number('id')
    for (const coach of data.coaches.filter((one) => managesCoach(one, call))) {
      if (part === COACH_PART.place) coach.addressList = coach.addressList?.filter(isOther)
      if (part === COACH_PART.fee) coach.feeStandardsList = coach.feeStandardsList?.filter(isOther)
      if (part === COACH_PART.honour) coach.honorCertificateList = coach.honorCertificateList?.filter(isOther)
      // Losing the last place or fee makes step 1 incomplete, so `isShow` and the cost must be
      // worked out anew.
      sumUp(coach)
    }
    // Listings hold teaching places too, but the other parts belong to coaches alone.
    if (part !== COACH_PART.place) return
    for (const listing of data.institutions.filter((one) => runsListing(one, call))) {
      listing.coachAddressDtos = listing.coachAddressDtos?.filter(isOther)
    }
  })
}

/**
 * New applications are appended, so the last match is the newest. Coaches entered under a listing
 * have another `type` and are passed over.
 */
const lastApplication = ({ data, user }: SignedInCall) =>
  data.coaches.findLast(({ userId, type }) => userId === user.userId && type === COACH_OWNER.coach)

function newCoach(call: SignedInCall): Coach {
  const last = lastApplication(call)
  // A draft, a pending or a rejected application has to be carried on; another can start once the
  // last is approved.
  if (last && last.status !== REVIEW.approved) fail('您已有教练入驻申请')
  const coach = { ...blankCoach(call, COACH_OWNER.coach), steps: [stepAt(call.now, '资料已保存')] }
  call.data.coaches.push(coach)
  return coach
}

/**
 * Gives a draft with the next free id, one above the highest. It isn't stored here: the caller has
 * to add it to `data.coaches` before asking for another, or both get the same id.
 */
export function blankCoach({ data, user }: SignedInCall, type: Coach['type']): Coach {
  return {
    id: Math.max(...data.coaches.map(({ id }) => id)) + 1,
    userId: user.userId,
    type,
    status: REVIEW.saved,
    steps: [],
    sportId: 0,
    objects: '',
    employmentYear: '',
    city: '',
    areas: '',
    addressSelectionType: '',
  }
}
