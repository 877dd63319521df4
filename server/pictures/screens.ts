/*
 * Draws small likenesses of the app's own screens as SVG text: a home page with one part framed,
 * guide steps, banners for training tools, camera hints and a few cards. Factories take what
 * differs between similar pictures, and SCREENS maps each name to a function that draws when
 * called. Places are fixed numbers within each picture's own size, so moving a part of the home
 * page means moving the frames that point at it. In a guide step the label goes to the side with
 * more room: for a tap at x 430 it spans 160 to 360, for one at 240 it spans 300 to 500.
 */
import { pick } from '../pick'
import { bust } from './faces'
import { gearAt } from './gear'
import { ground } from './grounds'
import { iconAt } from './icons'
import { ACCENT, GREEN, HINT, INK, type Pictures, RED, TEAL, WHITE, YELLOW } from './kit'
import { disc, gradient, rect, shape, stroke, svg, text } from './svg'

/**
 * Place and size in the units of the 510 by 984 home page. The frames are about 10 larger on each
 * side than what they surround: the card at 24, 362 with size 462 by 190 gets 14, 352, 482 and
 * 208.
 */
type Frame = [x: number, y: number, width: number, height: number]

/**
 * One activity in the list, placed by its upper edge; the inner parts are offsets from y and move
 * along. It is 190 high, and the home page sets cards at 362, 566 and 770, which leaves gaps of 14
 * and ends at 960, inside the page. The coloured upper part must follow the white card, which
 * would otherwise hide it.
 */
const card = (y: number, color: string) =>
  rect(24, y, 462, 190, WHITE, 16) +
  rect(24, y, 462, 104, color, 16) +
  stroke(`M60 ${y + 92}L96 ${y + 34}H330L364 ${y + 92}M214 ${y + 34}V${y + 92}`, WHITE, 3, 'opacity=".8"') +
  rect(42, y + 120, 230, 16, '#333333', 4) +
  rect(42, y + 150, 150, 12, '#c9cdd0', 4) +
  rect(380, y + 138, 86, 34, INK, 17)

/** The home page seen small; a frame shows what is meant. */
function homePage(framedPart: Frame, caption: string) {
  // These four place both the dashed frame and its caption, so a caller never positions the label
  // itself.
  const [x, y, width, height] = framedPart
  // Frame and caption come last so that no card covers them. The label sits across the top edge, 6
  // in from the right: for the frame at 14, 352 with width 482 it spans 320 to 490 and 334 to 374.
  // The text is given the middle of that, 405 and 354. The label is always 170 wide, so a caption
  // much longer than four characters of size 24 needs a wider one.
  return svg(
    [510, 984],
    rect(0, 0, 510, 984, '#f3f3f3', 36) +
      rect(0, 0, 510, 150, INK, 36) +
      rect(0, 90, 510, 60, '#f3f3f3') +
      text('杭州市', 30, 46, 24, { color: WHITE, align: 'start' }) +
      gradient('banner', ['#16b3a4', '#0a5a69']) +
      rect(24, 74, 462, 150, 'url(#banner)', 18) +
      gearAt('badminton', 400, 136, 0.5) +
      rect(42, 178, 426, 34, '#ffffff44', 17) +
      rect(24, 238, 462, 110, WHITE, 16) +
      ['sparkle', 'heart', 'racquet', 'basketball', 'soccer-ball', 'squares-four']
        .map(
          (icon, index) =>
            iconAt(`${icon}-duotone`, TEAL, 46 + index * 74, 252, 42) +
            rect(50 + index * 74, 310, 34, 10, '#c9cdd0', 4),
        )
        .join('') +
      card(362, '#23a35b') +
      card(566, '#3f72d4') +
      card(770, '#7d63dc') +
      rect(x, y, width, height, 'none', 20, `stroke="${RED}" stroke-width="6" stroke-dasharray="16 10"`) +
      rect(x + width - 176, y - 18, 170, 40, RED, 20) +
      text(caption, x + width - 91, y + 2, 24, { color: WHITE }),
  )
}

