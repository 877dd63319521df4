/*
 * Runs the prepaid card that a member holds in a club: balance, past changes and the orders that
 * fill it. Both ways to recharge meet in rechargeOrder, which checks the request and creates an
 * order without touching the card. Only when the order's onPaid runs does the payer join, rise in
 * level and get his money on the card, while the club's owner gets a frozen earning.
 */
import type { BalanceFlowItem, ClubDiscountConfig, ClubMemberCard, ClubRechargeOption } from '@/api/club'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import type { PageResult } from '@/common/request'
import { clubOf, orderStatusOf } from '../../access'
import { fail, type Operations, pageOf, type SignedInCall } from '../../call'
import { type Club, joinClub, managesClub, membership } from '../../data/clubs'
import { cardIncome, CYCLE, FROZEN } from '../../data/earnings'
import { reachLevel } from '../../data/memberLevels'
import { cents, changeCard } from '../../data/wallets'
import { dateTimeText } from '../../time'
import { activityCounts, memberOf } from './members'

const ADJUSTMENT = 0

/** The prepaid card that a member has in a club. */
export function registerCard({ open, signedIn }: Operations) {
  // Someone outside the club gets 0 here, whereas currMemberInfo refuses him.
  signedIn(
    'GET /vorti/club/memberCardAmount',
    (call): number => membership(clubOf(call), call.user.userId)?.amount ?? 0,
  )

  signedIn('GET /vorti/clubMember/currMemberInfo', (call): ClubMemberCard => {
    const club = clubOf(call)
    const member = membership(club, call.user.userId) ?? fail('您还没有加入该俱乐部')
    const { amount, discountLevel } = member
    return { amount, discountLevel, frozenAmount: 0, ...activityCounts(club, member.userId, call) }
  })

  signedIn('GET /vorti/clubMember/balanceFlow', (call): PageResult<BalanceFlowItem> => {
    const { club, member } = memberOf(call)
    // Members may see their own flow, and those who manage the club anyone's.
    if (member.userId !== call.user.userId && !managesClub(club, call.user.userId)) fail('没有权限')
    // Balances are worked back from the present amount, so cardFlow has to run from newest to
    // oldest. With 80 on the card and changes of -20 and then +100, the lines show 80 and 100.
    let balance = member.amount
    const lines = member.cardFlow.map(({ title, amount, time, activityId, remark }): BalanceFlowItem => {
      const currBalance = balance
      balance = cents(balance - amount)
      // The sign moves into type and amount stays positive. A remark, even an empty one, marks the
      // line as an adjustment.
      return {
        cateName: title,
        type: amount > 0 ? 1 : 0,
        amount: Math.abs(amount),
        currBalance,
        createTime: dateTimeText(time),
        flowCate: remark === undefined ? undefined : ADJUSTMENT,
        remark,
        activityId,
      }
    })
    return pageOf(lines, call.query)
  })

  open('GET /vorti/club/getClubDiscountInfo', (call): ClubDiscountConfig => {
    const { settlementPeriod: period, discountWay } = clubOf(call)
    return { period, discountWay }
  })

  // A level without a rechargeAmount can't be reached by paying, so it is not offered.
  open('GET /vorti/clubLevel/rechargeList', (call): ClubRechargeOption[] =>
    clubOf(call)
      .levels.filter(({ rechargeAmount }) => rechargeAmount)
      .map(({ id: rechargeId, rechargeAmount, discount }) => ({ rechargeId, rechargeAmount, discount })),
  )

  signedIn('GET /vorti/clubMember/createRechargeOrder', (call): PayOrderParams => {
    const club = clubOf(call)
    // The query names only the option; its price and level come from the club.
    const level = club.levels.find(({ id }) => id === call.query.number('rechargeId')) ?? fail('充值选项不存在')
    return rechargeOrder(club, level.rechargeAmount, level.discountLevel, call)
  })

  // A freely chosen amount brings level 0. A missing one becomes 0, which rechargeOrder refuses.
  signedIn('GET /vorti/clubMember/createRechargeOrderByAmount', (call): PayOrderParams =>
    rechargeOrder(clubOf(call), call.query.number('amount') ?? 0, 0, call),
  )

  open('GET /vorti/clubMember/getStatus', (call): OrderStatus => orderStatusOf(call))
}

/** Filling the card of an open club makes the payer a member. An offered amount raises his level, and never lowers it. */
function rechargeOrder(club: Club, wanted: number, level: number, { user, data, now }: SignedInCall) {
  const amount = cents(wanted)
  if (amount <= 0) fail('请输入充值金额')
  if (club.isCloseRecharge) fail('该俱乐部已关闭充值，请联系俱乐部充值')
  // Has to be refused before payment, because onPaid makes the payer a member without asking
  // again.
  if (!club.isAutoJoin && !membership(club, user.userId)) fail('请先加入俱乐部')
  const title = `${club.clubName}余额充值`
  // Amount and level are those of the order, even if the club changes its offers before payment.
  // data.now() gives the moment of payment, from which the frozen time runs, while now stays the
  // time of the order.
  const onPaid = () => {
    // Comes first, since the level and the card below belong to the member it returns.
    const member = joinClub(club, user.userId, now)
    reachLevel(club, member, level, data.now())
    changeCard(member, amount, { title: '充值', time: now })
    data.earnings.push({
      userId: club.ownerId,
      type: FROZEN.card,
      amount,
      until: data.now() + CYCLE,
      reason: `${user.nickName}充值会员卡`,
      cause: cardIncome(club.clubName, user.nickName),
    })
  }
  return data.orders.payment(data.orders.create({ userId: user.userId, title, amount, onPaid, clubId: club.id }))
}
