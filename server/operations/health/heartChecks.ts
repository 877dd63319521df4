/*
 * Sells heart checks and shows their results. A check is added at once when a free place is used,
 * or by the order's onPaid when it is paid for. It counts as a report only once it has measures,
 * and until then the result calls leave it out.
 */
import type { createCheckOrder, getLastCheckRecord, HealthCheckRecord } from '@/api/health'
import { fail, type Operations, type ReplyOf } from '../../call'
import {
  addCheck,
  CHECK_PRICE,
  checksOf,
  freePlaces,
  type HeartCheck,
  isFree,
  unfinishedCheck,
} from '../../data/heartChecks'
import { changeWallet, PAID_BY } from '../../data/wallets'
import { dateTimeText } from '../../time'

const TITLE = 'AI心率检测'

/** The heart check from a video of the face: its orders and its results. */
export function registerHeartChecks({ open, signedIn }: Operations) {
  signedIn('GET /vorti/facePhys/getFreeNum', ({ data }): number => freePlaces(data))

  signedIn('GET /vorti/facePhys/getUseFree', ({ user, data }): boolean => isFree(user.userId, data))

  signedIn('GET /vorti/facePhys/getLastCheckRecord', ({ user, data }): ReplyOf<typeof getLastCheckRecord> => ({
    id: unfinishedCheck(user.userId, data)?.id,
  }))

  signedIn('POST /vorti/facePhys/createCheckOrder', ({ user, data, query, now }): ReplyOf<typeof createCheckOrder> => {
    const { userId } = user
    // No amount, or 0, asks for a free check. Any other amount only selects the paid way, as the
    // price is CHECK_PRICE.
    if (!query.number('amount')) {
      return isFree(userId, data) ? { id: addCheck(userId, data).id } : fail('免费名额已用完')
    }
    const order = data.orders.create({
      userId,
      title: TITLE,
      amount: CHECK_PRICE,
      once: `heart check ${userId}`,
      // Runs after create has returned, since it needs order, and leaves the new check's id on it.
      onPaid: () => (order.bizId = addCheck(userId, data).id),
    })
    if (query.number('payType') !== PAID_BY.wallet) return data.orders.payment(order)
    const isPaid = changeWallet(user, -CHECK_PRICE, { cateName: TITLE }, now)
    // Must come before the return, which reads the bizId that onPaid sets during settling.
    data.orders.settle(order.orderSn, isPaid)
    return isPaid ? { id: order.bizId! } : fail('钱包余额不足')
  })

  open('GET /vorti/facePhys/getCheckResultRecord', ({ data, query }): HealthCheckRecord => {
    const check = data.heartChecks.find(({ id }) => id === query.number('id'))
    // An unknown check and one without measures get the same answer.
    return check?.measures ? checkRecord(check) : fail('检测报告不存在')
  })

  signedIn('GET /vorti/facePhys/list', ({ user, data }): HealthCheckRecord[] =>
    checksOf(user.userId, data)
      .filter(({ measures }) => measures)
      .map(checkRecord)
      .reverse(),
  )
}

/**
 * The measures travel as JSON text under a data key, so the reader has to parse resultData.
 */
const checkRecord = ({ id, userId, createdAt, measures }: HeartCheck): HealthCheckRecord => ({
  id,
  userId,
  createTime: dateTimeText(createdAt),
  resultData: JSON.stringify({ data: measures }),
})
