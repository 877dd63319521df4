/*
 * Describes the yes-or-no settings of a club as data: a label, the field of the club that holds
 * the value, two options with their explanations, and the request that changes it. A page can show
 * and switch them all in the same way, with isSetTo telling which option holds.
 */
import {
  type ClubDetails,
  setIsAutoJoin,
  updateIsExpandHang,
  updateIsOpenEvaluate,
  updateRechargeStatus,
} from '@/api/club'
import type { Done, Id } from '@/common/request'

export interface Option {
  name: string
  text: string
  value: 0 | 1
}

/** A setting that the server only turns over. */
export interface Setting {
  label: string
  field: 'isAutoJoin' | 'isCloseRecharge' | 'isOpenEvaluate' | 'isExpandHang'
  options: Option[]
  /**
   * Takes no target value, so a second call undoes the first. Compare the choice with isSetTo
   * before calling.
   */
  turnOver: (query: { clubId: Id }) => Promise<Done | null>
}

/** Into whose account the money of activities goes. */
export const COLLECTION_PATHS: Option[] = [
  { value: 1, name: '主理人收款', text: '在线支付的活动费用统一收到俱乐部主理人的账户中' },
  { value: 0, name: '发布者收款', text: '谁发布的活动，就进入谁的账户' },
]

/**
 * The field says closed, so here 0 is the option that allows and 1 the one that forbids, the
 * reverse of the settings below.
 */
export const RECHARGE: Setting = {
  label: '会员卡充值',
  field: 'isCloseRecharge',
  options: [
    { value: 0, name: '打开会员卡充值', text: '允许用户在俱乐部会员卡充值' },
    { value: 1, name: '关闭会员卡充值', text: '不允许用户在俱乐部会员卡充值' },
  ],
  turnOver: updateRechargeStatus,
}

export const JOINING: Setting = {
  label: '成员加入管理',
  field: 'isAutoJoin',
  options: [
    { value: 1, name: '无需审核', text: '用户可以点击加入或者直接报名活动' },
    {
      value: 0,
      name: '手动审核',
      text: '开启手动审核，用户点击申请加入后，需组织者在平台里“我的—通知”里审核',
    },
  ],
  turnOver: setIsAutoJoin,
}

export const FRIENDS: Setting = {
  label: '代好友报名显示设置',
  field: 'isExpandHang',
  options: [
    { value: 1, name: '代好友报名显示', text: '代报用户全部展开显示' },
    { value: 0, name: '代好友报名折叠', text: '仅在报名用户右侧显示代报人数（仅不分组活动有效）' },
  ],
  turnOver: updateIsExpandHang,
}

export const EVALUATIONS: Setting = {
  label: '是否开启俱乐部评价',
  field: 'isOpenEvaluate',
  options: [
    { value: 1, name: '打开评论', text: '允许用户对俱乐部进行评价' },
    { value: 0, name: '关闭评论', text: '不允许用户对俱乐部进行评价' },
  ],
  turnOver: updateIsOpenEvaluate,
}

/**
 * Number lets true or "1" match 1. An undefined field becomes NaN and matches neither option.
 */
export const isSetTo = (club: ClubDetails, { field }: Setting, value: number) => Number(club[field]) === value
