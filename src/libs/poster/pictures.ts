import { log } from '@/common/log'
import type { PictureView, PosterView } from './board'

const TIME_LIMIT = 10_000

/** The board's pictures by address. Those that cannot be loaded are missing; for a needed one it rejects. */
export async function loadPictures(views: PosterView[]) {
  const shown = views.filter((view): view is PictureView => view.type === 'image')
  if (shown.some(({ url, isNeeded }) => isNeeded && !url)) throw new Error('needed picture without an address')
  const urls = new Set(shown.map(({ url }) => url).filter(Boolean))
  const pictures = new Map<string, HTMLImageElement>()
  await Promise.all(
    Array.from(urls, async (url) => {
      try {
        pictures.set(url, await Promise.race([load(url).catch(() => reload(url)), expire()]))
      } catch (error) {
        if (shown.some((view) => view.url === url && view.isNeeded)) throw error
        log.warn('poster picture left out: ', error)
      }
    }),
  )
  return pictures
}

async function load(url: string) {
  const picture = new Image()
  // Without this permission a canvas that holds the picture cannot be exported.
  picture.crossOrigin = 'anonymous'
  picture.src = url
  await picture.decode()
  return picture
}

/** The browser may have kept the picture from a page that showed it without that permission. */
async function reload(url: string) {
  await fetch(url, { cache: 'reload' })
  return load(url)
}

function expire() {
  return new Promise<never>((_, reject) => setTimeout(reject, TIME_LIMIT, new Error('picture timed out')))
}
