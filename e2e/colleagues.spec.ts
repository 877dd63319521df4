import { type App, expect, test } from './app'

const field = (app: App, name: string) => app.page.getByRole('textbox', { name }).first()

test('who saves an old screen leaves what a colleague has changed meanwhile', async ({ app }) => {
  const activity = app.activityOf(24)
  const colleague = await app.otherPhone()
  for (const phone of [app, colleague]) {
    await phone.signInAs(activity.publisherId)
    await phone.open('/pages/homePages/editAcitve?id=24')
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
  const { settings, groups, activityStatus } = activity
  expect(settings).toMatchObject({ activityTitle: '改了名字', placeNum: '8号场' })
  expect([groups.map(({ needMemberNum }) => needMemberNum), activityStatus]).toEqual([[5], 2])
})
