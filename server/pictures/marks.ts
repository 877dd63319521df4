/*
 * Collects the app's small pictures in tables from picture name to drawing function: marks of
 * choice and state, tags, emoji, line icons, tiles and ornaments. Small makers such as cornerTick,
 * pill and tile take words, colours or an icon name and return the function that goes into the
 * table, while ring, ticked and dotted are such functions already. Where many pictures differ just
 * by their icon, mapValues turns a plain list of icon names into drawings, and the group decides
 * the tint. The tables are filled while the module loads, so the makers and constants they use
 * have to stand above them.
 */
import { iconAt } from './icons'
import {
  ACCENT,
  BLUE,
  emoji,
  FAINT,
  GREEN,
  HINT,
  INK,
  mapValues,
  PINK,
  type Pictures,
  RED,
  stamp,
  tag,
  TEAL,
  tinted,
  VIOLET,
  WHITE,
  YELLOW,
} from './kit'
import { disc, gradient, group, rect, shape, stroke, svg } from './svg'

/**
 * The empty state of a choice. Radius 39 with a line of 5 reaches out to 41.5, almost the 42 of
 * the filled disc in ticked, so a box hardly changes its size when it is chosen. MARKS lists this
 * function itself, without calling it, because the table holds functions that draw on demand.
 */
const ring = () => svg([96, 96], disc(48, 48, 39, 'none', `stroke="${FAINT}" stroke-width="5"`))
/**
 * The tick spans x from 29 to 67 and y from 36 to 62, so its middle lies at 48, 49, close to the
 * centre of the disc. It has to come after the disc, since SVG paints later shapes over earlier
 * ones and the teal would cover it.
 */
const ticked = () => svg([96, 96], disc(48, 48, 42, TEAL) + stroke('M29 49L42 62L67 36', WHITE, 8))
/**
 * The chosen state of a radio button, the partner of ring: the same circle of radius 39 in teal,
 * with a dot inside. The circle's inner edge lies at 36.5 and the dot ends at 22, which leaves a
 * gap of 14.5 between them. Change the radius or the line here and in ring together, or the button
 * will jump when it is chosen.
 */
const dotted = () =>
  svg([96, 96], disc(48, 48, 39, 'none', `stroke="${TEAL}" stroke-width="5"`) + disc(48, 48, 22, TEAL))

/** A tick in the lower right corner of a chosen tile. */
const cornerTick = (ground: string, color: string) => () =>
  svg([96, 96], shape('M96 0V72Q96 96 72 96H0Z', ground) + stroke('M50 66L62 78L82 54', color, 8))

/**
 * Works in two steps: the first call fixes the sex, the second one draws. MARKS therefore holds
 * sex(true) or sex(false), not sex itself. The one flag picks ground, icon and icon colour
 * together, so that they can't get out of step. The disc of radius 48 fills the picture to its
 * edges, and the icon of 56 starts at 20, which centres it at 48.
 */
const sex = (isMan: boolean) => () =>
  svg(
    [96, 96],
    disc(48, 48, 48, isMan ? '#cfe6fd' : '#ffd6e0') +
      iconAt(isMan ? 'gender-male-bold' : 'gender-female-bold', isMan ? '#2474d8' : '#e0447a', 20, 20, 56),
  )

/** Marks of choice, sex and state. */
export const MARKS: Pictures = {
  'config-icon/blue-check': ticked,
  'config-icon/blue-check2': ticked,
  'active_detail/check': ticked,
  'insure/check-act': ticked,
  'hang/radio-act': dotted,
  'config-icon/not-check': ring,
  'active_detail/not-check': ring,
  'club/clubDefaultCheck': ring,
  'insure/check': ring,
  'hang/radio': ring,
  'active/checkout': ring,
  'putInAdPages/check-act': cornerTick(INK, ACCENT),
  'club/pay-money-act': cornerTick(TEAL, WHITE),
  'active_detail/boy': sex(true),
  'active_detail/girl': sex(false),
  'hang/boy': sex(true),
  'hang/girl': sex(false),
  'app/login/man': sex(true),
  'app/login/woman': sex(false),
  'active/over': stamp('已结束', '#e8e8e8'),
  'active/cancel': stamp('已取消', '#ffb4ac'),
  'active/pause': stamp('已暂停', '#ffdf9a'),
  'active/livingx': stamp('进行中', ACCENT),
  'home/activity-over': stamp('已结束', HINT),
  'free-activity/used': stamp('已使用', FAINT),
  'free-activity/expire': stamp('已过期', FAINT),
}

