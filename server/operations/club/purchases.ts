/*
 * Handles a club's promotion money and its messages to members. The balance is read from
 * promotionFlow, a list shared by all clubs, and a recharge adds its line there only through the
 * onPaid of its order. Rights differ by subject: managers deal with the money, only the owner
 * switches the messages, and whoever helpsClub accepts may read the message records.
 */
import type {
  BalanceFlowItem,
  ClubPromotionWallet,
  ClubSmsPacket,
  ClubSmsSendRecord,
  getSmsSendStatus,
} from '@/api/club'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import type { PageResult } from '@/common/request'
import { activityWith, clubOf, helpsClub, managedClubOf, orderStatusOf } from '../../access'
import { fail, type Operations, pageOf, type ReplyOf, type SignedInCall } from '../../call'
import { balanceOf, changePromotionMoney, freeMessages } from '../../data/clubMoney'
import { cents } from '../../data/wallets'
import { dateTimeText } from '../../time'
import { ownedClubOf } from './members'

/** What a club pays for: its promotion money, and messages to its members. */
export function registerPurchases({ open, signedIn }: Operations) {
  signedIn('GET /vorti/clubPromotionWallet/walletInfo', (call): ClubPromotionWallet => {
    const totalAmount = balanceOf(call.data.promotionFlow, managedClubOf(call).id)
    // Both figures are the same, as no part of the balance is held back.
    return { totalAmount, availableAmount: totalAmount }
  })

  signedIn('GET /vorti/clubPromotionWallet/flow', (call): PageResult<BalanceFlowItem> => {
    const { id } = managedClubOf(call)
    const own = call.data.promotionFlow.filter(({ clubId }) => clubId === id)
    // The sign moves into type and the amount goes out positive: -30 becomes type 0 with amount
    // 30. A line without a known activity has no title.
    return pageOf(
      own.map((line): BalanceFlowItem => ({
        cateName: line.cateName,
        type: line.amount > 0 ? 1 : 0,
        amount: Math.abs(line.amount),
        currBalance: line.balance,
        createTime: dateTimeText(line.time),
        activityId: line.activityId,
        activityTitle: activityWith(line.activityId, call.data)?.settings.activityTitle,
      })),
      call.query,
    )
  })

  signedIn('POST /vorti/clubPromotionWallet/createRechargeOrder', (call): PayOrderParams => {
    const { data, user, query } = call
    const { id: clubId, clubName } = managedClubOf(call)
    // Converted before the check, so the amount tested is the very one that is ordered and
    // credited. A missing amount counts as 0 and is refused.
    const amount = cents(query.number('rechargeAmount') ?? 0)
    if (amount <= 0) fail('请输入充值金额')
    // Reads the clock when it runs, so the line carries the time of payment and not that of the
    // order.
    const onPaid = () =>
      void changePromotionMoney(data.promotionFlow, { clubId, cateName: '充值', amount, time: data.now() })
    const title = `${clubName}推广余额`
    return data.orders.payment(data.orders.create({ userId: user.userId, title, amount, onPaid, clubId }))
  })

  open('GET /vorti/clubPromotionWallet/getStatus', (call): OrderStatus => orderStatusOf(call))

  signedIn('GET /vorti/club/getSmsSendStatus', (call): ReplyOf<typeof getSmsSendStatus> => ({
    smsSendStatus: managedClubOf(call).smsSendStatus,
  }))

  signedIn('POST /vorti/club/updateSmsSendStatus', (call): void => {
    const club = ownedClubOf(call)
    // Flips the status, so a repeated call undoes the first.
    club.smsSendStatus = club.smsSendStatus ? 0 : 1
  })

  signedIn('GET /vorti/clubSms/getSmsPacket', (call): ClubSmsPacket => {
    const { id, smsSendStatus } = notifyingClubOf(call)
    // A club that has sent nothing may have no records; freeMessages then gets undefined and has
    // to accept it.
    return { smsSendStatus, ...freeMessages(call.data.smsRecords.get(id), call.now) }
  })

  signedIn('GET /vorti/clubSms/smsSendFlow', (call): PageResult<ClubSmsSendRecord> =>
    pageOf(call.data.smsRecords.get(notifyingClubOf(call).id) ?? [], call.query),
  )
}

/**
 * Asks less than managedClubOf on purpose of reading only: neither operation that uses it changes
 * anything.
 */
function notifyingClubOf(call: SignedInCall) {
  const club = clubOf(call)
  return helpsClub(club, call) ? club : fail('没有权限')
}
