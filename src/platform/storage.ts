/**
 * What the phone stores, by key. Who keeps a record tells its type, beside its own code:
 * `declare module '@/platform/storage' { interface Stored { ... } }`. A key may hold an id: [draft: `draft-${number}`].
 */
export interface Stored {
  /** Of the sign-in; "" after a sign-out. */
  TOKEN: string
  session_key: ''
  USERID: number | string
  userDeviceId: string
  /** The place and the sport to search for. */
  city: string
  latitude: number | ''
  longitude: number | ''
  sportId: number | string
  /** The club that the user managed last. */
  checkClubId: number | string
  /** Whether the last start found a club of his own. */
  hasOwnClub: boolean
  useLastClubId: number | string
  /** How a club shows its activities. */
  clubActListViewType: 'pic' | 'list'
  debitType: number
  isPopAllelic: number
  /** 1 while recommendations may be personal. */
  switch_key: number
  /** The pictures of a notice, joined by ",". */
  detailPics: string
  /** The days of what happens once a day. */
  openScreenAdDate: string
  uploadLocationDate: string
  versionLogId: number | string
}

/** What belongs to the phone or ends with the session, and the orders that may still be paid. All else is the user's. */
const LASTING: readonly (keyof Stored)[] = [
  'TOKEN',
  'userInfo',
  'session_key',
  'userDeviceId',
  'sportId',
  'switch_key',
  'clubActListViewType',
  'openScreenAdDate',
  'versionLogId',
  'openOrders',
  // Whose they are does not change with a sign-out.
  'doubtedWeChats',
  'simulatedPhone',
  // Who trains need not be signed in.
  'user_statics',
  'user_history',
]

// One localStorage entry per key, holding the value as JSON, so that 0, "", false, a missing key and a record stay apart.

/** What the phone had no room for: it lasts until the app ends. */
const unstored = new Map<string, string>()

export function getStorage<Key extends keyof Stored>(key: Key): Stored[Key] | undefined {
  try {
    const text = unstored.get(key) ?? localStorage.getItem(key)
    return text === null ? undefined : (JSON.parse(text) as Stored[Key])
  } catch {
    // Storage is switched off, or something else wrote the entry: as good as nothing stored.
    return undefined
  }
}

/** Answers whether it outlasts the app. */
export function setStorage<Key extends keyof Stored>(key: Key, value: Stored[Key] | undefined) {
  unstored.delete(key)
  try {
    if (value === undefined) localStorage.removeItem(key)
    else localStorage.setItem(key, JSON.stringify(value))
    return true
  } catch (error) {
    console.warn(`[storage] ${key} not stored`, error)
    if (value !== undefined) unstored.set(key, JSON.stringify(value))
    return false
  }
}

export function removeStorage(key: keyof Stored) {
  setStorage(key, undefined)
}

/** In a browser another tab has the same storage. */
export function onStoredElsewhere(key: keyof Stored, listener: () => void) {
  addEventListener('storage', (event) => event.key === key && listener())
}

function storedKeys() {
  const kept = [...unstored.keys()]
  try {
    return [...kept, ...Object.keys(localStorage)] as (keyof Stored)[]
  } catch {
    // Storage is switched off.
    return kept as (keyof Stored)[]
  }
}

/** For the next user of the phone. */
export function removePersonalStorage() {
  for (const key of storedKeys()) if (!LASTING.includes(key)) removeStorage(key)
}
