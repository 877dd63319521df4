/*
 * Lets an organiser, a judge and a visitor use the pages of a running and a finished match, and
 * compares what they see with the server's own objects. `app` drives one phone, and a second phone
 * may work on the same match at the same moment. What `activityOf` returns is live: a test may
 * change it behind the back of an open page, or read it after a tap to learn what was stored. Lost
 * replies and blocked requests are set up just before the tap that they are meant for.
 */
import { type App, expect, test } from './app'

/** Half scored; 晴天 organises it, 北极熊 is its judge. */
const RUNNING = 30
/** Over, with photos. */
const FINISHED = 31
const ORGANISER = 7
const JUDGE = 9

const livePage = `/pages/matchPages/match-outs?matchId=${RUNNING}`
/**
 * Hands out the againsts themselves, not copies, so `first!.scores` read later shows what has been
 * stored by then.
 */
const againstsOf = (app: App, id: number) => app.activityOf(id).match!.groups.flatMap(({ againsts }) => againsts)

async function type(app: App, left: string, right: string) {
  await app.page.getByRole('textbox', { name: '左方比分' }).fill(left)
  await app.page.getByRole('textbox', { name: '右方比分' }).fill(right)
}

/** The card of an against, by its title. */
const card = (app: App, title: string) =>
  app.top.getByRole('article').filter({ has: app.page.getByText(title, { exact: true }) })

test('organiser and judge score the same match, and nobody loses a score', async ({ app }) => {
  // The filter runs once, before the first score. `first` and `second` therefore remain the same
  // againsts after they have scores, and `rest` can be filled in by hand to leave `second` as the
  // last one open.
  const [first, second, ...rest] = againstsOf(app, RUNNING).filter(({ scores }) => !scores)
  const judge = await app.otherPhone()
  await app.signInAs(ORGANISER)
  await judge.signInAs(JUDGE)
  // Both pages must be loaded before the judge scores, or the organiser would have nothing
  // outdated on his screen later on.
  await Promise.all([app.open(livePage), judge.open(livePage)])
  await expect(app.top.getByRole('heading', { name: '未计分' })).toBeInViewport()
  await expect(judge.top.getByRole('button', { name: '结束比赛' })).toBeHidden()

  // Nonsense is no score, and a lost reply costs none.
  await card(judge, first!.title).getByRole('button', { name: '填写比分' }).tap()
  await expect(judge.page.getByRole('textbox', { name: '左方比分' })).toBeFocused()
  await type(judge, 'x', '-1')
  await judge.button('确认提交').tap()
  await judge.says('请输入比分')
  await type(judge, '21', '9')
  // The score is stored but the answer does not arrive. The judge must read of a success all the
  // same.
  await judge.loseReply('/vorti/matchAgainst/updateScore')
  await judge.button('确认提交').tap()
  await judge.says('提交成功')
  await expect(card(judge, first!.title)).toContainText('21:9')

  // The organiser still sees it without a score.
  await card(app, first!.title).getByRole('button', { name: '填写比分' }).tap()
  // The opposite result collides with the stored 21:9, so the page has to ask before it replaces
  // it. Cancelling leaves [21, 9] on the server and brings it onto the card.
  await type(app, '9', '21')
  await app.button('确认提交').tap()
  await expect(app.page.getByText('比分刚被更新为21:9，是否修改为9:21？')).toBeVisible()
  await app.button('取消').tap()
  await expect(card(app, first!.title)).toContainText('21:9')
  expect(first!.scores).toEqual([21, 9])

  // Only the organiser is asked, and only after a first score.
  for (const against of rest) against.scores = [21, 15]
  await card(judge, first!.title).getByRole('button', { name: '修改' }).tap()
  await type(judge, '21', '19')
  await judge.button('确认提交').tap()
  await judge.says('提交成功')
  await card(app, second!.title).getByRole('button', { name: '填写比分' }).tap()
  await type(app, '0', '0')
  // 0:0 counts as a score, hence it completes the match and brings up the question about the end.
  // The second tap of the double one must do no harm.
  await app.button('确认提交').dblclick()
  await app.says('提交成功')
  await expect(app.page.getByText('所有比分都已录入完成，是否结束比赛？')).toBeVisible()
  expect(second!.scores).toEqual([0, 0])
  expect(first!.scores).toEqual([21, 19])
  await expect(judge.page.getByText('是否结束比赛？')).toBeHidden()
})

