import type { WeChatUser } from './login'
import { getStorage } from './storage'

declare module './storage' {
  interface Stored {
    simulatedPhone: SimulatedPhone
  }
}

/** How the stand-in phone behaves; what is absent works as on a good phone. */
export interface SimulatedPhone {
  permissions?: Record<string, boolean>
  /** false: the phone cannot; a number: the provider's result code. */
  oneKeyLogin?: boolean | number
  /** The number of the phone's card. */
  phoneNumber?: string
  /** Who uses WeChat on the phone; false: it is not installed. */
  weChat?: WeChatUser | false
  /** false: nothing can be sent to a WeChat chat. */
  share?: boolean
  /** false: no other mini program opens. */
  miniProgram?: boolean
  /** false: no bank is recognised by the number of a card. */
  bankCard?: boolean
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
  const phone = getStorage('simulatedPhone')
  return typeof phone === 'object' ? (phone ?? {}) : {}
}
