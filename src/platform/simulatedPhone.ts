import { getStorage } from './storage'

/** How the stand-in phone behaves; what is absent works as on a good phone. */
export interface SimulatedPhone {
  permissions?: Record<string, boolean>
  oneKeyLogin?: boolean
  pushClientId?: string
  scene?: number
  /**
   * What the payment provider answers without asking the user.
   * silent: success, but the server learns nothing of it. noAnswer: the phone comes back without a word.
   */
  payment?: 'success' | 'fail' | 'cancel' | 'silent' | 'noAnswer'
  position?: { latitude: number; longitude: number } | null
}

export function simulatedPhone(): SimulatedPhone {
  const phone = getStorage<SimulatedPhone>('simulatedPhone')
  return phone !== null && typeof phone === 'object' ? phone : {}
}
