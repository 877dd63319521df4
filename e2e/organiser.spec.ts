/*
 * Acts as the organiser of an activity: sends notices to its members, pays for one, names a
 * temporary administrator and looks up who cancelled. Replies get lost and requests fail on the
 * way, and the server's state shows whether a repeated step took effect once. The records are
 * prepared before the page that reads them is opened.
 */
import { expect, test } from './app'

/** Of 晴天's club, with people in it. */
const ACTIVITY = 3

test('members are told something once, though the reply got lost', async ({ app }) => {
  await app.signInAs(7)
  await app.open(`/pages/activityPages/activity_notice?activityId=${ACTIVITY}`)
  await app.button('发送通知').tap()
  await app.page.getByRole('checkbox', { name: '5', exact: true }).tap()
  await app.button('自定义编辑').tap()
  // Leading zeros do not make a new court: 007 counts as 7, which is refused as already there. 17
  // is new, and is offered as a box to tick.
  await app.page.getByRole('textbox', { name: '场馆号' }).fill('007')
  await app.button('确定').tap()
  await app.says('无需重复添加')
  await app.page.getByRole('textbox', { name: '场馆号' }).fill('17')
  await app.button('确定').tap()
  await app.page.getByRole('checkbox', { name: '17', exact: true }).tap()
  await app.button('确定').tap()
  // Refused for want of a text. The ticks for 5 and 17 must stay, as the notice sent below names
  // both.
  await app.says('请输入通知内容')
  await app.page.getByRole('textbox', { name: '通知内容' }).fill('今晚改到 5 号场')
  await app.loseReply('/vorti/activityNotify/sendNotify')
  await app.button('确定').tap()
  await app.button('确认发送').tap()
  await app.says('发送成功')
  await expect(app.top.getByText('场地号：5,17')).toBeVisible()
  await expect(app.top.getByText('全部分组可见').first()).toBeVisible()
  // The reply was lost after the first sending, so a careless repeat would leave two notices here.
  expect(app.activityOf(ACTIVITY).notices.filter(({ notifyContent }) => notifyContent.includes('5 号场'))).toHaveLength(
    1,
  )
})

test('a notice whose SMS are paid for arrives whole, and is reported once', async ({ app }) => {
  const { world } = app.server
  // The same object stands four times in the list. What is added later is a copy with another
  // `payType`, so these four keep theirs.
  const free = { type: 1, payType: -1, sendCount: 1, operatorName: '晴天', activityTitle: '', createTime: '2026-12-02' }
  world.smsRecords.set(
    2,
    Array.from({ length: 4 }, () => free),
  )
  await app.signInAs(7)
  await app.open(`/pages/activityPages/activity_notice?activityId=${ACTIVITY}`)
  await app.button('发送通知').tap()
  await app.page.getByRole('checkbox', { name: '5', exact: true }).tap()
  await app.page.getByRole('textbox', { name: '通知内容' }).fill('看图找场地')
  await app.choosePicture(/上传照片/)
  await app.button('确定').tap()
  await app.button('确认发送').tap()
  await app.paySheet.getByText('个人钱包').tap()
  // Only the first payment fails. `times: 1` lifts the route by itself, so the second tap reaches
  // the server.
  await app.page.route('**/smsSendOrder/payByWallet*', (route) => route.abort(), { times: 1 })
  await app.paySheet.getByText('确认支付').tap()
  await app.says('网络异常，请稍后重试')
  // What the club sends meanwhile says nothing about this notice.
  world.smsRecords.get(2)!.unshift({ ...free, payType: 3 })
  await app.paySheet.getByText('确认支付').tap()
  await expect(app.page.getByRole('status')).toHaveText('已发送通知')
  await expect(app.top.getByText('场地号：5')).toBeVisible()
  // Asked again once the list has been drawn, because a second report would come only after the
  // first.
  await expect(app.page.getByRole('status')).toHaveText('已发送通知')
  await expect(app.button('查看图片1')).toBeVisible()
  // The wallet starts with 520. The price is left open; it only matters that something was paid.
  expect(app.userOf(7).wallet).toBeLessThan(520)
})

test('a new temporary administrator joins those who are there', async ({ app }) => {
  const activity = app.activityOf(ACTIVITY)
  // Passes over the first two members and takes the next two.
  const [, , third, fourth] = app.clubOf(2).members
  activity.adminIds = [third!.userId]
  await app.signInAs(7)
  await app.open(`/pages/activityPages/temporary_admin_list?activityId=${ACTIVITY}&clubId=2&sportId=1`)
  await expect(app.top.getByRole('button', { name: /^删除/ })).toHaveCount(1)
  // The page for adding opens with a failed list and has to be loaded again. Without the present
  // administrators it could save only the new one and so drop the third member.
  await app.loseReply('/vorti/actTempAdmin/list?*')
  await app.button('添加临时管理员').tap()
  await app.button('重新加载').tap()
  // This also demands that there is a single box: the present administrator, already ticked.
  await expect(app.top.getByRole('checkbox')).toBeChecked()
  await app.page.getByRole('tab', { name: '俱乐部成员' }).tap()
  const name = app.userOf(fourth!.userId).nickName
  await app.page.getByPlaceholder('搜索成员').fill(name)
  await app.button('搜索').tap()
  await app.page
    .getByRole('checkbox', { name: new RegExp(name) })
    .first()
    .tap()
  await app.button('保存设置').tap()
  await expect(app.top.getByRole('button', { name: /^删除/ })).toHaveCount(2)
  // Saving replaces the whole list, so the old id must be sent along with the new one.
  expect(activity.adminIds).toEqual([third!.userId, fourth!.userId])
  await app.top.getByRole('button', { name: `删除${name}` }).tap()
  await app.button('确定').tap()
  await expect(app.top.getByRole('button', { name: /^删除/ })).toHaveCount(1)
})

test('those who cancelled are listed, and their numbers can be copied', async ({ app }) => {
  const activity = app.activityOf(ACTIVITY)
  // The offset fixes the moment, and the rows have to show it as 10:00:00 in that zone.
  const cancelledAt = Date.parse('2026-12-21T10:00:00+08:00')
  // Two friends of one member may look alike.
  const [first, second] = activity.entries
  // The second entry is there twice on purpose. Three rows must appear, so equal ones may not be
  // merged. The copies leave the activity's own entries untouched.
  activity.cancelled = [first!, second!, second!].map((entry) => ({ ...entry, cancelledAt }))
  await app.signInAs(7)
  await app.open(`/pages/activityPages/cancel_member_list?activityId=${ACTIVITY}`)
  const rows = app.page.getByText('取消时间：2026-12-21 10:00:00')
  await expect(rows).toHaveCount(3)
  await rows.first().tap()
  await app.button(/^复制手机号：1/).tap()
  await app.says('已复制')
  await app.open(`/pages/activityPages/activity_statistics?id=${ACTIVITY}`)
  await expect(app.page.getByText('本场活动总收入')).toBeVisible()
})
