/*
 * Builds the timeline of a withdrawal from its way, its status and its progress records. The
 * records are read by position, so their order decides which time and amount a step shows. WeChat
 * and bank card have different steps, and the last one is left out until there is something to
 * tell.
 */
import type { WithdrawProgress } from '@/api/me'

export const STATUS = { inReview: 0, paidOut: 1, failed: 2 } as const
export const WE_CHAT = 1

interface Step {
  text: string
  note?: string
  time?: string
  /** What a step is that neither waits nor has failed: done. */
  state?: 'waiting' | 'failed'
}

/** What has happened to a withdrawal, and what comes next. */
export function stepsOf({ transferType, status, progress = [] }: WithdrawProgress): Step[] {
  const [first, second, third] = progress
  if (transferType === WE_CHAT) {
    // Failure takes the place of the review step, so a WeChat withdrawal shows three steps when
    // paid out and two otherwise.
    const review: Record<number, Step | undefined> = {
      [STATUS.inReview]: { text: '正在审核中', state: 'waiting' },
      [STATUS.paidOut]: { text: '审核通过，打款成功' },
      [STATUS.failed]: { text: '提现失败', note: '提现金额已返回至您的钱包中', state: 'failed' },
    }
    return [
      {
        text: `转出申请已提交 ¥${first?.amount ?? ''}`,
        note: `提现至 ${first?.phone ?? ''} ${first?.nickName ?? ''}`,
        time: first?.createTime,
      },
      { text: '', ...review[status], time: second?.createTime },
      ...(status === STATUS.paidOut ? [{ text: '到账成功', time: third?.createTime }] : []),
    ]
  }
  const outcome: Record<number, Step | undefined> = {
    [STATUS.paidOut]: { text: '提现成功', note: '提现金额已到账至银行卡' },
    [STATUS.failed]: {
      text: '提现失败',
      note: '提现金额已返回至您的钱包中。请检查您的银行卡的使用状态是否正常',
      state: 'failed',
    },
  }
  // Undefined while in review, which leaves a card withdrawal with two steps.
  const last = outcome[status]
  return [
    { text: '发起提现申请', time: first?.createTime },
    {
      text: '提现受理中',
      note: '此进度会在24小时内更新，在此期间提现可能已经到账，您可以留意银行卡短信提醒或查询对应银行账户信息',
      time: second?.createTime,
    },
    ...(last ? [{ ...last, time: third?.createTime }] : []),
  ]
}
