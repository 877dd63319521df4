/*
 * Applies for a club's welfare with entries missing, with a slow photo and with a lost reply, and
 * checks that one application comes of it.
 */
import { expect, test } from './app'

test('a member applies once for the welfare, also when the reply gets lost', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/otherPages/benefit')
  const apply = async () => {
    await app.button('申请领取').tap()
    await app.button('确定').tap()
  }
  const applyInVain = async (answer: string) => {
    await apply()
    await app.says(answer)
    await app.button('取消').tap()
  }
  await applyInVain('请选择俱乐部')
  await app.top.getByText('晴天羽毛球社').tap()
  await app.top.getByRole('radio', { name: '女' }).tap()
  await applyInVain('请上传抖音关注截图')

  // A large photo takes its time on a slow phone.
  await app.page.evaluate(() => {
    const read = createImageBitmap
    // Decoding is held up for a second, so the application is confirmed while the photo may still
    // be in the works.
    window.createImageBitmap = async (picture: ImageBitmapSource) => {
      await new Promise((resolve) => setTimeout(resolve, 1000))
      return read(picture)
    }
  })
  await app.choosePicture(/^上传抖音关注截图/)
  await app.loseReply('/benefit/add*')
  await apply()
  await app.says('申请成功')
  await expect(app.button('已提交申请')).toBeDisabled()
  // The list must match in length too, so a second application would fail here.
  expect(app.server.world.benefits).toMatchObject([{ userId: 7, clubId: 2, sex: 1, benefitType: 1, otherText: '' }])

  await app.page.reload()
  await expect(app.top.getByRole('radio', { name: '晴天羽毛球社' })).toBeChecked()
  // Once applied for, the club is fixed: this tap must change nothing.
  await app.top.getByText('飞羽俱乐部').tap()
  await expect(app.top.getByRole('radio', { name: '晴天羽毛球社' })).toBeChecked()
})
