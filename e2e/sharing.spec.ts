/*
 * Checks how things are passed on: an activity as picture, code or link card, an album as uploaded
 * photos, and other pages from their header. Pictures are judged by their natural size, cards by
 * the address in their link, and the album by its free slots and by its status on the server. The
 * sharing helpers work as a pair: share opens a dialog, and expectPicture checks it and closes it
 * again for the next round.
 */
import { expect, test } from './app'

const COMING = 1
/** Over since yesterday; user 7 organised it. */
const PAST = 2
const ORGANISER = 7

const page = (id: number) => `/pages/homePages/activity_details?id=${id}`

test('an activity is shared as a poster, as its code and as a card', async ({ app }) => {
  await app.signInAs(ORGANISER)
  await app.open(page(COMING))

  async function share(way: string) {
    await app.top.getByRole('button', { name: '分享', exact: true }).first().tap()
    await app.page.getByRole('button', { name: way }).tap()
  }
  // An image has a natural size of 0 until it has loaded, so the retried size checks also wait for
  // the picture. The last check waits until the dialog is gone; otherwise the next share could tap
  // while it still covers the page.
  async function expectPicture(sheet: string, width: number, height: number) {
    const offer = app.page.getByRole('dialog', { name: sheet })
    const picture = offer.locator('img')
    await expect(picture).toHaveJSProperty('naturalWidth', width)
    await expect(picture).toHaveJSProperty('naturalHeight', height)
    await offer.getByRole('button', { name: '关闭' }).tap()
    await expect(offer).toHaveCount(0)
  }

  await share('清新')
  await expectPicture('分享图片', 1125, 1491)
  await share('生成二维码')
  await expectPicture('分享图片', 450, 450)
  await share('分享页面')
  // The link has to be read first, since expectPicture closes the dialog that holds it.
  await expect(app.page.getByRole('dialog').getByRole('link')).toHaveAttribute('href', /id=1&type=0&is_share=1$/)
  await expectPicture('发送给朋友', 984, 906)
  await expect(app.page.getByRole('dialog')).toHaveCount(0)
  await expect(app.page.getByText('分享失败')).toBeHidden()
})

test('a captain invites players by a card that lets them sign up', async ({ app }) => {
  await app.signInAs(108)
  await app.open(page(35))
  await app.button('邀请队员').tap()
  await expect(app.page.getByRole('dialog').getByRole('link')).toHaveAttribute('href', /id=35&type=0&is_share=1$/)
})

test('an organiser uploads the album of a past activity, and everybody sees it', async ({ app }) => {
  await app.signInAs(ORGANISER)
  await app.open(page(PAST))
  await app.top.getByRole('button', { name: '上传影集' }).tap()
  await app.page.getByRole('button', { name: '确定' }).tap()

  const add = app.top.getByRole('button', { name: '选择图片' })
  // The free slots are counted throughout: five at first, two after three photos, three again once
  // one photo is deleted.
  await expect(add).toHaveCount(5)
  const photo = { name: 'photo.svg', mimeType: 'image/svg+xml' }
  const drawn = (color: string) => Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg"><rect fill="${color}"/></svg>`)
  // The wait starts before the tap and is awaited after it, or the event could pass unnoticed.
  const chooser = app.page.waitForEvent('filechooser')
  await add.first().tap()
  await (await chooser).setFiles(['red', 'green', 'blue'].map((color) => ({ ...photo, buffer: drawn(color) })))
  await expect(add).toHaveCount(2)
  await app.top.getByRole('button', { name: '删除图片2' }).tap()
  await expect(add).toHaveCount(3)

  const upload = app.top.getByRole('button', { name: '点击上传' })
  // Shared by route and unroute, so that the second call lifts exactly the block that the first
  // one set.
  const isUpload = /file\/upload/
  await app.page.route(isUpload, (route) => route.abort())
  await upload.tap()
  await app.says('上传失败，请重试')
  // Still three free slots: the two photos survive the failed upload and can be sent again without
  // being chosen anew.
  await expect(add).toHaveCount(3)

  await app.page.unroute(isUpload)
  await upload.tap()
  await app.top.getByRole('button', { name: '点击查看' }).tap()
  await expect(app.page).toHaveURL(/wx_ablum$/)
  await expect(app.top.getByRole('button', { name: /图片/ })).toHaveCount(2)
})

test('who leaves while the pictures of an album go up has not closed it', async ({ app }) => {
  // This is the server's own object, not a reply, so the check at the end sees whatever the app
  // has caused there meanwhile.
  const { album } = app.activityOf(PAST)
  album.status = 1
  await app.signInAs(ORGANISER)
  await app.open(page(PAST))
  await app.choosePhoto('选择图片')
  const held = await app.holdReplies(/file\/upload/)
  await app.button('点击上传').tap()
  // Leaving makes sense only once the upload is under way; one held reply proves that the request
  // has arrived.
  await expect.poll(() => held.length).toBe(1)
  await app.page.goBack()
  await expect(app.page).toHaveURL(/home\/home/)
  const stored = app.page.waitForResponse(/file\/upload/)
  held[0]!()
  await stored
  // That no further request follows cannot be awaited, hence a fixed pause before the status is
  // read.
  await app.page.waitForTimeout(300)
  expect(album.status).toBe(1)
})

test('a venue, an article and a match are passed on from the corner of their header', async ({ app }) => {
  // Encoded, so that the inner address stays a single parameter of the outer one.
  const article = `/pages/mePages/gzh?url=${encodeURIComponent('https://example.com/a')}`
  const match = '/pages/newMatchPages/detail?matchEventId=1'
  const venues = ['/pages/homePages/site_details?id=1', '/pages/myOrder/venueDetail?placeId=1']
  for (const address of [...venues, article, match]) {
    await app.open(address)
    await app.button('分享').tap()
    const card = app.page.getByRole('dialog', { name: '发送给朋友' }).getByRole('link')
    expect(await card.getAttribute('href')).toContain(address)
  }
})
