import { type App, expect, test } from './app'

/** Came from WeChat, without number, name and picture. */
const NEWCOMER = 16
const NEW_PHONE = '13912345678'
const PICTURE = 'public/static/weixin1.jpg'
/** Everybody may join, with a level of his own. */
const TENNIS = 2032

async function fillIn(app: App, name: string) {
  await app.button('头像').tap()
  await app.page.getByLabel('从相册选择').setInputFiles(PICTURE)
  await app.top.getByPlaceholder('请填写您的名字').fill(name)
  await app.button(/^性别/).tap()
  await app.button('确认').tap()
  await app.says('请选择性别')
  await app.page.getByRole('radio', { name: '女' }).tap()
  await app.button('确认').tap()
}

test('a new number signs in, tells its name, and plays tennis at a level chosen on the way', async ({ app }) => {
  await app.store({ simulatedPhone: { phoneNumber: NEW_PHONE } })
  await app.open('/pages/mePages/me')
  await app.button('登录/注册').tap()
  await app.page.getByRole('dialog', { name: '一键登录/注册' }).getByRole('checkbox').tap()
  await app.button('一键登录/注册').tap()
  await app.button('完善个人信息').tap()
  await app.button('保存').tap()
  await app.says('头像不能为空！')
  await fillIn(app, '新来的')
  // The fresh record gets lost: what was saved counts all the same.
  await app.page.route('**/user/getUserInfo*', (route) => route.abort())
  await app.button('保存').tap()
  await expect(app.top.getByRole('heading', { name: '新来的', exact: true })).toBeVisible()
  await app.page.unroute('**/user/getUserInfo*')

  await app.open(`/pages/homePages/signUp?id=${TENNIS}`)
  await app.button(/^级别/).tap()
  await app.button('等级选择').tap()
  await app.button('L1.5').tap()
  await app.button('确认').tap()
  await expect(app.button(/^级别/)).toContainText('L1.5')
  await app.acceptTerms()
  await app.button('提交报名').tap()
  await app.provider.getByText('确认支付').tap()
  await expect(app.page).toHaveURL(/after-sigup/)
  const { userId, levels } = app.server.world.users.find(({ phone }) => phone === NEW_PHONE)!
  expect(levels[9]).toBe(1.5)
  expect(app.entriesOf(TENNIS, userId)).toHaveLength(1)
})

test('an account without a number completes its profile from an activity, and allows the number later', async ({
  app,
}) => {
  const user = app.userOf(NEWCOMER)
  await app.signInAs(NEWCOMER)
  await app.open(`/pages/homePages/activity_details?id=${TENNIS}`)
  // A cover lies over the button until the profile is complete.
  const signUp = () => app.button(/报名$/).tap({ force: true })
  await signUp()
  await app.button('确定').tap()
  await fillIn(app, '微信来的')
  await app.button('保存').tap()
  await app.button('不允许').tap()
  await app.says('保存成功')
  expect(user).toMatchObject({ nickName: '微信来的', sex: 0, phone: '' })

  await signUp()
  await app.button('确定').tap()
  await app.loseReply('/user/saveFrontUser')
  await app.button('保存').tap()
  await app.button('允许').tap()
  await app.says('网络异常，请稍后重试')
  // Allowed once, the number is not asked for again.
  await app.button('保存').tap()
  await app.says('保存成功')
  expect(user.phone).toBe('13900000016')
  await signUp()
  await expect(app.page).toHaveURL(/signUp/)
})
