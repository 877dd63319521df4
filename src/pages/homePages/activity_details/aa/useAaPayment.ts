import { computed, reactive, toRefs, watch } from 'vue'
import { memberCardAmount } from '@/api/club'
import { aaPay } from '@/api/common'
import { userWallet as loadWallet } from '@/api/wallet'
import { valueFrom } from '@/common/request'
import { type PayWay, payWayOf } from '@/common/pay'
import { showToast } from '@/common/util'
import { ACTIVITY_PAY_CODES, aaShareOrder } from '@/components/activity/activityOrders'
import type { PayMethod } from '@/components/ly-ui/pay-sheet.vue'
import { useCheckout } from '@/libs/checkout'
import { useBriefCover } from '@/libs/coverBriefly'
import { exclusive } from '@/libs/exclusive'
import { replyOf } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'

/** The viewer pays his share of what the activity has cost. */
export function useAaPayment(activity: Activity) {
  const { checkout } = useCheckout(aaShareOrder)
  const { coverBriefly } = useBriefCover()
  const state = reactive({
    aapay: false,
    payType: undefined as PayWay | undefined,
    /** The balances of the club card and of the wallet. */
    symb: undefined as number | undefined,
    signUserAvailableAmount: undefined as number | undefined,
  })

  const isByCard = computed(() => activity.currUserInfo.curPayType === ACTIVITY_PAY_CODES.card)
  const methods = computed((): PayMethod[] => [
    ...(isByCard.value ? [{ way: 'card' as const, balance: state.symb ?? null }] : []),
    { way: 'wallet', balance: state.signUserAvailableAmount ?? null },
  ])

  // He pays as he did when he signed up, unless a share cannot be paid that way.
  watch(
    () => activity.currUserInfo,
    ({ curPayType }) => {
      state.payType = payWayOf(ACTIVITY_PAY_CODES, curPayType)
    },
  )

  function askPayment() {
    void userWallet()
    if (isByCard.value) void getMemberClubAmount()
    state.aapay = true
  }

  async function userWallet() {
    const wallet = await replyOf(loadWallet())
    if (wallet) state.signUserAvailableAmount = wallet.availableAmount
  }

  async function getMemberClubAmount() {
    const reply = await replyOf(memberCardAmount({ clubId: activity.details.clubId! }))
    if (reply !== null) state.symb = valueFrom(reply) ?? 0
  }

  const go_pay = exclusive(async () => {
    const { payType: way } = state
    if (!way) return void showToast('请选择支付方式')
    const { outcome } = await coverBriefly(() =>
      checkout({
        subject: activity.id,
        way,
        createOrder: (payType) => aaPay({ activityId: activity.id, payType }),
      }),
    )
    if (outcome !== 'paid') return
    void showToast('支付成功')
    await activity.getactivity()
    state.aapay = false
  })

  return reactive({ ...toRefs(state), methods, askPayment, go_pay })
}

export type AaPayment = ReturnType<typeof useAaPayment>
