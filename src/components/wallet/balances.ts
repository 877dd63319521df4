import { memberCardAmount } from '@/api/club'
import { userWallet } from '@/api/wallet'
import { type Id, valueFrom } from '@/common/request'
import { useRecord } from '@/libs/record'

/** What the user can pay with, in yuan: his wallet, and his card of that club, where there is one. */
export function useBalances(cardClubId: () => Id | null | undefined = () => null) {
  return {
    wallet: useRecord(async () => (await userWallet())?.availableAmount ?? null),
    card: useRecord(async () => {
      const clubId = cardClubId()
      if (!clubId) return 0
      const amount = await memberCardAmount({ clubId })
      return amount === null ? null : (valueFrom(amount) ?? 0)
    }),
  }
}

export type Balances = ReturnType<typeof useBalances>
