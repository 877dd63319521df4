/*
 * Walks through the wallet in a browser: history, bills, recharge, withdrawal, bank cards and an
 * activity's statement. Most tests store a token for one seeded user, open the wallet, act on the
 * page as he would, and then compare the page's words with the server's own records, which they
 * read, and at times change, through app.server.world. The expected sums and row counts rest on
 * that seeded world and change with it. Lost and held replies stand for a bad network.
 */
import { type App, expect, test } from './app'

/** Certified, with a card, and the owner of a club. */
const SUNNY = 7
/** Certified, with two cards, and a fee of 1.5 % on what he withdraws. */
const BEAR = 9
/** Certified, without a card. */
const MUMU = 8
const UNCERTIFIED = 3
const NUMBER = '6217000012344321'

const amount = (app: App) => app.top.getByPlaceholder('请输入金额')
/**
 * Withdrawals still under way are those without a status. They are read from the server and not
 * from the page, so that an order sent twice shows up here.
 */
const ordersOf = (app: App, userId: number) =>
  app.server.world.withdrawals.list.filter(({ user, status }) => user.userId === userId && !status)

/**
 * The stored token signs the user in, so it has to be there before the page opens. `phone` sets
 * how the simulated phone behaves, for instance how a payment ends.
 */
async function openWallet(app: App, userId: number, phone = {}) {
  await app.store({ TOKEN: `user-${userId}`, simulatedPhone: phone })
  await app.open('/pages/mePages/wallet')
}

/** Each list ends after so many rows. */
async function scrollThrough(app: App, rows: number) {
  // Reaching the last row makes the list load more, so scrolling is repeated until the end mark
  // shows. The short timeout lets a vain attempt go over quickly to the next scroll. Rows are
  // counted after that, since an earlier count would tell only what had loaded so far.
  await expect(async () => {
    await app.top.getByRole('article').last().scrollIntoViewIfNeeded()
    await expect(app.top).toContainText('到底啦', { timeout: 100 })
  }).toPass()
  await expect(app.top.getByRole('article')).toHaveCount(rows)
}

test('the wallet shows its history to the end, its bills by type and date, and what a recharge brought', async ({
  app,
}) => {
  await openWallet(app, SUNNY, { payment: 'success' })
  await expect(app.top).toContainText('可提现¥ 520.00')
  await scrollThrough(app, 27)

  // The history is left at its last row. The bills must nevertheless start at their first one, and
  // the history must come back where it was: each of the two tabs keeps its own scroll position.
  await app.top.getByRole('article').last().scrollIntoViewIfNeeded()
  const showBills = () => app.top.getByRole('tab', { name: '活动对账' }).click()
  const bills = app.top.getByRole('button', { name: /报名人数/ })
  await showBills()
  await expect(bills.first()).toBeInViewport()
  await expect(bills).toHaveCount(20)
  await app.top.getByRole('tab', { name: '钱包明细' }).click()
  await expect(app.top.getByRole('article').last()).toBeInViewport()
  await showBills()
  await expect(bills.first()).toBeInViewport()
  await app.button('活动类型').click()
  await app.page.getByText('预付多退少补', { exact: true }).last().click()
  await expect(bills).toHaveCount(2)
  // Confirming the picker's preset date leaves no bill. After the reset there are two again, not
  // twenty, so the chosen type outlives the date.
  await app.button('日期').click()
  await app.button('确认').click()
  await expect(app.top).toContainText('暂无数据')
  await app.button('重置日期').click()
  await expect(bills).toHaveCount(2)

  await app.button('充值').click()
  await app.button('50元').click()
  await app.top.getByRole('button', { name: /^充值/ }).click()
  await app.button('确认支付').click()
  await app.says('充值成功')
  // 520.00 and the recharge of 50 make 570.00, without a reload.
  await expect(app.top).toContainText('可提现¥ 570.00')
})

