/*
 * Builds tables from a picture's name to a function that draws it as SVG text, for activity
 * posters and the share page around them. Small factories take colours, words or sizes and return
 * such a function, so drawing largely waits until a picture is asked for. At the end the tables
 * are merged into one, where plain names gain the folder activity-poster. The factories are const
 * arrows called while the module loads, so they must stand above the tables that use them.
 */
import { gearAt } from './gear'
import { strewn } from './grounds'
import { emojiAt, iconAt } from './icons'
import { ACCENT, INK, mapValues, mark, type Pictures, PINK, WHITE, YELLOW } from './kit'
import { disc, gradient, group, rect, shape, stroke, svg, text } from './svg'

// Parts of the activity posters, 750 wide. What the grounds 101 to 112 expect: the cover ends at 584, a line
// above the title stands at 596 to 650, the title ends at 716, the rows begin at 730. In 10 the time's line ends
// at 712 and the title follows.

const HEIGHT = 1120

/**
 * One horizontal stripe of a ground. It stores just its lower edge, because its upper edge is the
 * lower edge of the band before it. A list must therefore run from top to bottom, and its last
 * band must reach HEIGHT or the rest stays unpainted.
 */
interface Band {
  until: number
  color: string
}

/** Bands from top to bottom under a pattern. */
function board(bands: Band[], ink = WHITE, more = '') {
  const areas = bands.map(({ until, color }, index) => {
    // The first band has none before it and starts at 0. For timed the bands run 0 to 592, 592 to
    // 654 and 654 to 1120, which gives heights of 592, 62 and 466.
    const top = bands[index - 1]?.until ?? 0
    return rect(0, top, 750, until - top, color)
  })
  // The areas are joined text made once per call of board, while the pattern is made at each draw.
  // The pattern lies over the bands, so ink needs contrast with them: white ink does not show on a
  // white band.
  return () => svg([750, HEIGHT], areas.join('') + strewn(750, HEIGHT, ink, 0.08) + more, 'slice')
}

/**
 * One band from 0 to HEIGHT, for grounds where title and rows share a colour.
 */
const plain = (color: string, ink = WHITE, more = '') => board([{ until: HEIGHT, color }], ink, more)
/** A strip of its own for the time, then the ground of title and rows. */
const timed = (top: string, strip: string, below: string, ink = WHITE) =>
  board(
    [
      { until: 592, color: top },
      { until: 654, color: strip },
      { until: HEIGHT, color: below },
    ],
    ink,
  )
/** A light band for the title, then the ground of the rows. */
const titled = (top: string, band: string, below: string, ink = WHITE) =>
  board(
    [
      { until: 592, color: top },
      { until: 718, color: band },
      { until: HEIGHT, color: below },
    ],
    ink,
  )

/**
 * Words leaning 4 degrees upwards to the right, turned about the middle of the picture. The rim is
 * a stroke centred on the outline of the letters; paint-order puts it under the fill, so its outer
 * half shows and the letters keep their weight. At height 92 the letters are 55.2 high and the
 * stroke about 11 wide, leaving 5.5 visible. Square pictures pass their own size: 0.6 of 252 would
 * be 151, too wide for two Chinese characters side by side.
 */
const wordArt =
  (width: number, height: number, words: string, color: string, rim: string, size = height * 0.6) =>
  () =>
    svg(
      [width, height],
      group(
        `rotate(-4 ${width / 2} ${height / 2})`,
        text(words, width / 2, height / 2, size, {
          color,
          weight: 900,
          more: `stroke="${rim}" stroke-width="${size / 5}" paint-order="stroke" stroke-linejoin="round"`,
        }),
      ),
    )

/**
 * The emoji is centred because 0.17 + 0.66 + 0.17 makes the whole width. At size 176 it starts at
 * about 30 and is 116 wide, on a disc of radius 83 that stays inside the edge.
 */
const sticker = (size: number, emoji: string) => () =>
  svg(
    [size, size],
    disc(size / 2, size / 2, size * 0.47, WHITE) + emojiAt(emoji, size * 0.17, size * 0.17, size * 0.66),
  )

/**
 * Makes one table entry per name, with the star replaced by the set: '*-time' in set m1 becomes
 * activity-poster/m1-time, and 'time-*' in set 111 becomes activity-poster/time-111. The name with
 * its star stays as the value, from which iconOf finds the icon. Just the first star is replaced,
 * so a name may hold one.
 */
