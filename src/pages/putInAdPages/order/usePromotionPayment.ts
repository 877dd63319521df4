import { computed, ref, watch } from 'vue'
import { getActivityBaseInfo } from '@/api/activity'
import { payPromotionOrder, queryPromotionOrderInfo, type UnpaidPromotionOrder } from '@/api/promotion'
import { type Code, ORGANIZER, PROMOTION } from '@/common/enums'
import type { PayWay } from '@/common/pay'
import type { Id } from '@/common/request'
import { reLaunch } from '@/common/util'
import type { PayMethod } from '@/components/ly-ui/pay-sheet.vue'
import { PROMOTION_STATUS_TEXTS } from '@/components/order/promotions'
import { usePromotionBalance } from '@/components/wallet/promotionBalance'
import { onLoad, onShow, onUnload } from '@/host'
import { useCheckout } from '@/libs/checkout'
import { exclusive } from '@/libs/exclusive'
import { money } from '@/libs/money'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { replyOf } from '@/libs/request'
import { type DiscountDetails, hasClubDiscount } from '../booking/amounts'
import { forgetOrder, leaveOrder, openPromotions, placementOrder, purchaseOf } from '../booking/unpaidOrder'

const UNION_OFFER = '满100元减10元，最多参与2次'

interface Placement {
  orderId: Id
  proType: Code<typeof PROMOTION>
  activityId?: Id
}

/** An order for promotion that waits for its payment. Who leaves without paying gives it up. */
export function usePromotionPayment({ orderId, proType, activityId }: Placement) {
  const page = usePage()
  const { checkout, isPaidByNow, mayBePaid } = useCheckout(placementOrder)
  const purchase = purchaseOf(orderId)
  const isActivity = proType === PROMOTION.activity

  const order = useRecord(() => queryPromotionOrderInfo({ orderId }))
  const isPaying = ref(false)
  const chosenWay = ref<PayWay>()
  let isPaid = false

  /* What the club has paid in for promotions pays for its activities, and some clubs get a discount for that. */

  const details = computed((): Partial<UnpaidPromotionOrder> => order.record.value ?? {})
  const clubDiscount = computed(() => {
    const { clubInsureEquityDiscount, clubInsureEquityLevel, clubInsureEquitySubLevel } = details.value
    return hasClubDiscount(proType, clubInsureEquityLevel, clubInsureEquitySubLevel)
      ? clubInsureEquityDiscount
      : undefined
  })
  /** For who pays in another way, without the club's discount. */
  const fullPrice = computed(() => {
    const { payAmount = 0 } = details.value
    return clubDiscount.value ? money.round(money.divide(money.multiply(payAmount, 10), clubDiscount.value)) : payAmount
  })
  const price = computed((): DiscountDetails => {
    const { payAmount = 0, lineAmount = 0 } = details.value
    return {
      originalPrice: lineAmount,
      limitDiscountPrice: money.subtract(lineAmount, fullPrice.value),
      isUseClubDiscount: Boolean(clubDiscount.value),
      clubDiscount: clubDiscount.value,
      payAmount,
    }
  })
  const { clubId, askClub, rows, isCovering, isShort } = usePromotionBalance(() => price.value.payAmount)
  /** A balance that covers the order pays for it, unless the user chooses otherwise. */
  const payType = computed<PayWay>({
    get: () => chosenWay.value ?? (order.record.value && isCovering.value ? 'promotion' : 'weChat'),
    set: (way) => void (chosenWay.value = way),
  })
  const payPrice = computed(() => (payType.value === 'promotion' ? price.value.payAmount : fullPrice.value))

  const methods = computed((): PayMethod[] => [
    ...rows.value,
    { way: 'weChat' },
    ...(isActivity ? [{ way: 'unionPay' as const, note: UNION_OFFER }] : []),
    ...(proType === PROMOTION.coach ? [] : [{ way: 'wallet' as const }]),
  ])

  async function findClub() {
    if (!isActivity || !activityId || clubId.value) return
    const activity = await replyOf(() => getActivityBaseInfo({ activityId }))
    if (activity?.organizeType !== ORGANIZER.club || !activity.clubId) return
    await askClub(activity.clubId)
  }

  async function fillUp() {
    const question = { title: '温馨提示', yes: '去充值', no: '关闭' }
    if (!(await page.ask('推广余额不足，请先充值或\n选择其他付款方式', question))) return
    void page.open('/pages/clubPages/club_promotion_balance_recharge', { clubId: clubId.value! })
  }

  const pay = exclusive(async () => {
    if (payType.value === 'promotion' && isShort.value) return void fillUp()
    const { outcome } = await checkout({
      ...purchase,
      form: purchase,
      way: payType.value,
      createOrder: (code) => payPromotionOrder({ payType: code, orderId }),
      // The program of union pay tells nothing: only one that did not open ends so.
      cancelText: payType.value === 'unionPay' ? '支付失败' : undefined,
    })
    if (outcome === 'paid') await finish()
    if (outcome === 'refused') await load()
  })

  function endOrder() {
    isPaid = true
    forgetOrder()
  }

  async function finish() {
    endOrder()
    isPaying.value = false
    await page.say('支付成功')
    if (proType === PROMOTION.brand) void reLaunch('/pages/putInAdPages/upload_material')
    else void openPromotions()
  }

  /** It was paid on another phone: then nothing is due any more. */
  async function load() {
    await order.reload()
    if (!PROMOTION_STATUS_TEXTS[order.record.value?.orderStats ?? 0]) return
    endOrder()
    void page.replace('/pages/putInAdPages/promotion_act_order', { id: orderId })
  }

  onLoad(() => {
    void load()
    void findClub()
  })
  // Without a reply before, he would pay the full price.
  watch(isPaying, (isOpen) => isOpen && void findClub())
  onShow(async (why) => {
    if (why === 'first' || pay.isBusy) return
    // He may have filled it up meanwhile.
    if (clubId.value) void askClub(clubId.value)
    // Or paid in a program that tells nothing.
    if (mayBePaid(purchase) && (await isPaidByNow(purchase))) await finish()
  })
  onUnload(() => {
    // Once his session has ended he can't give it back, nor can who signs in next: it runs out.
    if (!isPaid && !page.isLocked) leaveOrder(orderId, mayBePaid(purchase))
  })

  return { order, price, fullPrice, payPrice, payType, methods, isPaying, pay }
}
