import { reactive, watch } from 'vue'
import type { Bank, SubBank } from '@/api/wallet'
import { log } from '@/common/log'
import { identifyBank } from '@/platform/bankCard'

/** The bank of a card and its branch: the user chooses them, and the card's number tells the bank. The latest counts. */
export function useIssuingBank(cardNumber: () => string) {
  const bank = reactive({ bankName: '', bankEnName: '', subBankName: '', subBankId: '' as SubBank['id'] })
  let lastAct = 0

  function setBank({ bankName, enName }: Pick<Bank, 'bankName' | 'enName'>) {
    lastAct++
    // A branch of another bank.
    if (enName !== bank.bankEnName) Object.assign(bank, { subBankName: '', subBankId: '' })
    Object.assign(bank, { bankName, bankEnName: enName })
  }

  const setSubBank = ({ bankName, id }: SubBank) => void Object.assign(bank, { subBankName: bankName, subBankId: id })

  watch(cardNumber, async (number) => {
    const act = ++lastAct
    if (!number) return
    try {
      const { bankName, bankCode } = await identifyBank(number)
      if (act === lastAct) setBank({ bankName, enName: bankCode })
    } catch (error) {
      log.warn('bank not recognised: ', error)
    }
  })

  return { bank, setBank, setSubBank }
}
