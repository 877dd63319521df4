import { OrderBook } from '../orders'
import { Sessions } from '../sessions'
import { createUsers } from './users'

export interface Message {
  phone: string
  text: string
  time: number
}

export type World = ReturnType<typeof createWorld>

/** Everything that the stand-in server knows. */
export function createWorld(now: () => number) {
  const users = createUsers()
  return {
    now,
    users,
    sessions: new Sessions(users.map(({ userId }) => userId)),
    orders: new OrderBook(now),
    /** The text messages that were sent, latest last. */
    messages: [] as Message[],
  }
}
