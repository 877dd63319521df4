// @vitest-environment node
import { expect, it } from 'vitest'
import { createServer } from './index'
import { HOUR } from './time'

/**
 * The offset fixes the moment whatever the machine's time zone is. The expiry dates expected below
 * depend on it.
 */
const NOW = Date.parse('2026-12-22T09:00:00+08:00')

function connect() {
  // The server reads this variable through the function it is given, so pass moves its clock
  // without waiting; a negative time turns it back.
  let now = NOW
  const server = createServer({ now: () => now })
  const as = (user: number) => async (path: string, body?: object) => {
    // Paths that begin with "../store/api" leave the vorti prefix when the address is resolved, so
    // one helper reaches both parts of the platform.
    const response = await server.request(`/vorti/${path}`, {
      headers: { 'X-Access-Token': `user-${user}` },
      ...(body && { method: 'POST', body: JSON.stringify(body) }),
    })
    return (await response.json()) as { code: number; message: string; result: Record<string, unknown> }
  }
  return { as, world: server.world, pass: (time: number) => void (now += time) }
}

it('keeps what a coach proved, whatever an app sends later, and shows his papers to nobody else', async () => {
  const { as } = connect()
  const [coach, stranger] = [as(7), as(5)]
  const { result } = await coach('coach/isSettled')
  // Only the height may get through. The coach's call still succeeds, with the other fields
  // ignored, while the stranger is refused although the edit names him as userId.
  const edit = {
    id: result.coachId,
    step: 3,
    realName: '别人',
    status: 3,
    userId: 5,
    phone: '13900000000',
    height: 170,
  }
  expect(await coach('coach/editPersonalInfo', edit)).toMatchObject({ code: 200 })
  expect(await stranger('coach/editPersonalInfo', edit)).toMatchObject({ code: 500 })
  const path = `coach/detail?coachId=${String(result.coachId)}`
  expect((await coach(path)).result).toMatchObject({ realName: '晴天', status: 2, height: 170, idNumber: /./ })
  expect((await stranger(path)).result).not.toHaveProperty('idNumber')
  expect((await stranger('institution/detail?id=3')).result).not.toHaveProperty('idCardStart')
})

it('lets nobody act for a coach of others, and lists none without a fee or after his year', async () => {
  const { as, pass } = connect()
  const [employed, own, visitor] = [as(101), as(12), as(5)]
  expect((await employed('coach/isShow')).result).toMatchObject({ isCoachShow: 0 })
  expect((await own('coach/isShow')).result).toMatchObject({ isCoachShow: 1, coachId: 1 })
  // checkOrganizer refuses this, since user 5 neither is coach 2 nor manages him.
  expect(await visitor('activity/publishActivity', { coachId: 2 })).toMatchObject({ message: '没有权限' })
  const listed = async () => {
    const { records } = (await visitor('coach/coachList?coachType=0&sportId=1&city=杭州市')).result
    return (records as { id: number }[]).some(({ id }) => id === 1)
  }
  expect(await listed()).toBe(true)
  pass(90 * 24 * HOUR)
  expect(await listed()).toBe(false)
  // The clock goes back so that the last check fails for the deleted entries alone and not for the
  // expired year.
  pass(-90 * 24 * HOUR)
  for (const id of [10, 11, 12]) await own(`coach/delAddress?id=${id}&type=1`)
  expect(await listed()).toBe(false)
})

it('sells places at its own price, and a club never has more than two', async () => {
  const { as, world } = connect()
  const pay = (path: string, order: object) => as(1)(`clubSettled/${path}`, { targetId: 2, payType: 1, ...order })
  // The amount sent is only compared with the server's own price: 299 is refused and 598 accepted
  // for the same renewal.
  expect(await pay('renew', { payAmount: '299' })).toMatchObject({ message: '费用已变更，请重新进入页面' })
  const { result } = await pay('renew', { payAmount: '598' })
  world.orders.settle(String(result.orderSn))
  // A year counted from NOW would end on 2027-12-21, so the renewal extends the time that was
  // left.
  expect(world.institutions[1]!.expirationTime).toBe('2028-02-29 23:59:59')
  expect(await pay('expansion', { payAmount: '56.53', coachCount: 1 })).toMatchObject({ message: '扩容后不能超过2人' })
  // Nothing is to be paid here, so the refusal comes from the missing approval.
  const free = { targetId: 7, payType: 1, payAmount: '0.00', coachCount: 1 }
  expect(await as(6)('clubSettled/expansion', free)).toMatchObject({ message: '审核通过后才可扩容' })
})

