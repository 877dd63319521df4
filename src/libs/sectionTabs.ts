import { type Ref, nextTick, reactive, ref } from 'vue'
import { statusBarHeight } from '@/host'
import { HEADER_HEIGHT } from './pageScroll'
import { useTimers } from './timers'

/** Between the strip of tabs and the section under it. */
const GAP = 5
/** How long after the last scroll event a scroll counts as over. */
const REST = 100
/** By how many pixels a scroll may miss its section. */
const CLOSE = 2

interface Section<Value> {
  name: string
  value: Value
  /** Finds the section in the scroll area; one that is not there has no tab. */
  selector: string
}

/** The tabs that lead to the sections of a page and follow its scrolling. */
export function useSectionTabs<Value extends string | number>(
  scroller: Readonly<Ref<HTMLElement | null | undefined>>,
  sections: readonly Section<Value>[],
) {
  const timers = useTimers()
  const top = statusBarHeight() + HEADER_HEIGHT
  const shown = ref([]) as Ref<Section<Value>[]>
  const current = ref(sections[0]!.value) as Ref<Value>
  let endClick: (() => void) | undefined
  /** The chosen section, until the user scrolls himself. */
  let target: Section<Value> | undefined

  const find = (selector: string) => scroller.value?.querySelector(selector)

  /** To be called when sections may have come or gone. */
  async function refresh() {
    await nextTick()
    shown.value = sections.filter(({ selector }) => find(selector))
  }

  /** Where the section begins at this moment: what is above it grows and shrinks. */
  function offsetOf({ selector }: Section<Value>) {
    const area = scroller.value!
    const start = (find(selector)?.getBoundingClientRect().top ?? 0) - area.getBoundingClientRect().top
    return start + area.scrollTop - (find('.section-tabs')?.clientHeight ?? 0) - top - GAP
  }

  function open(value: Value) {
    const section = shown.value.find((entry) => entry.value === value)
    if (!section) return
    current.value = value
    target = section
    const area = scroller.value!
    for (const type of ['touchstart', 'wheel']) area.addEventListener(type, letGo, { once: true, passive: true })
    area.addEventListener('load', holdPlace, { capture: true })
    approach(section)
  }

  const letGo = () => (target = undefined)
  const holdPlace = () => target && holdTab()

  /** Pictures that load on the way, or later, move the section: once all rests, it is looked for again. */
  function approach(section: Section<Value>) {
    const { scrollTop, clientHeight, scrollHeight } = scroller.value!
    const place = Math.min(offsetOf(section) + 1, scrollHeight - clientHeight)
    if (Math.abs(place - scrollTop) <= CLOSE) return
    holdTab()
    scroller.value!.scrollTo({ top: place, behavior: 'smooth' })
  }

  /** The way to a chosen section leads past others, which are not to be marked. */
  function holdTab() {
    endClick?.()
    endClick = timers.after(REST, () => {
      endClick = undefined
      if (target) approach(target)
      else follow()
    })
  }

  /** To be called as the area scrolls. */
  function follow() {
    if (endClick) return holdTab()
    const { scrollTop, clientHeight, scrollHeight } = scroller.value!
    // A short last section never reaches the tabs.
    const isAtEnd = scrollTop > 0 && scrollTop + clientHeight >= scrollHeight - 1
    const section = shown.value.findLast((one) => isAtEnd || offsetOf(one) <= scrollTop)
    current.value = section?.value ?? sections[0]!.value
  }

  return reactive({ top, shown, current, refresh, open, follow })
}