/** One step of a guide: a phone with the place to tap. */
const step = (title: string, icon: string, x: number, y: number) => () =>
  svg(
    [640, 560],
    rect(0, 0, 640, 560, '#eef1f3', 24) +
      rect(150, 34, 340, 560, WHITE, 40, 'stroke="#d4dadd" stroke-width="8"') +
      rect(178, 76, 284, 44, '#f0f0f0', 22) +
      [140, 260, 380]
        .map(
          (top) =>
            rect(178, top, 284, 100, '#f6f7f8', 14) +
            rect(196, top + 24, 130, 16, '#c9cdd0', 4) +
            rect(196, top + 54, 90, 12, '#e0e3e5', 4),
        )
        .join('') +
      disc(x, y, 52, YELLOW, 'opacity=".35"') +
      disc(x, y, 36, YELLOW) +
      iconAt(icon, WHITE, x - 21, y - 21, 42) +
      rect(x > 320 ? x - 270 : x + 60, y - 28, 200, 56, INK, 28) +
      text(title, x > 320 ? x - 170 : x + 160, y, 28, { color: ACCENT }),
  )

/**
 * A banner with a title, a line below it and the sport's gear to the right. Neither text is
 * wrapped or shortened. Twelve Chinese characters of size 26 take about 312 and end near 353, so
 * there is room, but a much longer line would run under the gear, which is drawn after it.
 */
const tool = (title: string, line: string, sport: string, colors: string[]) => () =>
  ground(
    [702, 240],
    { colors, ink: WHITE, radius: 28 },
    text(title, 40, 96, 48, { color: WHITE, weight: 800, align: 'start' }) +
      text(line, 41, 158, 26, { color: WHITE, weight: 400, align: 'start' }) +
      gearAt(sport, 580, 112, 0.84),
  )

/**
 * A hint on how to hold the camera, with a tick or a cross below. shift moves the person sideways
 * and blur softens the picture; the good example has 0 for both. With shift 78 the person is
 * centred at 178, close to the right edge at 192, and is partly cut off.
 */
const recording = (good: boolean, shift: number, blur: number) => () => {
  // Frame and badge share this colour, so the verdict reads the same in both.
  const color = good ? GREEN : RED
  // The clip has the same place, size and corners as the frame drawn later, so the three must
  // change together with the pale ground. It sits on the outer group and the blur on the inner
  // one, so the soft edge of a blurred person is cut as well. With blur 0 the filter is defined
  // but not applied. The white disc of 26 under the coloured one of 22 leaves a ring of 4 that
  // parts the badge from the frame.
  return svg(
    [200, 240],
    '<clipPath id="view"><rect x="8" y="8" width="184" height="184" rx="24"/></clipPath>' +
      `<filter id="soft"><feGaussianBlur stdDeviation="${blur}"/></filter>` +
      `<g clip-path="url(#view)">${rect(8, 8, 184, 184, '#e2effc')}<g ${blur ? 'filter="url(#soft)"' : ''}>` +
      `${bust('woman-video', 100 + shift, 196, 190)}</g></g>` +
      rect(8, 8, 184, 184, 'none', 24, `stroke="${color}" stroke-width="6"`) +
      disc(100, 200, 26, WHITE) +
      disc(100, 200, 22, color) +
      iconAt(good ? 'check-bold' : 'x-bold', WHITE, 86, 186, 28),
  )
}

