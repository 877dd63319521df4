import type { PageResult } from '@/common/request'
import type { World } from './data'
import type { User } from './data/users'
import { distance, distanceText, type Point } from './distance'

/** One call of an operation, as its handler sees it. */
export interface Call {
  query: Query
  /** The signed-in user. */
  user?: User
  data: World
  /** The moment of the call, in milliseconds. */
  now: number
}

export type SignedInCall = Call & { user: User; token: string }

/** What an operation of src/api answers, where the record has no name of its own. */
export type ReplyOf<Operation extends (record: never) => unknown> = NonNullable<Awaited<ReturnType<Operation>>>

/** How an operation is called: its method, and its path behind the prefix of its part of the platform. */
export type Address = `${'GET' | 'POST'} /${'vorti' | 'store/api' | 'match/api'}/${string}`

/** What a handler returns is the reply's `result`; commands return nothing. */
export interface Operations {
  /** For everybody. */
  open(address: Address, handler: (call: Call) => unknown): void
  /** For signed-in users; others are answered with code 403. */
  signedIn(address: Address, handler: (call: SignedInCall) => unknown): void
}

export class Failure extends Error {
  constructor(
    message: string,
    readonly code: number,
  ) {
    super(message)
  }
}

/** Ends the call with a message for the user. */
export function fail(message: string, code = 500): never {
  throw new Failure(message, code)
}

/** What was sent: the query of the address and the JSON body as one record. */
export class Query {
  constructor(private readonly values: Record<string, unknown>) {}

  /** "" when missing. */
  text(name: string) {
    const value = this.values[name]
    return value === undefined || value === null ? '' : String(value)
  }

  /** Undefined when missing, empty or not a number. */
  number(name: string) {
    const text = this.text(name).trim()
    const value = Number(text)
    return text && Number.isFinite(value) ? value : undefined
  }

  /** True for true, 1 and "1". */
  flag(name: string) {
    return ['true', '1'].includes(this.text(name))
  }

  /** A list, sent as such or as a text joined by ",". */
  texts(name: string) {
    const value = this.values[name]
    return (Array.isArray(value) ? value.map(String) : this.text(name).split(',')).filter((text) => text !== '')
  }

  numbers(name: string) {
    return this.texts(name).map(Number).filter(Number.isFinite)
  }

  /** The whole record, for operations that store what they are sent. */
  record<Sent extends object>() {
    return { ...this.values } as Partial<Sent>
  }
}

/** The page of a list that the query asks for. */
export function pageOf<Item>(items: Item[], query: Query, defaultSize = 10): Required<PageResult<Item>> {
  const size = Math.max(1, query.number('pageSize') ?? defaultSize)
  const current = Math.max(1, query.number('pageNo') ?? 1)
  return {
    records: items.slice((current - 1) * size, current * size),
    total: items.length,
    current,
    pages: Math.ceil(items.length / size),
  }
}

/** Where the user is, when the app sent it. */
export function positionOf(query: Query, names: [string, string] = ['latitude', 'longitude']): Point | undefined {
  const [latitude, longitude] = names.map((name) => query.number(name))
  return latitude && longitude ? { latitude, longitude } : undefined
}

/** "1.2km" from the user, "" when he sent no position. */
export function distanceTo(place: Point, query: Query) {
  const position = positionOf(query)
  return position ? distanceText(distance(position, place)) : ''
}
