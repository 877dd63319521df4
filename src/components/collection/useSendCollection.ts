import { type ActivityBaseInfo, aaSmsNotify, activity_details } from '@/api/activity'
import type { PayPeopleInfo } from '@/api/common'
import { SMS_KIND } from '@/common/enums'
import type { Id } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { showToast } from '@/common/util'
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

/** In any order. */
const duesOf = (payers: PayPeopleInfo[]) =>
  payers
    .map(({ userId, applyCount, originalAmount, realAmount, clubMemberDiscount, payType }) =>
      JSON.stringify([userId, applyCount, originalAmount, realAmount, clubMemberDiscount, payType]),
    )
    .sort()
    .join()

interface Collection {
  activityId: Id
  payPeopleInfos: PayPeopleInfo[]
  remark?: string
}

interface Options {
  activityId: Id
  /** Who owes how much by now, but for what was typed here. The page shows it. */
  reload: () => Promise<PayPeopleInfo[] | null | undefined>
  send: (collection: Collection) => Promise<unknown>
  /** Everybody has been asked; how he is told comes after it. */
  onSent?: () => unknown
  onTold?: () => unknown
}

/** Asks everybody for his share, once, whatever becomes of a reply. */
export function useSendCollection({ activityId, reload, send, onSent, onTold }: Options) {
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
    async onRefused() {
      const sent = await replyOf(traces)
      // Somebody else was faster; else the members have changed.
      if (sent?.length) return onSent?.()
      if (sent) isUnsure = false
      await replyOf(reload)
    },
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

  /** What others have changed since he read it is for him to see first. */
  async function isAsRead(payers: PayPeopleInfo[]) {
    const read = duesOf(payers)
    const now = await page.wait(reload)
    if (now && duesOf(now) !== read) void showToast('成员或金额有变化，请核对后再发起')
    return now && duesOf(now) === read
  }

  const sendCollection = exclusive(
    async (activity: ActivityBaseInfo, payers: PayPeopleInfo[], collection: Collection) => {
      if (!isUnsure && !(await isAsRead(payers))) return false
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
