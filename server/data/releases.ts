/*
 * Builds the release list from the notes, deriving ids and versions from their positions, so the
 * order of NOTES matters.
 */
import type { ServerLogEntry } from '@/api/login'

/** The notes of the app's versions, newest first: the day, then what is new. */
const NOTES = [
  ['2026-12-18', '首页更快了。\n找教练支持按授课对象筛选。\n修复若干问题。'],
  ['2026-11-20', '新增匹克球与猫鼠游戏。'],
  ['2026-10-15', '俱乐部会员卡支持多种充值方式。'],
  ['2026-09-18', '活动相册可以批量下载。'],
  ['2026-08-28', '报名时可选择运动保险。\n订单状态更新更及时。'],
  ['2026-07-30', '新增飞盘与徒步的等级说明。'],
  ['2026-07-03', '组织者可以提醒未付款的成员。'],
  ['2026-06-12', '场馆页显示更多图片与营业时间。'],
  ['2026-05-22', '支持代好友报名，并记住上次的好友。'],
  ['2026-04-30', '活动支持早鸟价与女士优惠。'],
  ['2026-04-02', '消息通知更清楚，已读后不再提醒。'],
  ['2026-03-13', '新增个人钱包与提现进度。'],
  ['2026-02-27', '分享海报换了新样式。'],
  ['2026-01-30', '修复部分手机无法上传头像的问题。'],
  ['2026-01-09', '朗跃上线啦！\n找活动、找场馆、找球友，一起运动。'],
] as const

export const RELEASES = NOTES.map(([releaseDate, updateContent], index): ServerLogEntry => {
  // The top note is 1.0.0; the others count up from the oldest, 0.1.0 to 0.14.0. A note added on
  // top keeps older ids but turns the former 1.0.0 into 0.15.0.
  const version = index ? `0.${NOTES.length - index}.0` : '1.0.0'
  return { id: NOTES.length - index, version, releaseDate, updateContent }
})
