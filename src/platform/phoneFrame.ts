/*
 * Decides whether a browser window is too wide for the app and, if so, can show the same address
 * inside a phone-sized iframe.
 */
import { Capacitor } from '@capacitor/core'

const WIDEST_PHONE = 600

/** A packaged app also runs on tablets, and fills them. */
export function isWiderThanPhone() {
  // Inside the iframe window.top is another window, so the app loaded there does not frame itself
  // again.
  return !Capacitor.isNativePlatform() && window.top === window && innerWidth > WIDEST_PHONE
}

export function showPhoneFrame() {
  const phone = document.createElement('iframe')
  phone.src = location.href
  phone.title = '朗跃'
  phone.allow = 'geolocation; clipboard-write'
  // Runs at each load of the iframe, since a reloaded page has lost its listeners.
  phone.onload = async () => {
    const { useMouseAsFinger } = await import('./mouseFinger')
    useMouseAsFinger(phone.contentWindow!)
  }
  phone.style.cssText = `
    position: fixed; inset: 0; box-sizing: content-box; width: 390px; height: min(844px, 96vh); margin: auto;
    border: 10px solid #111; border-radius: 48px; background: #fff; box-shadow: 0 24px 80px rgb(0 0 0 / 28%)`
  document.body.style.cssText = 'margin: 0; background: #e4e8ea'
  document.body.append(phone)
}
