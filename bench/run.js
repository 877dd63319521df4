// Measures the built app in a real browser, each time beside a bare Vue page in the same run.
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import { chromium } from '@playwright/test'
import { build, preview } from 'vite'
import { findBrowser } from '../tools/browser.js'

const PORT = 4182
const URL_OF_APP = `http://localhost:${PORT}/`
const ROUNDS = 7
const PAGES = 100
const FEED_ROW = '.card-frame .body'
const bareRoot = fileURLToPath(new URL('bare', import.meta.url))
const output = fileURLToPath(new URL('../dist', import.meta.url))

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]

const compressedSize = (files) =>
  files.reduce((size, file) => size + gzipSync(readFileSync(output + file)).length, 0)

async function openPhone(browser, slowdown = 1) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, timezoneId: 'Asia/Shanghai' })
  await context.addInitScript(() => localStorage.setItem('TOKEN', JSON.stringify('user-3')))
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  return { page, devtools }
}

/** Runs in the page: keeps the moment of the frame in which the user can see the element. */
function noteFirstSight(selector) {
  requestAnimationFrame(function look(now) {
    const isSeen = document.querySelector(selector)?.checkVisibility({ opacityProperty: true, visibilityProperty: true })
    if (isSeen) window.firstSight = now
    else requestAnimationFrame(look)
  })
}

/** From the start of the navigation to the first row on the screen, and what came over the wire until then. */
async function measureStart(browser, url, row) {
  const times = []
  let code = []
  for (let round = 0; round < ROUNDS; round += 1) {
    const { page } = await openPhone(browser)
    await page.addInitScript(noteFirstSight, row)
    await page.goto(url, { waitUntil: 'commit' })
    await page.waitForFunction(() => window.firstSight)
    times.push(await page.evaluate(() => window.firstSight))
    code = await page.evaluate(() =>
      performance
        .getEntriesByType('resource')
        .map(({ name }) => new URL(name).pathname)
        .filter((path) => /\.(js|css)$/.test(path)),
    )
    await page.context().close()
  }
  return { time: median(times), size: compressedSize(code) }
}

/** Taps the first activity of the feed, waits until its page is drawn, and goes back. */
async function openAndClose(page) {
  const opened = await page.evaluate(async (feedRow) => {
    const drawn = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
    const start = performance.now()
    document.querySelector(feedRow).click()
    while (!location.hash.includes('activity_details')) await drawn()
    await drawn()
    return performance.now() - start
  }, FEED_ROW)
  // The back key does nothing while the page shows that it loads.
  await page.waitForFunction(() => !document.querySelector('.layer.mask'))
  await page.goBack()
  await page.waitForFunction(() => document.querySelectorAll('.page-frame').length === 1)
  return opened
}

async function heapSize(devtools) {
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  return usedSize / 1024 / 1024
}

async function measurePages(browser, url) {
  const { page, devtools } = await openPhone(browser, 4)
  await page.goto(url)
  await page.waitForSelector(FEED_ROW)
  // The first visits load the page's code and fill the browser's caches.
  for (let visit = 0; visit < 10; visit += 1) await openAndClose(page)
  const before = await heapSize(devtools)
  const times = []
  for (let visit = 0; visit < PAGES; visit += 1) times.push(await openAndClose(page))
  await page.waitForTimeout(1000)
  const after = await heapSize(devtools)
  return { time: median(times), before, after }
}

const browser = await chromium.launch({ executablePath: findBrowser() })
await build({ logLevel: 'error' })
// The bare page lies beside the app, so that both come from the same server.
await build({ logLevel: 'error', root: bareRoot, base: '/bare/', build: { outDir: `${output}/bare` } })
await preview({ logLevel: 'error', preview: { port: PORT, strictPort: true } })

const bare = await measureStart(browser, `${URL_OF_APP}bare/index.html`, '.row')
const app = await measureStart(browser, URL_OF_APP, FEED_ROW)
const pages = await measurePages(browser, URL_OF_APP)
await browser.close()

console.table({
  'first feed row (ms)': { app: Math.round(app.time), 'bare page': Math.round(bare.time), aim: '1.5 times the bare page' },
  'code loaded until then (kB, compressed)': {
    app: Math.round(app.size / 1000),
    'bare page': Math.round(bare.size / 1000),
    aim: 'under 150',
  },
  'an activity opens (ms)': { app: Math.round(pages.time), aim: 'under 100' },
  [`memory after ${PAGES} more pages (MB)`]: { app: pages.after.toFixed(1), aim: `as before: ${pages.before.toFixed(1)}` },
})
process.exit(0)
