import { type Ref, nextTick, reactive, ref } from 'vue'
import { statusBarHeight, usePageWindow } from '@/host'
import { useTimers } from '@/libs/timers'

const HEADER_HEIGHT = 40
/** The scroll offset, below the status bar, from which the header has a ground of its own. */
const HEADER_EDGE = HEADER_HEIGHT + 10
/** How long after the last scroll event a scroll counts as over. */
const REST = 100
/** How near the end of the page the next entries of its last list are loaded. */
const END = 50

const SECTIONS = [
  { name: '活动描述', value: 1, selector: '#actityDescDom' },
  { name: '俱乐部评价', value: 2, selector: '#clubEvaluate' },
  { name: '教练推荐', value: 3, selector: '#coachRecommend' },
]

export type SectionTab = (typeof SECTIONS)[number]

interface Options {
  scroller: Readonly<Ref<HTMLElement | null>>
  onEnd: () => unknown
}

/** The tabs that lead to the sections of the page and follow its scrolling, and the colours of the header. */
export function useSectionTabs({ scroller, onEnd }: Options) {
  const pageWindow = usePageWindow()
  const timers = useTimers()
  const statusBar = statusBarHeight()
  const isTopBg = ref(false)
  const decTabList = ref<SectionTab[]>([])
  const currentDecTab = ref(1)
  let endClick: (() => void) | undefined

  const find = (selector: string) => scroller.value?.querySelector(selector)

  /** What is organised by a person has no evaluations, and no tab for them. */
  async function initTab() {
    await nextTick()
    decTabList.value = SECTIONS.filter(({ selector }) => find(selector))
  }

  /** Where the section begins at this moment: what is above it grows and shrinks. */
  function offsetOf({ selector }: SectionTab) {
    const top = find(selector)!.getBoundingClientRect().top - scroller.value!.getBoundingClientRect().top
    return top + scroller.value!.scrollTop - find('#tabDom')!.clientHeight - statusBar - HEADER_EDGE
  }

  function changeCurrentDecTab(tab: SectionTab) {
    currentDecTab.value = tab.value
    holdTab()
    scroller.value!.scrollTo({ top: offsetOf(tab) + 1, behavior: 'smooth' })
  }

  /** The way to a chosen section leads past others, which are not to be marked. */
  function holdTab() {
    endClick?.()
    endClick = timers.after(REST, () => (endClick = undefined))
  }

  function onScroll() {
    const { scrollTop, scrollHeight, clientHeight } = scroller.value!
    colourHeader(scrollTop > statusBar + HEADER_EDGE)
    if (scrollHeight - clientHeight - scrollTop < END) onEnd()
    if (endClick) return holdTab()
    const passed = decTabList.value.findLast((tab) => offsetOf(tab) <= scrollTop)
    currentDecTab.value = passed?.value ?? 1
  }

  function colourHeader(isFilled: boolean) {
    if (isFilled === isTopBg.value) return
    isTopBg.value = isFilled
    pageWindow.setColors({ front: isFilled ? 'black' : 'white', background: '#ffffff' })
  }

  return reactive({
    isTopBg,
    decTabList,
    currentDecTab,
    initTab,
    changeCurrentDecTab,
    onScroll,
    /** Where the bar of the tabs stays. */
    top: statusBar + HEADER_HEIGHT + 5,
  })
}

export type SectionTabs = ReturnType<typeof useSectionTabs>
