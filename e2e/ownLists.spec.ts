/*
 * Checks a user's own lists of activities and clubs: searching, filtering, loading further pages,
 * coming back to a row and recovering from a failure. Both pages show their rows as cards, which
 * the two small helpers read from the page on top. Some tests decide the order or the content of
 * the replies themselves, others change the server's state while the list lies under another page.
 */
import { type App, expect, HANGZHOU, test } from './app'

const SUNNY = 7
const FIRST_JOINED = 4019
const WITHOUT_CLUB = 15
const ACTIVITIES = '/pages/mePages/me_activities'
const CLUBS = '/pages/mePages/me_club'

/**
 * Hidden cards are left out, so a list that stays in the document behind the other tab does not
 * count.
 */
const cards = (app: App) => app.top.getByRole('article').filter({ visible: true })
/**
 * Counts the cards without the text and wants none. An empty list passes too, so a caller who
 * needs a card must ask for it separately.
 */
const seesOnly = (app: App, text: string) => expect(cards(app).filter({ hasNotText: text })).toHaveCount(0)

test('the activities from the staff zone of the bank follow the last letters typed, and a competition opens its own page', async ({
  app,
}) => {
  await app.signInAs(SUNNY)
  await app.open(`${ACTIVITIES}?importType=cmb`)
  await expect(cards(app).first()).toBeVisible()
  await expect(app.top.getByRole('tab')).toHaveCount(0)
  await expect(app.button('发布')).toHaveCount(0)

  const held = await app.holdReplies(/userActivityList/)
  const field = app.top.getByRole('searchbox', { name: '搜索活动' })
  // The clock runs 500 milliseconds after each word, so both words go out as requests of their own
  // instead of the second replacing the first.
  for (const word of ['飞盘', '飞羽杯']) {
    await field.fill(word)
    await app.page.clock.runFor(500)
  }
  await expect.poll(() => held.length).toBe(2)
  // The reply for the later word is let through first and the one for the earlier word after it.
  // The late arrival must not overwrite the newer result.
  held[1]!()
  await expect(cards(app)).toHaveCount(1)
  held[0]!()
  await expect(cards(app)).toContainText('飞羽杯羽毛球团体赛')
  await cards(app).tap()
  await expect(app.page).toHaveURL(/competition_details$/)
})

test('a chosen sport holds for both tabs, and who comes back finds his place and the news', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open(ACTIVITIES)
  await app.top.getByRole('tab', { name: '我发布的' }).tap()
  await expect(cards(app).first()).toContainText('去推广')
  await app.button('匹克球').tap()
  await seesOnly(app, '匹克球')
  await app.top.getByRole('tab', { name: '我参加的' }).tap()
  // The other tab has taken over the sport, for which he has joined nothing. The filter skips an
  // equal text on a hidden tab.
  await expect(app.top.getByText('暂无活动').filter({ visible: true })).toBeVisible()

  await app.button('全部').tap()
  // Each scroll may bring another page of rows and so a new last card. The short timeout lets a
  // failed try give way quickly to the next scroll.
  await expect(async () => {
    await cards(app).last().scrollIntoViewIfNeeded()
    await expect(app.top.getByText('· 到底啦 ·').filter({ visible: true })).toBeVisible({ timeout: 100 })
  }).toPass()
  // Rows are drawn one a frame.
  const counts = [0]
  // `unshift` returns the new length, which is never zero here, so the comparison always runs. It
  // holds once two counts in a row agree: 0, 18, 24, 24 would end at 24.
  await expect.poll(async () => counts.unshift(await cards(app).count()) && counts[0] === counts[1]).toBe(true)
  const count = counts[0]!
  expect(count).toBeGreaterThan(20)
  await cards(app).last().tap()
  await expect(app.page).toHaveURL(/activity_details$/)
  // Renamed while the list lies below the activity. The changed row must show the new title, with
  // the number of rows and the place kept.
  app.activityOf(FIRST_JOINED).settings.activityTitle = '改名了'
  await app.goBack()
  await expect(cards(app).last()).toContainText('改名了')
  await expect(cards(app)).toHaveCount(count)
  await expect(cards(app).last()).toBeInViewport()
})

test('who has no club is recommended some, page by page, and may create one; a lost reply claims nothing', async ({
  app,
}) => {
  await app.signInAs(WITHOUT_CLUB)
  await app.store({ city: HANGZHOU.city })
  await app.page.route(/userClubList/, (route) => route.abort(), { times: 1 })
  await app.open(CLUBS)
  await expect(app.top).toContainText('加载失败')
  // A failed request says nothing about his clubs, so the page may not claim that he has none.
  await expect(app.top).not.toContainText('暂未加入俱乐部')
  await app.button('重新加载').tap()
  await expect(app.top).toContainText('暂未加入俱乐部')
  await expect(cards(app)).toHaveCount(16)
  await cards(app).last().scrollIntoViewIfNeeded()
  // The first page holds 16 clubs; more than 20 proves that scrolling has fetched another.
  await expect.poll(() => cards(app).count()).toBeGreaterThan(20)
  await app.button('创建俱乐部').tap()
  await expect(app.page).toHaveURL(/release_club$/)

  const { members } = app.clubOf(4)
  // He joins behind the page's back, so on return the recommendations must give way to his one
  // club.
  members.push({ ...members[0]!, userId: WITHOUT_CLUB, memberRole: 0 })
  await app.goBack()
  await expect(cards(app)).toHaveCount(1)
  await app.top.getByRole('tab', { name: '全部俱乐部' }).tap()
  await expect(cards(app).filter({ hasText: '已加入' })).toContainText('钱塘飞盘')
})

test('a member finds his clubs by name, and switches to one as the tab', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.store({ city: HANGZHOU.city })
  await app.open(`${CLUBS}?importType=switchClub`)
  await expect(cards(app)).toHaveCount(5)
  const field = app.top.getByRole('searchbox', { name: '搜索俱乐部' })
  await field.fill('网球')
  await app.skipTo(app.top.getByText('没有找到相关俱乐部'))
  // The text that nothing was found does not mean an empty page: two cards stand with it.
  await expect(cards(app)).toHaveCount(2)
  await field.fill('篮球')
  await app.skipTo(app.top.getByText('会员卡余额'))
  await seesOnly(app, '西湖篮球公社')
  await cards(app).tap()
  await expect(app.page).toHaveURL(/club_details$/)
  // The club takes the place of the list instead of lying on top of it, so one frame is left.
  await expect(app.page.locator('.page-frame')).toHaveCount(1)
})

test('who has published an activity is offered more for it, unless he no longer runs it', async ({ app }) => {
  // The first two rows leave `isPublisher` out and still get an offer, which depends on
  // `activityStatus`. Only an explicit 0 takes it away, as in the third.
  const rows = [{ activityStatus: 0 }, { activityStatus: 1 }, { activityStatus: 0, isPublisher: 0 }]
  // All titles are alike, so the cards are told apart by their place alone.
  const records = rows.map((row, index) => ({ ...row, id: index + 1, activityTitle: '周末羽毛球', isOpenSign: 1 }))
  const result = { records, total: records.length }
  await app.page.route(/userPublishAct/, (route) => route.fulfill({ json: { code: 200, success: true, result } }))
  await app.signInAs(SUNNY)
  await app.open(ACTIVITIES)
  await app.top.getByRole('tab', { name: '我发布的' }).tap()
  await expect(cards(app).nth(0)).toContainText('去推广')
  await expect(cards(app).nth(1)).toContainText('上传影集')
  await expect(cards(app).nth(2)).not.toContainText('去推广')
})
