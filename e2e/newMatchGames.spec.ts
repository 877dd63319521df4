/*
 * Plays matches, games and scores through the pages as a signed-in user, and compares the screen
 * with `app.server.world`, the state behind the server. Several tests change that state between
 * two taps, for example who sits in a seat or who is still signed up, so that an open page meets a
 * change it has not seen. The two helpers hand out the objects of that state themselves, so a game
 * fetched before the first tap also shows the sets that are saved later.
 */
import type { App } from './app'
import { expect, test } from './app'

const matchOf = (app: App, id: number) => app.server.world.newMatches.find((match) => match.id === id)!

/** A game that nobody has scored yet, and in which user 7 plays. */
function openGameOf(app: App, matchId: number) {
  const match = matchOf(app, matchId)
  // Teams hold the ids of sign-ups, not of users, so user 7 is first translated into his sign-up
  // in this match.
  const own = match.signups.find(({ userId }) => userId === 7)!
  return match.games.find(({ state, teams }) => state === 'PENDING' && teams.flat().includes(own.id))!
}

test('a player scores his game of three sets, and corrects it', async ({ app, page }) => {
  const game = openGameOf(app, 4)
  await app.signInAs(7)
  await app.open('/pages/newMatchPages/detail?matchEventId=4')
  await page.getByRole('tab', { name: '对阵' }).tap()
  // No other game can match: for game 1 the pattern 第1场 is not found inside 第11场. The locator
  // looks anew at each use, so it still finds the card at the end, after the way back.
  const card = app.button(new RegExp(`第${game.number}场`))
  await card.tap()
  await app.button('自己记分').tap()
  await app.button('确定').tap()
  await app.says('已成为裁判')

  // These name places on the screen, not teams. After a change of ends `left` is whichever team
  // stands first then.
  const [left, right] = [page.getByRole('group').first(), page.getByRole('group').last()]
  const enter = (side: typeof left, score: number) =>
    side
      .getByRole('button', { name: String(score), exact: true })
      .last()
      .tap()
  await enter(left, 12)
  await enter(right, 12)
  // 12 to 12 is refused and the set stays open. The right side keeps its 12, so only the left one
  // is entered again, which makes 21 to 12.
  await app.button('下一局').tap()
  await expect(page.getByText('羽毛球没有平局，请至少再打一球')).toBeVisible()
  await app.button('确定').tap()
  await enter(left, 21)
  await app.button('下一局').tap()
  await app.says('进入第2局')
  await page.reload()
  // The teams change ends: who stands on the left now is the second team.
  await app.button('交换场地').tap()
  // The first set has outlived the reload, and it is shown as the teams stand now: 21:12 reads
  // 12:21.
  await expect(app.button(/^第1局/)).toContainText('12:21')
  await enter(left, 16)
  await enter(right, 21)
  // One point less turns the 16 on the left into 15. That is the second team's score, so the
  // server must store 21 to 15 and not 15 to 21.
  await left.getByRole('button', { name: /减一分/ }).tap()
  // The organiser clears the seats.
  game.seat = undefined
  await app.loseReply('/schedules/recordScore')
  await app.button('完成记分').tap()
  await app.says('记分完成')
  expect(game.sets).toEqual([
    [21, 12],
    [21, 15],
  ])

  await app.button('修改比分').tap()
  // The first team has won both sets, so a third one is refused.
  await app.button('下一局').tap()
  await app.says('已决出胜者，不能新增局')
  await app.button(/第1局/).tap()
  // The right side belongs to the second team again here: 16 becomes the second number of the
  // first set, and the other set must stay as it was.
  await enter(right, 16)
  await app.button(/第1局/).tap()
  await app.button('完成记分').tap()
  await app.says('记分完成')
  expect(game.sets).toEqual([
    [21, 16],
    [21, 15],
  ])
  await expect(page.getByText('胜利')).toBeVisible()
  await app.goBack()
  await page.getByRole('tab', { name: '对阵' }).tap()
  await expect(card).toContainText('2 : 0')
})

test('no typed set is lost: by a look at an earlier one, by a session that ends, by a seat that is gone', async ({
  app,
  page,
}) => {
  const game = openGameOf(app, 4)
  // Being seated beforehand spares this test the way through 自己记分.
  game.seat = { userId: 7, isGiven: true }
  await app.signInAs(7)
  await app.open(`/pages/newMatchPages/matchup-detail?matchEventId=4&scheduleId=${game.id}`)
  const enter = (place: number, score: number) =>
    page
      .getByRole('group')
      .nth(place)
      .getByRole('button', { name: String(score), exact: true })
      .last()
      .tap()
  await enter(0, 21)
  await enter(1, 12)
  await app.button('下一局').tap()
  await app.says('进入第2局')
  await enter(0, 16)
  // The second set has only one of its two scores at this moment. Nothing enters the 16 again
  // below, yet the last line expects 16:12, so looking at the first set must not drop it.
  await app.button(/^第1局/).tap()
  await expect(page.getByRole('heading', { name: '第1局' })).toBeVisible()
  await app.button('下一局').tap()
  await app.says('进入第2局')
  await enter(1, 12)

  await app.endSession(7)
  await app.button('完成记分').tap()
  await app.button('去登录').tap()
  await app.signInHere(7)
  await expect(app.button(/^第1局/)).toContainText('21:12')

  // Someone else holds the seat while the sets are being sent. They must survive that as well as
  // the reload, which happens after the seat has been given back.
  game.seat = { userId: 2, isGiven: true }
  await app.button('完成记分').tap()
  await expect(page.getByText('比赛记分中')).toBeVisible()
  game.seat = { userId: 7, isGiven: true }
  await page.reload()
  await expect(app.button(/^第2局/)).toContainText('16:12')
})

