import { type Ref, onActivated, onMounted, watch } from 'vue'

/** Brings the chosen entry into the middle of a row that scrolls sideways: whenever it is shown, and as `follow` changes. */
export function useChosenInSight(strip: Readonly<Ref<HTMLElement | null>>, follow: () => unknown) {
  function show() {
    const chosen = strip.value?.querySelector<HTMLElement>('[aria-selected=true], [aria-pressed=true]')
    if (chosen) strip.value!.scrollLeft = chosen.offsetLeft - (strip.value!.clientWidth - chosen.offsetWidth) / 2
  }

  onMounted(show)
  onActivated(show)
  watch(follow, show, { flush: 'post' })
}
