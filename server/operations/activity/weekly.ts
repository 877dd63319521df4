/*
 * Manages the activities that a club repeats weekly: listing, pausing, changing and deleting them,
 * and the members who have a fixed place. Except for the open list, the routes start at
 * managedWeekly, which finds the task and calls managedClub for its club. A task keeps the
 * publishing form it was made from, plus a fixed list that ties member ids to group ids of that
 * form. fixedMembers joins the two for display, and updateWeekAct must keep them consistent when
 * the form changes.
 */
import type {
  ActivityPublishInfo,
  ActivityRemarkParam,
  ActivityWeek,
  ActivityWeekInfo,
  FilledForm,
  FixedMemberGroup,
  WeekActMember,
} from '@/api/activity'
import type { PageResult } from '@/common/request'
import { checkOrganizer, clubWith, managedClub, userWith } from '../../access'
import { fail, type Operations, pageOf, type SignedInCall } from '../../call'
import type { FixedPlace, WeeklyActivity } from '../../data/clubLife'
import { planWith } from '../../data/insurancePlans'
import { memberRecord } from '../club/members'
import { activityFrom, daysOf } from '../../data/publishing'
import { WEEK, weeklyFrom } from '../../data/weeklyForm'

/** What a club holds every week. */
export function registerWeekly({ open, signedIn }: Operations) {
  open('GET /vorti/activityWeek/list', ({ data, query }): PageResult<ActivityWeek> => {
    const sportId = query.number('sportId')
    // cancelStatus is tested as text first because 0 is a real value to filter by, so a plain
    // truth test would confuse it with no filter. For sportId, 0 does mean no filter.
    const found = data.weeklyActivities.filter(
      (one) =>
        one.clubId === query.number('clubId') &&
        (!sportId || one.sportId === sportId) &&
        (query.text('cancelStatus') === '' || one.cancelStatus === query.number('cancelStatus')),
    )
    // The timeline runs through the week by hour; otherwise the stored order stays, where
    // publishing puts new tasks in front.
    const rows = query.number('isTimeLine') ? found.toSorted((a, b) => hourOfWeek(a) - hourOfWeek(b)) : found
    // Takes form, fixed and latest out of the reply, so this open route does not reveal who holds
    // a fixed place. Only isBuyInsure is copied back from the form.
    return pageOf(
      rows.map(({ form, fixed: _, latest: __, ...task }): ActivityWeek => ({ ...task, isBuyInsure: form.isBuyInsure })),
      query,
    )
  })

  signedIn('GET /vorti/activityWeek/updateWeekActStatus', (call): void => {
    const task = managedWeekly(call, 'id')
    // Flips the state, so sending the same request twice restores the first one.
    task.cancelStatus = task.cancelStatus ? 0 : 1
  })

  signedIn('GET /vorti/activityWeek/delWeekTask', (call): void => {
    const task = managedWeekly(call, 'id')
    // Compares by identity with the object just found, and assigns a new array to call.data. Only
    // the task goes; data.activities is not touched.
    call.data.weeklyActivities = call.data.weeklyActivities.filter((one) => one !== task)
  })

  signedIn('GET /vorti/activityWeek/getActWeekInfoById', (call): ActivityWeekInfo => {
    const task = managedWeekly(call, 'id')
    const { form } = task
    const owner = userWith(clubWith(task.clubId, call.data)?.ownerId, call.data)
    // needMemberNum adds up all groups, so groups of 8 and 12 give 20, while totalCost is the
    // price of the first group only. Number is applied to each, as adding texts would join them.
    return {
      activityTitle: form.activityTitle,
      activityTime: `每${task.week} ${task.activityTime}`,
      activityAddress: form.placeDo.address ?? '',
      needMemberNum: form.activityGroupDoList.reduce((sum, group) => sum + Number(group.needMemberNum), 0),
      totalCost: Number(form.activityGroupDoList[0]?.applyAmount),
      paymentType: form.paymentType,
      avatar: owner?.avatar ?? '',
      nickName: owner?.nickName ?? '',
    }
  })

  signedIn(
    'GET /vorti/activityRemark/getWeekActRemark',
    (call): Partial<ActivityRemarkParam> => managedWeekly(call, 'actWeekId').form.activityRemarkParamDto,
  )

  signedIn('GET /vorti/activityWeek/fixedMemberList', (call): FixedMemberGroup[] =>
    fixedMembers(managedWeekly(call, 'actWeekId'), call),
  )

  signedIn('GET /vorti/activityWeek/willFixClubMemberList', (call): PageResult<WeekActMember> => {
    const task = managedWeekly(call, 'actWeekId')
    const club = clubWith(task.clubId, call.data)!
    const word = call.query.text('keyword').trim()
    // People with a fixed place in any group of the task are left out, so nobody is offered a
    // second one. An empty word keeps everybody else, and a member without a phone can still be
    // found by name.
    const found = club.members
      .filter(({ memberId }) => !task.fixed?.some((one) => one.memberId === memberId))
      .map((member) => memberRecord(club, member, call, task.sportId))
      .filter(({ memberName, phone }) => memberName.includes(word) || phone?.includes(word))
    return pageOf(found, call.query)
  })

  signedIn('POST /vorti/activityWeek/addClubMemberListToWeekAct', (call): void => {
    const task = managedWeekly(call, 'actWeekId')
    const groupId = call.query.number('groupId') ?? fail('请选择分组')
    const { clubMemberInfoList = [] } = call.query.record<{ clubMemberInfoList: WeekActMember[] }>()
    // Two managers may choose the same one.
    const isNew = ({ memberId }: WeekActMember) => !task.fixed?.some((one) => one.memberId === Number(memberId))
    // Ids are turned into numbers both here and in isNew, because the strict comparison would take
    // '7' and 7 for different members.
    const added = clubMemberInfoList.filter(isNew).map(({ memberId, memberRemarkList = [] }): FixedPlace => ({
      groupId,
      memberId: Number(memberId),
      memberRemarkList,
    }))
    // The first addition also creates the list, which may be absent until then.
    task.fixed = [...(task.fixed ?? []), ...added]
  })

  signedIn('POST /vorti/activityWeek/delWeekClubMember', (call): void => {
    const task = managedWeekly(call, 'actWeekId')
    // Removes the member from whichever group he is in; a task without a list stays without one.
    task.fixed = task.fixed?.filter(({ memberId }) => memberId !== call.query.number('clubMemberId'))
  })

  signedIn('GET /vorti/activityWeek/getActWeekDetailById', (call): FilledForm => {
    const task = managedWeekly(call, 'id')
    const { form } = task
    // Groups without fixed members are left out here, whereas fixedMemberList shows them empty.
    return {
      ...form,
      groupWithClubMemberDtoList: fixedMembers(task, call).filter((group) => group.clubMemberDtoList?.length),
      insurancePlanDo: planWith(form.insurePlanId),
    }
  })

  signedIn('POST /vorti/activityWeek/updateWeekAct', (call): void => {
    // weekActId only names the task, so it is taken off before the rest is kept as the form.
    const { weekActId: _, ...sent } = call.query.record<ActivityPublishInfo & { weekActId: number }>()
    const form = sent as ActivityPublishInfo
    const weekly = managedWeekly(call, 'weekActId')
    checkOrganizer(call, form)
    // A form that makes no activity would fail every week.
    for (const day of daysOf(form, call.now)) activityFrom(form, day, 0, call.user.userId)
    // Fixed places go with their group.
    weekly.fixed = weekly.fixed?.filter(({ groupId }) => form.activityGroupDoList.some(({ id }) => id === groupId))
    // Writes into the existing object, so it keeps its place in the list, and passes its own id
    // on. The old cancelStatus comes last and wins, so editing a paused task does not start it
    // again.
    Object.assign(weekly, weeklyFrom(form, weekly.id), { cancelStatus: weekly.cancelStatus })
  })
}

