import { computed } from 'vue'
import type { PayMethod } from '@/components/ly-ui/pay-sheet.vue'
import { isOpen } from '@/libs/page'
import { useCmbStore } from '@/store/modules/cmb'

/** A checkout that may have been opened in the staff zone of the partner bank, where staff pay with their quota. */
export function useBankZone(importType?: string) {
  const cmb = useCmbStore()
  const isCmb = importType === 'cmb' || isOpen('/pages/cmbPages/find_stadium')
  const isCmbUse = computed(() => isCmb && cmb.isBind)
  const methods = computed((): PayMethod[] =>
    isCmbUse.value
      ? [{ way: 'points', balance: cmb.cmbWalletInfo?.amount ?? null }]
      : [{ way: 'weChat' }, { way: 'wallet' }],
  )
  return { isCmb, isCmbUse, methods, refresh: cmb.getCmbUserInfo }
}