const onColor = (set: string, color: string, names: string[]) =>
  mapValues(Object.fromEntries(names.map((name) => [`activity-poster/${name.replace('*', set)}`, name])), (name) =>
    mark(`${iconOf(name)}-fill`, color),
  )

/**
 * Tests parts of the name, so '*-loca' and '*-location3' both give the pin. A name that matches
 * none of the three falls through to the wallet, which is how '*-mony' gets its icon; a misspelt
 * new name would end there without an error.
 */
const iconOf = (name: string) =>
  /loca/.test(name) ? 'map-pin' : /time/.test(name) ? 'clock' : /member/.test(name) ? 'users' : 'wallet'

/**
 * These keys already carry their folder, and two folders occur, so this table is not passed
 * through inFolder.
 */
const ICONS: Pictures = {
  ...onColor('m1', '#00a5b2', ['*-location3', '*-time', '*-wallet', '*-member']),
  ...onColor('m3', ACCENT, ['*-location3', '*-wallet', '*-member']),
  ...onColor('m4', PINK, ['*-loca', '*-mony', '*-member']),
  ...onColor('m5', '#2f57ff', ['*-location', '*-time', '*-wallet', '*-member']),
  ...onColor('m11', WHITE, ['*-location', '*-wallet', '*-member']),
  ...onColor('111', INK, ['location-*', 'time-*', 'wallet-*', 'member-*']),
  ...onColor('fff', WHITE, ['location-*', 'time-*', 'wallet-*', 'member-*']),
  'activity-poster/m3-arrow': mark('arrow-right-bold', WHITE),
  'active_detail/shareAddress': mark('map-pin-fill', '#00a5b2'),
  'active_detail/shareTime': mark('clock-fill', '#00a5b2'),
  'active_detail/shareCost': mark('wallet-fill', '#00a5b2'),
  'active_detail/member-icon': mark('users-fill', '#00a5b2'),
}

/** A poster seen from afar: its cover, its texts, its code. */
const thumbnail =
  (ground: string, cover: string, letters: string, sticker = () => '') =>
  () =>
    svg(
      [150, 210],
      rect(0, 0, 150, 210, ground, 12) +
        rect(10, 10, 130, 98, cover, 8) +
        stroke('M26 90L46 52H118L134 90ZM84 52L78 90M38 70H126', WHITE, 2.4, 'opacity=".85"') +
        rect(12, 120, 92, 12, letters, 3) +
        [144, 162, 180].map((y) => rect(12, y, 58, 7, letters, 3, 'opacity=".5"')).join('') +
        disc(118, 172, 20, WHITE) +
        iconAt('qr-code', INK, 105, 159, 26) +
        sticker(),
    )

/**
 * Keys here have no folder yet. An emoji or shield is passed as a function and painted last, over
 * the lower right corner of the cover: from 74 to 118 at most, clear of the code's disc, which
 * begins at 152.
 */
const THUMBNAILS: Pictures = {
  poster1: thumbnail('#e3faf7', '#16b3a4', INK),
  poster2: thumbnail(INK, '#23a35b', ACCENT),
  poster3: thumbnail('#1d1d1f', '#3f72d4', ACCENT),
  cat_mouse: thumbnail('#2f57ff', '#3b2a78', WHITE, () => emojiAt('cat-face', 92, 74, 44)),
  'ski-poster': thumbnail('#2f57ff', '#7fc4f2', WHITE, () => emojiAt('skis', 92, 74, 44)),
  insurance_poster1: thumbnail('#2f57ff', '#1f9a55', WHITE, () => iconAt('shield-check-fill', YELLOW, 92, 74, 42)),
  insurance_poster2: thumbnail('#16307f', '#d9643a', WHITE, () => iconAt('shield-check-fill', YELLOW, 92, 74, 42)),
  poster101: thumbnail('#ffe27a', '#23a35b', INK),
  poster102: thumbnail('#1f7a4d', '#3f72d4', WHITE),
  poster103: thumbnail('#c9f4ee', '#d9643a', INK),
  poster104: thumbnail('#1d3f9e', '#16b3a4', WHITE),
  poster105: thumbnail('#2474d8', '#7d63dc', WHITE),
  poster106: thumbnail('#f93b9d', '#7d63dc', WHITE),
  poster107: thumbnail('#0a7c8f', '#f0894a', WHITE),
  poster108: thumbnail('#2b2140', '#23a35b', WHITE),
  'poster109-1': thumbnail('#ffc9a3', '#3f72d4', INK),
  poster110: thumbnail('#b3281e', '#34486b', WHITE),
  poster111: thumbnail('#bfe3a0', '#1f7a4d', INK),
  poster112: thumbnail('#0562ff', '#16b3a4', WHITE),
}

