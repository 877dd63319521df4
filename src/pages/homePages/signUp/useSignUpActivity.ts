import { computed, reactive, ref, shallowRef, watch } from 'vue'
import {
  type ActivityBaseInfo, type ActivityCurrUserData, type ActivityDetails,
  activity_details, getActRemark, getActivityBaseInfo, getDetailCurrUserData,
} from '@/api/activity'
import { getConfirmMemberInsure as askInsurance } from '@/api/insurance'
import type { Id } from '@/common/request'
import { replyOf } from '@/libs/request'
import { isAaSystem, isAthletics } from '../mixins/activityKinds'
import type { ActivityGroups } from '../mixins/groupModule'
import type { RemarkField } from './signUpOrder'
import { isSignUserClubVip } from './signUpPrice'

/** The activity that somebody signs up for, and the viewer in it. Only this composable changes them. */
export function useSignUpActivity(id: Id, groups: ActivityGroups) {
  /** Empty until `isLoaded`. */
  const details = shallowRef({} as ActivityBaseInfo)
  const currUserInfo = shallowRef<ActivityCurrUserData>({})
  /** Only for the head of the page, which does without it. */
  const card = shallowRef<Partial<ActivityDetails>>({})
  const plan = shallowRef<{ planId?: Id; amount?: number }>({})
  /** The typed answers go into its `value`s. */
  const memberRemarkList = ref<RemarkField[]>([])
  const remarkReason = shallowRef('')
  const state = shallowRef<'loading' | 'loaded' | 'failed'>('loading')
  let insuranceReply: Promise<unknown> | undefined

  const isSubstitute = computed(() => Boolean(details.value.isSubstitute || groups.isSignUserSubstitute))

  async function getDetails() {
    state.value = 'loading'
    const query = { activityId: id }
    void loadCard()
    void getConfirmMemberInsure()
    const [base, viewer] = await Promise.all([
      replyOf(getActivityBaseInfo(query)),
      replyOf(getDetailCurrUserData(query)),
      loadRemarks(),
      groups.getApplyInfo(),
    ])
    const ownGroup = groups.groupInfo.list.find(({ groupId }) => groupId === base?.curUserApplyGroupId)
    if (ownGroup) groups.checkGroupInfo = ownGroup
    if (viewer) currUserInfo.value = viewer
    if (base) details.value = base
    state.value = base ? 'loaded' : 'failed'
  }

  async function loadCard() {
    card.value = (await replyOf(activity_details({ activityId: id }))) ?? {}
  }

  async function loadRemarks() {
    const reply = await replyOf(getActRemark({ activityId: id }))
    memberRemarkList.value = (reply?.activityRemarkDtoList ?? []).map((item) => ({ ...item, value: '' }))
    remarkReason.value = reply?.remarkReason ?? ''
  }

  /** It closes some time before the start, so each choice of a group asks again. */
  function getConfirmMemberInsure() {
    insuranceReply = replyOf(askInsurance({ activityId: id })).then((reply) => {
      if (reply) plan.value = reply
    })
    return insuranceReply
  }

  watch(() => groups.checkGroupInfo, () => state.value === 'loaded' && getConfirmMemberInsure())

  return reactive({
    id,
    state,
    details,
    currUserInfo,
    card,
    memberRemarkList,
    remarkReason,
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
