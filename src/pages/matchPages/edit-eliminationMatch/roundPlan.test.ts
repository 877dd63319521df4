/*
 * Follows teams through a round plan: they are chosen, paired, and set free again when their pair
 * is deleted.
 */
import { expect, test } from 'vitest'
import type { KnockoutTeam } from '@/api/match'
import { useRoundPlan } from './roundPlan'

/**
 * a to d sort before 'x' and so get isIn 1; x and y get 0.
 */
const [a, b, c, d, x, y] = ['a', 'b', 'c', 'd', 'x', 'y'].map((id): KnockoutTeam => ({
  id,
  teamName: id,
  avatar: '',
  isIn: Number(id < 'x'),
}))

test('the teams of a deleted pair return to the end of the lists that they came from', () => {
  const { waiting, promoted, others, pairs, choose, addPair, removePair } = useRoundPlan()
  waiting.value = [a!, b!, c!, d!, x!, y!]
  const pairOf = (...teams: KnockoutTeam[]) => {
    teams.forEach(choose)
    return addPair()
  }

  // The refusal keeps b chosen. When c and x follow, x takes the place of c, which goes on
  // waiting.
  expect(pairOf(b!)).toBe(false)
  // Who was chosen first stays, and plays on the left.
  expect(pairOf(c!, x!)).toBe(true)
  expect(pairOf(d!, a!)).toBe(true)
  expect(pairs.value).toEqual([
    { left: b, right: x },
    { left: d, right: a },
  ])

  removePair(pairs.value[0]!)
  expect(promoted.value).toEqual([c, b])
  expect(others.value).toEqual([y, x])
  expect(pairs.value).toEqual([{ left: d, right: a }])
})
