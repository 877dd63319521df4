/*
 * Takes operators through listing a venue: binding a place, filling in the form, uploading the
 * papers, paying and correcting. What the screen says is compared with the applications that the
 * test server holds, mainly to show that a user still has only one after a lost reply or a late
 * payment. The tests start at different stages, from no application at all to one that is
 * rejected, staged or waiting for its payment.
 */
import { type App, expect, test } from './app'

const field = (app: App, name: string) => app.page.getByRole('textbox', { name, exact: true })

/**
 * Several popups in turn have a 确认 of their own, so the next step starts only when this one is
 * gone.
 */
async function confirm(app: App) {
  await app.button('确认').tap()
  await expect(app.button('确认')).toBeHidden()
}

/** The next step finds it stored. */
async function addPhoto(app: App, label: string, hint: string) {
  // Before the upload the name of the button ends with the hint, afterwards it starts with the
  // label and ends with 已上传; the two patterns find the same button in both states.
  await app.choosePicture(new RegExp(`${hint}$`))
  await expect(app.button(new RegExp(`^${label}.*已上传$`))).toBeVisible()
}

/**
 * Filters anew at each call, so applications added since are included. The array is new but its
 * elements are the server's own, and changing a form here changes what the app will load.
 */
const ownApplications = (app: App, user: number) =>
  app.server.world.venueApplications.filter(({ userId }) => userId === user)

test('an operator binds his venue, applies once though the reply got lost, and pays for a year', async ({ app }) => {
  // He looks for activities elsewhere, but stands in his venue.
  const userLocationInfo = { city: '北京市', name: '天安门', latitude: 39.9087, longitude: 116.3975 }
  await app.store({ TOKEN: 'user-5', userLocationInfo })
  await app.open('/pages/mePages/settled')
  await app.button(/^场馆入驻/).tap()
  await app.button('立即绑定我的场馆').tap()
  // The list must show 杭州市, where he stands, although the stored location says 北京市.
  await expect(app.page.getByRole('listitem').filter({ hasText: '杭州市' }).first()).toBeVisible()
  await app.pickPlace('武林广场')
  await app.says('场馆已被绑定，请选择其他场馆')
  await app.button('立即绑定我的场馆').tap()
  await app.pickPlace('天安门')
  await expect(field(app, '场馆名称')).toHaveValue('天安门')
  // A name that he has not typed goes with its address.
  await app.button(/^场馆地址/).tap()
  await app.pickPlace('杭州东站')
  await expect(field(app, '场馆名称')).toHaveValue('杭州东站')

  // Scrolls the missing field out of sight first; otherwise finding it in the viewport would not
  // show that the page had brought it back.
  await app.button(/上传照片/).scrollIntoViewIfNeeded()
  await app.button('确认无误，下一步').tap()
  await app.says('请选择场馆品类')
  await expect(app.button(/^场馆品类/)).toBeInViewport()
  await app.button(/^场馆品类/).tap()
  await app.page.getByRole('checkbox', { name: '羽毛球' }).tap()
  await confirm(app)
  await addPhoto(app, '门脸图片', '带有场馆招牌的门脸，便于顾客找到场馆')
  await field(app, '场馆电话').fill('057188880000')
  await field(app, '场馆详情').fill('六片场地')
  await app.choosePicture(/上传照片/)

  await app.button(/^营业时间/).tap()
  await app.page.getByRole('checkbox', { name: '周一' }).tap()
  // Both ends are confirmed as the popup offers them, which gives the 09:00 - 22:00 expected after
  // saving.
  for (const end of [/^开始时间/, /^结束时间/]) {
    await app.button(end).tap()
    await confirm(app)
  }
  // Monday already belongs to the first period, so the second cannot take it. It is deleted again
  // to leave one complete period to save.
  await app.button('添加时段 +').tap()
  await expect(app.page.getByRole('checkbox', { name: '周一' }).last()).toBeDisabled()
  await app.button('删除时段2').tap()
  await app.button('保存').tap()
  await expect(app.button(/^营业时间.*周一 09:00 - 22:00/)).toBeVisible()

  await app.button('确认无误，下一步').tap()
  await addPhoto(app, '营业执照', '上传营业执照')
  await addPhoto(app, '身份证人像面', '上传人像面')
  await addPhoto(app, '身份证国徽面', '上传国徽面')
  // The server stores the application but the page reports a failure, so he presses again. The
  // list compared at the end has exactly one element, so a second application would fail the test.
  await app.loseReply('/store/api/venue/saveVenueMessage')
  await app.button('提交审核').tap()
  await app.says('网络异常，请稍后重试')
  await app.button('提交审核').tap()
  await app.page.getByRole('radio', { name: /^升级版/ }).tap()
  await app.button('确认无误，去支付').tap()
  await app.provider.getByRole('button', { name: /支付/ }).first().tap()
  await app.skipTo(app.page.getByText('审核中...'))
  // 上城区 has to come from 杭州东站, the place picked last, and not from 天安门, which was chosen before
  // it.
  expect(ownApplications(app, 5)).toMatchObject([{ status: 1, form: { sportIds: '1', region: '上城区' } }])
  expect(app.paidAmounts).toContain(2999)
})

