/*
 * Leads a purchase from the chosen plan to the paid order. `buy` only opens the payment once the
 * agreement is accepted; `pay` then runs the checkout, which calls `order` to create the order.
 * All steps share one reactive state, whose `isPaying` tells whether the payment is open.
 */
import { computed, reactive, toRefs } from 'vue'
import { createClubProOrder, getClubProInfo } from '@/api/club'
import { events } from '@/common/events'
import type { PayWay } from '@/common/pay'
import type { Id } from '@/common/request'
import { showToast, tell } from '@/common/util'
import { proOrder } from '@/components/club/clubOrders'
import { useCheckout } from '@/libs/checkout'
import { exclusive } from '@/libs/exclusive'
import { replyOrNotice } from '@/libs/request'
import { priceOptions, RENEWING } from './proPlans'

/** A manager buys the pro edition for his club. `shownEnd`: until when he reads that it has it. */
export function useProPurchase(clubId: Id, shownEnd?: () => string | undefined, onPaid?: () => unknown) {
  const { checkout } = useCheckout(proOrder)
  const state = reactive({
    selectedPriceType: RENEWING,
    isAgreed: false,
    payType: 'weChat' as PayWay,
    isPaying: false,
  })
  const plan = computed(() => priceOptions.find(({ type }) => type === state.selectedPriceType)!)

  function buy() {
    if (!state.isAgreed) return tell('请仔细阅读并同意相关协议')
    state.isPaying = true
  }

  /** Another manager may have bought it meanwhile. */
  async function order(payType: number) {
    const now = await replyOrNotice(getClubProInfo({ clubId }))
    if (!now) return null
    // An order is created only if the club is not pro or its end is still the one he read. If he
    // read 2026-05-01 and the server now says 2027-05-01, he is shown the new date and nothing is
    // ordered.
    if (!now.isPro || now.expirationDate === shownEnd?.()) {
      return createClubProOrder({ type: plan.value.type, payType, clubId })
    }
    state.isPaying = false
    events.emit('club_pro-changed', clubId)
    void showToast(`专业版有效期已变为${now.expirationDate}，请核对后再支付`)
    return null
  }

  const pay = exclusive(async () => {
    const { outcome } = await checkout({
      subject: clubId,
      way: state.payType,
      // A month that was paid before is not the year that he wants now.
      form: { type: plan.value.type },
      createOrder: order,
      cancelText: '',
    })
    // Any other outcome leaves the payment open for another try.
    if (outcome === 'paid' || outcome === 'over') state.isPaying = false
    if (outcome !== 'paid') return
    events.emit('club_pro-changed', clubId)
    await tell('感谢使用朗跃俱乐部专业版', { title: '开通成功', yes: '好的' })
    await onPaid?.()
  })

  return reactive({ ...toRefs(state), plan, buy, pay })
}

export type ProPurchase = ReturnType<typeof useProPurchase>
