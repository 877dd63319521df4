import { type Ref, watch } from 'vue'
import { VENUE_ORDER } from '@/common/enums'
import { useTimers } from '@/libs/timers'

const INTERVAL = 3000
const MOST_CHECKS = 20

interface ShownOrder {
  record: Ref<unknown>
  reload: () => unknown
}

/** Who has paid comes to his order at once, while the server may learn of it later: an unpaid one is asked for again. */
export function useLatePayment({ record, reload }: ShownOrder, getStatus: () => number | undefined) {
  const timers = useTimers()
  let checks = 0

  watch(record, () => {
    if (getStatus() !== VENUE_ORDER.unpaid || checks === MOST_CHECKS) return
    checks += 1
    timers.after(INTERVAL, reload)
  })
}
