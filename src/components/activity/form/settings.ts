import type { ActivityEditForm, ActivityPublishInfo, ActivitySettings } from '@/api/activity'
import { PAYMENT } from '@/common/enums'
import { newProject, newTrackConfig } from './track'

/** The `matchType` by which the page for more settings knows the form of a competition, which has only two of them. */
export const COMPETITION_SETTINGS = 7

/** What members are told once they have signed up. */
export type SignUpReminder = Pick<ActivitySettings, 'reminderAfterText' | 'reminderAfterImgUrl'>

/** What the page for more settings edits, in whichever form. */
export interface SettingsForm {
  isOpenSign: number
  activityRemarkParamDto: ActivitySettings['activityRemarkParamDto']
}

/** The same in the forms of an activity; a competition has fewer. */
export type ActivitySettingsForm = SettingsForm & ActivitySettings & Partial<Pick<ActivityPublishInfo, 'bondWay'>>

type Derived = 'activityGroupDoList' | 'activityPics' | 'isExtendNextDay' | 'startTimeList' | 'endTimeList'
type Settings = Omit<Pick<ActivityPublishInfo, keyof ActivityPublishInfo & keyof ActivityEditForm>, Derived>

/** What the forms to publish and to edit an activity begin with. */
export const newSettings = (): Settings => ({
  activityTitle: '',
  activityAvatar: '',
  des: '',
  organizeType: null,
  contactPerson: '',
  phone: '',
  wxCode: '',
  placeDo: { city: null, region: null, placeName: null, address: null, latitude: null, longitude: null },
  placeNum: '',
  paymentType: PAYMENT.prepaid,
  cancelApplyDeadline: 12,
  isOpenSign: 1,
  isAllowExchange: 1,
  isAllowQueue: 1,
  isAllowHang: 1,
  hangCount: -1,
  isFemaleDiscount: 0,
  femaleDiscountAmount: '',
  isEarlyDiscount: 0,
  earlyDiscountAmount: '',
  earlyDay: null,
  earlyTime: '',
  isOpenSignRegular: 0,
  openAdvanceDay: 3,
  openSignTime: '12:00',
  isRealName: 0,
  isShowRealName: 1,
  openAaDetail: 1,
  copyInfoRemark: '',
  isAaOpenMemberDiscount: 0,
  isVipDiscount: 1,
  isAutoCancel: 0,
  autoCancelHours: 1,
  autoCancelCount: 6,
  isBuyInsure: 0,
  isUnifyBuyInsure: 0,
  actInsuranceApplicantDo: {},
  isSupportCardPay: 1,
  trackActConfigDto: newTrackConfig(),
  activityProjectDtoList: [newProject()],
  isSupportRaffle: 1,
  isAllowRaffleList: 0,
  isSupportFreePlay: 0,
  freePlayCount: '',
  reminderAfterText: '',
  reminderAfterImgUrl: '',
  applyNotice: '',
  activityRemarkParamDto: {},
})
