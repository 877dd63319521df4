import type {
  CoachDetail,
  CoachForm,
  FeeStandard,
  HonorCertificate,
  InstitutionDetail,
  TeachingPlace,
} from '@/api/coach'
import { PLACE_OWNER, REVIEW, SEX, type Sex } from '@/common/enums'
import type { Id } from '@/common/request'
import { coachPicture, districtsFrom, FEE_MODES } from '@/components/coach/coach'
import { withStoredIds } from '@/libs/storedIds'
import { deepClone, givenOf, splitList } from '@/libs/tool'
import type { ListingOwner } from '../components/applications'

/** A coach as he, or who employs him, fills the form in. */
export interface CoachFields {
  id?: Id
  sportId: Id
  employmentYear: string
  /** Codes of `PUPILS`. */
  objects: Id[]
  city: string
  /** Districts. */
  areas: string[]
  /** A code of `PLACE_MODES`. */
  placeMode: Id
  /** His own, or those of his employer's at which he teaches. */
  places: TeachingPlace[]
  fees: FeeRow[]
  courseIntroduction: string
  qualificationCertificate: string
  qualificationCertificateImg: string
  athleteLevel: Id
  athleteLevelImg: string
  honours: HonorCertificate[]
  realName: string
  nickName: string
  avatar: string
  phone: string
  sex: Sex
  idNumber: string
  height: number | ''
  weight: number | ''
  album: string[]
  personalIntroduction: string
}

/** One way to teach, whether he offers it or not. */
export interface FeeRow extends FeeStandard {
  name: string
  duration: number | ''
  price: number | ''
  active: boolean
}

/** Who keeps the coach on his roster. */
export interface Employer {
  kind: ListingOwner
  listing: InstitutionDetail
}

export interface Entry {
  form: CoachFields
  /** As the server has him; a new one is nowhere yet. */
  info?: CoachDetail
  /** None: a coach on his own. */
  employer?: Employer
}

export const isApproved = ({ info }: Entry) => info?.status === REVIEW.approved
/** What was submitted is edited; before that it is an application. */
export const isEdited = (entry: Entry) => isApproved(entry) || entry.info?.status === REVIEW.underReview
/** A first application asks only for what the review needs. */
export const isFull = (entry: Entry) => isEdited(entry) || Boolean(entry.employer)

const COURSE_TEMPLATE = [
  '课程模式：1对1,1对2，1对多小班课等实际可开展课程模式',
  '课程阶段：如少儿课程分入门，初级提升教学，中级进阶教学，高级突破教学；成人分入门教学，进阶教学，陪打陪练等',
  '课程目标：如初级班将掌握1.羽毛球基本技巧:发球、接球、挥拍、挑球、扣杀等。2.羽毛球比赛规则:比赛场地、记分方式、比赛形式等。',
  '学员福利：如半价体验课，购课送球拍等',
].join('\n\n')
const USUAL_YEAR = '2020'

export function fieldsOf(record: Partial<CoachDetail> = {}, employer?: Employer): CoachFields {
  const given = givenOf(deepClone(record))
  const picture = (path = '') => path && coachPicture(path)
  const number = (value: number | string = '') => (value === '' ? '' : Number(value))
  return {
    id: given.id,
    sportId: given.sportId || '',
    employmentYear: String(given.employmentYear || (record.id || employer ? USUAL_YEAR : '')),
    objects: splitList(given.objects),
    city: employer?.listing.city ?? given.city ?? '',
    areas: districtsFrom(given.areas),
    placeMode: given.addressSelectionType ?? '',
    places: given.addressList ?? [],
    fees: FEE_MODES.map(({ name, value: type }) => {
      const stored = given.feeStandardsList?.find((fee) => fee.type === type)
      const { id, duration = 0, price = 0 } = stored ?? {}
      return { id, type, name, duration: number(duration), price: number(price), active: Boolean(stored) }
    }),
    courseIntroduction: given.courseIntroduction ?? (record.id ? '' : COURSE_TEMPLATE),
    qualificationCertificate: given.qualificationCertificate ?? '',
    qualificationCertificateImg: picture(given.qualificationCertificateImg),
    athleteLevel: given.athleteLevel ?? '',
    athleteLevelImg: picture(given.athleteLevelImg),
    honours: given.honorCertificateList ?? [],
    realName: given.realName ?? '',
    nickName: given.nickName || given.realName || '',
    avatar: picture(given.avatar),
    phone: given.phone ?? '',
    sex: given.sex ?? SEX.male,
    idNumber: given.idNumber ?? '',
    height: number(given.height),
    weight: number(given.weight),
    album: given.albumImgs ?? [],
    personalIntroduction: given.personalIntroduction ?? '',
  }
}

/**
 * What was new has an id once it is stored: without it, it could not be deleted. What belongs to another step than the
 * one that was saved may not be stored yet.
 */
export function takeStored(entry: Entry, info: CoachDetail) {
  const { form } = entry
  const { fees } = fieldsOf(info)
  entry.info = info
  form.places = withStoredIds(form.places, info.addressList)
  form.honours = withStoredIds(form.honours, info.honorCertificateList)
  form.fees.forEach((fee, index) => (fee.id = fees[index]!.id))
}

/** What is sent: the coach as the server has him, with the form laid over it. */
export function toBody({ form, info, employer }: Entry): CoachForm {
  const { objects, areas, placeMode, places, fees, honours, album, ...fields } = deepClone(form)
  return {
    ...info,
    ...fields,
    objects: objects.join(),
    areas: areas.join('、'),
    addressSelectionType: String(placeMode),
    coachAddressDtos: employer ? placesUnder(employer, places) : places.filter(({ address }) => address),
    feeStandardsList: fees.filter(({ active }) => active).map((fee) => ({ ...fee, coachId: form.id })),
    honorCertificateList: honours.map((honour) => ({ ...honour, coachId: form.id })),
    album: album.join(),
    ...(employer ? { institutionId: employer.listing.id } : {}),
  }
}

/** A place of his employer becomes his own. One that the employer gave up is none of his any more. */
function placesUnder({ listing }: Employer, places: TeachingPlace[]) {
  return places
    .filter((place) => isOffered(listing, place))
    .map((place) =>
      place.type === PLACE_OWNER.coach
        ? place
        : { ...place, id: undefined, targetId: undefined, type: PLACE_OWNER.coach },
    )
}

export const isOffered = ({ coachAddressDtos = [] }: InstitutionDetail, { address }: TeachingPlace) =>
  coachAddressDtos.some((place) => place.address === address)