it('pays who brought a coach, and who had brought that one', async () => {
  const { as, world } = connect()
  const [promoter, inviter, coach] = [as(7), as(101), as(4)]
  // Earnings that exist already are cut off by this length, so only those of this order are
  // compared.
  const before = world.earnings.length
  await coach('coachPromotion/bindCustomer?parentInvitationUserId=101')
  const targetId = (await coach('coach/isSettled')).result.coachId
  const { result } = await coach('coach/prePay', { targetId, type: 0, payType: 1, payAmount: '299' })
  world.orders.settle(String(result.orderSn))
  // Settling the same order again must not pay anybody twice: toMatchObject also compares the
  // length of the list, so exactly two earnings may follow. They are 10% of 299, which is 29.9,
  // for user 101, and 5%, which is 14.95, for user 7.
  world.orders.settle(String(result.orderSn))
  expect(world.earnings.slice(before)).toMatchObject([
    { userId: 101, amount: 29.9 },
    { userId: 7, amount: 14.95 },
  ])
  const last = async (caller: typeof promoter, type: number) =>
    (await caller(`coachPromotion/promotionRecord?type=${type}`)).result.records
  expect(await last(inviter, 0)).toMatchObject([{ name: '林一', orderType: 0, payAmount: 299, rebateAmount: 29.9 }])
  // The newest record comes first. The empty objects match any record but still require that there
  // are three.
  expect(await last(promoter, 1)).toMatchObject([{ name: '林一', parentName: '阿杰', rebateAmount: 14.95 }, {}, {}])
})

it('lists who has applied and paid after a while: a coach to be booked, a venue that sells tickets', async () => {
  const { as, world, pass } = connect()
  const [coach, visitor] = [as(4), as(5)]
  const targetId = Number((await coach('coach/isSettled')).result.coachId)
  const shown = () => visitor(`coach/detail?coachId=${targetId}`)
  const { result } = await coach('coach/prePay', { targetId, type: 0, payType: 1, payAmount: '299' })
  world.orders.settle(String(result.orderSn))
  // Payment alone does not show the coach to others; that takes until the clock has moved on by an
  // hour.
  expect(await shown()).toMatchObject({ code: 500 })
  pass(HOUR)
  // The year includes its first day: from 2026-12-22 it runs to the end of 2027-12-21.
  expect(await shown()).toMatchObject({ result: { status: 2, expirationTime: '2027-12-21 23:59:59' } })
  const { recordVoList } = (await coach(`coachApprove/detail?targetId=${targetId}&type=0`)).result
  expect(recordVoList).toMatchObject([{ auditRecord: '审核通过' }, { auditRecord: '提交审核' }, {}])

  const operator = as(3)
  const { result: order } = await operator('../store/api/venue/createSettledOrder', { auditId: 4, buyVersion: 1 })
  // Of two who apply with the same venue the first to pay has it.
  const { form } = world.venueApplications.find(({ id }) => id === 4)!
  // The visitor files the same form under an auditId of his own. Both orders must exist before
  // either is settled, otherwise there would be no race for the venue.
  const { auditId } = (await visitor('../store/api/venue/saveVenueMessage', form)).result
  const { result: late } = await visitor('../store/api/venue/createSettledOrder', { auditId, buyVersion: 1 })
  // The operator's order is settled first, so the late one has to end as failed.
  for (const { orderSn } of [order, late]) world.orders.settle(String(orderSn))
  expect(world.orders.find(String(late.orderSn))).toMatchObject({ state: 'failed' })
  pass(HOUR)
  const { realPlaceId } = (await operator('../store/api/venue/venueSaveRecord')).result
  // The new venue is expected at the end of the list, under the id that its operator is told.
  expect(world.venues.at(-1)).toMatchObject({ id: realPlaceId, tickets: [{ ticketsName: '羽毛球单次票' }] })
  const { result: venue } = await operator(`../store/api/venue/queryVenueDetail?placeId=${realPlaceId}`)
  expect(venue).toMatchObject({
    venueDetail: '十二片塑胶场地，灯光分区控制，有淋浴和停车位。',
    bussinessTimeList: ['周一,周二,周三,周四,周五 09:00-22:00', '周六,周日 08:00-23:00'],
    expirationDate: '2027-12-21',
  })
})
