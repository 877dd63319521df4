/*
 * Draws the pictures of the yearly sport report as SVG: slide backgrounds, title bands, icons and
 * two posters. Small factories take sizes, colours or names and return a drawing function, so a
 * table can map file names to functions and nothing is drawn until a picture is asked for.
 * Drawings are built by joining strings, and what comes later in a string covers what comes
 * before. The exported table puts the slides under their folder and adds the long poster under a
 * path of its own.
 */
import { pick } from '../pick'
import { bust } from './faces'
import { gearAt } from './gear'
import { ground } from './grounds'
import { emojiAt, iconAt } from './icons'
import { ACCENT, emoji, INK, mapValues, mark, type Pictures, SECOND, WHITE } from './kit'
import { cover } from './scenes'
import { disc, gradient, group, inCircle, inside, rect, scatter, stroke, svg, text } from './svg'

/**
 * Shared by shadows, waves and the ink of the backgrounds, so a change here recolours them
 * together.
 */
const VIOLET = '#4f1eff'
const PINK = '#ffb5ef'
/**
 * Used by both the slides' main background and the shared poster, which keeps the two alike.
 */
const LILAC = ['#e6deff', '#d9f8fb']

/** The title of a slide: black letters' band with a sticker at its end. */
const header =
  ([title, sticker]: [title: string, sticker: string]) =>
  () =>
    svg(
      [640, 140],
      group(
        'rotate(-2 320 70)',
        rect(20, 34, 500, 80, PINK, 16, 'transform="translate(10 12)"') +
          rect(20, 34, 500, 80, INK, 16) +
          text(title, 260, 74, 44, { color: ACCENT, weight: 800 }),
      ) +
        disc(560, 72, 60, WHITE) +
        emojiAt(sticker, 516, 28, 88),
    )

/**
 * Shadow and face have the same size, each 10 by 12 smaller than the picture, and the shadow is
 * shifted by just that: at width 640 the face ends at 630 and the shadow at 640. The outline is
 * inset by 3 because half of its 5 wide stroke falls outside its path; it then reaches to 0.5 from
 * the edge and is not cut off.
 */
const panel =
  (width: number, height: number, color = WHITE) =>
  () =>
    svg(
      [width, height],
      rect(10, 12, width - 10, height - 12, VIOLET, 32, 'opacity=".18"') +
        rect(0, 0, width - 10, height - 12, color, 32) +
        rect(3, 3, width - 16, height - 18, 'none', 30, `stroke="${INK}" stroke-width="5"`),
      'stretch',
    )

const wave = (width: number) => () => {
  // One step is a full wave of 22 units, a hump up and its mirror image down. Width 176 gives 8
  // steps and 334 rounds to 15. A width below 11 would round to 0 and make repeat() throw on a
  // negative count.
  const steps = Math.round(width / 22)
  // One wave fewer than fits is drawn, leaving room for the start at 4 and the stroke's width: 176
  // gets 7 waves and ends at x 158, 334 gets 14 and ends at 312.
  return svg([width, 18], stroke(`M4 9${'q5.5-8 11 0t11 0'.repeat(steps - 1)}`, VIOLET, 4))
}

/**
 * What distinguishes one time of day from another: sky holds the colours of the gradient, light
 * and extra name emoji, and person is the name handed to bust. The person is drawn last inside the
 * window and so stands in front of the court and both emoji.
 */
interface Hour {
  sky: string[]
  light: string
  extra: string
  person: string
}

/** When in the day somebody plays: a round window with the hour's sky. */
const hour =
  ({ sky, light, extra, person }: Hour) =>
  () =>
    svg(
      [662, 662],
      disc(341, 343, 300, VIOLET, 'opacity=".2"') +
        gradient('sky', sky, 0) +
        inCircle(
          331,
          331,
          300,
          rect(0, 0, 662, 662, 'url(#sky)') +
            emojiAt(light, 390, 70, 150) +
            emojiAt(extra, 96, 130, 110) +
            rect(0, 540, 662, 122, '#2aa866') +
            stroke('M0 540H662M120 662L230 540M540 662L430 540', WHITE, 6) +
            bust(person, 331, 640, 430),
        ) +
        disc(331, 331, 300, 'none', `stroke="${INK}" stroke-width="7"`),
    )

