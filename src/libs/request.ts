import config from '@/common/config'
import { log } from '@/common/log'
import { lastRefusal, RefusedError } from '@/common/request'
import { UnsentError } from '@/common/send'
import { showToast } from '@/common/util'
import type { Failure } from '@/host'

export const NO_REPLY = '网络异常，请稍后重试'

/** What was sent then may take effect, whether or not anybody still waits for the reply. */
export const mayStillArrive = (sentAt: number) => Math.abs(Date.now() - sentAt) < config.networkTimeout

/**
 * Whether nothing more can come of a request, once it has ended. Without a reply of the platform it may still take
 * effect, unless it has never left the phone.
 */
export async function isOver(request: Promise<unknown>) {
  const answer = await request.then(
    () => true,
    (error) => error instanceof RefusedError || error instanceof UnsentError,
  )
  // Requests also fail because the app ends: this never resolves then.
  await new Promise((resolve) => setTimeout(resolve))
  return answer
}

/** A request, or several steps that belong together. */
export type Work<Reply> = Promise<Reply> | (() => Promise<Reply>)

const start = async <Reply>(work: Work<Reply>) => (typeof work === 'function' ? work() : work)

type Outcome<Reply> =
  | { reply: Exclude<Reply, null>; failure?: undefined; reason?: undefined }
  | { reply?: undefined; failure: Failure; reason?: string }

/** What came, or why nothing did: `reason` is what the platform said. */
export async function outcomeOf<Reply>(work: Work<Reply>): Promise<Outcome<Reply>> {
  const before = lastRefusal()
  try {
    const reply = await start(work)
    if (reply !== null) return { reply: reply as Exclude<Reply, null> }
    const refusal = lastRefusal()
    return { failure: 'refused', reason: refusal === before ? undefined : refusal?.reason }
  } catch (error) {
    log.warn('request without a reply: ', error)
    return { failure: error instanceof RefusedError ? 'refused' : 'lost' }
  }
}

/** The reply; a request that got none counts as refused: null. */
export async function replyOf<Reply>(work: Work<Reply>): Promise<Reply | null> {
  const { reply = null } = await outcomeOf(work)
  return reply
}

/** For what the user asked for himself: he is told when no reply came. */
export function replyOrNotice<Reply>(work: Work<Reply>): Promise<Reply | null> {
  const request = start(work)
  request.catch((error) => error instanceof RefusedError || void showToast(NO_REPLY))
  return replyOf(request)
}
