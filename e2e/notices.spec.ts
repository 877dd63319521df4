/*
 * Walks through the notice menu, the requests to join a club, the release notes, the messages and
 * the feedback form as user `SUNNY`. Requests are made to fail or are answered elsewhere in
 * between, and the server's state then tells whether an answer counted once, whether a message was
 * marked as read and what feedback arrived.
 */
import { expect, test } from './app'

const SUNNY = 7
const DEER = 2

test('an owner answers who wants to join, once, also after a lost reply', async ({ app }) => {
  const { notices, evaluations } = app.server.world
  Object.assign(evaluations[0]!, { userId: SUNNY, likes: [{ userId: DEER, time: 0, isRead: false }] })
  // Picked out before the list is replaced below, so that the requests already answered can still
  // be looked up.
  const [first, second, third] = notices.joinRequests
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/notice_menu')
  await expect(app.top.getByRole('img', { name: '有新消息' })).toBeVisible()
  await app.button('成员加入俱乐部通知').tap()
  const cards = app.top.getByRole('article')
  await expect(cards).toHaveCount(3)

  await app.loseReply('/joinClub/audit')
  await cards.first().getByRole('button', { name: '同意' }).tap()
  await app.says('审核通过')
  await expect(cards).toHaveCount(2)
  const members = app.clubOf(first!.clubId).members.map(({ userId }) => userId)
  expect(members).toContain(first!.userId)

  // Answered on another phone.
  notices.joinRequests = [third!]
  // The first card is now the second request, which the server no longer has. It must go without
  // being refused a second time.
  await cards.first().getByRole('button', { name: '拒绝' }).tap()
  await app.says('该申请已处理')
  await expect(cards).toHaveCount(1)
  await app.button('拒绝').tap()
  await app.says('审核拒绝')
  await expect(app.top).toContainText('暂无消息')
  // The number was taken after the approval, so a refusal that added a member would show. It
  // relies on the clubs of the first two requests having equally many members.
  expect(app.clubOf(second!.clubId).members).toHaveLength(members.length)
  expect(notices.list[0]).toMatchObject({ userId: third!.userId, isRead: false })
})

test('the release notes end after the last; messages that did not come stay unread', async ({ app }) => {
  // With both clubs in other hands, the entry for join requests has to vanish from the menu.
  for (const id of [2, 11]) app.clubOf(id).ownerId = DEER
  const { list } = app.server.world.notices
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/notice_menu')
  await app.button('版本更新通知').tap()
  await app.top.getByText('到底啦').scrollIntoViewIfNeeded()
  await expect(app.top.getByRole('article')).toHaveCount(15)
  await app.goBack()
  await expect(app.top.getByRole('button', { name: '成员加入俱乐部通知' })).toBeHidden()

  const messages = '**/userNotifyMsg/list'
  await app.page.route(messages, (route) => route.abort())
  await app.button('消息通知').tap()
  await expect(app.top).toContainText('加载失败')
  // Exactly one message was unread, and a list that failed to load must not mark it as read.
  expect(list.filter(({ isRead }) => !isRead)).toHaveLength(1)
  await app.page.unroute(messages)
  await app.button('重新加载').tap()
  await expect(app.top).toContainText('飞羽俱乐部')
  // The mark may reach the server after the text is on the screen, hence the polling.
  await expect.poll(() => list.every(({ isRead }) => isRead)).toBe(true)
})

test('feedback needs a text, and keeps text and pictures until it has arrived', async ({ app }) => {
  const { page } = app
  const { feedback } = app.server.world
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/feedback')
  await app.button('提交').tap()
  await app.says('请您输入您要反馈的内容')
  const content = app.top.getByPlaceholder(/^您宝贵的意见/)
  await content.fill('希望有夜间模式')
  const pictures = app.top.getByRole('button', { name: /^查看图片/ })
  await app.choosePicture(/^上传照片/, 3)
  await expect(pictures).toHaveCount(3)
  // A second choice replaces the first: 2 pictures remain, not 3 + 2 = 5.
  await app.choosePicture(/^上传照片/, 2)
  await expect(pictures).toHaveCount(2)

  const upload = '**/file/upload'
  await page.route(upload, (route) => route.abort())
  await app.button('提交').tap()
  await app.says('图片上传失败，请重试')
  await page.unroute(upload)
  await expect(content).toHaveValue('希望有夜间模式')
  await app.button('提交').tap()
  await expect(page).toHaveURL(/mePages\/me$/)
  // The list must hold exactly one entry, so the failed attempt has left nothing behind.
  expect(feedback).toMatchObject([{ userId: SUNNY, content: '希望有夜间模式', phone: '' }])
  expect(feedback[0]!.picture.split(',')).toHaveLength(2)
})
