import { createEmitter } from '@/host'

/** The events between pages: the receiving page and an action, and what they carry. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface AppEvents {}

export const events = createEmitter<AppEvents>()
