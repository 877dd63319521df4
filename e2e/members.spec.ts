/*
 * Takes the list of an activity's members through what an organiser and the members themselves can
 * do with it: ordering, payment, cancelling, swapping places, moving between groups and checking
 * in. Actions are tapped on the page, then checked there and on the server's entries, which are
 * live objects and change under the test's hands. The user who is signed in decides which buttons
 * and names appear, so tests start by opening a page as a particular one. Several steps need two
 * confirmations, the first of which only informs.
 */
import { type App, expect, test } from './app'

/** Run by 晴天, with friends, a hidden name, an unpaid member and people who wait. */
const MIXED = 23
const OVER = 2
/** With two groups. */
const GROUPED = 4
const ORGANISER = 7
const DEER = 2
const BEAR = 9

/**
 * Reads the names in the order shown. It does not wait for the list, so a caller must first have
 * seen something that proves it is there.
 */
const namesOf = (app: App) => app.top.locator('.member .name').allInnerTexts()

async function open(app: App, user: number, address = `activity_details?id=${MIXED}`) {
  await app.signInAs(user)
  await app.open(`/pages/homePages/${address}`)
}

test('an organiser looks after his members', async ({ app }) => {
  const { entries } = app.activityOf(MIXED)
  await open(app, ORGANISER)
  await app.button('展开').tap()
  await expect(app.top).toContainText('等位区')
  const asSignedUp = await namesOf(app)

  await app.button('默认').tap()
  await expect(app.button('升序')).toBeVisible()
  const byLevel = await namesOf(app)
  // Guards the check further down: if both orders were alike, keeping the chosen one after the
  // reload would prove nothing.
  expect(byLevel).not.toEqual(asSignedUp)

  // Whom he signed up himself has not paid yet.
  await app.button('管理Vivi').tap()
  await app.button('设为已支付').tap()
  await app.button('确认').tap()
  await app.says('设置成功')
  await expect(app.top.getByText('未支付')).toHaveCount(0)
  // The page may stop showing the mark too early, so the stored entries are asked as well.
  expect(entries.every(({ payStatus }) => payStatus === 1)).toBe(true)
  // The reload after it keeps the order that he chose.
  expect(await namesOf(app)).toEqual(byLevel)

  await app.button('管理Vivi').tap()
  await app.button('为TA代好友报名').tap()
  await app.page.locator('.van-stepper__plus').last().tap()
  // The double tap must sign up one friend, not two, which the single `Vivi代1` confirms.
  await app.button('确认添加').dblclick()
  await app.says('代报成功')
  await expect(app.top.getByText('Vivi代1')).toHaveCount(1)

  await app.button('管理西瓜').tap()
  await app.button('为TA取消报名').tap()
  await expect(app.page.getByText('强退免费玩用户')).toBeVisible()
  await app.button('确认强退').tap()
  await app.says('取消成功')
  await expect(app.button('管理西瓜')).toHaveCount(0)
})

test('after the end the organiser first reads that the money stays, then cancels', async ({ app }) => {
  await open(app, ORGANISER, `activity_details?id=${OVER}`)
  await app.button('展开').tap()
  await app.button('管理小鹿').tap()
  await app.button('为TA取消报名').tap()
  await expect(app.page.getByText('费用不支持原路退回')).toBeVisible()
  // This closes the notice and cancels nothing. The button has to be tapped a second time to reach
  // the real question.
  await app.button('确定').tap()
  await app.button('为TA取消报名').tap()
  await expect(app.page.getByText('是否取消用户小鹿的报名？')).toBeVisible()
  // Read before the cancellation is confirmed. The same length afterwards means that no refund was
  // booked.
  const { length } = app.activityOf(OVER).payments
  await app.button('确认').tap()
  await app.says('取消成功')
  expect(app.activityOf(OVER).payments).toHaveLength(length)
})

test('members see no hidden names, cancel a friend and give their place away', async ({ app }) => {
  const activity = app.activityOf(MIXED)
  activity.settings.clubId = 1
  await open(app, DEER)
  await app.button('展开').tap()
  await expect(app.top.getByText('神秘玩家')).toBeVisible()
  await app.button('收起').tap()
  await expect(app.top.locator('.faces')).toBeVisible()
  await app.button('展开').tap()

  await app.button('取消小鹿代1的报名').tap()
  await app.button('确认').tap()
  await app.says('取消成功')
  await expect(app.top.getByText('小鹿代1')).toHaveCount(0)

  // Keeps the last entry, the one that waits, before the swap moves it.
  const waiting = activity.entries.at(-1)!
  await app.button('让位').tap()
  await app.button('确认').tap()
  await app.says('让位成功')
  await expect(app.button('让位')).toHaveCount(0)
  expect(activity.entries.at(-1)!.userId).toBe(DEER)
  // `toBe` compares the object itself: the waiting entry has moved to the front, it was not
  // replaced by a new one.
  expect(activity.entries[0]).toBe(waiting)
})