test('a player takes the seat over from who has gone, but not unawares from a partner who was quicker', async ({
  app,
}) => {
  const game = openGameOf(app, 4)
  await app.signInAs(7)
  await app.open(`/pages/newMatchPages/matchup-detail?matchEventId=4&scheduleId=${game.id}`)
  await app.button('自己记分').tap()
  // The seat is filled while the question is already open. That question named nobody, so
  // confirming it must not push user 9 out; only the second one, which names him, may do so.
  game.seat = { userId: 9, isGiven: false }
  await app.button('确定').tap()
  await app.says('这场比赛已有裁判')
  await expect(app.top.getByText('比赛记分中')).toBeVisible()
  await app.button('自己记分').tap()
  const { nickName } = app.server.world.users.find(({ userId }) => userId === 9)!
  await expect(app.page.getByRole('dialog').last()).toContainText(`${nickName} 正在为这场比赛记分，由您接替后`)
  await app.button('确定').tap()
  await app.says('已成为裁判')
  expect(game.seat).toMatchObject({ userId: 7 })
})

test('the organiser tries out how players are paired, and starts with what he saw last', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open('/pages/newMatchPages/matchup-preview?matchEventId=1')
  await app.button('每人4场共5场').tap()
  await page.getByRole('radio', { name: '每人8场共10场' }).tap()
  await expect(page.getByText('第10场')).toBeVisible()
  await page.getByRole('tab', { name: '势均力敌' }).tap()
  await app.button('等级说明').tap()
  await app.says('等级说明功能开发中～')
  // The tap on 势均力敌 led to a notice only, and the selection has not moved.
  await expect(page.getByRole('tab', { name: '报名先后' })).toHaveAttribute('aria-selected', 'true')
  // Another visitor tries out something else, and the server keeps only the last preview.
  await app.rest()
  // Goes to the server without the page, which therefore still shows its own plan of 8 games each
  // and 10 in all.
  await app.server.request('/match/api/match/schedules/preview', {
    method: 'POST',
    body: JSON.stringify({ matchEventId: 1, courtCount: 1, gamesPerPerson: 12, totalGames: 15 }),
  })
  matchOf(app, 1).signups.find(({ userId }) => userId === 9)!.state = 'EXITED'
  const start = async () => {
    await app.button('以此对阵开启比赛').tap()
    await app.button('确定').tap()
  }
  // Refused, because user 9 has left since the preview. The list is then drawn anew without a
  // fourth game, and the second start runs with the three games checked at the end.
  await start()
  await app.says('选手名单已变化，请重新预览对阵')
  await expect(page.getByText('第4场')).toBeHidden()
  await app.loseReply('/schedules/generate')
  await start()
  await app.says('比赛已开启')
  await expect(page.getByRole('heading', { name: '赛事详情' })).toBeVisible()
  expect(matchOf(app, 1)).toMatchObject({ statusCode: 'PLAYING', games: { length: 3 } })
})

test('a player finds his games by kind and period', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open('/pages/newMatchPages/profile')
  await app.button(/^场次/).tap()
  await expect(page.getByText(/共参与\d+场双打对阵，你的胜率为\d+%/)).toBeVisible()
  // Bound to whichever page is on top, so it serves for the list under 场次 and later for the one
  // under 我的比分.
  const cards = app.top.locator('article')
  await expect(cards.first()).toContainText('胜率')
  await page.goBack()
  await app.button('我的比分').tap()
  await page.getByRole('tab', { name: '单打' }).tap()
  await expect(cards).toHaveCount(3)
  // No game was played between today and today.
  for (const field of ['开始日期', '结束日期']) {
    await app.button(field).tap()
    await app.button('确认').tap()
  }
  // The two taps in the loop accept the day offered for each field; this third one applies the
  // period.
  await app.button('确认').tap()
  await expect(page.getByText('暂无比分记录')).toBeVisible()
})

test('who signs in where his games would stand sees them, and his figures on the way back', async ({ app }) => {
  await app.open('/pages/newMatchPages/profile')
  await app.button(/^场次/).tap()
  await app.button('去登录').tap()
  await app.signInHere(7)
  await expect(app.top).toContainText('共参与34场双打对阵')
  // The profile below was opened before anyone had signed in, so it has to fetch the figures when
  // it shows again.
  await app.goBack()
  await expect(app.button(/^场次/)).toContainText('34')
})

test('a score counts though its wheel still turns', async ({ app, page }) => {
  const game = openGameOf(app, 3)
  game.seat = { userId: 7, isGiven: true }
  await app.signInAs(7)
  await app.open(`/pages/newMatchPages/matchup-detail?matchEventId=3&scheduleId=${game.id}`)
  const box = (await page.locator('.van-picker').first().boundingBox())!
  // Raw touches need the DevTools protocol, which ties this test to Chromium.
  const phone = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map((y) => ({ x: box.x + 20, y: box.y + y })) })
  // The finger goes up from 110 to 30, that is 80 pixels in four steps, and 20 pixels from the
  // left edge of the first wheel. Lifting it passes no heights, so the list of touch points is
  // empty, as the protocol wants for an end.
  await touch('touchStart', 110)
  for (const height of [90, 70, 50, 30]) await touch('touchMove', height)
  await touch('touchEnd')
  // There is no wait before this tap, since the wheel must still be moving. Where it will stop is
  // not known, so only a score above zero is asked for.
  await app.button('完成记分').tap()
  await app.says('记分完成')
  expect(game.sets[0]![0]).toBeGreaterThan(0)
})
