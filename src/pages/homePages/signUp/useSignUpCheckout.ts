import { aaActPayBond, cancelApplyWithoutPay } from '@/api/activity'
import { getStatus } from '@/api/common'
import { PAYMENT } from '@/common/enums'
import { type PayOrderParams, defaultPayType } from '@/common/pay'
import { uma } from '@/common/services'
import { navigateBack, navigateTo, redirectTo, showToast } from '@/common/util'
import { getCurrentPages } from '@/host'
import { useCheckout } from '@/libs/checkout'
import { exclusive } from '@/libs/exclusive'
import { money } from '@/libs/money'
import { replyOf } from '@/libs/request'
import { getStorage, setStorage } from '@/platform/storage'
import { useMarkStore } from '@/store/modules/mark'
import { useUserStore } from '@/store/modules/user'
import type { Ask } from './sign-up-dialogs.vue'
import { type OrderParams, getSignUpRequestParams, isSignedUp, sendOrder } from './signUpOrder'
import { INSURANCE, PAY } from './signUpPrice'
import { signUpRoad } from './signUpRoad'
import type { SignUp } from './useSignUp'

const SUCCESS_PAGE = '/pages/homePages/after-sigup'
/** The ways to pay that the phone takes part in, in the codes of the orders. */
const CLIENT_PAY_TYPES: Record<number, number> = { [PAY.weChat]: 0, [PAY.alipay]: 4, [PAY.unionPay]: 8 }
/** Any code that the phone takes no part in. */
const BY_SERVER = PAY.wallet
const PURPOSES = { default: 'signUp', hang: 'friends', era: 'members' } as const

interface Overlays {
  ask: Ask
  paySheet: { open: () => void; close: () => void }
}

/** From the filled form to the paid place. */
export function useSignUpCheckout(signUp: SignUp, { ask, paySheet }: Overlays) {
  const { import_type, activity, form, friends } = signUp
  const user = useUserStore()
  const mark = useMarkStore()
  const { checkout } = useCheckout()

  /** Decides how this sign-up is paid, and goes that way. */
  async function beforePay() {
    const {
      payType,
      due = 0,
      step,
    } = signUpRoad({
      import_type,
      details: activity.details,
      price: signUp.price,
      friendCount: friends.hangPeopleDetails.length,
      symb: signUp.balances.symb,
      signUserAvailableAmount: signUp.balances.signUserAvailableAmount,
      isUseQuity: form.newUserEquityForm.isUseQuity,
      isCmbUse: signUp.isCmbUse,
    })
    form.payType = payType
    if (step === 'paySheet') return paySheet.open()
    if (step === 'order') return toPay(payType)
    if (step === 'recharge') return (await ask('bondPop')) && toRecharge(due)
    if (step === 'rechargeCard') return (await ask('goClubRecPop')) && goClubRec()
    if (!(await ask('aaPayTipsPop'))) return
    return step === 'notes' ? toPay(payType) : payBond(due)
  }

  const toPay = exclusive(async (payType: number) => {
    const { insuranceStatus } = signUp.price
    if (insuranceStatus === INSURANCE.byCard && !(await ask('insuranceStatusPop1'))) return
    if (insuranceStatus === INSURANCE.closed && !(await ask('insuranceStatusPop2'))) return
    const params = getSignUpRequestParams(signUp, payType)
    const isByPhone = activity.paymentType === PAYMENT.prepaid && import_type !== 'era' && payType in CLIENT_PAY_TYPES
    const { outcome, order } = await checkout({
      createOrder: () => sendOrder(signUp, params),
      isSettled: isByPhone ? undefined : () => isSignedUp(signUp, params),
      payType: isByPhone ? CLIENT_PAY_TYPES[payType] : BY_SERVER,
      getStatus,
      purchase: purchaseOf(params),
    })
    if (outcome === 'paid') await finish(params)
    else if (outcome === 'cancelled') await giveUp(order as PayOrderParams)
  })

  /** A prepayment that the wallet does not cover: WeChat pays all of it. */
  async function payBond(due: number) {
    const params = getSignUpRequestParams(signUp)
    const { outcome } = await checkout({
      createOrder: () => aaActPayBond({ ...params, payType: defaultPayType(), payAmount: money.text(due) }),
      payType: defaultPayType(),
      getStatus,
      purchase: purchaseOf(params),
    })
    if (outcome !== 'paid') return
    void showToast('充值成功')
    await showSuccess()
  }

  /** What the guard against paying twice compares: who signs up for what, however he pays. */
  function purchaseOf({ payType: _, payAmount: __, ...people }: OrderParams) {
    return { activityId: activity.id, purpose: PURPOSES[import_type], form: people }
  }

  async function finish({ isBuyNewCard }: OrderParams) {
    void user._getuserinfo()
    paySheet.close()
    if (import_type === 'default' && activity.isSubstitute) return substitution()
    trackSuccess('Um_Event_SignUpSuccess')
    if (isBuyNewCard) trackSuccess('Um_Event_OpenFreeBag')
    await showSuccess(signUp.price.insuranceStatus)
  }

  function trackSuccess(event: string) {
    uma.trackEvent(event, {
      Um_key_ActName: activity.details.activityTitle,
      Um_key_Channel: mark.isScanFreeClubenter ? '扫俱乐部码' : '其它',
    })
  }

  const showSuccess = (status = 0) => redirectTo(SUCCESS_PAGE, { id: activity.id, status })

  /** Back to the activity however the notice is closed: the sign-up is done. */
  async function substitution() {
    if (!getStorage('isPopAllelic') && (await ask('allelicPop', 'cancel'))) setStorage('isPopAllelic', 1)
    await navigateBack()
  }

  /** The activity below this page then shows the viewer as not signed up. */
  async function giveUp({ orderSn }: PayOrderParams) {
    const below = getCurrentPages().at(-2)
    if (below) below.page.isCancelPay = true
    if (import_type === 'default') await replyOf(cancelApplyWithoutPay({ orderSn }))
  }

  /** The recharge page pays the deposit and sends the order that it finds here. */
  function toRecharge(due: number) {
    setStorage('signUpParams', getSignUpRequestParams(signUp))
    return navigateTo('/pages/mePages/wallet-recharge', { importType: 'signUp', bondMoney: money.text(due) })
  }

  /** Comes back by `getSignedWallet`; the user then submits again. */
  const goClubRec = () => navigateTo('/pages/clubPages/balance_recharge', { id: activity.details.clubId })

  return { beforePay, toPay, showSuccess }
}
