import { reactive } from 'vue'

/** The positions of the half court, seen from its back, each with the sound that names it. */
export const ANCHORS = {
  TL: 'leftfront',
  TR: 'rightfront',
  BL: 'leftback',
  BR: 'rightback',
  LM: 'left',
  RM: 'right',
} as const
export type Anchor = keyof typeof ANCHORS

export const SOUNDS = ['start', 'finish', ...Object.values(ANCHORS)]

export interface Plan {
  /** Calls in a round: 4 for the corners alone, 6 for all positions. */
  step: number
  round: number
  /** A position may come more than once in a round. */
  hasRepeat: boolean
}

/** The calls of a workout, one after the other. */
export function createRounds({ step, round, hasRepeat }: Plan, chance = Math.random) {
  const anchors = (Object.keys(ANCHORS) as Anchor[]).slice(0, step)
  let targets: Anchor[] = []
  /** The rounds begun, and the calls made in the last of them. */
  const progress = reactive({ currRound: 0, currStep: 0 })

  /** Nothing once all rounds are over. */
  function next() {
    if (progress.currStep % step === 0) {
      if (progress.currRound === round) return undefined
      progress.currRound += 1
      progress.currStep = 0
      targets = [...anchors]
    }
    progress.currStep += 1
    const place = Math.floor(chance() * targets.length)
    return hasRepeat ? targets[place] : targets.splice(place, 1)[0]
  }

  return { progress, next }
}
