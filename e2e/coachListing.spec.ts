/*
 * Fills in the forms by which coaches, institutions and clubs apply, edit their listing, renew it
 * and pay. `choose`, the picture helpers and `pay` carry out the recurring steps, while the tests
 * leave gaps on purpose to meet the refusals in their order. Replies are lost or held at the steps
 * that store something, and the records in `app.server.world` and the sums in `app.paidAmounts`
 * then show whether anything was stored or charged twice.
 */
import { type App, expect, test } from './app'

/**
 * Without `exact`, a label would also match longer ones that contain it.
 */
const field = (app: App, name: string) => app.page.getByRole('textbox', { name, exact: true })

/** Marks entries of the sheet that a row opens. */
async function choose(app: App, row: string | RegExp, ...names: string[]) {
  // A pattern fits rows whose label goes on after the name, for example with the value chosen.
  await app.button(row).tap()
  // Sheets with several choices have checkboxes, those with a single one have radios; the caller
  // need not know which it gets.
  const entry = (name: string) => app.page.getByRole('checkbox', { name }).or(app.page.getByRole('radio', { name }))
  for (const name of names) await entry(name).tap()
  await app.button('确认').tap()
  // While the sheet is open it can cover the next row, and its "确认" could be mistaken for that of
  // the next sheet.
  await expect(app.button('确认')).toBeHidden()
}

/** The next step finds it stored. */
async function addPhoto(app: App, label: string) {
  // The label becomes part of a pattern as it is, so it must not contain characters with a meaning
  // there.
  await app.choosePicture(new RegExp(`^${label}.*上传`))
  await expect(app.button(new RegExp(`^${label}.*已上传$`))).toBeVisible()
}

async function addHonourPhoto(app: App) {
  // The same pattern finds the row and proves the upload: the row's name changes once it has a
  // picture, and the pattern stops matching.
  const isMissing = /^资质图片上传.*奖牌/
  await app.choosePicture(isMissing)
  await expect(app.button(isMissing)).toBeHidden()
}

async function addAlbumPhoto(app: App) {
  await app.choosePicture(/^上传照片/)
  // Counts on an album that was empty before; a second picture would read 2/9 and fail.
  await expect(app.button(/1\/9$/)).toBeVisible()
}

async function pay(app: App) {
  // Starts on the page with the fee. Where terms have to be accepted, the caller ticks them first.
  await app.button('确认无误，去支付').tap()
  await app.paySheet.getByRole('button', { name: '微信支付' }).tap()
  await app.button('确认支付').tap()
  await app.provider.getByRole('button', { name: /支付/ }).first().tap()
}

