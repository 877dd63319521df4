import { ref } from 'vue'
import { showToast } from '@/common/util'
import { exclusive } from './exclusive'
import { NO_REPLY, outcomeOf, replyOf } from './request'
import { useTimers } from './timers'

const SECONDS = 120

/** The button that sends an SMS code: its request, and the seconds until the next one. */
export function useCodeCountdown() {
  /** 0 while a code can be requested. */
  const countnum = ref(0)
  const timers = useTimers()
  let end = 0

  function start() {
    // By the clock: a phone stops timers while the user reads the message.
    end = Date.now() + SECONDS * 1000
    countnum.value = SECONDS
    const stop = timers.every(1000, () => {
      // The clock may be put back meanwhile.
      end = Math.min(end, Date.now() + SECONDS * 1000)
      const left = Math.ceil((end - Date.now()) / 1000)
      countnum.value = left > 1 ? left : 0
      if (countnum.value === 0) stop()
    })
  }

  /** Sends the code unless a countdown or a request runs; only an answer starts the countdown. */
  const requestCode = exclusive(async (send: () => Promise<unknown>) => {
    if (countnum.value === 0 && (await replyOf(send)) !== null) start()
  })

  /** Sends what uses up the code. Without a reply it may be gone: another one can be had at once. */
  async function redeem<Reply>(request: Promise<Reply | null>): Promise<Reply | null> {
    const { reply = null, failure } = await outcomeOf(request)
    if (failure === 'lost') {
      countnum.value = end = 0
      void showToast(NO_REPLY)
    }
    return reply
  }

  return { countnum, requestCode, redeem }
}
