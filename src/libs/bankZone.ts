import { computed } from 'vue'
import { useCmbStore } from '@/store/modules/cmb'
import { useRecord } from './record'

/** A checkout that may stand in the staff zone of the partner bank: who is bound to its staff pays with his points. */
export function useBankZone(isCmb: boolean) {
  const cmb = useCmbStore()
  const staff = useRecord(cmb.getCmbUserInfo, { isUnseen: true })
  if (isCmb) void staff.reload()

  return {
    isCmb,
    isCmbUse: computed(() => isCmb && cmb.isBind === true),

    /** Whether it is known how he can pay, with the points that he has now; else he has been told. */
    async isSettled() {
      if (!isCmb) return true
      await staff.reload()
      return (await staff.need()) !== undefined
    },
  }
}
