import { type Ref, computed, reactive, toRefs } from 'vue'
import { cancelApply as sendCancel } from '@/api/activity'
import { PAY_STATUS } from '@/common/enums'
import { showModal } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { maskedRequest } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'

/** The viewer's own sign-up: how he leaves the activity. `moveButtonPop`: the "更多" sheet is open. */
export function useMySignUp(activity: Activity, moveButtonPop: Ref<boolean>) {
  const state = reactive({
    /** The question before it, and whether he gets the premium of his insurance back. */
    isCancelOpen: false,
    isCanCancelInsureCost: true,
  })

  /** An unpaid sign-up and one that waits for a place can always be cancelled. */
  const isCancelSigup = computed(() => {
    const { curWxPayStatus, isCanCancel, curIsSubstitute } = activity.details
    return curWxPayStatus === PAY_STATUS.unpaid || Boolean(isCanCancel) || Boolean(curIsSubstitute)
  })

  const explainDeadline = () =>
    showModal({
      title: '温馨提示',
      content: `该活动${activity.cancelApplyText}前可取消报名，当前时间已过活动规定取消报名时间，若有疑问可联系组织者进行沟通！`,
      showCancel: false,
      confirmText: '我知道了',
    })

  function askCancelApply() {
    if (!isCancelSigup.value) return explainDeadline()
    moveButtonPop.value = false
    state.isCanCancelInsureCost = activity.getIsCanCancelInsureCost(activity.details.isCurrBuyedInsure)
    state.isCancelOpen = true
  }

  const cancelApply = exclusive(async () => {
    if (!isCancelSigup.value) return explainDeadline()
    if (!(await maskedRequest(sendCancel({ activityId: activity.id })))) return
    await activity.getactivity()
    state.isCancelOpen = false
  })

  return reactive({ ...toRefs(state), askCancelApply, cancelApply })
}

export type MySignUp = ReturnType<typeof useMySignUp>
