/*
 * Drives the sign-in, the profile form and the explanation of levels as a user would, then
 * compares the user records in `app.server.world` with what was typed. Several tests cut off a
 * request or lose a reply on purpose, to see that the form keeps its content and that a repeated
 * save ends in the right record. State such as the simulated phone is stored before the page is
 * opened.
 */
import { type App, expect, test } from './app'

/** Came from WeChat, without number, name and picture. */
const NEWCOMER = 16
const SUNNY = 7
const NEW_PHONE = '13912345678'
/** Everybody may join, with a level of his own. */
const TENNIS = 2032

/**
 * Confirms the picker once without a choice to see the message, then chooses and confirms again.
 * The form is left unsaved, so that each caller can decide what happens to the request.
 */
async function fillIn(app: App, name: string) {
  await app.choosePicture('头像')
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
  await app.page.route('**/user/saveFrontUser', async (route) => {
    // Reading the record is cut off only when the save is already on its way, so earlier reads
    // still succeed. `fallback` then lets the save itself go on.
    await app.page.route('**/user/getUserInfo*', (late) => late.abort())
    await route.fallback()
  })
  await app.button('保存').tap()
  await expect(app.top.getByRole('heading', { name: '新来的', exact: true })).toBeVisible()
  // Signing up for the activity needs the user's record again, so reading works from here on.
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
  // Taken once and looked at after each save, so the expectations rely on this being the live
  // record and not a copy.
  const user = app.userOf(NEWCOMER)
  await app.signInAs(NEWCOMER)
  await app.open(`/pages/homePages/activity_details?id=${TENNIS}`)
  // A cover lies over the button until the profile is complete.
  const signUp = () => app.button(/报名$/).tap({ force: true })
  // `force` skips the check that the button itself would receive the tap, which the cover would
  // make fail.
  await signUp()
  await app.button('确定').tap()
  await fillIn(app, '微信来的')
  await app.button('保存').tap()
  // Refusing the number doesn't stop the save: name and sex are stored and `phone` stays empty.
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
  // The same tap that led to the profile before now opens the form for signing up.
  await signUp()
  await expect(app.page).toHaveURL(/signUp/)
})

test('the profile keeps what was typed while nothing can be saved, and a picture only once it is cut', async ({
  app,
}) => {
  const { page } = app
  const user = app.userOf(SUNNY)
  // The address is kept as a string, because `user` will show the new one after the save.
  const before = user.avatar
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/me')
  await app.button('编辑资料').tap()
  const changePicture = async (end: '取消' | '完成') => {
    await app.choosePicture('头像')
    await app.button(end).tap()
  }
  const picture = app.button('头像').locator('img')
  const weight = app.top.getByPlaceholder('请输入您的体重')
  // Typed before the pictures are changed, so the value has to outlast a cancelled cut, a finished
  // one and a failed save.
  await weight.fill('55.5')
  await changePicture('取消')
  await expect(picture).toHaveAttribute('src', /woman-7/)
  await changePicture('完成')
  await expect(picture).toHaveAttribute('src', /upload/)

  const saving = '**/user/saveFrontUser'
  await page.route(saving, (route) => route.abort())
  await app.button('保存').tap()
  await app.says('网络异常，请稍后重试')
  // The record still has the old picture and the weight 54, while the form goes on showing 55.5.
  expect(user).toMatchObject({ avatar: before, weight: 54 })
  await expect(weight).toHaveValue('55.5')

  await page.unroute(saving)
  await app.button('保存').tap()
  await expect(page).toHaveURL(/mePages\/me$/)
  // The height was never touched and has to come through the save unchanged.
  expect(user).toMatchObject({ avatar: expect.stringContaining('upload'), weight: 55.5, height: 166 })
})

test('the levels of frisbee are explained by pictures, those of hiking by four names', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/homePages/description?sportId=3')
  await expect(app.top.locator('img')).toHaveCount(9)
  await expect(app.button('等级选择')).toBeVisible()
  await app.open('/pages/homePages/description?sportId=30&import_type=detail')
  await expect(app.top.getByRole('heading', { level: 2 })).toHaveText(['萌新', '娱乐', '进阶', '专业'])
  await expect(app.button('等级选择')).toBeHidden()
})