test('a place given away is not swapped back when the reply got lost', async ({ app }) => {
  const activity = app.activityOf(MIXED)
  await open(app, DEER)
  await app.button('展开').tap()
  // The server has swapped the two by then. Sending the request once more would swap them back, so
  // the page must find out that it is done rather than repeat it.
  await app.loseReply('/activity/cancelExchange*')
  await app.button('让位').tap()
  await app.button('确认').tap()
  await app.says('让位成功')
  expect(activity.entries.at(-1)!.userId).toBe(DEER)
})

test('an organiser moves members to another group', async ({ app }) => {
  const { entries, groups } = app.activityOf(GROUPED)
  // The lists are drawn up by the groups as they are now and do not change with the move, while
  // the entries in them do. That is why `first![0]` can be asked for its new group later.
  const [first, second] = groups.map(({ groupId }) => entries.filter((entry) => entry.groupId === groupId))
  await open(app, ORGANISER, `signUp_member_detail?activityId=${GROUPED}`)
  await app.button('批量移动分组').tap()
  await app.button('确认移动').tap()
  await app.says('请选择成员')
  await app.top.getByRole('checkbox').first().tap()
  await app.top.getByRole('checkbox').last().tap()
  // Without a target the move is refused, but the ticks stay: the next attempt goes through
  // without choosing the members again.
  await app.button('确认移动').tap()
  await app.says('请选择目标分组')

  await app.top.getByRole('button', { name: '目标分组' }).tap()
  await app.top.getByRole('button', { name: '欢乐组' }).tap()
  await app.button('确认').tap()
  await app.button('确认移动').tap()
  await app.says('移动成功')
  await expect(app.top).toContainText('已选择：0人')
  const other = groups[1]!.groupId
  expect(first![0]!.groupId).toBe(other)
  // Those who already belonged to the target group must still be in it, ticked or not.
  expect(second!.every(({ groupId }) => groupId === other)).toBe(true)
})

test('one member changes his group, once somebody has read about the other fee', async ({ app }) => {
  const { entries, groups, settings } = app.activityOf(GROUPED)
  settings.paymentType = 2
  const [first, second] = groups
  // A fee that is 10 higher than in the first group is what brings up the question before the
  // change.
  Object.assign(second!, { applyAmount: first!.applyAmount + 10, needMemberNum: 99 })
  const entry = entries.find(({ groupId }) => groupId === first!.groupId)!
  // Only the first request for the details fails, so the page offers to load again, and the tap on
  // that works.
  await app.page.route('**/vorti/activity/detail?*', (route) => route.abort(), { times: 1 })
  const keys = `id=${GROUPED}&checkGroup=${first!.groupId}&userType=1&targetId=${entry.id}`
  await open(app, ORGANISER, `adjust-group?${keys}`)
  await app.button('重新加载').tap()
  await app.top.getByText(second!.groupName).tap()
  await app.button('确认').tap()
  await expect(app.page.getByText('原小组与新小组的报名金额不同')).toBeVisible()
  await app.button('确认调整').tap()
  await app.says('调整成功')
  expect(entry.groupId).toBe(second!.groupId)
})

test('who scans the code has arrived, and the organiser ticks off the others', async ({ app }) => {
  // Opening the page is the whole check-in; there is nothing to tap.
  await open(app, BEAR, `codeAfter?scene=${MIXED}`)
  await expect(app.top).toContainText('北极熊用户签到成功')

  // Changes the user on the same phone. The token is stored as JSON, so the quotation marks belong
  // to the value.
  await app.page.evaluate((token) => localStorage.setItem('TOKEN', token), `"user-${ORGANISER}"`)
  await app.open(`/pages/homePages/callName?id=${MIXED}`)
  await expect(app.top).toContainText('已到人数 1/14')
  // The bear is ticked already, so this is somebody else, and the count goes from 1 to 2.
  // Unticking the bear then brings it back to 1.
  await app.top.getByRole('checkbox', { checked: false }).first().tap()
  await expect(app.top).toContainText('已到人数 2/14')
  await app.top.getByRole('checkbox', { name: '北极熊' }).tap()
  await expect(app.top).toContainText('已到人数 1/14')

  await app.loseNetwork()
  await app.top.getByRole('checkbox', { name: '北极熊' }).tap()
  await app.says('网络异常，请稍后重试')
  // The failed tick must be taken back: just the other member remains marked.
  await expect(app.top.getByRole('checkbox', { checked: true })).toHaveCount(1)
})

test('nobody who could not be checked in reads that he was', async ({ app }) => {
  await open(app, BEAR, `codeAfter?scene=${MIXED}`)
  // The first visit succeeded. The reload without a network must not repeat that good news from
  // memory.
  await app.loseNetwork()
  await app.page.reload()
  await expect(app.top).toContainText('签到失败，请重新扫码')
  await expect(app.top).not.toContainText('签到成功')
})
