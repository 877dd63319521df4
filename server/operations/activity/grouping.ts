/*
 * Splits the entries of an activity into groups, either evenly or into cats and mice, merges them
 * again, and changes the order of groups. Both ways of splitting check the numbers asked for and
 * then hand `divide` the group names and a function that gives each entry its group's index.
 * activityType records that a split was made: `divide` refuses a second one until revokeGroup has
 * reset it.
 */
import type { ActivityGroupForm } from '@/api/activity'
import { GROUPING } from '@/common/enums'
import { managedActivityOf, managerRole, userWith } from '../../access'
import { type Call, fail, type Operations } from '../../call'
import type { Activity, Entry, Group } from '../../data/activities'
import { groupOf } from '../../data/entries'

const BY_SEX = 1
const MOST_GROUPS = 52

/** Dividing the members of an activity into groups, and undoing it. */
export function registerGrouping({ signedIn }: Operations) {
  signedIn('POST /vorti/activity/generateGroup', (call): void => {
    const activity = managedActivityOf(call)
    const count = call.query.number('groupNum') ?? 0
    if (!Number.isInteger(count) || count < 2 || count > MOST_GROUPS) fail('请选择分组数量')
    if (count > activity.entries.length) fail('分组数量不能大于报名人数')
    const isBySex = call.query.number('generateType') === BY_SEX
    const sexOf = ({ userId, friend }: Entry) => friend?.sex ?? userWith(userId, call.data)?.sex ?? 0
    // A sorted copy, so the order of sign-up in activity.entries stays. An unknown sex counts as 0
    // and sorts to the front.
    const members = activity.entries.toSorted((a, b) => (isBySex ? sexOf(a) - sexOf(b) : Math.random() - 0.5))
    const names = Array.from({ length: count }, (_, index) => `${index + 1}组`)
    // Dealt out like cards, so group sizes differ by one at most. By sex, 4 of one and 3 of the
    // other in 2 groups have the indexes 0 to 3 and 4 to 6, which gives 2 and 2 of the first, 2
    // and 1 of the second.
    divide(activity, names, (entry) => members.indexOf(entry) % count)
  })

  signedIn('POST /vorti/activity/generateCatGroup', (call): void => {
    const activity = managedActivityOf(call)
    const cats = call.query.number('catCount') ?? 0
    if (!Number.isInteger(cats) || cats < 1) fail('请选择猫的数量')
    // At least one mouse must be left.
    if (cats >= activity.entries.length) fail('猫的数量须少于报名人数')
    // The cats are those who signed up first: with 2 cats among 7 entries, indexes 0 and 1 become
    // cats and the other five mice.
    divide(activity, ['猫', '鼠'], (entry) => (activity.entries.indexOf(entry) < cats ? 0 : 1))
  })

  signedIn('POST /vorti/activity/revokeGroup', (call): void => {
    const activity = managedActivityOf(call)
    const first = groupOf(activity)
    const needMemberNum = activity.groups.reduce((sum, group) => sum + group.needMemberNum, 0)
    // The merged group keeps the first one's id and the places of all. Every entry is then pointed
    // to that id, as the other groups are gone.
    activity.groups = [{ ...first, needMemberNum, groupName: '默认分组' }]
    for (const entry of activity.entries) entry.groupId = first.groupId
    activity.settings.activityType = GROUPING.none
  })

  signedIn('POST /vorti/activityGroup/updateGroupSort', (call): void => {
    const { groupList = [] } = call.query.record<{ groupList: ActivityGroupForm[] }>()
    const order = groupList.map(({ id }) => Number(id))
    const activity = call.data.activities.find(({ groups }) => groups.some(({ groupId }) => order.includes(groupId)))
    if (!activity || !mayManage(activity, call)) fail('没有权限')
    // Sorts in place. A group missing from the list has index -1 and so comes before the listed
    // ones.
    activity.groups.sort((a, b) => order.indexOf(a.groupId) - order.indexOf(b.groupId))
  })
}

const mayManage = (activity: Activity, call: Call) => managerRole(activity, call) > 0

/** `placeOf`: which of the new groups somebody gets into. */
function divide(activity: Activity, names: string[], placeOf: (entry: Entry) => number) {
  if (activity.settings.activityType === GROUPING.groups) fail('活动已分组')
  const first = groupOf(activity)
  const places = new Map(activity.entries.map((entry) => [entry, placeOf(entry)]))
  // Ids run on from the first group's, which the loop below relies on: with 1200 as the first,
  // index 2 is group 1202. Places are rounded up so that none are lost: 20 in 3 groups make 7
  // each.
  activity.groups = names.map((groupName, index): Group => ({
    ...first,
    groupId: first.groupId + index,
    groupName,
    needMemberNum: Math.ceil(first.needMemberNum / names.length),
  }))
  for (const [entry, place] of places) entry.groupId = first.groupId + place
  activity.settings.activityType = GROUPING.groups
}
