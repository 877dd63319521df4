/*
 * Follows a match from its draft to its end or cancellation, as seen by the organiser, players,
 * referees and viewers. Pages are opened and tapped, and the result is looked up in the server's
 * world, which `matchOf` reads afresh for the given id. Many tests lose the reply to a request
 * that has been carried out, since repeating a sign-up, a swap or a publication would do damage.
 * Others keep a second phone on an outdated page, or let another user send a request directly, to
 * see how the page copes with a match that has changed.
 */
import { type App, expect, test } from './app'

// Matches that stand on their own. The first one is 晴天's, with five players on eight positions.

const matchOf = (app: App, id: number) => app.server.world.newMatches.find((match) => match.id === id)!
const detail = (id: number) => `/pages/newMatchPages/detail?matchEventId=${id}`

test('an organiser starts a match once though the reply gets lost, and ends it', async ({ app }) => {
  await app.signInAs(7)
  await app.open(detail(1))
  await app.button('开启').tap()
  const popup = app.page.getByRole('dialog', { name: '将开启5人转' })
  // A game takes four players, so five players with 4 games each fill 5 × 4 / 4 = 5 games. With 8
  // each, it comes to 10.
  await expect(popup.getByRole('radio', { name: '每人4场, 共5场' })).toBeChecked()
  await popup.getByRole('radio', { name: '每人8场, 共10场' }).tap()
  await popup.getByRole('radio', { name: '随机对阵大乱斗' }).tap()
  await popup.getByRole('radio', { name: '不出现男双对女双' }).tap()
  await app.loseReply('/schedules/generate')
  await app.button('开启比赛').tap()
  await app.says('比赛已开启')
  expect(matchOf(app, 1)).toMatchObject({ statusCode: 'PLAYING', settings: { pairingRule: 'RANDOM' } })
  await expect(app.top.getByText('已报5人/8人，每人8场，共10场比赛')).toBeVisible()

  await app.top.getByRole('tab', { name: '对阵' }).tap()
  // Ten cards, not twenty: the schedule was made once in spite of the lost reply.
  await expect(app.top.getByText('待开始')).toHaveCount(10)
  await app.button('状态 全部').tap()
  await app.page.getByRole('radio', { name: '进行中' }).tap()
  await app.button('确定').tap()
  await app.top.getByRole('tab', { name: '排名' }).tap()
  // The heading and five players. The trip to this tab also checks that the chosen filter is still
  // set on the way back.
  await expect(app.top.getByRole('row')).toHaveCount(6)
  await app.top.getByRole('tab', { name: '对阵' }).tap()
  await expect(app.button('状态 进行中')).toBeVisible()

  await app.top.getByRole('tab', { name: '比赛' }).tap()
  await app.button('结束').tap()
  // The first tap asks, and the button of the same name in the question ends the match.
  await app.button('结束').tap()
  await app.says('比赛已结束')
  await expect(app.button('结束')).toBeHidden()
  expect(matchOf(app, 1).statusCode).toBe('FINISHED')
})

test('a viewer reads the places by the mode that he has just chosen', async ({ app }) => {
  await app.open(detail(3))
  await app.top.getByRole('tab', { name: '排名' }).tap()
  // The same results give a different fourth place in each mode, so a table that did not follow
  // the choice would be caught. Row 0 is the heading, which makes `nth(4)` the fourth place.
  for (const [mode, fourth] of [
    ['得分总数优先', '阿哲'],
    ['胜场优先', '大鹏'],
  ] as const) {
    await app.button('排名模式').tap()
    await app.page.getByRole('radio', { name: mode }).tap()
    await app.button('切换查看').tap()
    await expect(app.top.getByRole('row').nth(4)).toContainText(fourth)
  }
})

test('a player takes a position under his real name, and leaves it again', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/newMatchPages/index')
  await app.top.getByRole('link', { name: '晚间中级双打' }).locator('..').tap()
  await app.button('我要报名').tap()
  await app.button('确定报名').tap()
  await app.says('请选择号位')
  await app.top.getByRole('button', { name: '4号' }).tap()
  await app.button('确定报名').tap()
  const name = app.page.getByRole('dialog', { name: '填写真实姓名' })
  await name.getByRole('button', { name: '确定' }).tap()
  await app.says('请输入真实姓名')
  await name.getByRole('textbox').fill(' 许晴 ')
  // Set after the two refusals, so it hits the sign-up that is really sent.
  await app.loseReply('/signups/create')
  await name.getByRole('button', { name: '确定' }).tap()
  await app.says('报名成功')
  // The array must match in length too: one sign-up of this user, although the reply was lost, and
  // with the blanks around the name removed.
  expect(matchOf(app, 2).signups.filter(({ userId }) => userId === 7)).toMatchObject([
    { position: 4, realName: '许晴' },
  ])

  await app.button('退赛').tap()
  await app.button('养伤').tap()
  await app.button('确认退赛').tap()
  await app.says('退赛成功')
  await expect(app.button('我要报名')).toBeVisible()
  // Leaving does not delete the sign-up. It stays in the list with its new state and the reason.
  expect(matchOf(app, 2).signups.at(-1)).toMatchObject({ state: 'EXITED', reason: '养伤' })
})

