/*
 * Draws the backdrops, headers, cards, logos and share pictures of the app, mostly as a coloured
 * ground or a plain rectangle with icons, gear or words laid over it. The entries are functions
 * that draw when called. Some are written out in place, while logo, insured and brand are run once
 * as the table is built and hand back such a function, so these three must be declared above the
 * table. Within a picture the order of the joined parts matters, because later parts cover earlier
 * ones.
 */
import { bust } from './faces'
import { gearAt, shuttle } from './gear'
import { ground } from './grounds'
import { emojiAt, iconAt } from './icons'
import { ACCENT, INK, type Pictures, TEAL, WHITE } from './kit'
import { disc, gradient, group, rect, shape, stroke, svg, text } from './svg'

/**
 * Dark enough for white ink; shared by the default club page header and the profile page cover, so
 * a change here repaints both.
 */
const DEEP = ['#0e5f63', '#0a2f3a']
/**
 * Shared by a club background, the default banner of the ad pages and a share picture, all three
 * with white ink on top.
 */
const FRESH = ['#16b3a4', '#0a5a69']
/**
 * Too light for white, so its one user draws in TEAL. It ends in the same grey that article() lays
 * under its cards.
 */
const PALE = ['#c9f4ee', '#f3f3f3']
/**
 * The red of four grounds whose names begin with cmb-pages: the long page, its top, and the
 * activity and stadium banners. All four put white on it, so a lighter red would cost them
 * contrast.
 */
const BANK = ['#ee5a45', '#9c2019']

/** The product's name, legible on pictures and on white alike. */
const logo = (width: number, height: number) => () => {
  // The icon's side and the letters' size, taken from the width alone so that the mark keeps its
  // proportions. A width of 150 gives 36: the icon runs from 18 to 54, and two letters centred on
  // 96 start at about 60.
  const size = width * 0.24
  // The pill is 0.37 of the width high, and the given height only centres it. At 150 by 56 it
  // measures 55.5 and just fits; a smaller height would cut it off at top and bottom. The corner
  // radius, 0.19 of the width, is more than half the pill's height, so its ends come out fully
  // round.
  return svg(
    [width, height],
    rect(0, (height - width * 0.37) / 2, width, width * 0.37, INK, width * 0.19) +
      iconAt('person-simple-run-bold', ACCENT, width * 0.12, (height - size) / 2, size) +
      text('朗跃', width * 0.64, height / 2, size, { color: ACCENT, weight: 800 }),
  )
}

/**
 * Makes the insurance strip for three levels that differ in colour alone. The icon and the words
 * keep to the upper part, above 50 of the 120, while the gear is centred on the full height. The
 * name given to gradient and the one inside url(#band) must stay the same, or the strip loses its
 * fill.
 */
const insured = (colors: string[]) => () =>
  svg(
    [702, 120],
    gradient('band', colors) +
      rect(0, 0, 702, 120, 'url(#band)', 24) +
      iconAt('shield-check-fill', WHITE, 24, 12, 34) +
      text('主理人险保障中', 70, 30, 24, { color: WHITE, align: 'start' }) +
      gearAt('badminton', 640, 60, 0.4),
    'stretch',
  )

/**
 * Makes the four brand cards from a pair of colours and an icon. The pale disc reaches from 480 to
 * 740 across and from -70 to 190 down, so the card's top and right edges cut it. The opacity is
 * put into the icon's finished markup: replace with a string changes the first match only, which
 * is the outermost group, and does nothing if iconAt's markup has no "<g " in it.
 */
const brand = (colors: string[], icon: string) => () =>
  svg(
    [702, 240],
    gradient('card', colors) +
      rect(0, 0, 702, 240, 'url(#card)', 28) +
      disc(610, 60, 130, WHITE, 'opacity=".12"') +
      iconAt(icon, WHITE, 520, 62, 130).replace('<g ', '<g opacity=".9" '),
    'stretch',
  )

/**
 * Centre and radius of each bubble on a picture of 750 by 600. They neither touch the edges nor
 * overlap, so each keeps one even tint although they are translucent; the lowest ends at 590.
 */
const BUBBLES: [x: number, y: number, size: number][] = [
  [90, 420, 70],
  [640, 360, 90],
  [360, 540, 50],
  [200, 180, 34],
  [560, 130, 44],
]
/**
 * The upright threads of the net, 31 apart from 0 to 744 on a picture 750 wide. They are appended
 * to the path of the level threads, so each must begin with its own M. They start at 12, and the
 * white tape, painted last down to 14, hides their upper ends.
 */
const NET = Array.from({ length: 25 }, (_, at) => `M${at * 31} 12V120`).join('')

