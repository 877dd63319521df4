/*
 * Leads a buyer to the insurance that fits the activity, and shows the policies that are already
 * there. The activity's details are read at the moment of a tap, so a refreshed activity changes
 * the way taken. The organiser's insurance passes through a question first, and its purchase is
 * put together from the same details. Policies are loaded apart from the activity and opened one
 * at a time.
 */
import { computed, reactive, ref } from 'vue'
import { type InsurancePolicy, getInsuranceList, policyQuery } from '@/api/insurance'
import { listOf } from '@/common/request'
import { onShow } from '@/host'
import { buyClubInsurance, crowdFor } from '@/components/insurance/clubInsurance'
import { exclusive } from '@/libs/exclusive'
import { openFile } from '@/libs/files'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import type { Activity } from '@/components/activity/activityDetails'
import { isClubInsuranceOffered, isInsuranceOffered } from './insuranceOffers'

const WEB_PAGE = 1
/** Days that the partner's insurance for one activity holds. */
const ONCE = 1

/** The insurances of an activity: to buy one, and to see the policies. */
export function useActivityInsurance(activity: Activity) {
  const page = usePage()
  const { id: activityId } = activity
  const policyPop = ref(false)
  const policies = useRecord(() => getInsuranceList({ activityId }), { isUnseen: true })
  // The question and the purchase both read this value, so the size that is offered is also the
  // size that is ordered.
  const personcnt = computed(() => crowdFor(Number(activity.details.needMemberNum)))

  function buyInsurance() {
    const { details, isCanManageAct } = activity
    const { isOpenClubInsure, insurePlanId, isBuyInsure } = details
    // The order matters: an activity with `isOpenClubInsure` goes to its plan and is not asked
    // about the organiser's insurance again. The general page is left for whatever fits neither
    // case.
    if (isOpenClubInsure) {
      return page.open('/pages/insurancePages/manager_insurance_info', { activityId, insurePlanId })
    }
    if (isClubInsuranceOffered(details, isCanManageAct)) return offerClubInsurance()
    return page.open('/pages/homePages/insurance_buy', { id: activityId, isBuyInsure })
  }

  /** For its organiser. */
  async function offerClubInsurance() {
    const text = `该活动还没有保险保障，建议您投保主理人险，组织活动更安心\n\n本场活动设置报名人数${activity.details.needMemberNum}，可投保【1次（4小时）/人数规模${personcnt.value}人及以下】主理人险次包`
    // Any falsy answer ends here, without a purchase and without falling back to the general page.
    if (await page.ask(text, { title: '温馨提示', yes: '投保主理人险' })) return goClubInsure()
  }

  // The activity holds its times to the minute, so `:00` is added: `2026-12-23` and `19:00` become
  // `2026-12-23 19:00:00`.
  function goClubInsure() {
    const { clubId, organizerName, activityDate, startTime, endDate, endTime, activityTitle } = activity.details
    const purchase = { clubid: clubId!, clubname: organizerName!, personcnt: personcnt.value }
    return buyClubInsurance(purchase, {
      enddate: `${endDate} ${endTime}:00`,
      startdate: `${activityDate} ${startTime}:00`,
      ensureday: ONCE,
      sportname: activityTitle!,
      sportid: activityId,
    })
  }

  // The policy is looked up by its bill at each tap. Its type decides between a page of the app,
  // which gets the bill's id, and a file, which is opened from the policy's own address.
  const getInsureFile = exclusive(async ({ outBillId }: InsurancePolicy) => {
    const policy = await page.wait(policyQuery({ outBillId }))
    if (!policy) return
    if (policy.type === WEB_PAGE) return page.open('/pages/homePages/warranty_webView', { outBillId })
    await openFile(policy.policyUrl)
  })

  // Who comes back may have bought one.
  onShow(policies.reload)

  return reactive({
    policyPop,
    insureList: computed(() => listOf(policies.record.value)),
    showBuyInsuranceBtn: computed(() => isInsuranceOffered(activity.details, activity.isCanManageAct)),
    buyInsurance,
    seePolicy: () => (policyPop.value = true),
    getInsureFile,
  })
}

export type ActivityInsurance = ReturnType<typeof useActivityInsurance>
