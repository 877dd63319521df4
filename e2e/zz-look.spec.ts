/*
 * Takes a picture of each page listed in a JSON file, as the user, width and stored values of its
 * entry demand, after making the taps it names. Unless `whole` is false, the window is first
 * stretched so that scrolled content fits into the picture. OUT and SHOTS in the environment
 * replace the default paths.
 */
import { type App, test } from './app'
import { readFileSync, mkdirSync } from 'node:fs'

// throw-away
test.use({ deviceScaleFactor: 2 })
const out = process.env.OUT ?? '/tmp/w6look'
mkdirSync(out, { recursive: true })
interface Shot { name: string; path: string; user?: number; width?: number; tap?: string[]; wait?: number; whole?: boolean; store?: Record<string, unknown> }
const shots: Shot[] = JSON.parse(readFileSync(process.env.SHOTS ?? '/tmp/shots.json', 'utf8'))

for (const shot of shots) {
  test(shot.name, async ({ app }: { app: App }) => {
    const { page } = app
    await page.setViewportSize({ width: shot.width ?? 375, height: 812 })
    // User 0 is a visitor without a token; no user at all means 7. The entry's own store comes
    // last and can replace even the token.
    await app.store({ ...(shot.user === 0 ? {} : { TOKEN: `user-${shot.user ?? 7}` }), ...(shot.store ?? {}) })
    await app.open(shot.path)
    await page.waitForLoadState('networkidle')
    await page.waitForTimeout(500)
    for (const tap of shot.tap ?? []) {
      const t = tap.startsWith('>') ? page.locator(tap.slice(1)).last() : page.getByText(tap, { exact: true }).last()
      await page.clock.runFor(1000)
      await t.click()
      await page.waitForTimeout(500)
    }
    if (shot.whole !== false) {
      // Finds how much the most overflowing scroll area of the uppermost uncovered page hides. An
      // area 700 high with 1500 of content hides 800, so a window of 812 grows to 1612; 2600 is
      // the limit. Areas of 250 or less are passed over.
      const height = await page.evaluate(() => {
        let extra = 0
        const frame = [...document.querySelectorAll('.page-frame:not(.page-covered)')].pop()!
        for (const e of [frame, ...frame.querySelectorAll('*')]) {
          const s = getComputedStyle(e)
          if (/auto|scroll/.test(s.overflowY) && e.clientHeight > 250) extra = Math.max(extra, e.scrollHeight - e.clientHeight)
        }
        return Math.min(2600, innerHeight + extra)
      })
      if (height > 812) {
        await page.setViewportSize({ width: shot.width ?? 375, height: Math.ceil(height) })
        await page.waitForTimeout(400)
      }
    }
    await page.screenshot({ path: `${out}/${shot.name}.png` })
  })
}
