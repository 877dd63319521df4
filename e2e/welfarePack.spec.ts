/*
 * Follows a pack of free sign-ups from purchase to use and refund, with payments that are
 * cancelled, confirmed late or made on the way to a sign-up. app.paidAmounts collects what was
 * really charged, so its length shows whether anything was paid twice.
 */
import { type App, expect, test } from './app'

const SUNNY = 7
const PACK = '/pages/otherPages/free_apply_equity'

async function pay(app: App) {
  await app.button('立即开通').click()
  await app.button('确认支付').click()
}

test('a pack is bought from the "me" tab, shows what it brought, and is given back once', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/me')
  await app.button(/^朗跃福利包/).click()
  await pay(app)
  // Closing the payment leaves the order open: the same button pays it afterwards, and a single
  // 19.9 is charged.
  await app.provider.getByRole('button', { name: '关闭' }).click()
  await app.says('已取消支付')
  await app.button('确认支付').click()
  await app.provider.getByText('确认支付').click()
  await expect(app.top).toContainText('新手包开通成功')
  expect(app.paidAmounts).toEqual([19.9])
  await app.button('查看权益').click()
  await expect(app.top.getByRole('heading', { name: '免费玩权益' })).toHaveCount(2)
  await app.goBack()

  await app.button(/^朗跃福利包.*剩2次/).click()
  await app.button('订单记录').click()
  // Leads up to the question whether to refund. It is asked twice, because the first answer is no
  // and must leave the pack usable.
  const refund = async () => {
    await app.button('更多').click()
    await app.button('申请退款').click()
  }
  await refund()
  await app.button('取消').click()
  await expect(app.top).toContainText('待使用')
  await refund()
  // The refund is made, but its reply is lost. The page must still show it, and offer no second
  // one.
  await app.loseReply('/freePlay/refund')
  await app.button('确认退款').click()
  await expect(app.top).toContainText('已退款')
  await expect(app.button('更多')).toBeHidden()
  await app.goBack()
  await expect(app.top).toContainText('免费玩权益剩0次')
})

test('two packs a month, though the server learns of each payment late', async ({ app }) => {
  await app.store({ TOKEN: `user-${SUNNY}`, simulatedPhone: { payment: 'silent' } })
  // The page gives up before the server has heard of the payment, which is settled just
  // afterwards.
  const payUnconfirmed = async () => {
    await app.open(PACK)
    await pay(app)
    await app.skipTo(app.page.getByText('支付失败'))
    app.settleLastOrder()
  }
  await payUnconfirmed()
  // Trying again now must find the paid order, not charge for another pack.
  await app.button('确认支付').click()
  await expect(app.top).toContainText('新手包开通成功')

  await payUnconfirmed()
  await app.open(PACK)
  await expect(app.top).toContainText('本月已到购买次数上限，请下月再开通')
  expect(app.paidAmounts).toEqual([19.9, 19.9])
})

test('a pack that is bought on the way serves the sign-up, and is not sold with it once more', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/homePages/signUp?id=5')
  await app.acceptTerms()
  await app.top.getByRole('checkbox', { name: '使用免费玩权益' }).click()
  await app.button(/^开通福利包/).click()
  await pay(app)
  await app.provider.waitFor()
  const allowance = '**/platMember/userPlatMemberInfo*'
  // The allowance cannot be read on the way back from the payment. Once it can, submitting has to
  // fetch it, or the two new uses would be unknown and the pack would be offered again.
  await app.page.route(allowance, (route) => route.abort())
  await app.provider.getByText('确认支付').click()
  await expect(app.page).toHaveURL(/signUp$/)
  await app.page.unroute(allowance)
  await app.button('提交报名').click()
  await expect(app.top).toContainText('剩余次数：2')
  await app.paySheet.getByText('确认支付').click()
  await expect(app.page).toHaveURL(/after-sigup/)
  // The sign-up itself costs 0, as one of the pack's uses covers it.
  expect(app.paidAmounts).toEqual([19.9, 0])
})
