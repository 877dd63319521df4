/*
 * Follows bank staff through their zone: binding an account, choosing a service and a sport, and
 * paying with sport points. One user starts out bound and the other not, and the tests compare
 * where the same addresses lead them. Lost replies are mixed in, because a page that does not know
 * whether somebody is bound must not guess. Steps back are checked too, since pages that have done
 * their work should not turn up again.
 */
import { expect, test } from './app'

const SUNNY = 7
const NOT_BOUND = 9
const BIND = '/pages/cmbPages/cmb_bind_user?importType=1'

test('staff bind their account once, though the reply got lost, and pay a ticket with sport points', async ({
  app,
}) => {
  await app.signInAs(NOT_BOUND)
  await app.open(BIND)
  await app.button('绑定并登录').tap()
  await app.says('请输入姓名')
  await app.top.getByRole('textbox', { name: '姓名' }).fill('熊北')
  // No such staff code exists, so the dialog has to be cancelled and the entry corrected before
  // the second try.
  await app.top.getByRole('textbox', { name: '员工号' }).fill('1')
  await app.button('绑定并登录').tap()
  await app.button('确认绑定').click()
  await app.says('未查询到该员工，请核对姓名与工号')
  await app.button('取消').click()
  await app.top.getByRole('textbox', { name: '员工号' }).fill('80011111')
  await app.button('绑定并登录').tap()
  // The server binds the account, but the phone does not hear of it. The next step must still
  // appear without a second confirmation.
  await app.loseReply('/vorti/cmb/user/bindStaff')
  await app.button('确认绑定').click()

  await app.button('下一步').tap()
  await app.says('请选择运动类目')
  await app.button('飞盘').tap()
  // There and back again: the sport chosen before must survive the change of tabs, for it is not
  // tapped again.
  await app.top.getByRole('tab', { name: '找活动' }).tap()
  await app.top.getByRole('tab', { name: '找场馆' }).tap()
  await app.button('下一步').tap()
  await expect(app.page.getByRole('dialog')).toContainText('2、一天之内订单总额不超过1000元')
  await app.button('确定').click()

  await expect(app.top.getByRole('button', { pressed: true })).toHaveText('飞盘')
  await expect(app.top.locator('.feed-list .row')).toHaveCount(1)
  await app.top.getByRole('heading', { name: '朝阳公园' }).click()
  await app.button(/^飞盘体验票/).tap()
  await app.button('立即购买').tap()
  await app.button('¥69.9 立即购买').tap()
  await expect(app.paySheet).not.toContainText('个人钱包')
  await app.button('确认支付').click()
  await app.button('好的').click()
  // The ticket's 69.9 and the remaining 130.1 make 200. A second charge would leave 60.2.
  expect(app.userOf(NOT_BOUND).bankStaff).toEqual({ staffName: '熊北', staffCode: '80011111', points: 130.1 })

  // The binding page has given way to the guide.
  for (const text of ['购买须知', '门票', '距离优先', '下一步']) {
    // Read before each step back, so the texts name the pages from the top down. The fourth step,
    // from the guide, must land on the home page.
    await expect(app.top).toContainText(text)
    await app.goBack()
  }
  await expect(app.page).toHaveURL(/home\/home$/)
})

test('a visitor who turns out to be bound is led past the form as soon as he has signed in', async ({ app }) => {
  // Nobody is signed in yet, so the page can learn of the binding only after the sign-in below.
  await app.open(BIND)
  await app.button('去授权').tap()
  await app.signInHere(SUNNY)
  await expect(app.top).toContainText('请选择服务')
  await app.goBack()
  await expect(app.page).toHaveURL(/home\/home$/)
})

