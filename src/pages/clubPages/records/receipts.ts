import type { ClubActivityRecord } from '@/api/activity'
import { PAYMENT } from '@/common/enums'
import { priceOf } from '@/components/activity/activityRules'

/** How far the money is collected. */
const STATES = ['未收款', '收款中', '收款完成']
const COLLECTED: Record<number, { manager: string; member: string }> = {
  [PAYMENT.aa]: { manager: 'AA', member: 'AA制' },
  [PAYMENT.settledLater]: { manager: '预付多退少补', member: '预付多退少补' },
}

/** What the club's managers read of the money, and what everybody else does. */
export function receiptText(record: ClubActivityRecord, isManager: boolean) {
  const { paymentType, receiveStatus = -1 } = record
  if (paymentType === PAYMENT.offline) return '线下收费'
  if (paymentType === PAYMENT.prepaid) return priceOf(record)?.text
  const texts = COLLECTED[paymentType]
  if (!texts || !isManager) return texts?.member
  return STATES[receiveStatus] && `${texts.manager}（${STATES[receiveStatus]}）`
}
