/*
 * Looks up a card's bank by the first six digits of its number, and throws when BANKS lacks them
 * or the simulated phone has bankCard false.
 */
import type { IssuingBank } from '../bankCard'
import { simulatedPhone } from '../simulatedPhone'

const BANKS: Record<string, IssuingBank> = {
  622200: { bankName: '西湖银行', bankCode: 'XHB' },
  621700: { bankName: '钱塘银行', bankCode: 'QTB' },
  623000: { bankName: '之江银行', bankCode: 'ZJB' },
}

export async function identify({ number }: { number: string }) {
  const bank = BANKS[number.slice(0, 6)]
  if (simulatedPhone().bankCard === false || !bank) throw new Error('no bank known for these digits')
  return bank
}
