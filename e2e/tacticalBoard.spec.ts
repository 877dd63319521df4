/*
 * Drives the tactical board in a browser: the line-up per sport and mode, dragging, changing the
 * selected player, and pictures that come late or not at all. Players are counted by buttons whose
 * name holds 方 and a digit, which leaves out the ball, and a player's look is read from the src of
 * its picture. Route patterns hold, abort or release court images, and the count of players then
 * tells whether a court has brought them.
 */
import { type App, expect, test } from './app'

const tokens = (app: App) => app.top.getByRole('button', { name: /方\d/ })
const pictureOf = (app: App, name: string) => app.button(name).locator('img').getAttribute('src')

test('players are lined up by sport and mode, dragged within the court, and changed when selected', async ({ app }) => {
  await app.open('/pages/mePages/ai_sport_aide')
  await app.button('羽毛球战术板').tap()
  await expect(tokens(app)).toHaveCount(4)
  await app.top.getByRole('tab', { name: '兵乓球' }).tap()
  await expect(tokens(app)).toHaveCount(2)
  await app.top.getByRole('tab', { name: '篮球' }).tap()
  await expect(tokens(app)).toHaveCount(6)
  await app.button('5对5').tap()
  await expect(tokens(app)).toHaveCount(10)

  // With nobody selected 男女 must leave the picture alone, so its src is compared first; the same
  // button works only once 蓝方1 has been tapped.
  const before = await pictureOf(app, '蓝方1')
  await app.button('男女').tap()
  expect(await pictureOf(app, '蓝方1')).toBe(before)
  await app.button('蓝方1').tap()
  await app.button('男女').tap()
  await expect.poll(() => pictureOf(app, '蓝方1')).toContain('b_f_right')

  const ball = app.button('球')
  const start = (await ball.boundingBox())!
  const court = (await app.top.locator('.court').boundingBox())!
  // Hovering puts the mouse on the middle of the ball, so going to 60 left of its corner drags it
  // by more than 60; the check asks for 40 to leave some room.
  await ball.hover()
  await app.page.mouse.down()
  await app.page.mouse.move(start.x - 60, start.y - 60)
  const moved = (await ball.boundingBox())!
  expect(moved.x).toBeLessThan(start.x - 40)
  // A ball centred on this corner would stick out of the court by half its size. Its right and
  // lower edges must therefore stop at those of the court, to within half a pixel.
  await app.page.mouse.move(court.x + court.width - 1, court.y + court.height)
  await app.page.mouse.up()
  const end = (await ball.boundingBox())!
  expect(end.x + end.width).toBeCloseTo(court.x + court.width, 0)
  expect(end.y + end.height).toBeCloseTo(court.y + court.height, 0)
})

test('the court of a sport that the user has left brings no players', async ({ app, page }) => {
  const courts = await app.holdReplies('**/court_*.png')
  await app.open('/pages/otherPages/tactical_board')
  await expect.poll(() => courts.length).toBe(1)
  await app.top.getByRole('tab', { name: '兵乓球' }).tap()
  await expect.poll(() => courts.length).toBe(2)
  // Registered before the release, or the reply could pass unnoticed. finished() then waits for
  // the whole image, since a count of 0 taken earlier would prove nothing.
  const isThere = page.waitForResponse('**/court_badminton.png')
  courts[0]!()
  await (await isThere).finished()
  await expect(tokens(app)).toHaveCount(0)
  courts[1]!()
  await expect(tokens(app)).toHaveCount(4)
})

test('without a network players still change', async ({ app, page }) => {
  // This picture is fetched on opening, before anybody wears it. The network may be cut only after
  // it has arrived in full, or the change below would have nothing to show.
  const others = page.waitForResponse('**/badminton/b_f_left.png')
  await app.open('/pages/otherPages/tactical_board')
  await (await others).finished()
  await page.route('**/tactical-board/**', (route) => route.abort())
  await app.button('蓝方1').tap()
  await app.button('男女').tap()
  await app.button('换手').tap()
  await expect.poll(() => pictureOf(app, '蓝方1')).toContain('b_f_left')
  // A picture that failed to load has a naturalWidth of 0, so the right src alone does not prove
  // that anything is visible.
  const width = () =>
    app
      .button('蓝方1')
      .locator('img')
      .evaluate((image: HTMLImageElement) => image.naturalWidth)
  await expect.poll(width).toBeGreaterThan(0)
})

test('a court that does not come can be asked for again', async ({ app, page }) => {
  const courts = '**/court_tennis.png'
  await page.route(courts, (route) => route.abort())
  await app.open('/pages/otherPages/tactical_board?sportType=2')
  await app.button('重新加载').waitFor()
  await page.unroute(courts)
  await app.button('重新加载').tap()
  await expect(tokens(app)).toHaveCount(4)
})