/**
 * Grounds, strips and ornaments, each with its own size. White panels in full grounds run from 560
 * to 1100 and leave 20 at the sides and the bottom. In m3-line the black area and the accent line
 * repeat the same points and must be changed together. m10-bg calls board directly, as its single
 * break at 712 fits neither timed nor titled.
 */
const FREE_TEMPLATES: Pictures = {
  'subscript-top': () => svg([100, 100], shape('M0 0H100L0 100Z', ACCENT) + iconAt('racquet-fill', INK, 10, 10, 38)),
  'subscript-bottom': () =>
    svg([100, 100], shape('M100 100H0L100 0Z', ACCENT) + iconAt('lightning-fill', INK, 52, 52, 38)),
  'm1-footer-bg': () =>
    svg(
      [750, 406],
      gradient('foot', [WHITE, '#d1f6ee'], 0) + rect(0, 0, 750, 406, 'url(#foot)') + strewn(750, 406, '#00a5b2', 0.07),
    ),
  'm1-line': () =>
    svg([140, 96], rect(18, 48, 116, 24, ACCENT, 12, 'opacity=".45"') + rect(4, 34, 60, 14, '#ffe27a', 7)),
  'm2-bg': () => svg([750, 1030], rect(0, 0, 750, 1030, '#0b0b0c') + strewn(750, 1030, ACCENT, 0.2)),
  'm2-footer-bg': () => svg([718, 396], rect(0, 0, 718, 396, '#17181a', 24) + stroke('M24 372H694', ACCENT, 4)),
  'm3-line': () =>
    svg(
      [750, 128],
      shape('M0 84L250 30L520 74L750 10V128H0Z', '#000') + stroke('M0 84L250 30L520 74L750 10', ACCENT, 6),
    ),
  'm3-info-bg': () =>
    svg([686, 186], rect(0, 20, 686, 166, '#2a2c30', 18) + shape('M0 38Q0 20 18 20H668Q686 20 686 38V114H0Z', ACCENT)),
  'm4-bg': () =>
    svg(
      [750, HEIGHT],
      gradient('pink', ['#ff8fab', '#ff4d86']) +
        rect(0, 0, 750, HEIGHT, 'url(#pink)') +
        strewn(750, HEIGHT, WHITE, 0.14) +
        rect(20, 560, 710, 540, WHITE, 28),
    ),
  'm4-title-bg': () => svg([750, 116], shape('M0 14H720L750 58L720 102H0Z', '#ffe27a')),
  'm5-bg': () => svg([710, 952], rect(0, 0, 710, 952, WHITE, 36) + strewn(710, 952, '#2f57ff', 0.05)),
  'm5-top-bg': () =>
    svg([296, 80], shape('M0 24Q0 0 24 0H272L296 80H0Z', '#ffe27a') + text('猫鼠追逐', 132, 40, 38, { weight: 800 })),
  'm5-bot-bg': () => svg([284, 284], emojiAt('cat-face', 84, 60, 170) + emojiAt('mouse-face', 10, 170, 92)),
  'm6-bg': () =>
    svg(
      [750, HEIGHT],
      gradient('snow', ['#5aa9ee', '#cfe9fb'], 0) +
        rect(0, 0, 750, HEIGHT, 'url(#snow)') +
        rect(20, 560, 710, 540, WHITE, 28) +
        stroke('M60 1070C240 1030 420 1090 690 1010', '#cfe0ee', 6),
    ),
  ski_title: wordArt(220, 92, '去滑雪', WHITE, '#2474d8'),
  'm10-bg': board(
    [
      { until: 712, color: '#2f57ff' },
      { until: HEIGHT, color: '#eef2ff' },
    ],
    '#7f9bff',
  ),
  'p10-icon': () =>
    svg(
      [180, 180],
      disc(90, 90, 84, YELLOW) +
        iconAt('shield-check-fill', WHITE, 48, 30, 84) +
        text('已投保', 90, 134, 32, { color: WHITE, weight: 800 }),
    ),
  'm11-info-bg': () =>
    svg(
      [750, 580],
      gradient('deep', ['#3f63ff', '#16307f'], 0) + rect(0, 0, 750, 580, 'url(#deep)') + strewn(750, 580, WHITE, 0.08),
    ),
}

