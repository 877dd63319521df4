import { Capacitor, registerPlugin } from '@capacitor/core'
import { forTap, statusBarHeight } from '@/host'

interface SystemPlugin {
  /** In bytes. */
  getCacheSize: () => Promise<{ size: number }>
  clearCache: () => Promise<void>
  openSettings: () => Promise<void>
}

const system = registerPlugin<SystemPlugin>('System', { web: () => forTap(import('./standIn/system')) })

/** Lengths in pixels. */
export function getSystemInfo() {
  return {
    osName: osName(),
    statusBarHeight: statusBarHeight(),
    windowWidth: innerWidth,
    windowHeight: innerHeight,
  }
}

/** "iPhone", "Pixel 7", "Macintosh": as the web view names the device. */
export function deviceModel() {
  const [system = '', version = '', model = ''] = /\((.*?)\)/.exec(navigator.userAgent)?.[1]?.split('; ') ?? []
  if (version.startsWith('Android')) return model
  // An iPad passes itself off as a Mac, which has no touch screen.
  return system === 'Macintosh' && navigator.maxTouchPoints > 1 ? 'iPad' : system
}

/** A desktop client. A browser on a desk shows the app as on a phone. */
export function isDesktop() {
  return Capacitor.isNativePlatform() && !osName()
}

function osName() {
  if (/android/i.test(navigator.userAgent)) return 'android'
  return /iPhone|iPad/.test(deviceModel()) ? 'ios' : ''
}

/** An iPhone would zoom into a field with small words. Fingers zoom there all the same; elsewhere they could not. */
export function preventFieldZoom() {
  if (osName() !== 'ios') return
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]')!
  viewport.content += ', maximum-scale=1'
}

/** What the app keeps of pictures and pages, in bytes. */
export const getCacheSize = async () => (await system.getCacheSize()).size

export const clearCache = () => system.clearCache()

/** The phone's own page of this app's permissions. */
export const openAppSettings = () => system.openSettings()

/** Hands an address to the app that serves it. Rejects when there is none. */
export async function openUrl(url: string) {
  if (!Capacitor.isNativePlatform() && !/^https?:/.test(url)) throw new Error(`no app for ${url}`)
  if (!window.open(url, '_system')) throw new Error(`${url} did not open`)
}
