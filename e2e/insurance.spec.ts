/*
 * Follows the insurance of an activity from the cover that a member reads to the form that names
 * the applicant. Both tests sign in first and then let one request or document fail, to see that
 * the page says so and can still be used.
 */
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

test('an applicant is kept for each type; a lost reply keeps what was typed', async ({ app, page }) => {
  const field = (name: string) => page.getByRole('textbox', { name })
  await app.signInAs(7)
  await app.open('/pages/homePages/set-applicant-info?insType=2')
  await field('单位名称').fill('甲&乙公司')
  await field('统一信用代码证编号').fill('911101080000000000')
  // The phone number is still empty, so the form is refused before the lost request below comes
  // into play.
  await app.button('保存').click()
  await app.says('请正确填写信息')
  await field('手机号码').fill('13800000007')
  // Only the first saving is lost. The second tap sends the form without any field being filled
  // again, so it succeeds only if the typed values were kept.
  await page.route('**/saveOrUpdateApplicantInfo', (route) => route.abort(), { times: 1 })
  await app.button('保存').click()
  await app.says('网络异常，请稍后重试')
  await app.button('保存').click()
  await expect(page).toHaveURL(/home\/home/)

  await app.open('/pages/homePages/set-applicant-info')
  await field('真实姓名').fill('许晴')
  await app.top.getByRole('radio', { name: '单位' }).click()
  // The organisation's name was not typed on this visit; it comes from what was saved before. The
  // person's name is typed but unsaved, and has to outlast the change of type and back.
  await expect(field('单位名称')).toHaveValue('甲&乙公司')
  await app.top.getByRole('radio', { name: '个人' }).click()
  await expect(field('真实姓名')).toHaveValue('许晴')
  await expect(field('手机号码')).toHaveValue('13800000007')
})