function fixedMembers(task: WeeklyActivity, call: SignedInCall) {
  // The exclamation mark relies on the club being there, which holds as long as callers get their
  // task from managedWeekly.
  const club = clubWith(task.clubId, call.data)!
  return task.form.activityGroupDoList.map((group): FixedMemberGroup => ({
    groupId: group.id!,
    groupName: group.groupName ?? '',
    applyAmount: Number(group.applyAmount),
    clubMemberDtoList: (task.fixed ?? [])
      .filter(({ groupId }) => groupId === group.id)
      .flatMap(({ memberId, memberRemarkList }) => {
        // A member who has left the club is skipped in the display, although his place stays in
        // task.fixed.
        const member = club.members.find((one) => one.memberId === memberId)
        return member ? [{ ...memberRecord(club, member, call, task.sportId), memberRemarkList }] : []
      }),
  }))
}

/**
 * Hours since the start of the week: the day at index 2 of WEEK with a time of 19:30 gives 24 * 2
 * + 19 = 67. The first character of week is cut off before the search. Minutes are ignored, and
 * since sorting is stable, tasks in the same hour keep their stored order.
 */
const hourOfWeek = ({ week, activityTime }: WeeklyActivity) =>
  24 * WEEK.indexOf(week.slice(1)) + Number(activityTime.slice(0, 2))

/**
 * The routes send the id under different names, hence the parameter. Use this before changing a
 * task, since the routes do no other check of the caller's rights over the club.
 */
function managedWeekly(call: SignedInCall, name: 'id' | 'weekActId' | 'actWeekId') {
  const id = call.query.number(name)
  const weekly = call.data.weeklyActivities.find((one) => one.id === id) ?? fail('周期活动不存在')
  // Called for its check only, the result is not needed; it must come before the task is returned.
  managedClub(call, weekly.clubId)
  return weekly
}
