/*
 * Checks the heights of the posters and the places of some titles. The numbers are sums of the
 * constants in the poster files, so a changed layout needs new ones here.
 */
import { expect, test } from 'vitest'
import type { MatchMember, PlayerRankRow } from '@/api/match'
import type { PosterBoard } from '@/libs/poster'
import { shareGruop } from './groupsPoster'
import { endMatchShare } from './resultPoster'

const players = (count: number) =>
  Array.from({ length: count }, (): MatchMember => ({
    targetId: 1,
    memberType: 1,
    avatar: 'a.png',
    nickName: '小鹿',
    sex: 0,
    sportLevel: 3,
  }))
const head = { avatar: 'a.png', actTitle: '', publisherName: '', address: '', time: '', isPublisher: 0, qrcode: 'code' }
const topOf = ({ views }: PosterBoard, words: string) =>
  views.find((view) => view.type === 'text' && view.text === words)?.css.top

test('the groups stand below each other, and then who has none', () => {
  const group = (groupName: string, count: number) => ({
    matchGroupId: 1,
    groupName,
    groupPlaceName: '',
    matchMemberInfoList: players(count),
  })
  // Eight and seven players both fill two rows, so each block is 596 high: B begins at 624 + 596 +
  // 20 = 1240, the waiting at 1856, and titles stand 46 lower.
  const groupInfos = [group('A组', 8), group('B组', 7)]
  const board = shareGruop({ ...head, sportId: 1, groupInfos, waitGroupMemberList: players(3) })
  expect(board.height).toBe(2470)
  expect(topOf(board, 'B组')).toBe(1240 + 46)
  expect(topOf(board, '未分组成员（3人）')).toBe(1902)
  // The code is the last view, 46 below the top of the footer at 2240.
  expect(board.views.at(-1)?.css.top).toBe(2240 + 46)
})

test.each([
  ['the ranks', 1, 3940],
  ['the podiums', 0, 4224],
  ['the podiums in place of the againsts', 2, 4224],
])('the poster shows %s', (_, currentTab, height) => {
  const row: PlayerRankRow = {
    rank: 1,
    avatar: 'a.png',
    nickName: '小鹿',
    victoryNumber: 1,
    defeatNumber: 0,
    netScore: 3,
  }
  // The ranks take 836 + 986 + 1136 = 2958; with 752 above and 230 for the footer that makes 3940.
  const scoreList = [4, 5, 6].map((count) => ({ groupName: 'A组', rankList: Array<PlayerRankRow>(count).fill(row) }))
  // Two podiums with a photo and one without take 2 * 1032 + 556 = 2620, and the big photo adds
  // 622.
  const groupInfoList = ['photo', 'photo', ''].map((groupPhoto) => ({
    groupName: 'A组',
    memberInfoList: players(2),
    groupPhoto,
  }))
  const board = endMatchShare({
    ...head,
    currentTab,
    scoreList,
    awardsList: { matchId: 1, groupPhoto: 'big', groupInfoList },
  })
  expect(board.height).toBe(height)
  if (height === 4224) expect(topOf(board, '大合影')).toBe(3374)
})
