import { computed } from 'vue'
import type { PayMethod } from '@/components/ly-ui/pay-sheet.vue'
import { useBankZone } from '@/libs/bankZone'
import { isOpen } from '@/libs/page'
import { useCmbStore } from '@/store/modules/cmb'

/** Whether the user has come through the staff zone of the partner bank. */
export const isFromZone = (importType?: string) => importType === 'cmb' || isOpen('/pages/cmbPages/find_stadium')

/** The ways to pay for tickets and courts: staff of the partner bank pay with their quota. */
export function useVenuePay(importType?: string) {
  const cmb = useCmbStore()
  const zone = useBankZone(isFromZone(importType))
  const methods = computed((): PayMethod[] =>
    zone.isCmbUse.value
      ? [{ way: 'points', balance: cmb.cmbWalletInfo?.amount ?? null }]
      : [{ way: 'weChat' }, { way: 'wallet' }],
  )
  return { ...zone, methods }
}
