/*
 * Turns a stored venue application into editable form state and back, and finds what is still
 * missing. `formOf` splits the joined lists into arrays and `toBody` joins them again, so the two
 * must change together. `venueFault` covers the venue itself and `licenceFault` its papers; both
 * give the first message that applies, or undefined when nothing is missing.
 */
import type { BusinessPeriod, VenueApplication } from '@/api/me'
import type { Id } from '@/common/request'
import { deepClone, givenOf, splitList } from '@/libs/tool'

/** The application as its operator fills it in. */
export interface VenueForm extends Omit<VenueApplication, 'sportIds' | 'albumPics'> {
  /** Of the catalogue's entries. */
  sportIds: Id[]
  sportList: { sportId: Id; sportName: string }[]
  album: string[]
  placeBusinessTimeDoList: BusinessPeriod[]
}

const OPEN = 1
export const BUSINESS_STATES = [
  { name: '营业中', value: OPEN },
  { name: '未营业', value: 2 },
]

/** What is saved, or the picked place alone. */
export function formOf(application: Partial<VenueApplication> = {}): VenueForm {
  // The two joined strings are taken out so that they don't reach the form beside their array
  // forms.
  const { sportIds, albumPics, ...fields } = givenOf(deepClone(application))
  return {
    placeName: '',
    sportList: [],
    isBusiness: OPEN,
    address: '',
    doorPics: '',
    phone: '',
    venueDetail: '',
    businessLicense: '',
    idCardStart: '',
    idCardEnd: '',
    latitude: '',
    longitude: '',
    city: '',
    region: '',
    ...fields,
    placeBusinessTimeDoList: fields.placeBusinessTimeDoList ?? [],
    sportIds: splitList(sportIds),
    album: splitList(albumPics),
  }
}

/**
 * `[3, 7]` is sent as "3,7", and an empty list as an empty string.
 */
export const toBody = ({ sportIds, album, ...fields }: VenueForm): VenueApplication => ({
  ...deepClone(fields),
  sportIds: sportIds.join(),
  albumPics: album.join(),
})

export function venueFault(form: VenueForm) {
  if (!form.placeName) return '请填写场馆名称'
  if (!form.sportList.length) return '请选择场馆品类'
  // Closed is 2 and passes; this catches a missing or zero state.
  if (!form.isBusiness) return '请选择营业状态'
  if (!form.address) return '请选择场馆地址'
  if (!form.doorPics) return '请上传场馆门脸图片'
  if (!form.phone) return '请填写场馆电话'
  if (!form.placeBusinessTimeDoList.length) return '请填写营业时间'
  if (!form.venueDetail) return '请填写场馆详情'
  if (!form.album.length) return '请上传场馆图片'
}

export function licenceFault({ businessLicense, idCardStart, idCardEnd }: VenueForm) {
  if (!businessLicense) return '请上传营业执照'
  if (!idCardStart) return '请上传身份证人像面'
  if (!idCardEnd) return '请上传身份证国徽面'
}
