/*
 * Follows users through an activity's page: reading it, signing up, cancelling, sharing and moving
 * between its sections. Before opening the page, tests often change the server's activity, club or
 * user objects to create a situation, and some change them again while it is open. Ids below pick
 * prepared activities whose state the tests rely on. What counts is then read from the visible
 * text, the route or the server's data.
 */
import { expect, test } from './app'

const OPEN = 1
const BY_INVITATION = 10
const RUNNING = 12
/** By 小鹿, too, with a notice and policies. */
const MANAGED = 23
const SKIING = 20
/** Its members choose between signing up and a partner's gift. */
const CLUB_WITH_GIFT = 14519

const page = (id: number) => `/pages/homePages/activity_details?id=${id}`

test('a user reads an activity and goes on to sign up', async ({ app }) => {
  await app.signInAs(7)
  await app.open(page(OPEN))
  await expect(app.top).toContainText('周六下午中级双打')
  await expect(app.top).toContainText('周六场馆东门施工')

  await app.top.getByRole('tab', { name: '教练推荐' }).tap()
  await expect(app.top.getByRole('heading', { name: '教练推荐' })).toBeInViewport()
  await expect(app.top.getByRole('tab', { name: '教练推荐' })).toHaveAttribute('aria-selected', 'true')

  await app.top.getByRole('button', { name: '早鸟报名（12-25 20:00 前）' }).tap()
  await expect(app.page).toHaveURL(/homePages\/signUp$/)
})

test.describe('with the phone abroad', () => {
  // In December this zone is 16 hours behind China. A page that used the phone's clock would show
  // 19:00 as 03:00, so the expected times below fail as soon as one conversion follows the device.
  test.use({ timezoneId: 'America/Los_Angeles' })

  test('prices and insurances hold by the clock of the activity', async ({ app }) => {
    await app.signInAs(7)
    await app.open(page(OPEN))
    await expect(app.button('早鸟报名（12-25 20:00 前）')).toBeVisible()
    await app.open(page(MANAGED))
    await app.button('运动保险').tap()
    await app.button('投保主理人险').tap()
    await expect(app.page.getByText('2026-12-24 19:00:00')).toBeVisible()
    await expect(app.page.getByText('2026-12-24 21:00:00')).toBeVisible()
  })
})

test('what did not load for an organiser comes by one tap', async ({ app }) => {
  const activity = app.activityOf(MANAGED)
  await app.signInAs(2)
  // Pairs a request to lose with a text that only its reply brings. The test checks that the text
  // is missing first and appears after the reload.
  for (const [lost, text] of [
    // Without it he would find a stranger's page.
    ['activity/detailCurrUserData', '现场点名'],
    ['activityNotify/getLastActivityNotify', '场地换到二楼'],
    ['insurance/getInsuranceList', '查看保单'],
    ['activity/getReceivePaymentInfo', '待支付'],
  ] as const) {
    if (lost.endsWith('PaymentInfo')) {
      // Payments are shown once the activity is over, so it is ended here and its entries owe 12,
      // unpaid. This case stands last, since the changed activity would stay for the cases after
      // it.
      activity.end = 0
      activity.dues = activity.entries.map(({ userId }) => ({ userId, amount: 12, isPaid: false }))
    }
    await app.page.route(`**/${lost}*`, (route) => route.abort())
    await app.open(page(MANAGED))
    const again = app.button(/^(重新加载|加载失败，点击重试)$/)
    // Waiting for the button first makes the next check meaningful: on a page that is still
    // loading the text would be missing anyway.
    await again.waitFor()
    await expect(app.top).not.toContainText(text)
    await app.page.unroute(`**/${lost}*`)
    await again.tap()
    await expect(app.top).toContainText(text)
    // The button has to disappear, which shows that nothing else failed to load.
    await expect(again).toHaveCount(0)
  }
})

test('what stands in the way of a sign-up is told in its order', async ({ app }) => {
  const { settings } = app.activityOf(OPEN)
  const club = app.clubOf(settings.clubId!)
  club.isAutoJoin = 0
  club.members = club.members.filter(({ userId }) => userId !== 2)
  // All hindrances are set up at once: no membership, sign-up not begun, an unpaid order of this
  // user and no public sign-up. Removing them one by one shows in which order they are told.
  Object.assign(settings, { isOpenSign: 0, isOpenSignRegular: 1, openAdvanceDay: 1 })
  await app.signInAs(2)
  await app.open(page(OPEN))

  const signUp = app.top.getByRole('button', { name: /报名/ }).last()
  async function expectNext(text: string) {
    // Taps the same button again and takes the last match, as an earlier message may still be in
    // the page.
    await signUp.tap()
    await expect(app.page.getByText(text).last()).toBeVisible()
  }

  await expectNext('需要先加入俱乐部')
  club.isAutoJoin = 1
  // The page is loaded anew for the club's changed setting. The next two changes come without a
  // reload, so the tap itself has to fetch the present state.
  await app.page.reload()
  await expectNext('活动暂未开启报名，请耐心等待')
  // It opens while he waits on the page.
  settings.isOpenSignRegular = 0
  await expectNext('您当前有未支付订单，请支付后报名！')

  // Paid elsewhere, while this page is open.
  app.server.world.activities.forEach(({ entries }) => entries.forEach((entry) => (entry.payStatus = 1)))
  await app.button('取消').tap()
  await expectNext('当前活动组织者不允许公开报名')
})

