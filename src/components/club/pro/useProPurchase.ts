import { computed, reactive, toRefs } from 'vue'
import { createClubProOrder } from '@/api/club'
import { events } from '@/common/events'
import type { PayWay } from '@/common/pay'
import type { Id } from '@/common/request'
import { tell } from '@/common/util'
import { proOrder } from '@/components/club/clubOrders'
import { useCheckout } from '@/libs/checkout'
import { exclusive } from '@/libs/exclusive'
import { priceOptions, RENEWING } from './proPlans'

/** A manager buys the pro edition for his club. */
export function useProPurchase(clubId: Id, onPaid?: () => unknown) {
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

  const pay = exclusive(async () => {
    const { outcome } = await checkout({
      subject: clubId,
      way: state.payType,
      // A month that was paid before is not the year that he wants now.
      form: { type: plan.value.type },
      createOrder: (payType) => createClubProOrder({ type: plan.value.type, payType, clubId }),
      cancelText: '',
    })
    if (outcome === 'paid' || outcome === 'over') state.isPaying = false
    if (outcome !== 'paid') return
    events.emit('club_pro-changed', clubId)
    await tell('感谢使用朗跃俱乐部专业版', { title: '开通成功', yes: '好的' })
    await onPaid?.()
  })

  return reactive({ ...toRefs(state), plan, buy, pay })
}

export type ProPurchase = ReturnType<typeof useProPurchase>
