/*
 * Draws the parts of club and match posters: podiums, sheets with a black rim, slogans, result
 * halves and cards. Several are slices meant to meet others, so their widths, insets and slants
 * have to agree from one entry to the next. The makers that return a function run while the two
 * tables are built and must stand above the table that uses them; the other entries draw only when
 * called.
 */
import { face } from './faces'
import { gearAt } from './gear'
import { ground, rays, strewn } from './grounds'
import { iconAt } from './icons'
import { ACCENT, HINT, INK, mark, type Pictures, WHITE, YELLOW } from './kit'
import { disc, gradient, group, inside, rect, shape, stroke, svg, text } from './svg'

/**
 * Ink and last colour of the match page's ground, ink of the team ground, and the ring around the
 * shared code. The darker green of the slogan and the rank header is a separate value.
 */
const RESULT_GREEN = '#21903b'

interface Podium {
  /**
   * Colours of the card behind the steps, from its first gradient stop to its last.
   */
  ground: string[]
  /** Front of the three steps. */
  step: string
  /**
   * Colour of the 1, 2 and 3 on the fronts of the steps.
   */
  numbers: string
  /** Where the steps of the first, the second and the third begin: below what stands on them. */
  tops?: number[]
  /**
   * Height of all three numerals, 388 of 422 unless given. It has to lie below the lowest step's
   * top, or a numeral would float above its step. Where photos hide the lower edge it is raised to
   * 268, still 30 below the tops at 238.
   */
  numbersAt?: number
}

/** Three steps, the first in the middle; heads and names find room above them. */
const podium =
  ({ ground: colors, step, numbers, tops = [188, 238, 238], numbersAt = 388 }: Podium) =>
  () =>
    svg(
      [690, 422],
      gradient('card', colors, 0) +
        rect(0, 0, 690, 422, 'url(#card)', 20) +
        rays(345, 150) +
        [
          [22, 2],
          [470, 3],
          [246, 1],
        ]
          .map(([x = 0, place = 1]) => {
            // The tops are listed by place, not from left to right: place 2 stands at the left but
            // reads the second entry. With the defaults the first step starts at 188 and is 234
            // high, the others start at 238 and are 184 high.
            const y = tops[place - 1]!
            // The front runs down to the card's foot. The tread above it is 16 high and narrows
            // from 200 to 164; it is painted in the step's colour and then covered with
            // translucent white, so it looks lighter than the front in any colour.
            return (
              rect(x, y, 200, 422 - y, step) +
              shape(`M${x} ${y}l18-16h164l18 16Z`, step) +
              shape(`M${x} ${y}l18-16h164l18 16Z`, '#fff', 'opacity=".45"') +
              text(String(place), x + 100, numbersAt, 46, { color: numbers, weight: 900 })
            )
          })
          .join(''),
    )

/** What stands beside the code at a poster's foot. */
const slogan = (ground: string, color: string) => () =>
  svg(
    [438, 84],
    rect(0, 0, 410, 84, ground, 42) +
      shape('M396 26L438 42L396 58Z', ground) +
      text('长按识别，一起运动', 205, 42, 34, { color, weight: 700 }),
  )

/** An area with two rounded corners at its top. */
const roundTop = (left: number, top: number, right: number, bottom: number, radius: number) =>
  `M${left} ${bottom}V${top + radius}Q${left} ${top} ${left + radius} ${top}` +
  `H${right - radius}Q${right} ${top} ${right} ${top + radius}V${bottom}Z`

/** The upper end of a white sheet with a thick black rim, which lies across several parts of a poster. */
const sheetTop = (width: number, height: number, more = '', left = 0, rim = 8) =>
  svg(
    [width, height],
    shape(roundTop(left, 0, width - left, height, 40), '#000') +
      shape(roundTop(left + rim, rim, width - left - rim, height, 34), WHITE) +
      more,
    'stretch',
  )
/**
 * The lower end is sheetTop turned by half a circle: the move to the far corner brings it back
 * into view, so its round corners point down. The inset of 28 matches the upper piece
 * club/cont-top, whose foot also takes the same rim of 9. With different values the black sides
 * would not line up where the pieces meet.
 */
const sheetFoot =
  (height: number, rim = 8) =>
  () =>
    svg(
      [750, height],
      group(`translate(750 ${height}) rotate(180)`, inside(sheetTop(750, height, '', 28, rim))),
      'stretch',
    )

/**
 * Two sheet widths belong together here: 694 is 750 less an inset of 28 on each side. So
 * club/shareTime-top moves its sheet of 694 by 28, and down by 130, where its 340 end exactly at
 * the picture's 470. The two curve entries need their arrow functions, because curve is declared
 * further down and could not yet be called while this table is built.
 */
