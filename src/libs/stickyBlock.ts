import { type Ref, computed, shallowRef, watch } from 'vue'
import { onPageScroll, usePageWindow } from '@/host'

/**
 * The block of strips and filters that stops below the page's header while the list runs on: `position: sticky`, with
 * the header's height as `top`. It stands first in its parent, whose place tells where the block rests.
 */
export function useStickyBlock(block: Readonly<Ref<HTMLElement | null>>) {
  const pageWindow = usePageWindow()
  const height = shallowRef(0)
  /** The block has reached the header, which then takes a white ground. */
  const pageHeaderBgIsWhite = shallowRef(false)

  const pageHeaderHeight = () => (block.value ? parseFloat(getComputedStyle(block.value).top) : 0)
  /** How far the page has scrolled when the block reaches the header. */
  const ceilingTop = () => Math.ceil((block.value?.parentElement?.offsetTop ?? 0) - pageHeaderHeight())

  watch(block, (element, _, onCleanup) => {
    if (!element) return
    const observer = new ResizeObserver(() => (height.value = element.offsetHeight))
    observer.observe(element)
    onCleanup(() => observer.disconnect())
  })

  onPageScroll((scrollTop) => {
    pageHeaderBgIsWhite.value = scrollTop > 0 && Math.ceil(scrollTop) >= ceilingTop()
  })

  const scrollToBlock = (duration?: number) => pageWindow.scrollTo(ceilingTop(), duration)

  return {
    pageHeaderBgIsWhite,
    /** Where a pop below the block starts. */
    filtersPopTop: computed(() => height.value && pageHeaderHeight() + height.value),
    scrollToBlock,
    scrollToTop: () => pageWindow.scrollTo(0, 200),
  }
}