test('of two players who want the last position one gets it, and the other may wait', async ({ app }) => {
  // Five positions, of which 1, 2, 4 and 5 are taken, leave number 3. The flag makes the page ask
  // for the real name.
  Object.assign(matchOf(app, 1).form, { maxParticipantCount: 5, realnameRequiredFlag: 'Y' })
  const other = await app.otherPhone()
  await app.signInAs(8)
  await other.signInAs(10)
  // Both phones get as far as the name before either confirms, so both have seen position 3 as
  // free.
  for (const phone of [app, other]) {
    await phone.open('/pages/newMatchPages/select-position?matchEventId=1')
    await phone.top.getByRole('button', { name: '3号' }).tap()
    await phone.button('确定报名').tap()
    await phone.page.getByRole('textbox', { name: '填写真实姓名' }).fill('张三')
  }
  await app.button('确定').dblclick()
  await app.says('报名成功')
  // His name stays, and nobody waits who has not been asked.
  await other.button('确定').tap()
  await other.says('该号位已被选择，请重新选择')
  await expect(other.top.getByRole('listitem').filter({ hasText: '3号' })).toContainText('张三')
  // After the refusal the typed name is used again without asking. Waiting needs a tap of its own,
  // and is stored with position 0.
  await other.button('确定报名').tap()
  await other.button('加入候补').tap()
  await other.says('已加入候补')
  expect(matchOf(app, 1).signups.slice(-2)).toMatchObject([
    { position: 3, realName: '张三' },
    { position: 0, realName: '张三', state: 'WAITING' },
  ])
})

test('who reopens a running match is warned, and sees who has left before he starts it again', async ({ app }) => {
  const other = await app.otherPhone()
  await app.signInAs(7)
  await other.signInAs(2)
  for (const phone of [app, other]) await phone.open(detail(3))
  await expect(other.button('比赛中')).toBeDisabled()
  await app.button('更多').tap()
  await app.button('恢复可报名').tap()
  await expect(app.page.getByText(/已记的比分将被清空/)).toBeVisible()
  // The warning alone must change nothing. The match goes on until the next tap confirms it.
  expect(matchOf(app, 3).statusCode).toBe('PLAYING')
  await app.button('恢复报名').tap()
  await app.says('已恢复可报名')

  // Going to another tab makes the second phone notice that the match is open again, and with that
  // leaving becomes possible.
  await other.top.getByRole('tab', { name: '对阵' }).tap()
  await expect(other.button('预览对阵')).toBeEnabled()
  await other.top.getByRole('tab', { name: '比赛' }).tap()
  await other.button('退赛').tap()
  await other.button('确认退赛').tap()
  await other.says('退赛成功')
  // The organiser's page was loaded before the player left, so the dialog must count the players
  // anew.
  await app.button('开启').tap()
  await expect(app.page.getByRole('dialog', { name: '将开启7人转' })).toBeVisible()
})

