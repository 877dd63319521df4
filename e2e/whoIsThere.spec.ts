/*
 * Tests what becomes of pages, forms and stored data when the user's identity ends, changes or
 * arrives late. Sessions are ended on the server behind the app's back, and replies are held or
 * broken off, so that sign-in and page meet in an awkward order. What counts is that one user's
 * work comes back to him, is not shown to another, and is not sent without a new tap.
 */
import { type App, expect, test } from './app'

/** 晴天, whose profile is complete. */
const SUNNY = 7
const DEER = 2

const typed = (app: App) => app.top.getByPlaceholder('请输入金额')

/** Fills in a form, and sends it too late. */
async function loseSession(app: App) {
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/wallet')
  await app.button('提现').click()
  await typed(app).fill('100')
  // The session ends after the form is filled in, so that sending it is what brings the loss to
  // light.
  await app.endSession(SUNNY)
  await app.button('确认提现').click()
  await expect(app.top).toContainText('登录已失效')
}

const cases = [
  { who: 'the same user finds his form as he left it', userId: SUNNY, isSame: true },
  { who: 'somebody else finds the home page, and nothing of the first one', userId: DEER, isSame: false },
]
for (const { who, userId, isSame } of cases) {
  test(`after a session has ended ${who}`, async ({ app, page }) => {
    await loseSession(app)
    const sent: string[] = []
    // Listening starts after the refused attempt. Whatever is collected from here on was sent by
    // the app itself, without a tap, and nothing may be.
    page.on('request', (request) => request.url().includes('/withdraw/apply') && sent.push(request.url()))
    // Neither here nor further down.
    await expect(typed(app)).toBeHidden()
    // innerText leaves out what is not rendered. The form may therefore stay in the document for
    // its owner, as long as nobody can see it.
    await expect(page.locator('body')).not.toContainText(/余额|¥/, { useInnerText: true })
    await app.button('去登录').click()
    await app.signInHere(userId)
    if (isSame) {
      await expect(typed(app)).toHaveValue('100')
      await expect(typed(app)).toBeVisible()
    } else {
      await expect(page).toHaveURL(/home\/home$/)
      // A single frame means that none of the first user's pages is left underneath to go back to.
      await expect(page.locator('.page-frame')).toHaveCount(1)
    }
    expect(sent).toEqual([])
  })
}

/** A visitor is in no club and in no match: that must not pass for having left. */
const LEAVINGS = [
  {
    what: 'left the club',
    address: '/pages/homePages/club_details?id=2',
    taps: ['退出俱乐部', '退出俱乐部', '确定'],
    isIn: (app: App) => app.clubOf(2).members.some(({ userId }) => userId === DEER),
  },
  {
    what: 'left the match',
    address: '/pages/newMatchPages/detail?matchEventId=1',
    taps: ['退赛', '确认退赛'],
    isIn: (app: App) => {
      const { signups } = app.server.world.newMatches.find(({ id }) => id === 1)!
      return signups.some(({ userId, state }) => userId === DEER && state === 'CONFIRMED')
    },
  },
]
for (const { what, address, taps, isIn } of LEAVINGS) {
  test(`nobody has ${what} because his session has ended: he is asked again`, async ({ app }) => {
    await app.signInAs(DEER)
    await app.open(address)
    // All taps but the last are made with a valid session. It ends when the final button is on
    // screen, so that just the confirming tap meets the loss.
    for (const name of taps.slice(0, -1)) await app.button(name).tap()
    await app.button(taps.at(-1)!).waitFor()
    await app.endSession(DEER)
    await app.button(taps.at(-1)!).tap()
    await app.button('去登录').tap()
    await app.signInHere(DEER)
    await expect(app.button(taps.at(-1)!)).toBeVisible()
    // The server's own records tell that he is still a member or still signed up; the button alone
    // would not prove it.
    expect(isIn(app)).toBe(true)
  })
}

test('a judge whose session has ended goes on with the sets that he has typed', async ({ app, page }) => {
  const match = app.server.world.newMatches.find(({ id }) => id === 4)!
  const own = match.signups.find(({ userId }) => userId === SUNNY)!
  // Teams hold the ids of sign-ups, not of users, hence the detour through his own sign-up. This
  // is the server's record itself, so its sets at the end are those that were saved.
  const game = match.games.find(({ state, teams }) => state === 'PENDING' && teams.flat().includes(own.id))!
  await app.signInAs(SUNNY)
  await app.open('/pages/newMatchPages/detail?matchEventId=4')
  await page.getByRole('tab', { name: '对阵' }).tap()
  await app.button(new RegExp(`第${game.number}场`)).tap()
  await app.button('自己记分').tap()
  await app.button('确定').tap()
  // Side 0 is the first group and -1 the last. The exact name keeps '1' from matching '12' or
  // '21'.
  const score = (side: number, points: string) =>
    page.getByRole('group').nth(side).getByRole('button', { name: points, exact: true }).last().tap()
  await score(0, '21')
  await score(-1, '12')
  await app.button('下一局').tap()
  await app.says('进入第2局')
  await score(0, '21')
  await score(-1, '16')

  await app.endSession(SUNNY)
  await app.button('完成记分').tap()
  await app.button('去登录').tap()
  await app.signInHere(SUNNY)
  // Signing in does not save the score. He taps once more, and both sets are still there: 21:12
  // from before the break between sets and 21:16 from after it.
  await app.button('完成记分').tap()
  await app.says('记分完成')
  expect(game.sets).toEqual([
    [21, 12],
    [21, 16],
  ])
})

