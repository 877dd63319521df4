import { reactive, toRefs } from 'vue'
import { memberCardAmount } from '@/api/club'
import { userWallet as loadWallet } from '@/api/wallet'
import { valueFrom } from '@/common/request'
import { maskedRequest, replyOf } from '@/libs/request'
import type { SignUpActivity } from './useSignUpActivity'

/** The money that the signer can pay with, in yuan. */
export function useSignUpBalances(activity: SignUpActivity) {
  const balances = reactive({
    /** Of the club card; 0 for users without one. */
    symb: 0,
    signUserAvailableAmount: 0,
  })
  let reply: Promise<unknown> | undefined

  async function getMemberAmount() {
    const { clubId } = activity.details
    if (!activity.isSignUserClubVip || !clubId) return
    const amount = await replyOf(memberCardAmount({ clubId }))
    if (amount !== null) balances.symb = valueFrom(amount) ?? 0
  }

  async function userWallet() {
    const wallet = await replyOf(loadWallet())
    if (wallet) balances.signUserAvailableAmount = wallet.availableAmount
  }

  function load() {
    reply = Promise.all([getMemberAmount(), userWallet()])
    return reply
  }

  return reactive({
    ...toRefs(balances),
    load,
    userWallet,
    /** Ends when the balances are known. */
    settled: () => reply,
    /** Other pages call it when they have changed a balance. */
    getSignedWallet: () => maskedRequest(load),
  })
}
