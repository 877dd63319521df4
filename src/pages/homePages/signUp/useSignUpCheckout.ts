import { aaActPayBond, activity_details } from '@/api/activity'
import { PAYMENT } from '@/common/enums'
import { events } from '@/common/events'
import type { PayWay } from '@/common/pay'
import { uma } from '@/common/services'
import { showToast } from '@/common/util'
import { friendsOrder, depositOrderOf, membersOrder, signUpOrder } from '@/components/activity/activityOrders'
import { onReady, preparePage, preparePages } from '@/host'
import { useCheckout } from '@/libs/checkout'
import { exclusive } from '@/libs/exclusive'
import { money } from '@/libs/money'
import { usePage } from '@/libs/page'
import { replyOf } from '@/libs/request'
import { getStorage, setStorage } from '@/platform/storage'
import { useMarkStore } from '@/store/modules/mark'
import { useUserStore } from '@/store/modules/user'
import type { Ask } from './sign-up-dialogs.vue'
import { type OrderParams, SIGN_UP_TYPES, getSignUpRequestParams, sendOrder } from './signUpOrder'
import { INSURANCE } from './signUpPrice'
import { signUpRoad } from './signUpRoad'
import { usePlaces } from './usePlaces'
import type { SignUp } from './useSignUp'

const SUCCESS_PAGE = '/pages/homePages/after-sigup'
const ORDERS = { default: signUpOrder, hang: friendsOrder, era: membersOrder }

interface Overlays {
  ask: Ask
  paySheet: { open: () => void; close: () => void }
}

