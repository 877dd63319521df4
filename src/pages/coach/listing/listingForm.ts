/*
 * Turns a stored institution or club into the form its owner edits, and the form back into the
 * body to send. `formOf` splits comma-separated texts into lists and fills gaps with empty values;
 * `toBody` joins the lists again and keeps only the names that suit the kind of owner.
 * `listingFault` and `papersFault` check the two steps and answer the first fault, or undefined
 * when there is none.
 */
import type { AdminClub } from '@/api/activity'
import type { InstitutionDetail, TeachingPlace } from '@/api/coach'
import { COACH_OWNER } from '@/common/enums'
import type { Id } from '@/common/request'
import { coachPicture, districtsFrom } from '@/components/coach/coach'
import { deepClone, givenOf, isMobileNumber, splitList } from '@/libs/tool'
import type { ListingOwner } from '../components/applications'
import { isLargeEnough, TOO_SMALL } from './clubConfig'

/** The application of an institution or a club as its owner fills it in. */
export interface ListingForm {
  id?: Id
  institutionName: string
  clubId: Id
  clubName: string
  /**
   * A list here, but one text in the record: "1,27" becomes two ids and is joined to "1,27" again.
   */
  sportIds: Id[]
  city: string
  /** Districts. */
  areas: string[]
  /** Where lessons take place: codes of `PLACE_MODES`. */
  modes: Id[]
  places: TeachingPlace[]
  phone: string
  managerPhone: string
  institutionImg: string
  businessLicense: string
  idCardStart: string
  idCardEnd: string
}

/**
 * These names are the same in the record and the form, which lets `formOf` treat the pictures in
 * one loop.
 */
const PICTURES = ['institutionImg', 'businessLicense', 'idCardStart', 'idCardEnd'] as const

export function formOf(record: Partial<InstitutionDetail> = {}): ListingForm {
  // Works on a copy, so that editing the places in the form leaves the loaded record as it was.
  const given = givenOf(deepClone(record))
  // A missing picture stays an empty text instead of becoming an address, otherwise the checks for
  // missing uploads would pass.
  const pictures = Object.fromEntries(PICTURES.map((name) => [name, given[name] ? coachPicture(given[name]) : '']))
  return {
    id: given.id,
    institutionName: given.institutionName ?? '',
    clubId: given.clubId ?? '',
    clubName: given.clubName ?? '',
    sportIds: splitList(given.sportIds),
    city: given.city ?? '',
    areas: districtsFrom(given.areas),
    modes: splitList(given.addressSelectionTypes),
    places: given.coachAddressDtos ?? [],
    phone: given.phone ?? '',
    managerPhone: given.managerPhone ?? '',
    ...(pictures as Record<(typeof PICTURES)[number], string>),
  }
}

export function toBody({ sportIds, areas, modes, places, ...fields }: ListingForm, owner: ListingOwner) {
  const { institutionName, clubId, clubName, businessLicense, ...shared } = fields
  // A club is sent by its id and name, an institution by its own name and licence; the other pair
  // is left out even when the form holds it.
  const own = owner === COACH_OWNER.club ? { clubId, clubName } : { institutionName, businessLicense }
  return {
    ...shared,
    ...own,
    sportIds: sportIds.join(),
    areas: areas.join(),
    addressSelectionTypes: modes.join(),
    coachAddressDtos: deepClone(places),
  } satisfies Partial<InstitutionDetail>
}

const LONGEST_NAME = 20

/** What is wrong with the first step. `club`: the chosen one, as far as the user runs it. */
export function listingFault(form: ListingForm, owner: ListingOwner, club?: AdminClub) {
  const isClub = owner === COACH_OWNER.club
  if (isClub && !form.clubId) return '请选择俱乐部'
  // Size is judged only when the club's figures were passed in; without them this check is
  // skipped.
  if (isClub && club && !isLargeEnough(club)) return TOO_SMALL
  if (!isClub && !form.institutionName) return '请输入机构名称'
  // Spreading counts whole code points, so a rare character made of two UTF-16 units counts once.
  // 20 pass, 21 do not.
  if ([...form.institutionName].length > LONGEST_NAME) return '机构名称长度不能超过20个字'
  if (!form.sportIds.length) return '请选择授课品类'
  if (!form.city) return '请选择授课城市'
  if (!form.areas.length) return '请选择区域'
  if (!form.modes.length) return '请选择地点选择方式'
  if (!form.places.length) return '请新增授课地点'
  if (form.places.some(({ address }) => !address)) return '授课地点不可为空'
  if (!form.phone) return '请输入联系方式'
  if (!isMobileNumber(form.phone)) return '请输入正确的联系电话'
  if (!isClub && !form.managerPhone) return '请输入负责者手机号'
  if (!isMobileNumber(form.managerPhone)) return '请输入正确的负责人电话'
  if (!form.institutionImg) return '请上传机构门脸照片'
}

export function papersFault({ businessLicense, idCardStart, idCardEnd }: ListingForm, owner: ListingOwner) {
  // The licence comes first: an institution lacking both papers hears about the licence, a club
  // only about the identity card.
  if (owner === COACH_OWNER.institution && !businessLicense) return '请上传营业执照'
  if (!idCardStart || !idCardEnd) return '请上传身份证'
}
