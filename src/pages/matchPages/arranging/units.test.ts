/*
 * Checks how players and members move between units, with each arrangement written as one line of
 * text. `arranged` parses that text into units and a waiting list, the functions under test change
 * these same arrays in place, and `show` prints them again to be compared.
 */
import { expect, test } from 'vitest'
import type { MatchMember } from '@/api/match'
import { movePlayer } from './groupEditor'
import { dissolveTeam, moveMember } from './teamEditor'
import { toUnit } from './units'

/** "a5* b3 | c4 | | d2": each with his level, * leads his team; those behind the last bar wait. */
function arranged(text: string) {
  // Name, level and star are one character each, and the level stays a string: "a5*" gives 'a',
  // '5' and role 1. An empty part splits into [''], which `filter(Boolean)` drops, or it would
  // hold a nameless player.
  const lists = text.split('|').map((list) =>
    list
      .trim()
      .split(' ')
      .filter(Boolean)
      .map((word) => ({ nickName: word[0], sportLevel: word[1], role: word[2] ? 1 : 0 }) as unknown as MatchMember),
  )
  // This must come before the units are built. An arrangement in which nobody waits still needs
  // its closing bar, else its last unit would be taken for the waiting list.
  const waiting = lists.pop()!
  const units = lists.map((items) => toUnit({} as never, items))
  const find = (name: string) =>
    lists
      .concat([waiting])
      .flat()
      .find(({ nickName }) => nickName === name)!
  const show = () =>
    [...units.map(({ items }) => items), waiting]
      .map((items) => items.map(({ nickName, sportLevel, role }) => `${nickName}${sportLevel}${role ? '*' : ''}`))
      .map((words) => words.join(' '))
      .join(' | ')
  return { units, waiting, find, show }
}

// The target is counted before the move: c leaves group 1 empty, that group goes, and he still
// joins d2, which was number 2.
test.each([
  ['stands last', 1, 'a5 b4 | c3 | ', 'a', 1, 'b4 | c3 a5 | '],
  ['stands by his level, after his equals', 0, 'a4 b4 | c5 d4 e3 | ', 'a', 1, 'b4 | c5 d4 a4 e3 | '],
  ['takes his empty group away', 1, 'a5 b4 | c3 | d2 | ', 'c', 2, 'a5 b4 | d2 c3 | '],
  ['no longer waits', 1, 'a5 |  | d2 e1', 'd', 1, 'a5 | d2 | e1'],
  ['stays where he is', 0, 'a3 b4 | ', 'a', 0, 'a3 b4 | '],
])('a player who is moved %s', (_, generateRule, before, name, to, after) => {
  const { find, show, ...groups } = arranged(before)
  movePlayer({ ...groups, generateRule, isCanCancel: true }, find(name), to)
  expect(show()).toBe(after)
})

const LIMITS = { maxTeamCount: 8, unitMaxMemberCount: 5, isCanCancel: true }

// A captain stands first whatever his level, as c1* does before e9.
test.each([
  ['replaces the captain of the team', 'a3 b4 | c5* d2 | ', 'a', 1, 1, 'b4 | a3* c5 d2 | '],
  ['leads no more', 'a3* b4 | ', 'a', 0, 0, 'b4 a3 | '],
  ['stands by his level behind the captain', 'a9 b4 | c1* d8 e9 | ', 'a', 1, 0, 'b4 | c1* e9 a9 d8 | '],
  ['leaves an empty team', 'a3 | b4 | ', 'a', 1, 0, ' | b4 a3 | '],
  ['gets no duty when he has waited', 'a3* | b4', 'b', 0, 1, 'a3* b4 | '],
])('a member who is moved %s', (_, before, name, to, role, after) => {
  const { find, show, ...teams } = arranged(before)
  moveMember({ ...teams, ...LIMITS }, find(name), to, { role, memberTips: '7' })
  expect(show()).toBe(after)
})

test('who was in a dissolved team waits, the best first, and leads nobody', () => {
  const { show, ...teams } = arranged('a3 | b4* c9 | d5')
  dissolveTeam({ ...teams, ...LIMITS }, teams.units[1]!)
  expect(show()).toBe('a3 | c9 d5 b4')
})
