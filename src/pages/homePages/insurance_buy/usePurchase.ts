/*
 * Drives the purchase of insurance for an activity: it loads the plans and the people, keeps what
 * the user chose, prices it and pays. Choosing a plan sets planId, from which both the plan and
 * its price follow; the amount is that price times the number of insured people. pay checks these
 * choices again before the checkout creates the order, and a paid order leads back to the
 * activity.
 */
import { computed, ref } from 'vue'
import { getActivityBaseInfo } from '@/api/activity'
import {
  type InsurancePlan,
  type InsuredPerson,
  createInsureOrder,
  getOrderStatus,
  getPayInfo,
  getPlanList,
  getWillInsuranceInfo,
} from '@/api/insurance'
import { PAYMENT } from '@/common/enums'
import { type Id, listOf } from '@/common/request'
import { showToast } from '@/common/util'
import { onShow } from '@/host'
import { type OrderKind, useCheckout } from '@/libs/checkout'
import { exclusive } from '@/libs/exclusive'
import { money, NO_PRICE } from '@/libs/money'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { hasPapers } from './insuredPerson'

const insuranceOrder: OrderKind = {
  name: 'insurance',
  codes: { weChat: 0 },
  getStatus: getOrderStatus,
  lead: (page, id) => page.returnTo('/pages/homePages/activity_details', { id }),
}

/** Insures the people of an activity: by its organiser all of them, else the user and his friends. */
export function usePurchase(activityId: Id) {
  const page = usePage()
  const { checkout } = useCheckout(insuranceOrder)

  const offer = useRecord(async () => {
    const plans = await getPlanList({ activityId })
    return plans && listOf(plans)
  })
  /** Who applies for it, and whom it covers. */
  const people = useRecord(
    async () => {
      const [activity, info] = await Promise.all([
        getActivityBaseInfo({ activityId }),
        getWillInsuranceInfo({ activityId }),
      ])
      // Both replies are needed: one tells who applies, the other who can be covered.
      if (!activity || !info) return null
      const { paymentType, isBuyInsure, isUnifyBuyInsure } = activity
      // A prepaid activity with isBuyInsure needs isUnifyBuyInsure as well; for other ways of
      // payment isBuyInsure is enough.
      const isClubAdminBuyAllInsurce = Boolean(isBuyInsure && (paymentType !== PAYMENT.prepaid || isUnifyBuyInsure))
      const members = listOf(info.insuredList)
      // Of five members with two lacking a name or a certificate number, three are insured and
      // leftOutCount is 2.
      const insuredList = members.filter(hasPapers)
      return { ...info, insuredList, leftOutCount: members.length - insuredList.length, isClubAdminBuyAllInsurce }
    },
    { isUnseen: true },
  )

  const planId = ref<number>()
  const chosenPeople = ref<InsuredPerson[]>([])

  // Looked up anew after each load: if the chosen plan is no longer offered this is undefined, and
  // pay asks for a choice again.
  const plan = computed(() => offer.record.value?.find(({ id }) => id === planId.value))
  const insuredList = computed(() => {
    const { isClubAdminBuyAllInsurce, insuredList: members = [] } = people.record.value ?? {}
    return isClubAdminBuyAllInsurce ? members : chosenPeople.value
  })

  /** Of the chosen plan: it may differ from the price in the list. */
  const price = useRecord(async () => (planId.value ? getPayInfo({ activityId, planId: planId.value }) : null))
  // Only an undefined unitAmount counts as unknown, so a price of 0 is still shown. With nobody
  // chosen yet the unit price is multiplied by 0.
  const payPrice = computed(() => {
    const { unitAmount } = price.record.value ?? {}
    return plan.value && unitAmount !== undefined
      ? money.text(money.multiply(unitAmount, insuredList.value.length))
      : '--'
  })

  // Choosing the same plan twice clears the choice. The price has to restart after planId is set,
  // because its loader reads planId and returns null without one.
  function choose({ id }: InsurancePlan) {
    planId.value = id === planId.value ? undefined : id
    void price.restart()
  }

  const pay = exclusive(async () => {
    if (!plan.value) return void showToast('请选择保险类型')
    if (!insuredList.value.length) return void showToast('请选择被保人列表')
    // The price may still be loading when the user pays, so it is awaited here; without it no
    // order is created.
    const known = await page.wait(price.need)
    if (!known) return
    if (known.unitAmount === undefined) return void showToast(NO_PRICE)
    const order = { activityId, planId: plan.value.id, insureDto: { insuredList: insuredList.value } }
    // The order without payType serves as the form; payType is added only when the checkout asks
    // for the order.
    const { outcome } = await checkout({
      subject: activityId,
      way: 'weChat',
      form: order,
      createOrder: (payType) => createOrder({ ...order, payType }),
    })
    if (outcome === 'paid') await finish()
  })

  /** Nothing can be bought twice meanwhile. */
  async function finish() {
    await page.say('支付成功')
    await page.returnTo('/pages/homePages/activity_details', { id: activityId })
  }

  // A reply that merely has the key errorMsg counts as refused, whatever its value. The message is
  // shown here and null returned, so the caller gets no order to pay.
  async function createOrder(order: Parameters<typeof createInsureOrder>[0]) {
    const reply = await createInsureOrder(order)
    if (!reply || !('errorMsg' in reply)) return reply
    void page.ask(reply.msg || '投保失败，请稍后重试', { title: '提示', no: '' })
    return null
  }

  // Also runs on coming back from another page, so plans and people are renewed while the choices
  // made so far stay.
  onShow(() => {
    void offer.reload()
    void people.reload()
  })

  return { offer, people, planId, insuredList, chosenPeople, payPrice, choose, pay }
}
