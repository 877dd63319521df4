/*
 * Draws the cover of an activity from its sport and a seed. Landscape sports go to their own
 * drawing, sports without a court get a group photo, and the rest get a gradient with a court,
 * players or gear on it. For a court, a camera is built from one of the fixed shots and handed to
 * the drawing code, which uses it to turn metres into picture places.
 */
import { pick } from '../pick'
import { type Court, COURTS } from './courts'
import { gearAt } from './gear'
import { isLandscape, landscape } from './outdoors'
import { bust } from './faces'
import { groupPhoto } from './people'
import { camera, type View } from './space'
import { drawCourt, drawLegs } from './stage'
import { disc, gradient, rect, svg } from './svg'

const WIDTH = 750
const HEIGHT = 500

/** The ground from the upper left to the lower right, and the court on it. */
const COLORS: Record<'floor' | NonNullable<Court['ground']>, [from: string, to: string, ground: string][]> = {
  floor: [
    ['#27a862', '#0c5626', '#1f9a55'],
    ['#3f72d4', '#163a86', '#2f62c9'],
    ['#16b3a4', '#0a5a69', '#12989a'],
    ['#7d63dc', '#382382', '#6a4fd0'],
    ['#f0894a', '#ab3b28', '#d9643a'],
    ['#34486b', '#0c1526', '#2c5aa8'],
  ],
  grass: [
    ['#35b462', '#0c5c2a', '#2fa457'],
    ['#5db54a', '#1c6428', '#4aa23f'],
    ['#1fa48c', '#0a5249', '#1d9a78'],
    ['#3d7d70', '#0b2a2c', '#2f8a5c'],
  ],
  track: [
    ['#4fae6c', '#17603a', '#d65a3c'],
    ['#4a7fd6', '#1b3f8b', '#cf5540'],
    ['#38507a', '#101c33', '#b9483a'],
  ],
}

/** Where the camera stands, for a court 13 m long; other courts move it in proportion. */
const SHOTS: Pick<View, 'eye' | 'target' | 'zoom' | 'center'>[] = [
  { eye: [-8.5, -12, 9.5], target: [0, 0, 0], zoom: 1.1, center: [0.44, 0.6] },
  { eye: [-15, -7.5, 8], target: [0, 0, 0], zoom: 1.05, center: [0.44, 0.6] },
  { eye: [8, -12, 8.5], target: [0, 0, 0], zoom: 1.02, center: [0.47, 0.62] },
  { eye: [-14, 0.6, 8], target: [0, 0, 0], zoom: 1, center: [0.42, 0.56] },
]

/** What a cover shows, so that a feed of one sport is not always the same picture. */
const MOTIFS = ['court', 'players', 'court', 'gear'] as const

export function cover(sport: string, seed: number, motif: (typeof MOTIFS)[number] = pick(MOTIFS, seed)) {
  if (isLandscape(sport)) return landscape(sport, seed)
  const court = COURTS[sport]
  // A sport missing from COURTS ends here, so the code below can rely on a court, even for the
  // gear motif.
  if (!court) return groupPhoto(seed)
  // Each round of motifs begins with another colour.
  const [from, to, ground] = pick(COLORS[court.ground ?? 'floor'], seed + Math.floor(seed / MOTIFS.length))
  return svg(
    [WIDTH, HEIGHT],
    gradient('ground', [from, to]) +
      rect(0, 0, WIDTH, HEIGHT, 'url(#ground)') +
      (motif === 'gear' ? closeUp(sport) : courtView(court, sport, seed, ground)) +
      (motif === 'players' ? players(sport, seed) : ''),
    'slice',
  )
}

/** Two who are about to play. */
function players(sport: string, seed: number) {
  // 190 and 400 both leave 1 when divided by 3, so the two always match: seed 2 gives 'woman'
  // twice, seed 3 gives 'man' twice.
  const draw = (x: number, drop: number) =>
    bust(`${(seed + x) % 3 ? 'man' : 'woman'}-${sport}-${seed}-${x}`, x, HEIGHT + drop, 400)
  return draw(190, 0) + draw(400, 26)
}

const closeUp = (sport: string) =>
  disc(250, 300, 330, '#fff', 'opacity=".07"') +
  disc(250, 300, 220, '#fff', 'opacity=".07"') +
  gearAt(sport, 290, 255, 2.1)

function courtView(court: Court, sport: string, seed: number, ground: string) {
  // A length of 13.4 counts as 1. At 26.8 the eye moves twice as far away, and since the camera
  // divides by distance, the court fills about the same part of the picture.
  const size = (court.shown ?? court.length) / 13.4
  const { eye, target, zoom, center } = pick(SHOTS, seed)
  const look = camera({
    eye: [eye[0] * size, eye[1] * size, eye[2] * size],
    target,
    zoom,
    center: [center[0] * WIDTH, center[1] * HEIGHT],
    scale: WIDTH,
  })
  const { top = 0 } = court
  // Legs are drawn first so that the table top covers them. The camera is wrapped to lift the
  // court's points by top, while the legs get the plain one.
  return (
    (top ? drawLegs(court, look) : '') +
    drawCourt(court, ([x, y, z = 0]) => look([x, y, z + top]), ground, top || court.ground === 'track' ? 1 : 0.5) +
    gearAt(sport, 566, 160, 0.88)
  )
}
