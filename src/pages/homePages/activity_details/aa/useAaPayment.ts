import { computed, reactive, toRefs, watch } from 'vue'
import { memberCardAmount } from '@/api/club'
import { aaPay, getStatus } from '@/api/common'
import { userWallet as loadWallet } from '@/api/wallet'
import { valueFrom } from '@/common/request'
import { showToast } from '@/common/util'
import type { PayMethod } from '@/components/ly-ui/pay-sheet.vue'
import { useCheckout } from '@/libs/checkout'
import { useBriefCover } from '@/libs/coverBriefly'
import { exclusive } from '@/libs/exclusive'
import { replyOf } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'

const WECHAT = 0
const CARD = 1
const WALLET = 3
const ALIPAY = 4

/** The viewer pays his share of what the activity has cost. */
export function useAaPayment(activity: Activity) {
  const { checkout } = useCheckout()
  const { coverBriefly } = useBriefCover()
  const state = reactive({
    aapay: false,
    payType: undefined as number | undefined,
    /** The balances of the club card and of the wallet. */
    symb: undefined as number | undefined,
    signUserAvailableAmount: undefined as number | undefined,
  })

  const isByCard = computed(() => activity.currUserInfo.curPayType === CARD)
  const methods = computed((): PayMethod[] => [
    ...(isByCard.value ? [{ value: CARD, name: '会员卡余额', mark: 'card' as const, balance: state.symb }] : []),
    { value: WALLET, name: '个人钱包', mark: 'wallet', balance: state.signUserAvailableAmount },
  ])

  // He pays as he did when he signed up, unless a share cannot be paid that way.
  watch(
    () => activity.currUserInfo,
    ({ curPayType }) => {
      state.payType = [WECHAT, CARD, WALLET, ALIPAY].find((type) => type === curPayType)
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
    const { payType } = state
    if (payType === undefined) return showToast('请选择支付方式')
    const { outcome } = await coverBriefly(() =>
      checkout({
        createOrder: () => aaPay({ activityId: activity.id, payType }),
        payType,
        getStatus,
        purchase: { activityId: activity.id, purpose: 'aaShare' },
      }),
    )
    if (outcome !== 'paid') return
    await showToast('支付成功')
    await activity.getactivity()
    state.aapay = false
  })

  return reactive({ ...toRefs(state), methods, askPayment, go_pay })
}

export type AaPayment = ReturnType<typeof useAaPayment>