/**
 * The white page inside a poster, with margins of 40 at the sides, 140 above and 100 below. For
 * 750 by 1394 it is 670 wide and runs from y 140 to 1294, so whatever the poster places on it must
 * stay within that range.
 */
const sheet = (width: number, height: number) =>
  rect(50, 150, width - 90, height - 250, VIOLET, 36, 'opacity=".2"') +
  rect(40, 140, width - 80, height - 240, WHITE, 36) +
  rect(40, 140, width - 80, height - 240, 'none', 36, `stroke="${INK}" stroke-width="5"`)

/** The shared poster: the app writes its figures into the gaps. */
const poster = () =>
  ground(
    [750, 1394],
    { colors: LILAC, ink: VIOLET, strength: 0.08, isDown: true },
    text('我的年度运动报告', 375, 76, 52, { weight: 800 }) +
      sheet(750, 1394) +
      rect(52, 246, 646, 224, '#efeaff', 20) +
      text('我的2025年', 68, 276, 30, { align: 'start', weight: 800 }) +
      text('运动标签', 250, 277, 24, { align: 'start', color: VIOLET }) +
      rect(86, 490, 580, 440, '#f3f0ff', 20, `stroke="${INK}" stroke-width="4"`) +
      stroke('M256 972V1040M540 972V1040', '#d8cff5', 3) +
      stroke('M70 1078H680', '#e4dcfb', 3, 'stroke-dasharray="4 12"') +
      disc(156, 1192, 82, '#f3f0ff') +
      text('长按查看', 268, 1170, 30, { align: 'start' }) +
      text('你的2025年度高光时刻', 268, 1214, 26, { align: 'start', weight: 400, color: SECOND }) +
      emojiAt('trophy', 556, 1136, 108),
  )

/** The long poster of a year; its sentences stand at 1247, 1870, 2648 and 3346. */
function longPoster() {
  // A white box with its number at the top right. Boxes have to enclose the sentences' heights:
  // the first spans 1180 to 1480 around 1247, and the fourth 3290 to 3560 around 3346. Moving one
  // means checking the sentence that belongs to it.
  const room = (y: number, height: number, number: string) =>
    rect(10, y, 730, height, WHITE, 40) + text(number, 706, y + 40, 60, { color: '#ffe0ee', weight: 900, align: 'end' })
  // Only the horizontal place comes from scatter; the dots go down in even steps of 75. Radius and
  // colour both repeat every three, so a size keeps its colour: index 4 lies at y 360 with radius
  // 9 and the second colour.
  const dots = scatter(11, 60).map((value, index) =>
    disc(
      Math.round(value * 750),
      60 + index * 75,
      5 + (index % 3) * 4,
      pick([ACCENT, '#ff67a8', '#ffd75e'], index),
      'opacity=".5"',
    ),
  )
  // The gradient comes first, since the background refers to it by its id, and the dots follow
  // directly so that boxes, people and texts lie over them. The index in the names of the three
  // people gives the two women different names.
  return svg(
    [750, 4590],
    gradient('year', ['#ffd9e8', '#fff3d6', '#d9f8fb', '#e6deff'], 0) +
      rect(0, 0, 750, 4590, 'url(#year)') +
      dots.join('') +
      text('年度运动报告', 375, 190, 88, { color: '#ff67a8', weight: 900 }) +
      text('这一年，谢谢你一直在场上', 375, 290, 34, { weight: 400 }) +
      group('translate(75 380) scale(.8)', inside(cover('badminton', 3))) +
      [
        [170, 'woman'],
        [375, 'man'],
        [580, 'woman'],
      ]
        .map(([x, who], index) => bust(`${who}-year-${index}`, Number(x), 1080, 330))
        .join('') +
      room(1180, 300, '1') +
      room(1810, 330, '2') +
      emojiAt('sunrise', 50, 1880, 180) +
      bust('man-early', 375, 1800, 300) +
      room(2590, 300, '3') +
      emojiAt('crescent-moon', 510, 2620, 170) +
      bust('woman-late', 375, 2580, 340) +
      room(3290, 270, '4') +
      emojiAt('money-bag', 54, 3330, 170) +
      bust('man-spends', 420, 3280, 340) +
      group('translate(75 3680) scale(.8)', inside(cover('basketball', 4))) +
      text('明年，我们球场见', 375, 4220, 60, { color: '#ff67a8', weight: 900 }) +
      gearAt('badminton', 375, 4400, 0.9),
  )
}

