import { createEmitter } from '@/host'

/** The events between pages: the receiving page and an action, and what they carry. */
export interface AppEvents {
  /** The groups of an activity were made anew. */
  activity_details_updateDate: undefined
}

export const events = createEmitter<AppEvents>()
