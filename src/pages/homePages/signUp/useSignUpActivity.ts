import { computed, markRaw, reactive, watch } from 'vue'
import {
  type ActivityBaseInfo,
  type ActivityCurrUserData,
  type ActivityDetails,
  activity_details,
  getActivityBaseInfo,
  getDetailCurrUserData,
} from '@/api/activity'
import { getConfirmMemberInsure } from '@/api/insurance'
import { type Id, isSame } from '@/common/request'
import { useRecord } from '@/libs/record'
import { replyOrNotice } from '@/libs/request'
import { isAaSystem, isAthletics } from '@/components/activity/activityKinds'
import type { ActivityGroups } from '@/components/member/groupModule'
import { useRemarks } from './useRemarks'

/** The activity that somebody signs up for, and the viewer in it. Only this composable changes them. */
export function useSignUpActivity(id: Id, groups: ActivityGroups) {
  const query = { activityId: id }
  /** Only for the head of the page, which does without it. */
  const card = useRecord(() => activity_details(query))
  const insurance = useRecord(() => getConfirmMemberInsure(query))
  const { getActRemark, ...remarks } = useRemarks(id)

  /** All or nothing: a part that is missing would pass for no member price, no insurance or no question. */
  const rules = useRecord(async () => {
    void card.reload()
    const [details, currUserInfo, isInsuranceKnown, ...parts] = await Promise.all([
      getActivityBaseInfo(query),
      getDetailCurrUserData(query),
      insurance.reload(),
      groups.getApplyInfo(),
      getActRemark(),
    ])
    if (!details || !currUserInfo) return null
    // They answer false only when asking again may help.
    if (parts.includes(false) || (details.isBuyInsure && !isInsuranceKnown))
      throw new Error('a part of the sign-up did not come')
    const ownGroup = groups.groupInfo.list.find(({ groupId }) => isSame(groupId, details.curUserApplyGroupId))
    if (ownGroup) groups.checkGroupInfo = ownGroup
    return { details, currUserInfo }
  })
  const details = computed(() => rules.record.value?.details ?? ({} as ActivityBaseInfo))

  /** What his price goes by now; what he has filled in stays. `ask`: for a tap, one that tells him of a failure. */
  async function reloadStanding(ask = replyOrNotice) {
    const replies = Promise.all([getActivityBaseInfo(query), getDetailCurrUserData(query), insurance.reload()])
    const [now, currUserInfo] = (await ask(replies)) ?? []
    if (!now || !currUserInfo) return false
    rules.record.value = { details: now, currUserInfo }
    return true
  }

  // It closes some time before the start, so each choice of a group asks again.
  watch(
    () => groups.checkGroupInfo,
    () => rules.record.value && insurance.reload(),
  )

  return reactive({
    id,
    rules: markRaw(rules),
    reloadStanding,
    /** Empty until the rules are known. */
    details,
    currUserInfo: computed((): ActivityCurrUserData => rules.record.value?.currUserInfo ?? {}),
    card: computed((): Partial<ActivityDetails> => card.record.value ?? {}),
    ...remarks,
    getConfirmMemberInsure: insurance.reload,
    isInsuranceSettled: async () => !details.value.isBuyInsure || Boolean(await insurance.need()),
    buyInsureInfo: computed(() => insurance.record.value ?? {}),
    isSubstitute: computed(() => Boolean(details.value.isSubstitute || groups.isSignUserSubstitute)),
    paymentType: computed(() => details.value.paymentType),
    isAaSystem: computed(() => isAaSystem(details.value)),
    isAthletics: computed(() => isAthletics(details.value)),
  })
}

export type SignUpActivity = ReturnType<typeof useSignUpActivity>
