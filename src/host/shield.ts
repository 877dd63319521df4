import { shallowRef } from 'vue'

interface Point {
  x: number
  y: number
}

/** Where the user touched the screen last. */
let finger: Point | undefined
let longest = 0
let frame = 0
let timer: ReturnType<typeof setTimeout> | undefined

/** What takes the taps there; elsewhere the user can go on at once. */
export const shield = shallowRef<Point>()

/**
 * Keeps what comes to lie under the finger from taking the second of two quick taps. Pages, popups, questions and steps
 * of a form call it themselves; who calls for longer holds it up longer, unless the user taps elsewhere.
 */
export function shieldTap(time = 600) {
  longest = Math.max(longest, time)
  shield.value = finger
  cancelAnimationFrame(frame)
  clearTimeout(timer)
  // Counted from when the user sees it: a slow phone may still be drawing.
  frame = requestAnimationFrame(() => (timer = setTimeout(lift, longest)))
}

function lift() {
  longest = 0
  shield.value = undefined
}

function noteFinger({ clientX, clientY, target }: PointerEvent) {
  if (target instanceof Element && target.matches('.tap-shield')) return
  finger = { x: clientX, y: clientY }
  lift()
}

addEventListener('pointerdown', noteFinger, { capture: true, passive: true })
