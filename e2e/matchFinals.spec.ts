/*
 * Takes matches through their last stages: judges, knockout rounds, placings and results. Each
 * test first shapes the match in the server's state, then signs in and works on the page, and at
 * the end compares that state with what was sent. Replies are lost on purpose at the steps that
 * change something, since a repeated request must not add a judge or a round twice.
 */
import { MATCH_STEP, SPORT } from '@/common/enums'
import { type App, expect, test } from './app'

/**
 * Signs in before the page is opened, as its first load already depends on the user.
 */
const openAs = async (app: App, user: number, page: string, matchId: number) => {
  await app.signInAs(user)
  await app.open(`/pages/matchPages/${page}?matchId=${matchId}`)
}

test('the organiser finds judges by name, and dismisses one', async ({ app }) => {
  const { page } = app
  // A function and not a value: each call reads the judges as they stand on the server at that
  // moment.
  const judges = () => app.activityOf(36).match!.judges.map(({ userId }) => app.userOf(userId).nickName)
  await openAs(app, 7, 'add-referee', 36)

  await app.button('确认添加').tap()
  await app.says('请选择成员')
  const search = page.getByPlaceholder('搜索成员')
  for (const name of ['老周', '小鹿']) {
    await search.fill(name)
    // Waiting for exactly one box with this name makes sure that the search has taken effect; the
    // tap below would otherwise find several boxes.
    await expect(page.getByRole('checkbox')).toHaveText([new RegExp(name)])
    await page.getByRole('checkbox').tap()
    // The ticks are still there after a look at the judges.
    await page.getByRole('tab', { name: '本场裁判' }).tap()
    // In the first round nobody is a judge yet, in the second 老周 is, so either text is right.
    await expect(page.getByText('暂无裁判').or(page.getByText('老周'))).toBeVisible()
    await page.getByRole('tab', { name: '添加裁判' }).tap()
    await expect(page.getByRole('checkbox')).toBeChecked()
    // Only the answer gets lost, the judge is added. The page still has to report success, and the
    // names compared after the loop show that nobody was added twice.
    await app.loseReply('/vorti/tMatch/addJudge')
    await app.button('确认添加').tap()
    await app.says('添加成功')
    // Who has become a judge is no longer among those that can be chosen, so the same search finds
    // nobody.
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
  // Has to be set before the page loads, as the way into the knockout is taken from there.
  match!.matchStep = MATCH_STEP.groupStageOver

  // Picks teams by their place among the boxes shown at the moment, so the same two numbers can
  // mean other teams after a pair has been added or the list changed.
  async function pair(left: number, right: number) {
    await teams.nth(left).tap()
    await teams.nth(right).tap()
    await app.button('确认添加').tap()
    await app.says('添加成功')
  }
  async function create(says?: string) {
    await app.button('确认生成对阵').tap()
    // With a text given, the round is expected to be refused at once, and no question follows that
    // could be confirmed.
    if (says) return app.says(says)
    await app.button('确定').tap()
  }

  await openAs(app, 7, 'group-match', 33)
  await app.button('进入淘汰赛').tap()
  await app.button(/^手动添加对阵/).tap()
  await app.button('确认添加').tap()
  await app.says('请选择两支队伍')
  await pair(0, 1)
  await app.button('选择未晋级队伍').tap()
  // The same places as before, now in the list of teams that did not advance. This makes the
  // second pair in the preview.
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
  // Nine characters were typed and eight are kept, so the last one, 赛, is missing from the tab and
  // on the server.
  await expect(app.top.getByRole('tab', { name: '八进四的那一轮比' })).toBeVisible()
  expect(rounds()).toEqual([['八进四的那一轮比', 1]])

  // Without a network nobody learns that the round stands there; changing it then makes no second one.
  await app.button('添加轮次').tap()
  await pair(0, 1)
  await page.getByRole('textbox', { name: '轮次名称' }).fill('决赛')
  await page.getByRole('tab', { name: '对阵预览' }).tap()
  // Unlike a lost reply, this also keeps the page from asking the server what became of the round,
  // so it can only report the network.
  await app.loseNetworkDuring('/vorti/tMatch/knockout/generateRound')
  await create()
  await app.says('网络异常，请稍后重试')
  await app.findNetwork()
  await app.button('取消').tap()
  await page.getByRole('textbox', { name: '轮次名称' }).fill('总决赛')
  // The round was stored as 决赛 by the first attempt. The second, under the name 总决赛, leaves it as
  // it is: there are still two rounds and the old name stays.
  await create()
  await app.standsAsSent()
  await expect(app.top.getByRole('tab', { name: '决赛' })).toBeVisible()
  expect(rounds()).toEqual([
    ['八进四的那一轮比', 1],
    ['决赛', 1],
  ])

  await app.button('结束比赛').tap()
  await app.button('确定').tap()
  await app.button('添加名次').tap()
  for (const [index, name] of ['冠军', '亚军', '季军'].entries()) {
    await app.top.getByRole('textbox').nth(index).fill(name)
    // With the third name typed but its team not yet chosen, the placings are incomplete, and
    // submitting them is refused.
    if (index === 2) {
      await app.button('确认生成名次').tap()
      await app.says('请填写完整的名次信息')
    }
    // The first such button is the next placing without a team: those done before no longer offer
    // it.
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
  await app.button('保存').tap()
  await expect(app.top.getByRole('heading', { name: '季军' })).toBeVisible()
  await expect(page.getByRole('tab', { name: '领奖台' })).toHaveAttribute('aria-selected', 'true')
  expect(match!.placings.map(({ rankName }) => rankName)).toEqual(['冠军', '亚军', '季军'])
  // All pages of the match that led here are gone.
  await expect(page.locator('.page-frame')).toHaveCount(1)
})

test('who chooses a round that was deleted meanwhile sees those that are left', async ({ app }) => {
  const round = (name: string) => app.top.getByRole('tab', { name, exact: true })
  await openAs(app, 9, 'knockout-outs', 36)
  await expect(app.top.getByRole('article')).toHaveCount(2)
  // The page has already drawn both rounds when the last one vanishes from the server, so the tab
  // that is tapped no longer has anything behind it.
  app.activityOf(36).match!.rounds.pop()
  await round('决赛').tap()
  await expect(round('决赛')).toBeHidden()
  await expect(round('半决赛')).toHaveAttribute('aria-selected', 'true')
  await expect(app.top.getByRole('article')).toHaveCount(2)
})

test('the results of a team match: each stage keeps the team that it is filtered by', async ({ app }) => {
  const { page } = app
  const tab = (name: string) => app.top.getByRole('tab', { name }).tap()
  const titles = page.locator('.result-againsts h3')
  const { match, settings } = app.activityOf(37)
  settings.sportId = SPORT.basketball

  // As a scanned code names them: the board, which stands third.
  await app.signInAs(7)
  // `%2C` is a comma: the scene reads `3,37`, a 3 for the board and 37 for the match. The column
  // 得分 then proves that the board is open, without a tap on its tab.
  await app.open('/pages/matchPages/circulateM-end-match?scene=3%2C37')
  await expect(app.top.getByRole('tab')).toHaveText(['领奖台', '名次表', '榜单', '对阵表'])
  await expect(page.getByRole('columnheader', { name: '得分' })).toBeVisible()

  await tab('名次表')
  await expect(page.getByRole('heading', { name: '冠军' })).toBeVisible()
  await tab('小组赛')
  await expect(page.getByRole('heading', { name: 'A组' })).toBeVisible()

  await tab('对阵表')
  await expect(titles).toHaveText(['半决赛第1场', '半决赛第2场', '决赛第1场'])
  await page.getByRole('button', { name: /^只看/ }).first().tap()
  // One semifinal falls away, as the chosen team did not play in it; its own semifinal and the
  // final remain.
  await expect(titles).toHaveText(['半决赛第1场', '决赛第1场'])
  await tab('小组赛')
  // The group stage shows all its matches, so the team chosen in the knockout does not filter
  // here.
  await expect(titles).toHaveCount(match!.groups.flatMap(({ againsts }) => againsts).length)
  await tab('淘汰赛')
  // Back in the knockout the choice is still in force: two matches again and not three.
  await expect(titles).toHaveCount(2)
  await page.getByRole('button', { name: /^取消只看/ }).tap()
  await expect(titles).toHaveCount(3)
  await app.button('详细数据').tap()
  await expect(app.top.getByText('淘汰赛/决赛第1场')).toBeVisible()
  await page.goBack()

  // New photos are there without a second page of results.
  await tab('领奖台')
  await expect(page.getByRole('button', { name: /^查看/ })).toHaveCount(2)
  await app.button('编辑照片').tap()
  await app.choosePhoto('上传TA们的合影')
  await app.button('保存').tap()
  // One photo more than the two counted before, on the results page that was there already.
  await expect(app.top.getByRole('button', { name: /^查看/ })).toHaveCount(3)
  await expect(page.locator('.page-frame')).toHaveCount(1)
})
