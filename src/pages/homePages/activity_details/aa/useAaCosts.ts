import { markRaw, reactive, toRefs } from 'vue'
import { type AaCosts as SentCosts, activity_details, initAAPayCost } from '@/api/activity'
import { getReceivePaymentInfo } from '@/api/common'
import { PAYMENT } from '@/common/enums'
import { currentPosition } from '@/common/searchScope'
import { showToast } from '@/common/util'
import { usePageWindow } from '@/host'
import { useChange } from '@/libs/change'
import { startEdit } from '@/libs/edits'
import { exclusive } from '@/libs/exclusive'
import { money } from '@/libs/money'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import type { Activity } from '@/components/activity/activityDetails'

type CostForm = Omit<SentCosts, 'activityId'> &
  Record<'placeCount' | 'applianceCount', number> &
  Record<CountedFee['fee'] | 'otherCost', number | '' | null>

/** A fee that is paid more than once, such as for each court. */
export interface CountedFee {
  fee: 'unitPlaceCost' | 'unitApplianceCost'
  count: 'placeCount' | 'applianceCount'
  /** Said to those who count before they name the fee. */
  missing: string
}

/** What a finished activity has cost, and its collection from those who took part. */
export function useAaCosts(activity: Activity) {
  const { id } = activity
  const page = usePage()
  const sendCosts = useChange({ send: initAAPayCost, onRefused: activity.getactivity })
  const pageWindow = usePageWindow()
  const state = reactive({
    receipt_query: newForm(),
    selectFantasyWayPop: false,
  })

  /** Who has to pay, and who has paid. */
  const payers = useRecord(() => getReceivePaymentInfo({ activityId: id }))

  let knownCosts = ''
  let edit = startEdit(newForm())

  /** What he has typed, and what colleagues have entered meanwhile. */
  function withOthers(form: CostForm, now: CostForm) {
    const costs = edit(form, now)
    return { ...costs, totalCost: totalOf(costs) }
  }

  /** Costs that are new fill the form: what he has typed since outlives a reload. */
  function takeCosts() {
    const { isOver, isNotify, aaActivityCostDo } = activity.details
    if (!isOver || !isNotify || !activity.isCanManageAct) return
    const costs = JSON.stringify(aaActivityCostDo ?? {})
    if (costs !== knownCosts) {
      const now = formOf(aaActivityCostDo)
      state.receipt_query = withOthers(state.receipt_query, now)
      edit = startEdit(now)
    }
    knownCosts = costs
    void payers.reload()
  }

  function enterFee(fee: CountedFee['fee'] | 'otherCost', amount: number | '') {
    state.receipt_query[fee] = amount
    getTotal()
  }

  const getTotal = () => (state.receipt_query.totalCost = totalOf(state.receipt_query))

  function changeCount({ fee, count, missing }: CountedFee, step: 1 | -1) {
    const form = state.receipt_query
    if (activity.isSendPayNotify) return
    // A fee that was typed and deleted again counts as named.
    if (form[fee] === null) return showToast(missing)
    if (form[count] + step < 1) return showToast('数量低于范围～')
    form[count] += step
    getTotal()
  }

  /** "一键收款", and "收款明细" once the requests to pay have gone out. */
  const toPayers = exclusive(async () => {
    const { paymentType, receiveStatus } = activity.details
    const isPublisher = Number(activity.isCanManageAct)
    if (paymentType === PAYMENT.settledLater) return toSettlement()
    if (activity.isSendPayNotify) {
      return page.open('/pages/mePages/payers', { type: receiveStatus, isPublisher, id })
    }
    const costs = state.receipt_query
    if (!isEntered(costs)) return askForCosts()
    const now = await page.wait(activity_details({ activityId: id, ...currentPosition() }))
    if (!now) return
    if (await sendCosts({ activityId: id, ...withOthers(costs, formOf(now.aaActivityCostDo)) })) {
      edit = startEdit(costs)
      await page.open('/pages/mePages/payers', { id, isPublisher })
    }
  })

  function toSettlement() {
    if (!activity.isSendPayNotify) return (state.selectFantasyWayPop = true)
    return page.open('/pages/activityPages/fantasy_payment_details', { activityId: id })
  }

  function askForCosts() {
    void showToast('请先计算活动费用')
    pageWindow.scroller?.querySelector('#activityCost')?.scrollIntoView({ behavior: 'smooth' })
  }

  const affirmFantasyWay = (type: number) =>
    page.open('/pages/activityPages/send_fantasy_payment', { type, activityId: id })

  activity.onFresh(takeCosts)

  return reactive({ ...toRefs(state), payers: markRaw(payers), enterFee, changeCount, toPayers, affirmFantasyWay })
}

function formOf(costs?: object | null) {
  const form = newForm()
  const known = Object.entries(costs ?? {}).filter(([name]) => name in form)
  return { ...form, ...Object.fromEntries(known) } as CostForm
}

function totalOf({ placeCount, unitPlaceCost, applianceCount, unitApplianceCost, otherCost }: CostForm) {
  const places = money.multiply(placeCount, unitPlaceCost)
  const appliances = money.multiply(applianceCount, unitApplianceCost)
  return money.round(money.add(places, appliances, otherCost))
}

/** An evening may have cost nothing: who typed a 0 collects nothing, and all deposits go back. */
const isEntered = ({ unitPlaceCost, unitApplianceCost, otherCost }: CostForm) =>
  [unitPlaceCost, unitApplianceCost, otherCost].some((fee) => typeof fee === 'number')

function newForm(): CostForm {
  return {
    unitPlaceCost: null,
    placeCount: 1,
    unitApplianceCost: null,
    applianceCount: 1,
    otherCost: null,
    otherCostRemark: '',
    totalCost: 0,
  }
}

export type AaCosts = ReturnType<typeof useAaCosts>