test('an institution applies once though a reply got lost, and pays for its coaches', async ({ app }) => {
  await app.signInAs(5)
  await app.open('/pages/mePages/settled')
  await app.button(/^机构教练/).tap()
  await app.button('申请入驻').tap()
  await app.button('确认无误，下一步').tap()
  await app.says('请输入机构名称')

  await field(app, '机构名称').fill('糖糖羽毛球')
  await app.button(/^培训品类/).tap()
  // Two are allowed, so the third tap is refused and "网球" stays out: the record ends with sportIds
  // '1,2'.
  for (const name of ['羽毛球', '篮球', '网球']) await app.page.getByRole('checkbox', { name }).tap()
  await app.says('最多只能选择2个品类')
  await app.button('确认').tap()
  // The districts depend on the city, so this row refuses to open until one is chosen.
  await app.button(/^授课区域/).tap()
  await app.says('请先选择授课城市')
  await app.button(/^授课城市/).tap()
  await app.button('杭州市').first().tap()
  await choose(app, /^授课区域/, '上城区')
  await choose(app, /^地点选择方式/, '教练指定')
  await app.button('新增地点').tap()
  await app.button(/^授课地点1/).tap()
  await app.pickPlace('杭州东站')
  // Eleven digits alone do not suffice: a number that begins with 12 is refused, one with 13 is
  // accepted.
  await field(app, '联系电话').fill('12800000005')
  await field(app, '负责人电话').fill('13800000005')
  await app.button('确认无误，下一步').tap()
  await app.says('请输入正确的联系电话')
  await field(app, '联系电话').fill('13800000005')
  await addPhoto(app, '门脸图片')

  // The server may have stored the application although the page heard nothing. Sending it again
  // must not create a second one, which the check of `own` would reveal.
  await app.loseReply('/vorti/institution/settled')
  await app.button('确认无误，下一步').tap()
  await addPhoto(app, '营业执照')
  await addPhoto(app, '身份证人像面')
  // One side of the identity card is not enough; the form asks for the other before it goes on.
  await app.button('确认无误，提交').tap()
  await app.says('请上传身份证')
  await addPhoto(app, '身份证国徽面')
  await app.button('确认无误，提交').tap()

  await app.button('增加名额').tap()
  await app.button('确认无误，去支付').tap()
  await app.says('请先阅读并同意《教练及机构合作协议》')
  await app.page.getByRole('checkbox', { name: '已阅读并同意' }).tap()
  await pay(app)
  await app.skipTo(app.page.getByText('审核中...'))
  const own = app.server.world.institutions.filter(({ userId }) => userId === 5)
  // `toMatchObject` on an array compares its length too, so this also proves that there is a
  // single application. The added place shows in coachCount 6.
  expect(own).toMatchObject([{ status: 1, sportIds: '1,2', areas: '上城区', coachCount: 6 }])
  // One entry means one charge, with the extra place included.
  expect(app.paidAmounts).toEqual([1229])

  // From a page that has not heard of it.
  await app.open('/pages/coach/institution_add')
  await expect(field(app, '机构名称')).toHaveValue('糖糖羽毛球')
})

test('a coach applies in three steps, each stored once, and is reviewed after he has paid', async ({ app }) => {
  await app.signInAs(5)
  await app.open('/pages/coach/coach_register?type=0')
  await app.button('申请入驻').tap()
  await choose(app, /^授课品类/, '羽毛球')
  await app.button(/^授课城市/).tap()
  await app.button('杭州市').first().tap()
  await choose(app, /^授课区域/, '西湖区', '拱墅区')
  await app.button('确认无误，下一步').tap()
  await field(app, '教练资质证书').fill('社会体育指导员')
  await addPhoto(app, '资质图片上传')
  await addPhoto(app, '等级证书上传')
  await app.button('确认无误，下一步').tap()
  await app.says('上传等级资质后需选择运动员等级')
  await app.button(/^运动员等级/).tap()
  // Confirmed without moving the picker, which takes the entry it stands on: athleteLevel 0 in the
  // record.
  await app.button('确认').tap()
  // The first step stores nothing on the server, so this is the first request of the application
  // whose loss could double it.
  await app.loseReply('/vorti/coach/settled')
  await app.button('确认无误，下一步').tap()
  await expect(field(app, '真实姓名')).toBeVisible()

  // The phone dropped the app behind the camera.
  await app.page.reload()
  await expect(app.button(/^授课区域/)).toContainText('西湖区、拱墅区')
  await app.button(/个人概况$/).tap()
  await field(app, '真实姓名').fill('唐糖')
  await field(app, '展示昵称').fill('糖糖教练')
  await app.choosePicture(/^展示头像/)
  await expect(app.button('确认无误，提交')).toBeEnabled()
  // The last character may be a small x. The digit before it is even, which marks a woman, hence
  // sex 0 in the record without a question for it.
  await field(app, '身份证号').fill('33010619930512122x')
  await app.button('确认无误，提交').tap()
  await app.page.getByRole('checkbox', { name: '已阅读并同意' }).tap()
  await pay(app)
  await app.skipTo(app.page.getByText('审核中...'))
  const own = app.server.world.coaches.filter(({ userId }) => userId === 5)
  expect(own).toMatchObject([{ status: 1, areas: '西湖区、拱墅区', phone: '13800000005', sex: 0, athleteLevel: 0 }])
  expect(app.paidAmounts).toEqual([299])
})