test('who watches a match that begins anew sees its new groups', async ({ app }) => {
  await app.signInAs(JUDGE)
  await app.open(livePage)
  await app.top.getByRole('tab', { name: 'B组' }).tap()
  await expect(app.top).toContainText('场地：2号场')
  const { match } = app.activityOf(RUNNING)
  // New ids mean that the page's own group ids no longer exist. The copied groups keep their
  // againsts, so there are still cards to show after the next tap on a tab has fetched them.
  match!.groups = match!.groups.map((group) => ({ ...group, id: ++match!.lastId, court: '9号场' }))
  await app.top.getByRole('tab', { name: 'A组' }).tap()
  await expect(app.top).toContainText('场地：9号场')
  await expect(app.top.getByRole('article').first()).toBeVisible()
})

test('a match is ended and gets its photos, each of them stored once', async ({ app }) => {
  const { match } = app.activityOf(RUNNING)
  // Newer phones never grant this, and open the album all the same.
  const simulatedPhone = { permissions: { WRITE_EXTERNAL_STORAGE: false } }
  await app.store({ TOKEN: `user-${ORGANISER}`, simulatedPhone })
  await app.open(`/pages/homePages/activity_details?id=${RUNNING}`)
  // A running match opens by itself.
  await expect(app.top.getByRole('heading', { name: '未计分' })).toBeVisible()
  // Here the lost reply is shown as an error. The second tap meets a match that has already ended,
  // and must still lead on to the photos.
  await app.loseReply('/vorti/match/finishMatch')
  await app.button('结束比赛').tap()
  await app.says('网络异常，请稍后重试')
  await app.button('结束比赛').tap()
  await app.choosePhoto('上传大合影')

  const isUpload = /file\/upload/
  // With the upload blocked, the photo's address must stay empty: nothing may be saved that has
  // not been uploaded.
  await app.page.route(isUpload, (route) => route.abort())
  await app.button('完成').tap()
  await app.says('图片上传失败，请重试')
  expect(match!.photo).toBe('')
  await app.page.unroute(isUpload)
  await app.loseReply('/vorti/match/updatePhoto')
  await app.button('完成').tap()
  await app.says('网络异常，请稍后重试')
  await app.button('完成').tap()
  await expect(app.top.getByRole('button', { name: '查看大合影' })).toBeVisible()
  // A string, so it keeps the first address for the comparison after the second photo has been
  // added.
  const { photo } = match!
  expect(photo).toMatch(/^http/)

  await app.button('编辑照片').tap()
  await expect(app.button('暂不上传')).toBeHidden()
  await app.choosePhoto('上传TA们的合影')
  await app.button('完成').tap()
  // The dot stands for one character, so the name of the group is left open.
  await expect(app.top.getByRole('button', { name: /^查看.组合影$/ })).toBeVisible()
  expect(match!.photo).toBe(photo)
  await app.goBack()
  await expect(app.page).toHaveURL(/activity_details$/)
})

test('who scans the code of a result sees its scores, and shares them as a picture', async ({ app }) => {
  await app.open(`/pages/matchPages/end-match?scene=${encodeURIComponent(`1,${FINISHED}`)}`)
  await expect(app.top.getByRole('table')).toHaveCount(2)
  await app.page.getByRole('tab', { name: '对阵表' }).tap()
  await app.top.getByRole('button', { name: '只看晴天' }).first().tap()
  await expect(app.top.getByRole('article')).toHaveCount(7)
  await app.page.getByRole('tab', { name: 'B组' }).tap()
  await expect(app.top.getByRole('article')).toHaveCount(3)
  await app.button('生成图片').tap()
  const poster = app.page.getByRole('dialog', { name: '分享图片' }).locator('img')
  await expect(poster).toBeVisible()
})
