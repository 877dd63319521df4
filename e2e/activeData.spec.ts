/*
 * Checks the page of sport statistics: filters must reach the server's query, replies in the wrong
 * order must not mix, and failed requests must be repeatable. Replies are held back or aborted on
 * purpose to bring these cases about.
 */
import { type App, expect, test } from './app'

const SUNNY = 7
const PAGE = '/pages/mePages/active_data'

const total = (app: App) => app.top.getByText('共计', { exact: false }).last()

/**
 * Takes the last button of that name, since the name may also stand on the page behind the
 * filter's panel.
 */
async function pick(app: App, filter: string, entry: string) {
  await app.button(filter).tap()
  await app.page.getByRole('button', { name: entry, exact: true }).last().tap()
  await app.button('确认').tap()
}

test('each filter changes the figures, and only those of the last choice are shown and shared', async ({ app }) => {
  await app.signInAs(SUNNY)
  const asked: URLSearchParams[] = []
  app.page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url())
    if (/SportData$/.test(pathname)) asked.push(searchParams)
  })
  await app.open(PAGE)
  await expect(total(app)).toContainText('共计举办活动')

  await pick(app, '全部俱乐部', '晴天羽毛球社')
  await pick(app, '本年度', '上年度')
  await expect(app.top).toContainText('上年度收费')
  // Looks at the latest request only; query values are strings, hence '2' and not 2.
  expect(Object.fromEntries(asked.at(-1)!)).toMatchObject({ type: '1', clubId: '2', period: '2' })
  await pick(app, '俱乐部', '个人')
  await expect(app.top).toContainText('共计举办活动')
  await expect(app.button('晴天羽毛球社')).toHaveCount(0)

  const held = await app.holdReplies(/SportData/)
  await app.top.getByRole('tab', { name: '主理人' }).tap()
  await app.top.getByRole('tab', { name: '参与者' }).tap()
  await expect.poll(() => held.length).toBe(2)
  await expect(app.button('保存海报')).toHaveCount(0)
  // Answers the later request first. When the earlier reply for 主理人 then arrives, it is out of
  // date and must not replace the participant's figures.
  held[1]!()
  await expect(total(app)).toContainText('共计参加活动')
  held[0]!()
  await expect(app.top).toContainText('上年度消费')
  await expect(app.top).not.toContainText('收费')
})

test('a sport chosen twice stands for all, figures that got lost are asked for again, and the poster can be shared', async ({
  app,
}) => {
  await app.signInAs(SUNNY)
  await app.open(PAGE)
  const hours = app.top.getByText('举办活动总时长')
  await app.button('保存海报').waitFor()
  const all = await hours.textContent()
  // The first round picks 匹克球, which narrows the hours and renames the filter button. The second
  // opens it under that name and picks the same sport again, which brings back the first total.
  for (const filter of ['全部品类', '匹克球']) {
    await app.button(filter).tap()
    // Aborts one request only, so the reload goes through.
    await app.page.route(/SportData/, (route) => route.abort(), { times: 1 })
    await app.page
      .getByRole('dialog', { name: '筛选' })
      .getByRole('button', { name: /匹克球$/ })
      .tap()
    await app.button('重新加载').tap()
    if (filter === '全部品类') await expect(hours).not.toHaveText(all!)
    else await expect(hours).toHaveText(all!)
  }
  await app.button('保存海报').tap()
  await expect(app.page.getByRole('dialog', { name: '分享图片' })).toBeVisible()
})
