import type { ActivityProject, ActivitySettings as FormSettings, LevelBounds, TrackActConfig } from '@/api/activity'
import type { InsuredIdentity } from '@/api/common'
import type { InsuredPerson } from '@/api/insurance'
import {
  ACTIVITY_STATUS,
  type ALBUM,
  type ALBUM_KIND,
  type Code,
  type GROUPING,
  type KIND,
  type ORGANIZER,
  type PAY_STATUS,
  type SETTLEMENT,
  type Sex,
  type SIGNED_UP_BY,
} from '@/common/enums'
import { dateText, DAY, momentOf, timeText, weekday } from '../time'
import type { Competition } from './competitions'
import type { Policy } from './insurance'
import type { Match } from './matches'
import type { Payment } from './payments'
import type { Place } from './places'
import type { Raffle } from './raffles'

type ReadOtherwise =
  'organizeType' | 'placeDo' | 'isExtendNextDay' | 'femaleDiscountAmount' | 'earlyDiscountAmount' | 'freePlayCount'

/** What the organiser set, under the names of the forms, their typed numbers read. */
export interface ActivitySettings extends Omit<FormSettings, ReadOtherwise> {
  sportId: number
  type: Code<typeof KIND>
  activityType: Code<typeof GROUPING>
  organizeType: Code<typeof ORGANIZER>
  clubId: number | null
  coachId: number | null
  placeDo: Place
  /** The deposit of an AA activity, or the prepayment; `bondWay` 1: by club card only. */
  bond: number | null
  bondWay: number
  femaleDiscountAmount: number | null
  earlyDiscountAmount: number | null
  freePlayCount: number | null
  /** 0: only for those it was shared with. */
  isOpenSign: number
  isOpenClubInsure: number
  insurePlanId: number | null
  trackActConfigDto: TrackActConfig | null
  activityProjectDtoList?: ActivityProject[]
}

export const DEFAULT_SETTINGS: Omit<ActivitySettings, 'activityTitle' | 'sportId' | 'placeDo'> = {
  type: 0,
  activityType: 0,
  organizeType: 0,
  clubId: null,
  coachId: null,
  activityAvatar: '',
  activityPics: '',
  des: '',
  contactPerson: '',
  phone: '',
  wxCode: '',
  placeNum: '',
  paymentType: 2,
  bond: null,
  bondWay: 0,
  isFemaleDiscount: 0,
  femaleDiscountAmount: null,
  isEarlyDiscount: 0,
  earlyDiscountAmount: null,
  earlyDay: null,
  earlyTime: '',
  isVipDiscount: 1,
  isAaOpenMemberDiscount: 0,
  isSupportCardPay: 1,
  openAaDetail: 1,
  isOpenSign: 1,
  isOpenSignRegular: 0,
  openAdvanceDay: 3,
  openSignTime: '12:00',
  isAllowQueue: 1,
  isAllowHang: 1,
  hangCount: -1,
  isAllowExchange: 1,
  isRealName: 0,
  isShowRealName: 1,
  cancelApplyDeadline: 12,
  isBuyInsure: 0,
  isUnifyBuyInsure: 0,
  isOpenClubInsure: 0,
  insurePlanId: null,
  isSupportFreePlay: 0,
  freePlayCount: null,
  isSupportRaffle: 1,
  isAllowRaffleList: 0,
  isAutoCancel: 0,
  autoCancelHours: 1,
  autoCancelCount: 6,
  copyInfoRemark: '',
  applyNotice: '',
  reminderAfterText: null,
  reminderAfterImgUrl: null,
  activityRemarkParamDto: {},
  trackActConfigDto: null,
}

/** A group that people sign up into; an activity without groups has one. */
export interface Group extends LevelBounds {
  groupId: number
  groupName: string
  needMemberNum: number
  /** The fee per person, in yuan; 0 is free. */
  applyAmount: number
  placeNum: string
}

interface Friend extends Omit<InsuredIdentity, 'realName'> {
  nickname: string
  sex: Sex
  level: number
  realname?: string
  phone?: string
}

