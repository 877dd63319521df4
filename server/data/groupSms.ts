import type { ClubSmsSendRecord } from '@/api/club'
import { SETTLEMENT, SMS_KIND } from '@/common/enums'
import { organizingClub, userWith } from '../access'
import type { SignedInCall } from '../call'
import { dateTimeText } from '../time'
import type { Activity } from './activities'
import { payersOf } from './entries'

/** Everybody who is asked for his share of the costs, or gets something back. */
export const payersToTell = (activity: Activity) =>
  payersOf(activity)
    .map(({ entry }) => entry.userId)
    .filter((id) => activity.dues?.some(({ userId }) => userId === id))

/** Tells them in the app; with the `payType` of the send also by SMS. */
export function askForCosts(activity: Activity, payType: number | undefined, call: SignedInCall) {
  const people = payersToTell(activity)
  const msg = `「${activity.settings.activityTitle}」的费用已算好，请到活动页查看。`
  call.data.notices.list.unshift(...people.map((userId) => ({ userId, msg, time: call.now, isRead: false })))
  if (payType !== undefined) sendGroupSms(activity, { type: SMS_KIND.costRequest, payType, people }, call)
}

/** Not everybody has to pay: what was held may cover it, or be too much. */
function costNews({ collection, dues }: Activity, userId: number) {
  const due = dues?.find((one) => one.userId === userId)
  if (due && !due.isPaid) return '的费用已算好，请及时支付。'
  const isRefund = collection?.payMode === SETTLEMENT.refund && due?.originalAmount
  return isRefund ? '的多付费用已退还，请到活动页查看。' : '的费用已算好，请到活动页查看。'
}

type Message = Pick<ClubSmsSendRecord, 'type' | 'payType'> & { people: number[]; text?: string }

/** An SMS to members of an activity. The club that organises it keeps a record of them. */
export function sendGroupSms(activity: Activity, { people, text, ...kind }: Message, call: SignedInCall) {
  const { data, user, now } = call
  const { activityTitle } = activity.settings
  const isAboutCosts = kind.type === SMS_KIND.costRequest
  for (const userId of people) {
    const phone = userWith(userId, data)?.phone
    const news = isAboutCosts ? costNews(activity, userId) : '有新的通知，请到活动页查看。'
    if (phone) data.messages.send(phone, text || `「${activityTitle}」${news}`)
  }
  const club = organizingClub(activity, data)
  if (!club) return
  const record: ClubSmsSendRecord = {
    ...kind,
    sendCount: people.length,
    operatorName: user.nickName,
    activityTitle,
    createTime: dateTimeText(now),
  }
  data.smsRecords.set(club.id, [record, ...(data.smsRecords.get(club.id) ?? [])])
}
