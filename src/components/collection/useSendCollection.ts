import type { ShallowRef } from 'vue'
import { type ActivityBaseInfo, aaSmsNotify, activity_details } from '@/api/activity'
import { getSmsSendFlow } from '@/api/club'
import type { PayPeopleInfo } from '@/api/common'
import type { Id } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useNoticeStep } from '@/components/activity/noticeStep'
import type SmsPop from '@/components/ly-ui/sms-pop.vue'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { isFreePlayer } from './memberAmounts'

const FREE_PLAYERS = '使用免费玩权益报名AA活动的用户，不需要支付费用，发起收款后自动退回保证金。'

interface Options {
  activityId: Id
  smsPop: Readonly<ShallowRef<InstanceType<typeof SmsPop> | null>>
  /** Sends the amounts as they stand on the page. */
  send: () => Promise<unknown>
  /** Everybody has been asked; how he is told comes after it. */
  onSent?: () => unknown
  onTold?: () => unknown
}

/** Asks everybody for his share, once, whatever becomes of a reply. Answers whether the collection is out. */
export function useSendCollection({ activityId, smsPop, send, onSent, onTold }: Options) {
  const page = usePage()
  const tellPayers = useNoticeStep(smsPop)
  let clubId: Id | null | undefined
  let sendsBefore: number | null = null

  const sendOnce = useChange({
    title: '发起中',
    send,
    async isDone() {
      const activity = await activity_details({ activityId, ...currentPosition() })
      return activity && Boolean(activity.isSendPayNotify)
    },
  })

  const notify = useChange({
    async send(notifyWay: number) {
      sendsBefore = await countSends()
      return sendsBefore === null ? null : aaSmsNotify({ activityId, notifyWay })
    },
    async isDone() {
      const sends = await countSends()
      return sends === null ? null : sendsBefore !== null && sends > sendsBefore
    },
  })

  /** How often the club has sent SMS: the only trace of a notice whose reply got lost. */
  async function countSends() {
    if (!clubId) return 0
    const reply = await getSmsSendFlow({ clubId, pageNo: 1, pageSize: 1 })
    return reply && reply.total
  }

  async function tell(notifyWay: number) {
    const reply = await notify(notifyWay)
    if (reply) onTold?.()
    return reply
  }

  return exclusive(async (activity: ActivityBaseInfo, payers: PayPeopleInfo[]) => {
    const isAware =
      !payers.some(isFreePlayer) || (await page.ask(FREE_PLAYERS, { title: '免费玩收款须知', yes: '确认收款' }))
    if (!isAware) return false
    if (!(await page.ask('确认发起收款吗？发起后成员金额将无法修改！', { yes: '确认' }))) return false
    if (!(await sendOnce())) return false
    onSent?.()
    clubId = activity.clubId
    await tellPayers({ activity, send: tell })
    return true
  })
}
