import { reactive, toRefs } from 'vue'
import {
  type ActivityMember,
  type ActivityMemberGroup,
  getMemberDetailInfoList,
  groupListWithInitMember,
} from '@/api/activity'
import { listOf } from '@/common/request'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { replyOf } from '@/libs/request'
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
    /** 1 as signed up, 2 and 3 by level, up and down: only for an activity with a single group. */
    userSort: AS_SIGNED_UP,
    groupList: [] as MemberGroup[],
    /** The pop with the friends of one member. */
    hangeMemberPop: false,
    hangPeopleList: [] as ActivityMember[],
  })

  let lastRefresh = 0

  /** Null when the server refused. */
  async function loadPage({ groupId }: ActivityMemberGroup, pageNo: number, sortType = state.userSort) {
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

  async function loadGroups() {
    const reply = await groupListWithInitMember({ activityId: activity.id, pageSize: PAGE_SIZE })
    if (!reply) return null
    const groups = listOf(reply)
    if (state.userSort === AS_SIGNED_UP || groups.length !== 1) {
      return groups.map((group) => withPage(group, group.memberList))
    }
    // That operation knows no other order.
    const memberList = await loadPage(groups[0]!, 1)
    return memberList && [withPage(groups[0]!, memberList)]
  }

  const switchShowUserList = exclusive(async () => {
    if (!state.groupList.length) state.groupList = (await page.wait(loadGroups)) ?? []
    state.showUserList = !state.showUserList && state.groupList.length > 0
  })

  /** A list that was opened once keeps up with the activity. */
  activity.onFresh(async () => {
    if (!state.groupList.length) return
    const mark = ++lastRefresh
    const groups = await replyOf(loadGroups)
    if (groups && mark === lastRefresh) state.groupList = groups
  })

  const setUserSort = exclusive(async () => {
    const userSort = (state.userSort % ORDERS) + 1
    const [group] = state.groupList
    if (group) {
      const memberList = await page.wait(loadPage(group, 1, userSort))
      if (!memberList) return
      lastRefresh++
      state.groupList = [withPage(group, memberList)]
    }
    state.userSort = userSort
  })

  async function loadMore(group: MemberGroup) {
    group.isLoading = true
    const members = await replyOf(loadPage(group, group.pageNo))
    group.isLoading = false
    if (!members) return
    group.memberList.push(...members)
    group.pageNo += 1
    group.isHave = members.length >= PAGE_SIZE
  }

  function openHangPeoplePop({ hangPeopleList = [] }: ActivityMember) {
    state.hangPeopleList = hangPeopleList
    state.hangeMemberPop = true
  }

  const edit = (change: MemberEdit) => (state.groupList = withEdit(state.groupList, change))

  return reactive({ ...toRefs(state), edit, switchShowUserList, setUserSort, loadMore, openHangPeoplePop })
}

export type MemberList = ReturnType<typeof useMemberList>
