import { Capacitor } from '@capacitor/core'
import { simulatedPhone } from './simulatedPhone'

export interface Position {
  latitude: number
  longitude: number
}

/** A phone may need to find its satellites first. */
const TIME_LIMIT = { phone: 10_000, browser: 1000 }
/** Where the demonstration phone stands when the browser gives no position: 黄龙体育中心, 杭州. */
const DEMONSTRATION_PLACE: Position = { latitude: 30.2671, longitude: 120.1302 }

/** The phone's position in gcj02 coordinates; rejects when there is none. */
export async function getPosition(): Promise<Position> {
  if (Capacitor.isNativePlatform()) return measurePosition(TIME_LIMIT.phone)
  const { position } = simulatedPhone()
  if (position === null) throw new Error('no position')
  return position ?? (await browserPosition().catch(() => DEMONSTRATION_PLACE))
}

/** Asks only where the user has allowed it before: the demonstration starts without questions. */
async function browserPosition() {
  const status = await navigator.permissions.query({ name: 'geolocation' })
  if (status.state !== 'granted') throw new Error('not granted')
  return measurePosition(TIME_LIMIT.browser)
}

async function measurePosition(timeout: number): Promise<Position> {
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(resolve, reject, { timeout })
  })
  const { default: gcoord } = await import('gcoord')
  const [longitude, latitude] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02)
  return { latitude, longitude }
}