test('a listed coach adds what pupils want to know; what was reviewed stays', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/coach/coach_add?id=23')
  await app.button(/^授课品类/).tap()
  await app.says('授课品类不可修改')
  await choose(app, /^授课对象/, '成人')
  await choose(app, /^地点选择方式/, '双方协商')
  await app.button('新增地点').tap()
  await app.button(/^授课地点1/).tap()
  await app.pickPlace('杭州东站')
  await app.page.getByRole('checkbox', { name: '1对1' }).tap()
  await field(app, '1对1每人价格（元）').fill('200')
  await app.button('保存').tap()
  await app.says('保存成功')

  // The server's own record, not a snapshot: the checks further down see what the later saves have
  // made of it.
  const coach = app.server.world.coaches.find(({ id }) => id === 23)!
  await app.button('请录入').tap()
  await field(app, '证书/荣誉名称').fill('省赛冠军')
  await addHonourPhoto(app)
  await app.button('保存').tap()
  // Awaits the return from the honour to the form. Both have a "保存", and the next tap must hit
  // that of the form.
  await expect(app.button('新增荣誉资质')).toBeVisible()
  await app.button('保存').tap()
  await app.says('保存成功')
  expect(coach.honorCertificateList).toHaveLength(1)
  // Each step sends the whole form: what is blank in another one must not get out.
  await field(app, '联系电话').fill('')
  await app.button(/教练资质$/).tap()
  await app.button('删除省赛冠军').tap()
  await app.button('确定').tap()
  // The deletion goes out at once, even though the blank phone number still blocks saving the
  // form.
  await expect.poll(() => coach.honorCertificateList).toEqual([])
  await app.button('保存').tap()
  await app.says('请输入真实联系方式')
  await field(app, '联系电话').fill('13900000007')
  await field(app, '体重(选填)').fill('')
  // Typed key by key so that the field passes through "62." on its way. If it dropped the point
  // there, the result would be 625.
  await field(app, '体重(选填)').pressSequentially('62.5')

  await addAlbumPhoto(app)
  // Keeps the first save waiting for its picture, which leaves time to change another step
  // meanwhile.
  const held = await app.holdReplies(/file\/upload/)
  await app.button('保存').tap()
  await expect.poll(() => held.length).toBe(1)
  await app.button(/授课信息$/).tap()
  // Entered while the save with 200 is under way. If its end refilled the form, the second save
  // would send 200 again instead of 250.
  await field(app, '1对1每人价格（元）').fill('250')
  held[0]!()
  await app.says('保存成功')
  await app.button('保存').tap()
  await expect.poll(() => coach.feeStandardsList).toMatchObject([{ price: 250 }])
  expect(coach).toMatchObject({ isShow: '1,2,3', feeStandardsList: [{ type: 0 }], albumImgs: [/upload/] })
  expect(coach).toMatchObject({ phone: '13900000007', weight: 62.5 })
})

test('saving one step keeps what was entered on another, and a place that moves stays one', async ({ app }) => {
  await app.signInAs(12)
  await app.open('/pages/coach/coach_add?id=1')
  const coach = app.server.world.coaches.find(({ id }) => id === 1)!
  // The state before the first save, for comparison. This needs a save to put new lists on the
  // record instead of changing these.
  const { honorCertificateList: honours = [], addressList: places = [] } = coach
  await app.button(/教练资质$/).tap()
  await app.button('新增荣誉资质').tap()
  await field(app, '证书/荣誉名称').fill('省赛冠军')
  await addHonourPhoto(app)
  await app.button('保存').tap()
  await app.button(/授课信息$/).tap()
  await app.button(/^授课地点2/).tap()
  await app.pickPlace('杭州东站')
  await app.button('保存').tap()
  await app.says('保存成功')
  // Equal ids in equal order: the moved place was changed, not deleted and added anew.
  expect(coach.addressList!.map(({ id }) => id)).toEqual(places.map(({ id }) => id))
  expect(coach.addressList![1]!.placeName).toBe('杭州东站')
  // The honour was saved into the form alone. Saving the other step must not send it yet, so the
  // number is unchanged.
  expect(coach.honorCertificateList).toHaveLength(honours.length)

  // After the save the page turns to the step that still holds something unsaved, where the next
  // "保存" sends the honour.
  await expect(field(app, '教练资质证书')).toBeInViewport()
  await expect(app.button('编辑省赛冠军')).toBeVisible()
  await app.button('保存').tap()
  await app.says('保存成功')
  expect(coach.honorCertificateList).toHaveLength(honours.length + 1)
})

