/*
 * Walks through the form that certifies who a user is: its checks, its three pictures, and what
 * happens when a reply is lost. Pictures are uploaded as soon as they are chosen, so the helpers
 * wait for the mark of a stored picture before a test goes on to submit. The outcome is read from
 * the page and, for a full pass, from the user's record on the server.
 */
import { type App, expect, test } from './app'

const LIN = 4
const PICTURE = 'public/static/weixin1.jpg'
const NAME = '真实姓名'
const NUMBER = '身份证号'
const FRONT = /^身份证人像面/
const BACK = /^身份证国徽面/
const FACE = /^人脸照片/

/**
 * Token and phone settings go in together before the start, as the app finds them in its storage
 * when it loads.
 */
async function openForm(app: App, phone = {}) {
  await app.store({ TOKEN: `user-${LIN}`, simulatedPhone: phone })
  await app.open('/pages/otherPages/authentication')
}

const fill = (app: App, label: string, text: string) => app.top.getByLabel(label, { exact: true }).fill(text)

const isStored = (app: App, name: RegExp) => expect(app.button(name).getByAltText('已上传')).toBeVisible()

async function takePhoto(app: App, name: RegExp) {
  await app.choosePicture(name)
  await isStored(app, name)
}

/** The camera opens at once: there is no album to choose from. */
async function takeFace(app: App) {
  await app.seeNoPictureSheet()
  // Listened for before the tap, because the event is not repeated for a late listener.
  const camera = app.page.waitForEvent('filechooser')
  await app.button(FACE).tap()
  await expect(app.page.getByLabel('拍照')).toHaveAttribute('capture', 'user')
  await (await camera).setFiles(PICTURE)
  await isStored(app, FACE)
}

async function fillAll(app: App) {
  await fill(app, NAME, '林·一')
  await fill(app, NUMBER, '33010619930512122x')
  await takePhoto(app, FRONT)
  await takePhoto(app, BACK)
  await takeFace(app)
}

test('each missing or wrong entry is named in turn, and the whole is certified', async ({ app, page }) => {
  const submit = async (answer: string) => {
    await app.button('认证').tap()
    await app.says(answer)
  }
  await openForm(app)
  await submit('请输入真实姓名')
  await fill(app, NAME, ' 林A ')
  await submit('请输入正确的姓名')
  // The spaces around it must be gone when it is stored: the certificate below holds the bare
  // name.
  await fill(app, NAME, ' 林一 ')
  // Has eighteen digits, but its birth date reads 1993-13-12, a month that does not exist.
  await fill(app, NUMBER, '330106199313121228')
  await submit('请输入正确的身份证号')
  await fill(app, NUMBER, '33010619930512122x')
  await submit('请上传身份证人像面')
  await takePhoto(app, FRONT)
  await submit('请上传身份证国徽面')
  await takePhoto(app, BACK)
  await submit('请上传人脸照片')

  await takeFace(app)
  await submit('认证成功')
  await expect(page).toHaveURL(/home\/home/)
  const photo = expect.stringMatching(/\/upload\/\d/)
  expect(app.userOf(LIN).certificate).toEqual({
    name: '林一',
    idNumber: '33010619930512122x',
    frontImg: photo,
    backImg: photo,
    img: photo,
  })
})

test('a photo stays until another one is stored', async ({ app, page }) => {
  await openForm(app)
  await takePhoto(app, FRONT)
  const photo = app.top.getByAltText('已上传')
  const address = await photo.getAttribute('src')
  await app.seeNoPictureSheet()
  await app.button(FRONT).tap()
  await expect(page.getByRole('dialog', { name: '选择图片' })).toBeVisible()
  // Closes the sheet and not the form, on which the next steps go on.
  await app.goBack()
  await page.route('**/file/upload', (route) => route.abort(), { times: 1 })
  await app.choosePicture(FRONT)
  await app.says('图片上传失败，请重试')
  // The failed upload must leave the old picture in place, address and all.
  await expect(photo).toHaveAttribute('src', address!)
  await app.choosePicture(FRONT)
  await expect(photo).not.toHaveAttribute('src', address!)
})

test('who does not let the app take pictures is told so', async ({ app }) => {
  await openForm(app, { permissions: { CAMERA_EXTERNAL_STORAGE: false } })
  await app.button(FACE).tap()
  await app.says('禁止该权限，此功能不可使用，可自行前往设置')
})

test('a lost reply is asked for, not sent again, and the back key leaves once', async ({ app, page }) => {
  await openForm(app)
  await fillAll(app)
  const question = '**/certification/checkAuthStatus*'
  // With this question cut off too, the page cannot find out that the server has already accepted
  // the form.
  await page.route(question, (route) => route.abort())
  await app.loseReply('/certification/personalAuth')
  await app.button('认证').tap()
  await app.says('网络异常，请稍后重试')

  await page.unroute(question)
  await fill(app, NAME, '林一')
  await app.button('认证').tap()
  // Not `says`, which would set the clock forward: the back key is to be pressed while the toast
  // still stands.
  await expect(page.getByRole('status')).toContainText('认证成功')
  await expect(app.button('认证')).toBeDisabled()
  // The toast's own way home is still to come. If it went back as well, the app would leave the
  // home page.
  await page.goBack()
  await app.says('认证成功')
  await expect(page).toHaveURL(/home\/home/)
})

test('the form is offered while the platform allows it, which a lost reply does not deny', async ({ app, page }) => {
  const release = '**/queryReleaseConfig'
  await page.route(release, (route) => route.abort())
  await openForm(app)
  await app.button('重新加载').waitFor()
  await page.unroute(release)
  await app.button('重新加载').tap()
  await expect(app.button('认证')).toBeVisible()

  // Refused by the server this time, not lost: the form stays away and no reload is offered.
  app.server.world.release.isShowPub = false
  await page.reload()
  await expect(app.top.locator('main')).toBeEmpty()
})
