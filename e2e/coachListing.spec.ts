import { type App, expect, test } from './app'

const field = (app: App, name: string) => app.page.getByRole('textbox', { name, exact: true })

async function pickPlace(app: App, name: string) {
  await app.page.getByPlaceholder('搜索地点').fill(name)
  await app.page.getByRole('listitem').filter({ hasText: name }).getByRole('button').tap()
  await app.button(/确定|确认|选择/).tap()
}

/** Marks entries of the sheet that a row opens. */
async function choose(app: App, row: string | RegExp, ...names: string[]) {
  await app.button(row).tap()
  const entry = (name: string) => app.page.getByRole('checkbox', { name }).or(app.page.getByRole('radio', { name }))
  for (const name of names) await entry(name).tap()
  await app.button('确认').tap()
  await expect(app.button('确认')).toBeHidden()
}

/** The next step finds it stored. */
async function addPhoto(app: App, label: string) {
  await app.choosePicture(new RegExp(`^${label}.*上传`))
  await expect(app.button(new RegExp(`^${label}.*已上传$`))).toBeVisible()
}

async function pay(app: App) {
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
  for (const name of ['羽毛球', '篮球', '网球']) await app.page.getByRole('checkbox', { name }).tap()
  await app.says('最多只能选择2个品类')
  await app.button('确认').tap()
  await app.button(/^授课区域/).tap()
  await app.says('请先选择授课城市')
  await app.button(/^授课城市/).tap()
  await app.button('杭州市').first().tap()
  await choose(app, /^授课区域/, '上城区')
  await choose(app, /^地点选择方式/, '教练指定')
  await app.button('新增地点').tap()
  await app.button(/^授课地点1/).tap()
  await pickPlace(app, '杭州东站')
  await field(app, '联系电话').fill('12800000005')
  await field(app, '负责人电话').fill('13800000005')
  await app.button('确认无误，下一步').tap()
  await app.says('请输入正确的联系电话')
  await field(app, '联系电话').fill('13800000005')
  await addPhoto(app, '门脸图片')

  await app.loseReply('/vorti/institution/settled')
  await app.button('确认无误，下一步').tap()
  await addPhoto(app, '营业执照')
  await addPhoto(app, '身份证人像面')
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
  expect(own).toMatchObject([{ status: 1, sportIds: '1,2', areas: '上城区', coachCount: 6 }])
  expect(app.paidAmounts).toEqual([1229])
})
