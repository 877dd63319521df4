/*
 * Follows evaluations of clubs through their life: written, liked, answered, corrected and taken
 * back. The tests act on the pages and then look into `app.server.world.evaluations` to see that
 * one action left exactly one trace, also when its reply was lost. Where the order of events
 * matters, replies are held back and let go by hand.
 */
import { type App, expect, test } from './app'

/** An activity of 飞羽俱乐部, whose administrator 小武 may answer what people say of the club. */
const ACTIVITY = 1
const CLUB = 1
const MANAGER = 3

/**
 * Gives the server's own object, not a copy, so a test can prepare it and later read from it what
 * the app has changed.
 */
const latest = (app: App) => {
  const ofClub = app.server.world.evaluations.filter(({ clubId }) => clubId === CLUB)
  return ofClub.toSorted((a, b) => b.time - a.time)[0]!
}

test('a like whose reply gets lost is given once, and every page shows it', async ({ app }) => {
  await app.signInAs(7)
  await app.open(`/pages/homePages/activity_details?id=${ACTIVITY}`)
  const evaluation = latest(app)
  // With no likes left the button invites to the first one, and the count to expect afterwards is
  // exactly 1.
  evaluation.likes = []
  const like = app.top.locator('#clubEvaluate').getByRole('button', { name: '快抢首赞呀' }).first()
  await like.waitFor()
  await app.top.locator('#clubEvaluate').getByRole('link').first().press('Enter')
  await expect(app.page).toHaveURL(/evaluate_details/)
  await app.loseReply('/clubEvaluate/updateLikeStatus*')
  await app.top.getByRole('button', { name: '快抢首赞呀' }).click()
  await expect(app.top.getByRole('button', { name: '1', exact: true })).toHaveAttribute('aria-pressed', 'true')
  // The app can't tell whether the lost request was carried out. Trying again must neither add a
  // second like nor take the first one back.
  expect(evaluation.likes).toHaveLength(1)
  await app.goBack()
  // This list was loaded before the like was given, so it has to learn of it from the other page.
  await expect(app.top.locator('#clubEvaluate [aria-pressed=true]').first()).toHaveText('1')
})

test('a manager corrects his answer', async ({ app }) => {
  await app.signInAs(MANAGER)
  const evaluation = latest(app)
  await app.open(`/pages/evaluatePages/evaluate_details?id=${evaluation.id}`)
  await app.button('编辑').click()
  const answer = app.page.getByRole('textbox', { name: '回复' })
  // Blanks alone count as empty, and the answer stays open for another try.
  await answer.fill('   ')
  await app.button('确定').click()
  await app.says('内容不能为空')
  await answer.fill('周六见！')
  await app.button('确定').click()
  await app.says('编辑成功')
  await expect(app.top).toContainText('俱乐部回复：周六见！')
  expect(evaluation.replies[0]!.content).toBe('周六见！')
})

test('an evaluation is published once, though the reply gets lost, and nobody is asked for it again', async ({
  app,
}) => {
  await app.signInAs(7)
  // A function, because the count is needed before and after publishing.
  const own = () => app.server.world.evaluations.filter(({ userId }) => userId === 7).length
  const before = own()
  await app.open('/pages/evaluatePages/un_evaluate_list')
  const cards = app.top.locator('.evaluate-act-card')
  // A row out of sight has no inner text.
  const title = (await cards.first().getByRole('heading').textContent())!
  await cards.first().getByRole('button', { name: '写评价' }).click()
  await app.button('发布').click()
  await app.says('你还未对俱乐部评分')
  const stars = (name: string) => app.top.getByRole('radiogroup', { name }).getByRole('radio')
  // The four rows are separate groups of stars, and publishing was just refused while they were
  // unrated. `nth(2)` is the third star.
  for (const name of ['总体', '服务', '环境', '体验']) await stars(name).nth(2).click()
  await app.top.getByRole('textbox').fill('还不错')
  await app.loseReply('/clubEvaluate/create')
  await app.button('发布').click()
  await expect(app.top).toContainText('感谢评价')
  expect(own()).toBe(before + 1)
  await app.goBack()
  // A list that is still loading has no such heading either, so the next check means something
  // only once a card is there.
  await expect(cards.first()).toBeVisible()
  await expect(app.top.getByRole('heading', { name: title })).toHaveCount(0)
})

