/*
 * Turns a name such as home_top_tennis into a picture. themePicture finds the kind at the front of
 * the name, takes what follows as the sport and calls the drawing function that THEME holds for
 * that kind. Some kinds place the sport's gear on a coloured ground, others look the same for
 * every sport.
 */
import { gearAt } from './gear'
import { ground } from './grounds'
import { ACCENT, emoji, HINT, INK, mark, onDisc, TEAL, tinted, WHITE } from './kit'

const EMOJI: Partial<Record<string, string>> = {
  tuijian: 'sparkles',
  guanzhu: 'red-heart',
  badminton: 'badminton',
  basketball: 'basketball',
  football: 'soccer-ball',
  frisbee: 'flying-disc',
  tennis: 'tennis',
  rugby: 'rugby-football',
  pingpong: 'ping-pong',
  volleyball: 'volleyball',
  pickleball: 'ping-pong',
  ski: 'skis',
  hiking: 'hiking-boot',
  cycling: 'bicycle',
  cat_mouse: 'cat-face',
  athletics: 'running-shoe',
  athletics_team: 'chequered-flag',
  tour: 'trophy',
  running: 'running-shoe',
  swimming: 'goggles',
}

type Draw = (sport: string) => string

/**
 * Changes nothing at run time: a function without parameters already fits Draw and ignores the
 * sport. The wrapper only marks such entries in the table.
 */
const alike = (draw: () => string): Draw => draw

/** What a sport's theme names: each followed by "_" and the sport. */
const THEME: Record<string, Draw> = {
  sport_ic: sportIcon,
  share: (sport) => ground([750, 600], { colors: ['#16b3a4', '#0a5a69'], ink: WHITE }, gearAt(sport, 375, 300, 1.7)),
  home_top: (sport) =>
    ground([750, 500], { colors: [INK, '#14393d'], ink: ACCENT, strength: 0.06 }, gearAt(sport, 620, 180, 0.8)),
  home_pub: alike(onDisc('plus-bold', INK, ACCENT)),
  health_top: (sport) =>
    ground([750, 460], { colors: ['#16b3a4', '#0a5a69'], ink: WHITE }, gearAt(sport, 610, 220, 0.9)),
  health_card_bg: () =>
    ground([620, 260], {
      colors: ['#effcfa', '#d1f6ee'],
      ink: TEAL,
      strength: 0.06,
      fit: 'stretch',
      radius: 28,
    }),
  health_sport: alike(tinted('timer')),
  health_user: alike(tinted('user')),
  health_add: alike(onDisc('plus-bold', INK, ACCENT)),
  user_top: (sport) => ground([750, 420], { colors: ['#0e5f63', '#0a2f3a'], ink: WHITE }, gearAt(sport, 610, 190, 0.9)),
  user_activity: alike(tinted('racquet')),
  user_club: alike(tinted('users-three')),
  user_download: alike(tinted('download-simple')),
  user_feedback: alike(tinted('chat-circle-dots')),
  user_link: alike(tinted('link')),
  user_wallet: alike(tinted('wallet')),
  select_tab_1: alike(mark('house-fill', INK)),
  select_tab_2: alike(mark('heartbeat-fill', INK)),
  select_tab_3: alike(mark('user-fill', INK)),
  unselect_tab_1: alike(mark('house', HINT)),
  unselect_tab_2: alike(mark('heartbeat', HINT)),
  unselect_tab_3: alike(mark('user', HINT)),
  roll_call: alike(onDisc('check-bold', TEAL)),
  dial: alike(mark('phone-fill', TEAL)),
}
/**
 * Keeps the order of THEME, and the first match wins. A new kind 'health' placed before
 * 'health_top' would take over its names.
 */
const KINDS = Object.keys(THEME)

/**
 * The sport is known only now, so the drawing function is made and called at once. A sport without
 * an entry in EMOJI gets the medal.
 */
function sportIcon(sport: string) {
  if (sport === 'gengduo' || sport === 'all') return mark('squares-four', HINT)()
  return emoji(EMOJI[sport] ?? 'sports-medal')()
}

/**
 * Compares with known kinds because sports may hold underscores too: 'sport_ic_cat_mouse' gives
 * 'sport_ic' and 'cat_mouse'. A bare kind leaves the sport empty, and an unknown name gives
 * undefined.
 */
export function themePicture(name: string) {
  const kind = KINDS.find((one) => name === one || name.startsWith(`${one}_`))
  return kind && THEME[kind]?.(name.slice(kind.length + 1))
}
