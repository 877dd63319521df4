/*
 * Goes through a user's own videos, posts and appraisals, with the expected numbers taken from the
 * server's state or fixed in the test.
 */
import { expect, test } from './app'

test('videos come page by page, sorted by likes and found by a word', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/mePages/me_video')
  const videos = app.top.getByRole('article')
  // A page of videos may move the last one further down, so scrolling is repeated until all 24
  // stand there.
  await expect(async () => {
    await videos.last().scrollIntoViewIfNeeded()
    await expect(videos).toHaveCount(24, { timeout: 300 })
  }).toPass()

  await app.button('点赞数').tap()
  const most = Math.max(...app.server.world.issues.filter(({ type }) => type === 1).map(({ likeCount }) => likeCount))
  // The videos are spread over columns, so the most liked one has to be the first in one of them,
  // not simply the first article in the document.
  const heads = app.top.locator('.columns > div > article:first-child')
  await expect(heads.filter({ hasText: new RegExp(`${most}$`) })).toHaveCount(1)

  await app.top.getByRole('searchbox').fill('匹克球')
  await app.top.getByRole('searchbox').press('Enter')
  await expect(videos).toHaveCount(4)
  // Together with the count of 4 this says that each video left contains the word.
  await expect(videos.filter({ hasNotText: '匹克球' })).toHaveCount(0)
})

test('a newcomer has no posts', async ({ app }) => {
  await app.signInAs(15)
  await app.open('/pages/mePages/me_posts')
  await expect(app.top).toContainText('暂无帖子')
})

test('appraisals say how far they are', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/mePages/me_appraisal')
  await expect(app.top).toContainText('正在鉴别')
  await app.button('去鉴定').tap()
  await app.says('暂未开放')
})
