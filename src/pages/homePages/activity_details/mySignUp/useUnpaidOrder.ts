import { reactive, ref } from 'vue'
import { toPay } from '@/api/activity'
import { payWayOf } from '@/common/pay'
import { PAY_STATUS } from '@/common/enums'
import { showToast } from '@/common/util'
import { ACTIVITY_PAY_CODES, unpaidPlaceOrder } from '@/components/activity/activityOrders'
import { useCheckout } from '@/libs/checkout'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useTimers } from '@/libs/timers'
import type { Activity } from '@/components/activity/activityDetails'

const SECOND = 1000
const MINUTE = 60 * SECOND
/** Seconds that the server takes to free the place of an expired order. */
const GRACE = 3

/** What is left of so many milliseconds. Whole hours are not shown. */
export function countdownText(rest: number) {
  const [minutes, seconds] = [rest / MINUTE, rest / SECOND].map((time) =>
    String(Math.floor(time) % 60).padStart(2, '0'),
  )
  return minutes === '00' ? `${seconds}秒` : `${minutes}分种${seconds}秒`
}

/** The viewer has signed up but not paid: how long he still can, and how he does. */
export function useUnpaidOrder(activity: Activity) {
  const page = usePage()
  const timers = useTimers()
  const { checkout } = useCheckout(unpaidPlaceOrder)
  const countdownStr = ref('')
  let stop = () => {}

  /** Starts again with each fresh record. */
  function countDown() {
    stop()
    countdownStr.value = ''
    const { curWxPayStatus, payExpirationTime = 0 } = activity.details
    if (curWxPayStatus !== PAY_STATUS.unpaid) return
    const end = (payExpirationTime + GRACE) * SECOND
    // The phone's clock may be fast: who can still pay is the server's word.
    if (end <= Date.now()) return
    const tick = () => {
      const rest = end - Date.now()
      if (rest > 0) return void (countdownStr.value = countdownText(rest))
      stop()
      countdownStr.value = ''
      // A covered page reloads when it shows again.
      if (page.isTop) void activity.getactivity()
    }
    tick()
    stop = timers.every(SECOND, tick)
  }

  const continuePay = exclusive(async () => {
    const way = payWayOf(ACTIVITY_PAY_CODES, activity.currUserInfo.curPayType) ?? 'weChat'
    const { outcome } = await checkout({
      subject: activity.id,
      way,
      createOrder: (payType) => toPay({ activityId: activity.id, payType }),
    })
    if (outcome === 'paid') void showToast('支付成功')
    // Union pay tells nothing: the server may know by now.
    await activity.getactivity()
  })

  return reactive({ countdownStr, countDown, continuePay })
}

export type UnpaidOrder = ReturnType<typeof useUnpaidOrder>
