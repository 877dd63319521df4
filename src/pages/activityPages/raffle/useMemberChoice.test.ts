/*
 * Runs the real member choice on made-up groups, with `load` supplying the fetchers and the first
 * reload. Each test then toggles members, groups or everybody, and compares the count with the
 * total it passed in.
 */
import { expect, it, vi } from 'vitest'
import type { RaffleMember } from '@/api/raffle'
import { isFull, useMemberChoice } from './useMemberChoice'

vi.mock('@/api/activity', () => ({ getActivityBaseInfo: async () => ({ sportId: 1 }) }))

const people = (...names: string[]) => names.map((nickName) => ({ nickName }) as RaffleMember)
const crowd = people(...Array.from({ length: 10_000 }, (_, index) => `${index}`))

async function load(groups: RaffleMember[][], total: number) {
  const choice = useMemberChoice({
    activityId: 1,
    fetchGroups: async () => groups.map((memberList, index) => ({ groupId: index, groupName: '', memberList })),
    // Every further page brings the one member 'late' and is the last, so `isHave` ends up false.
    fetchMembers: async () => ({ records: people('late'), total: 1, current: 2, pages: 2 }),
    total: () => total,
  })
  await choice.list.reload()
  return choice
}

it('knows who is chosen, and when that is everybody', async () => {
  const choice = await load([people('A', 'B'), people('C', 'D'), []], 4)
  const [first, second, empty] = choice.groups
  // D is ticked before A, yet the chosen come out in the order of the groups.
  choice.toggle(second!, second!.members[1]!)
  choice.toggle(first!, first!.members[0]!)
  expect(choice.chosenMembers()).toEqual([
    { nickName: 'A', isSelect: 1 },
    { nickName: 'D', isSelect: 1 },
  ])

  // A group that is partly chosen is filled up: A, B and D make 3. Toggling it again once full
  // clears it, which leaves 2 of 4 below.
  choice.toggleGroup(first!)
  choice.toggleGroup(empty!)
  expect([choice.count, choice.isEveryone]).toEqual([3, false])
  choice.toggleGroup(second!)
  expect([choice.count, choice.isEveryone]).toEqual([4, true])
  choice.toggleGroup(first!)
  expect([choice.count, choice.isEveryone, isFull(first!), isFull(second!)]).toEqual([2, false, false, true])
})

it('takes those of later pages in while everybody is chosen', async () => {
  // The total is 2 more than the first page holds, so one late member still leaves the count one
  // short of it.
  const choice = await load([crowd], 10_002)
  const group = choice.groups[0]!
  choice.toggleEveryone()
  await choice.loadMore(group)
  expect([choice.count, group.isHave]).toEqual([10_001, false])

  // Taking one out ends the choice of everybody: 10,001 becomes 10,000, and loading again adds
  // nobody.
  choice.toggle(group, crowd[0]!)
  await choice.loadMore(group)
  expect([choice.count, choice.isEveryone]).toEqual([10_000, false])
})

it('ticks who comes after everybody has been chosen', async () => {
  const choice = await load([people('A', 'B')], 2)
  choice.toggleEveryone()
  await choice.list.reload()
  expect(choice.count).toBe(2)
})

it('is not everybody where nobody is', async () => {
  const choice = await load([[]], 0)
  choice.toggleGroup(choice.groups[0]!)
  // Here 0 chosen equals a total of 0, so equal numbers alone must not count as everybody.
  expect(choice.isEveryone).toBe(false)
})
