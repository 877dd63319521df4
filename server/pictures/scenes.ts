import { camera, type Point } from './space'
import { hash, svg } from './svg'

const MOODS = [
  ['#22a25c', '#0d5220'], ['#3f6fd1', '#173f8f'], ['#14b8a6', '#0b5c6b'], ['#7c5cd6', '#3a2480'], ['#f08a3c', '#a63d1e'],
]

const COURT: [Point, Point][] = [
  [[0, 0], [13.4, 0]], [[0, 0.46], [13.4, 0.46]], [[0, 5.64], [13.4, 5.64]], [[0, 6.1], [13.4, 6.1]],
  [[0, 0], [0, 6.1]], [[0.76, 0], [0.76, 6.1]], [[4.72, 0], [4.72, 6.1]],
  [[8.68, 0], [8.68, 6.1]], [[12.64, 0], [12.64, 6.1]], [[13.4, 0], [13.4, 6.1]],
  [[0.76, 3.05], [4.72, 3.05]], [[8.68, 3.05], [12.64, 3.05]],
]

export function cover(name: string) {
  const [width, height] = [750, 500]
  const [from, to] = MOODS[hash(name) % MOODS.length]
  const look = camera({ eye: [9, -9, 7.5], target: [6.9, 3.2, 0], zoom: 0.8, width, height })
  const lines = COURT.map(([a, b]) => `M${look(a).join()}L${look(b).join()}`).join('')
  return svg(width, height, `<linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/>`
    + `<stop offset="1" stop-color="${to}"/></linearGradient><path fill="url(#g)" d="M0 0h750v500H0z"/>`
    + `<path d="${lines}" stroke="#fff" stroke-opacity=".8" stroke-width="4" fill="none"/>`, 'xMidYMid slice')
}
