import { registerPlugin } from '@capacitor/core'

export interface IssuingBank {
  bankName: string
  /** The bank's code. */
  bankCode: string
}

interface BankCardPlugin {
  identify: (card: { number: string }) => Promise<IssuingBank>
}

const bankCard = registerPlugin<BankCardPlugin>('BankCard', { web: () => import('./standIn/bankCard') })

/** The bank that issued a card, told by the digits typed so far. Rejects when they tell nothing. */
export const identifyBank = (number: string) => bankCard.identify({ number })
