import { expect, test } from './app'

const OPERATOR = 1

test('a venue shows its tickets; stores of the partner gym are not dialled', async ({ app }) => {
  await app.signInAs(7)
  await app.page.route(/queryVenueDetail/, (route) => route.abort(), { times: 1 })
  await app.open('/pages/myOrder/venueDetail?placeId=1&placeType=2')
  await app.button('重新加载').tap()
  await app.button('电话').tap()
  await expect(app.top).toContainText('在首页点击【找门店】')
  await app.goBack()
  await app.button(/^羽毛球周末早场票.*半年消费/).tap()
  await expect(app.page).toHaveURL(/ticketDetail/)
})

test('an approved operator finds his venue, and how he sells there', async ({ app }) => {
  await app.signInAs(OPERATOR)
  await app.open('/pages/mePages/settled')
  await app.button(/^场馆入驻/).tap()
  await expect(app.top).toContainText('审核成功')
  await expect(app.top).toContainText('有效期：2026-12-21 ~ 2027-12-21')
  await expect(app.button('入驻其它场馆')).toBeVisible()
})
