import dayjs from 'dayjs'
import { reactive, toRefs } from 'vue'
import { ACTIVITY_STATUS } from '@/common/enums'
import { showToast } from '@/common/util'
import { useCallOff } from '@/components/activity/callOff'
import { seeClubPolicies } from '@/components/insurance/clubInsurance'
import { usePage } from '@/libs/page'
import type { Activity } from '@/components/activity/activityDetails'

/** The organiser's insurance was bought for this activity alone. */
const SINGLE_USE = 1

/** A manager calls the activity off. */
export function useStopActivity(activity: Activity) {
  const page = usePage()
  const send = useCallOff(seeWhy)
  const state = reactive({
    isStopOpen: false,
    /** Stays when the dialog closes. */
    cancelReason: '',
  })

  /** A colleague may have called it off. */
  async function seeWhy() {
    await activity.getactivity()
    if (activity.details.activityStatus === ACTIVITY_STATUS.cancelled) state.isStopOpen = false
  }

  function askStopActivity() {
    if (!refuseIfOver()) state.isStopOpen = true
  }

  async function stopActivity() {
    if (send.isBusy || refuseIfOver()) return
    if (!state.cancelReason.trim()) return showToast('请输入取消原因')
    const isSure = activity.details.clubInsureType !== SINGLE_USE || (await settleInsurance())
    if (!isSure || !(await send({ activityId: activity.id, cancelReason: state.cancelReason }))) return
    void showToast('取消成功')
    state.isStopOpen = false
    activity.show({ activityStatus: ACTIVITY_STATUS.cancelled })
    await activity.getactivity()
  }

  /** Whether the activity can be called off, as far as the organiser's insurance is concerned. */
  async function settleInsurance() {
    // It begins with the midnight before the activity, and cannot be given back from then on.
    const tomorrow = dayjs().add(1, 'day').startOf('day')
    if (!dayjs.unix(activity.details.actStartTimeTamp!).isAfter(tomorrow)) {
      const text = '本次主理人险已生效，无法退保，确认要取消活动吗？'
      return page.ask(text, { title: '温馨提示', yes: '确认取消', no: '关闭' })
    }
    const text = '本次活动的主理人险未生效，\n您可以选择退保'
    // He comes back from the partner and still has to say what becomes of the activity.
    const onYes = () => seeClubPolicies().then(() => false)
    return (await page.ask(text, { title: '退保提示', yes: '去退保', no: '取消活动', onYes })) === false
  }

  function refuseIfOver() {
    if (activity.details.isOver) void showToast('活动已结束不可操作')
    return Boolean(activity.details.isOver)
  }

  return reactive({ ...toRefs(state), askStopActivity, stopActivity })
}

export type StopActivity = ReturnType<typeof useStopActivity>
