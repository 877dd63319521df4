/*
 * Lays out the year's figures and badges as absolutely placed views on a board of 750 by 1394.
 * Text is measured through `widthOf` first, because each unit and each further badge starts where
 * the thing before it ends. `badgeRows` decides which badges exist and in which row, and the
 * poster turns a row's index into its height.
 */
import { type PosterBoard, type PosterView, fill, getTextWidth, picture, text } from '@/libs/poster'
import { type YearReview, yearPicture } from './yearReview'

const INK = '#111111'
const GREY = '#3F3F3F'
const CYAN = '#00EBF8'
const LEFT = 68
/** The card ends here. */
const MOST_WIDTH = 614
const GAP = 16

interface Badge {
  words: string
  background: string
  color: string
}

/** The year as a picture to share: the slide with the preview shows the same. */
export function yearsSummaryPoster(
  year: YearReview,
  { createShareImage, qrCode }: { createShareImage: string; qrCode: string },
  widthOf = getTextWidth,
): PosterBoard {
  // The number is measured in the same size and weight as it is drawn, 34 bold; if only one
  // changed, the unit would overlap it or drift away. A number 60 wide at 74 puts its unit at 134.
  const figure = (left: number, name: string, number: number, unit: string): PosterView[] => [
    text(name, left, 968, { color: GREY, fontSize: 22 }),
    text(number, left, 1002, { color: GREY, fontSize: 34, fontWeight: 'bold' }),
    text(unit, left + widthOf(String(number), 34, 'bold'), 1012, { color: GREY, fontSize: 22 }),
  ]

  // The 32 leaves 16 on either side of the centred words.
  const badgeWidth = ({ words }: Badge) => Math.min(MOST_WIDTH, 32 + widthOf(words, 22, 'bold'))

  /** Badges beside each other. */
  function row(badges: Badge[], top: number) {
    let left = LEFT
    return badges.flatMap((badge) => {
      const width = badgeWidth(badge)
      const views = [
        fill(badge.background, [left, top, width, 46], 12),
        text(badge.words, left, top + 8, {
          color: badge.color,
          fontSize: 22,
          lineHeight: 30,
          fontWeight: 'bold',
          width,
          maxLines: 1,
          textAlign: 'center',
        }),
      ]
      // Words 100 wide make a badge of 132, so the next one starts at 68 + 132 + 16 = 216.
      left += width + GAP
      return views
    })
  }

  return {
    width: 750,
    height: 1394,
    views: [
      { ...picture(yearPicture('share-poster-bg2'), [0, 0, 750, 1394]), isNeeded: true },
      picture(year.avatar, [LEFT, 176, 60, 60], 30),
      text(`@${year.nickName}`, 140, 188, { color: INK, fontSize: 26, fontWeight: '500', width: 540, maxLines: 1 }),
      { ...picture(createShareImage, [96, 500, 560, 420]), isNeeded: true },
      ...figure(74, '参与活动', year.actNum, '次'),
      ...figure(282, '运动总时长', year.sportMin, '分钟'),
      ...figure(566, '与朗跃相识', year.meetDay, '天'),
      picture(qrCode, [84, 1120, 144, 144], 72),
      ...badgeRows(year).flatMap((badges, index) => row(badges, 304 + index * 54)),
    ],
  }
}

/** What the user may call himself, in rows: the first is there also when it is empty. */
export function badgeRows({ sportTitle, isExplorer, loveDistribution, club }: YearReview): Badge[][] {
  const titles = [
    ...(sportTitle ? [{ words: sportTitle, background: CYAN, color: INK }] : []),
    ...(isExplorer ? [{ words: '探CLUB达人', background: INK, color: CYAN }] : []),
  ]
  // Rows lie 54 apart, from 304. An empty first row draws nothing but keeps its place, so the next
  // row stays at 358; without tips the club moves up from 412 to 358.
  return [
    titles,
    ...(loveDistribution ? [[{ words: loveDistribution.tips, background: '#FFFFFF', color: '#4F1EFF' }]] : []),
    // A page shows the two blanks as one.
    ...(club.clubName ? [[{ words: `${club.clubName}  | 铁杆粉丝`, background: '#FFB5EF', color: INK }]] : []),
  ]
}
