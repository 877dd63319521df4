/*
 * Lays out a club's poster as a flat list of views at fixed places, together with its size. Name,
 * synopsis and activities vary in length, so their heights are worked out first, from top to
 * bottom, and each block's top follows from the one above. The views then use these tops, with one
 * card for each activity.
 */
import type { ClubPosterData, PosterActivity } from '@/api/club'
import { type Box, countLines, fill, picture, type PosterBoard, type PosterView, text } from '@/libs/poster'

const WIDTH = 750
/**
 * A card is 184 high, which leaves 15 between two of them.
 */
const ROW = 199
const NAME = { color: '#191919', fontSize: 58, width: 600 }
const SYNOPSIS = { color: '#6A6A6A', fontSize: 26, width: 578, lineHeight: 44 }
const NAME_LINE = 70
const SYNOPSIS_LINE = 48
const INK = '#171717'
/**
 * The list's panel begins this much before its top piece (133 high) ends and stops this much after
 * its foot (109 high) begins; the 242 taken off its height below are these two pieces.
 */
const SEAM = 2

/** The coming activities of a club as one picture. */
export function clueCalendar(data: ClubPosterData & { static_url: string }, linesOf = countLines): PosterBoard {
  const { static_url, clubName, clubAvatar, actTime, clubQrcode, actInfoList = [] } = data
  const part = (name: string, box: Box) => picture(`${static_url}club/${name}.png`, box)
  // Blank lines would push the text into what stands below.
  const lines = (data.synopsis ?? '').split('\n').filter((line) => line.trim())

  // With a name of one line, two synopsis lines that do not wrap and three activities:
  // `synopsisTop` 506, `synopsisHeight` 126, `listTop` 630, `listHeight` 779, `height` 1649.
  const nameHeight = NAME_LINE * linesOf(clubName, NAME)
  const synopsisTop = nameHeight + 436
  const synopsisHeight = 30 + SYNOPSIS_LINE * lines.reduce((sum, line) => sum + linesOf(line, SYNOPSIS), 0)
  const listTop = synopsisTop + synopsisHeight - 2
  const listHeight = ROW * actInfoList.length + 182
  const height = listTop + listHeight + 240
  // The rims lie inside the width of 694: with a rim of 8 the white runs from 36 to 714.
  const panel = (top: number, panelHeight: number, rim: number) => [
    fill('#ffffff', [28 + rim, top, 694 - 2 * rim, panelHeight]),
    fill('#000000', [28, top, rim, panelHeight]),
    fill('#000000', [722 - rim, top, rim, panelHeight]),
  ]

  return {
    width: WIDTH,
    height,
    views: [
      part('shareHbBg', [0, 0, WIDTH, height]),
      part('cont-top', [0, listTop, WIDTH, 133]),
      ...panel(synopsisTop, synopsisHeight, 8),
      part('top-one2', [28, 130, 694, 470]),
      text(actTime, 510, 318, { color: '#ffffff', fontSize: 28 }),
      picture(clubAvatar, [113, 166, 186, 186], 93),
      text(clubName, 74, 396, { ...NAME, lineHeight: NAME_LINE }),
      text(lines.join('\n'), 76, synopsisTop, SYNOPSIS),
      // It reaches under the parts above and below: no line shows where they meet.
      ...panel(listTop + 133 - SEAM, listHeight - 242 + 2 * SEAM, 9),
      part('cont-foot', [0, listTop + listHeight - 109, WIDTH, 109]),
      ...actInfoList.flatMap((activity, index) => activityCard(activity, listTop + ROW * index + 100, static_url)),
      part('writeBg', [544, height - 196, 150, 150]),
      { ...picture(clubQrcode, [548, height - 194, 140, 140]), isNeeded: true },
      part('codeWp2', [520, height - 220, 200, 200]),
      part('sigup2', [68, height - 164, 438, 83]),
    ],
  }
}

function activityCard(
  { title, time, address, date, week }: PosterActivity,
  top: number,
  static_url: string,
): PosterView[] {
  // The texts stand 42 apart in a card of fixed height, so a second line would run into the next
  // text.
  const line = { color: INK, fontSize: 24, width: 410, maxLines: 1 }
  const day = { color: INK, fontSize: 28, fontWeight: '500' }
  return [
    picture(`${static_url}club/centerInfoItemBg2.png`, [72, top, 606, 184]),
    text(title, 250, top + 40, line),
    text(time, 250, top + 82, line),
    text(address, 250, top + 124, line),
    text(date, 98, top + 54, day),
    text(week, 98, top + 100, day),
  ]
}
