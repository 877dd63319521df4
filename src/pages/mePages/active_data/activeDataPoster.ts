/*
 * Turns the figures into a list of fills, pictures and texts at fixed places on a board 750 wide.
 * Each card is a function from its position to its views, and the board at the end strings them
 * together from top to bottom. A text that follows a number is placed by the measured width of
 * that number, so `widthOf` must agree with the font that draws it. Participants have no people
 * cards, which moves the foot up and shortens the board.
 */
import type { UserInfo } from '@/api/user'
import { type PosterBoard, type PosterView, fill, getTextWidth, picture, text } from '@/libs/poster'
import { type DataInfo, type FigureCard, mainSize } from './figures'

const INK = '#111111'
const GREY = '#888888'
const DARK = '#3D3D3D'
const WHITE = '#ffffff'

/** The middle of the main figures, and where the figures beside them stand. */
const MAIN_MIDDLE = 254
const SIDE = 520

/** The figures as a picture to share. */
export function activeDataPoster(
  info: DataInfo,
  user: Partial<UserInfo>,
  static_url: string,
  widthOf = getTextWidth,
): PosterBoard {
  const part = (name: string) => `${static_url}me/active_data/${name}.png`

  /** A main figure, and two beside it. */
  function figureCard(top: number, { line, color, unit, figures: [main, ...others] }: FigureCard): PosterView[] {
    // The size is settled first, since the width is measured at it and the text drawn with it.
    const size = mainSize(main.number)
    // Figure and unit are centred as one. The unit is a single full-width character at size 22,
    // hence the 22 added to the width: a figure 80 wide starts at 254 - 102 / 2 = 203, and its
    // unit at 283.
    const width = widthOf(main.number, size)
    const left = MAIN_MIDDLE - (width + 22) / 2
    return [
      fill(WHITE, [24, top, 702, 240], 24),
      picture(part(line), [24, top + 24, 460, 216]),
      text(main.number, left, top + 104, { color: INK, fontSize: size }),
      text(unit, left + width, top + 134, { color: GREY, fontSize: 22 }),
      text(main.name, 24, top + 182, { color: GREY, fontSize: 24, width: 460, textAlign: 'center' }),
      ...others.flatMap(({ name, number }, index) => {
        // The two side figures stand 96 apart: in a card at 196 they start at 236 and 332.
        const y = top + 40 + index * 96
        return [
          fill(color, [508, y + 6, 4, 20]),
          text(name, SIDE, y, { color: GREY, fontSize: 24 }),
          text(number, SIDE, y + 40, { color: INK, fontSize: 24, fontWeight: '500' }),
          text(unit, SIDE + widthOf(number, 24), y + 40, { color: GREY, fontSize: 24, fontWeight: '500' }),
        ]
      }),
    ]
  }

  // Only two cards fit side by side: the first at 24, the second at 386, each 340 wide. The index
  // also picks the icon, `ic_1@2x` or `ic_2@2x`, and the weight of the number.
  function peopleCard({ name, number }: DataInfo['people'][number], index: number): PosterView[] {
    const left = index ? 386 : 24
    const look = { color: INK, fontSize: 48, lineHeight: 68, fontWeight: index ? '500' : 'bold' }
    return [
      fill(WHITE, [left, 724, 340, 176], 24),
      picture(part(`ic_${index + 1}@2x`), [left + 24, 756, 32, 32]),
      text(name, left + 64, 758, { color: INK, fontSize: 22 }),
      text(number, left + 24, 810, look),
      text('人', left + 24 + widthOf(number, 48), 832, { color: GREY, fontSize: 24 }),
    ]
  }

  function foot(top: number): PosterView[] {
    // The white card is 120 high and 36 are left below it, of which the round frame of the avatar
    // takes 20, as it rises above the band at the bottom.
    const base = top + 156
    return [
      fill(WHITE, [24, top, 702, 120], 24),
      picture(part('ic_3'), [40, top + 32, 56, 56]),
      text('第一次使用', 108, top + 30, { color: INK, fontSize: 22 }),
      text(info.firstTimeText, 108, top + 60, { color: INK, fontSize: 22 }),
      text(info.firstTime, 508, top + 38, { color: DARK, fontSize: 32, fontWeight: '500' }),
      fill(WHITE, [0, base, 750, 200]),
      fill(WHITE, [24, base - 20, 84, 84], 42),
      picture(user.avatar ?? '', [31, base - 13, 70, 70], 35),
      text(user.nickName, 118, base + 12, { color: DARK, fontSize: 24, lineHeight: 34, width: 430, maxLines: 1 }),
      picture(part('logo'), [414, base + 50, 124, 66]),
      text('长按识别小程序二维码', 318, base + 120, { color: GREY, fontSize: 22 }),
      picture(`${static_url}config-img/applet_code.jpg`, [566, base + 20, 160, 160]),
    ]
  }

  // An empty `people` marks a participant. The figure cards end at 196 + 264 + 240 = 700, so his
  // foot starts at 724, where an organiser has the people cards; those end at 900 and push the
  // foot to 934. The bottom band then starts at 880 or 1090 and, being 200 high, covers the board
  // down to its edge at 1078 or 1280. A change of one height has to be carried through to the
  // others.
  const isOrganiser = info.people.length > 0
  return {
    width: 750,
    height: isOrganiser ? 1280 : 1078,
    background: '#F3F3F3',
    views: [
      picture(part('date_bg'), [0, 0, 750, 400]),
      text(info.header.name, 24, 122, { color: INK, fontSize: 24 }),
      text(info.header.number, 272, 90, { color: INK, fontSize: 64, width: 410, textAlign: 'right' }),
      text('小时', 686, 126, { color: INK, fontSize: 20 }),
      text(info.sportName, 24, 28, { color: INK, fontSize: 24, width: 702, textAlign: 'right' }),
      ...info.cards.flatMap((card, index) => figureCard(196 + index * 264, card)),
      ...foot(isOrganiser ? 934 : 724),
      ...info.people.flatMap(peopleCard),
    ],
  }
}
