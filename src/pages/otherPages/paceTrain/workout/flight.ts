import type { Anchor } from './rounds'

/** Where a position lies on a screen of that size, in pixels. */
const PLACES: Record<Anchor, (width: number, height: number) => [x: number, y: number]> = {
  TL: () => [72, 92],
  TR: (width) => [width - 72, 92],
  BL: (_, height) => [72, height - 172],
  BR: (width, height) => [width - 72, height - 172],
  LM: (_, height) => [72, height * 0.4],
  RM: (width, height) => [width - 72, height * 0.4],
}

const START = 30
const ARRIVAL = 280
/** The way back takes as long as the way there, and ends before the next call. */
const RETURN = 250
const PAUSE = 200
const BOUNCE = 200
const BOUNCE_HEIGHT = 5

interface Flight {
  /** Of the screen. */
  width: number
  height: number
  /** Seconds until the next call. */
  interval: number
  /** Shows it there at once: the phone asks for less motion. */
  isStill?: boolean
}

/** The shuttle's way from the middle of the top edge to a position, its top ahead, and back. */
export function flightTo(anchor: Anchor, { width, height, interval, isStill }: Flight) {
  const [x, y] = PLACES[anchor](width, height)
  const dx = x - width / 2
  const heading = (Math.atan2(y, dx) * 180) / Math.PI + 90
  const duration = interval * 1000 - PAUSE
  const leaving = duration - RETURN

  const frame = (time: number, lift = 0) => ({
    offset: time / duration,
    transform: `translate(${dx}px, ${y + lift}px) rotate(${heading}deg)`,
  })
  const home = (time: number) => ({ offset: time / duration, transform: 'translate(0px, 0px) rotate(0deg)' })
  const bounces = Array.from({ length: Math.floor((leaving - ARRIVAL) / BOUNCE) }, (_, index) =>
    frame(ARRIVAL + (index + 1) * BOUNCE, index % 2 ? BOUNCE_HEIGHT : -BOUNCE_HEIGHT),
  )
  const keyframes = isStill
    ? [frame(0), frame(duration)]
    : [home(0), home(START), frame(ARRIVAL), ...bounces, frame(leaving), home(duration)]
  return { duration, keyframes: keyframes.map((one) => ({ ...one, opacity: 1, easing: 'ease-in-out' })) }
}