test('a listing under review can be read, is changed by no key, and gets no places for nothing', async ({ app }) => {
  // Puts the approved institution under review before the page loads it.
  app.server.world.institutions.find(({ id }) => id === 3)!.status = 1
  await app.signInAs(7)
  await app.open('/pages/coach/institution_add?id=3')
  await expect(field(app, '机构名称')).toHaveValue('晴天羽毛球训练营')
  // A cover would stop taps but not the keyboard, so the field itself has to be disabled.
  await expect(field(app, '机构名称')).toBeDisabled()
  await expect(app.button('新增地点')).toBeDisabled()
  // `force` skips Playwright's wait for an element that can take the tap, which would not end on a
  // locked form.
  await app.top.getByText('地点选择方式').tap({ force: true })
  await app.says('审核中，暂不可修改')

  await app.open('/pages/coach/institution_expand?id=3')
  await app.button('增加名额').tap()
  // The number can be raised on the page, but paying for it is refused before any payment sheet
  // opens.
  await app.button('确认无误，去支付').tap()
  await app.says('审核通过后才可扩容')
})

test('an institution adds a coach once though the reply got lost', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/coach/institution_coach_manage?id=3&type=1')
  await app.button('新增教练').tap()
  await choose(app, /^授课品类/, '匹克球')
  await choose(app, /^授课对象/, '青少')
  await choose(app, /^授课区域/, '西湖区')
  await choose(app, /^地点选择方式/, '双方协商')
  await app.button('确认无误，下一步').tap()
  await app.says('请选择授课地点')
  await app.page.getByRole('checkbox', { name: '授课地点1' }).tap()
  await app.page.getByRole('checkbox', { name: '1对多' }).tap()
  await app.button('确认无误，下一步').tap()
  await field(app, '教练资质证书').fill('匹克球教练员')
  await addPhoto(app, '资质图片上传')
  await app.button('请录入').tap()
  await field(app, '证书/荣誉名称').fill('省赛冠军')
  await addHonourPhoto(app)
  await app.button('保存').tap()
  await expect(app.button('新增荣誉资质')).toBeVisible()
  await app.button('确认无误，下一步').tap()
  await field(app, '真实姓名').fill('张三')
  await field(app, '展示昵称').fill('三哥')
  await app.choosePicture(/^展示头像/)
  await field(app, '联系电话').fill('13911112222')
  await field(app, '身份证号').fill('330106199305121228')
  await app.button('确认无误，提交').tap()
  await app.says('请上传个人相册')
  await addAlbumPhoto(app)
  // Here the page cannot tell whether the coach was stored, and says so with an error instead of
  // going on.
  await app.loseNetworkDuring('/vorti/institution/addCoach')
  await app.button('确认无误，提交').tap()
  await app.says('网络异常，请稍后重试')
  await app.findNetwork()
  // Changed after the uncertain attempt, to tell the two requests apart in the record.
  await field(app, '联系电话').fill('13911113333')
  await app.button('确认无误，提交').tap()
  await app.standsAsSent()
  await app.says('保存成功')
  await expect(app.top).toContainText('三哥')
  const added = app.server.world.coaches.filter(({ realName }) => realName === '张三')
  expect(added).toMatchObject([{ institutionId: 3, status: 1, addressList: [{ type: 0 }], honorCertificateList: [{}] }])
  // The first number stands: the first request had arrived, and the repeat neither added a second
  // coach nor overwrote the one there.
  expect(added[0]!.phone).toBe('13911112222')
})

