import type { ClubSmsSendRecord } from '@/api/club'
import { SMS_KIND } from '@/common/enums'
import { organizingClub, userWith } from '../access'
import type { SignedInCall } from '../call'
import { dateTimeText } from '../time'
import type { Activity } from './activities'
import { participants } from './entries'

/** Everybody who is asked for his share of the costs, or gets something back. */
export const payersToTell = (activity: Activity) =>
  participants(activity)
    .filter(({ id }) => activity.dues?.some(({ entryId }) => entryId === id))
    .map(({ userId }) => userId)

/** Tells them in the app; with the `payType` of the send also by SMS. */
export function askForCosts(activity: Activity, payType: number | undefined, call: SignedInCall) {
  const people = payersToTell(activity)
  const msg = `「${activity.settings.activityTitle}」的费用已算好，请到活动页查看。`
  call.data.notices.list.unshift(...people.map((userId) => ({ userId, msg, time: call.now, isRead: false })))
  if (payType !== undefined) sendGroupSms(activity, { type: SMS_KIND.costRequest, payType, people }, call)
}

type Message = Pick<ClubSmsSendRecord, 'type' | 'payType'> & { people: number[]; text?: string }

/** An SMS to members of an activity. The club that organises it keeps a record of them. */
export function sendGroupSms(activity: Activity, { people, text, ...kind }: Message, call: SignedInCall) {
  const { data, user, now } = call
  const { activityTitle } = activity.settings
  const fallback = kind.type === SMS_KIND.costRequest ? '的费用已算好，请及时支付。' : '有新的通知，请到活动页查看。'
  for (const userId of people) {
    const phone = userWith(userId, data)?.phone
    if (phone) data.messages.send(phone, text || `「${activityTitle}」${fallback}`)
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
