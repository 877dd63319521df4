/*
 * Follows the level of a club from its points to the advice on how to gain more, through the
 * record of points, the ranking and the case of a club without a level. The first test changes a
 * setting by way of that advice and checks that the advice disappears when the user comes back.
 */
import { expect, test } from './app'

const OWNER = 7
const CLUB = 2

test('a manager learns where his points come from, and opens what would bring more', async ({ app }) => {
  // Closed evaluations are what the page gives advice about below.
  app.clubOf(CLUB).isOpenEvaluate = 0
  await app.signInAs(OWNER)
  await app.open(`/pages/homePages/club_details?id=${CLUB}`)
  await app.top.getByText('俱乐部等级').click()
  await expect(app.top).toContainText('朗跃值11500/12500')
  // The distance is the rest to the next level: 12500 − 11500 = 1000.
  await expect(app.top).toContainText('距离白银V4还差 1000 朗跃值')
  await app.button(/服务有1项待优化/).click()

  const advice = app.top.getByText('建议开启评价，真实好评更能吸引用户报名')
  await expect(advice).toBeVisible()
  await app.button('开启评价').click()
  await app.page.getByRole('radio', { name: /^打开评论/ }).click()
  await expect.poll(() => app.clubOf(CLUB).isOpenEvaluate).toBe(1)
  await app.goBack()
  await expect(app.top.getByText('真实好评更能吸引用户报名')).toBeVisible()
  await expect(advice).toHaveCount(0)

  // Only the first request for page 2 fails, so the tap on the retry text gets through.
  await app.page.route(/vortiValueRecordList.*pageNo=2/, (route) => route.abort(), { times: 1 })
  await app.button('全部').click()
  const records = app.top.getByRole('article')
  await expect(records).toHaveCount(10)
  await records.last().scrollIntoViewIfNeeded()
  await app.top.getByText('加载失败，点击重试').click()
  // Further records load when the last one comes into sight. Each round scrolls to the current end
  // and counts again, until the first 10 have become 36.
  await expect(async () => {
    await records.last().scrollIntoViewIfNeeded()
    expect(await records.count()).toBe(36)
  }).toPass()
})

test('a rank of two clubs leaves no hole, and each club opens', async ({ app }) => {
  await app.signInAs(3)
  await app.open('/pages/clubPages/club_level?id=7')
  await app.button('查看完整榜单').click()
  await expect(app.top.getByRole('listitem')).toHaveCount(3)
  await app.top.getByRole('tab', { name: '城市榜·北京市' }).click()
  await expect(app.top.getByRole('listitem')).toHaveText([/望京羽球局/, /五道口羽毛球社/])
  await app.button(/五道口羽毛球社/).click()
  await expect(app.top.getByRole('heading', { name: '五道口羽毛球社' })).toBeVisible()
})

test('a club without a level is told so, and can be left', async ({ app }) => {
  await app.signInAs(4)
  await app.open('/pages/clubPages/club_level?id=9')
  await expect(app.top).toContainText('俱乐部暂无等级')
  await app.button('首页').click()
  await expect(app.page).toHaveURL(/home\/home$/)
})
