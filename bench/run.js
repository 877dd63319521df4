// Measures the built app in a real browser, with a signed-in user and an empty cache, beside a bare Vue page that asks
// for the same rows and shows their texts. Numbers count only beside each other, and from the same machine.
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import { chromium } from '@playwright/test'
import { build, preview } from 'vite'
import { findBrowser } from '../tools/browser.js'

const PORT = 4182
const APP = { url: `http://localhost:${PORT}/`, row: '.card-frame .body' }
const BARE_PAGE = { url: `${APP.url}bare/index.html`, row: '.row' }
const ACTIVITY = '.scroll-page'
const ROUNDS = 11
const PAGES = 100
/** How much slower than here a cheap phone computes. */
const SLOWDOWN = 4
/** A phone's network: milliseconds to the server and back, bytes a second. */
const NETWORK = { offline: false, latency: 40, downloadThroughput: 2_500_000, uploadThroughput: 600_000 }
const PHOTO = 'public/static/weixin1.jpg'
const output = fileURLToPath(new URL('../dist', import.meta.url))

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]

async function openPhone({ slowdown = 1, network } = {}) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, timezoneId: 'Asia/Shanghai' })
  await context.addInitScript(() => localStorage.setItem('TOKEN', JSON.stringify('user-5')))
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  if (network) await devtools.send('Network.emulateNetworkConditions', network)
  return { page, devtools }
}

/** Runs in the page: tells when the element is laid out and visible in a frame. */
function tellFirstSight(selector) {
  requestAnimationFrame(function look() {
    const element = document.querySelector(selector)
    if (!element?.checkVisibility({ opacityProperty: true, visibilityProperty: true }))
      return requestAnimationFrame(look)
    element.getBoundingClientRect()
    console.info('first sight', performance.now())
  })
}

/** The stand-in draws its pictures as SVG, which a page lays out itself. Phones get photos. */
const sendPhotos = (page) => page.route('**/assets-host/**', (route) => route.fulfill({ path: PHOTO }))

/** From the start of the navigation to the first row on the screen, and the code that was there by then. */
async function measureStart({ url, row }, network) {
  const { page } = await openPhone({ network })
  await sendPhotos(page)
  await page.addInitScript(tellFirstSight, row)
  // Other ways to wait would run code of their own in the page meanwhile.
  const told = page.waitForEvent('console', (message) => message.text().startsWith('first sight'))
  await page.goto(url, { waitUntil: 'commit' })
  const time = Number((await told).text().split(' ').at(-1))
  const code = await page.evaluate(
    (end) =>
      performance
        .getEntriesByType('resource')
        .filter(({ name, responseEnd }) => responseEnd < end && /\.(js|css)$/.test(name))
        .map(({ name }) => new URL(name).pathname),
    time,
  )
  await page.context().close()
  return { time, size: code.reduce((size, file) => size + gzipSync(readFileSync(output + file)).length, 0) }
}

/** App and bare page take turns, so that a busy moment of the machine meets both. */
async function compareStarts(network) {
  const starts = { app: [], bare: [] }
  for (let round = 0; round < ROUNDS; round += 1) {
    starts.bare.push(await measureStart(BARE_PAGE, network))
    starts.app.push(await measureStart(APP, network))
  }
  const of = (kind) => ({ time: median(starts[kind].map(({ time }) => time)), size: starts[kind][0].size })
  return { app: of('app'), bare: of('bare') }
}

async function openFeed() {
  const phone = await openPhone({ slowdown: SLOWDOWN })
  await sendPhotos(phone.page)
  await phone.page.goto(APP.url)
  await phone.page.waitForSelector(APP.row)
  // As long as a user needs to choose.
  await phone.page.waitForTimeout(3000)
  return phone
}

/** From the tap on the first activity of the feed to the end of the first frame that shows its page. */
const openActivity = (page) =>
  page.evaluate(
    async ([row, activity]) => {
      const start = performance.now()
      document.querySelector(row).click()
      do await new Promise(requestAnimationFrame)
      while (!document.querySelector(activity))
      await new Promise((resolve) => setTimeout(resolve))
      return performance.now() - start
    },
    [APP.row, ACTIVITY],
  )

async function openAndClose(page) {
  const time = await openActivity(page)
  // The back key does nothing while the page shows that it loads.
  await page.waitForFunction(() => !document.querySelector('.layer.mask'))
  await page.goBack()
  await page.waitForFunction(() => document.querySelectorAll('.page-frame').length === 1)
  return time
}