/** Behind pages, headers and cards. */
export const BACKGROUNDS: Pictures = {
  'club/bg3': () => ground([750, 500], { colors: FRESH, ink: WHITE, strength: 0.2 }),
  'club-page/default-bg': () => ground([750, 416], { colors: DEEP, ink: WHITE }, gearAt('badminton', 610, 170, 0.9)),
  'new_me_page/page_cover3': () => ground([750, 550], { colors: DEEP, ink: WHITE }, gearAt('badminton', 590, 210, 1)),
  'search-club/search-club-bg': () => ground([750, 600], { colors: PALE, ink: TEAL }),
  'club-page/club-left-bg': () =>
    ground([702, 260], { colors: ['#e6faf7', WHITE], ink: TEAL, strength: 0.07, fit: 'stretch', radius: 28 }),
  'club-page/club-user-bg': () =>
    svg(
      [702, 420],
      gradient('sheet', ['#dff8f4', WHITE, WHITE], 0) +
        rect(0, 0, 702, 420, WHITE, 28) +
        rect(0, 0, 702, 420, 'url(#sheet)', 28),
      'stretch',
    ),
  'club-page/club-insurance-level1-bg': insured(['#35c7c0', '#0a9aa5']),
  'club-page/club-insurance-level2-bg': insured(['#ffc14d', '#f0862b']),
  'club-page/club-insurance-level3-bg': insured(['#a487ff', '#6a43e0']),
  'club/major/details-bg': () => ground([750, 520], { colors: ['#3a3226', '#17130d'], ink: '#ffd98f' }),
  'venue/settled-bg': () =>
    ground(
      [750, 420],
      { colors: ['#ffb35c', '#f27a2f'], ink: WHITE },
      group('translate(540 120)', iconAt('storefront-duotone', WHITE, 0, 0, 170)),
    ),
  'competition/vote-top-bg': () =>
    ground(
      [750, 420],
      { colors: ['#6a8bff', '#3a2bb0'], ink: WHITE },
      text('人气投票', 60, 170, 72, { color: WHITE, weight: 800, align: 'start' }) +
        text('为你支持的队伍投上一票', 62, 240, 28, { color: WHITE, weight: 400, align: 'start' }) +
        iconAt('trophy-duotone', '#ffd75e', 500, 90, 210),
    ),
  'insure/msp-bg': () =>
    ground(
      [750, 560],
      { colors: ['#2fd0c4', '#0a7c8f'], ink: WHITE },
      iconAt('shield-check-duotone', WHITE, 540, 30, 170),
    ),
  'insure/msp-title': () =>
    svg([420, 60], text('一次投保  全员保障', 0, 30, 40, { color: '#0a7c8f', weight: 800, align: 'start' })),
  'insure/manager-ins-banner3': () =>
    ground(
      [702, 180],
      { colors: ['#2fd0c4', '#0a7c8f'], ink: WHITE, radius: 28 },
      text('主理人险', 36, 66, 42, { color: WHITE, weight: 800, align: 'start' }) +
        text('活动出意外，主理人不用独自承担', 37, 122, 26, { color: WHITE, weight: 400, align: 'start' }) +
        iconAt('shield-check-fill', WHITE, 556, 34, 112),
    ),
  'putInAdPages/brand-info1': brand(['#2fd0c4', '#0a9aa5'], 'images'),
  'putInAdPages/brand-info2': brand(['#6a8bff', '#3157e8'], 'cards'),
  'putInAdPages/brand-info3': brand(['#ffb84d', '#f5822f'], 'list-star'),
  'putInAdPages/brand-info4': brand(['#b08cff', '#7349dd'], 'ticket'),
  'putInAdPages/default-banner': () =>
    ground([750, 340], { colors: FRESH, ink: WHITE }, gearAt('badminton', 590, 150, 1)),
  'putInAdPages/banner-top-bg': () =>
    svg([750, 340], gradient('shade', ['#11111199', '#11111100'], 0) + rect(0, 0, 750, 340, 'url(#shade)'), 'stretch'),
  'putInAdPages/popular-act-title-bg': () =>
    ground([702, 600], { colors: ['#ffe7d1', WHITE, WHITE], fit: 'stretch', radius: 28 }),
  'putInAdPages/city-hot-title': () =>
    svg(
      [220, 56],
      iconAt('fire-fill', '#ff5c3a', 0, 6, 44) +
        text('同城热门', 52, 28, 40, { color: '#c8371d', weight: 800, align: 'start' }),
    ),

  'coach/code-bg': () =>
    ground(
      [750, 1002],
      { colors: ['#b9f3ec', '#eafcf9', '#fff6e6'], ink: TEAL, strength: 0.1, isDown: true },
      rect(40, 280, 670, 120, '#ffffffb3', 24) + rect(118, 430, 514, 500, '#ffffffb3', 36),
    ),
  'pace-train/top-img': () =>
    svg(
      [750, 120],
      rect(0, 0, 750, 120, '#2f7a3d') +
        stroke(`M0 30H750M0 60H750M0 90H750${NET}`, WHITE, 1.5, 'opacity=".45"') +
        rect(0, 0, 750, 14, WHITE),
    ),
  // It flies with its cork ahead.
  'pace-train/shuttlecock': () => svg([96, 96], group('translate(48 42) rotate(180) scale(1.15)', shuttle)),
  // The member's level is written on its right half.
  'activiityPages/vortiq-auth-level': () =>
    svg(
      [120, 44],
      gradient('gold', ['#ffe07a', '#f0a316']) +
        rect(0, 4, 120, 36, 'url(#gold)', 18) +
        disc(20, 22, 20, INK) +
        iconAt('seal-check-fill', ACCENT, 6, 8, 28),
    ),

  'cmb-pages/page-bg': () => ground([750, 1624], { colors: BANK, ink: WHITE, strength: 0.06 }),
  'cmb-pages/my-top-bg2': () => ground([750, 420], { colors: BANK, ink: WHITE, strength: 0.08 }),
  'cmb-pages/user-bank-bg1': () =>
    ground([702, 240], {
      colors: ['#ffe2ae', '#eeb765'],
      ink: '#8a5310',
      strength: 0.1,
      fit: 'stretch',
      radius: 28,
    }),
  'cmb-pages/welcome-text4': () =>
    svg(
      [640, 150],
      text('员工运动专区', 0, 46, 68, { color: WHITE, weight: 800, align: 'start' }) +
        text('订场馆 · 找活动 · 用积分', 2, 118, 30, { color: '#ffe3dc', weight: 400, align: 'start' }),
    ),
  'cmb-pages/activity-banner2': () =>
    ground(
      [750, 360],
      { colors: BANK, ink: WHITE },
      gearAt('basketball', 600, 180, 1) +
        text('一起动起来', 56, 190, 60, { color: WHITE, weight: 800, align: 'start' }),
    ),
  'cmb-pages/stadium-banner2': () =>
    ground(
      [750, 360],
      { colors: BANK, ink: WHITE },
      gearAt('badminton', 600, 170, 1) + text('附近好场馆', 56, 190, 60, { color: WHITE, weight: 800, align: 'start' }),
    ),
  'cmb-pages/switch-left': () =>
    svg(
      [702, 96],
      rect(0, 12, 702, 84, '#ffffff33', 24) + shape('M0 24Q0 0 24 0H360Q382 0 390 22L414 96H0Z', '#fff'),
      'stretch',
    ),
  'cmb-pages/switch-right': () =>
    svg(
      [702, 96],
      rect(0, 12, 702, 84, '#ffffff33', 24) + shape('M702 24Q702 0 678 0H342Q320 0 312 22L288 96H702Z', '#fff'),
      'stretch',
    ),

  'clubLevel/rank-bg2': () =>
    ground(
      [750, 560],
      { colors: ['#ffcf94', '#ffe9d2'], ink: '#b4642e', strength: 0.08 },
      iconAt('trophy-duotone', '#e08a1a', 590, 96, 116),
    ),
  'clubLevel/rank-tab1': () => svg([702, 96], shape('M0 24Q0 0 24 0H372Q392 0 400 20L430 96H0Z', '#fff'), 'stretch'),
  'clubLevel/rank-tab2': () =>
    svg([702, 96], shape('M702 24Q702 0 678 0H330Q310 0 302 20L272 96H702Z', '#fff'), 'stretch'),

  'home/ly_log': logo(150, 56),
  'search-club/ly-logo': logo(150, 56),
  'me/active_data/logo': logo(124, 66),
  'config-img/logo': () =>
    svg([160, 160], rect(0, 0, 160, 160, INK, 40) + iconAt('person-simple-run-bold', ACCENT, 28, 28, 104)),
  'home/notice-bg': () => ground([600, 720], { colors: ['#d8fbf6', WHITE, WHITE], fit: 'stretch', radius: 36 }),
  'home/bubble-bg': () =>
    svg([750, 600], BUBBLES.map(([x, y, size]) => disc(x, y, size, ACCENT, 'opacity=".14"')).join('')),
  'home/button-bg': () => svg([420, 96], rect(0, 0, 420, 96, INK, 48), 'stretch'),
  'home/share-fined': () =>
    ground(
      [750, 600],
      { colors: FRESH, ink: WHITE },
      text('体育活动 尽在朗跃', 375, 120, 60, { color: WHITE, weight: 800 }) +
        bust('man-share', 240, 608, 330) +
        bust('woman-share', 500, 608, 330),
    ),
  'me/invite-share-bg': () =>
    ground(
      [750, 600],
      { colors: ['#ffb35c', '#f2612f'], ink: WHITE },
      text('一起来运动', 375, 300, 96, { color: WHITE, weight: 900 }) +
        ['badminton', 'basketball', 'soccer-ball', 'flying-disc', 'tennis']
          .map((name, index) => emojiAt(name, 85 + index * 120, 420, 100))
          .join(''),
    ),
  'activiityPages/payment-share': () =>
    ground(
      [750, 600],
      { colors: ['#35c7c0', '#0a7c8f'], ink: WHITE },
      text('活动费用结算', 375, 150, 64, { color: WHITE, weight: 800 }) +
        iconAt('hand-coins-duotone', WHITE, 255, 230, 240),
    ),
  'healthy-pages/health_check_share_bg': () =>
    ground(
      [750, 600],
      { colors: ['#ff9ab3', '#e04a7d'], ink: WHITE },
      text('非接触式健康监测报告', 375, 150, 60, { color: WHITE, weight: 800 }) +
        iconAt('heartbeat-duotone', WHITE, 255, 230, 240),
    ),
}
