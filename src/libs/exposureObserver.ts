import type { ComponentPublicInstance } from 'vue'
import { getCurrentPages } from '@/host'

type Owner = ComponentPublicInstance | null

interface Margins {
  /** Pixels; a negative margin shrinks the area in which an element counts as seen. */
  top?: number
  bottom?: number
}

/**
 * Calls back each time an element that matches `selector` comes into view. Watches the elements that are there when
 * it starts, within the given component or else within the page on top.
 */
export class ExposureObserver {
  private observer?: IntersectionObserver

  constructor(
    private readonly selector: string,
    private readonly callback: (sighting: IntersectionObserverEntry) => void,
    component?: Owner,
    private readonly margins: Margins = {},
  ) {
    this.init(component)
  }

  init(component?: Owner) {
    const { top = 0, bottom = 0 } = this.margins
    const observer = new IntersectionObserver(
      (sightings) => sightings.filter((sighting) => sighting.intersectionRatio > 0).forEach(this.callback),
      {
        // Without a root a framed page would be measured against the window around its frame.
        root: document,
        rootMargin: `${top}px 0px ${bottom}px`,
        // At 0, an element that first only touches the edge is never reported as seen.
        threshold: 0.0001,
      },
    )
    for (const element of areaOf(component).querySelectorAll(this.selector)) observer.observe(element)
    this.observer = observer
  }

  disconnect() {
    this.observer?.disconnect()
  }

  /** Watches the elements that are there now. Disconnect first, unless the earlier ones are still of interest. */
  reInit(component?: Owner) {
    this.init(component)
  }
}

function areaOf(component?: Owner): ParentNode {
  const element = component ? (component.$el as Node) : getCurrentPages().at(-1)?.scroller.value
  // A component without a single root element starts with a text node.
  return element instanceof Element ? element : (element?.parentElement ?? document)
}
