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
  /** Nothing on the page sends it again: when it fails the user is asked at once. */
  isOnlyChance?: boolean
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

  /** Answers whether it is out, "left" when the user has closed the question about SMS. */
  async function tell({ activity: { organizeType, clubId }, send, sms }: Notice) {
    if (Number(organizeType) !== ORGANIZER.club || !clubId) return Boolean(await send(3))
    const packet = await page.wait(getSmsPacket({ clubId }))
    if (!packet) return false
    if (!Number(packet.smsSendStatus)) return Boolean(await send(1))
    return (await askAboutSms({ ...packet, ...sms, clubId }, send)) || 'left'
  }

  return exclusive(async (notice: Notice) => {
    const again = { title: '通知未发送', yes: '重新发送' }
    let isOut = await tell(notice)
    while (!isOut && notice.isOnlyChance && (await page.ask('是否重新通知成员？', again))) isOut = await tell(notice)
    return isOut !== 'left' && isOut
  })
}
