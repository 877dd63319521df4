/*
 * Drives the pop that sends a notice by SMS, from opening to its answer, with the requests, page
 * and checkout mocked. Free notices go through the page's own send callback, while paid ones go
 * through the wallet request and leave that callback alone. The promise from open tells how it
 * ended: true, false or 'paid'.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { payByWallet, queryPayAmount } from '@/api/smsOrder'
import { userWallet } from '@/api/wallet'
import { showToast } from '@/common/util'
import type { OrderKind } from '@/libs/checkout'
import { NO_REPLY } from '@/libs/request'
import SmsPop, { type SendNotice } from './sms-pop.vue'

vi.mock('@/api/club')
vi.mock('@/api/smsOrder')
vi.mock('@/api/wallet')
/**
 * Mock factories are lifted above ordinary declarations, so the functions they use have to be
 * created in vi.hoisted.
 */
const { openPage, ask } = vi.hoisted(() => ({ openPage: vi.fn(), ask: vi.fn() }))

vi.mock('@/common/util')
vi.mock('@/libs/page', () => ({ usePage: () => ({ open: openPage, ask }) }))
// Always pays by wallet: a truthy reply to createOrder counts as paid, null as refused.
vi.mock('@/libs/checkout', () => ({
  useCheckout: ({ codes }: OrderKind) => ({
    checkout: async ({ createOrder }: { createOrder: (code?: number) => Promise<object | null> }) => ({
      outcome: (await createOrder(codes.wallet)) ? 'paid' : 'refused',
    }),
  }),
}))

beforeEach(() => {
  vi.clearAllMocks()
})

/**
 * By default all 4 messages are used and the balance equals the price of 1.28, so sending has to
 * be paid for and can just be afforded.
 */
async function openPop({ usedCount = 4, balance = 1.28, type = 1 as 1 | 2 } = {}) {
  vi.mocked(userWallet).mockResolvedValue({ totalAmount: balance, frozenAmount: 0, availableAmount: balance })
  vi.mocked(queryPayAmount).mockResolvedValue({ payAmount: 1.28 })
  vi.mocked(payByWallet).mockResolvedValue({})
  const pop = mount(SmsPop, { props: { activityId: 5, type } })
  const openingReminderParams = { groupIds: '1,2' }
  const send = vi.fn<SendNotice>(async () => ({}))
  const notice = { clubId: 2, totalCount: 4, usedCount, remark: '开场', placeList: [3], openingReminderParams }
  // Not awaited here, since it resolves only once the pop is done.
  const isOut = pop.vm.open(notice, send)
  await flushPromises()
  const tap = async (text: string) => {
    await pop
      .findAll('button')
      .find((button) => button.text().includes(text))!
      .trigger('click')
    await flushPromises()
  }
  return { tap, send, isOut }
}

test('leaves the sending to the page while nothing is to be paid, and stays until it succeeds', async () => {
  const free = await openPop({ usedCount: 3 })
  // The first try fails with null, so the pop must stay open for the second tap.
  free.send.mockResolvedValueOnce(null)
  await free.tap('确认发送')
  await free.tap('确认发送')
  expect(free.send.mock.calls).toEqual([[3], [3]])
  expect(await free.isOut).toBe(true)

  const unticked = await openPop()
  await unticked.tap('短信通知')
  await unticked.tap('确认发送')
  // Without the SMS the argument drops from 3 to 1, and nothing is paid although the messages are
  // used up.
  expect(unticked.send.mock.calls).toEqual([[1]])

  const closed = await openPop()
  await closed.tap('取消')
  expect(await closed.isOut).toBe(false)
})

test.each([
  [1, { groupIds: '1,2', content: '开场', placeList: [3], extData: { groupIds: '1,2' } }],
  [2, {}],
] as const)('pays with an exact balance and sends the notice of type %i', async (type, notice) => {
  const { tap, send, isOut } = await openPop({ type })
  await tap('确认发送')
  await tap('确认支付')
  // No way of paying has been picked yet, so confirming does nothing.
  expect(payByWallet).not.toHaveBeenCalled()

  await tap('个人钱包')
  await tap('确认支付')
  // Type 1 carries the notice with the payment; type 2 sends only the three common fields.
  expect(payByWallet).toHaveBeenLastCalledWith({ activityId: 5, type, payType: 3, ...notice })
  expect(await isOut).toBe('paid')
  expect(send).not.toHaveBeenCalled()
})

test('says when the price does not come', async () => {
  const { tap } = await openPop()
  // Set after opening, because openPop installs a price that resolves; the price is asked for on
  // the tap.
  vi.mocked(queryPayAmount).mockRejectedValue(new Error('offline'))
  await tap('确认发送')
  expect(showToast).toHaveBeenCalledExactlyOnceWith(NO_REPLY)
})

test('offers to recharge a balance that is too low, and reloads it once afterwards', async () => {
  // One cent below the price of 1.28.
  const { tap } = await openPop({ balance: 1.27 })
  ask.mockResolvedValue(true)
  await tap('确认发送')
  await tap('个人钱包')
  await tap('确认支付')
  expect(payByWallet).not.toHaveBeenCalled()
  expect(openPage).toHaveBeenCalledWith('/pages/mePages/wallet-recharge', {
    importType: 'buySms',
    bondMoney: 1.28,
  })

  // Once at opening, once after the recharge page.
  expect(userWallet).toHaveBeenCalledTimes(2)
})
