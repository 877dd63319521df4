import { computed, ref } from 'vue'
import { getClubPromotionWallet } from '@/api/club'
import type { Id } from '@/common/request'
import type { PayMethod } from '@/components/ly-ui/pay-sheet.vue'
import { money } from '@/libs/money'
import { useRecord } from '@/libs/record'

/** What a club has paid in for promotions, once it is known whose pays. `price`: what it has to cover. */
export function usePromotionBalance(price: () => number | string) {
  const clubId = ref<Id>()
  const wallet = useRecord(async () => (clubId.value ? getClubPromotionWallet({ clubId: clubId.value }) : null))
  const balance = computed(() => wallet.record.value?.availableAmount)

  async function askClub(id: Id) {
    clubId.value = id
    await wallet.reload()
  }

  return {
    clubId,
    askClub,
    /** Its row among the ways to pay. */
    rows: computed((): PayMethod[] => (clubId.value ? [{ way: 'promotion', balance: balance.value ?? null }] : [])),
    isCovering: computed(() => balance.value !== undefined && money.compare(balance.value, price()) >= 0),
    isShort: computed(() => balance.value !== undefined && money.compare(balance.value, price()) < 0),
  }
}
