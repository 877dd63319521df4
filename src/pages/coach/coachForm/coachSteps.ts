import type { HonorCertificate } from '@/api/coach'
import { COACH_OWNER, type Code, REVIEW } from '@/common/enums'
import { isMobileNumber } from '@/libs/tool'
import { type Entry, fieldsOf, isApproved, isFull, isOffered } from './coachForm'

// What each of the three steps checks, and sends.

export const LAST_STEP = 3

/**
 * - store: an application, before it is submitted
 * - edit: one step of what was submitted
 * - sendAgain: what was rejected
 * - add, update: a coach whom somebody employs
 */
export type Save = 'store' | 'submit' | 'edit' | 'sendAgain' | 'add' | 'update'

/** What the button of each step sends, by the state of the application. */
const SAVES: Partial<Record<Code<typeof REVIEW>, (Save | undefined)[]>> = {
  [REVIEW.saved]: [undefined, 'store', 'submit'],
  [REVIEW.rejected]: [undefined, undefined, 'sendAgain'],
  [REVIEW.underReview]: ['edit', 'edit', 'edit'],
  [REVIEW.approved]: ['edit', 'edit', 'edit'],
}

/** Nothing where the button only leads to the next step. */
export function saveOf({ info, employer }: Entry, step: number): Save | undefined {
  if (!employer) return SAVES[info?.status ?? REVIEW.saved]?.[step - 1]
  if (step === LAST_STEP) return info ? 'update' : 'add'
}

const LONGEST_NAME = 20
const ID_NUMBER = /^(\d{15}|\d{17}[\dXx])$/

/** What is wrong with each of the three steps. */
export const STEP_FAULTS: ((entry: Entry) => string | undefined)[] = [teachingFault, papersFault, personFault]

/** What keeps a step from being left: its text, and the step on which it stands. */
export function findFault(entry: Entry, step: number) {
  const stored = { ...entry, form: fieldsOf(entry.info) }
  for (const [index, faultOf] of STEP_FAULTS.entries()) {
    const text = faultOf(entry)
    const isHere = index + 1 === step
    // An application is submitted as a whole, and some steps can be passed over. What is edited goes out as a whole with
    // each step: what was missing in the others before may stay so, nothing else may go.
    const counts = isHere || (saveOf(entry, step) === 'edit' ? text !== faultOf(stored) : step === LAST_STEP)
    if (text && counts) return { step: index + 1, text }
  }
}

function teachingFault(entry: Entry) {
  const { form, employer } = entry
  if (!form.sportId) return '请选择授课品类'
  if (!form.city) return '请选择授课城市'
  if (!form.areas.length) return '请选择区域'
  if (!isFull(entry)) return
  if (!form.employmentYear) return '请选择从业时间'
  if (!form.objects.length) return '请选择授课对象'
  if (form.placeMode === '') return '请选择地点选择方式'
  if (!(employer ? employer.listing.coachAddressDtos : form.places)?.length) return '请新增授课地点'
  if (form.places.some(({ address }) => !address)) return '授课地点不可为空'
  if (employer && !form.places.some((place) => isOffered(employer.listing, place))) return '请选择授课地点'
  if (!form.fees.some(({ active }) => active)) return '请选择授课模式和收费标准'
}

function papersFault({ form, employer }: Entry) {
  const { qualificationCertificate: name, qualificationCertificateImg: picture, athleteLevel, athleteLevelImg } = form
  const isOptional = employer?.kind === COACH_OWNER.club
  if (!name && !isOptional) return '请输入教练资质证书名称'
  if ([...name].length > LONGEST_NAME) return '教练资质证书名称最多20个字'
  if (!picture && !isOptional) return '请上传教练资质证书'
  if (Boolean(name) !== Boolean(picture)) return '请补充完整教练资质信息'
  if (athleteLevel !== '' && !athleteLevelImg) return '请上传运动员等级证书'
  if (athleteLevel === '' && athleteLevelImg) return '上传等级资质后需选择运动员等级'
}

function personFault(entry: Entry) {
  const { form, employer } = entry
  if (!form.realName) return '请输入真实姓名'
  if (!form.avatar) return '请上传清晰正面照片'
  if (!form.phone) return '请输入真实联系方式'
  if (!isMobileNumber(form.phone)) return '请输入有效的手机号码'
  if (!form.idNumber) return '请输入身份证号'
  if (!ID_NUMBER.test(form.idNumber)) return '请输入有效的身份证号码'
  if (!form.album.length && (employer || isApproved(entry))) return '请上传个人相册'
  if (!form.nickName) return '请输入昵称'
}

export function honourFault({ honorCertificateName: name, honorCertificateImg }: HonorCertificate) {
  if (!name) return '请输入荣誉名称'
  if ([...name].length > LONGEST_NAME) return '荣誉名称不能超过20个字'
  if (!honorCertificateImg) return '请上传荣誉证书'
}
