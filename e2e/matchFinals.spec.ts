import { MATCH_STEP } from '@/common/enums'
import { type App, expect, test } from './app'

const openAs = async (app: App, user: number, page: string, matchId: number) => {
  await app.signInAs(user)
  await app.open(`/pages/matchPages/${page}?matchId=${matchId}`)
}

test('the organiser finds judges by name, and dismisses one', async ({ app }) => {
  const { page } = app
  const judges = () => app.activityOf(36).match!.judges.map(({ userId }) => app.userOf(userId).nickName)
  await openAs(app, 7, 'add-referee', 36)

  await app.button('确认添加').tap()
  await app.says('请选择成员')
  const search = page.getByPlaceholder('搜索成员')
  for (const name of ['老周', '小鹿']) {
    await search.fill(name)
    await expect(page.getByRole('checkbox')).toHaveText([new RegExp(name)])
    await page.getByRole('checkbox').tap()
    // The ticks are still there after a look at the judges.
    await page.getByRole('tab', { name: '本场裁判' }).tap()
    await expect(page.getByText('暂无裁判').or(page.getByText('老周'))).toBeVisible()
    await page.getByRole('tab', { name: '添加裁判' }).tap()
    await expect(page.getByRole('checkbox')).toBeChecked()
    await app.loseReply('/vorti/tMatch/addJudge')
    await app.button('确认添加').tap()
    await app.says('添加成功')
    await expect(page.getByText('没有找到成员')).toBeVisible()
  }
  expect(judges()).toEqual(['老周', '小鹿'])

  await page.getByRole('tab', { name: '本场裁判' }).tap()
  await app.loseReply('/vorti/tMatch/delJudge')
  await page.getByRole('button', { name: '移除' }).first().tap()
  await app.button('确定').tap()
  await app.says('删除成功')
  await expect(page.getByRole('button', { name: '移除' })).toHaveCount(1)
  expect(judges()).toEqual(['小鹿'])
})

test('the organiser builds a knockout round by round, and names the placings', async ({ app }) => {
  test.setTimeout(120_000)
  const { page } = app
  const { match } = app.activityOf(33)
  const teams = page.getByRole('checkbox')
  const rounds = () => match!.rounds.map(({ name, againsts }) => [name, againsts.length])
  match!.matchStep = MATCH_STEP.groupStageOver

  async function pair(left: number, right: number) {
    await teams.nth(left).tap()
    await teams.nth(right).tap()
    await app.button('确认添加').tap()
    await app.says('添加成功')
  }
  async function create(says?: string) {
    await app.button('确认生成对阵').tap()
    if (says) return app.says(says)
    await app.button('确定').tap()
  }

  await openAs(app, 7, 'before-eliminationMatch', 33)
  await app.button(/^手动添加对阵/).tap()
  await app.button('确认添加').tap()
  await app.says('请选择两支队伍')
  await pair(0, 1)
  await app.button('选择未晋级队伍').tap()
  await pair(0, 1)
  await app.button('【对阵预览】').tap()
  await expect(page.getByText('VS')).toHaveCount(2)
  await create('请填写轮次名称')
  await page.getByRole('textbox', { name: '轮次名称' }).fill('八进四的那一轮比赛')
  await page.getByRole('button', { name: '删除' }).last().tap()
  await app.button('确定').tap()
  await expect(page.getByText('VS')).toHaveCount(1)
  await app.loseReply('/vorti/tMatch/knockout/generateRound')
  await create()
  await page.waitForURL('**/knockout-outs*')
  expect(rounds()).toEqual([['八进四的那一轮比', 1]])

  // Without a network nobody learns that the round stands there; changing it then makes no second one.
  await app.open('/pages/matchPages/edit-eliminationMatch?matchId=33')
  await pair(0, 1)
  await page.getByRole('textbox', { name: '轮次名称' }).fill('决赛')
  await page.getByRole('tab', { name: '对阵预览' }).tap()
  await app.loseReply('/vorti/tMatch/knockout/generateRound')
  await page.route('**/knockout/roundList*', (route) => route.abort(), { times: 1 })
  await create()
  await app.says('网络异常，请稍后重试')
  await app.button('取消').tap()
  await page.getByRole('textbox', { name: '轮次名称' }).fill('总决赛')
  await create()
  await page.waitForURL('**/knockout-outs*')
  expect(rounds()).toEqual([
    ['八进四的那一轮比', 1],
    ['决赛', 1],
  ])

  await app.open('/pages/matchPages/knockout-end?matchId=33')
  await app.button('添加名次').tap()
  for (const [index, name] of ['冠军', '亚军', '季军'].entries()) {
    await page.getByRole('textbox').nth(index).fill(name)
    if (index === 2) {
      await app.button('确认生成名次').tap()
      await app.says('请填写完整的名次信息')
    }
    await page.getByRole('button', { name: '选择队伍' }).first().tap()
    await page
      .getByRole('radio')
      .nth(index % 2)
      .tap()
    await app.button('确定').tap()
  }
  await app.loseReply('/vorti/tMatch/knockout/submitRank')
  await app.button('确认生成名次').tap()
  await app.button('确定').tap()
  await page.waitForURL('**/circulateM-update-photo*')
  expect(match!.placings.map(({ rankName }) => rankName)).toEqual(['冠军', '亚军', '季军'])
})
