import { type ActivityBaseInfo, aaSmsNotify, activity_details } from '@/api/activity'
import type { PayPeopleInfo } from '@/api/common'
import { SMS_KIND } from '@/common/enums'
import type { Id } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useNoticeStep } from '@/components/activity/noticeStep'
import { smsTraces } from '@/components/activity/smsTraces'
import { upTo, useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { replyOf } from '@/libs/request'
import { isFreePlayer } from './memberAmounts'

/** Not only in the app. */
const BY_SMS = 3

const FREE_PLAYERS = '使用免费玩权益报名AA活动的用户，不需要支付费用，发起收款后自动退回保证金。'

interface Collection {
  activityId: Id
  payPeopleInfos: PayPeopleInfo[]
  remark?: string
}

interface Options {
  activityId: Id
  send: (collection: Collection) => Promise<unknown>
  /** Everybody has been asked; how he is told comes after it. */
  onSent?: () => unknown
  onTold?: () => unknown
}

/** Asks everybody for his share, once, whatever becomes of a reply. */
export function useSendCollection({ activityId, send, onSent, onTold }: Options) {
  const page = usePage()
  const tellPayers = useNoticeStep(activityId, SMS_KIND.costRequest)

  /** An activity has one collection. */
  async function traces() {
    const activity = await activity_details({ activityId, ...currentPosition() })
    return activity && upTo(Boolean(activity.isSendPayNotify))
  }

  const sendOnce = useChange({
    title: '发起中',
    send,
    traces,
    // Somebody else may have sent it meanwhile; else the typed amounts stay.
    onRefused: async () => (await replyOf(traces))?.length && onSent?.(),
  })

  /** The club's record could not be read before the first try, and nobody will be able to tell what came of it. */
  let isBlind = false
  let isTried = false
  const notify = useChange({
    send(notifyWay: number, _activity: ActivityBaseInfo) {
      isTried = true
      return aaSmsNotify({ activityId, notifyWay })
    },
    /** A notice leaves a trace only where the club has sent it by SMS. */
    async traces(notifyWay, { clubId, activityTitle }) {
      if (!clubId || notifyWay !== BY_SMS || isBlind) return []
      const sent = await smsTraces({ clubId, activityTitle, type: SMS_KIND.costRequest })
      isBlind = !sent && !isTried
      return isBlind ? [] : sent
    },
  })

  const tellThem = (activity: ActivityBaseInfo) =>
    tellPayers({
      activity,
      isOnlyChance: true,
      async send(notifyWay) {
        const isOut = Boolean(await notify(notifyWay, activity))
        if (isOut) onTold?.()
        return isOut
      },
    })

  /** A try of this page may have taken effect without a reply. */
  let isUnsure = false

  const sendCollection = exclusive(
    async (activity: ActivityBaseInfo, payers: PayPeopleInfo[], collection: Collection) => {
      const isAware =
        !payers.some(isFreePlayer) || (await page.ask(FREE_PLAYERS, { title: '免费玩收款须知', yes: '确认收款' }))
      if (!isAware) return false
      if (!(await page.ask('确认发起收款吗？发起后成员金额将无法修改！', { yes: '确认' }))) return false
      isUnsure = true
      if (!(await sendOnce(collection))) return false
      isUnsure = false
      onSent?.()
      await tellThem(activity)
      return true
    },
  )

  return {
    sendCollection,

    /** After a refusal: whether the collection is out already. Payers whom this page has asked are told now. */
    async catchUp(activity: ActivityBaseInfo) {
      if (!(await replyOf(traces))?.length) return false
      if (isUnsure) await tellThem(activity)
      isUnsure = false
      return true
    },
  }
}
