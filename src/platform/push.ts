import { registerPlugin } from '@capacitor/core'
import { simulatedPhone } from './simulatedPhone'

interface PushMessage {
  type: 'click' | 'receive'
  payload?: { activityId?: number | string }
}

interface PushChannel {
  id: string
  description: string
  importance: number
  lights: boolean
  vibration: boolean
  /** Visibility on the lock screen. */
  visibility: number
}

interface PushPlugin {
  getClientId: () => Promise<{ id: string }>
  createChannel: (channel: PushChannel) => Promise<void>
  listChannels: () => Promise<{ channels: PushChannel[] }>
  addListener: (event: 'message', handler: (message: PushMessage) => void) => Promise<unknown>
}

const channels: PushChannel[] = []

const push = registerPlugin<PushPlugin>('Push', {
  web: {
    async getClientId() {
      const id = simulatedPhone().pushClientId
      if (!id) throw new Error('no push service')
      return { id }
    },
    createChannel: async (channel) => void channels.push(channel),
    listChannels: async () => ({ channels }),
    // A browser receives no push messages: demonstrations and tests send them as "pushmessage" events of the window.
    async addListener(_event, handler) {
      addEventListener('pushmessage', (event) => handler((event as CustomEvent<PushMessage>).detail))
    },
  } satisfies PushPlugin,
})

/** The device's push client id; rejects when the phone has no push service. */
export const getPushClientId = async () => (await push.getClientId()).id

export const onPushMessage = (handler: (message: PushMessage) => void) => void push.addListener('message', handler)

export const createPushChannel = (channel: PushChannel) => push.createChannel(channel)

export const listPushChannels = async () => (await push.listChannels()).channels
