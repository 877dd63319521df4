import { type App, expect, test } from './app'

/** An activity of 飞羽俱乐部, whose administrator 小武 may answer what people say of the club. */
const ACTIVITY = 1
const CLUB = 1
const MANAGER = 3

const latest = (app: App) => {
  const ofClub = app.server.world.evaluations.filter(({ clubId }) => clubId === CLUB)
  return ofClub.toSorted((a, b) => b.time - a.time)[0]!
}

test('a like whose reply gets lost is given once, and every page shows it', async ({ app }) => {
  await app.signInAs(7)
  await app.open(`/pages/homePages/activity_details?id=${ACTIVITY}`)
  const evaluation = latest(app)
  evaluation.likes = []
  const like = app.top.locator('#clubEvaluate').getByRole('button', { name: '快抢首赞呀' }).first()
  await like.waitFor()
  await app.top.locator('#clubEvaluate').getByRole('link').first().press('Enter')
  await expect(app.page).toHaveURL(/evaluate_details/)
  await app.loseReply('/clubEvaluate/updateLikeStatus*')
  await app.top.getByRole('button', { name: '快抢首赞呀' }).click()
  await expect(app.top.getByRole('button', { name: '1', exact: true })).toHaveAttribute('aria-pressed', 'true')
  expect(evaluation.likes).toHaveLength(1)
  await app.goBack()
  await expect(app.top.locator('#clubEvaluate [aria-pressed=true]').first()).toHaveText('1')
})

test('a manager corrects his answer', async ({ app }) => {
  await app.signInAs(MANAGER)
  const evaluation = latest(app)
  await app.open(`/pages/evaluatePages/evaluate_details?id=${evaluation.id}`)
  await app.button('编辑').click()
  const answer = app.page.getByRole('textbox', { name: '回复' })
  await answer.fill('   ')
  await app.button('确定').click()
  await app.says('内容不能为空')
  await answer.fill('周六见！')
  await app.button('确定').click()
  await app.says('编辑成功')
  await expect(app.top).toContainText('俱乐部回复：周六见！')
  expect(evaluation.replies[0]!.content).toBe('周六见！')
})
