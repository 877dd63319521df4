/*
 * Checks what visitors see of a coach and what an institution's owner can do with his roster,
 * along with the invitation poster and the promotion records. The expected numbers rest on the
 * starting data, such as three coaches on five places, which a test changes directly in
 * `app.server.world` where it needs another case. A page opened before such a change has to be
 * opened again to show it.
 */
import { type App, expect, test } from './app'

const OWNER = 7
/** Three coaches on five places: one approved, one under review, one rejected. */
const ROSTER = '/pages/coach/institution_coach_manage?id=3&type=1'

const heading = (app: App, name: string) => app.top.getByRole('heading', { name })
const tab = (app: App, name: string) => app.top.getByRole('tab', { name })

test('the profile of a coach leads to his sections, his places, his honours and who employs him', async ({ app }) => {
  await app.signInAs(3)
  await app.open('/pages/coach/coach_detail?id=2&defaultToModel=2')
  await expect(tab(app, '培训活动')).toHaveAttribute('aria-selected', 'true')
  // The address names the section, so the page must both mark its tab and scroll down to it.
  await expect(heading(app, '培训活动（3）')).toBeInViewport()
  await tab(app, '个人介绍').tap()
  await expect(heading(app, '个人介绍')).toBeInViewport()

  await app.top.getByRole('button', { name: /^最近距离/ }).tap()
  const places = app.page.getByRole('dialog', { name: '授课地点列表' })
  // The array fixes number and order: exactly two places.
  await expect(places.getByRole('listitem')).toHaveText([/^授课地点1/, /^授课地点2/])
  await expect(places).toContainText('教练也提供上门服务，授课地点可协商')
  await places.getByRole('button', { name: '好的' }).tap()
  await expect(places).toBeHidden()

  await heading(app, '荣誉资质').tap()
  await expect(app.top.getByText('我已经到底了噢～')).toBeVisible()
  await app.top.getByRole('button', { name: '图片3' }).tap()
  await expect(app.page.getByText('3 / 5')).toBeVisible()
  // The first step back closes the enlarged picture, the second leads back to the profile with the
  // employer's button.
  await app.goBack()
  await app.goBack()

  await app.button(/^青羽体育/).tap()
  await expect(heading(app, '青羽体育')).toBeVisible()
  await app.top.getByText('小雨教练').tap()
  await expect(heading(app, '小雨教练')).toBeVisible()
})

test('an owner deletes a coach once though the reply gets lost, and learns why another was rejected', async ({
  app,
}) => {
  // Reads the server's list at each call, so it shows the state after the deletion.
  const names = () =>
    app.server.world.coaches.filter(({ institutionId }) => institutionId === 3).map(({ nickName }) => nickName)
  await app.signInAs(OWNER)
  await app.open(ROSTER)
  await expect(app.button(/^教练名额 3\/5/)).toBeVisible()

  await app.top.getByRole('button', { name: '删除' }).first().tap()
  await app.loseReply('/institution/delCoach?*')
  await app.button('确定').tap()
  await app.says('删除成功')
  // From 3 to 2. If the repeat after the lost reply removed another coach, it would read 1/5.
  await expect(app.button(/^教练名额 2\/5/)).toBeVisible()
  expect(names()).toEqual(['圆圆教练', '老梁教练'])

  await app.button(/^审核不通过/).tap()
  const reason = app.page.getByRole('dialog', { name: '不通过原因' })
  await expect(reason).toContainText('资质证书图片不清晰')
  await reason.getByRole('button', { name: '去编辑' }).tap()
  await expect(app.page).toHaveURL(/coach\/coach_add$/)
})

test('who has run out of time or places first pays; nobody renews what was never listed', async ({ app }) => {
  await app.signInAs(OWNER)
  await app.open('/pages/coach/institution_manage')
  const club = app.top.getByRole('article').filter({ hasText: '晴天羽毛球社' })
  await expect(club).toContainText('已过期')
  await club.getByRole('button', { name: '教练管理' }).tap()
  await app.button('新增教练').tap()
  // The expired term is reported at the tap, before any form opens.
  await app.says('您的机构已过期，请先续费')

  // Lowers the limit from 5 to 3, so that the three coaches there fill it exactly. Reaching the
  // limit already blocks another one.
  app.server.world.institutions.find(({ id }) => id === 3)!.coachCount = 3
  await app.open(ROSTER)
  await app.button('新增教练').tap()
  await app.says('教练名额已满，请扩容后再添加')
  await app.button(/去扩容$/).tap()
  await expect(app.page).toHaveURL(/coach\/institution_expand$/)

  const applicant = await app.otherPhone()
  await applicant.signInAs(2)
  await applicant.open('/pages/coach/institution_manage')
  // The button for renewing does lead on; the refusal comes when he wants to pay.
  await applicant.button('续费').tap()
  await applicant.button('确认无误，去支付').tap()
  await applicant.says('审核通过后才可续费')
})

test('a poster invites friends with a code of their own', async ({ app }) => {
  await app.signInAs(OWNER)
  await app.open('/pages/coach/invite_coaches_and_institutions')
  // Listens before the tap, because the request could be gone by the time the tap returns.
  const code = app.page.waitForRequest(/common\/getQRCode/)
  await app.button('邀请好友推广').tap()
  expect((await code).postDataJSON()).toEqual({ parameter: [OWNER, 3], path: 'pages/mePages/invite' })
  // An image that failed to load has a natural width of 0, so the width proves a drawn poster.
  await expect(app.top.getByRole('img', { name: '邀请好友推广' })).toHaveJSProperty('naturalWidth', 1125)
  await app.button('保存到相册，分享给好友').tap()
  await expect(app.page.getByRole('dialog', { name: '分享图片' })).toBeVisible()
})

test('records of friends never mix with the user’s own', async ({ app }) => {
  await app.signInAs(OWNER)
  // Catches the user's own records, which the page asks for first, and so has to be set before it
  // opens.
  const held = await app.holdReplies(/promotionRecord\?.*type=0/)
  await app.open('/pages/coach/promotion_record')
  await expect.poll(() => held.length).toBe(1)
  await tab(app, '好友推广').tap()
  const rows = app.top.getByRole('article')
  await expect(rows).toContainText([/推广人：小雨/, /推广人：阿杰/])
  // The own records arrive while those of friends are shown, which is the moment when they could
  // mix.
  held[0]!()
  // The two rows are already right, so the check needs a pause in which the late reply could still
  // spoil them.
  await app.page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 100)))
  await expect(rows).toHaveCount(2)
})
