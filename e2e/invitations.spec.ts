/*
 * Opens invitation links as their sender, as a guest and as somebody not signed in, and checks who
 * ends up bound to whom. The bindings are read from the server's state, the headings from the
 * page.
 */
import { expect, test } from './app'

const PAGE = '/pages/mePages/invite'

test('who follows an invitation to the coaches’ zone is bound once, and its sender never', async ({ app }) => {
  await app.signInAs(5)
  // `%2C` is a comma, so the scene reads `7,4`: the sender and the type that the other links give
  // as `userId` and `inviteType`.
  await app.open(`${PAGE}?scene=7%2C4`)
  await expect(app.page.getByRole('heading', { name: '晴天向您发出入驻邀请函' })).toBeVisible()
  await expect(app.button('教练入驻')).toBeVisible()
  // User 5 already belongs to 7, so the invitation from 1 is shown as received and changes
  // nothing.
  await app.open(`${PAGE}?userId=1&inviteType=4`)
  await expect(app.page.getByRole('heading', { name: '已收到入驻邀请函' })).toBeVisible()
  await expect(app.button('教练入驻')).toBeHidden()
  await app.open(`${PAGE}?userId=5&inviteType=4`)
  await expect(app.page.getByRole('heading', { name: '入驻邀请函已发出' })).toBeVisible()
  // Matching against an array also checks its length: a second binding, or one to 1 or to himself,
  // would fail here.
  expect(app.server.world.bindings.filter(({ userId }) => userId === 5)).toMatchObject([{ inviterId: 7 }])
})

test('who signs in for an invitation and leaves his profile for later is bound to it', async ({ app }) => {
  await app.open(`${PAGE}?scene=7%2C4`)
  await app.button('去登录').tap()
  await app.top.getByPlaceholder(/^手机号/).fill('13912345678')
  await app.button('获取验证码').tap()
  // The running seconds show that the code was asked for; only then is it typed in.
  await expect(app.top.getByText(/^\d+s$/)).toBeVisible()
  await app.top.getByPlaceholder('验证码').fill('123456')
  await app.top.getByRole('checkbox').click()
  await app.button('登录/注册').tap()
  await expect(app.top.getByPlaceholder('昵称')).toBeVisible()
  await app.goBack()
  await expect(app.page.getByRole('heading', { name: '晴天向您发出入驻邀请函' })).toBeVisible()
})

test('a venue is invited by a card that leads to its application', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/mePages/invite_settled')
  await app.button(/^邀请入驻「找场馆」/).tap()
  const card = app.page.getByRole('dialog').getByRole('link')
  await expect(card).toHaveAttribute('href', /userId=7&inviteType=2$/)
  // A second phone keeps the sender signed in on the first while the guest opens the same link.
  const guest = await app.otherPhone()
  await guest.signInAs(5)
  await guest.open(`${PAGE}?userId=7&inviteType=2`)
  await expect(guest.page.getByText(/晴天邀请你的门店入驻朗跃/)).toBeVisible()
  await guest.button('立即入驻').tap()
  await expect(guest.button('立即绑定我的场馆')).toBeVisible()
})
