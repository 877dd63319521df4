/*
 * Bundles the painter into a plain script, runs it inside a real page and checks single pixels of
 * what it paints. The bundle is built before the tests, and each test gets a page with the script
 * loaded and with the picture host answered from here. `paint` sends a board into the page, brings
 * the raw RGBA bytes back to Node and returns two readers that take their coordinates in rpx. One
 * reads the colour at a point, the other the edges of the ink between two heights.
 */
import { fileURLToPath } from 'node:url'
import { expect, type Page, test } from '@playwright/test'
import { build } from 'vite'
import type { PosterBoard, PosterView } from '@/libs/poster'
import type * as Painter from '@/libs/poster/paint'

// The painter alone in a bare page, on boards small enough to know their pixels.

declare global {
  interface Window {
    painter: typeof Painter
  }
}

/**
 * Image pixels for one rpx: a board 400rpx wide has to come out 600 pixels wide, which `paint`
 * checks before it converts coordinates with this factor.
 */
const PIXELS_PER_RPX = 1.5
/**
 * Colours are written the way `colorAt` returns them, as red, green, blue and alpha joined by
 * commas.
 */
const RED = '255,0,0,255'
const BLUE = '0,0,255,255'
const GREEN = '0,255,0,255'
const CLEAR = '0,0,0,0'

/** Twice as wide as high; green, red, red, blue. */
const STRIPES = `<svg xmlns="http://www.w3.org/2000/svg" width="80" height="40">
  <path fill="#0f0" d="M0 0h20v40H0z"/>
  <path fill="#f00" d="M20 0h40v40H20z"/>
  <path fill="#00f" d="M60 0h20v40H60z"/>
</svg>`

let script = ''

test.beforeAll(async () => {
  // Ends with a slash, which the alias below needs when it appends `src`.
  const root = fileURLToPath(new URL('..', import.meta.url))
  // The project's config is not loaded, so the alias has to be given here. The `iife` format
  // together with `name` makes the bundle set a global `painter`, which the page code reaches as
  // `window.painter`.
  const [bundle] = (await build({
    root,
    configFile: false,
    logLevel: 'error',
    resolve: { alias: { '@': `${root}src` } },
    build: { write: false, lib: { entry: 'src/libs/poster/paint.ts', formats: ['iife'], name: 'painter' } },
  })) as { output: { code: string }[] }[]
  script = bundle!.output[0]!.code
})

test.beforeEach(async ({ page }) => {
  // Whatever else is asked of this host gets a 404, which serves as the missing picture. Without
  // the header the browser would not let a page of another origin read the picture's pixels back.
  await page.route('http://pictures.test/**', (route) =>
    route.request().url().endsWith('stripes.svg')
      ? route.fulfill({
          body: STRIPES,
          contentType: 'image/svg+xml',
          headers: { 'Access-Control-Allow-Origin': '*' },
        })
      : route.fulfill({ status: 404 }),
  )
  await page.addScriptTag({ content: script })
})

async function paint(page: Page, views: PosterView[]) {
  const board: PosterBoard = { width: '400rpx', height: '180rpx', views }
  // The function runs in the page and can't see variables of this module, so the board is passed
  // as an argument. The bytes return as base64 text because a result has to be serialised on its
  // way to Node.
  const { width, pixels } = await page.evaluate(async (board) => {
    const image = await createImageBitmap(await window.painter.paintBoard(board))
    const context = new OffscreenCanvas(image.width, image.height).getContext('2d')!
    context.drawImage(image, 0, 0)
    const reader = new FileReader()
    reader.readAsDataURL(new Blob([context.getImageData(0, 0, image.width, image.height).data]))
    await new Promise((resolve) => (reader.onload = resolve))
    return { width: image.width, pixels: String(reader.result).split(',')[1]! }
  }, board)
  const data = Buffer.from(pixels, 'base64')
  expect(width).toBe(400 * PIXELS_PER_RPX)

  return {
    colorAt(x: number, y: number) {
      // Four bytes for each pixel, row after row. The point (50, 1) lies in row 1, column 75,
      // which is pixel 675 and byte 2700.
      const at = (Math.floor(y * PIXELS_PER_RPX) * width + Math.floor(x * PIXELS_PER_RPX)) * 4
      return data.subarray(at, at + 4).join()
    },
    /** The edges of what is drawn between two heights; none when that is nothing. */
    inkBetween(from: number, to: number) {
      const xs: number[] = []
      const ys: number[] = []
      // The bounds have to fall on whole rows, as even heights do: 0 to 60 covers rows 0 to 89.
      for (let at = from * PIXELS_PER_RPX * width; at < to * PIXELS_PER_RPX * width; at++) {
        // Pixels less than half opaque don't count, so the soft rim of a letter doesn't widen its
        // edges.
        if (data[at * 4 + 3]! < 128) continue
        xs.push((at % width) / PIXELS_PER_RPX)
        ys.push(Math.floor(at / width) / PIXELS_PER_RPX)
      }
      // `reduce` without a start value throws on an empty list, so the check for no ink has to
      // come before the first call.
      const ends = (all: number[]) =>
        [all.reduce((a, b) => Math.min(a, b)), all.reduce((a, b) => Math.max(a, b))] as const
      if (!xs.length) return undefined
      const [left, right] = ends(xs)
      const [top, bottom] = ends(ys)
      return { left, right, top, bottom }
    },
  }
}