test('who comes late to a club with a gift answers each question once', async ({ app }) => {
  // Puts a running activity into the club with the gift, so that both questions apply: gift or
  // sign-up, and whether to join after the start.
  app.activityOf(RUNNING).settings.clubId = CLUB_WITH_GIFT
  await app.signInAs(8)
  await app.open(page(RUNNING))
  await app.top.getByRole('button', { name: '活动报名' }).tap()
  await app.button('赠送神秘运动礼包').tap()
  await expect(app.page.locator('.van-image-preview')).toBeVisible()
  // Going back must close only the picture and leave the activity's page, where the sign-up is
  // started again.
  await app.page.goBack()
  await expect(app.page.locator('.van-image-preview')).toBeHidden()
  await app.top.getByRole('button', { name: '活动报名' }).tap()
  await app.button('活动报名').tap()
  // After this choice the question about the gift must not return; only the one about the late
  // start is left before the form.
  await expect(app.page.getByText('此活动已开始，是否确认报名？')).toBeVisible()
  await app.button('确定').tap()
  await expect(app.page).toHaveURL(/homePages\/signUp$/)
})

test('a member leaves an activity in time and gets his money back', async ({ app }) => {
  const activity = app.activityOf(SKIING)
  const user = app.userOf(7)
  // The number is copied now, because `user` is the server's object and its wallet changes with
  // the refund.
  const wallet = user.wallet
  const entry = activity.entries.find(({ userId }) => userId === 7)!
  activity.payments.find(({ entryId }) => entryId === entry.id)!.payType = 3
  // With 1440 the time for leaving has already passed, with 24 below it has not. The activity
  // itself stays the same.
  activity.settings.cancelApplyDeadline = 1440
  await app.signInAs(7)
  await app.open(page(SKIING))

  const more = app.top.getByRole('button', { name: '更多', exact: true })
  await more.tap()
  await app.button('取消报名').tap()
  await expect(app.page.getByText('当前时间已过活动规定取消报名时间')).toBeVisible()

  activity.settings.cancelApplyDeadline = 24
  await app.page.reload()
  await more.tap()
  await app.button('取消报名').tap()
  await expect(app.page.getByText('确认要取消该报名吗？')).toBeVisible()
  await app.button('确认').tap()
  await app.says('取消成功')
  await expect(app.top.getByRole('button', { name: '活动报名' })).toBeVisible()
  // The whole amount paid must be back in the wallet, with no deduction.
  expect(user.wallet).toBe(wallet + entry.payAmount)
})

test('a shared card opens an activity to those who are not invited', async ({ app }) => {
  await app.signInAs(7)
  await app.open(page(BY_INVITATION))
  await app.top.getByRole('button', { name: '分享', exact: true }).tap()
  await app.button('分享页面').tap()
  const card = await app.page.getByRole('link', { name: '飞羽内部训练' }).getAttribute('href')

  // The link has the route behind a #, while `app.open` takes the bare route. The rest of the link
  // must stay, as it carries what admits someone without an invitation.
  await app.open(card!.replace('#', ''))
  await app.top.getByRole('button', { name: '活动报名' }).tap()
  await expect(app.page).toHaveURL(/homePages\/signUp$/)
})

test('a tab leads to its section, also when the pictures above it come late', async ({ app }) => {
  app.activityOf(RUNNING).settings.activityPics = '/tall/1.svg,/tall/2.svg,/tall/3.svg'
  const body = '<svg xmlns="http://www.w3.org/2000/svg" width="300" height="900" />'
  await app.page.route(/tall/, (route) => route.fulfill({ contentType: 'image/svg+xml', body }))
  // Registered after the route that supplies the tall pictures. Holding them back lets the tab
  // scroll while the space above the section is still small.
  const pictures = await app.holdReplies(/tall/)
  await app.open(page(RUNNING))
  await app.top.getByRole('tab', { name: '俱乐部评价' }).tap()
  const evaluations = app.top.getByRole('heading', { name: '俱乐部评价' })
  await expect(evaluations).toBeInViewport()
  await expect.poll(() => pictures.length).toBe(3)
  for (const arrive of pictures) arrive()
  const isWhole = () => app.top.getByRole('button', { name: '图片3' }).evaluate((one) => one.clientHeight > 900)
  // Waits until the third picture has its full height. Checked earlier, the section could be in
  // view merely because nothing had moved yet.
  await expect.poll(isWhole).toBe(true)
  await expect(evaluations).toBeInViewport()
})