test('who is not certified is led to it, while the platform offers it', async ({ app }) => {
  await openWallet(app, UNCERTIFIED)
  await app.button('提现').click()
  await expect(app.top).toContainText('亲爱的朗跃小伙伴们')
  await app.button('立即认证').click()
  await expect(app.page).toHaveURL(/authentication/)

  // Changed on the server while the user is on another page: the wallet must act on the new
  // setting when he returns to it.
  app.server.world.release.isShowPub = false
  await app.goBack()
  await app.button('提现').click()
  await app.says('提现升级中，请60分钟后再试')
  // The platform's setting is still off here, so the message about the empty wallet goes before
  // the one about the upgrade.
  app.userOf(UNCERTIFIED).wallet = 0
  await app.page.reload()
  await app.button('提现').click()
  await app.says('暂无可提现金额')
})

test('a withdrawal tells its fee, is sent once, and shows on the wallet', async ({ app }) => {
  await openWallet(app, BEAR)
  await app.button('提现').click()
  await expect(amount(app)).toHaveValue('150')
  // Not empty, and not plainly zero either: a negative amount of less than a cent gets the same
  // refusal.
  await amount(app).fill('-0.009')
  await app.button('确认提现').click()
  await app.says('提现金额不能为0或空')
  await app.button('全部提现').click()
  await app.button('确认提现').click()
  await expect(app.top).toContainText('抽取1.5%交易费率')
  // Two quick taps must make one order: toMatchObject on an array also compares its length. The
  // order holds the full 150, not 147.75, which is what a fee of 1.5 % (2.25) would leave.
  await app.button('确认提现').dblclick()
  await app.says('发起提现成功')
  await expect(app.top).toContainText('钱塘银行(**** 6789)')
  expect(ordersOf(app, BEAR)).toMatchObject([{ amount: 150, card: { userId: BEAR } }])

  await app.goBack()
  await expect(app.top).toContainText('可提现¥ 0.00')
  await app.button('您有一笔订单正在提现中').click()
  await expect(app.top).toContainText('提现受理中')
})

test('a withdrawal whose reply got lost is not sent again, whatever was typed since', async ({ app }) => {
  await openWallet(app, SUNNY)
  await app.button('提现').click()
  await amount(app).fill('100')
  // The server gets the application, but the answer does not come back. The single order counted
  // below proves both that the first tap arrived and that the second added nothing.
  await app.loseNetworkDuring('/withdraw/apply*')
  await app.button('确认提现').click()
  await app.says('网络异常，请稍后重试')
  await app.button('确认提现').click()
  await app.says('网络异常，请稍后重试')
  expect(ordersOf(app, SUNNY)).toHaveLength(1)

  await app.findNetwork()
  // The 120 must not become a second order, nor replace the first. The app settles the one for
  // 100, and the wallet goes from 520 to 420.
  await amount(app).fill('120')
  await app.button('确认提现').click()
  await app.standsAsSent()
  await app.says('发起提现成功')
  expect(ordersOf(app, SUNNY)).toMatchObject([{ amount: 100 }])
  expect(app.userOf(SUNNY).wallet).toBe(420)
})

test('who reads a message while his withdrawal goes out finds its progress, not the form, when he is back', async ({
  app,
}) => {
  await openWallet(app, SUNNY)
  await app.button('提现').click()
  // Each entry is a function that lets one reply go. Waiting for the first entry makes sure that
  // the application is out before the user leaves the page.
  const held = await app.holdReplies('**/withdraw/apply*')
  await app.button('确认提现').click()
  await expect.poll(() => held.length).toBe(1)
  await app.tapMessage(3)
  await expect(app.page).toHaveURL(/activity_details/)
  held[0]!()
  await app.goBack()
  await app.says('发起提现成功')
  await expect(app.top).toContainText('提现受理中')
})

