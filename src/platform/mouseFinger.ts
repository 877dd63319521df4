/** Pixels that the mouse may tremble in a click. */
const TREMBLE = 6

type Axis = 'X' | 'Y'

/**
 * Makes the mouse the finger on a phone that is shown on a desk: it pulls pickers and slides, and moves lists that
 * would otherwise know only the wheel.
 */
export function useMouseAsFinger(phone: Window) {
  let isInField = false
  phone.addEventListener('selectstart', (event) => isInField || event.preventDefault())
  phone.addEventListener('dragstart', (event) => event.preventDefault())
  phone.addEventListener('mousedown', (down) => {
    const target = down.target as Element
    isInField = Boolean(target.closest('input, textarea'))
    if (!down.button && !isInField) follow(phone, target, down)
  })
}

function follow(phone: Window, target: Element, down: MouseEvent) {
  let last = down
  let list: HTMLElement | undefined
  let axis: Axis | undefined

  function move(event: MouseEvent) {
    const ways = { X: event.clientX - down.clientX, Y: event.clientY - down.clientY }
    if (!axis) {
      if (Math.hypot(ways.X, ways.Y) < TREMBLE) return
      axis = Math.abs(ways.X) > Math.abs(ways.Y) ? 'X' : 'Y'
      list = findList(phone, target, axis)
      // A list that snaps would do so at every step.
      if (list) list.style.scrollSnapType = 'none'
    }
    const isLeftToList = send(target, 'touchmove', event)
    const way = axis === 'X' ? { left: last.clientX - event.clientX } : { top: last.clientY - event.clientY }
    if (isLeftToList) list?.scrollBy({ ...way, behavior: 'instant' })
    last = event
  }

  function end(event: MouseEvent) {
    phone.removeEventListener('mousemove', move)
    send(target, 'touchend', event)
    if (list) list.style.scrollSnapType = ''
    if (!axis) return
    const swallow = (click: Event) => click.stopPropagation()
    phone.addEventListener('click', swallow, { capture: true })
    setTimeout(() => phone.removeEventListener('click', swallow, { capture: true }))
  }

  send(target, 'touchstart', down)
  phone.addEventListener('mousemove', move)
  phone.addEventListener('mouseup', end, { once: true })
}

/** False when a control has taken the movement for itself. */
function send(target: Element, type: string, { clientX, clientY, pageX, pageY }: MouseEvent) {
  const touches = [{ identifier: 0, target, clientX, clientY, pageX, pageY }]
  const event = new Event(type, { bubbles: true, cancelable: true })
  const left = type === 'touchend' ? [] : touches
  return target.dispatchEvent(Object.assign(event, { touches: left, targetTouches: left, changedTouches: touches }))
}

function findList(phone: Window, from: Element, axis: Axis) {
  for (let element = from as HTMLElement | null; element; element = element.parentElement) {
    const isLonger =
      axis === 'X' ? element.scrollWidth > element.clientWidth : element.scrollHeight > element.clientHeight
    if (isLonger && /auto|scroll/.test(phone.getComputedStyle(element)[`overflow${axis}`])) return element
  }
}
