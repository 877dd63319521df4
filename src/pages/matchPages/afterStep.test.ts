/*
 * Checks which match pages make way after a finished step, and which match a page's query names.
 * Page stacks are written as words: `after` turns them into routes, asks `matchPagesOnTop`, and
 * applies its answer to the words, so that a row reads as the stack before and after.
 */
import { expect, test } from 'vitest'
import { matchIn, matchPagesOnTop } from './afterStep'

const ACTIVITY = 'pages/homePages/activity_details'

/** The stack after the step, its match pages by their names; * marks one that reloads. */
function after(pages: string, next: string) {
  const names = pages.split(' ')
  // `A` gets a route outside the match pages, which ends the run of them on top of the stack.
  const routes = names.map((name) => (name === 'A' ? ACTIVITY : `pages/matchPages/${name}`))
  const { count, isBelow } = matchPagesOnTop(routes, `pages/matchPages/${next}`)
  // For `A end-match update-photo` and the next page `end-match`, only `A` is kept, and
  // `end-match*` is put after it.
  const kept = isBelow ? names.slice(0, names.lastIndexOf(next)) : names.slice(0, names.length - count)
  return [...kept, isBelow ? `${next}*` : next].join(' ')
}

// The row without `A` covers a stack of match pages alone, all of which are replaced.
test.each([
  ['A before-grouping grouping', 'A group-details'],
  ['A group-details before-grouping grouping', 'A group-details*'],
  ['A group-details grouping before-grouping grouping', 'A group-details*'],
  ['A before-grouping', 'A match-outs'],
  ['A group-details', 'A match-outs'],
  ['A update-photo', 'A end-match'],
  ['A end-match update-photo', 'A end-match*'],
  ['A after-divideTroops team-admin before-divideTroops team-admin', 'A after-divideTroops*'],
  ['A after-teamGroup team-admin', 'A after-teamGroup*'],
  ['A after-divideTroops before-teamGroup team-group', 'A after-teamGroup'],
  ['after-teamGroup begin-match', 'group-match'],
  ['A group-match before-eliminationMatch edit-eliminationMatch', 'A knockout-outs'],
  ['A knockout-outs edit-eliminationMatch', 'A knockout-outs*'],
  ['A knockout-outs knockout-end circulateM-update-photo', 'A circulateM-end-match'],
])('after a step on %s the match goes on at %s', (pages, expected) => {
  expect(after(pages, expected.split(' ').at(-1)!.replace('*', ''))).toBe(expected)
})

// `1%2C31` decodes to `1,31`, whose last part is the match.
test.each<Record<string, string>>([{ matchId: '31', currentTab: '1' }, { scene: '31' }, { scene: '1%2C31' }])(
  'a page opened with %j shows match 31',
  (query) => expect(matchIn(query)).toBe('31'),
)