/** One signed-up person: a member, or a friend whom a member signed up. */
export interface Entry {
  id: number
  groupId: number
  /** The member; for a friend, the one who signed him up. */
  userId: number
  friend?: Friend
  payStatus: Code<typeof PAY_STATUS>
  /** 0 WeChat, 1 club card, 2 marked by an administrator, 3 wallet, 5 free play, 8 union pay. */
  payType: number
  payAmount: number
  /** What he paid beside it for his insurance, and the free-play right that he spent. */
  premium?: number
  rightId?: number
  /** The order of the payment, and until when an unpaid one keeps the place. */
  orderSn?: string
  expiresAt?: number
  createdAt: number
  isReplace?: Code<typeof SIGNED_UP_BY>
  /** 5: through the partner platform. */
  enrollChannel?: number
  isHitInfo?: number
  isReport?: number
  isBoughtInsure?: number
  /** The policy that he was insured with after the sign-up. */
  policyId?: string
  /** What was entered for his insurance. */
  identity?: Partial<InsuredPerson>
  /** The projects of an athletics activity. */
  projects?: string[]
  remarks?: { key: string; value: string }[]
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

/** What a member owes with his friends, after the activity. */
export interface Due {
  userId: number
  /** What he pays himself. */
  amount: number
  isPaid: boolean
  /** What of his payment at the sign-up was taken for it. */
  held?: number
  /** Before the member discount; of a settlement by groups what is paid on top, or back. */
  originalAmount?: number
  /** How he paid, as sign-ups keep it. */
  payType?: number
  /** The payment that is under way. */
  orderSn?: string
  /** The organiser says that it is paid. */
  isMarked?: boolean
}

export interface Collection {
  /** What single people owe, by their sign-ups, and by which kind of class it was set last. */
  amounts: Map<number, number>
  batchType?: number
  /** Of a settlement: its kind, and what it starts from. */
  payMode?: Code<typeof SETTLEMENT>
  totalCost?: number
  groupAmounts?: Map<number, number>
  remark?: string
}

/** What the organiser has told the members. */
export interface Notice {
  id: number
  notifyContent: string
  time: number
  groupIds: number[]
  /** JSON texts of lists. */
  placeArr?: string
  imgUrlsJsonStr?: string
}

export interface Activity {
  activityId: number
  publisherId: number
  settings: ActivitySettings
  start: number
  end: number
  /** The `start` at which those who waited were sent home. */
  begunAt?: number
  groups: Group[]
  /** In the order of signing up: who stands beyond his group's places is waiting. */
  entries: Entry[]
  cancelled: (Entry & { cancelledAt: number })[]
  /** All money that came and went, the latest last, and what of it the organiser has had. */
  payments: Payment[]
  paidOut: number
  /** Who gets it, once the activity is over. */
  earnerId?: number
  lastEntryId: number
  activityStatus: Code<typeof ACTIVITY_STATUS>
  cancelReason?: string
  /** Temporary administrators. */
  adminIds: number[]
  /** The costs of an AA activity, once the organiser has entered them, and what each member owes. */
  costs?: AaCosts
  dues?: Due[]
  /** How the organiser collects, until he sends it. */
  collection?: Collection
  album: { status: Code<typeof ALBUM>; type: Code<typeof ALBUM_KIND>; pictures: string[]; link: string }
  notices: Notice[]
  raffle: Raffle
  /** The classic match that the activity carries. */
  match?: Match
  /** The public competition that it stands for. */
  competition?: Competition
  policies?: Policy[]
  /** In whose name the members are insured, unless it is the publisher. */
  policyHolder?: string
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
    activityId,
    publisherId,
    settings,
    start,
    end,
    groups,
    entries: [],
    cancelled: [],
    payments: [],
    paidOut: 0,
    lastEntryId: activityId * 1000,
    activityStatus: 0,
    adminIds: [],
    notices: [],
    raffle: { prizes: [], players: [] },
    album: { status: 0, type: 0, pictures: [], link: '' },
  }
}

/** "12月26日 周六 14:00-17:00": pages split it at the blanks. */
export function activityTime({ start, end }: Activity) {
  const [, month, day] = dateText(start).split('-').map(Number)
  return `${month}月${day}日 ${weekday(start)} ${timeText(start)}-${timeText(end)}`
}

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

/** Neither over nor called off. */
export const isOn = ({ end, activityStatus }: Activity, now: number) =>
  end > now && activityStatus !== ACTIVITY_STATUS.cancelled

/** Who comes to an evening that was called off has done nothing. */
export const isDone = ({ end, activityStatus }: Activity, now: number) =>
  end <= now && activityStatus !== ACTIVITY_STATUS.cancelled

/** What is to come, the next one first; then what is over, the last one first. */
export function nextFirst(activities: Activity[], now: number) {
  const ahead = activities.filter(({ end }) => end > now).toSorted((a, b) => a.start - b.start)
  return [...ahead, ...activities.filter(({ end }) => end <= now).toSorted((a, b) => b.start - a.start)]
}

/** Whether the costs are collected: 0 not started, 1 under way, 2 everybody has paid who is still on the list. */
export function receiveStatus({ dues, entries }: Activity) {
  if (!dues) return 0
  const isWaitedFor = (due: Due) => !due.isPaid && entries.some(({ userId }) => userId === due.userId)
  return dues.some(isWaitedFor) ? 1 : 2
}
