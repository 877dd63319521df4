import { type Ref, computed, ref } from 'vue'
import { statusBarHeight, usePageWindow } from '@/host'
import { useTimers } from '@/libs/timers'
import type { Activity } from '../mixins/activityDetails'

const HEADER_HEIGHT = 40
/** The scroll offset, below the status bar, from which the header has a ground of its own. */
const HEADER_EDGE = HEADER_HEIGHT + 10
/** How long after the last scroll event a scroll counts as over. */
const REST = 100

const SECTIONS = [
  { name: '活动描述', value: 1, selector: '#actityDescDom' },
  { name: '俱乐部评价', value: 2, selector: '#clubEvaluate' },
  { name: '教练推荐', value: 3, selector: '#coachRecommend' },
]

export type SectionTab = (typeof SECTIONS)[number]

/** The tabs that lead to the sections of the page and follow its scrolling, and the colours of the header above them. */
export function useSectionTabs(activity: Activity, scroller: Readonly<Ref<HTMLElement | null>>) {
  const pageWindow = usePageWindow()
  const timers = useTimers()
  const statusBar = statusBarHeight()
  const isTopBg = ref(false)
  const currentDecTab = ref(1)
  let endClick: (() => void) | undefined

  const isOfClub = computed(() => activity.details.organizeType === 0)
  const decTabList = computed(() => SECTIONS.filter(({ value }) => value !== 2 || isOfClub.value))

  /** Where the section begins at this moment: what is above it grows and shrinks. */
  function offsetOf({ selector }: SectionTab) {
    const section = scroller.value?.querySelector(selector)
    if (!section) return Infinity
    const tabBar = scroller.value!.querySelector('#tabDom')!
    const top = section.getBoundingClientRect().top - scroller.value!.getBoundingClientRect().top
    return top + scroller.value!.scrollTop - tabBar.clientHeight - statusBar - HEADER_EDGE
  }

  function changeCurrentDecTab(tab: SectionTab) {
    currentDecTab.value = tab.value
    holdTab()
    scroller.value?.scrollTo({ top: offsetOf(tab) + 1, behavior: 'smooth' })
  }

  /** The way to a chosen section leads past others, which are not to be marked. */
  function holdTab() {
    endClick?.()
    endClick = timers.after(REST, () => (endClick = undefined))
  }

  function onScroll() {
    const { scrollTop } = scroller.value!
    colourHeader(scrollTop > statusBar + HEADER_EDGE)
    if (endClick) return holdTab()
    const passed = decTabList.value.findLast((tab) => offsetOf(tab) <= scrollTop)
    currentDecTab.value = passed?.value ?? 1
  }

  function colourHeader(isFilled: boolean) {
    if (isFilled === isTopBg.value) return
    isTopBg.value = isFilled
    pageWindow.setColors({ front: isFilled ? 'black' : 'white', background: '#ffffff' })
  }

  return { isTopBg, currentDecTab, decTabList, changeCurrentDecTab, onScroll, tabBarTop: statusBar + HEADER_HEIGHT + 5 }
}
