import { dateText, DAY, HOUR, momentOf, timeText } from '../time'
import type { Place } from './places'

/** The activity's form as the organiser filled it, under the names of the publishing form. */
export interface ActivitySettings {
  activityTitle: string
  sportId: number
  /** 0 an activity, 1 a match, 3 a training. */
  type: number
  /** 0 regular, 1 with groups. */
  activityType: number
  /** 0 a club, 1 a person. */
  organizeType: number
  clubId: number | null
  coachId: number | null
  activityAvatar: string
  /** Joined by ",". */
  activityPics: string
  des: string
  contactPerson: string
  phone: string
  wxCode: string
  placeDo: Place
  placeNum: string
  /** 0 offline, 1 AA, 2 prepaid, 3 prepaid and settled afterwards. */
  paymentType: number
  bond: number | null
  bondWay: number
  isFemaleDiscount: number
  femaleDiscountAmount: number | null
  isEarlyDiscount: number
  earlyDiscountAmount: number | null
  earlyDay: number | null
  earlyTime: string
  isVipDiscount: number
  isAaOpenMemberDiscount: number
  isSupportCardPay: number
  openAaDetail: number
  isOpenSign: number
  isOpenSignRegular: number
  openAdvanceDay: number
  openSignTime: string
  isAllowQueue: number
  isAllowHang: number
  hangCount: number
  isAllowExchange: number
  isRealName: number
  isShowRealName: number
  cancelApplyDeadline: number | null
  isBuyInsure: number
  isUnifyBuyInsure: number
  isOpenClubInsure: number
  insurePlanId: number | null
  isSupportFreePlay: number
  freePlayCount: number | null
  isSupportRaffle: number
  isAllowRaffleList: number
  isAutoCancel: number
  autoCancelHours: number
  autoCancelCount: number
  copyInfoRemark: string
  applyNotice: string
  reminderAfterText: string | null
  reminderAfterImgUrl: string | null
  activityRemarkParamDto: { remarkReason?: string; activityRemarkDtoList?: RemarkItem[] }
  trackActConfigDto: TrackConfig | null
}

export const DEFAULT_SETTINGS: Omit<ActivitySettings, 'activityTitle' | 'sportId' | 'placeDo'> = {
  type: 0, activityType: 0, organizeType: 0, clubId: null, coachId: null,
  activityAvatar: '', activityPics: '', des: '', contactPerson: '', phone: '', wxCode: '', placeNum: '',
  paymentType: 2, bond: null, bondWay: 0,
  isFemaleDiscount: 0, femaleDiscountAmount: null,
  isEarlyDiscount: 0, earlyDiscountAmount: null, earlyDay: null, earlyTime: '',
  isVipDiscount: 1, isAaOpenMemberDiscount: 0, isSupportCardPay: 1, openAaDetail: 1,
  isOpenSign: 1, isOpenSignRegular: 0, openAdvanceDay: 3, openSignTime: '12:00',
  isAllowQueue: 1, isAllowHang: 1, hangCount: -1, isAllowExchange: 1, isRealName: 0, isShowRealName: 1,
  cancelApplyDeadline: 12,
  isBuyInsure: 0, isUnifyBuyInsure: 0, isOpenClubInsure: 0, insurePlanId: null,
  isSupportFreePlay: 0, freePlayCount: null, isSupportRaffle: 1, isAllowRaffleList: 0,
  isAutoCancel: 0, autoCancelHours: 1, autoCancelCount: 6,
  copyInfoRemark: '', applyNotice: '', reminderAfterText: null, reminderAfterImgUrl: null,
  activityRemarkParamDto: {}, trackActConfigDto: null,
}

export interface RemarkItem {
  id: number
  remarkName: string
  remarkExample: string
  value: string
}

interface TrackConfig {
  isFreeSixty: number
  isMultiDiscount: number
  trackActConfigItemList: { projectCount: number; preferentialAmount: number }[]
  maxProjectCount: number
  needNum: number
}

/** A group that people sign up into; an activity without groups has one. */
export interface Group {
  groupId: number
  groupName: string
  needMemberNum: number
  /** The fee per person, in yuan; 0 is free. */
  applyAmount: number
  placeNum: string
  maleLevelLower: number
  maleLevelUpper: number
  femaleLevelLower: number
  femaleLevelUpper: number
}

