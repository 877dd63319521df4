import { computed, ref } from 'vue'
import type { PayWay } from '@/common/pay'
import type { PayMethod } from '@/components/ly-ui/pay-sheet.vue'
import { useBankZone } from '@/libs/bankZone'
import { isOpen } from '@/libs/page'
import { useCmbStore } from '@/store/modules/cmb'

/** Whether the user has come through the staff zone of the partner bank. */
export const isFromZone = (importType?: string) => importType === 'cmb' || isOpen('/pages/cmbPages/find_stadium')

/** How tickets and courts are paid: staff of the partner bank pay with their quota. */
export function useVenuePay(importType?: string) {
  const cmb = useCmbStore()
  const zone = useBankZone(isFromZone(importType))
  const chosen = ref<PayWay>()
  const methods = computed((): PayMethod[] =>
    zone.isCmbUse.value
      ? [{ way: 'points', balance: cmb.cmbWalletInfo?.amount ?? null }]
      : [{ way: 'weChat' }, { way: 'wallet' }],
  )
  /** Whoever came from the zone pays with his quota, unless he chooses what is offered in its place. */
  const payWay = computed({
    get() {
      const method = methods.value.find(({ way }) => way === chosen.value)
      return method?.way ?? (zone.isCmb ? 'points' : 'weChat')
    },
    set: (way: PayWay) => (chosen.value = way),
  })
  return { ...zone, methods, payWay }
}
