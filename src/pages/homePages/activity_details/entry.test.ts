/*
 * Turns each address into a plain object and reads the entry from it: `10%2C1` becomes `10,1`, a
 * shared entry.
 */
import { expect, it } from 'vitest'
import { entryOf } from './entry'

it.each([
  ['scene=10%2C1&id=1', true],
  ['scene=10&id=1&is_share=1', false],
  ['scene=10,0', false],
  ['scene=10,abc', false],
  ['id=10&is_share=0', true],
  ['id=10&is_share=', false],
  ['id=10', false],
])('%s: opened from a shared card: %s', (address, isShared) => {
  expect(entryOf(Object.fromEntries(new URLSearchParams(address)))).toEqual({ id: '10', isShared })
})