test('a sign-in whose answer comes late leaves the user where he is by then', async ({ app }) => {
  await app.store({ simulatedPhone: { oneKeyLogin: false } })
  await app.open('/pages/mePages/me')
  await app.button('登录/注册').click()
  const replies = await app.holdReplies(/loginBySms/)
  await app.signInHere(DEER)
  await expect.poll(() => replies.length).toBe(1)
  // He leaves the sign-in page while the answer is under way. It must still sign him in, yet not
  // move him from the page that he went back to.
  await app.goBack()
  replies[0]!()
  await expect(app.top.getByRole('heading', { name: '小鹿' })).toBeVisible()
  await app.button('设置').click()
  await expect(app.top).toContainText('退出登录')
})

test('nobody is bound to his own invitation because the start is slow', async ({ app }) => {
  await app.signInAs(SUNNY)
  const replies = await app.holdReplies(/getUserInfo/)
  await app.open(`/pages/mePages/invite?userId=${SUNNY}&inviteType=4`)
  // The start has given up waiting, and the page asks by itself.
  await expect.poll(() => replies.length).toBe(2)
  // Both answers come after the page has opened. By then it must see that the inviter in the link
  // is the user himself, and show him the sent invitation.
  for (const answer of replies) answer()
  await expect(app.top).toContainText('入驻邀请函已发出')
})

test('a place that one user chose is not the next one’s', async ({ app }) => {
  await app.signInAs(SUNNY)
  // A place in Shanghai, which must not show up again after signing out. The cities accepted below
  // are others.
  const chosen = { latitude: 31.2304, longitude: 121.4737, city: '上海市', name: '' }
  await app.store({ userLocationInfo: chosen })
  await app.open('/pages/systemSetting/systemSetting')
  await app.button('退出登录').click()
  await app.button('退出').click()
  await app.says('退出成功')
  await app.open()
  // Where the phone is, once it has said so.
  await expect(app.top).toContainText(/北京市|杭州市/)
})

test("a start waits for a slow user record as long as a user does, and a tapped message opens above the club's page", async ({
  app,
  page,
}) => {
  await app.signInAs(SUNNY)
  // These replies are never let go, so the start has to carry on without the user record.
  await app.holdReplies(/getUserInfo/)
  const clubs = await app.holdReplies(/userCreateClubList/)
  await app.open()
  await expect.poll(() => clubs.length).toBe(1)
  // The message is tapped while the start still waits for the clubs. Its page has to end up on
  // top, with the club's page beneath it, where going back leads.
  await app.tapMessage(3)
  clubs[0]!()
  await expect(page).toHaveURL(/activity_details$/)
  await app.goBack()
  await expect(page).toHaveURL(/club_details$/)
  await expect(app.top.getByRole('heading', { level: 1 })).toBeVisible()
})

test('who signs in by his tap is stopped by an unpaid order like everybody', async ({ app }) => {
  await app.open('/pages/homePages/activity_details?id=1')
  await app.top.locator('.register-tips').click()
  await app.signInHere(DEER)
  await app.button(/早鸟报名/).click()
  await expect(app.page.getByRole('dialog')).toContainText('您当前有未支付订单，请支付后报名！')
})

test('a profile that has not come yet is asked for, not asked of the user', async ({ app, page }) => {
  await app.signInAs(SUNNY)
  let isLost = true
  // The flag is read at each request, so the network can return without removing the route.
  // fallback() passes the request on to handlers registered earlier, where continue() would send
  // it to the network.
  await page.route('**/user/getUserInfo*', (route) => (isLost ? route.abort() : route.fallback()))
  await app.open('/pages/homePages/activity_details?id=14')
  const bar = app.top.locator('.register-tips')
  await bar.click()
  await app.says('网络异常，请稍后重试')
  isLost = false
  await bar.click()
  await expect(bar).toHaveCount(0)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('who has told his name elsewhere is not asked for it here', async ({ app, page }) => {
  const newcomer = app.userOf(16)
  await app.signInAs(newcomer.userId)
  await app.open('/pages/homePages/activity_details?id=14')
  const bar = app.top.locator('.register-tips')
  await bar.waitFor()
  await app.rest()
  // The server's record changes after the page has come to rest. The tap must ask for it anew, or
  // the user would be questioned about a name that he has given.
  Object.assign(newcomer, { nickName: '新来的', avatar: app.userOf(SUNNY).avatar, phone: '13912345678' })
  await bar.click()
  await expect(bar).toHaveCount(0)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a form in one tab of the browser waits for its user when somebody else signs in in another', async ({
  app,
  page,
}) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/wallet')
  await app.button('提现').click()
  await typed(app).fill('100')
  const tab = await page.context().newPage()
  // A plain picture of the same origin shares localStorage with the app without running it.
  // Writing there raises the storage event in the app's tab, which a write from that tab itself
  // would not do.
  await tab.goto('/icon.svg')
  const signIn = (userId: number) =>
    tab.evaluate((token) => localStorage.setItem('TOKEN', JSON.stringify(token)), `user-${userId}`)
  await signIn(DEER)
  await expect(app.top).toContainText('账号已切换')
  // The first user's token is back, and so is his form, with the amount that he typed.
  await signIn(SUNNY)
  await expect(typed(app)).toHaveValue('100')
})
