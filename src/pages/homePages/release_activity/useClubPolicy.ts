import { SPORT } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { buyClubInsurance, crowdFor } from '@/components/insurance/clubInsurance'
import { usePage } from '@/libs/page'
import { useSheet } from '@/libs/sheet'
import InsuranceAdvice from './insurance-advice.vue'
import { COVER, isAfterToday, isOnce } from './insuranceVerdict'
import { placesOf } from './record'
import type { PublishContext } from './usePublishForm'

/** What is asked about insurances before an activity is published, and the package that is offered after it. */
export function useClubPolicy({
  mode,
  info,
  offers,
  currentClub,
  held,
  slots,
  verdict,
  isFromTemplate,
  hasDeclinedPackage,
}: PublishContext) {
  const page = usePage()
  const adviseInsurance = useSheet(InsuranceAdvice)

  /** Who does not rely on them publishes without their list, too. */
  async function heldInsurances() {
    if (info.isOpenClubInsure) return held.need()
    await held.settled()
    return held.record.value ?? []
  }

  return {
    /** Frisbee is rough, and who publishes it from a template may have overlooked the insurance. */
    async isInsuranceSettled() {
      const isInsured = info.isBuyInsure || info.isOpenClubInsure
      if (!isSame(info.sportId, SPORT.frisbee) || !isFromTemplate.value || isInsured) return true
      const answer = await adviseInsurance()
      if (answer === 'affirm') info.isBuyInsure = 1
      return answer === 'cancel'
    },

    /** What becomes of the club's package for one activity: "buy" it, publish "without"; nothing to change the form first. */
    async decide() {
      if (!offers.value.clubInsurance || hasDeclinedPackage.value) return 'without'
      const insurances = await heldInsurances()
      if (!insurances) return
      if (!insurances.some(isOnce)) return 'without'
      if (verdict.value.checkInsuranceStatus === COVER.full && isAfterToday(slots.value)) return 'buy'
      const question = { title: '投保提示', yes: '修改活动', no: '取消投保' }
      const answer = await page.ask('您的活动不符合单次主理人险的投保条件', question)
      if (answer !== false) return
      hasDeclinedPackage.value = true
      return 'without'
    },

    /** For the activity that has been published. */
    async offer(id: Id) {
      const places = placesOf(info, mode)
      const personcnt = crowdFor(places)
      const text = `本场活动设置报名人数${places}，可投保【1次（4小时）/人数规模${personcnt}人及以下】主理人险次包`
      await page.ask(text, {
        title: '投保提示',
        yes: '去购买',
        no: '取消投保',
        isBinding: true,
        onYes() {
          const { startDate: startdate, endDate: enddate } = slots.value[0]!
          const { id: clubid, clubName: clubname } = currentClub.value!
          const terms = { startdate, enddate, ensureday: 1, sportname: info.activityTitle, sportid: id }
          return buyClubInsurance({ clubid, clubname, personcnt }, terms)
        },
      })
    },
  }
}
