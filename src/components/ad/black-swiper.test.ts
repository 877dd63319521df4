/*
 * Drives a mounted stack of four pictures with fake timers and touch events, and reads from the
 * inline z-index of its images which one lies in front. It moves on by itself and by swipes, and
 * leaves no timer behind when unmounted.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import BlackSwiper from './black-swiper.vue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const touch = (pageX: number) => ({ touches: [{ pageX }], changedTouches: [{ pageX }] })

/** The pictures from front to back. */
function stackOf(stack: ReturnType<typeof mount>) {
  const layers = stack.findAll('img').map((picture) => Number((picture.element as HTMLElement).style.zIndex))
  return [0, 1, 2, 3].toSorted((a, b) => layers[b]! - layers[a]!)
}

it('goes on by itself and by swipes either way, but not by a tap', async () => {
  const swiperList = ['a', 'b', 'c', 'd'].map((url) => ({ type: 'Array' as const, url }))
  const stack = mount(BlackSwiper, { props: { swiperList } })
  // The finger rests for 5000 ms, longer than the 3200 in which the stack moved by itself, yet
  // each swipe below counts as one step: a held stack must not go on alone.
  const swipe = async (from: number, to: number) => {
    await stack.trigger('touchstart', touch(from))
    await vi.advanceTimersByTimeAsync(5000)
    await stack.trigger('touchend', touch(to))
    await vi.advanceTimersByTimeAsync(200)
  }

  expect(stackOf(stack)).toEqual([0, 1, 2, 3])
  await vi.advanceTimersByTimeAsync(3200)
  expect(stackOf(stack)).toEqual([1, 2, 3, 0])
  await swipe(100, 101)
  expect(stackOf(stack)).toEqual([1, 2, 3, 0])
  await swipe(100, 102)
  expect(stackOf(stack)).toEqual([2, 3, 0, 1])
  await swipe(100, 99)
  expect(stackOf(stack)).toEqual([3, 0, 1, 2])
  stack.unmount()
  expect(vi.getTimerCount()).toBe(0)
})
