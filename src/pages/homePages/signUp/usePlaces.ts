import { showToast } from '@/common/util'
import { shieldTap } from '@/host'
import { replyOrNotice } from '@/libs/request'
import type { Ask } from './sign-up-dialogs.vue'
import type { SignUp } from './useSignUp'

interface Places {
  ask: Ask
  /** An order may hold the places already: they would be counted twice. */
  areHeld: () => boolean
  closeSheet: () => void
}

/**
 * Nobody pays for a place that he must wait for without knowing it, nor for another day than the one that he has read:
 * the last places may go, and the activity may move, while he fills in the form.
 */
export function usePlaces(signUp: SignUp, { ask, areHeld, closeSheet }: Places) {
  let accepted: number | undefined
  let seen = ''
  let time = ''
  const priceNow = () => `${signUp.price.pop.disCountPriceStr} ${signUp.price.earnestMoney}`

  /** What is free now, when, and at what price; false without an answer, or when another day does not suit him. */
  async function loadPlaces() {
    const { groups, activity, import_type } = signUp
    seen = priceNow()
    // Who signs himself up for an activity that was full by then has read so on the way here.
    accepted ??= import_type === 'default' && activity.details.isSubstitute ? 1 : 0
    time ||= groups.groupInfo.actTime
    return areHeld() || ((await groups.getApplyInfo(replyOrNotice)) && (await isTimeAccepted()) && hasGroups())
  }

  /** Whose group has gone meanwhile chooses anew: a friend in his form. */
  function hasGroups() {
    const { import_type, activity, groups, friends } = signUp
    const isOwnMissing = import_type === 'default' && !activity.isAthletics && !groups.checkedGroup
    const index = friends.hangPeopleDetails.findIndex((friend) => !groups.groupOf(friend))
    if (!isOwnMissing && index < 0) return true
    closeSheet()
    void showToast('请选择分组！')
    if (!isOwnMissing) void friends.edit_hange(index, friends.hangPeopleDetails[index]!)
    return false
  }

  async function isTimeAccepted() {
    const { actTime } = signUp.groups.groupInfo
    if (actTime === time) return true
    // Until when he can change his mind has moved, too.
    if (!(await signUp.activity.reloadStanding())) return false
    time = actTime
    return ask('timePop')
  }

  /** Asks whoever does not know yet that somebody has to wait. */
  async function isWaitingAccepted() {
    if (signUp.waitingCount <= (accepted ?? 0)) return true
    if (!(await ask('waitPop'))) return false
    accepted = signUp.waitingCount
    return true
  }

  /** For what is paid without another look at the price. */
  function isPriceSeen() {
    if (priceNow() === seen) return true
    void showToast('费用有变动，请确认后再提交')
    // The second of two quick taps would pay it unread.
    shieldTap(1000)
    return false
  }

  return { loadPlaces, isWaitingAccepted, isPriceSeen }
}
