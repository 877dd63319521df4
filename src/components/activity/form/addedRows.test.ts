/*
 * Covers matching stored rows to a save whose reply got lost, on one instance that remembers its
 * matches.
 */
import { expect, test } from 'vitest'
import { useAddedRows } from './addedRows'

test('a row that the user took out is not mistaken for the one that he added', () => {
  const { areAdded, idOf } = useAddedRows()
  const before = [{ id: 1 }, { id: 2 }]
  const sent = [{ id: 1 }, { key: 5 }]
  // Id 2 is still stored but stood there before, so it is not new.
  expect(areAdded(sent, before, before)).toBe(false)
  expect(areAdded(sent, [{ id: 1 }, { id: 3 }], before)).toBe(true)
  expect(idOf({ key: 5 })).toBe(3)
  // Nothing is new by now.
  expect(areAdded(sent, [{ id: 1 }, { id: 3 }], before)).toBe(false)
})