test('a code leads who is bound past the form, and the tabs open each list afresh', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/cmbPages/cmb_bind_user?scene=2')
  await expect(app.button('绑定并登录')).toBeVisible()
  // The %2C is an encoded comma, so the scene reads 1,5. With it a bound user gets past the form,
  // while with 2 the form stays.
  await app.open('/pages/cmbPages/cmb_bind_user?scene=1%2C5')
  await app.top.getByRole('tab', { name: '找活动' }).tap()
  await app.button('羽毛球').tap()
  await app.button('下一步').tap()
  await app.button('确定').click()

  // There is no volleyball that is paid in advance.
  await app.button('更多').tap()
  await app.page.getByRole('dialog').getByRole('button', { name: '排球', exact: true }).tap()
  await expect(app.top).toContainText('为你推荐')
  await app.button('更多').tap()
  await app.page.getByRole('dialog').getByRole('button', { name: '乒乓球' }).tap()
  // Counted from 0: the sport picked last comes second in the strip and pushes the one before it
  // to third place.
  await expect(app.top.locator('.sport-strip li').nth(1)).toHaveText('乒乓球')
  await expect(app.top.locator('.sport-strip li').nth(2)).toHaveText('排球')

  await app.button('我的').tap()
  await expect(app.top).toContainText('860.00')
  await expect(app.top).toContainText('138****0007')
  await app.button('场馆订单').tap()
  await app.goBack()
  await app.button('找场馆').tap()
  // The sports picked under the other tab are forgotten here.
  await expect(app.top.getByRole('button', { pressed: true })).toHaveText('推荐')
  await app.button('距离优先').tap()
  await app.button('价格最低').click()
  await expect(app.top.locator('.feed-list h3').first()).toHaveText('朝阳公园')
  await app.button('场馆名称').tap()
  await app.top.getByRole('searchbox').fill('体育场')
  await app.button('搜索').tap()
  // Given as a list, the text also fixes the number of hits: exactly one.
  await expect(app.top.locator('.feed-list h3')).toHaveText(['工人体育场'])
})

test('an activity is paid with sport points, in place of the club card', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/cmbPages/find_activity')
  await app.top.getByRole('button', { name: '去报名' }).first().tap()
  await app.button('活动报名').tap()
  await app.acceptTerms()
  await app.button('提交报名').click()
  await expect(app.paySheet).toContainText('860.00')
  await expect(app.paySheet).not.toContainText('会员卡')
  await app.paySheet.getByText('确认支付').click()
  // It begins tonight, too soon for its insurance.
  await app.button('继续报名').click()
  await expect(app.page).toHaveURL(/after-sigup/)
  // From the 860 shown on the sheet, 36 went for the sign-up.
  expect(app.userOf(SUNNY).bankStaff!.points).toBe(824)
})

test('who comes through the zone without being of the staff chooses himself how to pay', async ({ app }) => {
  await app.signInAs(NOT_BOUND)
  await app.open('/pages/myOrder/confirmOrder?ticketId=101&importType=cmb')
  await app.button(/立即购买$/).tap()
  await expect(app.paySheet).toContainText('微信支付')
  // No way to pay is chosen beforehand, so confirming at once has to ask for one.
  await expect(app.paySheet.getByRole('button', { pressed: true })).toHaveCount(0)
  await app.button('确认支付').click()
  await app.says('请选择付款方式')
})

test('while nobody knows whether he is of the staff, he is neither asked to bind nor offered a way to pay', async ({
  app,
  page,
}) => {
  await app.signInAs(SUNNY)
  let isLost = true
  await page.route('**/cmb/user/info', (route) => (isLost ? route.abort() : route.fallback()))
  await app.open('/pages/myOrder/confirmOrder?ticketId=101&importType=cmb')
  await app.button(/立即购买$/).tap()
  await app.says('网络异常，请稍后重试')
  await expect(app.paySheet).toBeHidden()
  isLost = false
  await app.button(/立即购买$/).tap()
  await expect(app.paySheet).toContainText('运动积分')

  isLost = true
  // Started afresh, so what the page learned before about the binding is gone from its memory and
  // it must ask again.
  await app.open('/pages/cmbPages/cmb_bind_user?scene=1%2C5')
  await expect(app.top).toContainText('加载失败')
  await expect(app.button('绑定并登录')).toBeHidden()
  isLost = false
  await app.top.getByRole('button', { name: /重试|重新加载/ }).tap()
  await expect(page).toHaveURL(/cmb_guide$/)
})
