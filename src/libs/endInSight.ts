import { type Ref, onMounted, onScopeDispose, watch } from 'vue'

/** How far before the end the next rows are asked for, so that scrolling never stops. */
const LOOKAHEAD = '900px'

/**
 * Asks for more when the end of a list comes near the visible part of whatever scrolls it, and again after each page
 * (`isGrowing` tells) that was too short to push it away.
 */
export function useEndInSight(
  end: Readonly<Ref<HTMLElement | null>>,
  isGrowing: Readonly<Ref<boolean>>,
  loadMore: () => unknown,
) {
  let observer: IntersectionObserver | undefined

  onMounted(() => {
    observer = new IntersectionObserver(([entry]) => entry!.isIntersecting && loadMore(), {
      root: scrollerOf(end.value!.parentElement),
      rootMargin: `0px 0px ${LOOKAHEAD}`,
    })
    observer.observe(end.value!)
  })
  onScopeDispose(() => observer?.disconnect())

  // An observer tells of changes only: watching anew makes it look again.
  watch(
    isGrowing,
    () => {
      if (isGrowing.value || !observer || !end.value) return
      observer.unobserve(end.value)
      observer.observe(end.value)
    },
    { flush: 'post' },
  )
}

/** The element that scrolls what stands in this one. */
export function scrollerOf(element: HTMLElement | null): HTMLElement | null {
  if (!element || /auto|scroll/.test(getComputedStyle(element).overflowY)) return element
  return scrollerOf(element.parentElement)
}
