import { shallowRef } from 'vue'

interface Point {
  x: number
  y: number
}

/** Where the user touched the screen last. */
let finger: Point | undefined
let end = 0
let timer: ReturnType<typeof setTimeout> | undefined

/** What takes the taps there; elsewhere the user can go on at once. */
export const shield = shallowRef<Point>()

/**
 * Keeps what comes to lie under the finger from taking the second of two quick taps. Pages, popups and questions call
 * it themselves; who calls for longer holds it up longer, unless the user taps elsewhere.
 */
export function shieldTap(time = 600) {
  end = Math.max(end, performance.now() + time)
  shield.value = finger
  clearTimeout(timer)
  timer = setTimeout(lift, end - performance.now())
}

function lift() {
  end = 0
  shield.value = undefined
}

function noteFinger({ clientX, clientY, target }: PointerEvent) {
  if (target instanceof Element && target.matches('.tap-shield')) return
  finger = { x: clientX, y: clientY }
  lift()
}

addEventListener('pointerdown', noteFinger, { capture: true, passive: true })
