/*
 * Drives the details page of a competition as an entrant, as a captain and as the publisher. Each
 * test opens the page for one of two competitions, acts through its buttons, and then compares the
 * page with the competition held by the simulated server.
 */
import { type App, expect, test } from './app'

const OPEN = 38
const TEAMS = 39
/** He runs the club of the team competition, and leads two teams in it. */
const SUNNY = 7

const page = (id: number) => `/pages/competitionPages/competition_details?activityId=${id}`
/**
 * Reads the competition from the server at the time of the call, so a check after an action sees
 * the present state.
 */
const competitionOf = (app: App, id: number) => app.activityOf(id).competition!

test('an entrant takes his sign-up back once, though the reply gets lost, and can then enter again', async ({
  app,
}) => {
  // Keeps the list as it was before the cancellation. The later check reads the competition anew
  // and expects one entry fewer than this list has.
  const { entries } = competitionOf(app, OPEN)
  const { userId } = entries[0]!
  await app.signInAs(userId)
  // The id comes as scene here and as activityId elsewhere; the page has to accept both.
  await app.open(`/pages/competitionPages/competition_details?scene=${OPEN}`)
  await expect(app.button('继续报名')).toBeVisible()
  await app.button('取消报名').tap()
  await expect(app.page.getByText('取消后，报名费用将原路退回')).toBeVisible()
  await app.loseReply('/competition/memberCancelCompetition')
  await app.button('确定').tap()
  await app.says('取消成功')
  await expect(app.button('比赛报名')).toBeVisible()
  await expect(app.button('取消报名')).toHaveCount(0)
  expect(competitionOf(app, OPEN).entries).toHaveLength(entries.length - 1)

  // An end time of 1 is long past, so the list may no longer be looked at. The page is opened
  // again to load the changed value.
  Object.assign(competitionOf(app, OPEN).form.competitionDo, { listPublicityEndTime: 1 })
  await app.open(page(OPEN))
  await app.button('公示名单').tap()
  await app.says('当前时间不可查看')
})

test('a captain shares the competition with the code of the team that he chose', async ({ app }) => {
  const code = competitionOf(app, TEAMS).teams.find(({ name }) => name === '晴天二队')!.code
  await app.signInAs(SUNNY)
  await app.open(page(TEAMS))
  await app.top.getByRole('radio', { name: '晴天二队' }).tap()

  // The wait starts before the first tap and is awaited after the loop; started later, it could
  // miss the request.
  const qrCodes = app.page.waitForRequest(/getShareQrCode/)
  for (const [way, width] of [
    ['经典', 1125],
    ['生成二维码', 450],
  ] as const) {
    await app.button('分享').tap()
    await app.button(way).tap()
    const offer = app.page.getByRole('dialog', { name: '分享图片' })
    // The natural width is that of the loaded picture itself, so it tells the two kinds apart and
    // fails while nothing has been drawn.
    await expect(offer.locator('img')).toHaveJSProperty('naturalWidth', width)
    await offer.getByRole('button', { name: '关闭' }).tap()
  }
  expect((await qrCodes).url()).toContain(`invitationCode=${code}`)

  await app.button('分享').tap()
  await app.button('分享页面').tap()
  const link = app.page.getByRole('dialog').getByRole('link')
  await expect(link).toHaveAttribute('href', new RegExp(`activityId=${TEAMS}&invitationCode=${code}$`))
})

test('the publisher calls his competition off, and has to say why', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open(page(TEAMS))
  await app.button('更多').tap()
  await app.button('取消比赛').tap()
  // Confirming without a reason is refused, and the dialog stays open for the reason to be filled
  // in.
  await app.button('确定').tap()
  await app.says('请输入取消原因')
  await app.page.getByPlaceholder('请输入取消原因（20字以内）').fill('场馆停电')
  await app.button('确定').tap()
  await app.says('取消成功')
  await expect(app.top.getByRole('img', { name: '已取消' })).toBeVisible()
  expect(app.activityOf(TEAMS)).toMatchObject({ activityStatus: 1, cancelReason: '场馆停电' })
})
