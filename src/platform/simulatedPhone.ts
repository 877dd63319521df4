import { getStorage } from './storage'

/** How the stand-in phone behaves; what is absent works as on a good phone. */
export interface SimulatedPhone {
  permissions?: Record<string, boolean>
  oneKeyLogin?: boolean
  pushClientId?: string
  scene?: number
  /** What the payment provider answers without asking: for demonstrations. */
  payment?: 'success' | 'fail' | 'cancel' | 'silent'
  position?: { latitude: number; longitude: number } | null
}

export function simulatedPhone(): SimulatedPhone {
  const phone = getStorage<SimulatedPhone>('simulatedPhone')
  return phone !== null && typeof phone === 'object' ? phone : {}
}
