/*
 * Breaks the loading of pages at chosen moments and checks what the user reads and what stays on
 * the screen. Requests are either aborted, singly or all at once, or their replies are held and
 * released in an order that the test picks. The order of steps matters throughout: a route is set
 * before the action whose request it should catch, and taken off before the retry.
 */
import { type App, HANGZHOU, expect, test } from './app'

const SUNNY = 7
const CLUB = 2
const MEMBER = 10
const AGAIN = '加载失败，点击重试'

/**
 * Only addresses with `/vorti/` or `/store/` in them are lost, so a page whose address has neither
 * can still open. `findNetwork` has to name the same pattern to take the route off.
 */
const loseAll = (app: App) => app.page.route(/\/(vorti|store)\//, (route) => route.abort())
const findNetwork = (app: App) => app.page.unroute(/\/(vorti|store)\//)

test('one tap brings back all that failed on a page, with what follows from it', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.store(HANGZHOU)
  // Each row is an address followed by texts that appear only once its loads have come back.
  // Several texts for one address show that a single tap repeats more than one load.
  for (const [address, ...texts] of [
    [`homePages/club_details?id=${CLUB}`, '周期表', '羽毛球 ('],
    [`homePages/club_users?id=${CLUB}`, '排序', '修改信息'],
    [`clubPages/act_record?id=${CLUB}`, '导出', '报名人数'],
    ['search_pages/search-club', '羽毛球', '俱乐部'],
  ]) {
    await loseAll(app)
    await app.open(`/pages/${address}`)
    await app.button('重新加载').waitFor()
    // The network returns before the tap; the retry would otherwise fail like the first load.
    await findNetwork(app)
    await app.button('重新加载').tap()
    for (const text of texts) await expect(app.top).toContainText(text)
  }
})

test('a failed reload is told once, above what stands; where nothing stands for a load, it is told as well', async ({
  app,
}) => {
  await app.signInAs(SUNNY)
  await app.open(`/pages/clubPages/club_card_roll?clubId=${CLUB}`)
  await app.button('去发放').first().tap()
  await expect(app.page).toHaveURL(/send_coupons$/)
  await loseAll(app)
  await app.goBack()
  // Every request is lost on the way back, yet the notice stands there once, and the rows from
  // before stay below it.
  await expect(app.top.getByText(AGAIN)).toHaveCount(1)
  await expect(app.button('去发放').first()).toBeVisible()
  await findNetwork(app)
  await app.button(AGAIN).tap()
  await expect(app.top.getByText(AGAIN)).toHaveCount(0)

  // Here a single load fails while the others succeed, so the page is not empty and still has to
  // offer the retry.
  await app.page.route('**/club/detail*', (route) => route.abort(), { times: 1 })
  await app.open(`/pages/homePages/club_users?id=${CLUB}`)
  await app.button(AGAIN).tap()
  await expect(app.top).toContainText('修改信息')
})

test('who is refused a list, or has not signed in, does not read of his network', async ({ app }) => {
  await app.open(`/pages/clubPages/club_sorce_record?clubId=${CLUB}`)
  await expect(app.top).toContainText('登录后即可查看')
  // Changed on the server directly, before the page asks for the match.
  app.activityOf(33).activityStatus = 1
  await app.open('/pages/matchPages/after-divideTroops?matchId=33')
  await expect(app.top).toContainText('该赛事已取消')
  await app.signInAs(MEMBER)
  await app.open('/pages/activityPages/cancel_member_list?activityId=2')
  await expect(app.top).toContainText('暂时无法查看')
  await expect(app.top).not.toContainText('请检查网络')
  await app.open('/pages/homePages/activity_details?id=99999')
  await expect(app.top).toContainText('活动不存在或已删除')
})

test('another filter, chosen far down while the next page is on its way, shows its rows from the first one on', async ({
  app,
}) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/wallet')
  const bills = app.top.getByRole('button', { name: /报名人数/ })
  // Brings the first list to its end, so that the page is scrolled far down when the tab changes.
  await expect(async () => {
    await app.top.getByRole('article').last().scrollIntoViewIfNeeded()
    await expect(app.top).toContainText('到底啦', { timeout: 100 })
  }).toPass()
  // Two lists take turns in one place.
  const held = await app.holdReplies('**/actBillByUid*')
  await app.top.getByRole('tab', { name: '活动对账' }).tap()
  await expect.poll(() => held.length).toBe(1)
  held[0]!()
  await expect(bills).toHaveCount(10)
  await expect(bills.first()).toBeInViewport()

  // The second held reply is the next page of the unfiltered list. It stays under way while the
  // filter is chosen, and the filter's own request becomes the third.
  await expect.poll(() => held.length).toBe(2)
  await bills.last().scrollIntoViewIfNeeded()
  await app.button('活动类型').tap()
  await app.page.getByText('预付多退少补', { exact: true }).last().tap()
  await expect.poll(() => held.length).toBe(3)
  // The old rows take no taps.
  await expect(bills.first()).toBeInViewport()
  // A trial tap makes all checks for a tap without tapping. It is refused here as long as the
  // reply for the new filter is missing.
  await expect(bills.first().tap({ trial: true, timeout: 500 })).rejects.toThrow()
  // The filter's rows come first, the outdated page after them. If that page were still added,
  // there would be more than the 2 rows expected below.
  held[2]!()
  held[1]!()
  await expect(bills).toHaveCount(2)
  await expect(bills.first()).toBeInViewport()

  await app.page.route('**/actBillByUid*', (route) => route.abort())
  await app.button('预付多退少补').tap()
  await app.page.getByText('AA制', { exact: true }).last().tap()
  await expect(app.top).toContainText('请检查网络')
  // When a filter can't be loaded, the rows of the former one must not stand under its name.
  await expect(bills).toHaveCount(0)
})

test('a row that is deleted while the next page is on its way costs the list no other', async ({ app }) => {
  // Filtering makes a new array, so its length stays the number before the deletion.
  const own = app.server.world.evaluations.filter(({ userId }) => userId === SUNNY)
  await app.signInAs(SUNNY)
  // Holds page 2 alone; page 1 comes through and fills the first ten cards.
  const held = await app.holdReplies(/userEvaluatedList.*pageNo=2/)
  await app.open('/pages/evaluatePages/me_evaluate_list')
  const cards = app.top.locator('.card-frame')
  await expect(cards).toHaveCount(10)
  await cards.last().scrollIntoViewIfNeeded()
  await expect.poll(() => held.length).toBe(1)
  await app.top.getByRole('button', { name: '更多', exact: true }).first().tap()
  await app.button('删除评价').tap()
  await app.button('确定').tap()
  await app.says('删除成功')
  // Deleting the first row moves the old 11th onto page 1. Were the list to go on by page number
  // from its nine rows, page 2 would now begin with the old 12th and the 11th would be lost. The
  // list shows ten again and asks for page 2 once more.
  held[0]!()
  await expect(cards).toHaveCount(10)
  await cards.last().scrollIntoViewIfNeeded()
  await expect.poll(() => held.length).toBe(2)
  held[1]!()
  // The held second page completes the list: every evaluation but the deleted one.
  await expect(cards).toHaveCount(own.length - 1)
})
