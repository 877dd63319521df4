/*
 * Describes switches as plain data: each entry names a form field, its label and its two tips. The
 * functions only read the form, so their rows must be built again when it changes. A switch that
 * depends on another stays in its list with `isShown` false, and its field keeps its value.
 */
import type { ActivitySettingsForm } from '@/components/activity/form/settings'
import { ORGANIZER, PAYMENT } from '@/common/enums'

// The switches of the settings page, by section and in their order.

interface Situation {
  form: ActivitySettingsForm
  /** 活动 or 比赛. */
  word: string
  /** It is published already. */
  isEdit: boolean
}

export interface SwitchEntry {
  field: keyof ActivitySettingsForm
  label: string
  /** What it means to be on, and off. */
  tips: [on: string, off: string]
  /**
   * Rows without a condition leave this undefined, which must not be taken for false.
   */
  isShown?: boolean
  /**
   * The reason why the switch may not be changed; undefined when nothing locks it.
   */
  locked?: string
}

export const isClub = ({ organizeType }: ActivitySettingsForm) => organizeType === ORGANIZER.club
/**
 * Wider than the test in `collectionRows`, which asks for `PAYMENT.aa` alone.
 */
export const isAaStyle = ({ paymentType }: ActivitySettingsForm) =>
  paymentType === PAYMENT.aa || paymentType === PAYMENT.settledLater

/**
 * Shared by the discount rows of `cardRows` and `collectionRows`. Without the written type it
 * would be a `string[]`, which does not fit `tips`.
 */
const MEMBER_DISCOUNT: [string, string] = ['会员支付将享受会员优惠', '会员支付将不享受会员优惠']
const FIXED = '发布后不可修改'

export const openRow = (word: string): SwitchEntry => ({
  field: 'isOpenSign',
  label: `公开${word}`,
  tips: [`${word}公开可见`, `普通用户无法在首页、俱乐部主页看到此${word}`],
})

export const activityRows = ({ form, word }: Situation): SwitchEntry[] => [
  openRow(word),
  { field: 'isAllowQueue', label: '允许等位', tips: ['报名满员后，可报名等位候补', '报名满员后，不可报名等位候补'] },
  {
    field: 'isAllowExchange',
    label: '允许让位',
    tips: ['已报名成员可将自己的位置指定让给某个等位的人', '成员取消报名后，候补成员顺次上位'],
  },
  { field: 'isRealName', label: `实名${word}`, tips: ['报名时需要填写真实姓名', '报名时无需填写真实姓名'] },
  {
    field: 'isShowRealName',
    label: '报名帖展示真实姓名',
    tips: ['已报名列表将展示用户当时填写的[真实姓名]', '已报名列表将展示用户昵称'],
    isShown: Boolean(form.isRealName),
  },
]

export const cancelRow = (word: string): SwitchEntry => ({
  field: 'isAutoCancel',
  label: `自动取消${word}`,
  tips: ['开场前人数不足，则自动取消活动', '开场前人数不足，则自动取消活动'],
})

/**
 * A draw locks the raffle only while it is switched on; one that is off gets no lock.
 */
export const raffleRows = ({ form, word }: Situation, isDrawn: boolean): SwitchEntry[] => [
  {
    field: 'isSupportRaffle',
    label: `${word}抽奖`,
    tips: ['开启后在活动详情设置抽奖规则', '开启后在活动详情设置抽奖规则'],
    locked: isDrawn && form.isSupportRaffle ? '开奖后不可关闭活动抽奖' : undefined,
  },
  {
    field: 'isAllowRaffleList',
    label: '允许成员查看名单',
    tips: ['允许报名成员查看中奖和参与名单', '不允许报名成员查看中奖和参与名单'],
    isShown: Boolean(form.isSupportRaffle),
  },
]

export const friendRow: SwitchEntry = {
  field: 'isAllowHang',
  label: '允许代好友报名',
  tips: ['成员报名时，可携带他人，共同报名', '成员报名时，仅允许为自己报名'],
}

/**
 * The discount depends on two levels: card payment must be possible for this club activity, and
 * also switched on.
 */
export const cardRows = ({ form, isEdit }: Situation): SwitchEntry[] => {
  const isShown = isClub(form) && !isAaStyle(form)
  return [
    {
      field: 'isSupportCardPay',
      label: '会员卡支付',
      tips: ['允许俱乐部会员卡支付', '不允许俱乐部会员卡支付'],
      isShown,
    },
    {
      field: 'isVipDiscount',
      label: '会员支付优惠',
      tips: MEMBER_DISCOUNT,
      isShown: isShown && Boolean(form.isSupportCardPay),
      locked: isEdit ? FIXED : undefined,
    },
  ]
}

export const collectionRows = ({ form, isEdit }: Situation): SwitchEntry[] => {
  // Chooses the wording only: whatever is not `PAYMENT.aa` is called a prepayment here, so the
  // caller decides whether these rows apply at all.
  const isAa = form.paymentType === PAYMENT.aa
  const payment = isAa ? '保证金' : '预付费用'
  // Once published, `bondWay` disappears, whereas the member discount stays in view but locked.
  return [
    {
      field: 'bondWay',
      label: isAa ? '仅支持会员卡扣除AA保证金' : '仅支持会员卡扣除预付费用',
      tips: [`成员仅能通过会员卡缴纳${payment}`, `成员可通过会员卡、个人钱包缴纳${payment}`],
      isShown: isClub(form) && !isEdit,
    },
    {
      field: 'openAaDetail',
      label: '公开收款明细',
      tips: ['活动成员可看到每个人的支付金额', '活动成员仅能看到自己的支付金额'],
    },
    {
      field: 'isAaOpenMemberDiscount',
      label: '会员支付优惠',
      tips: MEMBER_DISCOUNT,
      isShown: isClub(form),
      locked: isEdit ? FIXED : undefined,
    },
  ]
}
