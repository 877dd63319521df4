import type { Id } from '@/common/request'
import { getStorage, setStorage } from '@/platform/storage'

/**
 * An order that may be paid while nobody knows it yet. It outlives the app, which a phone may drop behind the payment
 * app, and a sign-out. So it holds ids only: no names, no identity numbers.
 */
export interface OrderNote {
  userId?: Id
  kind: string
  /** The record that is paid for. */
  subject: Id
  /** Whom the order concerns beside the user. */
  people: Id[]
  /** None while the reply to the order is missing. */
  orderSn?: string
  /** How the user stood before the order, as text. */
  standing: string
  /**
   * - sent: the reply to the order got lost
   * - open: the provider said nothing
   * - reported: the provider says that it is paid
   * - cancelled: the server has not been told yet
   */
  state: 'sent' | 'open' | 'reported' | 'cancelled'
  at: number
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

const stored = () => (getStorage(KEY) ?? []).filter(({ at }) => Date.now() - at < LIFETIME)

const isOf = (purchase: Purchase) => (note: OrderNote) =>
  note.kind === purchase.kind && String([note.userId, note.subject]) === String([purchase.userId, purchase.subject])

export const findNote = (purchase: Purchase) => stored().find(isOf(purchase))

export function dropNote(purchase: Purchase) {
  setStorage(
    KEY,
    stored().filter((note) => !isOf(purchase)(note)),
  )
}

export function keepNote(note: Omit<OrderNote, 'at'>) {
  dropNote(note)
  setStorage(KEY, [...stored(), { ...note, at: Date.now() }])
}
