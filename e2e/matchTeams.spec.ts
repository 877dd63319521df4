/*
 * Plays group matches between teams, from adding a game to the table of results, and has several
 * people score the same game at once. Each test changes or reads the server's match directly while
 * the pages are open, which is how a colleague's work gets in between two taps. The recurring rule
 * is that a value somebody typed goes out, a value he left alone follows the others, and a clash
 * is put to him as a question. Requests are cut off or their replies lost to show that nothing is
 * stored twice and nothing typed disappears.
 */
import type { Locator } from '@playwright/test'
import { type App, expect, test } from './app'

/**
 * Without `exact`, Playwright would also accept a tab whose name merely contains the given one.
 */
const tab = (app: App, name: string) => app.top.getByRole('tab', { name, exact: true })
const matchOf = (app: App, id: number) => app.activityOf(id).match!

test('the organiser plays a badminton group stage to its end', async ({ app }) => {
  const match = matchOf(app, 33)
  const group = match.groups[0]!
  await app.signInAs(7)
  await app.open('/pages/matchPages/group-match?matchId=33')

  // The same two play again. The reply gets lost: they still do so only once.
  await app.loseReply('/tMatch/against/group/addAgainst')
  await app.button('添加对阵').tap()
  const teams = app.page.getByRole('dialog', { name: '选择两支队伍' }).getByRole('checkbox')
  await teams.nth(0).tap()
  await app.button('确定').tap()
  await app.says('请选择对阵双方')
  // The refusal keeps the first tick, so one more tap makes the pair complete.
  await teams.nth(1).tap()
  await app.button('确定').tap()
  await app.says('添加成功')
  await expect(app.top.getByRole('heading', { name: '未计分' })).toBeVisible()
  // One game was there before. A third would mean that the lost reply had led to a second request
  // being carried out.
  expect(group.againsts).toHaveLength(2)

  await app.button('填写比分').tap()
  // The letter is dropped: `8a` against `21` is stored as [8, 21].
  await app.page.getByLabel('左方比分').fill('8a')
  await app.page.getByLabel('右方比分').fill('21')
  await app.button('确认提交').tap()
  await app.says('操作成功')
  expect(group.againsts[1]!.scores).toEqual([8, 21])
  await expect(app.top.getByRole('heading', { name: '未计分' })).toBeHidden()
  // Who finds it right confirms it.
  await app.top.getByRole('button', { name: '修改比分' }).first().tap()
  // Nothing was changed in the fields, and submitting must succeed even so.
  await app.button('确认提交').tap()
  await app.says('操作成功')

  await app.top.getByRole('button', { name: '修改比分' }).first().tap()
  await app.button('删除对阵').tap()
  await app.loseReply('/against/delAgainst')
  await app.button('确定').tap()
  await expect(app.top.getByRole('article')).toHaveCount(1)
  // The new game stands second in the server's list, so [8, 21] remaining shows that the older one
  // was deleted, and that the lost reply did not take a second game with it.
  expect(group.againsts.map(({ scores }) => scores)).toEqual([[8, 21]])

  await app.button('结束小组赛').tap()
  await app.button('确定').tap()
  await expect(tab(app, '小组赛成绩')).toHaveAttribute('aria-selected', 'true')
  // The remaining game ended 8:21, so the winner is the team on the right, `sides[1]`, and its row
  // must show one win and no defeat.
  const winner = match.teams.find(({ id }) => id === group.againsts[0]!.sides[1][0])!
  await expect(app.top.getByRole('row').filter({ hasText: winner.name })).toContainText('1-0')
  // Takes the first word of each row, which checks the order of the table: heading, those who go
  // on, the winner, those who do not, and then the loser, whose name does not matter here.
  expect((await app.top.getByRole('row').allInnerTexts()).map((text) => text.split(/\s/)[0])).toEqual([
    '参赛队伍(2)',
    '晋级队伍',
    winner.name,
    '未晋级队伍',
    expect.any(String),
  ])
  await expect(app.button('进入淘汰赛')).toBeVisible()
})

