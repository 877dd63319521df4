import { type App, expect, test } from './app'

const FORM = '/pages/homePages/release_activity'

async function pickFirst(app: App, name: string | RegExp) {
  await app.button(name).tap()
  await app.button('确认').tap()
  await expect(app.button('确认')).toBeHidden()
}

async function choose(app: App, row: string | RegExp, option: string) {
  await app.button(row).tap()
  await app.page.getByRole('button', { name: option, exact: true }).last().tap()
  await app.button('确认').tap()
  await expect(app.button('确认')).toBeHidden()
}

/** What every publication needs. */
async function fillIn(app: App, title: string) {
  await app.choosePicture('上传活动封面图')
  await app.page.getByLabel('标题').fill(title)
  await app.button(/^活动地点/).tap()
  await app.page.getByRole('button', { name: /黄龙/ }).first().tap()
  await app.button(/确定|确认|选择/).tap()
  await app.button(/^活动日期/).tap()
  await app.page.locator('.van-calendar__day', { hasText: '26' }).first().tap()
  await app.button('确认').tap()
  await pickFirst(app, '开始时间')
  await app.page.getByLabel('报名人数').fill('8')
  await app.page.getByLabel('报名费用').fill('0')
}

test('a person publishes a free hour, once, though the reply got lost', async ({ app }) => {
  await app.signInAs(7)
  await app.open(FORM)
  await fillIn(app, '临时起意打一小时')
  await choose(app, /^组织者类型/, '个人')
  await app.loseReply('/vorti/activity/publishActivity')
  await app.button('发布').tap()
  await app.button('好的').tap()
  await app.says('发布成功')
  await expect(app.page.getByRole('heading', { name: '临时起意打一小时' })).toBeVisible()
  const published = app.server.world.activities.filter(({ settings }) => settings.activityTitle === '临时起意打一小时')
  expect(published).toHaveLength(1)
  expect(published[0]!.settings).toMatchObject({ organizeType: 1, clubId: null, contactPerson: '晴天' })
})
