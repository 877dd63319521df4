/*
 * Drives `useRotation` with a mocked `viewGroup`, while `list` stands in for the request of the
 * againsts and records each query. The match is loaded first, since a query takes its group id
 * from it.
 */
import { expect, it, vi } from 'vitest'
import { type MatchGroupView, type MatchMember, viewGroup } from '@/api/match'
import { useRotation } from './rotation'

vi.mock('@/api/match')
vi.mock('@/common/util')

it('names groups by their courts, and keeps to one player until another group is chosen', async () => {
  const groupInfos = [
    { matchGroupId: 1, groupName: 'A组', groupPlaceName: '3号场' },
    { matchGroupId: 2, groupName: 'B组', groupPlaceName: '' },
  ]
  vi.mocked(viewGroup).mockResolvedValue({ groupInfos } as MatchGroupView)
  const list = vi.fn(() => Promise.resolve([]))
  const { match, shown } = useRotation('7', list)
  await match.reload()
  shown.switchNames()
  expect(shown.tabs.map(({ name }) => name)).toEqual(['3号场', 'B组'])

  shown.filter({ matchMemberId: 5 } as MatchMember)
  // The same id as a string starts no second request.
  shown.filter({ matchMemberId: '5' } as unknown as MatchMember)
  expect(list.mock.calls).toEqual([[{ matchGroupId: 1, matchMemberId: 5 }]])
  // This alone asks for nothing, but it drops player 5, so the next query carries null.
  shown.choose(1)
  shown.filter()
  expect(list).toHaveBeenLastCalledWith({ matchGroupId: 2, matchMemberId: null })
})