test('an organiser puts his players in order, exchanges two, draws lots and takes one out', async ({ app }) => {
  // Writes the confirmed players as `position:user`, read from the server at each call. Sorting as
  // text is enough while positions have one digit; 10 would come before 2.
  const positions = () =>
    matchOf(app, 1)
      .signups.filter(({ state }) => state === 'CONFIRMED')
      .map(({ userId, position }) => `${position}:${userId}`)
      .toSorted()
      .join(' ')
  await app.signInAs(7)
  await app.open(detail(1))
  await app.button('管理选手').tap()
  // Positions 3, 6 and 8 are empty, which the moves below make use of.
  expect(positions()).toBe('1:7 2:2 4:4 5:6 7:9')

  await app.button('排序').tap()
  await app.button('4号上移').tap()
  // Leaving for another tab gives up the order that was not saved. Player 4 is therefore still on
  // position 4 in the end, and just the move from 7 to 6 is stored.
  await app.top.getByRole('tab', { name: '报名(8)' }).tap()
  await app.button('排序').tap()
  await app.button('7号上移').tap()
  await app.button('确定修改').tap()
  await app.says('排序成功')
  expect(positions()).toBe('1:7 2:2 4:4 5:6 6:9')

  await app.button('交换').tap()
  for (const name of ['晴天', '小鹿']) await app.top.getByRole('checkbox', { name: `选择${name}` }).tap()
  // A swap carried out twice would cancel itself out. `1:2 2:7` shows that it happened once.
  await app.loseReply('/signups/order/swap')
  await app.button('确定交换').tap()
  await app.says('交换成功')
  expect(positions()).toBe('1:2 2:7 4:4 5:6 6:9')

  await app.button('抽签').tap()
  await app.button('抽签').tap()
  await expect(app.page.getByRole('dialog', { name: '抽签结果' }).getByRole('listitem')).toHaveCount(5)
  // Who gets which position is left to chance, but the gaps must be gone: the five players now
  // stand on 1 to 5.
  expect(positions()).toMatch(/^1:\d+ 2:\d+ 3:\d+ 4:\d+ 5:\d+$/)
  await app.goBack()

  await app.button('大鹏退赛').tap()
  await app.button('确认退赛').tap()
  await app.says('退赛成功')
  // One player had left before, so this makes two. Deleting takes a tap and a confirmation, and
  // the tab goes down to one.
  await app.top.getByRole('tab', { name: '退赛(2)' }).tap()
  await app.button('删除').last().tap()
  await app.button('删除').tap()
  await app.says('删除成功')
  await expect(app.top.getByRole('tab', { name: '退赛(1)' })).toBeVisible()
})

test('who comes while the players are put in order finds his place there', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/newMatchPages/manage-players?matchEventId=1')
  await app.button('排序').tap()
  await app.button('4号上移').tap()
  // Another user takes position 3 on the server while the open page has just moved player 4 there,
  // without having saved it.
  await app.post(10, '/match/api/match/signups/create', { matchEventId: 1, signupOrderNo: 3 })
  await app.button('确定修改').tap()
  await app.says('选手名单已变化，请刷新后重试')
  // Waits until the newcomer has a name instead of a question mark. Confirming earlier could send
  // an order that the organiser has not seen complete.
  await expect(app.top.getByRole('listitem').filter({ hasText: '4号' })).not.toContainText('?')
  await app.button('确定修改').tap()
  await app.says('排序成功')
  const taken = matchOf(app, 1).signups.filter(({ position }) => position === 3 || position === 4)
  // The organiser's move wins: player 4 has position 3, and the newcomer, who had asked for it,
  // goes to 4.
  expect(taken.map(({ userId, position }) => [userId, position])).toEqual([
    [4, 3],
    [10, 4],
  ])
})

test('an organiser who has shown the code of his match reads who has signed up with it', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/newMatchPages/detail?matchEventId=1')
  await app.button('报名码').tap()
  await expect(app.page.getByRole('img', { name: '报名码' })).toBeVisible()
  await app.post(10, '/match/api/match/signups/create', { matchEventId: 1, signupOrderNo: 3 })
  // The page behind the code still has the old count. Closing the code is what makes it load the
  // new one.
  await expect(app.top).toContainText('已报名：5/8')
  await app.button('关闭').tap()
  await expect(app.top).toContainText('已报名：6/8')
})

test('a match whose new id nobody tells is published all the same', async ({ app }) => {
  await app.signInAs(7)
  // A stored draft fills the form, so it can be published without typing. It carries the id of the
  // user who is signed in.
  await app.store({
    'newMatch:launch:eightTurnForm': { userId: 7, title: '夜场', organizerType: 'PERSON', eventDate: '2026-12-31' },
  })
  await app.open('/pages/newMatchPages/launch')
  await app.top.getByRole('tab', { name: '现场组织' }).tap()
  // Answers in the server's place with a success that has no id, so the page cannot open the new
  // match. It must report the success and empty the form.
  await app.page.route('**/events/create', (route) =>
    route.fulfill({ json: { code: 200, success: true, result: null } }),
  )
  await app.button('发布').tap()
  await app.says('发布成功')
  await expect(app.top.getByRole('textbox', { name: '名称' })).toHaveValue('')
})

