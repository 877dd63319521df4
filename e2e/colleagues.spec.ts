/*
 * Plays two phones signed in as the same publisher or user, where the second saves something while
 * the first still shows the old values. The first phone then saves, asks for money or moves on
 * without a reload, and the test checks that the second phone's change is still there. The checks
 * read the objects of the simulated server directly, so both saves have to be finished before they
 * run.
 */
import { type App, expect, test } from './app'

const field = (app: App, name: string) => app.page.getByRole('textbox', { name }).first()

test('who saves an old screen leaves what a colleague has changed meanwhile', async ({ app }) => {
  const activity = app.activityOf(24)
  const colleague = await app.otherPhone()
  for (const phone of [app, colleague]) {
    await phone.signInAs(activity.publisherId)
    await phone.open('/pages/homePages/editAcitve?id=24')
    // Both forms must have loaded before the colleague saves. A screen that loaded later would
    // already hold the new title, and nothing would be tested.
    await expect(phone.button('保存')).toBeVisible()
  }
  await field(colleague, '活动标题').fill('改了名字')
  await field(colleague, '报名人数').fill('5')
  await colleague.page.getByText('暂停报名').tap()
  await colleague.button('保存').tap()
  await colleague.says('修改成功')

  await field(app, '场地号').fill('8号场')
  await app.button('保存').tap()
  await app.says('修改成功')
  // Taken apart only now, after both saves, so that parts replaced by a save are not read in their
  // old state.
  const { settings, groups, activityStatus } = activity
  expect(settings).toMatchObject({ activityTitle: '改了名字', placeNum: '8号场' })
  expect([groups.map(({ needMemberNum }) => needMemberNum), activityStatus]).toEqual([[5], 2])
})

test('who asks everybody for money sees first what a colleague has changed', async ({ app }) => {
  const activity = app.activityOf(2)
  const costs = { unitPlaceCost: 60, placeCount: 2, unitApplianceCost: 0, applianceCount: 1, otherCost: 0 }
  activity.costs = { ...costs, totalCost: 120, otherCostRemark: '' }
  const colleague = await app.otherPhone()
  for (const phone of [app, colleague]) {
    await phone.signInAs(activity.publisherId)
    await phone.open('/pages/homePages/activity_details?id=2')
    await expect(field(phone, '场馆费')).toHaveValue('60')
  }
  // 120 for each of 2 places makes 240, which is 20 for each of the 12 people. The 40 expected
  // below is two such shares, although this phone's own form still said 60.
  await field(colleague, '场馆费').fill('120')
  await colleague.button('一键收款').tap()
  await colleague.button('批量修改').tap()
  await colleague.top.getByLabel('V1会员的金额').fill('50')

  await app.button('一键收款').tap()
  // He has brought a friend.
  const [own, other] = [app.top.getByLabel('晴天的金额'), app.top.getByLabel('小鹿的金额')]
  // The full-width stop is typed on purpose; the field must turn it into 35.5.
  await own.fill('35。5')
  await expect(other).toHaveValue('40')
  await colleague.button('完成').tap()
  await colleague.says('修改完成')

  // The first tap only brings in the colleague's prices: 100 is twice his 50, while the 35.5 typed
  // here stays. The second tap goes on to the confirmation.
  await app.button('一键收款').tap()
  await app.says('成员或金额有变化，请核对后再发起')
  await expect(own).toHaveValue('35.5')
  await expect(other).toHaveValue('100')
  await app.button('一键收款').tap()
  await expect(app.button('确认收款')).toBeVisible()
})

test('who saves his profile from an old screen leaves what he has changed on his other phone', async ({ app }) => {
  const user = app.userOf(7)
  const other = await app.otherPhone()
  for (const phone of [app, other]) {
    await phone.signInAs(7)
    await phone.open('/pages/mePages/my_info')
    await expect(field(phone, '姓名')).toHaveValue(user.nickName)
  }
  await field(other, '姓名').fill('换了名字')
  await other.button('保存').tap()
  await other.says('保存成功')
  await field(app, '体重').fill('55.5')
  await app.button('保存').tap()
  await app.says('保存成功')
  expect(user).toMatchObject({ nickName: '换了名字', weight: 55.5 })
})

test('who has saved the prizes of a raffle and goes on leaves what a colleague has changed since', async ({ app }) => {
  const { publisherId, raffle } = app.activityOf(4)
  const colleague = await app.otherPhone()
  const save = async (phone: App, count: string) => {
    await phone.signInAs(publisherId)
    await phone.open('/pages/activityPages/activity_raffle?activityId=4')
    await field(phone, '中奖人数').fill(count)
    await phone.button('保存').tap()
    await phone.says('保存成功')
  }
  await save(app, '5')
  await save(colleague, '2')
  // This phone still holds the 5 that it saved itself. Going on reports a save too, but must not
  // send the 5 over the colleague's 2.
  await app.button('下一步').tap()
  await app.says('保存成功')
  expect(raffle.prizes[0]!.prizeCount).toBe(2)
})
