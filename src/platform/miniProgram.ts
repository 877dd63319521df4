import { registerPlugin } from '@capacitor/core'
import { forTap } from '@/host'

export interface MiniProgram {
  appId: string
  /** With its query, which reaches the program as it stands. */
  path?: string
  extraData?: Record<string, unknown>
  /** develop, trial or release; without it the phone's default. */
  envVersion?: string
  /** In a sheet above the page. */
  isHalfScreen?: boolean
}

export interface ServiceChat {
  url: string
  /** The id of the enterprise that answers. */
  corpId: string
}

type Return = { extraData?: Record<string, unknown> }

interface MiniProgramPlugin {
  open: (program: MiniProgram) => Promise<void>
  openChat: (chat: ServiceChat) => Promise<void>
  addListener: (event: 'return', handler: (back: Return) => void) => Promise<{ remove: () => Promise<void> }>
}

const programs = registerPlugin<MiniProgramPlugin>('MiniProgram', {
  web: () => forTap(import('./standIn/miniProgram')),
})

/** Ends when the program has opened; the user's return is the next show of the page. Rejects when it did not open. */
export const openMiniProgram = (program: MiniProgram) => programs.open(program)

/** Calls the handler with what the other program handed back, each time the user returns. Gives the way to stop. */
export function onMiniProgramReturn(handler: (extraData?: Record<string, unknown>) => void) {
  const listening = programs.addListener('return', ({ extraData }) => handler(extraData))
  return () => void listening.then(({ remove }) => remove())
}

/** The conversation with customer service. Rejects when it did not open. */
export const openCustomerServiceChat = (chat: ServiceChat) => programs.openChat(chat)
