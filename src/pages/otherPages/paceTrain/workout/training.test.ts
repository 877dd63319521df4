/*
 * Tests the parts of the pace trainer that need no page: the drawing of calls, the shuttle's
 * keyframes and the stored records. Chance and the clock are replaced where a result depends on
 * them. Storage is emptied before each test, since recordWorkout adds to what it finds there.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { flightTo } from './flight'
import { readHistory, readStatistics, recordWorkout, sumUp } from './record'
import { type Anchor, createRounds } from './rounds'

const CORNERS = ['TL', 'TR', 'BL', 'BR']

/**
 * Runs a plan to its end. The loop stops at the undefined that next returns once the last round is
 * full.
 */
function play(plan: Parameters<typeof createRounds>[0], chance?: () => number) {
  const { next, progress } = createRounds(plan, chance)
  const calls: Anchor[] = []
  for (let call = next(); call; call = next()) calls.push(call)
  return { calls, progress }
}

it.each([
  [4, CORNERS],
  [6, [...CORNERS, 'LM', 'RM']],
])('a round of %i calls names each position once, in any order', (step, anchors) => {
  const { calls, progress } = play({ step, round: 5, hasRepeat: false })
  expect(calls).toHaveLength(5 * step)
  for (let from = 0; from < calls.length; from += step) {
    expect(calls.slice(from, from + step).sort()).toEqual([...anchors].sort())
  }
  // The call that finds no round left returns before it resets anything, so currStep stays at its
  // full value.
  expect(progress).toEqual({ currRound: 5, currStep: step })
})

it('with repeats the same position may come again at once', () => {
  // 0.99 * 4 is 3.96, rounded down to 3, so each draw takes the last corner.
  expect(play({ step: 4, round: 1, hasRepeat: true }, () => 0.99).calls).toEqual(['BR', 'BR', 'BR', 'BR'])
})

// At 1 s the flight lasts 800 ms and leaves room for one bounce: the frames lie at 0, 30, 280,
// 480, 550 and 800 ms.
it.each([1, 4.5, 8])('the shuttle is back before the next call of an interval of %f s', (interval) => {
  const { keyframes, duration } = flightTo('BL', { width: 375, height: 700, interval })
  expect(duration).toBe(interval * 1000 - 200)
  const offsets = keyframes.map(({ offset }) => offset)
  expect(offsets).toEqual([...offsets].sort((a, b) => a - b))
  expect([offsets[0], offsets.at(-1)]).toEqual([0, 1])
})

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers()
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => vi.useRealTimers()
})

it('workouts are kept by day, and summed up whether they were stored as numbers or as texts', () => {
  const record = (day: string, workout: { step: number; round: number; interval: number }) => {
    // recordWorkout files a workout under the day of the clock, not under its time field, so the
    // clock must be set first.
    vi.setSystemTime(new Date(`${day} 09:05`))
    recordWorkout({ ...workout, time: Date.now() })
  }
  record('2025/3/7', { step: 4, round: 5, interval: 4.5 })
  record('2025/3/7', { step: 6, round: 7, interval: 1 })
  record('2025/3/12', { step: 4, round: 4, interval: 4 })

  expect(readStatistics()).toEqual({ round: 16, duration: 90 + 42 + 64 })
  expect(readHistory().map(({ date, items }) => [date, items.map(({ round }) => round)])).toEqual([
    ['2025-3-7', [5, 7]],
    ['2025-3-12', [4]],
  ])
  // 90 + 42 = 132 seconds, which are 2.2 minutes.
  expect(sumUp(readHistory()[0]!.items)).toEqual({ round: 12, minutes: '2.2' })
  expect(sumUp([{ step: '4', round: '5', interval: '4.5', time: 0 }])).toEqual({ round: 5, minutes: '1.5' })
  // 45 seconds are 7.5 tenths of a minute, rounded up to 8.
  expect(sumUp([{ step: 4, round: 5, interval: 2.25, time: 0 }]).minutes).toBe('0.8')
  expect(sumUp([])).toEqual({ round: 0, minutes: '0' })
})
