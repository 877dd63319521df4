/*
 * Fills in the form that publishes a competition, and checks what reaches the simulated server.
 * The helpers take the form up to a state where only the captain's fee of a team competition is
 * still wanting. The tests then publish it, keep it as a draft, or open a published one for
 * changes.
 */
import { type App, expect, test } from './app'

const FORM = '/pages/competitionPages/competition_public'

/**
 * Names must match in full, since a plain text name also matches longer ones such as 报名费用（队长）.
 */
const field = (app: App, name: string) => app.page.getByRole('textbox', { name, exact: true })

/**
 * Gives the whole list and not the first match, so that a competition published twice shows up as
 * a length of 2.
 */
const published = (app: App, title: string) =>
  app.server.world.activities.filter(({ settings }) => settings.activityTitle === title)

async function confirm(app: App) {
  await app.button('确认').tap()
  // Waits until the sheet is gone; the next tap could otherwise land on a sheet that is still
  // closing.
  await expect(app.button('确认')).toBeHidden()
}

async function pickWindow(app: App, label: string) {
  // The label is matched only as a beginning, because the button's name may go on with the chosen
  // value.
  await app.button(new RegExp(`^${label}`)).tap()
  await app.button('下一步').tap()
  // The page's clock is moved by hand: timers due within 500 ms run before the choice is
  // confirmed.
  await app.page.clock.runFor(500)
  await confirm(app)
}

async function fillIn(app: App, title: string) {
  await app.choosePicture('上传比赛封面图')
  await app.button('完成').tap()
  await expect(app.button('更换比赛封面图')).toBeVisible()
  await field(app, '标题').fill(title)
  await app.button(/^比赛地点/).tap()
  await app.page.getByRole('button', { name: /黄龙/ }).first().tap()
  await app.button(/确定|确认|选择/).tap()
  for (const label of ['比赛时间', '报名时间', '名单公示时间']) await pickWindow(app, label)
  await app.button(/^项目名称/).tap()
  await app.button('选择混合双打').tap()
  // A fee of 0 counts as filled in; an empty one does not, as the captain's fee shows in the team
  // test.
  await field(app, '成员报名费用').fill('0')
  await field(app, '组名称').fill('公开组')
  await field(app, '报名人数').fill('16')
}

test('a team competition of a club is published once, though the reply got lost', async ({ app }) => {
  await app.signInAs(7)
  await app.open(`${FORM}?subType=2`)
  await fillIn(app, '新年团体赛')
  await app.button(/^组织者类型/).tap()
  await app.page.getByRole('button', { name: '俱乐部', exact: true }).last().tap()
  await confirm(app)
  await app.button(/^俱乐部/).tap()
  await confirm(app)
  // The shared helper leaves the captain's fee empty, so this first attempt is refused and
  // publishes nothing.
  await app.button('发布').tap()
  await app.says('请输入项目1队长报名费用')
  await field(app, '报名费用（队长）').fill('300')
  await app.button(/^更多设置/).tap()
  await app.page.getByText('公开比赛').tap()
  await app.goBack()
  await app.loseReply('/vorti/competition/publish')
  await app.button('发布').tap()
  await expect(app.page).toHaveURL(/competition_details$/)
  // The reply was lost after the server had published, so a second attempt must lead to the same
  // competition and not to another one.
  expect(published(app, '新年团体赛')).toHaveLength(1)
  const { competition, settings } = published(app, '新年团体赛')[0]!
  expect(settings).toMatchObject({ organizeType: 0, clubId: 2, isOpenSign: 0, contactPerson: '晴天' })
  expect(competition!.form.competitionDo.competitionType).toBe(2)
  expect(competition!.projects).toMatchObject([{ projectName: '混合双打', battleType: 2, leaderAmount: 300 }])
})

test('who runs no club holds a competition himself, and finds his draft again', async ({ app }) => {
  await app.signInAs(5)
  await app.open(FORM)
  await app.button(/^组织者类型/).tap()
  await app.page.getByRole('button', { name: '俱乐部', exact: true }).last().tap()
  await confirm(app)
  // Without a club the choice is turned down, and the organiser stays 个人, as the reopened draft
  // confirms at the end.
  await app.says('请先创建俱乐部')
  await field(app, '标题').fill('还没想好的比赛')
  await app.button('存草稿').tap()
  await app.says('存储成功，后续发布该比赛将自动填充草稿内容')
  await app.open(FORM)
  await expect(field(app, '标题')).toHaveValue('还没想好的比赛')
  await expect(app.button(/^组织者类型.*个人/)).toBeVisible()
})

test('a published competition keeps its projects and places, also those of new cards', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/competitionPages/competition_details?activityId=39')
  await app.button('修改').tap()
  await expect(app.button('存草稿')).toBeHidden()
  await app.button('新增项目').tap()
  await app
    .button(/^项目名称/)
    .last()
    .tap()
  await app.says('项目不可修改')
  await app.button('保存').tap()
  // The new card comes after the existing ones, so its number is their count plus one: with 2
  // projects the message names project 3.
  await app.says(`请选择项目${app.activityOf(39).competition!.projects.length + 1}项目名称`)
})
