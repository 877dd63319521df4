/*
 * Checks the merge of a form with a record that others have saved meanwhile. Each table row is a
 * single first try on a fresh edit. The last test takes one edit through four tries, since what
 * went out earlier decides what later counts as changed or taken out.
 */
import { expect, test } from 'vitest'
import { startEdit } from './edits'

const group = (id: number | undefined, places: number | '', fee = 42) => ({ id, places, fee })

/** What was loaded, what the user has made of it, how it stands now, and what goes out. */
test.each<[what: string, loaded: object, typed: object, now: object, sent: object]>([
  [
    'each has changed a field of his own, both have changed one',
    { title: 'a', fee: 42, court: '', note: null },
    { title: 'b', fee: '42', court: '5', note: '' },
    { title: 'c', fee: 99, court: '', note: 'x' },
    { title: 'b', fee: 99, court: '5', note: 'x' },
  ],
  [
    'fields of fields',
    { rules: { vote: 0, most: 2 }, days: ['1'] },
    { rules: { vote: 1, most: 2 }, days: ['1', '3'] },
    { rules: { vote: 0, most: 3 }, days: ['2'] },
    { rules: { vote: 1, most: 3 }, days: ['1', '3'] },
  ],
  [
    'a place goes out whole',
    { city: 'A', address: 'a1', synopsis: '' },
    { city: 'A', address: 'a2', synopsis: '' },
    { city: 'B', address: 'b1', synopsis: 'x' },
    { city: 'A', address: 'a2', synopsis: 'x' },
  ],
  [
    'rows: one split by another, one changed by both',
    { groups: [group(1, 10), group(2, 4)] },
    { groups: [group(1, 10), group(2, 6)] },
    { groups: [group(1, 5), group(2, 4, 50), group(3, 5)] },
    { groups: [group(1, 5), group(2, 6, 50), group(3, 5)] },
  ],
  [
    'rows: taken out and added by each',
    { groups: [group(1, 1), group(2, 2), group(3, 3)] },
    { groups: [group(2, 2), group(3, 4), group(undefined, 5)] },
    { groups: [group(1, 7), group(4, 4)] },
    { groups: [group(3, 4), group(undefined, 5), group(4, 4)] },
  ],
])('%s', (_, loaded, typed, now, sent) => {
  // In the last case row 1 is missing because the user removed it, and row 2 because it is
  // untouched and gone from the record; row 3 is gone too, but stays for its change from 3 to 4.
  expect(startEdit(loaded)(typed, now)).toEqual(sent)
})

test('after a lost reply nothing is added twice, and what the user has put back goes out', () => {
  const edit = startEdit({ title: 'a', groups: [group(1, 1)] })
  const added = [group(1, 1), group(undefined, 2)]
  const first = edit({ title: 'b', groups: added }, { title: 'a', groups: [group(1, 1), group(8, 8)] })
  expect(first).toEqual({ title: 'b', groups: [...added, group(8, 8)] })
  // Row 9 is new since the first try and has the content of the row sent without an id, so that
  // row takes its id.
  const stored = { title: 'b', groups: [group(1, 1), group(8, 8), group(9, 2)] }
  const again = { title: 'a', groups: [group(1, 1), group(9, 2), group(8, 8)] }
  // The title is as loaded, yet differs from the 'b' tried before, so it goes out.
  expect(edit({ title: 'a', groups: added }, stored)).toEqual(again)
  expect(edit({ title: 'a', groups: added }, stored)).toEqual(again)
  // Row 9 belongs to an earlier try and counts as taken out; row 8 was never typed and stays.
  expect(edit({ title: 'a', groups: [group(1, 1)] }, stored)).toEqual({
    title: 'a',
    groups: [group(1, 1), group(8, 8)],
  })
})
