/*
 * Plays a raffle from the first prize to the list of winners, then a failed load of the prizes,
 * then the winners of an activity already drawn. The tests sign in before they open a page, and
 * work on the page in front through `app.top`. The long test also compares the screen with the
 * activity's records from `app.activityOf`. Its steps build on one another, since the prize counts
 * saved early decide how many players the draw needs later.
 */
import { type App, expect, test } from './app'

/** With two groups and 13 people, run by 晴天. */
const GROUPED = 4
const ORGANISER = 7
/** Members may see who won. */
const DRAWN = 13

const open = (app: App) => app.open(`/pages/homePages/activity_details?id=${GROUPED}`)

test('an organiser sets prizes and draws them among all but one', async ({ app }) => {
  const { raffle, entries } = app.activityOf(GROUPED)
  await app.signInAs(ORGANISER)
  await open(app)
  await app.button('抽奖').tap()
  const name = app.top.getByRole('textbox', { name: '奖项名称' })
  const count = app.top.getByRole('textbox', { name: '中奖人数' })

  await app.button('新增奖项').tap()
  // The name has 16 characters, one over the limit of 15.
  await name.last().fill('一个刚好十六个字的奖项名称超长了')
  await app.button('下一步').tap()
  await app.says('奖项3名称不可大于15字')
  await name.last().fill('护腕')
  await app.button('保存').tap()
  await app.says('请输入奖项3中奖人数')
  await count.last().fill('10')
  await app.button('删除奖项2').tap()
  await app.button('确定').tap()
  await expect(name).toHaveCount(2)
  await app.button('下一步').dblclick()
  await app.says('保存成功')
  // With the second of three prizes deleted, the third moves up and keeps its count of 10.
  expect(raffle.prizes.map(({ prizeCount }) => prizeCount)).toEqual([3, 10])

  await app.top.getByRole('checkbox', { name: '全选' }).tap()
  await expect(app.top).toContainText('中奖/参与：13/13')
  const member = app.top.getByRole('checkbox', { name: '晴天' })
  await member.tap()
  // The prizes need 3 + 10 = 13 winners and 12 people remain ticked, so the draw is refused.
  await app.button('立即开奖').tap()
  await app.says('中奖人数不可大于参与人数')
  // Everybody ticked by hand is everybody.
  await member.tap()
  await expect(app.top.getByRole('checkbox', { name: '全选' })).toBeChecked()
  await member.tap()

  await app.button(/奖项设置/).tap()
  await count.last().fill('2')
  await app.button(/活动开奖/).tap()
  await app.says('保存成功')
  // 3 + 2 = 5 winners among 12 players, which can be drawn.
  await expect(app.top).toContainText('中奖/参与：5/12')
  await app.loseReply('/actRaffle/generatePrize')
  await app.button('立即开奖').tap()
  await app.button('确认开奖').dblclick()

  await expect(app.top).toContainText('恭喜以下中奖的幸运儿！')
  const others = entries.filter(({ userId }) => userId !== ORGANISER)
  expect(raffle.players).toEqual(others)
  // A set drops repeats, so a size of 5 means that nobody won twice.
  expect(new Set(raffle.prizes.flatMap(({ winners }) => winners)).size).toBe(5)
  await app.button('查看参与抽奖的成员').tap()
  await expect(app.top.locator('.person-row')).toHaveCount(12)
  await app.goBack()
  await app.goBack()
  await expect(app.button('中奖名单')).toBeVisible()
})

test('prizes that did not load cannot be saved over', async ({ app }) => {
  await app.signInAs(ORGANISER)
  // The abort holds for one request, so the reload further down gets through.
  await app.page.route('**/actRaffle/queryActRaffle*', (route) => route.abort(), { times: 1 })
  await app.open(`/pages/activityPages/activity_raffle?activityId=${GROUPED}`)
  await expect(app.button('重新加载')).toBeVisible()
  await expect(app.button('保存')).toHaveCount(0)
  await app.button('重新加载').tap()
  await expect(app.top.getByRole('textbox').first()).toHaveValue('全新手胶一卷')
})

test('members see the winners where the organiser allows it', async ({ app }) => {
  await app.signInAs(ORGANISER)
  await app.open(`/pages/homePages/activity_details?id=${DRAWN}`)
  await app.button('中奖名单').tap()
  await expect(app.top).toContainText('碳纤维球拍')
})