export const CLUB_POSTERS: Pictures = {
  // Photos cover its lower edge.
  'club/jthb-bg': podium({ ground: ['#fff3d1', '#ffffff'], step: '#ffe08a', numbers: '#d98e12', numbersAt: 268 }),
  'club/jt3': podium({ ground: ['#fff3d1', '#ffffff'], step: '#ffe08a', numbers: '#d98e12' }),
  'match/rank-three-bg': podium({ ground: ['#e2f7e4', '#ffffff'], step: '#a9e0b4', numbers: '#2f8f4c' }),
  'clubLevel/rank-cylinder-bg': podium({
    ground: ['#ffe6cc', '#fff6ec'],
    step: '#ffc98f',
    numbers: '#c0661a',
    tops: [260, 286, 326],
  }),
  'years_ummarize26/step10-bg': podium({
    ground: ['#ece5ff', '#ffffff'],
    step: '#c9b8ff',
    numbers: '#5b34e6',
  }),

  'club/turn-bg': () =>
    ground([752, 424], { colors: ['#0a7c8f', '#3aa5ad', '#76C8C9'], ink: WHITE }, gearAt('badminton', 610, 190, 1)),
  'club/foot-hb': () =>
    svg([750, 232], shape('M0 30Q190-14 375 22T750 14V232H0Z', '#0f4c57') + strewn(750, 232, WHITE, 0.06)),
  'club/bubble': slogan(ACCENT, INK),
  'club/shareTime-dig2': slogan(ACCENT, INK),
  'club/sigup2': slogan(ACCENT, INK),
  'match/daigo': slogan('#296838', WHITE),

  'club/shareHbBg': () => ground([750, 1624], { colors: ['#00cfdc', '#0a7c8f'], ink: WHITE }),
  'club/sharetime-bg': () => ground([750, 2600], { colors: ['#ffc94d', '#ff9a3d'], ink: WHITE }),
  'club/cont-top': () =>
    sheetTop(750, 133, rect(280, 66, 190, 16, ACCENT, 8) + text('活动日历', 375, 54, 44, { weight: 800 }), 28, 9),
  'club/cont-foot': sheetFoot(109, 9),
  'club/actTime-bottomBG': sheetFoot(75),
  'club/top-one2': () =>
    sheetTop(
      694,
      470,
      rect(300, 60, 362, 66, YELLOW, 33) +
        text('俱乐部活动', 481, 93, 34, { weight: 800 }) +
        rect(462, 166, 200, 66, INK, 16) +
        disc(178, 129, 104, '#d1f6ee'),
    ),
  'club/shareTime-top': () =>
    svg(
      [750, 470],
      group(
        'translate(28 130)',
        inside(
          sheetTop(
            694,
            340,
            rect(300, 60, 362, 66, ACCENT, 33) +
              text('每周一起打', 481, 93, 34, { weight: 800 }) +
              disc(177, 125, 102, '#fff0bf'),
          ),
        ),
      ),
    ),
  'club/shareTime-shade': () =>
    svg(
      [454, 618],
      group(
        'translate(250 300) scale(2) rotate(10)',
        `<ellipse rx="62" ry="78" fill="none" stroke="${INK}" stroke-width="8"/>` + stroke('M0 78V150', INK, 8),
      ).replace('<g ', '<g opacity=".03" '),
    ),
  'club/shareTime-actbg': () => svg([608, 80], rect(0, 0, 608, 80, '#fff0bf', 16)),
  'club/centerInfoItemBg2': () =>
    svg(
      [606, 184],
      rect(0, 0, 606, 184, '#effbfa', 20) +
        rect(0, 0, 146, 184, '#bff3ee', 20) +
        rect(126, 0, 20, 184, '#bff3ee') +
        stroke('M146 20V164', '#0a7c8f', 3, 'stroke-dasharray="6 10" opacity=".4"'),
    ),
  'club/writeBg': () => svg([150, 150], rect(0, 0, 150, 150, WHITE, 16)),
  'club/codeWp2': () =>
    svg(
      [200, 200],
      stroke(
        'M10 50V30Q10 10 30 10H50M150 10H170Q190 10 190 30V50' +
          'M190 150V170Q190 190 170 190H150M50 190H30Q10 190 10 170V150',
        ACCENT,
        10,
      ),
    ),
  'club/blackImg': () => svg([120, 120], disc(60, 60, 60, '#111111b8') + text('已拉黑', 60, 60, 28, { color: WHITE })),

  'me/active_data/date_bg': () =>
    ground([750, 400], { colors: ['#8ff2f4', '#d9fbf8', '#f3f3f3'], ink: '#0a7c8f', strength: 0.08 }),
  'me/active_data/line_1': () => curve('#ffb5ef'),
  'me/active_data/line_2': () => curve('#7fe9f2'),
}

/**
 * The colour must be written with six hex digits, as two more are added for its opacity: 66 is 40
 * percent, and 00 is none. The area and the line repeat the same curve, so a change to one has to
 * be made in the other, or the line leaves the edge of its fill.
 */
