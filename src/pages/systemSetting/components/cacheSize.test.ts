/*
 * Pins sizes around the changes of unit; beyond gigabytes there is none, so the number just grows.
 */
import { expect, it } from 'vitest'
import { cacheSizeText } from './cacheSize'

it.each([
  [0, '0B'],
  [1023, '1023B'],
  [1024, '1.00KB'],
  [1_048_575, '1024.00KB'],
  [1_048_576, '1.00MB'],
  [1_073_741_824, '1.00GB'],
  [3 * 1024 ** 4, '3072.00GB'],
])('writes %i bytes as %s', (bytes, text) => {
  expect(cacheSizeText(bytes)).toBe(text)
})
