import { computed, markRaw, reactive, toRefs } from 'vue'
import { aaPay } from '@/api/common'
import { type PayWay, payWayOf } from '@/common/pay'
import { showToast } from '@/common/util'
import { SHARE_PAY_CODES, aaShareOrder } from '@/components/activity/activityOrders'
import type { PayMethod } from '@/components/ly-ui/pay-sheet.vue'
import { useBalances } from '@/components/wallet/balances'
import { useCheckout } from '@/libs/checkout'
import { exclusive } from '@/libs/exclusive'
import type { Activity } from '@/components/activity/activityDetails'

/** The viewer pays his share of what the activity has cost. */
export function useAaPayment(activity: Activity) {
  const { checkout } = useCheckout(aaShareOrder)
  const state = reactive({
    aapay: false,
    payType: undefined as PayWay | undefined,
  })

  const isByCard = computed(() => activity.currUserInfo.curPayType === SHARE_PAY_CODES.card)
  const balances = useBalances(() => activity.details.clubId)
  const methods = computed((): PayMethod[] => [
    ...(isByCard.value ? [{ way: 'card' } as const] : []),
    { way: 'wallet' },
  ])

  // He pays as he did when he signed up, unless a share cannot be paid that way, or he has chosen another on the sheet.
  activity.onFresh(() => {
    if (!state.aapay) state.payType = payWayOf(SHARE_PAY_CODES, activity.currUserInfo.curPayType)
  })

  const askPayment = () => (state.aapay = true)

  const go_pay = exclusive(async () => {
    const { payType: way } = state
    if (!way) return void showToast('请选择支付方式')
    const { outcome } = await checkout({
      subject: activity.id,
      way,
      createOrder: (payType) => aaPay({ activityId: activity.id, payType }),
    })
    if (outcome === 'paid') void showToast('支付成功')
    // He may have paid on another phone.
    await activity.getactivity()
    if (outcome === 'paid' || outcome === 'over') state.aapay = false
  })

  return reactive({ ...toRefs(state), methods, balances: markRaw(balances), askPayment, go_pay })
}

export type AaPayment = ReturnType<typeof useAaPayment>
