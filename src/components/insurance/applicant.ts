import dayjs from 'dayjs'
import type { InsuranceApplicant } from '@/api/insurance'
import { APPLICANT } from '@/common/enums'
import { isResidentId } from '@/libs/tool'

type Kind = InsuranceApplicant['insType']

/** What was typed for each type, and the phone that they share. */
export interface ApplicantForm {
  insType: Kind
  named: Record<Kind, Pick<InsuranceApplicant, 'insName' | 'insCredentials'>>
  insPhone: string
}

export function newApplicantForm(known: Partial<InsuranceApplicant> = {}): ApplicantForm {
  const insType = known.insType === APPLICANT.company ? APPLICANT.company : APPLICANT.person
  const unnamed = { insName: '', insCredentials: '' }
  const form = { insType, named: { 1: { ...unnamed }, 2: { ...unnamed } }, insPhone: '' }
  fillApplicant(form, insType, known)
  return form
}

/** Takes over what the server knows of a type. What was typed stays, but for the phone. */
export function fillApplicant(form: ApplicantForm, insType: Kind, known: Partial<InsuranceApplicant>) {
  const names = form.named[insType]
  names.insName ||= known.insName ?? ''
  names.insCredentials ||= known.insCredentials ?? ''
  form.insPhone = known.insPhone || form.insPhone
}

export const applicantOf = ({ insType, named, insPhone }: ApplicantForm): InsuranceApplicant => ({
  insType,
  ...named[insType],
  insPhone,
})

/** Why nobody can be insured in that name; undefined when all is well. */
export function findFault(applicant: InsuranceApplicant, isAdultsOnly = false) {
  const { insType, insName, insCredentials, insPhone } = applicant
  if (!insName || !insCredentials || !insPhone) return '请正确填写信息'
  if (insType === APPLICANT.company) return undefined
  if (!isResidentId(insCredentials)) return '请输入正确的身份证号'
  if (isAdultsOnly && !isAdult(insCredentials)) return '未成年人无法成为投保人'
}

/** Numbers of 15 digits were given to people born in the 1900s. */
function isAdult(residentId: string) {
  const birthday = residentId.length === 15 ? `19${residentId.slice(6, 12)}` : residentId.slice(6, 14)
  return Number(dayjs().format('YYYYMMDD')) - Number(birthday) >= 18_00_00
}