async function measureFirstOpening() {
  const times = []
  for (let round = 0; round < ROUNDS; round += 1) {
    const { page } = await openFeed()
    times.push(await openActivity(page))
    await page.context().close()
  }
  return median(times)
}

/** The longest time between two frames of a swipe through some sixty rows. */
async function measureScroll() {
  const { page } = await openFeed()
  const longest = await page.evaluate(async () => {
    const scroller = document.querySelector('.page-scroller')
    let longest = 0
    let last = await new Promise(requestAnimationFrame)
    const end = performance.now() + 30_000
    while (scroller.scrollTop < 15_000 && performance.now() < end) {
      const before = scroller.scrollTop
      scroller.scrollTop += 40
      const now = await new Promise(requestAnimationFrame)
      longest = Math.max(longest, now - last)
      last = now
      if (scroller.scrollTop === before && scroller.querySelector('.ly-list-end')?.textContent.includes('到底')) break
    }
    return longest
  })
  await page.context().close()
  return longest
}

/** What the app itself keeps. The size of the heap also grows by the code that the engine compiles meanwhile. */
async function countObjects({ page, devtools }) {
  // The time limits of what a closed page had asked for hold on to it for ten seconds.
  await page.waitForTimeout(12_000)
  await devtools.send('HeapProfiler.collectGarbage')
  const chunks = []
  devtools.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => chunks.push(chunk))
  await devtools.send('HeapProfiler.takeHeapSnapshot')
  const { snapshot, nodes } = JSON.parse(chunks.join(''))
  const { node_fields: fields, node_types: types } = snapshot.meta
  const kinds = ['object', 'closure'].map((kind) => types[0].indexOf(kind))
  return nodes.filter((value, index) => index % fields.length === fields.indexOf('type') && kinds.includes(value))
    .length
}

async function measurePages() {
  const phone = await openFeed()
  // The first visits fill the browser's caches.
  for (let visit = 0; visit < 10; visit += 1) await openAndClose(phone.page)
  const times = []
  const objects = []
  for (let round = 0; round < 2; round += 1) {
    for (let visit = 0; visit < PAGES; visit += 1) times.push(await openAndClose(phone.page))
    objects.push(await countObjects(phone))
  }
  return { time: median(times), objects }
}

const browser = await chromium.launch({ executablePath: findBrowser() })
console.info('Building ...')
await build({ logLevel: 'error' })
// The bare page lies beside the app, so that both come from the same server.
const bareRoot = fileURLToPath(new URL('bare', import.meta.url))
await build({ logLevel: 'error', root: bareRoot, base: '/bare/', build: { outDir: `${output}/bare` } })
await preview({ logLevel: 'error', preview: { port: PORT, strictPort: true } })

function tell(part, measure) {
  console.info(`Measuring ${part} ...`)
  return measure()
}

const direct = await tell('the start', compareStarts)
const remote = await tell("the start over a phone's network", () => compareStarts(NETWORK))
const firstOpening = await tell('the first activity', measureFirstOpening)
const scroll = await tell('a scroll through the feed', measureScroll)
const pages = await tell(`${2 * PAGES} pages, some minutes`, measurePages)
await browser.close()

const startRow = ({ app, bare }, aim = '') => ({
  app: Math.round(app.time),
  'bare page': Math.round(bare.time),
  aim: `${aim}${(app.time / bare.time).toFixed(2)} times the bare page`,
})
console.table({
  'first feed row, server on this machine (ms)': startRow(direct),
  "first feed row, over a phone's network (ms)": startRow(remote, 'under 1.4: '),
  'code that was there by then (kB, compressed)': {
    app: Math.round(remote.app.size / 1000),
    'bare page': Math.round(remote.bare.size / 1000),
    aim: 'under 110',
  },
  'an activity opens the first time (ms)': { app: Math.round(firstOpening) },
  'an activity opens (ms)': { app: Math.round(pages.time), aim: 'under 100' },
  'longest frame of a scroll through the feed (ms)': { app: Math.round(scroll), aim: 'under 50' },
  [`objects in memory after another ${PAGES} pages`]: {
    app: pages.objects[1],
    aim: `as before: ${pages.objects[0]}`,
  },
})
process.exit(0)
