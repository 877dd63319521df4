import { reactive, toRefs } from 'vue'
import * as api from '@/api/activity'
import type { ActivityMember } from '@/api/activity'
import type { HangPerson } from '@/api/common'
import { FREE_PLAY, MEMBER_KIND, PAY_STATUS } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { ask, showToast } from '@/common/util'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { useUserStore } from '@/store/modules/user'
import type { Activity } from '@/components/activity/activityDetails'
import { isFriend, loadMembers, type MemberEdit } from '@/components/activity/activityMembers'

export const INSURANCE_WARNING = '当前活动保险已生效，若取消报名，保险费用无法退回，是否确认？'

interface Removal {
  userId: Id
  name: string
  payType?: number | null
  isCanCancelInsureCost: boolean
}

interface Options {
  /** The list shows what has become of its members. */
  onDone: (edit: MemberEdit) => unknown
}

/** Friends are marked where no groups tell people apart. */
export function hasFriendMark({ details }: Activity, member: ActivityMember) {
  return isFriend(member) && (details.groupCount ?? 0) < 2
}

/** The name that the activity shows for a member who does not hide it. */
export function shownName({ details }: Activity, { realname, nickname }: ActivityMember) {
  return (details.isRealName && details.isShowRealName && realname) || nickname
}

/** What a member does for his friends and for those who wait, and a manager for everybody. */
export function useMemberActions(activity: Activity, { onDone }: Options) {
  const user = useUserStore()
  const state = reactive({
    /** The dialog that asks before a member is removed, and whom it is about. */
    kick: false,
    kicking_data: undefined as Removal | undefined,
    /** Whom a manager has chosen. His sheet opens with every new record. */
    editUserInfo: undefined as ActivityMember | undefined,
  })

  function reload(edit: MemberEdit = (member) => member) {
    onDone(edit)
    void activity.getactivity()
  }

  /** Those of the members now whom `isMeant` picks; null when that is not known. */
  async function findNow(isMeant: (other: ActivityMember) => boolean) {
    const members = await loadMembers(activity.id)
    return members && members.filter(isMeant)
  }
  const isSignUp = (one: ActivityMember) => (other: ActivityMember) =>
    isSame(other.targetId, one.targetId) && isFriend(other) === isFriend(one)

  const isOwnSignUp = (userId?: Id) => (other: ActivityMember) => !isFriend(other) && isSame(other.userId, userId)

  const removeFriend = useChange({
    send: ({ targetId }: ActivityMember) => api.cancelHang({ targetId }),
    async isDone(friend) {
      const found = await findNow(isSignUp(friend))
      return found && !found.length
    },
    onRefused: () => reload(),
  })

  /** The server swaps two places: sent again, it would swap them back. */
  const givePlace = useChange({
    send(member: ActivityMember) {
      const { userId: exchangeUserId, targetId: toTargetId } = member
      const memberType = isFriend(member) ? MEMBER_KIND.friend : MEMBER_KIND.member
      return api.cancelExchange({ activityId: activity.id, memberType, exchangeUserId, toTargetId })
    },
    /** Somebody else may have given the other one his place: what tells is that the user waits now. */
    async isDone() {
      const found = await findNow(isOwnSignUp(user.userinfo.userId))
      return found && found.some(({ isSubstitute }) => isSubstitute)
    },
    onRefused: () => reload(),
  })

  const removeMember = useChange({
    send: (userId: Id) => api.cancelApply({ activityId: activity.id, userId }),
    async isDone(userId) {
      const found = await findNow(isOwnSignUp(userId))
      return found && !found.length
    },
    onRefused: () => reload(),
  })

  const markAsPaid = useChange({
    send: ({ userId }: ActivityMember) =>
      api.setPayStatus({ userId, activityId: activity.id, payStatus: PAY_STATUS.paid }),
    onRefused: () => reload(),
  })

  const signUpFriends = useChange({
    send: ({ memberId: actMemberId }: ActivityMember, hangPeopleDetails: HangPerson[]) =>
      api.helpClubMemberHang({ activityId: activity.id, payType: 0, actMemberId, hangPeopleDetails }),
    async traces({ userId }) {
      const friends = await findNow((other) => isFriend(other) && isSame(other.userId, userId))
      return friends && friends.map(({ targetId }) => targetId)
    },
    onRefused: () => reload(),
  })

  /** The organiser signs up friends for the member whose sheet was open. Answers whether that is done. */
  const addFriends = exclusive(async (people: HangPerson[]) => {
    const isDone = !people.length || Boolean(await signUpFriends(state.editUserInfo!, people))
    if (!isDone || !people.length) return isDone
    void showToast('代报成功')
    reload()
    return true
  })

  /** `then` runs once the friend is gone. */
  const cancelHang = exclusive(async (friend: ActivityMember, then?: () => unknown) => {
    const isRefunded = activity.getIsCanCancelInsureCost(friend.isCurrBuyedInsure)
    const content = isRefunded ? `是否取消该用户（${friend.nickname}）的报名？` : INSURANCE_WARNING
    const onYes = () => removeFriend(friend)
    if (!(await ask(content, { yes: '确认', onYes }))) return
    void showToast('取消成功')
    reload((member) => (isSignUp(friend)(member) ? undefined : member))
    then?.()
  })

  function openMember(member: ActivityMember) {
    state.editUserInfo = { ...member }
  }

  const cancelExchange = exclusive(async (member: ActivityMember) => {
    if (member.payType === FREE_PLAY) return void showToast('免费玩用户不可以让位')
    const onYes = () => givePlace(member)
    if (!(await ask('是否让位给该用户?', { yes: '确认', onYes }))) return
    void showToast('让位成功')
    reload()
  })

  function askKicking(member: ActivityMember) {
    if (!activity.isCanManageAct) return
    if (isFriend(member)) return cancelHang(member)
    state.kicking_data = {
      userId: member.userId,
      name: (activity.details.isRealName && member.realname) || member.nickname,
      payType: member.payType,
      isCanCancelInsureCost: activity.getIsCanCancelInsureCost(member.isCurrBuyedInsure),
    }
    state.kick = true
  }

  const kicking = exclusive(async () => {
    const { userId } = state.kicking_data!
    // Without an id the server would cancel the manager's own sign-up.
    if (!userId || !(await removeMember(userId))) return
    state.kick = false
    void showToast('取消成功')
    reload((member) => (isOwnSignUp(userId)(member) ? undefined : member))
  })

  const setPayStaus = exclusive(async (member: ActivityMember) => {
    const content = '是否将该用户支付状态设置为“已支付”？'
    const onYes = () => markAsPaid(member)
    if (!(await ask(content, { yes: '确认', onYes }))) return
    void showToast('设置成功')
    reload((other) => (isSame(other.userId, member.userId) ? { ...other, payStatus: PAY_STATUS.paid } : other))
    return true
  })

  return reactive({
    ...toRefs(state),
    openMember,
    addFriends,
    cancelHang,
    cancelExchange,
    askKicking,
    kicking,
    setPayStaus,
  })
}

export type MemberActions = ReturnType<typeof useMemberActions>
