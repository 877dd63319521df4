import { ref, watch } from 'vue'
import { onPageScroll, usePageWindow } from '@/host'

/** The box of a menu button that the phone lays over the page; a phone app has none. */
const MENUINFO = { width: 0, height: 0, top: 0, right: 0, bottom: 0, left: 0 }

/** Of a header that a page draws itself, below the status bar. */
export const HEADER_HEIGHT = 50

/** Whether the page has left its top, so that its own header takes a background. */
export function usePageScroll(threshold = MENUINFO.top + MENUINFO.height) {
  const isTopBg = ref(false)
  onPageScroll((scrollTop) => {
    isTopBg.value = scrollTop > threshold
  })
  return { isTopBg, MENUINFO }
}

/** The same for white marks on a picture: beyond the edge they turn black. */
export function useFillingHeader(edge: () => number) {
  const isFilled = ref(false)
  onPageScroll((scrollTop) => {
    isFilled.value = scrollTop > edge()
  })
  return isFilled
}

/** Time and battery lie on the ground of the page: black words on a light one. */
export function useStatusBarText(isLight: () => boolean) {
  const { colourText } = usePageWindow()
  watch(isLight, (value) => colourText(value ? 'black' : 'white'), { immediate: true })
}
