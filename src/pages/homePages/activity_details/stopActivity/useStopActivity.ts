import dayjs from 'dayjs'
import { type Ref, reactive, toRefs } from 'vue'
import { stopActivity as sendStop } from '@/api/activity'
import { showToast } from '@/common/util'
import type { DialogButton } from '@/components/ly-ui/dialog'
import { seeClubPolicies } from '@/components/insurance/clubInsurance'
import { exclusive } from '@/libs/exclusive'
import { maskedRequest, replyOf } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'

/** The organiser's insurance was bought for this activity alone. */
const SINGLE_USE = 1

/** A manager calls the activity off. `moveButtonPop`: the "更多" sheet is open. */
export function useStopActivity(activity: Activity, moveButtonPop: Ref<boolean>) {
  const state = reactive({
    isStopOpen: false,
    /** Stays when the dialog closes. */
    cancelReason: '',
    /** The notice on the organiser's insurance, over the dialog. Once in force, it cannot be given back. */
    ruleOnceClubInsPop: false,
    isInsuranceInForce: false,
  })

  function askStopActivity() {
    if (isOver()) return
    moveButtonPop.value = false
    state.isStopOpen = true
  }

  function stopActivity() {
    if (send.isBusy || isOver()) return
    if (!state.cancelReason.trim()) return showToast('请输入取消原因')
    if (activity.details.clubInsureType !== SINGLE_USE) return send()
    // It begins with the midnight before the activity.
    const tomorrow = dayjs().add(1, 'day').startOf('day')
    state.isInsuranceInForce = !dayjs.unix(activity.details.actStartTimeTamp!).isAfter(tomorrow)
    state.ruleOnceClubInsPop = true
  }

  function isOver() {
    if (activity.details.isOver) void showToast('活动已结束不可操作')
    return Boolean(activity.details.isOver)
  }

  /** One button calls the activity off; the other gives the insurance back first, or does nothing. */
  function ruleOnceClubInsPopCallback(button: DialogButton) {
    if (state.isInsuranceInForce && button === 'cancel') return
    if (!state.isInsuranceInForce && button === 'affirm') return replyOf(seeClubPolicies())
    state.ruleOnceClubInsPop = false
    if (!isOver()) return send()
  }

  const send = exclusive(async () => {
    const { cancelReason } = state
    if (!(await maskedRequest(sendStop({ activityId: activity.id, cancelReason })))) return
    await showToast('取消成功')
    state.isStopOpen = false
    await activity.getactivity()
  })

  return reactive({ ...toRefs(state), askStopActivity, stopActivity, ruleOnceClubInsPopCallback })
}

export type StopActivity = ReturnType<typeof useStopActivity>
