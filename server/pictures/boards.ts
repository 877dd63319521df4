/*
 * Draws the pieces of a tactical board: courts seen from above, balls, player tokens and tool
 * icons. The table of sports drives it: for each key BOARDS lists one court, one ball and eight
 * tokens, from two teams, two sexes and two hands. The icons are named without a folder first and
 * get their prefix at the end.
 */
import { COURTS } from './courts'
import { bust } from './faces'
import { shuttle } from './gear'
import { emojiAt } from './icons'
import { emoji, HINT, mapValues, mark, type Pictures, TEAL, WHITE } from './kit'
import { type Camera, outline, painted } from './space'
import { disc, gradient, group, inCircle, rect, shape, stroke, svg, text } from './svg'

type Ground = [floor: string, play: string]

/**
 * The key goes into the picture names, court is looked up in COURTS, and gear names the emoji in a
 * token's hand. They can differ, as pingpong and ping-pong do.
 */
const SPORTS = {
  badminton: { court: 'badminton', gear: 'badminton', ground: ['#2aa866', '#178049'] },
  pingpong: { court: 'pingpong', gear: 'ping-pong', ground: ['#3f72d4', '#2452a8'] },
  tennis: { court: 'tennis', gear: 'tennis', ground: ['#2f8fd0', '#1c639c'] },
  basketball: { court: 'basketball', gear: 'basketball', ground: ['#e8a663', '#cf8442'] },
} satisfies Record<string, { court: string; gear: string; ground: Ground }>

/** A whole court from above, its length upright. */
function fromAbove(name: string, [floor, play]: Ground) {
  const court = COURTS[name]!
  const [width, height] = [660, 1180]
  // The smaller ratio wins, so the court fits both ways with at least 50 left on every side. A
  // court 10 wide and 20 long gets min(56, 54) = 54 and is drawn 540 by 1080.
  const scale = Math.min(560 / court.width, 1080 / court.length)
  // Swaps the axes: x, along the court, runs down the picture, and y runs across it, with the
  // court's centre in the middle.
  const look: Camera = ([x, y]) => [width / 2 + y * scale, height / 2 + x * scale]
  // Dividing by the scale cancels it, so lines come out 6 thick on every court.
  const lines = court.lines.map((line) => painted(look, line, 6 / scale)).join('')
  const [x, y] = [court.length / 2, court.width / 2]
  // The net is laid over the lines and reaches 24 past each side of the court, within the margin
  // of 50.
  return svg(
    [width, height],
    rect(0, 0, width, height, floor, 24) +
      shape(
        outline(look, [
          [-x, -y],
          [x, -y],
          [x, y],
          [-x, y],
        ]),
        play,
      ) +
      shape(lines, WHITE) +
      (court.net
        ? rect(
            width / 2 - y * scale - 24,
            height / 2 - 4,
            2 * y * scale + 48,
            8,
            WHITE,
            4,
            'stroke="#00000033" stroke-width="2"',
          )
        : ''),
  )
}

/**
 * The content is drawn around 0,0 and then moved to the middle. With half its rim the ball reaches
 * 47 of the 48 available.
 */
const ballOf = (color: string, content: string) => () =>
  svg([96, 96], disc(48, 48, 44, color, `stroke="${WHITE}" stroke-width="6"`) + group('translate(48 48)', content))

/**
 * Needs the same keys as SPORTS, since BOARDS looks up each ball by its sport.
 */
const BALLS: Pictures = {
  badminton: ballOf('#0c4a2c', group('translate(0 8) scale(.95)', shuttle)),
  pingpong: ballOf('#ff9a3d', disc(-13, -15, 9, '#ffc48c')),
  tennis: ballOf('#b8d92b', stroke('M-38-20Q4 0-18 38M38 20Q-4 0 18-38', WHITE, 6)),
  basketball: ballOf('#f0792b', stroke('M-41 0H41M0-41V41M-29-29Q-4 0-29 29M29-29Q4 0 29 29', '#5c2a0c', 4)),
}

/** A player of the board: team, sex, and the hand that holds the racket. */
function token(sport: string, team: string, sex: string, hand: string) {
  const [from, to] = team === 'r' ? ['#ff8a7a', '#e0392e'] : ['#7fa8ff', '#2f57ff']
  // The racket's disc has a radius of 25, so at 26 or 134 it stays just inside the token's 160.
  const x = hand === 'left' ? 26 : 134
  const { gear } = SPORTS[sport as keyof typeof SPORTS]
  return svg(
    [160, 160],
    gradient('team', [from, to]) +
      disc(80, 80, 76, 'url(#team)', 'stroke="#fff" stroke-width="6"') +
      inCircle(80, 80, 70, bust(`${sex === 'm' ? 'man' : 'woman'}-token-${team}`, 80, 160, 142)) +
      disc(x, 128, 25, WHITE) +
      emojiAt(gear, x - 18, 110, 36),
  )
}

const numbers = (words: string, color: string) => () =>
  svg(
    [96, 96],
    rect(8, 20, 80, 56, 'none', 16, `stroke="${color}" stroke-width="6"`) +
      text(words, 48, 48, 28, { color, weight: 700 }),
  )

/**
 * Names ending in _nor are drawn in HINT and those ending in _sel in TEAL.
 */
const switches: Pictures = {
  ...mapValues({ cate1: 'badminton', cate2: 'ping-pong', cate3: 'tennis', cate4: 'basketball' }, emoji),
  ic_fangqu_nor: mark('target', HINT),
  ic_fangqu_sel: mark('target-fill', TEAL),
  ic_hun_nor: mark('gender-intersex', HINT),
  ic_huanshou_nor: mark('hand-palm', HINT),
  ...Object.fromEntries(
    ['2v2', '3v3', '5v5'].flatMap((words) => [
      [`ic_${words}_nor`, numbers(words, HINT)],
      [`ic_${words}_sel`, numbers(words, TEAL)],
    ]),
  ),
}

/** The tactical board: courts, balls, players, tools. */
export const BOARDS: Pictures = {
  ...Object.fromEntries(
    Object.entries(SPORTS).flatMap(([sport, { court, ground }]) => [
      [`tactical-board/court_${sport}`, () => fromAbove(court, ground)],
      [`tactical-board/ball_${sport}`, BALLS[sport]],
      ...['r', 'b'].flatMap((team) =>
        ['m', 'f'].flatMap((sex) =>
          ['left', 'right'].map((hand) => [
            `tactical-board/${sport}/${team}_${sex}_${hand}`,
            () => token(sport, team, sex, hand),
          ]),
        ),
      ),
    ]),
  ),
  ...Object.fromEntries(Object.entries(switches).map(([name, draw]) => [`tactical-board/icon/${name}`, draw])),
}
