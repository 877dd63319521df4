import type { ActivityBaseInfo } from '@/api/activity'
import { getSmsPacket } from '@/api/club'
import { type Code, ORGANIZER, type SMS_KIND } from '@/common/enums'
import type { Id } from '@/common/request'
import SmsPop, { type SendNotice, type SmsNotice } from '@/components/ly-ui/sms-pop.vue'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useSheet } from '@/libs/sheet'

interface Notice {
  activity: Pick<ActivityBaseInfo, 'organizeType' | 'clubId'>
  /** Made by `useChange`: a notice whose reply got lost may be out. */
  send: SendNotice
  /** For a notice with a text of its own: what the SMS that are paid for say. */
  sms?: Omit<SmsNotice, 'clubId' | 'totalCount' | 'usedCount'>
}

/**
 * Tells the members of an activity something, as an app notice or also by SMS: a club that sends SMS is asked. Answers
 * whether the notice is out; "paid" when the user has read so already.
 */
export function useNoticeStep(activityId: Id, type: Code<typeof SMS_KIND>) {
  const page = usePage()
  const askAboutSms = useSheet(SmsPop, { activityId, type })

  return exclusive(async ({ activity, send, sms }: Notice) => {
    const { organizeType, clubId } = activity
    if (Number(organizeType) !== ORGANIZER.club || !clubId) return Boolean(await send(3))
    const packet = await page.wait(getSmsPacket({ clubId }))
    if (!packet) return false
    if (!Number(packet.smsSendStatus)) return Boolean(await send(1))
    return askAboutSms({ ...packet, ...sms, clubId }, send)
  })
}
