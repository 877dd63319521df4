import { createHash, randomInt } from 'node:crypto'
import type { World } from '.'
import { DAY, HOUR } from '../time'
import { MAIN_USER } from './users'

interface Measures {
  hr: number
  rmssd: number
  sdnn: number
}

/** A heart check that was ordered; without measures it still waits for its video. */
export interface HeartCheck {
  /** Reports are passed on: whoever knows it reads the report. */
  id: number
  userId: number
  createdAt: number
  measures?: Measures
}

export const CHECK_PRICE = 0.5
const FREE_PLACES = 5000
/** By users beyond the demonstration data. */
const PLACES_TAKEN = 4983

export function createHeartChecks(now: number): HeartCheck[] {
  const checks: Omit<HeartCheck, 'id'>[] = [
    { userId: MAIN_USER, createdAt: now - 40 * DAY, measures: { hr: 118.2, rmssd: 14.6, sdnn: 19.37 } },
    { userId: MAIN_USER, createdAt: now - 12 * DAY, measures: { hr: 55, rmssd: 25, sdnn: 35 } },
    { userId: MAIN_USER, createdAt: now - 20 * HOUR, measures: { hr: 72.41, rmssd: 42, sdnn: 56.8 } },
    { userId: 1, createdAt: now - 3 * DAY, measures: { hr: 66, rmssd: 61.2, sdnn: 64.05 } },
    // Paid for, and never finished.
    { userId: 9, createdAt: now - 2 * HOUR },
  ]
  return checks.map((check) => ({ id: unguessableId(), ...check }))
}

const unguessableId = () => randomInt(2 ** 47, 2 ** 48 - 1)

export const checksOf = (userId: number, { heartChecks }: World) =>
  heartChecks.filter((check) => check.userId === userId)

export const unfinishedCheck = (userId: number, data: World) =>
  checksOf(userId, data).findLast(({ measures }) => !measures)

/** The first check of each user takes one. */
export const freePlaces = ({ heartChecks }: World) =>
  Math.max(0, FREE_PLACES - PLACES_TAKEN - new Set(heartChecks.map(({ userId }) => userId)).size)

export const isFree = (userId: number, data: World) => freePlaces(data) > 0 && !checksOf(userId, data).length

export function addCheck(userId: number, data: World) {
  const check: HeartCheck = { id: unguessableId(), userId, createdAt: data.now() }
  data.heartChecks.push(check)
  return check
}

/**
 * No stand-in finds a pulse in a face: its figures follow from the bytes of the video, the same for the same one.
 * Undefined for a video in which nothing changes.
 */
export function measure(video: Uint8Array): Measures | undefined {
  const shown = video.subarray(video.length / 2)
  if (shown.every((byte) => byte === shown[0])) return undefined
  const [hr = 0, rmssd = 0, sdnn = 0] = createHash('sha256').update(video).digest()
  return { hr: 52 + hr / 4, rmssd: 12 + rmssd / 5, sdnn: 16 + sdnn / 5 }
}
