import { computed, reactive, shallowRef, watch } from 'vue'
import {
  type ActivityBaseInfo,
  type ActivityCurrUserData,
  type ActivityDetails,
  activity_details,
  getActivityBaseInfo,
  getDetailCurrUserData,
} from '@/api/activity'
import { getConfirmMemberInsure as askInsurance } from '@/api/insurance'
import { type Id, isSame } from '@/common/request'
import { replyOf } from '@/libs/request'
import { isAaSystem, isAthletics } from '@/components/activity/activityKinds'
import type { ActivityGroups } from '@/components/member/groupModule'
import { isSignUserClubVip } from './signUpPrice'
import { useRemarks } from './useRemarks'

/** The activity that somebody signs up for, and the viewer in it. Only this composable changes them. */
export function useSignUpActivity(id: Id, groups: ActivityGroups) {
  /** Empty until `state` is "loaded". */
  const details = shallowRef({} as ActivityBaseInfo)
  const currUserInfo = shallowRef<ActivityCurrUserData>({})
  /** Only for the head of the page, which does without it. */
  const card = shallowRef<Partial<ActivityDetails>>({})
  const plan = shallowRef<{ planId?: Id; amount?: number }>({})
  const { getActRemark, ...remarks } = useRemarks(id)
  const state = shallowRef<'loading' | 'loaded' | 'failed'>('loading')
  let insuranceReply: Promise<unknown> | undefined

  const isSubstitute = computed(() => Boolean(details.value.isSubstitute || groups.isSignUserSubstitute))

  /** Without the viewer's standing nobody would get his member price, and without groups there is no place to choose. */
  async function getDetails() {
    state.value = 'loading'
    const query = { activityId: id }
    void loadCard()
    void getConfirmMemberInsure()
    const [base, viewer, hasGroups] = await Promise.all([
      replyOf(getActivityBaseInfo(query)),
      replyOf(getDetailCurrUserData(query)),
      groups.getApplyInfo(),
      getActRemark(),
    ])
    if (!base || !viewer || !hasGroups) return void (state.value = 'failed')
    const ownGroup = groups.groupInfo.list.find(({ groupId }) => isSame(groupId, base.curUserApplyGroupId))
    if (ownGroup) groups.checkGroupInfo = ownGroup
    currUserInfo.value = viewer
    details.value = base
    state.value = 'loaded'
  }

  async function loadCard() {
    card.value = (await replyOf(activity_details({ activityId: id }))) ?? {}
  }

  /** It closes some time before the start, so each choice of a group asks again. */
  function getConfirmMemberInsure() {
    insuranceReply = replyOf(askInsurance({ activityId: id })).then((reply) => {
      if (reply) plan.value = reply
    })
    return insuranceReply
  }

  watch(
    () => groups.checkGroupInfo,
    () => state.value === 'loaded' && getConfirmMemberInsure(),
  )

  return reactive({
    id,
    state,
    details,
    currUserInfo,
    card,
    ...remarks,
    getDetails,
    getConfirmMemberInsure,
    /** Ends when the last question for the insurance is answered. */
    settled: () => insuranceReply,
    /** Who waits for a place buys none. */
    buyInsureInfo: computed(() => (groups.isSignUserSubstitute ? {} : plan.value)),
    isSubstitute,
    paymentType: computed(() => details.value.paymentType),
    isAaSystem: computed(() => isAaSystem(details.value)),
    isAthletics: computed(() => isAthletics(details.value)),
    isSignUserClubVip: computed(() => isSignUserClubVip(details.value)),
  })
}

export type SignUpActivity = ReturnType<typeof useSignUpActivity>
