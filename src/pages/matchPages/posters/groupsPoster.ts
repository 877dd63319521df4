/*
 * Draws all groups of a match below each other, four players in a row, and then those who have no
 * group. Each block is placed by the summed heights of the blocks before it, so `blockHeight` must
 * agree with what `block` draws.
 */
import type { MatchGroup, MatchGroupView, MatchMember } from '@/api/match'
import { type PosterBoard, type PosterView, fill, text } from '@/libs/poster'
import { GREEN, YELLOW } from '../colours'
import { FOOTER, WIDTH, footer, header, player } from './frame'

const HEADER = 624
const GAP = 20
const IN_ROW = 4
const ROW = 212
/**
 * The last of four columns begins at 22 + 3 * 184 = 574, and its names end at 734, still inside
 * the width of 750.
 */
const COLUMN = 184

/**
 * The players begin 162 below the top of a block, which leaves 10 under the last row. Eight or
 * seven people take two rows: 2 * 212 + 172 = 596.
 */
const blockHeight = (people: MatchMember[]) => ROW * Math.ceil(people.length / IN_ROW) + 172

/** Everybody's group as one picture. Those without one stand below. */
export function shareGruop({ qrcode, ...view }: MatchGroupView & { qrcode: string }): PosterBoard {
  const { groupInfos = [], waitGroupMemberList: waiting = [] } = view
  const blocks = [
    ...groupInfos.map(({ groupName, groupPlaceName, matchMemberInfoList: people = [] }) => ({
      title: groupName,
      people,
      facts: factsOf(groupPlaceName, people),
    })),
    ...(waiting.length ? [{ title: `未分组成员（${waiting.length}人）`, people: waiting, facts: [] }] : []),
  ]
  let top = HEADER
  const views = blocks.flatMap(({ title, people, facts }) => {
    const drawn = block(title, people, facts, top)
    top += blockHeight(people) + GAP
    return drawn
  })
  // The last block has no gap after it. Without blocks none was added, and the footer follows the
  // header directly.
  const end = blocks.length ? top - GAP : top
  return {
    width: WIDTH,
    height: end + FOOTER,
    background: GREEN,
    views: [...header(view), ...views, ...footer(end, qrcode)],
  }
}

const factsOf = (court: MatchGroup['groupPlaceName'], people: MatchMember[]) => [
  `场地号：${court ?? ''}`,
  `小组人数：${people.length}/8`,
]

function block(title: string, people: MatchMember[], facts: string[], top: number): PosterView[] {
  const fact = { color: '#FFFFFF', fontSize: 24, fontWeight: '700', textAlign: 'right', width: 690 } as const
  return [
    ...(top > HEADER ? [fill('#296838', [0, top - GAP, WIDTH, 12])] : []),
    text(title, 30, top + 46, { color: YELLOW, fontSize: 44, fontWeight: '700' }),
    ...facts.map((words, index) => text(words, 30, top + 40 + 38 * index, fact)),
    fill('#f9f9f9', [30, top + 130, 690, 2]),
    ...people.flatMap((one, index) =>
      player(one, COLUMN * (index % IN_ROW) + 22, top + 162 + ROW * Math.floor(index / IN_ROW)),
    ),
  ]
}
