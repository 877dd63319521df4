import { simulatedPhone } from './simulatedPhone'

export interface Position {
  latitude: number
  longitude: number
}

const TIME_LIMIT = 1000
/** Where the demonstration phone stands when the browser gives no position: 黄龙体育中心, 杭州. */
const DEMONSTRATION_PLACE: Position = { latitude: 30.2671, longitude: 120.1302 }

/** The phone's position in gcj02 coordinates; rejects when there is none. */
export async function getPosition(): Promise<Position> {
  const { position } = simulatedPhone()
  if (position === null) throw new Error('no position')
  return position ?? (await browserPosition().catch(() => DEMONSTRATION_PLACE))
}

async function browserPosition(): Promise<Position> {
  const status = await navigator.permissions.query({ name: 'geolocation' })
  if (status.state !== 'granted') throw new Error('not granted')
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(resolve, reject, { timeout: TIME_LIMIT })
  })
  const { default: gcoord } = await import('gcoord')
  const [longitude, latitude] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02)
  return { latitude, longitude }
}