test('who scores a game sees what others have made of it meanwhile', async ({ app }) => {
  const group = matchOf(app, 33).groups[0]!
  await app.signInAs(9)
  await app.open('/pages/matchPages/group-match?matchId=33')
  // Runs `whatOthersDo` after the left side has been typed and before it is sent, so the form is
  // out of date at the moment of submitting. The right field is never touched.
  const score = async (whatOthersDo: () => unknown) => {
    await app.button('修改比分').tap()
    await app.page.getByRole('textbox', { name: '左方比分' }).fill('5')
    whatOthersDo()
    await app.button('确认提交').tap()
  }
  // Typed 5 on the left, nothing on the right, and the server has 21:19 by now. The question
  // therefore offers 5:19, taking the right side from the others.
  await score(() => (group.againsts[0]!.scores = [21, 19]))
  // The side that he left as it was is up to the others.
  await expect(app.page.getByText('比分刚被更新为21:19，是否修改为5:19？')).toBeVisible()
  await app.button('取消').tap()
  await expect(app.top.getByRole('article').first()).toContainText('19')
  await expect(app.page.getByText('操作成功')).toBeHidden()

  // Now the game itself is gone, so there is nothing to ask about. The form stays open with the
  // message until it is closed, and the list below is empty.
  await score(() => (group.againsts = []))
  await app.says('该场对阵已失效')
  await app.button('关闭').tap()
  await expect(app.top).toContainText('暂无对阵')
})

test('who types a score leaves the other side to the judge who counts it', async ({ app }) => {
  const against = matchOf(app, 34).groups[0]!.againsts[0]!
  // The game has to lose its figures and its result before the phones open it, since the cell is
  // expected to start out blank.
  against.figures.clear()
  delete against.scores
  const judge = await app.otherPhone()
  for (const phone of [app, judge]) {
    await phone.signInAs(7)
    await phone.open('/pages/matchPages/group-match?matchId=34')
    await phone.button('填写比分').first().tap()
  }
  const cell = app.top.getByRole('button', { name: /的比分$/ }).first()
  await expect(cell).toHaveText('')
  // The second tab is the right-hand team, whose points end up in `scores[1]`.
  await judge.top.getByRole('tab').nth(1).tap()
  const countThree = async (total: number) => {
    for (let tap = 0; tap < 3; tap += 1) await judge.top.getByRole('button', { name: '得分加1' }).first().tap()
    // The taps are sent in their own time, so the server is asked repeatedly until the total is
    // there. `scores` may still be undefined at first.
    await expect.poll(() => against.scores?.[1]).toBe(total)
  }
  // Fills the fields from the left, as many as there are scores: `type('7')` leaves the right one
  // alone. Returns the body of the request that went out.
  const type = async (...scores: string[]) => {
    await cell.tap()
    const fields = app.page.getByRole('textbox', { name: '方比分' })
    for (const [side, score] of scores.entries()) await fields.nth(side).fill(score)
    // Listening starts before the tap, otherwise the request could be over before anyone waits for
    // it.
    const sent = app.page.waitForRequest('**/tMatch/against/updateScore')
    await app.button('确认提交').tap()
    await expect(cell).toHaveText(scores[0]!)
    return (await sent).postDataJSON()
  }

  await countThree(3)
  // Both fields want a number.
  await type('5', '0')
  expect(against.scores).toEqual([5, 3])
  await countThree(6)
  // The page still shows 3.
  expect(await type('7')).toMatchObject({ leftTeamScore: 7, rightTeamScore: 6 })
  expect(against.scores).toEqual([7, 6])
})