/**
 * Full grounds choose their factory by where the colour changes. In m111-bg the top and the strip
 * have the same colour, so the one visible break is at 654. The other entries are loose ornaments
 * sized for themselves, not for HEIGHT.
 */
const CLUB_TEMPLATES: Pictures = {
  'm101-bg': plain('#ffe27a', '#a86b00'),
  'm101-tag': wordArt(252, 252, '开打', '#f0483c', WHITE, 96),
  'm102-bg': titled('#1f7a4d', '#ffffff', '#1f7a4d'),
  'm103-cont-bg': () => svg([750, 520], rect(0, 0, 750, 520, '#c9f4ee') + strewn(750, 520, '#0a7c8f', 0.1)),
  'm103-text-icon': wordArt(260, 164, '一起来', '#0a7c8f', WHITE, 70),
  'm104-bg': plain('#1d3f9e'),
  'm105-bg': timed('#2474d8', '#e4f0ff', '#2474d8'),
  'm106-bg': titled('#f93b9d', '#ffffff', '#f93b9d'),
  'm106-icon': wordArt(164, 108, '热力局', '#f93b9d', WHITE, 44),
  'm107-bg': plain('#0a7c8f'),
  'm107-icon1': () => svg([714, 154], rect(0, 0, 714, 154, '#ffe27a', 24) + gearAt('badminton', 630, 70, 0.5)),
  'm107-icon2': () => svg([140, 120], emojiAt('badminton', 16, 4, 112)),
  'm108-bg': plain('#2b2140', '#b9a4ff'),
  'm109-1-bg': plain('#ffc9a3', '#b4501e'),
  'm109-tag-1': wordArt(252, 252, '集合', '#2f57ff', WHITE, 96),
  'm110-bg': plain('#b3281e', '#ffd98f'),
  'm110-tag': () =>
    svg([300, 52], shape('M0 0H300L276 52H24Z', '#ffd98f') + text('俱乐部限定', 150, 25, 28, { color: '#8f2400' })),
  'm111-bg': timed('#1f7a4d', '#1f7a4d', '#dff1cf', '#4f8f3c'),
  'm111-icon': sticker(176, 'four-leaf-clover'),
  'm112-bg': timed('#0562ff', '#e4f0ff', '#0562ff'),
  'm112-icon1': () => svg([186, 132], emojiAt('trophy', 34, 6, 120)),
  'm112-icon2': () => svg([194, 58], rect(0, 0, 194, 58, YELLOW, 29) + text('高手集结', 97, 29, 32, { weight: 800 })),
}

/**
 * Changes the keys alone: m4-bg becomes activity-poster/m4-bg and keeps the same drawing function.
 */
const inFolder = (pictures: Pictures): Pictures =>
  Object.fromEntries(Object.entries(pictures).map(([name, draw]) => [`activity-poster/${name}`, draw]))

/**
 * The three plain tables are spread together before they get their folder, and a later spread wins
 * where two share a key. ICONS stays outside inFolder, or its folder would be written twice.
 */
export const POSTERS: Pictures = {
  ...ICONS,
  ...inFolder({ ...THUMBNAILS, ...FREE_TEMPLATES, ...CLUB_TEMPLATES }),
  'active_detail/tranBg1': () => svg([656, 250], shape('M0 40Q0 0 40 0H616Q656 0 656 40V250H0Z', '#fffffff2')),
  'active_detail/tran3': () =>
    svg([557, 176], gradient('veil', ['#11111100', '#111111bb'], 0) + rect(0, 0, 557, 176, 'url(#veil)')),
  'active_detail/shareBg5': () => svg([666, 931], shape('M40 651H626V860Q626 890 596 890H70Q40 890 40 860Z', '#fff')),
  'active_detail/share-bird': () =>
    svg([232, 60], gradient('warm', [YELLOW, '#ff6a3d']) + rect(0, 0, 232, 60, 'url(#warm)', 30)),
}
