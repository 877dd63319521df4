import { simulatedPhone } from './simulatedPhone'

export interface PushMessage {
  type: 'click' | 'receive'
  payload?: { activityId?: number | string }
}

export interface PushChannel {
  id: string
  description: string
  importance: number
  lights: boolean
  vibration: boolean
  /** Visibility on the lock screen. */
  visibility: number
}

const channels: PushChannel[] = []

/** The device's push client id; rejects when the phone has no push service. */
export async function getPushClientId(): Promise<string> {
  const id = simulatedPhone().pushClientId
  if (!id) throw new Error('no push service')
  return id
}

/** A browser receives no push messages: demonstrations and tests send them as "pushmessage" events of the window. */
export function onPushMessage(handler: (message: PushMessage) => void) {
  addEventListener('pushmessage', (event) => handler((event as CustomEvent<PushMessage>).detail))
}

export function createPushChannel(channel: PushChannel) {
  channels.push(channel)
}

export const listPushChannels = () => channels
