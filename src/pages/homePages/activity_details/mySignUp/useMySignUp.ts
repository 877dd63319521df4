import { computed, reactive } from 'vue'
import { activity_details, cancelApply as sendCancel } from '@/api/activity'
import { PAY_STATUS } from '@/common/enums'
import { ask, showToast, tell } from '@/common/util'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import type { Activity } from '@/components/activity/activityDetails'
import { ACTIVITY_PAY_CODES } from '@/components/activity/activityOrders'
import { INSURANCE_WARNING } from '@/components/member/memberActions'

/** Of an AA activity, by how he paid. */
const REFUNDS: Record<number, string> = {
  [ACTIVITY_PAY_CODES.card]: '取消后，报名费用将原路退回至【俱乐部-会员卡余额】。',
  [ACTIVITY_PAY_CODES.wallet]: '取消后，报名费用将原路退回至【我的-我的钱包】，可提现。',
}

/** The viewer's own sign-up: how he leaves the activity. */
export function useMySignUp(activity: Activity) {
  /** An unpaid sign-up and one that waits for a place can always be cancelled. */
  const isCancelSigup = computed(() => {
    const { curWxPayStatus, isCanCancel, curIsSubstitute } = activity.details
    return curWxPayStatus === PAY_STATUS.unpaid || Boolean(isCanCancel) || Boolean(curIsSubstitute)
  })

  const leave = useChange({
    send: () => sendCancel({ activityId: activity.id }),
    async isDone() {
      const now = await activity_details({ activityId: activity.id })
      return now && !now.isSign
    },
    onRefused: activity.getactivity,
  })

  const explainDeadline = () =>
    tell(
      `该活动${activity.cancelApplyText}前可取消报名，当前时间已过活动规定取消报名时间，若有疑问可联系组织者进行沟通！`,
      { title: '温馨提示', yes: '我知道了' },
    )

  /** Tells where his money goes. */
  function question() {
    const { isCurrBuyedInsure } = activity.details
    if (!activity.getIsCanCancelInsureCost(isCurrBuyedInsure)) return INSURANCE_WARNING
    // The phone's clock may be slow.
    const isSure = activity.getIsCanCancelInsureCost(isCurrBuyedInsure, 60)
    const refund = activity.isAaSystem
      ? (REFUNDS[activity.currUserInfo.curPayType ?? -1] ?? '')
      : '\n(取消后，报名费用将原路退回)'
    return `确认要取消该报名吗？${refund}${isSure ? '' : '\n活动前一天23:30之后取消，保险费用不退'}`
  }

  const cancelApply = exclusive(async () => {
    if (!isCancelSigup.value) return explainDeadline()
    await ask(question(), { yes: '确认', onYes: sendCancellation })
  })

  async function sendCancellation() {
    // The question may have stood there for long.
    if (!isCancelSigup.value) return explainDeadline()
    const reply = await leave()
    if (!reply) return reply
    activity.show({ isSign: 0 })
    await activity.getactivity()
    void showToast('取消成功')
    return true
  }

  return reactive({ cancelApply })
}

export type MySignUp = ReturnType<typeof useMySignUp>
