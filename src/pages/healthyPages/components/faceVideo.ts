import type { ChosenVideo } from '@/platform/media'

/** Bytes: what is no larger shows too little of a face. */
const TOO_SMALL = 2 * 1024 * 1024
const SHORTEST = 30
export const LONGEST = 60

/** Why a video cannot be measured, if so. */
export function videoFault({ size, duration }: Pick<ChosenVideo, 'size' | 'duration'>) {
  if (size <= TOO_SMALL) return 'quality'
  return duration >= SHORTEST && duration <= LONGEST ? undefined : 'length'
}
