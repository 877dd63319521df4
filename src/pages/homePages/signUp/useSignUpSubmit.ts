/*
 * Takes a sign-up from the press of the button to the payment, or stops at the first thing in the
 * way. One guarded function asks for the agreement and the notice, waits for what the price and
 * the places depend on, and then runs the checks of the current mode. A check returns the text of
 * its refusal or undefined, and the guarded function shows that text. Only somebody who signs up
 * himself passes through the saving of the profile; the other modes go straight on to pay.
 */
import { ORGANIZER } from '@/common/enums'
import { showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { isEmptyNotZero } from '@/libs/tool'
import type { Ask } from './sign-up-dialogs.vue'
import { checkRemarks, ruleEraListRemark, ruleInsureAndRname, sigupVerify, verifyProjects } from './signUpChecks'
import type { SignUp } from './useSignUp'
import type { useSignUpCheckout } from './useSignUpCheckout'

type Checkout = Pick<ReturnType<typeof useSignUpCheckout>, 'beforePay' | 'toPay' | 'places'>

/** The button "提交报名": what is checked, in this order, before anybody pays. */
export function useSignUpSubmit(signUp: SignUp, { beforePay, toPay, places }: Checkout, ask: Ask) {
  const { import_type, activity, form, friends, groups, members, pack, profile, projects } = signUp

  const subSigup = exclusive(async () => {
    // The answer is not looked at: the user has to submit again once the box is ticked.
    if (!form.isCheckoutXY) return ask('signTips')
    if (hasNotice() && !(await ask('applyNoticePop'))) return
    if (!(await isPriceKnown()) || !(await places.loadPlaces())) return
    // The table holds the functions themselves, and only the one picked by the mode is called.
    const refusal = { default: checkOwn, hang: checkFriends, era: checkMembers }[import_type]()
    if (refusal) return void showToast(refusal)
    if (!(await places.isWaitingAccepted())) return
    if (import_type === 'default') return submitOwn()
    return import_type === 'era' ? toPay(signUp.price.payType) : beforePay()
  })

  /** What did not load is asked for once more; without a reply the user has been told. */
  async function isPriceKnown() {
    // Projects are needed for athletics only. The chain below stops at the first part that fails,
    // so later ones are not asked for in vain.
    const hasProjects = !activity.isAthletics || Boolean(await projects.needProjects())
    return hasProjects && (await activity.isInsuranceSettled()) && (await signUp.isZoneSettled()) && pack.isSettled()
  }

  /** Only pro clubs have one. */
  function hasNotice() {
    const { organizeType, organizerInfoDto, applyNotice } = activity.details
    return import_type !== 'era' && organizeType === ORGANIZER.club && organizerInfoDto?.isPro && applyNotice
  }

  function checkOwn() {
    // The first refusal wins. `??` passes on only after undefined or null, so a check that
    // returned false or an empty text would end the chain.
    return (
      checkPlace({ level: profile.level, sex: profile.sex }) ??
      ruleInsureAndRname(form.sportInsureInfo, identityRules()) ??
      checkTeam() ??
      checkProfile()
    )
  }

  /** Athletics ask everybody who he is, insured or not. */
  function identityRules() {
    const { isRealName, isBuyInsure } = activity.details
    // With `isBuyInsure` 0 an athletics activity still gives `0 || true`, and the identity is
    // checked as if insured.
    return { isRealName, isBuyInsure: isBuyInsure || activity.isAthletics }
  }

  // Without a signer, as for a list of members, the user's own level and sex play no part.
  function checkPlace(signer?: { level: number | string | null; sex: number | null }) {
    if (activity.isAthletics) {
      return verifyProjects(projects.trackActMemberProjectDoList, projects.projectsInfo)
    }
    const group = groups.checkedGroup
    // Without a chosen group nothing is counted, and `sigupVerify` gets undefined for both.
    return sigupVerify(group, group && groups.countMember(group), signer)
  }

  const checkTeam = () => (signUp.isTeamSigup && !form.teamName ? '请输入队伍名' : undefined)

  /** Athletics knows no levels. */
  function checkProfile() {
    // A sex of 0 is a real value, so a plain `!profile.sex` would refuse it. A level of 0 does
    // count as missing.
    if (!isEmptyNotZero(profile.sex)) return '请选择性别'
    if (!profile.level && !activity.isAthletics) return '请选择级别'
  }

  const checkFriends = () => (friends.hangPeopleDetails.length ? undefined : '挂人信息不能为空')

  function checkMembers() {
    const refusal = checkPlace()
    if (refusal) return refusal
    if (!members.chosen.length) return '请选择用户列表'
    return activity.memberRemarkList.length ? ruleEraListRemark(members.chosen) : undefined
  }

  /** The profile keeps what it lacked, also when the sign-up goes no further. */
  async function submitOwn() {
    // Comes before the remarks, so a refusal there leaves the sex saved, and the next submit calls
    // this again.
    if (!(await profile.saveSex())) return
    const refusal = checkRemarks(activity.memberRemarkList)
    if (refusal) return void showToast(refusal)
    await profile.saveLevel()
    const isDepositNews = activity.isAaSystem && !activity.isSubstitute && pack.newUserEquityForm.isUseQuity
    // Asked only if a deposit is due and a right is used for an AA place that is not a
    // substitute's. A no ends here without payment, though the profile is saved by now.
    if (isDepositNews && signUp.price.earnestMoney && !(await ask('freeApplyTipsPops'))) return
    await beforePay()
  }

  return subSigup
}
