import { Capacitor } from '@capacitor/core'

const WIDEST_PHONE = 600
const TOUCHES = { pointerdown: 'touchstart', pointermove: 'touchmove', pointerup: 'touchend' }

/** A packaged app also runs on tablets, and fills them. */
export function isWiderThanPhone() {
  return !Capacitor.isNativePlatform() && window.top === window && innerWidth > WIDEST_PHONE
}

/** In the frame the mouse is the finger that moves pickers and lists. */
export function letMouseTouch() {
  let target: EventTarget | null = null

  function touch({ type, pointerType, target: hit, clientX, clientY, pageX, pageY }: PointerEvent) {
    if (pointerType !== 'mouse') return
    if (type === 'pointerdown') target = hit
    const finger = { identifier: 0, target, clientX, clientY, pageX, pageY }
    const touches = type === 'pointerup' ? [] : [finger]
    const event = new Event(TOUCHES[type as keyof typeof TOUCHES], { bubbles: true, cancelable: true })
    target?.dispatchEvent(Object.assign(event, { touches, targetTouches: touches, changedTouches: [finger] }))
    if (type === 'pointerup') target = null
  }

  for (const name of Object.keys(TOUCHES) as (keyof typeof TOUCHES)[]) addEventListener(name, touch, true)
}

export function showPhoneFrame() {
  const phone = document.createElement('iframe')
  phone.src = `${location.pathname}${location.search}${location.hash}`
  phone.title = '朗跃'
  phone.allow = 'geolocation; clipboard-write'
  phone.style.cssText = `
    position: fixed; inset: 0; box-sizing: content-box; width: 390px; height: min(844px, 96vh); margin: auto;
    border: 10px solid #111; border-radius: 48px; background: #fff; box-shadow: 0 24px 80px rgb(0 0 0 / 28%)`
  document.body.style.cssText = 'margin: 0; background: #e4e8ea'
  document.body.append(phone)
}
