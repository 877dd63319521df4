import { ref, shallowRef } from 'vue'
import { onPageScroll, usePageWindow } from '@/host'
import { useTimers } from '@/libs/timers'

interface FilterPopsOptions {
  /** Brings the filter bar to its place below the page's header. */
  bringUp: () => Promise<void>
  /** How long the page then rests before a pop opens, in milliseconds. */
  restTime: number
  close: () => void
}

/** The pops below a filter bar. The page stands still while one is open; if it scrolls all the same, the pop closes. */
export function useFilterPops({ bringUp, restTime, close }: FilterPopsOptions) {
  const pageWindow = usePageWindow()
  const timers = useTimers()
  const showEraPop = shallowRef(false)
  /** Which filter was tapped last. */
  const openFilterType = ref<number>()
  let latestTap = 0
  /** Where the page stood when the pop opened: it may still report the scroll that brought the bar up. */
  let openedAt = 0

  const isOpenFor = (kind: number) => showEraPop.value && openFilterType.value === kind

  /** Of several quick taps the last one counts. One on the filter whose pop is open closes it. */
  async function openBelowBar(kind: number, open: () => void) {
    const tap = ++latestTap
    if (isOpenFor(kind)) return close()
    openFilterType.value = kind
    await bringUp()
    timers.after(restTime, () => tap === latestTap && open())
  }

  function filterPopChange({ show }: { show: boolean }) {
    showEraPop.value = show
    openedAt = pageWindow.scroller?.scrollTop ?? 0
    pageWindow.lockScroll(show)
  }

  onPageScroll((scrollTop) => showEraPop.value && scrollTop !== openedAt && close())

  return { isOpenFor, openBelowBar, filterPopChange }
}
