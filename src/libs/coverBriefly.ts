import { usePageEntry } from '@/host'
import { previewImage } from '@/platform/media'

/**
 * For what covers a page only briefly, such as a preview or a payment sheet: the page does not reload on its return.
 * The page exposes `isRefresh` for it; pages without one just return.
 */
export function useBriefCover() {
  const { page } = usePageEntry()

  async function coverBriefly<Answer>(open: () => Promise<Answer>) {
    page.isRefresh = false
    try {
      return await open()
    } finally {
      // Nothing may have opened, and then no return spends the mark.
      page.isRefresh = true
    }
  }

  return {
    coverBriefly,
    preViewImage: (urls: string[], index = 0) => coverBriefly(() => previewImage(urls, index)),
  }
}
