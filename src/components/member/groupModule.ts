import { computed, reactive, shallowRef } from 'vue'
import { type ActivityGroup, getApplyInfo as loadApplyInfo } from '@/api/activity'
import { type Flag, type Id, isSame } from '@/common/request'
import { replyOf } from '@/libs/request'

export interface GroupInfo {
  list: ActivityGroup[]
  actTime: string
  is_matters?: number | null
  /** A full group keeps a waiting list. */
  isAllowQueue?: Flag
}

/** The chosen group; without one its `groupId` is null. */
export type CheckedGroup = Partial<Omit<ActivityGroup, 'groupId'>> & { groupId: Id | null }

export const GROUP_STATE = { open: 1, full: 2, queue: 3 }

export function countMember({ applyNum, needMemberNum }: ActivityGroup, { isAllowQueue }: GroupInfo) {
  if (applyNum < needMemberNum) return GROUP_STATE.open
  return isAllowQueue ? GROUP_STATE.queue : GROUP_STATE.full
}

/** The groups of an activity, and the one that somebody signs up into. `groupId` is chosen from the start. */
export function useActivityGroups(id: Id, groupId: Id | null = null) {
  const groupInfo = shallowRef<GroupInfo>({ list: [], actTime: '' })
  const checkGroupInfo = shallowRef<CheckedGroup>({ groupId })
  /** An only group is chosen by itself, but not in the place of one that has gone: another may cost more. */
  const hasChoice = shallowRef(false)

  /** As it stands now. */
  const groupOf = ({ groupId }: { groupId?: Id | null }) =>
    groupInfo.value.list.find((group) => isSame(group.groupId, groupId))
  const checkedGroup = computed(() => groupOf(checkGroupInfo.value))

  /** Tells whether the groups came. `ask`: for a tap, one that tells the user of a failure. */
  async function getApplyInfo(ask: typeof replyOf = replyOf) {
    const reply = await ask(loadApplyInfo({ activityId: id }))
    if (!reply) return false
    const { actGroups = [], ...info } = reply
    groupInfo.value = { ...info, list: actGroups }
    const isGone = checkGroupInfo.value.groupId && !checkedGroup.value
    if (isGone || actGroups.length > 1) hasChoice.value = true
    if (!hasChoice.value) checkGroupInfo.value = { ...actGroups[0]! }
    else if (isGone) checkGroupInfo.value = { groupId: null }
    return true
  }

  return reactive({
    groupInfo,
    checkGroupInfo,
    checkedGroup,
    hasChoice,
    groupOf,
    getApplyInfo,
    countMember: (group: ActivityGroup) => countMember(group, groupInfo.value),
    /** How many of these people would wait for a place in their group. */
    countWaiting(people: { groupId?: Id | null }[]) {
      const { list, isAllowQueue } = groupInfo.value
      if (!isAllowQueue) return 0
      return list.reduce((sum, { groupId, needMemberNum, applyNum }) => {
        const added = people.filter((one) => isSame(one.groupId, groupId)).length
        return sum + Math.max(0, added - Math.max(0, needMemberNum - applyNum))
      }, 0)
    },
    /** Who signs up into the chosen group waits for a place. */
    isSignUserSubstitute: computed(
      () => checkedGroup.value && countMember(checkedGroup.value, groupInfo.value) === GROUP_STATE.queue,
    ),
  })
}

export type ActivityGroups = ReturnType<typeof useActivityGroups>
