/*
 * Checks the name a viewer reads on a member's row and the actions he is offered there. Each case
 * lays a few fields over an ordinary activity and an ordinary member, so a row of a table shows
 * just what makes the difference. The viewer's id is passed to the rules, while his rights come
 * from the activity's details.
 */
import { describe, expect, it } from 'vitest'
import type { PageHandle } from '@/libs/page'
import type { ActivityDetails, ActivityMember } from '@/api/activity'
import { activityDetails } from '@/components/activity/activityDetails'
import { canCancelFriend, canCancelListedFriend, isAbdicate, memberName } from './memberRules'

const VIEWER = 7
const MANAGER = { isPublisher: 1 }

/**
 * Later states win over earlier ones, so a case can set `isOver` or `isLiving` again. The page
 * handle is an empty object, which will do as long as the rules under test do not use the page.
 */
function activityWith(...states: Partial<ActivityDetails>[]) {
  const activity = activityDetails(1, {} as PageHandle)
  activity.details = Object.assign({ activityId: 1, isOver: 0, isLiving: 0 }, ...states)
  return activity
}

const member = (fields: Partial<ActivityMember> = {}) =>
  ({ userId: 101, groupId: 1, nickname: '小雨', realname: '王雨', ...fields }) as ActivityMember

it.each([
  ['小雨', {}, {}],
  ['小雨', { isRealName: 1, isShowRealName: 0 }, {}],
  ['王雨', { isRealName: 1, isShowRealName: 1 }, {}],
  ['小雨', { isRealName: 1, isShowRealName: 1 }, { realname: '' }],
  ['神秘玩家', { isRealName: 1, isShowRealName: 1 }, { isHitInfo: 1 }],
  ['小雨', {}, { isHitInfo: 1, userId: VIEWER }],
  ['小雨', MANAGER, { isHitInfo: 1 }],
])('shows a member as %s where %o and he has %o', (name, details, fields) => {
  expect(memberName(activityWith(details), member(fields), VIEWER)).toBe(name)
})

describe('what is offered on a row', () => {
  // The group is a text here and a number in `member`: `'1'` and `1` have to count as the same
  // group.
  const SIGNED = { isSign: 1, isAllowExchange: 1, curUserApplyGroupId: '1', curIsSubstitute: 0 }
  it.each([
    [true, {}, {}],
    [false, { isSign: 0 }, {}],
    [false, { isLiving: 1 }, {}],
    [false, { isOver: 1 }, {}],
    [false, { curIsSubstitute: 1 }, {}],
    [false, { isAllowExchange: 0 }, {}],
    [false, {}, { groupId: 2 }],
    [false, {}, { isSubstitute: 0 }],
  ])('giving the own place away: %s where %o and the member is %o', (isOffered, details, fields) => {
    expect(isAbdicate(activityWith(SIGNED, details), member({ isSubstitute: 1, ...fields }))).toBe(isOffered)
  })

  // A manager gets `[false, true]` for somebody else's friend: the list leaves that to another
  // place. Without `isCanCancel` the answer is the same for the member himself, as the second rule
  // does not look at that field.
  it.each([
    // [in the list, among the friends of a member]
    [[true, true], {}, {}],
    [[false, true], { isCanCancel: 0 }, {}],
    [[false, false], {}, { userId: 101 }],
    [[false, true], MANAGER, { userId: 101 }],
    [[false, false], { isLiving: 1 }, {}],
    [[false, false], { isOver: 1 }, {}],
  ])('cancelling a friend: %o where %o and he is %o', (offers, details, fields) => {
    const activity = activityWith({ isCanCancel: 1 }, details)
    const friend = member({ isHangPeople: 1, userId: VIEWER, ...fields })
    const rules = [canCancelFriend, canCancelListedFriend]
    expect(rules.map((rule) => rule(activity, friend, VIEWER))).toEqual(offers)
  })
})
