import { whenIdle } from '@/host'

/**
 * Loads pictures that a page will need later, when there may be no network any more: halls have bad reception. The
 * browser keeps a picture as long as somebody holds it, here as long as the page.
 */
export function usePreparedPictures() {
  const held: HTMLImageElement[] = []

  return async (urls: string[]) => {
    await whenIdle()
    for (const url of urls) {
      const picture = new Image()
      picture.src = url
      held.push(picture)
    }
  }
}