test('a rejected application is corrected once though the reply got lost, without another fee', async ({ app }) => {
  await app.signInAs(7)
  await app.page.route(/venueSaveRecord/, (route) => route.abort(), { times: 1 })
  await app.open('/pages/mePages/venueReview')
  // Who cannot be asked is not taken for somebody without an application.
  await expect(app.button('立即绑定我的场馆')).toBeHidden()
  await app.button(/重/).tap()
  await app.button('立即修改').tap()
  // This name is typed, so unlike one filled in by a place it must survive the two addresses
  // picked next; the last check of the test looks for it.
  await field(app, '场馆名称').fill('晴天羽毛球馆')
  // What stands at his own address is his own application.
  for (const place of ['杭州东站', '紫金港路21号']) {
    await app.button(/^场馆地址/).tap()
    await app.pickPlace(place)
  }
  await expect(app.button(/^场馆地址/)).toContainText('紫金港路21号')
  // Leaving a text higher than the screen moves nothing away from the finger.
  await field(app, '场馆详情').fill('六片场地，'.repeat(300))
  await app.choosePicture(/上传照片/)
  await app.button('确认无误，下一步').tap()
  // Who can't find out which picture failed can't take it out.
  await app.page.route(/file\/upload/, (route) => route.abort(), { times: 1 })
  await app.button('提交审核').tap()
  await expect(app.top.getByText('上传失败', { exact: true })).toBeInViewport()
  await app.button('确认无误，下一步').tap()
  // The picture has arrived at the second try; now the reply to the correction itself gets lost.
  // The page still has to report success, with one application waiting for approval.
  await app.loseReply('/store/api/venue/updateVenue')
  await app.button('提交审核').tap()
  await app.says('提交成功')
  await app.skipTo(app.page.getByText('审核中...'))
  expect(ownApplications(app, 7)).toMatchObject([{ status: 1, form: { placeName: '晴天羽毛球馆' } }])
})

test('a staged application goes on with its papers', async ({ app }) => {
  await app.signInAs(3)
  await app.open('/pages/mePages/settled')
  await app.button(/^场馆入驻/).tap()
  await app.button('提交审核').tap()
  await app.says('请上传营业执照')
  await addPhoto(app, '营业执照', '上传营业执照')
  await app.button(/^暂存/).tap()
  await app.button('我知道了').tap()
  await expect(app.page).toHaveURL(/mePages\/me$/)
  // Staging it again has updated the application he had and not added another, and the licence is
  // stored with it.
  expect(ownApplications(app, 3)).toHaveLength(1)
  expect(ownApplications(app, 3)[0]!.form.businessLicense).not.toBe('')
})

test('an application whose payment arrives late is not sent again as an unpaid one', async ({ app }) => {
  const [application] = ownApplications(app, 3)
  // Lends the photo of the door to the three papers, straight on the server and before the page
  // opens, so that the application can be submitted without any upload.
  const photo = application!.form.doorPics
  Object.assign(application!.form, { businessLicense: photo, idCardStart: photo, idCardEnd: photo })
  await app.store({ TOKEN: 'user-3', simulatedPhone: { payment: 'silent' } })
  await app.open('/pages/mePages/venueInfo?id=4&isStaging=true')
  await app.button('提交审核').tap()
  await app.button('确认无误，去支付').tap()
  await app.skipTo(app.page.getByText('支付失败'))
  // The page must have learnt that the application is unpaid before the payment is settled, or the
  // late arrival would not be tested. The wait is registered before going back so that the reply
  // cannot be missed.
  const answer = app.page.waitForResponse(/venueSaveRecord/)
  await app.goBack()
  await answer
  app.settleLastOrder()
  await app.button('提交审核').tap()
  await expect(app.top).toContainText('审核中...')
})