test('a match is published once though the reply gets lost, and edited', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/newMatchPages/create')
  await app.button('发起').tap()
  await app.button('发布').tap()
  await app.says('请输入比赛名称')
  await app.top.getByRole('textbox', { name: '名称' }).fill('元旦八人转')
  await app.button('保存').tap()
  await app.says('已保存到本地草稿')
  // The name can now come only from what the phone has stored.
  await app.page.reload()
  await expect(app.top.getByRole('textbox', { name: '名称' })).toHaveValue('元旦八人转')

  await app.button(/^组织者类型/).tap()
  await app.button('俱乐部').tap()
  await expect(app.button(/^俱乐部/)).toContainText('晴天')
  await app.button(/^人数/).tap()
  // With four players to a game, seven players fill 7 games when each plays 4, which is the number
  // expected below.
  await app.page.getByText('7人，开启时可选7/14/21场').tap()
  await app.button('确认').tap()
  await expect(app.button(/^人数/)).toContainText('预计7人，共7场')
  await app.button(/^日期/).tap()
  // The calendar may show several days 31, and the first is taken. The stored date further down
  // tells that it lies in December.
  await app.page.getByRole('dialog', { name: '请选择日期' }).getByText('31', { exact: true }).first().tap()
  await app.button('确认').tap()
  await app.top.getByRole('tab', { name: '现场组织' }).tap()
  await app.loseReply('/events/create')
  await app.button('发布').tap()
  await expect(app.top.getByRole('heading', { name: '元旦八人转' })).toBeVisible()
  // Looks for the title in the whole world: the one-element array below fails if the match was
  // published twice.
  const own = app.server.world.newMatches.filter(({ form }) => form.title === '元旦八人转')
  expect(own).toMatchObject([{ form: { eventDate: '2026-12-31', organizeTypeCode: 'ON_SITE', clubId: 2 } }])

  await app.button('修改').tap()
  await app.top.getByRole('textbox', { name: '名称' }).fill('跨年八人转')
  await app.button('更新').tap()
  await app.says('修改成功')
  await expect(app.top.getByRole('heading', { name: '跨年八人转' })).toBeVisible()
})

test('who applies as a referee is let in, and games are shared out', async ({ app }) => {
  await app.signInAs(7)
  await app.open(`${detail(3)}&tab=judge`)
  const other = await app.otherPhone()
  await other.signInAs(101)
  // The invitation in the address is what offers this user the way to apply.
  await other.open(`${detail(3)}&inviteReferee=true`)
  await other.button('我要当裁判').tap()
  await other.says('申请成功')
  await expect(other.button('取消申请')).toBeVisible()

  // The organiser opened the referees before the application came in. Leaving the tab and
  // returning brings it up.
  await app.top.getByRole('tab', { name: '对阵' }).tap()
  await app.top.getByRole('tab', { name: '裁判' }).tap()
  await app.loseReply('/referees/approve')
  await app.top.getByRole('listitem').filter({ hasText: '阿杰' }).getByRole('button', { name: '同意' }).tap()
  await app.says('已同意')
  await app.button('分配裁判').tap()
  await app.button('顺序分配已有裁判').tap()
  await app.button('分配').tap()
  await app.says('分配成功')
  const seats = matchOf(app, 3).games.flatMap(({ seat }) => (seat?.isGiven ? [seat.userId] : []))
  // A set leaves aside who got how many games. It checks that the three referees, the new one
  // included, each have at least one and nobody else has.
  expect(new Set(seats)).toEqual(new Set([12, 5, 101]))
})

test('a cancelled match leaves the list, and invites no player who still has it open', async ({ app }) => {
  const player = await app.otherPhone()
  await player.signInAs(10)
  // Opened before the match is cancelled, so this page still invites to sign up afterwards.
  await player.open(detail(1))
  await expect(player.button('我要报名')).toBeVisible()
  await app.signInAs(7)
  await app.open('/pages/newMatchPages/index')
  const card = app.top.getByRole('link', { name: '羽毛球八人转｜黄龙双打局' })
  await card.locator('..').tap()
  await app.button('取消').tap()
  // The cancellation is done, but the organiser reads of a network error. His second attempt must
  // end in success, although the match is already cancelled.
  await app.loseReply('/events/cancel')
  await app.button('取消比赛').tap()
  await app.says('网络异常，请稍后重试')
  await app.button('取消比赛').tap()
  await app.says('取消成功')
  await expect(app.top.getByRole('heading', { name: '最近比赛' })).toBeVisible()
  await expect(card).toBeHidden()

  // The outdated button still reacts, and the next page says that the match is cancelled. On the
  // way back the first page must have learnt it too.
  await player.button('我要报名').tap()
  await player.says('该赛事已取消')
  await player.goBack()
  await expect(player.button('我要报名')).toBeHidden()
})