/**
 * A ground may be one colour or a list of tones for a gradient. The icon comes last, after a
 * colour that defaults to white, so an entry with an icon has to write out its colour even when it
 * is WHITE. Without an icon the tag shows its words alone, as the one for 我发布的 does. The result of
 * tag goes straight into the table, so nothing needs wrapping in another function.
 */
const pill = (words: string, ground: string | string[], color = WHITE, icon?: string) =>
  tag(words, { ground, color, icon })
/**
 * Takes the same words, ground and colour as pill, but asks tag for its corner form through
 * isCorner. There is no parameter for an icon, so a corner tag that needs one can't be made by
 * adding an argument in the table; this function has to pass it on first.
 */
const corner = (words: string, ground: string | string[], color = WHITE) =>
  tag(words, { ground, color, isCorner: true })
/**
 * Shared by the tags for free, recommended and selected things and by the thirty tour ranks, so a
 * change here recolours all of these at once. It has to stand above TAGS, whose entries read it
 * while the module loads; further down, the import would fail with a ReferenceError.
 */
const WARM = [YELLOW, '#ff864e']

/**
 * Several names show the same tag because different pages ask for it under their own path, as
 * public/badge and public/sift2 do. When words or colours change, look for the twins and change
 * them too. The tour ranks at the end are generated: index 0 gives yxs-rank1-1 with 巡回赛第1名, and
 * index 29 gives yxs-rank1-30. A place beyond 30 has no picture until the length is raised.
 */
export const TAGS: Pictures = {
  'free-activity/free-icon': pill('免费玩', WARM, WHITE, 'smiley-fill'),
  'home-page/insure-icon2': pill('运动保险', '#d1f6ee', '#00796b', 'shield-check-fill'),
  'home-page/bird-dis-icon': pill('早鸟优惠', '#ffeedd', '#d06a00', 'bird-fill'),
  'home-page/girl-dis-icon': pill('女士优惠', '#ffe4ee', '#d6336c', 'flower-lotus-fill'),
  'home/free-icon-act': pill('免费玩', WARM, WHITE, 'check-circle-fill'),
  'home/free-icon1': pill('免费玩', '#f0f0f0', '#555555', 'circle'),
  'home-page/new-tag': corner('NEW', ['#ff5c7a', RED]),
  'orders/new_logo': corner('NEW', ['#ff5c7a', RED]),
  'coach/new': corner('NEW', ['#ff5c7a', RED]),
  'putInAdPages/act-discount': corner('特惠', ['#ff5c7a', RED]),
  'putInAdPages/price-discount': corner('特价', ['#ff5c7a', RED]),
  'club/major/tuijian-icon': corner('推荐', WARM),
  'release_activity/recommend-tag': corner('推荐', WARM),
  'healthy-pages/btn_tips_free': corner('限时免费', WARM),
  'healthy-pages/btn_tips_no_free': corner('专业检测', ['#35c7c0', TEAL]),
  'active_detail/new-join-act': pill('首次参加', ['#35c7c0', TEAL]),
  'home/user_tag': pill('我发布的', 'rgba(17,17,17,.62)'),
  'public/badge': pill('精选', WARM, WHITE, 'crown-simple-fill'),
  'public/sift2': pill('精选', WARM, WHITE, 'crown-simple-fill'),
  'public/new-badge': pill('新锐', ['#35c7c0', TEAL], WHITE, 'star-four-fill'),
  'public/new2': pill('新锐', ['#35c7c0', TEAL], WHITE, 'star-four-fill'),
  'public/match2': pill('赛事', ['#5b7cff', BLUE], WHITE, 'trophy-fill'),
  'public/badge4': pill('优秀', ['#a487ff', VIOLET], WHITE, 'medal-fill'),
  'public/outstanding': pill('优秀', ['#a487ff', VIOLET], WHITE, 'medal-fill'),
  'activiityPages/yxs-join': pill('巡回赛', ['#3d6fe0', '#1d3f9e'], WHITE, 'trophy-fill'),
  'club/club-yxs-ic': pill('巡回赛', ['#3d6fe0', '#1d3f9e'], WHITE, 'trophy-fill'),
  'activity-poster/m4-time': pill('时间', PINK),
  ...Object.fromEntries(
    Array.from({ length: 30 }, (_, index) => [
      `activiityPages/yxs-rank1-${index + 1}`,
      pill(`巡回赛第${index + 1}名`, WARM, WHITE, 'trophy-fill'),
    ]),
  ),
}

