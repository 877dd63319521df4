/*
 * Runs step training against a stubbed sound player and the controlled clock of the page, so that
 * minutes of workout pass at once. The stub is installed by an init script, hence listen has to be
 * called before openSettings opens the app. The names of the sounds gather in the page's window,
 * and their number and order are compared with the rounds trained.
 */
import { type App, expect, test } from './app'

const TOOLS = '/pages/mePages/ai_sport_aide'

/** The names of the sounds that the app starts. */
async function listen({ page }: App) {
  await page.addInitScript(() => {
    const played: string[] = []
    Object.assign(window, { played })
    // Resolves at once without playing, so code that waits for play() goes on. Muted elements are
    // left out as nobody hears them; a src ending in leftback.mp3 is noted as leftback.
    HTMLMediaElement.prototype.play = async function () {
      if (!this.muted) played.push(/(\w+)\.mp3/.exec(this.src)![1]!)
    }
  })
  // evaluate hands over a copy, so a list taken earlier does not grow and can be compared with a
  // later one.
  return () => page.evaluate(() => (window as unknown as { played: string[] }).played)
}

async function openSettings(app: App) {
  await app.open(TOOLS)
  await app.button('步伐训练').tap()
  await expect(app.top).toContainText('带您开启每日训练')
}

test('a whole workout calls each position by its name and is kept', async ({ app, page }) => {
  const played = await listen(app)
  await openSettings(app)
  await app.button('开始').tap()
  await expect(app.top.getByRole('timer')).toBeVisible()
  // 6 seconds ahead of the calls, then 5 rounds of 4 positions at 4 seconds each: 86 seconds in
  // all.
  await page.clock.runFor(6000 + 5 * 4 * 4000)
  await expect(app.top).toContainText('您已完成5轮训练！')

  const sounds = await played()
  expect([sounds[0], sounds.at(-1)]).toEqual(['start', 'finish'])
  const calls = sounds.slice(1, -1)
  expect(calls).toHaveLength(20)
  // Sorted, because the order within a round is free; what counts is that the first four calls
  // name each position once.
  expect(calls.slice(0, 4).sort()).toEqual(['leftback', 'leftfront', 'rightback', 'rightfront'])

  await app.button('返回并继续训练').tap()
  await app.button('我的记录').tap()
  await expect(app.top).toContainText('4点步伐·5轮·开始于09:0')
  await expect(app.top).toContainText('1.3m')
  // The fresh settings lie above the first ones.
  for (const place of [/index$/, /index$/, new RegExp(TOOLS)]) {
    await app.goBack()
    await expect(page).toHaveURL(place)
  }
})

test('a workout waits while a message covers it, and lets the screen go', async ({ app, page }) => {
  const played = await listen(app)
  await page.addInitScript(() => {
    const locks = { held: 0 }
    // Counts the locks instead of taking any: a request adds one and its release takes it away, so
    // 0 means that the screen may go dark.
    const request = async () => {
      locks.held += 1
      return { release: async () => void (locks.held -= 1) }
    }
    Object.defineProperty(navigator, 'wakeLock', { value: { request } })
    Object.assign(window, { locks })
  })
  const held = () => page.evaluate(() => (window as unknown as { locks: { held: number } }).locks.held)
  // 100 seconds under another page are longer than the whole workout, so a trainer that ran on
  // would be finished on return. The lock must be given up while covered and taken again
  // afterwards.
  const cover = async () => {
    await app.tapMessage(2)
    await expect(page).toHaveURL(/activity_details$/)
    await page.clock.runFor(100_000)
    expect(await held()).toBe(0)
    await app.goBack()
    await expect(page).toHaveURL(/game$/)
    expect(await held()).toBe(1)
  }

  await openSettings(app)
  await app.button('开始').tap()
  await expect(app.top.getByRole('timer')).toBeVisible()
  await cover()
  await expect(app.top.getByRole('timer')).toBeVisible()
  await app.skipTo(app.top.getByText('本轮击球次数：2'))
  const before = await played()
  await cover()
  expect(await played()).toEqual(before)
  await page.clock.runFor(5 * 4 * 4000)
  await expect(app.top).toContainText('您已完成5轮训练！')
  // The start, 5 × 4 calls and the finish make 22: the two interruptions have neither swallowed
  // nor repeated a sound.
  expect(await played()).toHaveLength(1 + 5 * 4 + 1)
  expect(await held()).toBe(0)
})

test('a workout that is stopped early is not kept, and plays no call without voice', async ({ app, page }) => {
  const played = await listen(app)
  await openSettings(app)
  await app.top.getByRole('switch').last().tap()
  await app.button('开始').tap()
  await app.skipTo(app.top.getByText('本轮击球次数：1'))
  // The second click comes when the training is already being stopped, and must not end it twice:
  // a single finish is heard.
  await app.button('停止训练').dblclick()
  await expect(app.top).toContainText('训练小于4轮，不保存锻炼记录')
  expect(await played()).toEqual(['finish'])
  expect(await page.evaluate(() => localStorage.getItem('user_history'))).toBeNull()
})
