/*
 * Loads an activity's member groups and keeps, beside each group's records, a set of the members
 * ticked in it. Ticks on one member or one group change these sets first and then work out the
 * flag for everybody from them; the switch for everybody goes the other way, from the flag to the
 * sets. Further pages are appended to their group and follow the flag.
 */
import { computed, markRaw, reactive, ref, shallowReactive } from 'vue'
import { getActivityBaseInfo } from '@/api/activity'
import type { RaffleGroup, RaffleMember, getGroupList, getMemberList } from '@/api/raffle'
import { type Id, listOf } from '@/common/request'
import { useRecord } from '@/libs/record'
import { replyOrNotice } from '@/libs/request'

/** So many that one reply holds everybody, as a rule. */
const PAGE_SIZE = 10_000

interface Options {
  activityId: Id
  fetchGroups: typeof getGroupList
  fetchMembers: typeof getMemberList
  /** How many there are, as the server counts. */
  total?: () => number
}

/** The members of an activity, group by group, and who of them is chosen. */
export function useMemberChoice({ activityId, fetchGroups, fetchMembers, total = () => Infinity }: Options) {
  /** Those who are not loaded yet are chosen, too. */
  const isEveryone = ref(false)

  const list = useRecord(async () => {
    const asked = { activityId, pageSize: PAGE_SIZE, type: 1 } as const
    const [reply, activity] = await Promise.all([fetchGroups(asked), getActivityBaseInfo({ activityId })])
    return (
      reply &&
      activity && {
        sportId: activity.sportId,
        groups: listOf(reply).map((group) => memberGroup(group, isEveryone.value)),
      }
    )
  })
  const groups = computed(() => list.record.value?.groups ?? [])
  const count = computed(() => groups.value.reduce((sum, { chosen }) => sum + chosen.size, 0))

  // The sets compare by object identity, so `members` must be the group's own records: a copy
  // would count as somebody else.
  function choose({ chosen }: MemberGroup, members: RaffleMember[], isWanted: boolean) {
    for (const member of members) {
      if (isWanted) chosen.add(member)
      else chosen.delete(member)
    }
  }

  // With 30 members loaded and ticked but a `total()` of 45 the flag stays off. Without a `total`
  // it is Infinity, so ticks alone cannot switch the flag on.
  function noteTick() {
    isEveryone.value = count.value > 0 && count.value >= total() && groups.value.every(isWhole)
  }

  function toggle(group: MemberGroup, member: RaffleMember) {
    choose(group, [member], !group.chosen.has(member))
    noteTick()
  }

  function toggleGroup(group: MemberGroup) {
    // A group ticked in part, say 2 of 5, is filled first; only a full one is emptied.
    choose(group, group.members, !isFull(group))
    noteTick()
  }

  function toggleEveryone() {
    isEveryone.value = !isEveryone.value
    for (const group of groups.value) choose(group, group.members, isEveryone.value)
  }

  async function loadMore(group: MemberGroup) {
    const { groupId, nextPage: pageNo } = group
    group.isLoading = true
    const reply = await replyOrNotice(fetchMembers({ activityId, groupId, pageNo, pageSize: PAGE_SIZE, type: 1 }))
    group.isLoading = false
    // `nextPage` has not moved yet, so the next call asks for the same page again.
    if (!reply) return
    const members = reply.records ?? []
    // The group is only shallowly reactive: a push into the old array would go unnoticed.
    group.members = [...group.members, ...members]
    group.nextPage += 1
    group.isHave = members.length >= PAGE_SIZE
    // The flag is read after the reply, so a switch made during the loading counts for these
    // members, too.
    if (isEveryone.value) choose(group, members, true)
  }

  /** As the draw wants them. */
  const chosenMembers = () =>
    groups.value.flatMap(({ members, chosen }) =>
      members.filter((member) => chosen.has(member)).map((member) => ({ ...member, isSelect: 1 as const })),
    )

  return reactive({
    list: markRaw(list),
    groups,
    isEveryone,
    count,
    toggle,
    toggleGroup,
    toggleEveryone,
    loadMore,
    chosenMembers,
  })
}

/** The ticks lie beside the records, which may be thousands: a tick redraws nothing but its row. */
function memberGroup({ groupId, groupName, memberList }: RaffleGroup, areChosen: boolean) {
  const members = memberList ?? []
  return shallowReactive({
    groupId,
    groupName,
    members,
    chosen: shallowReactive(new Set(areChosen ? members : [])),
    nextPage: 2,
    isHave: members.length >= PAGE_SIZE,
    isLoading: false,
  })
}

/**
 * True for a group without members as well (0 of 0), so that an empty one does not keep
 * `isEveryone` off.
 */
const isWhole = ({ members, chosen }: MemberGroup) => chosen.size === members.length

/** Every member of the group is chosen. */
export const isFull = (group: MemberGroup) => group.members.length > 0 && isWhole(group)

export type MemberGroup = ReturnType<typeof memberGroup>
export type MemberChoice = ReturnType<typeof useMemberChoice>