test('answered evaluations leave the list of those that wait, and each of the others stands there once', async ({
  app,
}) => {
  await app.signInAs(MANAGER)
  const waiting = () => app.server.world.evaluations.filter(({ clubId, replies }) => clubId === CLUB && !replies.length)
  const count = waiting().length
  await app.open(`/pages/evaluatePages/reply_evaluate_list?id=${CLUB}`)
  // Each round takes the first button that is left, which works because an answered row leaves the
  // list. The server's count falls with it: `count - 1`, `count - 2`, `count - 3`.
  for (let answered = 1; answered <= 3; answered += 1) {
    await app.button('写回复').first().click()
    await app.page.getByRole('textbox', { name: '回复' }).fill('谢谢')
    await app.button('确定').click()
    await app.says('回复成功')
    expect(waiting()).toHaveLength(count - answered)
  }
  const rows = app.top.locator('.card-frame')
  // More rows arrive as the last one comes into view, so scrolling is repeated until the end mark
  // shows. The short timeout makes a round that came too early give way to the next scroll.
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded()
    await expect(app.top.getByText('到底啦')).toBeVisible({ timeout: 200 })
  }).toPass()
  // Three rows left while the list was only partly loaded, and those behind them moved up.
  // Continuing from the old positions would miss some rows, and loading again could show some
  // twice; both would change this number.
  await expect(rows).toHaveCount(count - 3)
})

test('who takes an evaluation back is asked for it again', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/evaluatePages/me_evaluate_list')
  const waiting = app.button(/^待评价/)
  // Reads the first number in the label, and fails if there is none. Taking back one evaluation
  // must raise it by one.
  const count = Number((await waiting.innerText()).match(/\d+/)![0])
  await app.top.getByRole('button', { name: '更多', exact: true }).first().click()
  await app.button('删除评价').click()
  await app.loseReply('/clubEvaluate/deleteClubEvaluate')
  await app.button('确定').click()
  await app.says('删除成功')
  await expect(waiting).toContainText(String(count + 1))
})

test('a form that is left while its picture goes up publishes nothing', async ({ app }) => {
  await app.signInAs(7)
  const before = app.server.world.evaluations.length
  await app.open('/pages/evaluatePages/un_evaluate_list')
  await app.top.getByRole('button', { name: '写评价' }).first().click()
  for (const row of ['总体', '服务', '环境', '体验']) {
    await app.top.getByRole('radiogroup', { name: row }).getByRole('radio').last().click()
  }
  await app.top.getByRole('textbox').fill('打得很过瘾，'.repeat(6))
  await app.choosePicture(/^上传照片/)
  await expect(app.top).toContainText('1/9')
  // `held` grows by one function for each request that is caught; calling it lets that reply go.
  // The upload thus hangs for as long as the test needs to leave the form.
  const held = await app.holdReplies('**/file/upload*')
  await app.button('发布').click()
  await expect.poll(() => held.length).toBe(1)
  await app.goBack()
  // Listening begins before the reply is let go, or the response could pass unnoticed.
  const isStored = app.page.waitForResponse(/file\/upload/)
  held[0]!()
  await isStored
  // Gives the form that was left two seconds of the page's clock to publish after all, before the
  // count is compared.
  await app.page.clock.runFor(2000)
  expect(app.server.world.evaluations).toHaveLength(before)
})

test('the mark of new likes goes once the server knows that they were read', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/mePages/notice_menu')
  const mark = app.top.getByRole('img', { name: '有新消息' })
  await mark.waitFor()
  await app.button(/^收到的赞/).click()
  await expect(app.top).toContainText('赞了您的评论')
  const held = await app.holdReplies(/updateLikeReadStatus/)
  // Also set up before the step that causes it. Once the notices were asked for, the mark must
  // still stand, because the reply that confirms the reading is held back.
  const isAsked = app.page.waitForResponse(/userNotice/)
  await app.goBack()
  await isAsked
  await expect(mark).toBeVisible()
  held[0]!()
  await expect(mark).toBeHidden()
})
