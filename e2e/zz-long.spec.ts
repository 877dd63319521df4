/*
 * Takes pictures of pages filled with overlong names and large sums, to show where a layout
 * breaks. A list of shots read from a JSON file becomes one test each. The page's requests are
 * passed to the server by hand, and the replies are inflated by grow() before the page sees them.
 * Nothing is asserted: the pictures are there to be looked at.
 */
import { type App, test } from './app'
import { readFileSync } from 'node:fs'
test.use({ deviceScaleFactor: 2 })
const out = '/tmp/w6look'
interface Shot { name: string; path: string; user?: number; tap?: string[] }
const shots: Shot[] = JSON.parse(readFileSync('/tmp/shots.json', 'utf8'))
const NAMES = /(title|name|address|place|remark|project)$/i
const MONEY = /(money|amount|price|balance|flow)$/i
/**
 * Walks through a reply and changes values by the key they stand under; array entries take the key
 * of their array. Under `price`, 19.9 becomes 123456.78, while 0 and 1 stay.
 */
const grow = (value: unknown, key = ''): unknown => {
  if (Array.isArray(value)) return value.map((one) => grow(one, key))
  if (value && typeof value === 'object') return Object.fromEntries(Object.entries(value).map(([k, v]) => [k, grow(v, k)]))
  // Addresses and paths are spared, or pictures and links would break. The suffix has 30
  // characters, so a name of 2 grows to 32, and one of 20 is cut from 50 to 44.
  if (typeof value === 'string' && NAMES.test(key) && value && !/^http|^\//.test(value)) return `${value}超长名称测试第二行LongWordWithoutBreaks`.slice(0, 44)
  if (typeof value === 'number' && MONEY.test(key) && value > 1) return 123456.78
  return value
}
for (const shot of shots) {
  test(shot.name, async ({ app }: { app: App }) => {
    const { page } = app
    await page.route(/\/(vorti|store)\//, async (route) => {
      const request = route.request()
      const body = request.postDataBuffer()
      const response = await app.server.request(request.url(), { method: request.method(), headers: request.headers(), body: body ? new Uint8Array(body) : undefined })
      let text = await response.text()
      try { const json = JSON.parse(text); json.result = grow(json.result); text = JSON.stringify(json) } catch {}
      await route.fulfill({ status: response.status, headers: Object.fromEntries(response.headers), body: text }).catch(() => {})
    })
    await app.signInAs(shot.user ?? 7)
    await app.open(shot.path)
    await page.waitForLoadState('networkidle')
    await page.waitForTimeout(500)
    for (const tap of shot.tap ?? []) {
      await page.clock.runFor(1000)
      // A leading '>' marks a selector: '>.tab' clicks the last '.tab'. Anything else is a text
      // that must match exactly.
      await (tap.startsWith('>') ? page.locator(tap.slice(1)).last() : page.getByText(tap, { exact: true }).last()).click({ timeout: 5000 })
      await page.waitForTimeout(500)
    }
    await page.setViewportSize({ width: 375, height: 1150 })
    await page.waitForTimeout(400)
    await page.screenshot({ path: `${out}/L-${shot.name}.png` })
  })
}
