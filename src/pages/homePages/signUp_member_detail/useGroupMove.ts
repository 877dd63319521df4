/*
 * Lets an organizer tick members across groups, pick a target group and move them all in one
 * request. The ticks are kept as keys and matched against the current groups, so the list to move
 * follows what is loaded. The first press of the button only opens the choosing; later ones check
 * the choice, send it, and show the groups as they will be. The ticks are cleared only after a
 * move that succeeded.
 */
import { type Ref, computed, reactive, toRefs } from 'vue'
import { type ActivityMember, type ActivityMemberGroup, changeMemberGroupBatch } from '@/api/activity'
import type { AnswerOf } from '@/common/pages'
import { type Id, isSame } from '@/common/request'
import { showToast } from '@/common/util'
import { loadMembers } from '@/components/activity/activityMembers'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'

type TargetGroup = AnswerOf<'/pages/homePages/adjust-group'>

interface Options {
  activityId: Id
  groups: Readonly<Ref<ActivityMemberGroup[]>>
  /** The groups as they are now, until they are loaded. */
  show: (groups: ActivityMemberGroup[]) => Promise<unknown>
}

/**
 * The type is part of the key because the same `targetId` could occur under two types. The group
 * is left out, so the key still fits after a move.
 */
const keyOf = ({ memberType, targetId }: Pick<ActivityMember, 'memberType' | 'targetId'>) => `${memberType}-${targetId}`

/** Moves several members to another group at once. */
export function useGroupMove({ activityId, groups, show }: Options) {
  const page = usePage()
  const moveMembers = useChange({
    send: changeMemberGroupBatch,
    // Looks up in a fresh list whether each member sent is now in the new group. If the list did
    // not load, the result is the empty reply itself and not false, and `new Set(undefined)` is
    // just an empty set.
    async isDone({ newGroupId, memberInfoList }) {
      const members = await loadMembers(activityId)
      const moved = new Set(members?.filter(({ groupId }) => isSame(groupId, newGroupId)).map(keyOf))
      return members && memberInfoList.every((member) => moved.has(keyOf(member)))
    },
    // Shows the groups as they are held, without the move.
    onRefused: () => show(groups.value),
  })
  const state = reactive({
    /** Once begun it lasts until the page closes. */
    isShowMoveBathGoup: false,
    currentGroupInfo: undefined as TargetGroup | undefined,
  })
  // Keys and not members, since a reload brings new objects that would no longer match.
  const chosen = reactive(new Set<string>())

  /** Only who is still listed: a member may have been cancelled after he was chosen. */
  const checkUserList = computed(() =>
    groups.value.flatMap(({ memberList = [] }) => memberList).filter((member) => chosen.has(keyOf(member))),
  )

  const isCheckUser = (member: ActivityMember) => chosen.has(keyOf(member))

  function checkUser(member: ActivityMember) {
    // `delete` gives false if the key was not there, and only then is it added: one call ticks,
    // the next unticks.
    if (!chosen.delete(keyOf(member))) chosen.add(keyOf(member))
  }

  async function chooseTargetGroup() {
    const group = await page.open('/pages/homePages/adjust-group', {
      useType: 'chooseGroup',
      id: activityId,
      checkGroup: state.currentGroupInfo?.groupId,
    })
    // Coming back without a choice keeps the earlier target.
    if (group) state.currentGroupInfo = group
  }

  const batchMoveUser = exclusive(async () => {
    if (!state.isShowMoveBathGoup) return (state.isShowMoveBathGoup = true)
    if (!checkUserList.value.length) return void showToast('请选择成员')
    if (!state.currentGroupInfo) return void showToast('请选择目标分组')
    // After a failure the ticks and the target stay, so the same move can be tried again.
    if (!(await move(state.currentGroupInfo.groupId))) return
    chosen.clear()
    void showToast('移动成功')
  })

  /** Those who are in the group already stay as they are. */
  async function move(newGroupId: Id) {
    const moved = checkUserList.value.filter(({ groupId }) => !isSame(groupId, newGroupId))
    const memberInfoList = moved.map(({ memberType, groupId, targetId, isSubstitute }) => {
      // `groupId` is the group the member leaves; the new one is sent once for all.
      return { memberType, groupId, targetId, isSubstitute }
    })
    // Everybody is in the target already: nothing is sent, and the caller still reports success.
    if (!moved.length) return true
    if (!(await moveMembers({ activityId, newGroupId, memberInfoList }))) return false
    await show(withMoved(moved, newGroupId))
    return true
  }

  // Builds new groups and leaves the present ones untouched. If A of group 1 moves to group 2,
  // which holds B, group 1 loses A and group 2 becomes B, A, with A's copy carrying `groupId` 2.
  const withMoved = (moved: ActivityMember[], newGroupId: Id) =>
    groups.value.map((group) => {
      // Compares by object, so `moved` has to hold the very members of `groups` and not copies.
      const others = (group.memberList ?? []).filter((member) => !moved.includes(member))
      const isTarget = isSame(group.groupId, newGroupId)
      const added = isTarget ? moved.map((member) => ({ ...member, groupId: newGroupId })) : []
      return { ...group, memberList: [...others, ...added] }
    })

  return reactive({
    ...toRefs(state),
    checkUserList,
    isCheckUser,
    checkUser,
    chooseTargetGroup,
    batchMoveUser,
  })
}

export type GroupMove = ReturnType<typeof useGroupMove>