/**
 * Keys are file names without folder or extension, and each value is a function to call, not a
 * finished picture. Hence poster is listed without parentheses, while panel, wave and hour are
 * called here because they return the function. The title bands share one table of text and
 * sticker, which mapValues runs through header.
 */
const SLIDES: Pictures = {
  'main-bg': () => ground([750, 1624], { colors: LILAC, ink: VIOLET, strength: 0.07, isDown: true }),
  'report-bg': panel(640, 640),
  'step4-bg': panel(686, 860),
  'step8-bg': panel(686, 520),
  'step12-bg': panel(686, 620),
  'poster-bg2': panel(678, 1194),
  'poster-d-bg': () => cover('badminton', 3),
  'share-poster-bg2': poster,
  'bend-line': wave(176),
  'line-long': wave(334),
  'down-arrow': mark('caret-double-down', INK),
  'like-icon': emoji('thumbs-up'),
  'step13-icon': mark('pencil-simple-line', INK),
  'unlock-btn': () =>
    svg(
      [400, 120],
      rect(8, 12, 392, 108, PINK, 54) +
        rect(0, 0, 392, 108, INK, 54) +
        text('解锁我的 2025', 196, 54, 38, { color: ACCENT, weight: 800 }),
    ),
  'step2-img': () =>
    svg(
      [560, 420],
      disc(280, 230, 180, '#ffe6c4') +
        emojiAt('fire', 200, 190, 170) +
        emojiAt('meat-on-bone', 110, 60, 180) +
        emojiAt('oden', 300, 60, 170),
    ),
  'step3-img': () =>
    svg(
      [560, 420],
      disc(280, 230, 180, '#fff0bf') +
        emojiAt('money-bag', 90, 110, 230) +
        emojiAt('coin', 300, 150, 150) +
        emojiAt('sparkles', 330, 50, 110),
    ),
  ...mapValues<[string, string]>(
    {
      'run-track': ['这一年的足迹', 'running-shoe'],
      'love-icon': ['最爱的时段', 'sparkling-heart'],
      'step6-header': ['那些难忘的时刻', 'alarm-clock'],
      'step7-header': ['安心去运动', 'umbrella'],
      'step8-header': ['我的拿手项目', 'sports-medal'],
      'step9-header': ['我常去的俱乐部', 'party-popper'],
      'step10-header': ['我的球友们', 'clapping-hands'],
      'step11-header': ['我的主理时刻', 'rocket'],
      'step12-header': ['我的高光俱乐部', 'trophy'],
    },
    header,
  ),
  'step5-state1': hour({
    sky: ['#ffb38a', '#ffe9c9'],
    light: 'sunrise',
    extra: 'rooster',
    person: 'woman-dawn',
  }),
  'step5-state2': hour({
    sky: ['#6fc3f2', '#e4f7fd'],
    light: 'sun',
    extra: 'flexed-biceps',
    person: 'man-morning',
  }),
  'step5-state3': hour({
    sky: ['#ffd27a', '#fff3d6'],
    light: 'sun-behind-small-cloud',
    extra: 'bubble-tea',
    person: 'woman-noon',
  }),
  'step5-state4': hour({
    sky: ['#2b2a6b', '#7b5cf0'],
    light: 'crescent-moon',
    extra: 'glowing-star',
    person: 'man-night',
  }),
  'step6-ion1': emoji('sunrise'),
  'step6-ion2': emoji('crescent-moon'),
  'step7-icon': () =>
    svg([360, 300], disc(180, 150, 140, '#d1f6ee') + iconAt('shield-check-fill', '#00b9c6', 70, 40, 220)),
  'step9-icon1': emoji('1st-place-medal'),
  'step9-icon2': emoji('compass'),
  'step11-icon': () =>
    svg(
      [560, 360],
      disc(280, 220, 170, '#ffe0f4') + bust('woman-host', 280, 360, 330) + emojiAt('megaphone', 400, 60, 110),
    ),
}

/**
 * Prefixes each slide with its folder, so 'bend-line' is found as 'years_ummarize26/bend-line'.
 * The long poster belongs to another folder and is therefore added with its full name.
 */
export const ANNUAL: Pictures = {
  ...Object.fromEntries(Object.entries(SLIDES).map(([name, draw]) => [`years_ummarize26/${name}`, draw])),
  'home/annual-bg1': longPoster,
}