test('a club must be large enough; its listing is renewed from today once it has ended', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/coach/club_coach_register?type=2')
  await app.button('申请新机构入驻').tap()
  await app.button(/^培训品类/).tap()
  await app.says('请先选择俱乐部')
  await app.button(/^选择俱乐部/).tap()
  // Finds the picker by its role or, failing that, by the class of its columns.
  await app.page.getByRole('listbox').or(app.page.locator('.van-picker-column')).getByText('晴天晨跑社').tap()
  await app.button('确认').tap()
  await app.button('确认无误，下一步').tap()
  await app.says('不符合【成员需大于500人且活动大于50场】的俱乐部入驻要求')
  await app.goBack()

  await app.button('续费入驻').tap()
  // The new term covers one year, from today to the day before the same date next year; it does
  // not start at the end of the old one.
  await expect(app.top).toContainText('2026.12.22-2027.12.21')
  await app.button('确认无误，去支付').tap()
  // Goes without `pay`, which would choose a method at once and never meet this refusal.
  await app.button('确认支付').tap()
  await app.says('请选择支付方式')
  await app.paySheet.getByRole('button', { name: '微信支付' }).tap()
  await app.button('确认支付').tap()
  await app.provider.getByRole('button', { name: /支付/ }).first().tap()
  await expect(app.page.getByRole('status').filter({ hasText: '支付成功' })).toBeVisible()
  // Between success and the next page a further tap must not pay again.
  await expect(app.paySheet.getByRole('button', { name: '确认支付' })).toBeDisabled()
  await app.skipTo(app.button('查看我的机构'))
  expect(app.paidAmounts).toEqual([299])
})

test('who was rejected corrects his application once, without another fee', async ({ app }) => {
  await app.signInAs(4)
  await app.open('/pages/coach/coach_register?type=1')
  await expect(app.top).toContainText('请重新上传清晰的营业执照')
  await app.button('立即修改').tap()
  await app.button('确认无误，下一步').tap()
  await app.loseReply('/vorti/institution/settledInfo')
  await app.button('确认无误，提交').tap()
  await app.skipTo(app.page.getByText('审核中...'))

  // A second user with a session of his own; both applications are checked in the same server data
  // at the end.
  const coach = await app.otherPhone()
  await coach.signInAs(3)
  await coach.open('/pages/coach/coach_register?type=0')
  await coach.button('立即修改').tap()
  // The steps were filled in before; a gap in one of them is still found.
  await coach.button(/个人概况/).tap()
  await coach.loseReply('/vorti/coach/edit')
  await coach.button('确认无误，提交').tap()
  await coach.skipTo(coach.page.getByText('审核中...'))
  expect(app.paidAmounts).toEqual([])
  const { coaches, institutions } = app.server.world
  for (const { status, steps } of [coaches.find(({ id }) => id === 24)!, institutions[4]!]) {
    // Status 1 is under review. Three steps, not four: the repeat after a lost reply left no extra
    // one.
    expect([status, steps.length]).toEqual([1, 3])
  }
})

test('an application whose payment arrives late is not sent again as an unpaid one', async ({ app }) => {
  const { coaches, institutions } = app.server.world
  const kinds = [
    { user: 4, type: 1, application: institutions[4]! },
    { user: 3, type: 0, application: coaches.find(({ id }) => id === 24)! },
  ]
  for (const { user, type, application } of kinds) {
    // Back to unpaid, so that the page offers the form. `application` is the server's own record,
    // and a change takes effect at the next request.
    application.status = 0
    const phone = await app.otherPhone()
    await phone.signInAs(user)
    await phone.open(`/pages/coach/coach_register?type=${type}`)
    await phone.button('申请入驻').tap()
    // The coach's first step sends nothing.
    if (!type) {
      await phone.button('确认无误，下一步').tap()
      await expect(field(phone, '教练资质证书')).toBeVisible()
    }
    // The form must be on screen before the status changes, or the page could load the new one and
    // never show the form.
    await expect(phone.button('确认无误，下一步')).toBeVisible()
    application.status = 1
    await phone.button('确认无误，下一步').tap()
    // The step is sent from an outdated form; the page must turn to the review instead of leading
    // on to another payment.
    await expect(phone.top).toContainText('审核中...')
  }
})