test('two judges count a basketball game at once, and the board follows', async ({ app }) => {
  const match = matchOf(app, 34)
  const against = match.groups[0]!.againsts[0]!
  // User 9 needs to be a judge of this match before he signs in and opens it.
  match.judges.push({ id: 1, userId: 9 })
  const [first, second] = match.teams
    .find(({ id }) => id === against.sides[0][0])!
    .members.map(({ entryId }) => entryId)
  // A plain number, so it stays the starting point while the live scores move on.
  const total = against.scores![0]
  const judge = await app.otherPhone()
  await app.signInAs(7)
  await judge.signInAs(9)
  // Returns locators rather than elements. They look up the buttons anew at each tap, so a redrawn
  // board does no harm.
  const [ours, theirs] = await Promise.all(
    [app, judge].map(async (phone) => {
      await phone.open('/pages/matchPages/group-match?matchId=34')
      await phone.button('修改比分').tap()
      return phone.top.getByRole('button', { name: '得分加1' })
    }),
  )
  await expect(ours!.first()).toBeVisible()
  await expect(theirs!.first()).toBeVisible()
  // Each counts two players of the same team, as fast as he can.
  const tap = async (buttons: Locator, places: number[]) => {
    for (const place of places) await buttons.nth(place).tap()
  }
  // Three taps on each phone, on different players of one team. All six must add up, so neither
  // phone may send a team total that it has reckoned by itself.
  await Promise.all([tap(ours!, [0, 1, 0]), tap(theirs!, [2, 3, 3])])
  await expect.poll(() => against.scores![0]).toBe(total + 6)
  // The other phone has counted twice for this player. The cell reaches `total + 7` here only if
  // this page has taken those taps over.
  await ours!.nth(3).tap()
  await expect(app.top.getByRole('button', { name: /的比分$/ }).first()).toHaveText(`${total + 7}`)

  // Without a network a value stays, and goes out with the next one.
  const rebounds = app.top.getByRole('textbox', { name: /的篮板$/ })
  const list = '**/memberScoreList**'
  await app.page.route(list, (route) => route.abort())
  await rebounds.nth(0).fill('77')
  // Moving to the next field is what sends the first one, and that attempt fails.
  await rebounds.nth(1).focus()
  await app.says('网络异常，请稍后重试')
  await app.page.unroute(list)
  await rebounds.nth(1).fill('66')
  await rebounds.nth(1).blur()
  // Only the second field was edited after the network came back, yet both values arrive: 77 was
  // kept and sent along with 66.
  await expect.poll(() => [first, second].map((player) => against.figures.get(player!)!.otherScore)).toEqual([77, 66])

  // Neither does he lose a score who leaves the page then.
  await app.page.route(list, (route) => route.abort())
  await ours!.nth(1).tap()
  await app.goBack()
  await app.says('网络异常，请稍后重试')
  await app.page.unroute(list)
  await app.button('修改比分').tap()
  // Six points at once, the seventh alone and the one tapped without a network make 8.
  await expect(app.top.getByRole('button', { name: /的比分$/ }).first()).toHaveText(`${total + 8}`)

  // Nor one that a colleague has changed meanwhile: he is asked over the page that he sees then.
  await expect(rebounds.first()).toHaveValue('77')
  // The page has 77, the server now has 5, and the man types 78. Leaving the page sends it, and
  // the question has to appear although the form is already gone.
  against.figures.get(first!)!.otherScore = 5
  await rebounds.first().fill('78')
  await app.goBack()
  await expect(app.page.getByText('刚被更新为5，是否修改为78？')).toBeVisible()
  await app.button('确定').tap()
  await expect.poll(() => against.figures.get(first!)!.otherScore).toBe(78)
  await expect(app.top.getByRole('article')).toContainText(`${total + 8}`)
  await tab(app, '榜单').tap()
  const sorted = app.top.locator('[aria-sort=descending]')
  await expect(sorted).toHaveText('得分')
  await app.button('篮板').tap()
  // Row 0 is the heading, so the player with 78 rebounds leads the list.
  await expect(app.top.getByRole('row').nth(1)).toContainText('78')

  // The column moves to another place, and the order stays with it.
  await app.button('榜单设置').tap()
  await app.page.getByRole('checkbox', { name: '抢断' }).tap()
  await app.page.getByPlaceholder('请输入名称').fill('前场篮板王')
  await app.button('确定').tap()
  // The heading has changed with the settings, and the mark of the sorted column must have stayed
  // on it.
  await expect(sorted).toHaveText('前场篮板')
  await expect(app.top.getByRole('columnheader', { name: '抢断' })).toBeHidden()
  await expect(app.top.getByRole('row').nth(1)).toContainText('78')

  await app.button('查看全员榜单').tap()
  const players = match.teams.flatMap(({ members }) => members)
  // Scrolls to the end and counts again until the list is complete, as further rows may come in
  // with the scrolling. The short timeout keeps one attempt from using up the time for the next
  // scroll. The extra row is the heading.
  await expect(async () => {
    await app.top.locator('.ly-list-end').scrollIntoViewIfNeeded()
    await expect(app.top.getByRole('row')).toHaveCount(1 + players.length, { timeout: 500 })
  }).toPass()
})
