import { ref } from 'vue'
import { exclusive } from './exclusive'
import { replyOf } from './request'
import { useTimers } from './timers'

const SECONDS = 120

/** The button that sends an SMS code: its request, and the seconds until the next one. */
export function useCodeCountdown() {
  /** 0 while a code can be requested. */
  const countnum = ref(0)
  const timers = useTimers()

  function start() {
    // By the clock: a phone stops timers while the user reads the message.
    const end = Date.now() + SECONDS * 1000
    countnum.value = SECONDS
    const stop = timers.every(1000, () => {
      const left = Math.ceil((end - Date.now()) / 1000)
      countnum.value = left > 1 ? left : 0
      if (countnum.value === 0) stop()
    })
  }

  /** Sends the code unless a countdown or a request runs; only an answer starts the countdown. */
  const requestCode = exclusive(async (send: () => Promise<unknown>) => {
    if (countnum.value === 0 && (await replyOf(send)) !== null) start()
  })

  return { countnum, requestCode }
}
