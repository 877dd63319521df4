/*
 * Tests a manager signing up members of his club for an activity, on a form where they are
 * searched, ticked, given friends and answers, and charged to their club cards. The search only
 * filters what is in sight; choices, prices and answers must survive it. Each result is checked in
 * the cards and entries on the server.
 */
import { type App, expect, test } from './app'

async function openForm(app: App, managerId: number, id: number) {
  await app.signInAs(managerId)
  await app.open(`/pages/homePages/signUp?id=${id}&import_type=era&searchMamberSportId=1`)
}

/**
 * The exact match keeps a name from also finding longer labels that contain it.
 */
const member = (app: App, name: string) => app.top.getByRole('checkbox', { name, exact: true })
const search = (app: App, text: string) => app.top.getByPlaceholder('搜索成员').fill(text)

async function submit(app: App) {
  await app.acceptTerms()
  await app.button('提交报名').click()
}

test('a manager signs up a member and his friend by club card, once and for what he was shown', async ({ app }) => {
  const card = app.clubOf(1).members.find(({ userId }) => userId === 3)!
  card.amount = 200
  await openForm(app, 1, 14)
  await member(app, '阿哲').click()
  await app.top.getByText('代好友报名：').click()
  // The last stepper is the one for women, as the line checked below shows.
  await app.page.locator('.van-stepper__plus').last().click()
  await app.button('确认添加').click()
  await search(app, '小')
  await expect(member(app, '阿哲')).toBeHidden()
  // The hidden member still counts: 39.90 for him and 42.00 for his friend make 81.90.
  await expect(app.top.locator('.price')).toHaveText('¥81.90')
  await search(app, '阿哲')
  await expect(app.top.getByText('女1人')).toBeVisible()

  await app.loseReply('/actMember/helpClubMemberSignup')
  await submit(app)
  await expect(app.page).toHaveURL(/after-sigup/)
  // Charged once despite the lost reply: 200 − 81.90 = 118.10.
  expect(card.amount).toBe(118.1)
  expect(app.entriesOf(14, 3)).toMatchObject([
    { payStatus: 1, payAmount: 39.9 },
    { payStatus: 1, payAmount: 42, friend: { nickname: '阿哲代1', sex: 0 } },
  ])
})

test('the second of two quick taps takes no money at a price that nobody has read', async ({ app }) => {
  const { userId } = app.server.world.users.find(({ nickName }) => nickName === '大雄')!
  const card = app.clubOf(2).members.find((one) => one.userId === userId)!
  card.amount = 500
  await openForm(app, 7, 24)
  await member(app, '大雄').click()
  await app.acceptTerms()
  await expect(app.top.locator('.price')).toHaveText('¥42.00')
  // Raised after the page has shown 42.00, so the first tap meets a price of 92.00 that the
  // manager has not seen.
  app.activityOf(24).groups[0]!.applyAmount += 50
  const { x, y, width, height } = (await app.button('提交报名').boundingBox())!
  const tap = () => app.page.touchscreen.tap(x + width / 2, y + height / 2)
  await tap()
  await app.page.getByText('费用有变动，请确认后再提交').waitFor()
  // Comes while the message about the new price is showing, and so must not count as consent. The
  // card keeps its 500 until the later click, which leaves 500 − 92 = 408.
  await tap()
  await app.says('费用有变动，请确认后再提交')
  await expect(app.top.locator('.price')).toHaveText('¥92.00')
  expect(card.amount).toBe(500)
  await app.button('提交报名').click()
  await expect(app.page).toHaveURL(/after-sigup/)
  expect(card.amount).toBe(408)
})

test('answers stay with their members through a search; who pays later stays unpaid', async ({ app }) => {
  await openForm(app, 7, 23)
  await member(app, '小鹿').click()
  await app.says('该用户已经报名')
  await member(app, '老周').click()
  await app.top.getByPlaceholder('例如 M').fill('XL')
  // Hides 老周 together with his answer field, so the first field found further down belongs to 林一.
  await search(app, '林一')
  await expect(member(app, '老周')).toBeHidden()
  await member(app, '林一').click()
  await app.button('从会员卡扣费').click()
  await app.button('设为未支付').click()
  await submit(app)
  // The missing answer is that of 林一; 老周 has given his before the search.
  await app.says('请填写备注信息')

  await app.top.getByPlaceholder('例如 M').fill('M')
  await app.button('提交报名').click()
  await app.button('等位报名').click()
  await expect(app.page).toHaveURL(/after-sigup/)
  // In the order of the answers: XL belongs to user 1, M to user 4. Both entries stay unpaid.
  const signedUp = [1, 4].flatMap((userId) => app.entriesOf(23, userId))
  expect(signedUp).toMatchObject(['XL', 'M'].map((value) => ({ payStatus: 0, remarks: [{ value }] })))
})