/** One signed-up person: a member, or a friend whom a member signed up. */
export interface Entry {
  id: number
  groupId: number
  /** The member; for a friend, the one who signed him up. */
  userId: number
  friend?: { nickname: string; sex: number; level: number; realname?: string; phone?: string; idNumber?: string }
  payStatus: number
  /** 0 WeChat, 1 club card, 2 marked by an administrator, 3 wallet, 5 free play, 8 union pay. */
  payType: number
  payAmount: number
  /** The order of the payment, and until when an unpaid one keeps the place. */
  orderSn?: string
  expiresAt?: number
  createdAt: number
  /** 1 signed up by the organiser, 2 fixed member of a weekly activity. */
  isReplace?: number
  isHitInfo?: number
  isReport?: number
  isBoughtInsure?: number
  remarks?: { key: string; value: string }[]
}

/** The classic match that an activity carries. */
export interface Match {
  id: number
  /** 1 eight players in turn, 2 teams. */
  matchType: number
  subType: number
  /** 0 not grouped, 1 grouped, 2 running, 3 finished. */
  matchStatus: number
  matchStep: number
  maxMemberCount?: number
  maxTeamCount?: number
}

export interface AaCosts {
  totalCost: number
  unitPlaceCost: number
  placeCount: number
  unitApplianceCost: number
  applianceCount: number
  otherCost: number
  otherCostRemark: string
}

export interface Activity {
  activityId: number
  publisherId: number
  settings: ActivitySettings
  start: number
  end: number
  groups: Group[]
  /** In the order of signing up: who stands beyond his group's places is waiting. */
  entries: Entry[]
  cancelled: (Entry & { cancelledAt: number })[]
  lastEntryId: number
  /** 0 normal, 1 cancelled, 2 sign-up paused. */
  activityStatus: number
  cancelReason?: string
  /** Temporary administrators. */
  adminIds: number[]
  /** The costs of an AA activity, once the organiser has entered them, and what each member owes. */
  costs?: AaCosts
  dues?: { entryId: number; amount: number; isPaid: boolean }[]
  album: { status: number; type: number; pictures: string[]; link: string }
  notices: { id: number; notifyContent: string; time: number; groupIds: number[] }[]
  isRaffle?: boolean
  match?: Match
  /** A paid promotion in the lists. */
  promotion?: { promotionOid: number; viewCount: number }
}

export function newActivity(
  activityId: number,
  publisherId: number,
  { start, end }: { start: number; end: number },
  settings: ActivitySettings,
  groups: Group[],
): Activity {
  return {
    activityId, publisherId, settings, start, end, groups,
    entries: [], cancelled: [], lastEntryId: activityId * 1000, activityStatus: 0, adminIds: [], notices: [],
    album: { status: 0, type: 0, pictures: [], link: '' },
  }
}

const WEEKDAYS = '日一二三四五六'

/** "12月26日 周六 14:00-17:00": pages split it at the blanks. */
export function activityTime({ start, end }: Activity) {
  const [, month, day] = dateText(start).split('-').map(Number)
  return `${month}月${day}日 周${weekday(start)} ${timeText(start)}-${timeText(end)}`
}

export const weekday = (moment: number) => WEEKDAYS[new Date(moment + 8 * HOUR).getUTCDay()]

/** When sign-up opens; activities without a set time are open at once. */
export function opensAt({ settings, start }: Activity) {
  if (!settings.isOpenSignRegular) return 0
  return momentOf(dateText(start - settings.openAdvanceDay * DAY), settings.openSignTime)
}

export function isInEarlyDiscount({ settings, start }: Activity, now: number) {
  if (!settings.isEarlyDiscount) return false
  return now < momentOf(dateText(start - (settings.earlyDay ?? 0) * DAY), settings.earlyTime || '00:00')
}

/** The price as lists show it: without a currency sign, or a word. */
export function showCost({ settings, groups }: Activity) {
  if (settings.paymentType === 0) return '线下收费'
  if (settings.paymentType === 1) return 'AA制'
  const lowest = Math.min(...groups.map(({ applyAmount }) => applyAmount))
  return lowest > 0 ? String(lowest) : '免费'
}

/** The widest level range of the activity's groups. */
export function levelRange({ groups }: Activity) {
  const levels = (...names: (keyof Group)[]) => groups.flatMap((group) => names.map((name) => Number(group[name])))
  return {
    levelLower: Math.min(...levels('maleLevelLower', 'femaleLevelLower')),
    levelUpper: Math.max(...levels('maleLevelUpper', 'femaleLevelUpper')),
  }
}