/** Small coloured things beside texts. */
export const EMOJI: Pictures = mapValues(
  {
    'active_detail/cat-avatar': 'cat-face',
    'active_detail/mouse-avatar': 'mouse-face',
    'putInAdPages/hot': 'fire',
    'putInAdPages/ski-icon': 'skis',
    'putInAdPages/tips-icon': 'light-bulb',
    'free-activity/progress-icon': 'running-shoe',
    'free-activity/club-free-icon': 'party-popper',
    'home/notice-star': 'glowing-star',
    'coach/banner_badminton': 'badminton',
    'health/assistant': 'robot',
  },
  emoji,
)

/** Entries of the "me" tab, of a club, of an activity: ink lines with a touch of colour. */
export const ENTRIES: Pictures = {
  ...mapValues(
    {
      'club-page/club-calendar1': 'calendar-check',
      'club-page/club-record1': 'clock-counter-clockwise',
      'club-page/club-rule1': 'seal-percent',
      'club-page/club-photo1': 'images',
      'club-page/club-insure': 'shield-check',
      'club-page/club-level-icon': 'medal',
      'club-page/club-promotion-balance-icon': 'megaphone',
      'club-page/club-coupon-icon': 'ticket',
      'club-page/club-set1': 'gear-six',
      'home-page/pub-match2': 'trophy',
      'me-page/myOrder': 'receipt',
      'me-page/tool1-1': 'wallet',
      'me-page/certificate-icon': 'certificate',
      'me-page/ai-sport-icon': 'robot',
      'me-page/card-roll': 'ticket',
      'me-page/active-data': 'chart-bar',
      'me-page/cpsy': 'headset',
      'me-page/pphz': 'handshake',
      'me-page/tzhz': 'chart-line-up',
      'new_me_page/ic_checkIn': 'user-plus',
      'new_me_page/ic_coach': 'chalkboard-teacher',
      'new_me_page/ic_enter': 'storefront',
      'new_me_page/ic_institution': 'buildings',
      'new_me_page/ic_promotion': 'rocket-launch',
      'new_me_page/user_ic_activity': 'racquet',
      'new_me_page/user_ic_club': 'users-three',
      'new_me_page/user_ic_manage': 'timer',
      'active_detail/opration-btn1': 'copy',
      'active_detail/opration-btn2': 'identification-card',
      'active_detail/opration-btn3': 'shield-plus',
      'active_detail/opration-btn4': 'list-checks',
      'active_detail/opration-btn5': 'file-text',
      'active_detail/opration-btn6': 'users-three',
      'active_detail/opration-btn7': 'file-xls',
      'active_detail/opration-raffle': 'gift',
      'active_detail/opration-raffle-list': 'trophy',
      'activiityPages/notice': 'bell-ringing',
      'notice_msg/version': 'arrow-circle-up',
      'notice_msg/club_not': 'users-three',
      'notice_msg/small-bell': 'bell',
      'match/match_icon': 'trophy',
      'match/score_icon': 'chart-bar',
      'match/single_icon': 'user',
      'match/double_icon': 'users',
      'healthy-pages/func_info_1': 'lock-key',
      'healthy-pages/func_info_2': 'cloud-check',
      'healthy-pages/func_info_3': 'heartbeat',
      'healthy-pages/func_info_4': 'chart-line-up',
      'coach/invate-icon': 'chalkboard-teacher',
      'coach/invate-icon2': 'share-network',
      'coach/code-icon1': 'trend-up',
      'coach/code-icon2': 'target',
      'clubLevel/yinshou-icon': 'coins',
      'clubLevel/liuliang-icon': 'users-four',
      'me/active_data/ic_1@2x': 'users-three',
      'me/active_data/ic_2@2x': 'calendar-check',
      'me/active_data/ic_3': 'confetti',
      'putInAdPages/act_tg': 'racquet',
      'putInAdPages/vuent_tg': 'storefront',
      'putInAdPages/brand_tg': 'megaphone',
    },
    (icon) => tinted(icon),
  ),
  ...mapValues(
    {
      'club/major/pop-rights1': 'star',
      'club/major/pop-rights2': 'chart-pie-slice',
      'club/major/pop-rights3': 'desktop',
      'club/major/pop-rights4': 'seal-check',
      'club/major/pop-rights5': 'rocket-launch',
      'club/major/pop-rights6': 'handshake',
      'club/major/auto-renew-rights1': 'infinity',
      'club/major/auto-renew-rights2': 'tag',
      'club/major/auto-renew-rights3': 'arrows-clockwise',
      'free-activity/ce-icon1': 'megaphone',
      'free-activity/ce-icon2': 'rocket-launch',
      'free-activity/ce-icon3': 'tag',
      'free-activity/ce-icon4': 'ticket',
    },
    (icon) => tinted(icon, YELLOW),
  ),
  ...mapValues({ 'cmb-pages/my-act': 'racquet', 'cmb-pages/my-order': 'receipt' }, (icon) => tinted(icon, '#ff9d90')),
  ...mapValues(
    {
      'healthy-pages/heart_1': 'heartbeat',
      'healthy-pages/heart_2': 'wave-sine',
      'healthy-pages/heart_3': 'gauge',
      'active_detail/insure-icon': 'shield-check',
    },
    (icon) => tinted(icon, icon === 'shield-check' ? GREEN : PINK),
  ),
}

