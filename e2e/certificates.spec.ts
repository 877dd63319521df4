/*
 * Walks one signed-in player through the certificate search: a refused number, two results, one
 * result that is opened as a share picture, and none. The number is the only input, and each
 * search reuses the same page.
 */
import { expect, test } from './app'

test('a player finds his certificates by his number, and keeps one as a picture', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/mePages/me')
  await app.button('亚巡赛证书').tap()
  const requests: string[] = []
  app.page.on('request', (request) => requests.push(request.url()))
  const certificates = app.top.getByRole('button', { name: '分享证书' })
  const search = async (phone: string) => {
    await app.top.getByRole('textbox').fill(phone)
    await app.button('查询比赛证书').tap()
  }

  await search('12800000009')
  await app.says('请输入正确的手机号')
  // The request log starts before the first search, so an empty filter shows that the refused
  // number never went out.
  expect(requests.filter((url) => url.includes('queryCertificate'))).toEqual([])
  await search('13800000009')
  await expect(certificates).toHaveCount(2)
  await search('13800000013')
  await expect(certificates).toHaveCount(1)
  await certificates.tap()
  await expect(app.page.getByRole('dialog', { name: '分享图片' })).toBeVisible()
  await app.goBack()
  await search('13800000007')
  await expect(app.top).toContainText('暂无比赛证书')
})
