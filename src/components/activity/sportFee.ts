import { computed } from 'vue'
import type { Id } from '@/common/request'
import { useSportLevel } from '@/libs/sportLevel'

/** What the fee for the equipment is called: "羽毛球费". Until the sports are known it is just that. */
export function useSportFee(getSportId: () => Id | undefined) {
  const { portToTxt } = useSportLevel()
  return computed(() => `${portToTxt(getSportId()) || '器材'}费`)
}
