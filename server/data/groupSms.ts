import type { ClubSmsSendRecord } from '@/api/club'
import { SMS_KIND } from '@/common/enums'
import { organizingClub, userWith } from '../access'
import type { SignedInCall } from '../call'
import { dateTimeText } from '../time'
import type { Activity } from './activities'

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
