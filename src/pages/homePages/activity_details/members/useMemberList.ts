import { computed, reactive, ref, toRefs } from 'vue'
import {
  type ActivityMember,
  type ActivityMemberGroup,
  getMemberDetailInfoList,
  groupListWithInitMember,
} from '@/api/activity'
import { listOf } from '@/common/request'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { replyOrNotice } from '@/libs/request'
import type { Activity } from '@/components/activity/activityDetails'
import { type MemberEdit, withEdit } from '@/components/activity/activityMembers'

/** Nearly every group comes whole. */
const PAGE_SIZE = 10000
const AS_SIGNED_UP = 1
const ORDERS = 3

export interface MemberGroup extends ActivityMemberGroup {
  memberList: ActivityMember[]
  /** The page to load next, and whether there is one. */
  pageNo: number
  isHave: boolean
  isLoading: boolean
}

/** Who takes part, group by group. Nothing is loaded until the viewer unfolds the list. */
export function useMemberList(activity: Activity) {
  const page = usePage()
  const state = reactive({
    showUserList: false,
    /** The pop with the friends of one member. */
    hangeMemberPop: false,
    hangPeopleList: [] as ActivityMember[],
  })
  /** 1 as signed up, 2 and 3 by level, up and down: only for an activity with a single group. */
  const wantedSort = ref(AS_SIGNED_UP)
  const members = useRecord(async () => {
    const userSort = wantedSort.value
    const groupList = await loadGroups(userSort)
    return groupList && { userSort, groupList }
  })
  const userSort = computed(() => members.record.value?.userSort ?? wantedSort.value)

  /** Null when the server refused. */
  async function loadPage({ groupId }: ActivityMemberGroup, pageNo: number, sortType: number) {
    const page = { activityId: activity.id, groupId, sortType, pageNo, pageSize: PAGE_SIZE }
    const reply = await getMemberDetailInfoList(page)
    return reply && (reply.records ?? [])
  }

  const withPage = (group: ActivityMemberGroup, memberList: ActivityMember[] = []): MemberGroup => ({
    ...group,
    memberList,
    pageNo: 2,
    isHave: memberList.length >= PAGE_SIZE,
    isLoading: false,
  })

  async function loadGroups(sortType: number) {
    const reply = await groupListWithInitMember({ activityId: activity.id, pageSize: PAGE_SIZE })
    if (!reply) return null
    const groups = listOf(reply)
    if (sortType === AS_SIGNED_UP || groups.length !== 1) {
      return groups.map((group) => withPage(group, group.memberList))
    }
    // That operation knows no other order.
    const memberList = await loadPage(groups[0]!, 1, sortType)
    return memberList && [withPage(groups[0]!, memberList)]
  }

  const switchShowUserList = exclusive(async () => {
    const isThere = members.record.value ?? (await page.wait(members.need))
    state.showUserList = !state.showUserList && Boolean(isThere)
  })

  /** A list that was opened once keeps up with the activity. */
  activity.onFresh(() => members.record.value && members.reload())

  const setUserSort = exclusive(async () => {
    wantedSort.value = (userSort.value % ORDERS) + 1
    if (members.record.value) await page.wait(members.reload)
  })

  async function loadMore(group: MemberGroup) {
    group.isLoading = true
    const more = await replyOrNotice(loadPage(group, group.pageNo, userSort.value))
    group.isLoading = false
    if (!more) return
    group.memberList.push(...more)
    group.pageNo += 1
    group.isHave = more.length >= PAGE_SIZE
  }

  function openHangPeoplePop({ hangPeopleList = [] }: ActivityMember) {
    state.hangPeopleList = hangPeopleList
    state.hangeMemberPop = true
  }

  function edit(change: MemberEdit) {
    const { record } = members
    if (record.value) record.value = { ...record.value, groupList: withEdit(record.value.groupList, change) }
  }

  return reactive({
    ...toRefs(state),
    userSort,
    groupList: computed(() => members.record.value?.groupList ?? []),
    edit,
    switchShowUserList,
    setUserSort,
    loadMore,
    openHangPeoplePop,
  })
}

export type MemberList = ReturnType<typeof useMemberList>
