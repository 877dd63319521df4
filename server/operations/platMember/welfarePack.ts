/*
 * Sells the monthly pack, shows its state and past purchases, and refunds one. Buying only creates
 * an order; the pack itself is added by `buyPack` when the order's `onPaid` runs. The rules for
 * buying and refunding lie in the welfare pack's data module, which these operations call with the
 * user's id.
 */
import type { FreePlayOrder, PlatMemberInfo } from '@/api/platMember'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import type { PageResult } from '@/common/request'
import { orderStatusOf } from '../../access'
import { fail, type Operations, pageOf } from '../../call'
import { buyPack, PACK_PRICE, packInfo, packsOf, packState, refundPack } from '../../data/welfarePack'
import { dateTimeText } from '../../time'

/** The monthly welfare pack. */
export function registerWelfarePack({ open, signedIn }: Operations) {
  signedIn('GET /vorti/platMember/userPlatMemberInfo', ({ user, data }): PlatMemberInfo => packInfo(user.userId, data))

  signedIn('POST /vorti/platMember/createOrder', ({ user: { userId }, data }): PayOrderParams => {
    // The same `isCanBuy` that the info operation reports is asked again here, so an outdated page
    // cannot start an order.
    if (!packInfo(userId, data).isCanBuy) fail('本月已到购买次数上限，请下月再开通')
    const onPaid = () => buyPack(userId, false, data)
    // `once` holds the user's id and nothing of the single purchase, so all pack orders of one
    // user carry the same text.
    const goods = { title: '朗跃福利包月卡', amount: PACK_PRICE, once: `pack ${userId}` }
    return data.orders.payment(data.orders.create({ userId, ...goods, onPaid }))
  })

  open('GET /vorti/platMember/getStatus', (call): OrderStatus => orderStatusOf(call))

  signedIn('GET /vorti/freePlay/userOrderList', ({ user, data, query }): PageResult<FreePlayOrder> =>
    pageOf(
      packsOf(user.userId, data)
        .reverse()
        .map((pack): FreePlayOrder => ({
          ...packState(pack, data),
          id: pack.id,
          payAmount: PACK_PRICE,
          createTime: dateTimeText(pack.createdAt),
        })),
      query,
    ),
  )

  signedIn('POST /vorti/freePlay/refund', ({ user, data, query }): void => {
    // Searching among the user's own packs makes another user's order id end as an order that does
    // not exist.
    const own = packsOf(user.userId, data)
    refundPack(own.find(({ id }) => id === query.number('orderId')) ?? fail('订单不存在'), data)
  })
}
