/*
 * Holds the state of a withdrawal: amount, destination, account data, and the two changes, paying
 * out and unbinding a card. `account` must have loaded before `fault` is called, and `fault` must
 * find nothing before `apply`, since both read values that are asserted to exist. When either
 * change is refused, the account is loaded again.
 */
import { computed, ref } from 'vue'
import { withdraw_apply } from '@/api/me'
import {
  type BankCardInfo,
  deleteUserBankCard,
  getUserBankCardList,
  getUserDefaultBankCard,
  getWithdrawConfig,
  userWallet,
} from '@/api/wallet'
import { type Id, isSame, listOf } from '@/common/request'
import { useChange } from '@/libs/change'
import { useRecord } from '@/libs/record'
import { FEE_RATES, findFault, TO } from './rules'

/** Money from the wallet to the user's bank card, or to WeChat. */
export function useWithdrawal() {
  const amount = ref<number | ''>('')
  /** Where it goes: the server's default card, unless the user chose otherwise. */
  const chosen = ref<BankCardInfo | 'weChat'>()
  // Keeps a reload from overwriting the amount the user has typed since the first load.
  let isPreset = false

  const account = useRecord(async () => {
    const [card, wallet, config] = await Promise.all([getUserDefaultBankCard(), userWallet(), getWithdrawConfig()])
    // A card reply without `bankInfo` still counts as an answer: `fault` then says that a card
    // must be bound first.
    if (!card || !wallet || !config) return null
    if (!isPreset) {
      amount.value = wallet.availableAmount
      isPreset = true
    }
    return { bankInfo: card.bankInfo ?? undefined, wallet, config }
  })

  const withdrawType = computed(() => (chosen.value === 'weChat' ? TO.weChat : TO.bankCard))
  const bankInfo = computed(() => (typeof chosen.value === 'object' ? chosen.value : account.record.value?.bankInfo))
  // Class 0 has no entry, so the rate is undefined until the account has loaded.
  const rate = computed(() => FEE_RATES[account.record.value?.config.userWithdrawLimitType ?? 0])

  const fault = () =>
    findFault(
      { amount: amount.value, type: withdrawType.value, hasBank: Boolean(account.record.value!.bankInfo) },
      account.record.value!.config,
    )

  const send = useChange({
    send: withdraw_apply,
    name: () => 'withdrawal',
    isCostly: true,
    async traces() {
      // Without a wallet the answer is unknown, while an empty list says that no order is there.
      const wallet = await userWallet()
      return wallet && (wallet.isWithdrawOrder && wallet.orderNo ? [wallet.orderNo] : [])
    },
    onRefused: account.reload,
  })

  function apply() {
    const type = withdrawType.value
    const bankId = type === TO.bankCard ? bankInfo.value!.id : undefined
    return send({ amount: amount.value, type, bankId })
  }

  const unbind = useChange({
    send: (bankId: Id) => deleteUserBankCard({ bankId }),
    async isDone(bankId) {
      const cards = await getUserBankCardList()
      // A list that did not come stays falsy, so it isn't taken for proof that the card is gone.
      return cards && !listOf(cards).some(({ id }) => isSame(id, bankId))
    },
    onRefused: account.reload,
  })

  return { amount, chosen, account, withdrawType, bankInfo, rate, fault, apply, unbind }
}