test('a card is bound with its bank and branch, also when the reply gets lost, and unbound again', async ({ app }) => {
  await openWallet(app, MUMU)
  await app.button('提现').click()
  await app.button('确认提现').click()
  await app.says('请先绑定银行卡')
  await app.button(/^添加银行卡/).click()
  await app.top.getByRole('tab', { name: '对公银行卡' }).click()
  await app.top.getByLabel('公司名称').fill('木木文化')
  // A branch belongs to a bank, so it cannot be chosen before the bank is known.
  await app.button(/^开户支行/).click()
  await app.says('请先选择开户银行')

  await app.top.getByLabel('银行卡号').fill(NUMBER)
  // The bank is recognised from the number alone. The user then picks another, and his choice has
  // to win: XHB is what the server keeps.
  await expect(app.button(/^开户银行/)).toContainText('钱塘银行')
  await app.button(/^开户银行/).click()
  await app.top.getByPlaceholder('请输入银行名称').fill('西湖')
  await app.button('西湖银行').click()
  await app.button(/^开户支行/).click()
  await app.top.getByPlaceholder('请输入支行名称').fill('龙井')
  await app.button('西湖银行杭州龙井路支行').click()
  // The card is stored although the page never hears of it. The page must find that out by itself,
  // and must not bind the card twice: the array below has one entry.
  await app.loseReply('/bankCard/bandBankCard')
  await app.button('提交').click()
  await expect(app.top).toContainText('西湖银行(**** 4321)')
  await app.goBack()

  await expect(app.top).toContainText('西湖银行(****4321)')
  expect(app.server.world.bankCards.filter(({ userId }) => userId === MUMU)).toMatchObject([
    { bankCode: NUMBER, bankEnName: 'XHB', bankType: 2, realName: '木木文化' },
  ])
  // Neither the card number nor the company's name may be left in the browser's storage or in the
  // address, where they would outlast the form.
  const kept = await app.page.evaluate(() =>
    JSON.stringify([{ ...localStorage }, { ...sessionStorage }, location.href]),
  )
  expect(kept).not.toMatch(new RegExp(`${NUMBER}|木木文化`))
  await app.button(/^解除绑定银行卡/).click()
  await app.button('确定').click()
  await app.says('解绑成功')
  await expect(app.button(/^添加银行卡/)).toBeVisible()
})

for (const [receiver, userId] of [
  ['a card', 105],
  ['WeChat', 106],
] as const) {
  test(`a failed withdrawal to ${receiver} says so`, async ({ app }) => {
    await app.signInAs(userId)
    await app.open('/pages/mePages/wallet_pre')
    await expect(app.top).toContainText('提现失败提现金额已返回至您的钱包中')
    await expect(app.top).not.toContainText('预计24小时内到账')
  })
}

test('the statement of an activity lists what came in and went out, by its filters', async ({ app }) => {
  await openWallet(app, SUNNY)
  await app.top.getByRole('tab', { name: '活动对账' }).click()
  const bill = app.button(/^全天羽毛球马拉松/)
  // The bill lies further down than the first rows, so the list is scrolled until it has been
  // loaded.
  await expect(async () => {
    await app.top
      .getByRole('button', { name: /报名人数/ })
      .last()
      .scrollIntoViewIfNeeded()
    await expect(bill).toBeVisible({ timeout: 200 })
  }).toPass()
  await bill.click()
  await scrollThrough(app, 29)
  // The word would appear where a flag is printed as text.
  await expect(app.top).not.toContainText('false')
  await app.button('支付方式').click()
  await app.page.getByText('会员卡支付', { exact: true }).click()
  await expect(app.top.getByRole('article').first()).toContainText('8折')
  await expect(app.top.getByRole('article').first()).toContainText('不计入提现')

  await app.top.getByRole('tab', { name: '支出' }).click()
  await app.button('退款类型').click()
  await app.page.getByText('微信手续费扣除', { exact: true }).last().click()
  await expect(app.top.getByRole('article')).toHaveCount(1)
  await app.button(/^可提现金额/).click()
  // Six in a thousand: on 100 yuan the payment fee is 0.60.
  await expect(app.top).toContainText('千分之六')
})