/**
 * The first call takes icon and colours, the second one draws. The icon name is used as it is, so
 * it must carry its weight where one is wanted: wallet-fill, but plain qr-code. An icon of 68
 * placed at 26 has its centre at 60, the middle of the 120 square, so its size and its offset have
 * to change together. The gradient runs from the first colour to the second, and the table reuses
 * a few pairs to keep its tiles alike.
 */
const tile = (icon: string, from: string, to: string) => () =>
  svg(
    [120, 120],
    gradient('tile', [from, to]) + rect(0, 0, 120, 120, 'url(#tile)', 34) + iconAt(icon, WHITE, 26, 26, 68),
  )

/** Icons on coloured tiles: the publish menu, tools, ways to pay and to share. */
export const TILES: Pictures = {
  'home-page/pub-activity2': tile('racquet-fill', '#2fd0c4', '#0a9aa5'),
  'home-page/pub-train2': tile('chalkboard-teacher-fill', '#ffb84d', '#f5822f'),
  'home-page/pub-club2': tile('users-three-fill', '#b08cff', '#7349dd'),
  'active_detail/wallet': tile('wallet-fill', '#2fd0c4', '#0a9aa5'),
  'active_detail/union_pay_logo': tile('contactless-payment-fill', '#ff7b6b', '#d8333a'),
  'putInAdPages/pay-icon': tile('megaphone-fill', '#ffb84d', '#f5822f'),
  'activiityPages/ic-mt': tile('storefront-fill', '#ffd35c', '#f0a316'),
  'active_detail/gaode': tile('navigation-arrow-fill', '#5aa6ff', '#2474e0'),
  'me/tool-icon1': tile('strategy', '#2fd0c4', '#0a9aa5'),
  'me/tool-icon2': tile('book-open-text-fill', '#6a8bff', '#3157e8'),
  'me/tool-icon3': tile('translate', '#ffb84d', '#f5822f'),
  'me/tool-icon4': tile('hand-palm-fill', '#ff8fab', '#e94f7d'),
  'me/tool-icon5': tile('star-four-fill', '#b08cff', '#7349dd'),
  'activity-poster/wx-icon': tile('wechat-logo-fill', '#3ddc84', '#07b556'),
  'activity-poster/copy-icon': tile('copy-fill', '#6a8bff', '#3157e8'),
  'activity-poster/ewm-icon': tile('qr-code', '#ffb84d', '#f5822f'),
  'me/account': tile('chat-circle-dots-fill', '#3ddc84', '#07b556'),
  'home-page/pub-btn': () => svg([132, 96], rect(0, 0, 132, 96, INK, 36) + stroke('M66 28V68M46 48H86', ACCENT, 6)),
}

/** Dots and lines that decorate texts. */
export const ORNAMENTS: Pictures = {
  'venue/title-ine-left': () =>
    svg(
      [120, 24],
      gradient('line', ['#00b9c600', TEAL]) +
        rect(0, 10, 100, 4, 'url(#line)', 2) +
        group('rotate(45 110 12)', rect(104, 6, 12, 12, TEAL, 2)),
    ),
  'venue/title-ine-right': () =>
    svg(
      [120, 24],
      gradient('line', [TEAL, '#00b9c600']) +
        rect(20, 10, 100, 4, 'url(#line)', 2) +
        group('rotate(45 10 12)', rect(4, 6, 12, 12, TEAL, 2)),
    ),
  'match/dashed-line': () =>
    svg([630, 2], stroke('M0 1H630', WHITE, 2, 'stroke-dasharray="8 10" opacity=".35"'), 'stretch'),
  'canvas/all': () => svg([96, 96], disc(48, 48, 48, '#f0f0f0') + iconAt('dots-three-bold', HINT, 22, 22, 52)),
}
