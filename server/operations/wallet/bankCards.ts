/*
 * Keeps the bank cards of users and offers the banks and branches to choose from. Adding a card
 * checks the form step by step against those same lists, then appends it to the one array that
 * holds the cards of all users. Reading and deleting therefore match on the user's id as well.
 */
import type { Bank, BankCardForm, BankCardInfo, getSubBankList, getUserDefaultBankCard } from '@/api/wallet'
import type { PageResult } from '@/common/request'
import { fail, type Operations, pageOf, type ReplyOf } from '../../call'
import { BANKS, branchesOf } from '../../data/bankCards'

/** The cards that withdrawals are paid to. */
export function registerBankCards({ open, signedIn }: Operations) {
  open('GET /vorti/bankCard/bankList', ({ query }): PageResult<Bank> =>
    pageOf(
      BANKS.filter(({ bankName }) => bankName.includes(query.text('bankName'))),
      query,
    ),
  )

  open('GET /vorti/bankCard/subBankList', ({ query }): ReplyOf<typeof getSubBankList> => {
    const branches = branchesOf(query.text('pBankEnName'))
    return pageOf(
      branches.filter(({ bankName }) => bankName.includes(query.text('subBankName'))),
      query,
    )
  })

  signedIn('GET /vorti/bankCard/getUserBankCardList', ({ user, data }): BankCardInfo[] =>
    data.bankCards.filter(({ userId }) => userId === user.userId),
  )

  // The default is the user's first card in stored order, or null without cards.
  signedIn('GET /vorti/bankCard/getUserDefaultBankCard', ({ user, data }): ReplyOf<typeof getUserDefaultBankCard> => ({
    bankInfo: data.bankCards.find(({ userId }) => userId === user.userId) ?? null,
  }))

  signedIn('POST /vorti/bankCard/bandBankCard', ({ user, data, query }): void => {
    const form = query.record() as BankCardForm
    const bank = BANKS.find(({ enName }) => enName === form.bankEnName) ?? fail('请选择开户银行')
    // Branches are looked up under the chosen bank, so another bank's branch is refused. The id
    // arrives as text, hence Number.
    if (!branchesOf(bank.enName).some(({ id }) => id === Number(form.subBankId))) fail('请选择开户支行')
    if (!/^\d{12,19}$/.test(form.bankCode)) fail('银行卡号有误，请核对后重新输入')
    // Compares with everybody's cards, so a number can be bound once across all users.
    if (data.bankCards.some(({ bankCode }) => bankCode === form.bankCode)) fail('该银行卡已被绑定')
    // Ids 3 and 7 give 8; the 0 makes the first card 1.
    const id = Math.max(0, ...data.bankCards.map((card) => card.id)) + 1
    // The form is spread first, so that id, owner and bank name set here override anything it
    // sent.
    data.bankCards.push({ ...form, id, userId: user.userId, bankName: bank.bankName })
  })

  signedIn('POST /vorti/bankCard/deleteUserBankCard', ({ user, data, query }): void => {
    // Another user's card id finds nothing and fails like an unknown one.
    const index = data.bankCards.findIndex(({ id, userId }) => id === query.number('bankId') && userId === user.userId)
    if (index < 0) fail('该银行卡已解绑')
    data.bankCards.splice(index, 1)
  })
}
