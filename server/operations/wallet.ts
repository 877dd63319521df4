import type { WalletInfo } from '@/api/wallet'
import type { Operations } from '../call'
import { membership } from '../data/clubs'

/** The balances that checkouts offer. */
export function registerWallet({ signedIn }: Operations) {
  signedIn('GET /vorti/wallet/userWallet', ({ user }): WalletInfo => ({
    totalAmount: user.wallet,
    frozenAmount: 0,
    availableAmount: user.wallet,
  }))

  signedIn('GET /vorti/club/memberCardAmount', ({ user, data, query }) => {
    const club = data.clubs.find(({ id }) => id === query.number('clubId'))
    return membership(club, user.userId)?.amount ?? 0
  })
}
