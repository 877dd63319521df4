import { expect, test } from './app'

// As on iPhones: each sound wants a tap of its own.
test.use({
  launchOptions: {
    executablePath: process.env.CHROMIUM || '/usr/bin/chromium',
    args: ['--autoplay-policy=user-gesture-required'],
  },
})

test('the tap that starts the trainer lets all its sounds play', async ({ app, page }) => {
  const started: string[] = []
  const refused: string[] = []
  await page.exposeFunction('noteStart', (name: string) => started.push(name))
  await page.exposeFunction('noteRefusal', (name: string) => refused.push(name))
  await page.addInitScript(() => {
    const { noteStart, noteRefusal } = window as unknown as Record<string, (name: string) => void>
    const play = HTMLMediaElement.prototype.play
    HTMLMediaElement.prototype.play = function () {
      const playing = play.call(this)
      if (!this.muted) noteStart!(this.src)
      playing.catch(({ name }: Error) => name === 'NotAllowedError' && noteRefusal!(this.src))
      return playing
    }
  })
  await app.open('/pages/otherPages/paceTrain/index')
  await app.top.getByRole('slider', { name: '步伐间隔（秒）' }).fill('1')
  await app.button('开始').tap()
  // Whatever a test asks the page counts as a tap of the user: so only time passes.
  await page.waitForTimeout(9500)
  expect(started.length).toBeGreaterThan(3)
  expect(refused).toEqual([])

  // Its sounds would be refused.
  await page.reload()
  await expect(page).toHaveURL(/index$/)
})
