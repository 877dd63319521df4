import { log } from '@/common/log'
import { RefusedError } from '@/common/request'
import { showToast } from '@/common/util'

export const NO_REPLY = '网络异常，请稍后重试'

/** A request, or several steps that belong together. */
export type Work<Reply> = Promise<Reply> | (() => Promise<Reply>)

const start = async <Reply>(work: Work<Reply>) => (typeof work === 'function' ? work() : work)

/** The reply; a request that got none counts as refused: null. */
export async function replyOf<Reply>(work: Work<Reply>): Promise<Reply | null> {
  try {
    return await start(work)
  } catch (error) {
    log.warn('request without a reply: ', error)
    return null
  }
}

/** For what the user asked for himself: he is told when no reply came. */
export function replyOrNotice<Reply>(work: Work<Reply>): Promise<Reply | null> {
  const request = start(work)
  request.catch((error) => error instanceof RefusedError || void showToast(NO_REPLY))
  return replyOf(request)
}

/** For a list: without a word, the rows that are still shown would pass for the answer. */
export async function tellLoss<Reply>(request: Promise<Reply>, shownRows: unknown[]) {
  try {
    return await request
  } catch (error) {
    if (shownRows.length) void showToast('加载失败，请检查网络后重试')
    throw error
  }
}