test('fits pictures to their boxes and clips their corners', async ({ page }) => {
  const stripes = (mode: 'aspectFill' | 'widthFix' | 'scaleToFill', left: string, corners = {}): PosterView => ({
    type: 'image',
    url: 'http://pictures.test/stripes.svg',
    mode,
    css: { left, top: '0', width: '100rpx', height: '100rpx', ...corners },
  })
  // With `aspectFill` the picture of 80 by 40 grows to 200 by 100 and its middle 100 are seen,
  // which is just the red part. `scaleToFill` squeezes all of it into the box, so the stripes are
  // 25, 50 and 25 wide. `widthFix` makes it 100 by 50.
  const image = await paint(page, [
    stripes('aspectFill', '0', { radius: '50% 50% 50% 50%' }),
    stripes('scaleToFill', '100rpx', { borderRadius: '40rpx 0 40rpx 0' }),
    stripes('widthFix', '200rpx'),
    {
      type: 'image',
      url: 'http://pictures.test/missing.png',
      css: { left: '300rpx', width: '100rpx', height: '100rpx', background: '' },
    },
    {
      type: 'view',
      css: { left: '350rpx', top: '50rpx', width: '50rpx', height: '50rpx', backgroundColor: '#0000ff' },
    },
  ])

  const points = (color: string, ...places: [number, number][]) => places.map(([x, y]) => [x, y, color] as const)
  const expected = [
    // A circle that shows the middle of the picture.
    ...points(RED, [50, 1], [1, 50], [98, 50], [17, 17]),
    ...points(CLEAR, [12, 12], [87, 87]),
    // The whole picture, round at the top left and the bottom right.
    ...points(GREEN, [101, 50], [103, 97]),
    ...points(BLUE, [198, 50], [197, 3]),
    ...points(CLEAR, [103, 3], [197, 97]),
    // Half as high as its box.
    ...points(GREEN, [201, 1]),
    ...points(BLUE, [298, 48]),
    ...points(CLEAR, [250, 52]),
    // Nothing in place of the missing picture; the rest is drawn.
    ...points(CLEAR, [310, 10]),
    ...points(BLUE, [360, 60]),
  ]
  expect(expected.map(([x, y]) => [x, y, image.colorAt(x, y)])).toEqual(expected)
})

test('places, wraps and cuts texts', async ({ page }) => {
  const LINE = 60
  /** The lines that a text at 20rpx from the left takes. */
  const linesOf = async (text: string, css: object) => {
    const style = { left: '20rpx', top: '0rpx', fontSize: '40rpx', lineHeight: `${LINE}rpx`, ...css }
    const image = await paint(page, [{ type: 'text', text, css: style }])
    // The board has room for three bands of 60rpx. A band without ink adds nothing, so the length
    // of the result is the number of bands with text.
    return [0, 1, 2].flatMap((line) => image.inkBetween(line * LINE, (line + 1) * LINE) ?? [])
  }
  const isNear = (edge: number, expected: number) => expect(Math.abs(edge - expected)).toBeLessThan(5)

  const right = await linesOf('HHH\nH', { width: '300rpx', textAlign: 'right' })
  expect(right).toHaveLength(2)
  // The box begins at 20 and is 300 wide, so its right edge is at 320 and its middle at 170.
  for (const line of right) isNear(line.right, 320)

  const [centred] = await linesOf('HHH', { width: '300rpx', textAlign: 'center' })
  isNear((centred!.left + centred!.right) / 2, 170)

  const [character] = await linesOf('国', {})
  expect(Math.abs((character!.top + character!.bottom) / 2 - LINE / 2)).toBeLessThan(1)

  const long = 'H'.repeat(30)
  expect(await linesOf(long, {})).toHaveLength(1)
  const wrapped = await linesOf(long, { width: '300rpx' })
  expect(wrapped).toHaveLength(3)
  // A wrapped line breaks between letters and ends short of the box, while the line drawn with
  // `isWhole` further down reaches its edge.
  isNear(wrapped[0]!.right, 320 - 15)
  expect(await linesOf(long, { width: '300rpx', maxLines: 2 })).toHaveLength(2)
  const [whole, ...others] = await linesOf(long, { width: '300rpx', isWhole: true })
  expect(others).toEqual([])
  isNear(whole!.right, 320)
})

test('draws nothing without a picture that is needed', async ({ page }) => {
  // An empty address and a failed download both have to reject the whole painting. The missing
  // picture in the first test lacks `isNeeded` and is merely left out.
  for (const url of ['', 'http://pictures.test/missing.png']) {
    await expect(paint(page, [{ type: 'image', url, isNeeded: true, css: {} }])).rejects.toThrow()
  }
})