/** From the filled form to the paid place. */
export function useSignUpCheckout(signUp: SignUp, { ask, paySheet }: Overlays) {
  const { import_type, activity, balances, form, friends, members, pack } = signUp
  const user = useUserStore()
  const mark = useMarkStore()
  const page = usePage()
  const { checkout, mayBePaid } = useCheckout(ORDERS[import_type])
  const deposit = useCheckout(depositOrderOf(SIGN_UP_TYPES[import_type]))

  const places = usePlaces(signUp, { ask, areHeld: () => mayBePaid(purchase()), closeSheet: paySheet.close })

  onReady(() => void preparePages('/pages/otherPages/xy', SUCCESS_PAGE))

  /** Decides how this sign-up is paid, and goes that way. */
  async function beforePay() {
    // Filling the card makes him a member: nobody is sent to fill it twice.
    if (activity.details.bondWay && !activity.details.isClubMember) {
      if (!(await activity.reloadStanding())) return
      void balances.card.reload()
    }
    const isPaidNow = activity.isAaSystem || activity.paymentType === PAYMENT.prepaid
    const symb = isPaidNow ? await balances.card.need() : 0
    const signUserAvailableAmount = isPaidNow ? await balances.wallet.need() : 0
    if (symb === undefined || signUserAvailableAmount === undefined) return
    const {
      payType,
      due = 0,
      step,
    } = signUpRoad({
      details: activity.details,
      price: signUp.price,
      symb,
      signUserAvailableAmount,
      isUseQuity: pack.newUserEquityForm.isUseQuity,
      isCmbUse: signUp.isCmbUse,
    })
    form.chosenWay = payType
    if (step === 'paySheet') return paySheet.open()
    if (step === 'order') return toPay(payType)
    if (step === 'recharge') return (await ask('bondPop')) && toRecharge(due)
    if (step === 'rechargeCard') return (await ask('goClubRecPop')) && goClubRec()
    if (!(await ask('aaPayTipsPop')) || !(await isAsRead())) return
    return step === 'notes' ? toPay(payType) : payBond(due)
  }

  /** He may have taken his time over a sheet or a notice. */
  const isAsRead = async () => (await places.loadPlaces()) && (await places.isWaitingAccepted()) && places.isPriceSeen()

  const payChosen = exclusive(async () => (await isAsRead()) && toPay(signUp.price.payType))

  async function toPay(way: PayWay) {
    // He may have left while the form was checked.
    if (!page.isTop) return
    const { insuranceStatus } = signUp.price
    if (insuranceStatus === INSURANCE.byCard && !(await ask('insuranceStatusPop1'))) return
    if (insuranceStatus === INSURANCE.closed && !(await ask('insuranceStatusPop2'))) return
    const params = getSignUpRequestParams(signUp)
    const { outcome } = await checkout({
      ...purchaseOf(params),
      way,
      isSettledByServer: activity.paymentType !== PAYMENT.prepaid || import_type === 'era',
      // Club members are refused once they are there; friends would be there twice.
      isRepeatable: import_type === 'era' || (isFree() && !friends.hangPeopleDetails.length),
      createOrder: (payType) => sendOrder(signUp, { ...params, payType }),
    })
    if (outcome === 'paid') await finish(params)
    // The activity then shows him as not signed up.
    else if (outcome === 'cancelled') events.emit('activity_details-isCancelPay', activity.id)
    // The price may have changed since the form was opened: he then sees the one that he pays.
    else if (outcome === 'refused') void activity.reloadStanding(replyOf)
  }

  /** Nothing is due yet, or at all. */
  function isFree() {
    const { isFreeAct, earnestMoney } = signUp.price
    if (activity.paymentType === PAYMENT.prepaid) return isFreeAct
    return !earnestMoney && !pack.newUserEquityForm.isBuyQuity
  }

  /** A prepayment that the wallet does not cover: WeChat pays all of it. */
  async function payBond(due: number) {
    const params = getSignUpRequestParams(signUp)
    const { outcome } = await deposit.checkout({
      ...purchaseOf(params),
      way: 'weChat',
      createOrder: (payType) => aaActPayBond({ ...params, payType, payAmount: money.text(due) }),
    })
    if (outcome !== 'paid') return
    void showToast('充值成功')
    await showOutcome()
  }

  const purchase = () => ({ subject: activity.id, about: members.chosen.map(({ userId }) => userId) })

  /** With another choice of people an earlier payment is not this one, however it was paid. */
  function purchaseOf({ payType: _, payAmount: __, ...people }: OrderParams) {
    return { ...purchase(), form: people }
  }

  /** Somebody may have been quicker: the server knows who has a place. */
  async function isWaiting() {
    if (import_type !== 'default') return false
    const now = await replyOf(activity_details({ activityId: activity.id }))
    return Boolean(now ? now.curIsSubstitute : activity.isSubstitute)
  }

  async function finish({ isBuyNewCard }: OrderParams) {
    void user._getuserinfo()
    const isSubstitute = await isWaiting()
    paySheet.close()
    if (isSubstitute) return substitution()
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

  /** A message may have opened a page over this one meanwhile: then it follows when the user is back. */
  async function showSuccess(status = 0) {
    if (!(await page.whenSeen())) return
    if (await page.wait(preparePage(SUCCESS_PAGE))) return page.replace(SUCCESS_PAGE, { id: activity.id, status })
    // Its code did not come: who has paid must not read of a failure.
    await page.say('报名成功')
    await returnToActivity()
  }

  const showOutcome = async () => ((await isWaiting()) ? substitution() : showSuccess())

  const returnToActivity = () => page.returnTo('/pages/homePages/activity_details', { id: activity.id })

  /** Back to the activity however the notice is closed: the sign-up is done. */
  async function substitution() {
    if (!getStorage('isPopAllelic') && (await ask('allelicPop', 'cancel'))) setStorage('isPopAllelic', 1)
    await returnToActivity()
  }

  /** The recharge page pays the deposit and sends the order that it is given. */
  async function toRecharge(due: number) {
    const keys = { importType: 'signUp', bondMoney: money.text(due) } as const
    if (await page.open('/pages/mePages/wallet-recharge', keys, getSignUpRequestParams(signUp))) await showOutcome()
  }

  /** The user then submits again. */
  async function goClubRec() {
    await page.open('/pages/clubPages/balance_recharge', { id: activity.details.clubId })
    void balances.card.reload()
  }

  return { beforePay, toPay, payChosen, places }
}
