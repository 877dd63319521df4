/*
 * Checks what buyers are told before they pay, and what an operator sees of his own venue. The
 * first test reaches a store by searching a city, then again through the card it shares, so that
 * the warnings have to hold on both ways. The others go between a ticket, its reviews and its
 * venue, and open one that is off sale. No test here goes as far as paying.
 */
import { expect, test } from './app'

const OPERATOR = 1

test('a store of the partner gym is not dialled, and its cards are sold with a warning, wherever one comes from', async ({
  app,
}) => {
  await app.signInAs(7)
  // The first request for the details fails, so the store is filled only by 重新加载. The rule that
  // its phone is not dialled must hold after that detour as well.
  await app.page.route(/queryVenueDetail/, (route) => route.abort(), { times: 1 })
  await app.open('/pages/search_pages/search-venue?city=北京市')
  await app.top.getByRole('heading', { name: '五道口购物中心' }).click()
  await app.button('重新加载').tap()
  await app.button('电话').tap()
  await expect(app.top).toContainText('在首页点击【找门店】')
  await app.goBack()

  await app.button('分享').tap()
  const card = app.page.getByRole('dialog', { name: '发送给朋友' }).getByRole('link')
  const address = (await card.getAttribute('href'))!
  // The link of the card is cut down to its part from /pages on, the form in which the other calls
  // of open give their pages. This relies on /pages being in it: with an index of -1 only the last
  // character would be left.
  await app.open(address.slice(address.indexOf('/pages')))
  await app.button(/^健身周卡.*半年消费/).tap()
  await expect(app.top.getByRole('heading', { name: '健身周卡' })).toBeVisible()
  // The terms of such a card are not part of its page; they come as a dialog between choosing the
  // amount and paying.
  await expect(app.top).not.toContainText('购买须知')
  await expect(app.top.getByRole('tab')).toHaveCount(1)
  await app.button('立即购买').tap()
  await app.button('¥19.9 立即购买').tap()
  await expect(app.page.getByRole('dialog', { name: '购买须知' })).toContainText('不可退款')
})

test('a ticket tells its terms, where it is used and what buyers say', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/ticket/recommend_ticket_list')
  await app.top.getByText('羽毛球工作日畅打 2 小时').click()
  await expect(app.top).toContainText('提前 2小时 电话预约')
  await app.top.getByRole('tab', { name: '评价 16' }).tap()
  await expect(app.top.getByRole('article').first()).toContainText('前台很热情')
  await app.top.getByRole('tab', { name: '详情' }).tap()
  await app.button('黄龙体育中心羽毛球馆').tap()
  await expect(app.top.getByRole('heading', { name: '门票', exact: true })).toBeVisible()

  await app.open('/pages/myOrder/ticketDetail?ticketId=203')
  await expect(app.top).toContainText('已下架')
  await expect(app.button('立即购买')).toBeHidden()
  await expect(app.top).toContainText('半年消费 0')
})

test('an approved operator finds his venue, and how he sells there', async ({ app }) => {
  await app.signInAs(OPERATOR)
  await app.open('/pages/mePages/settled')
  await app.button(/^场馆入驻/).tap()
  await expect(app.top).toContainText('审核成功')
  await expect(app.top).toContainText('有效期：2026-12-21 ~ 2027-12-20')
  await expect(app.button('入驻其它场馆')).toBeVisible()
})
