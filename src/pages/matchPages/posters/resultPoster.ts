/*
 * Draws the result of a rotation under a row of tabs: either the ranks of all groups or their
 * podiums with photos. `stack` places the parts and sums their heights, from which `endMatchShare`
 * gets the place of the footer and the height of the whole. A height and its drawing are written
 * apart, so they must be changed together.
 */
import type { AwardGroup, GroupScoreBoard, MatchAwards } from '@/api/match'
import config from '@/common/config'
import { type PosterBoard, type PosterView, fill, picture, text } from '@/libs/poster'
import { DEEP, GREEN, PANEL, YELLOW } from '../colours'
import { FOOTER, type PosterHeader, WIDTH, asset, faceUrl, footer, header } from './frame'

/**
 * The lower edge of the tabs: 630 + 80.
 */
const HEADER = 710
/**
 * This only widens the space above the footer. `stack` begins at HEADER itself, and the parts keep
 * their first 42 empty because `heading` starts that far down.
 */
const FIRST_GAP = 42
const TABS = ['领奖台', '记分板', '对阵表']
const SCOREBOARD = 1
const ROW = 150
const PODIUM = 556
/**
 * What a photo adds to a podium. Its frame is 516 high but begins 40 above the lower edge of the
 * podium picture, at 516 instead of 556.
 */
const PHOTO = 476

interface Result extends PosterHeader {
  /** 1 the ranks of all groups, else their podiums. */
  currentTab: number
  scoreList: GroupScoreBoard[]
  awardsList: MatchAwards
  qrcode: string
}

const white = { color: '#FFFFFF', fontSize: 28 }
const centred = { ...white, textAlign: 'center' } as const

/** How a rotation ended, as one picture. */
export function endMatchShare({ currentTab, scoreList, awardsList, qrcode, ...head }: Result): PosterBoard {
  // Any tab but 1 shows the podiums and marks the first tab, so tab 2 does not mark its own name.
  const isBoard = currentTab === SCOREBOARD
  const { views, height } = isBoard ? scoreboard(scoreList) : podiums(awardsList)
  const end = HEADER + FIRST_GAP + height
  return {
    width: WIDTH,
    height: end + FOOTER,
    background: GREEN,
    views: [...header(head), ...tabs(isBoard ? SCOREBOARD : 0), ...views, ...footer(end, qrcode)],
  }
}

function tabs(current: number): PosterView[] {
  // Three tabs of 230 fill the panel of 690 exactly; the last goes from 490 to 720.
  const leftOf = (index: number) => 30 + 230 * index
  return [
    fill(PANEL, [30, 630, 690, 80], 40),
    fill(YELLOW, [leftOf(current), 630, 230, 80], 40),
    ...TABS.map((name, index) =>
      text(name, leftOf(index), 652, {
        color: index === current ? DEEP : '#FFFFFF',
        fontSize: 32,
        fontWeight: '500',
        textAlign: 'center',
        width: 230,
      }),
    ),
  ]
}

const heading = (name: string, left: number, top: number): PosterView[] => [
  fill('#ffffff', [left, top + 42, 8, 36]),
  text(name, left + 28, top + 42, { color: '#FFFFFF', fontSize: 36 }),
]

/** The parts below each other, each as high as `heightOf` says. */
function stack<Part>(parts: Part[], heightOf: (part: Part) => number, draw: (part: Part, top: number) => PosterView[]) {
  // It grows only after a part is drawn, so each part starts where those before it end. With 4 and
  // 5 ranks the first stands at 710 and the second at 710 + 836 = 1546.
  let height = 0
  const views = parts.flatMap((part) => {
    const drawn = draw(part, HEADER + height)
    height += heightOf(part)
    return drawn
  })
  return { views, height }
}

/**
 * The 236 are 116 down to the head of the table, 100 for the head and 20 below the last row.
 */
const scoreboard = (list: GroupScoreBoard[]) => stack(list, ({ rankList = [] }) => 236 + ROW * rankList.length, rankOf)

function rankOf({ groupName, rankList = [] }: GroupScoreBoard, top: number): PosterView[] {
  // The top of the table head. The dark panel begins 50 lower, behind the head, and so needs 50
  // more than its rows to end with the last of them.
  const line = top + 116
  return [
    ...heading(groupName, 16, top),
    fill(DEEP, [16, line + 50, 718, ROW * rankList.length + 50], 24),
    picture(asset('rank-bg'), [16, line, 718, 100]),
    text(`参赛选手(${rankList.length})`, 94, line + 32, white),
    text('胜-负', 372, line + 32, { ...centred, width: 80 }),
    text('净胜分', 486, line + 32, { ...centred, width: 90 }),
    text('名次', 600, line + 32, { ...centred, width: 60 }),
    ...rankList.flatMap(({ victoryNumber, defeatNumber, avatar, nickName, netScore, rank }, index) => {
      const row = line + 100 + ROW * index
      return [
        text(`${victoryNumber ?? 0}-${defeatNumber ?? 0}`, 372, row + 56, { ...centred, width: 80 }),
        picture(faceUrl(avatar), [56, row + 30, 88, 88], 44),
        text(nickName, 168, row + 56, { ...white, width: 190, maxLines: 1 }),
        text(netScore, 486, row + 56, { ...centred, width: 90 }),
        text(rank, 600, row + 56, { ...centred, width: 60 }),
        ...(index < rankList.length - 1 ? [picture(asset('dashed-line'), [60, row + 148, 630, 2])] : []),
      ]
    }),
  ]
}

function podiums({ groupInfoList = [], groupPhoto }: MatchAwards) {
  const { views, height } = stack(groupInfoList, ({ groupPhoto: own }) => PODIUM + (own ? PHOTO : 0), podiumOf)
  if (!groupPhoto) return { views, height }
  // Counted from HEADER, because `height` covers only the stacked podiums.
  const top = HEADER + height + 2
  return { views: [...views, ...heading('大合影', 30, top), ...photo(groupPhoto, top + 106)], height: height + 622 }
}

/** Where the first three stand: their faces, and the boxes of their names. */
const PLACES = [
  { face: [330, 168], name: [254, 282] },
  { face: [110, 220], name: [30, 326] },
  { face: [560, 220], name: [480, 326] },
] as const

/**
 * Members after the third are not drawn, as there are places for three; with fewer, the other
 * places stay empty.
 */
function podiumOf({ groupName, memberInfoList = [], groupPhoto }: AwardGroup, top: number): PosterView[] {
  return [
    ...heading(groupName, 30, top),
    picture(`${config.staticUrl}club/jthb-bg.png`, [30, top + 134, 690, 422], 20),
    ...memberInfoList.slice(0, PLACES.length).flatMap(({ avatar, nickName }, index) => {
      // Both are measured from the top of the podium. The name is centred in 180 from 30 right of
      // its box: for the first that is 374, close to the middle of his face at 376.
      const { face, name } = PLACES[index]!
      return [
        picture(faceUrl(avatar), [face[0], top + face[1], 92, 92], 46),
        text(nickName, name[0] + 30, top + name[1], {
          color: '#282828',
          fontSize: 28,
          textAlign: 'center',
          width: 180,
          maxLines: 1,
        }),
      ]
    }),
    ...(groupPhoto ? photo(groupPhoto, top + 516) : []),
  ]
}

/**
 * The picture is smaller than its frame, which leaves a pale border of 12 to 14 around it.
 */
const photo = (url: string, top: number): PosterView[] => [
  fill('#F0F0F0', [30, top, 690, 516], 20),
  picture(url, [42, top + 14, 664, 488], 20),
]