/** The app seen small: previews, guides and entries with a name on them. */
export const SCREENS: Pictures = {
  'putInAdPages/put-preview1': () => homePage([14, 352, 482, 208], '推荐置顶'),
  'putInAdPages/put-preview2': () => homePage([14, 64, 482, 168], '顶部广告'),
  'putInAdPages/put-preview3': () => homePage([14, 352, 482, 208], '品类置顶'),
  'putInAdPages/put-preview4': () => homePage([14, 760, 482, 210], '第三位'),
  'putInAdPages/put-preview5': () => homePage([14, 352, 482, 208], '搜索置顶'),
  'putInAdPages/filter': () =>
    svg(
      [750, 88],
      rect(0, 0, 750, 88, WHITE) +
        text('智能排序', 40, 44, 28, { align: 'start', weight: 400 }) +
        iconAt('caret-down-fill', HINT, 158, 32, 24) +
        text('全城', 340, 44, 28, { align: 'start', weight: 400 }) +
        iconAt('caret-down-fill', HINT, 402, 32, 24) +
        rect(540, 28, 60, 32, '#dddddd', 16) +
        disc(556, 44, 13, WHITE) +
        text('免费玩', 614, 44, 28, { align: 'start', weight: 400 }),
    ),
  'putInAdPages/phone-wrap': () =>
    svg(
      [750, 1500],
      rect(12, 12, 726, 1476, 'none', 84, 'stroke="#1c1c1e" stroke-width="24"') + rect(275, 34, 200, 40, '#1c1c1e', 20),
      'stretch',
    ),
  'venue/leke1': step('找门店', 'magnifying-glass-bold', 240, 470),
  'venue/leke3': step('想去的门店', 'storefront-fill', 240, 310),
  'venue/leke4': step('咨询店长', 'chat-circle-dots-fill', 240, 500),
  'venue/leke2': step('电话图标', 'phone-fill', 430, 100),
  'free-activity/ce-pub-act': () =>
    svg(
      [702, 200],
      rect(0, 0, 702, 200, '#f7f8f9', 24) +
        text('参与免费玩活动', 36, 62, 30, { align: 'start' }) +
        rect(578, 40, 88, 46, '#ff864e', 23) +
        disc(642, 63, 19, WHITE) +
        stroke('M36 106H666', '#e6e8ea', 2) +
        text('免费玩名额', 36, 148, 30, { align: 'start', weight: 400 }) +
        text('5 人', 666, 148, 30, { align: 'end', color: '#ff7a2f' }),
    ),
  'free-activity/ce-free-act-card': () =>
    svg(
      [702, 330],
      gradient('warm', [YELLOW, '#ff864e']) +
        rect(0, 0, 702, 330, 'url(#warm)', 28) +
        rect(6, 6, 690, 318, WHITE, 24) +
        rect(6, 6, 690, 180, '#23a35b', 24) +
        stroke('M80 178L150 60H560L620 178M350 60V178', WHITE, 4, 'opacity=".85"') +
        rect(26, 26, 124, 44, 'url(#warm)', 10) +
        text('免费玩', 88, 48, 28, { color: WHITE }) +
        text('周六下午羽毛球双打', 30, 234, 34, { align: 'start' }) +
        text('免费玩名额剩 3 个', 30, 284, 26, { align: 'start', weight: 400, color: '#ff7a2f' }) +
        rect(530, 226, 142, 62, 'url(#warm)', 31) +
        text('去报名', 601, 257, 28, { color: WHITE }),
    ),
  'free-activity/ce-table1': () =>
    svg(
      [702, 420],
      rect(0, 0, 702, 420, '#fff7ec', 24) +
        shape('M0 24Q0 0 24 0H678Q702 0 702 24V84H0Z', '#ffcf94') +
        [
          ['等级', '累计推广金额', '累计 88 折扣卡'],
          ['Lv1', '20 元', '5 张'],
          ['Lv2', '40 元', '10 张'],
          ['Lv3', '60 元', '15 张'],
          ['Lv4', '80 元', '20 张'],
        ]
          .map(
            (row, index) =>
              row
                .map((words, column) =>
                  text(words, pick([100, 330, 560], column), 42 + index * 84, 28, {
                    color: index ? '#6b4a2a' : '#803500',
                    weight: index ? 400 : 700,
                  }),
                )
                .join('') + (index > 1 ? stroke(`M24 ${index * 84}H678`, '#f3dcc0', 2) : ''),
          )
          .join(''),
    ),
  'healthy-pages/pace': tool('步伐训练', '跟着提示音，练六点步法', 'badminton', ['#2fbf71', '#157a45']),
  'healthy-pages/badminton-board': tool('羽毛球战术板', '单双打站位，拖一拖就明白', 'badminton', [
    '#2fd0c4',
    '#0a7c8f',
  ]),
  'healthy-pages/pingpang-board': tool('乒乓球战术板', '落点和走位，一起推演', 'pingpong', ['#6a8bff', '#3157e8']),
  'healthy-pages/tennis-board': tool('网球战术板', '上网还是守底线', 'tennis', ['#ffb84d', '#f27a2f']),
  'healthy-pages/basketball-board': tool('篮球战术板', '3 对 3、5 对 5 都能画', 'basketball', ['#b08cff', '#6a43e0']),
  'healthy-pages/video_tips_1': recording(true, 0, 0),
  'healthy-pages/video_tips_2': recording(false, 78, 0),
  'healthy-pages/video_tips_3': recording(false, 0, 4),
  'healthy-pages/facePhys_logo': () =>
    svg(
      [420, 100],
      iconAt('heartbeat-fill', '#ff5c93', 0, 8, 84) + text('AI 心率检测', 100, 50, 50, { weight: 800, align: 'start' }),
    ),
}
