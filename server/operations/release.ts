/*
 * Returns the release settings held in the data unchanged, without asking for a sign-in.
 */
import type { queryReleaseConfig } from '@/api/release'
import type { Operations, ReplyOf } from '../call'

export function registerRelease({ open }: Operations) {
  open('GET /store/api/public/queryReleaseConfig', ({ data }): ReplyOf<typeof queryReleaseConfig> => data.release)
}
