/*
 * Tests the limits of `videoFault`: exactly 2 MiB is still too small, while 30 and 60 seconds are
 * both allowed.
 */
import { expect, it } from 'vitest'
import { videoFault } from './faceVideo'

it.each([
  [2_097_152, 10, 'quality'],
  [2_097_153, 29.9, 'length'],
  [2_097_153, 30, undefined],
  [9_000_000, 60, undefined],
  [9_000_000, 60.1, 'length'],
])('a video of %d bytes and %f seconds: %s', (size, duration, fault) => {
  expect(videoFault({ size, duration })).toBe(fault)
})
