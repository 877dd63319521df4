import type { Id } from '@/common/request'
import { getStorage, setStorage } from '@/platform/storage'

/**
 * An order that the server has not decided. It outlives the app, which a phone may drop behind the payment app, and a
 * sign-out. So it holds ids only: no names, no identity numbers.
 */
export interface OrderNote {
  /** When it was placed; no two are the same. */
  at: number
  userId?: Id
  kind: string
  /** The record that is paid for. */
  subject: Id
  /** Whom or what it concerns beside that. */
  about: Id[]
  /** What was chosen of a top-up. */
  choice?: string
  /** The server takes the money by itself, and may still be at it. */
  isCharged?: boolean
  /** None while the reply to the order is missing. */
  orderSn?: string
  /** What the user had of this kind before the order. */
  traces: string[]
  /**
   * - sent: the reply to the order got lost
   * - silent: the provider said nothing
   * - reported: the provider says that it is paid
   * - told: so does the app, on the provider's word
   * - cancelled: the provider says that it is not paid
   */
  state: 'sent' | 'silent' | 'reported' | 'told' | 'cancelled'
}

declare module '@/platform/storage' {
  interface Stored {
    openOrders: OrderNote[]
  }
}

const KEY = 'openOrders'
/** A server that never decides must not keep anybody from buying for good. */
const LIFETIME = 24 * 60 * 60 * 1000

type Purchase = Pick<OrderNote, 'userId' | 'kind' | 'subject'>

let latest = 0

const stored = () => (getStorage(KEY) ?? []).filter(({ at }) => Date.now() - at < LIFETIME)

/** The orders of a purchase that are not decided, the oldest first. */
export const notesOf = ({ userId, kind, subject }: Purchase) =>
  stored().filter((note) => String([note.userId, note.kind, note.subject]) === String([userId, kind, subject]))

export function newNote(note: Omit<OrderNote, 'at'>): OrderNote {
  latest = Math.max(latest + 1, Date.now())
  return keepNote({ ...note, at: latest })
}

export function keepNote(note: OrderNote) {
  setStorage(KEY, [...withoutNote(note), note])
  return note
}

export function dropNote(note: OrderNote) {
  setStorage(KEY, withoutNote(note))
}

const withoutNote = ({ at }: OrderNote) => stored().filter((note) => note.at !== at)
