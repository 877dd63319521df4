import { whenIdle } from '@/host'

/**
 * Loads pictures that a page will need later, when there may be no network any more: halls have bad reception. The
 * browser keeps a picture as long as somebody holds it, here as long as the page.
 */
export function usePreparedPictures() {
  const held = new Map<string, HTMLImageElement>()

  return async (urls: string[]) => {
    await whenIdle()
    for (const url of urls.filter((url) => !held.has(url))) {
      const picture = new Image()
      picture.onerror = () => held.delete(url)
      picture.src = url
      held.set(url, picture)
    }
  }
}
