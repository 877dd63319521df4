/*
 * Runs the sound player against a fake `Audio` that notes each URL it is built with, under a fake
 * clock that `play` has to read as well, since the 150 ms pass only there.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { createSfx } from './sfx'

/**
 * One mock for all sounds, so counts span them; it returns a promise because the player calls
 * `catch` on it.
 */
const play = vi.fn(async () => {})
const created: string[] = []

vi.stubGlobal(
  'Audio',
  class extends EventTarget {
    currentTime = 5
    play = play
    constructor(url: string) {
      super()
      created.push(url)
    }
  },
)

afterEach(() => void vi.useRealTimers())

it('loads each sound once and starts it at most once in 150 ms', () => {
  vi.useFakeTimers()
  const sfx = createSfx({ basePath: '/sounds/' })
  sfx.preload(['left', 'left', 'start'])
  expect(created).toEqual(['/sounds/left.mp3', '/sounds/start.mp3'])

  const startsOf = (action: () => void) => {
    play.mockClear()
    action()
    return play.mock.calls.length
  }
  expect(startsOf(() => sfx.play('left'))).toBe(1)
  vi.advanceTimersByTime(100)
  expect(startsOf(() => sfx.play('left'))).toBe(0)
  expect(startsOf(() => sfx.play('start'))).toBe(1)
  expect(startsOf(() => sfx.play('left', 0))).toBe(1)
  // The start with gap 0, at 100 ms, counts as the last one: at 250 exactly 150 have passed, which
  // is not less than the gap.
  vi.advanceTimersByTime(150)
  expect(startsOf(() => sfx.play('left'))).toBe(1)
})
