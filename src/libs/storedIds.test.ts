/*
 * Feeds literal lists to the function and compares whole rows, including those without an id.
 */
import { expect, test } from 'vitest'
import { withStoredIds } from './storedIds'

test('a new row gets the id that an earlier save has given it, never that of one that was taken out', () => {
  const loaded = [{ id: 1 }, { id: 2 }]
  const rows = [{ id: 1 }, { id: undefined, name: 'new' }]
  expect(withStoredIds(rows, loaded, loaded)).toEqual(rows)
  // The stored '1' matches the known 1, so only 3 is left for the new row.
  expect(withStoredIds(rows, [{ id: '1' }, { id: 3 }], loaded)).toEqual([{ id: 1 }, { id: 3, name: 'new' }])
  expect(withStoredIds([{ groupId: null }], [{ groupId: 4 }], [], 'groupId')).toEqual([{ groupId: 4 }])
})