const curve = (color: string) =>
  svg(
    [460, 216],
    gradient('fade', [`${color}66`, `${color}00`], 0) +
      shape('M0 150C60 150 80 60 150 66S250 140 320 96S420 20 460 30V216H0Z', 'url(#fade)') +
      stroke('M0 150C60 150 80 60 150 66S250 140 320 96S420 20 460 30', color, 5),
    'stretch',
  )

const half = (isLeft: boolean, isWinner: boolean) => () => {
  // Each half is the other turned by half a circle, so their inner edges slant alike. Set side by
  // side they leave an even gap of 40: the left one ends at 351 above and 311 below, and the right
  // one begins at 391 above and 351 below.
  const side = isLeft
    ? 'M0 20Q0 0 20 0H351L311 200H20Q0 200 0 180Z'
    : 'M351 20Q351 0 331 0H40L0 200H331Q351 200 351 180Z'
  // The winner's side is golden and the other pale green; the outline is the same, so either
  // picture can take the other's place.
  return svg(
    [351, 200],
    gradient('side', isWinner ? ['#ffe9a8', '#ffc62b'] : ['#f2faf4', '#dcefe1']) + shape(side, 'url(#side)'),
    'stretch',
  )
}
/**
 * The two flags mirror each other, with the round corner outside and the slant inside. The word
 * sits 8 off the middle of 42, at 34 or 50, away from the slanted edge.
 */
const won = (isLeft: boolean) => () =>
  svg(
    [84, 48],
    shape(isLeft ? 'M0 14Q0 0 14 0H84L66 48H0Z' : 'M84 14Q84 0 70 0H0L18 48H84Z', '#f0483c') +
      text('胜', isLeft ? 34 : 50, 24, 30, { color: WHITE, weight: 800 }),
  )

/**
 * Makes a card for each of two match formats. The pale disc reaches to 760 across and 350 down, so
 * the card's right and lower edges cut it, while the icon, from 520 to 670 and from 94 to 244,
 * stays whole.
 */
const formatCard = (colors: string[], icon: string) => () =>
  svg(
    [702, 260],
    gradient('card', colors) +
      rect(0, 0, 702, 260, 'url(#card)', 28) +
      disc(610, 200, 150, WHITE, 'opacity=".22"') +
      iconAt(icon, WHITE, 520, 94, 150),
    'stretch',
  )

/** Pictures of the matches: their pages and their results poster. */
export const MATCHES: Pictures = {
  'match/detail-bg': () =>
    ground([750, 1050], {
      colors: ['#fff0b3', '#cfe8a0', '#6dbb5f', RESULT_GREEN],
      ink: RESULT_GREEN,
      strength: 0.1,
      isDown: true,
    }),
  'match02/team-bg': () => ground([750, 520], { colors: ['#d9f7ea', '#a6e3c6'], ink: RESULT_GREEN, strength: 0.12 }),
  'match/profile_bg': () =>
    ground([750, 420], { colors: ['#35c7c0', '#0a5a69'], ink: WHITE }, gearAt('badminton', 600, 190, 1)),
  // The head lies at its right: the crown sits on it aslant.
  'match/avatar-bg': () =>
    svg(
      [262, 268],
      disc(162, 175, 98, YELLOW) +
        disc(162, 175, 98, 'none', 'stroke="#fff" stroke-width="4"') +
        group('rotate(-32 92 74)', iconAt('crown-simple-fill', '#f0862b', 44, 10, 100)),
    ),
  'match/share-tranbg': () => svg([740, 346], rect(90, 100, 560, 134, '#ffffffa6', 28)),
  'match/rank-bg': () => svg([718, 100], shape('M0 24Q0 0 24 0H694Q718 0 718 24V100H0Z', '#296838')),
  'match/share-code-bg': () =>
    svg([190, 190], disc(95, 95, 92, WHITE) + disc(95, 95, 86, 'none', `stroke="${RESULT_GREEN}" stroke-width="5"`)),
  'match/left-bg': half(true, false),
  'match/left-bg-win': half(true, true),
  'match/right-bg': half(false, false),
  'match/right-bg-win': half(false, true),
  'match/win-left': won(true),
  'match/win-right': won(false),
  'match/br-bg': formatCard(['#ffe9a8', '#ffc04a'], 'arrows-clockwise-duotone'),
  'match02/br-bg': formatCard(['#0c3b34', '#12594b'], 'tree-structure-duotone'),
  'match/upload-photo': mark('camera-plus', HINT),
  'match/default-avatar': () => face('man-default'),
  ...Object.fromEntries(
    [1, 2, 3, 4, 5, 6, 7, 8].map((at) => [
      `match/avatar-${at}`,
      () => face(`${at === 8 ? 'woman' : 'man'}-match-${at}`),
    ]),
  ),
}
