import { type ClubSmsSendRecord, getSmsSendFlow } from '@/api/club'
import type { Code, SMS_KIND } from '@/common/enums'
import type { Id } from '@/common/request'

interface SmsNotice {
  clubId: Id
  activityTitle: string
  type: Code<typeof SMS_KIND>
}

/** The SMS that a club has sent for such notices, as traces of the next. They have no ids: their times tell them apart. */
export async function smsTraces({ clubId, activityTitle, type }: SmsNotice): Promise<Id[] | null> {
  const sent = await getSmsSendFlow({ clubId, pageNo: 1, pageSize: 50 })
  const isOwn = (one: ClubSmsSendRecord) => one.type === type && one.activityTitle === activityTitle
  return sent && (sent.records ?? []).filter(isOwn).map(({ createTime }) => createTime)
}
