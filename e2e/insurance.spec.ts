import { expect, test } from './app'

/** Prepaid, and insured with the sign-up. */
const INSURED = 1

test('who signs up reads what the insurance covers, and hears of a document that is missing', async ({ app, page }) => {
  await app.signInAs(7)
  await app.open(`/pages/homePages/signUp?id=${INSURED}`)
  await app.button('查看保险详情').click()
  await expect(app.top).toContainText('畅动运动意外险·尊享版')
  await expect(app.top).not.toContainText('￥')
  await app.top.getByText('畅动运动意外险·尊享版').click()
  await app.button('投保须知').click()
  await app.says('文件下载失败，请重试')
  await app.button('保险条款').click()
  await expect(page.getByRole('button', { name: '保存', exact: true })).toBeVisible()
  await app.goBack()
  await expect(app.button('投保须知')).toBeVisible()
})
