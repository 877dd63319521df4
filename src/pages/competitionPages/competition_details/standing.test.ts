/*
 * Pins down how a competition's times are written, what a user is offered, when the entrants are
 * visible and which stamp is shown. Mostly tables of cases, with the limits and missing values
 * among them.
 */
import { expect, test } from 'vitest'
import type { CompetitionDetails } from '@/api/competition'
import { windowText } from '../times'
import { isListOpen, offersOf, stateOf } from './standing'

/**
 * Seconds, not the milliseconds of `Date`. A text without a zone is read as local time.
 */
const seconds = (text: string) => new Date(text).getTime() / 1000

// An end on the same day is written as an hour only, one on another day with its date; without an
// end there is no text.
test.each<[end: string | null, text: string]>([
  ['2024-05-01T21:00', '2024-05-01 19:00 -21:00'],
  ['2024-05-02T09:00', '2024-05-01 19:00 至 2024-05-02 09:00'],
  [null, ''],
])('writes a window until %s', (end, text) => {
  expect(windowText(seconds('2024-05-01T19:00'), end === null ? null : seconds(end))).toBe(text)
})

// The total is one more than the second number. With 2, three sign-ups exist: 3 left means none
// used, so he can enter; 2 left means one used, so he can go on or leave. 4 left exceeds the total
// and offers nothing.
test.each<[left: number | undefined, more: CompetitionDetails['multiProjectNum'], offers: string[]]>([
  [3, 2, ['canEnter']],
  // The platform sends texts, too.
  ['3' as unknown as number, 2, ['canEnter']],
  [2, 2, ['canGoOn', 'canLeave']],
  [0, 2, ['canLeave']],
  [1, 0, ['canEnter']],
  [0, 0, ['canLeave']],
  // The organiser has lowered the number since.
  [-1, 0, ['canLeave']],
  [undefined, 0, []],
  [4, 2, []],
])('with %s sign-ups left of 1 + %s', (currUserLeftApplyCount, multiProjectNum, offers) => {
  const given = offersOf({ currUserLeftApplyCount, multiProjectNum })
  // Keeps the names whose value is true, in the order of the object's keys, so the expected lists
  // depend on that order.
  expect(Object.entries(given).flatMap(([name, isOffered]) => (isOffered ? name : []))).toEqual(offers)
})

test.each<[state: number, offers: boolean[]]>([
  [2, [true, true, true, true]],
  [3, [false, false, false, true]],
  [4, [false, false, false, false]],
])('in state %s: going on, leaving, calling off, editing: %s', (competitionStats, offers) => {
  // One sign-up of two is left, which by itself allows going on and leaving; a refusal therefore
  // comes from the state.
  const given = offersOf({ currUserLeftApplyCount: 1, multiProjectNum: 1, competitionStats, isPublisher: 1 })
  expect([given.canGoOn, given.canLeave, given.canCallOff, given.canEdit]).toEqual(offers)
})

test('the entrants are shown strictly within their time, to the publisher always', () => {
  // Both limits are outside: 100 and 200 are closed, 101 and 199 open. A window without an end
  // stays closed.
  const window = { listPublicityStartTime: 100, listPublicityEndTime: 200 }
  expect([100, 101, 199, 200].map((now) => isListOpen(window, now))).toEqual([false, true, true, false])
  expect(isListOpen({ listPublicityStartTime: 100 }, 150)).toBe(false)
  expect(isListOpen({ isPublisher: 1 }, 0)).toBe(true)
})

// The first case meets both conditions and shows that being over outranks being paused.
test.each<[Partial<CompetitionDetails>, string | undefined]>([
  [{ competitionStats: 3, activityStatus: 5 }, 'over'],
  [{ competitionStats: 1, activityStatus: 5 }, 'paused'],
  [{ competitionStats: 1 }, undefined],
])('%o is stamped %s', (details, state) => {
  expect(stateOf(details)).toBe(state)
})
