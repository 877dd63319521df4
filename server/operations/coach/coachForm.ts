import type { CoachForm, FeeStandard, HonorCertificate, TeachingPlace } from '@/api/coach'
import { PLACE_OWNER, REVIEW } from '@/common/enums'
import type { Id } from '@/common/request'
import type { Call } from '../../call'
import type { Coach } from '../../data/coaches'
import { sport } from '../../data/sports'

/** What a coach says of himself, step by step. Whatever else an app sends along stays as the server knows it. */
const STEPS: Record<number, (keyof CoachForm)[]> = {
  1: ['employmentYear', 'objects', 'city', 'areas', 'addressSelectionType', 'courseIntroduction'],
  2: ['qualificationCertificate', 'qualificationCertificateImg', 'athleteLevel', 'athleteLevelImg'],
  3: ['realName', 'avatar', 'phone', 'sex', 'idNumber', 'height', 'weight', 'personalIntroduction'],
}
/** What is more than a text or a number. */
const PARTS: Record<number, (keyof CoachForm)[]> = {
  1: ['sportId', 'coachAddressDtos', 'feeStandardsList'],
  2: ['honorCertificateList'],
  3: ['nickName', 'album'],
}
/** These stand once they were reviewed, and so do the sport and a nickname. */
const REVIEWED = new Set<keyof CoachForm>([...STEPS[2]!, 'realName', 'sex', 'idNumber'])

/** Stores one step of what the form says. */
export function fillStep(coach: Coach, form: CoachForm, step: number, data: Call['data']) {
  const names = [...(STEPS[step] ?? []), ...(PARTS[step] ?? [])]
  fillCoach(coach, Object.fromEntries(names.map((name) => [name, form[name]])), data)
}

/** Stores what the form says. */
export function fillCoach(coach: Coach, form: CoachForm, data: Call['data']) {
  const isReviewed = coach.status === REVIEW.approved
  for (const name of Object.values(STEPS).flat()) {
    if (form[name] !== undefined && !(isReviewed && REVIEWED.has(name))) Object.assign(coach, { [name]: form[name] })
  }
  if (!isReviewed || !coach.nickName) coach.nickName = form.nickName ?? coach.nickName
  if (!isReviewed && form.sportId) {
    coach.sportId = Number(form.sportId)
    coach.sportName = sport(coach.sportId).sportName
  }
  if (form.album !== undefined) coach.albumImgs = form.album.split(',').filter(Boolean)
  const withId = idsFor(data)
  const { addressList, feeStandardsList, honorCertificateList } = coach
  if (form.coachAddressDtos) {
    coach.addressList = form.coachAddressDtos.map((place): TeachingPlace => ({
      ...withId(place, addressList),
      targetId: coach.id,
      type: PLACE_OWNER.coach,
    }))
  }
  if (form.feeStandardsList) {
    coach.feeStandardsList = form.feeStandardsList.map(({ id, type, duration, price }): FeeStandard => ({
      ...withId({ id, type, duration, price }, feeStandardsList),
      coachId: coach.id,
    }))
  }
  if (form.honorCertificateList) {
    coach.honorCertificateList = form.honorCertificateList.map((honour): HonorCertificate => ({
      ...withId(honour, honorCertificateList),
      coachId: coach.id,
    }))
  }
  sumUp(coach)
}

/** What follows from the parts of the form. The steps without which nobody is listed are 1 and 3. */
export function sumUp(coach: Coach) {
  const { employmentYear, objects, addressSelectionType, addressList, feeStandardsList, albumImgs } = coach
  const steps = {
    1: employmentYear && objects && String(addressSelectionType) && addressList?.length && feeStandardsList?.length,
    2: coach.qualificationCertificate,
    3: albumImgs?.length,
  }
  coach.isShow = Object.entries(steps)
    .filter(([, isComplete]) => isComplete)
    .map(([step]) => step)
    .join()
  const prices = feeStandardsList?.map(({ price }) => Number(price)) ?? []
  if (prices.length) coach.cost = Math.max(...prices)
}

/** Teaching places, fees and honours keep the ids under which they are `stored`; others get new ones. */
export function idsFor({ coaches, institutions }: Call['data']) {
  const parts = [
    ...coaches.flatMap(({ addressList = [], feeStandardsList = [], honorCertificateList = [] }) => [
      ...addressList,
      ...feeStandardsList,
      ...honorCertificateList,
    ]),
    ...institutions.flatMap(({ coachAddressDtos = [] }) => coachAddressDtos),
  ]
  let last = Math.max(...parts.map(({ id }) => Number(id) || 0))
  return <Part extends { id?: Id }>(part: Part, stored: { id?: Id }[] = []): Part => {
    const known = stored.find(({ id }) => Number(id) === Number(part.id))
    return { ...part, id: known?.id ?? ++last }
  }
}
