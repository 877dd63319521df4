import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { PayWay } from '@/common/pay'
import { showToast } from '@/common/util'
import { masks } from '@/host/layers'
import { questions } from '@/host/questions'
import { PageEntry, pageEntryKey } from '@/host/pageEntry'
import { stack } from '@/host/pages'
import { openMiniProgram } from '@/platform/miniProgram'
import { requestPayment } from '@/platform/payment'
import { getStorage, setStorage } from '@/platform/storage'
import { isDesktop } from '@/platform/system'
import { useUserStore } from '@/store/modules/user'
import { type OrderKind, useCheckout } from './checkout'

vi.mock('@/platform/miniProgram', () => ({ openMiniProgram: vi.fn() }))
vi.mock('@/platform/payment', () => ({ requestPayment: vi.fn() }))
vi.mock('@/platform/system', () => ({ isDesktop: vi.fn() }))
vi.mock('@/common/util', async (original) => ({
  ...(await original<object>()),
  showToast: vi.fn(),
}))

type Checkout = ReturnType<typeof useCheckout>['checkout']
type Step = Parameters<Checkout>[0]

let activityId = 0
/** What the server answers about an order. */
let status: number | null
const createOrder = vi.fn<() => Promise<object | null>>()
const getStatus = vi.fn(async () => status)

const lead = vi.fn()
const CODES = { weChat: 0, wallet: 3, unionPay: 8 }
const KIND: OrderKind = {
  name: 'signUp',
  codes: CODES,
  getStatus,
  lead,
}

function openPage(kind: Partial<OrderKind> = {}) {
  const entry = new PageEntry({ path: '/pages/homePages/signUp', query: {} }, {})
  stack.push(entry)
  let checkout!: Checkout
  const page = mount(
    {
      setup() {
        checkout = useCheckout({ ...KIND, ...kind }).checkout
        return () => null
      },
    },
    { global: { provide: { [pageEntryKey as symbol]: entry } } },
  )

  /** The outcome, once everything that takes its time has passed. */
  async function pay(step: Partial<Step> = {}) {
    const end = checkout({ subject: activityId, way: 'weChat', createOrder, ...step })
    await vi.advanceTimersByTimeAsync(12_000)
    return (await end).outcome
  }
  return { entry, page, pay }
}

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  setStorage('TOKEN', 'user-7')
  for (const method of ['info', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {})
  setActivePinia(createPinia())
  useUserStore().userinfo = { userId: 7 }
  activityId += 1
  status = 3
  createOrder.mockReset().mockImplementation(async () => ({ orderSn: 'order-1', prepayId: 'order-1' }))
  getStatus.mockClear()
  vi.mocked(requestPayment).mockReset().mockResolvedValue({ errMsg: 'requestPayment:ok' })
  vi.mocked(isDesktop).mockReset()
  lead.mockClear()
  vi.mocked(showToast).mockReset()
})

afterEach(() => {
  stack.length = 0
  expect(masks).toEqual([])
  vi.useRealTimers()
})

it('has an order paid and waits for the server to confirm it', async () => {
  const { pay } = openPage()
  expect(await pay()).toBe('paid')
  expect(createOrder).toHaveBeenCalledWith(CODES.weChat)
  expect(requestPayment).toHaveBeenCalledWith(expect.objectContaining({ provider: 'wxpay' }))
  expect(getStatus).toHaveBeenCalledWith({ orderNo: 'order-1' })
  status = 0
  expect(await pay()).toBe('failed')
  expect(showToast).toHaveBeenCalledExactlyOnceWith('支付失败')
})

it('sells nothing to a user whose record has not come: nobody would find his order again', async () => {
  const user = useUserStore()
  user.userinfo = {}
  const load = vi.spyOn(user, '_getuserinfo').mockResolvedValue(null)
  const { pay } = openPage()
  expect(await pay()).toBe('refused')
  expect(showToast).toHaveBeenCalledExactlyOnceWith('网络异常，请稍后重试')
  expect(createOrder).not.toHaveBeenCalled()
  load.mockResolvedValue({ userId: 7 })
  expect(await pay()).toBe('paid')
})

it.each<[string, object | null, PayWay, string]>([
  ['settles itself', { orderSn: 'order-1' }, 'wallet', 'paid'],
  ['answers without a number for the phone to pay under', {}, 'weChat', 'failed'],
  ['refuses', null, 'weChat', 'refused'],
])('opens no payment for an order that the server %s', async (_, order, way, outcome) => {
  createOrder.mockResolvedValue(order)
  expect(await openPage().pay({ way })).toBe(outcome)
  expect(requestPayment).not.toHaveBeenCalled()
})

it('asks the server when the payment app comes back without a word', async () => {
  const { entry, pay } = openPage()
  vi.mocked(requestPayment).mockImplementation(() => {
    setTimeout(() => entry.raise('show', 'app'), 100)
    return new Promise(() => {})
  })
  expect(await pay()).toBe('paid')
})

it('asks the server when the user comes back from the union-pay program', async () => {
  const { entry, pay } = openPage()
  vi.mocked(openMiniProgram).mockImplementation(async () => void setTimeout(() => entry.raise('show', 'app'), 100))
  createOrder.mockResolvedValue({ orderSn: 'order-1', appId: 'wx1', path: '/pay' })
  expect(await pay({ way: 'unionPay' })).toBe('paid')
  expect(openMiniProgram).toHaveBeenCalledWith(expect.objectContaining({ appId: 'wx1', path: '/pay' }))

  vi.mocked(openMiniProgram).mockRejectedValue(new Error('not installed'))
  status = 1
  expect(await pay({ way: 'unionPay' })).toBe('cancelled')
  expect(requestPayment).not.toHaveBeenCalled()
})

it('believes no cancelled payment that the server knows as paid, and withdraws an open order', async () => {
  const withdraw = vi.fn(async () => ({}))
  vi.mocked(requestPayment).mockRejectedValue(new Error('requestPayment:fail cancel'))
  const { pay } = openPage({ withdraw })
  expect(await pay()).toBe('paid')
  status = 1
  expect(await pay()).toBe('cancelled')
  expect(withdraw).toHaveBeenCalledExactlyOnceWith({ orderSn: 'order-1' })

  // At a desk the user may still be paying with his phone.
  vi.mocked(isDesktop).mockReturnValue(true)
  vi.mocked(showToast).mockClear()
  expect(await openPage().pay()).toBe('cancelled')
  expect(showToast).toHaveBeenCalledExactlyOnceWith('支付失败')
})

it('withdraws what it could not withdraw at once before the next order', async () => {
  const withdraw = vi.fn(async () => null as object | null)
  vi.mocked(requestPayment).mockRejectedValueOnce(new Error('requestPayment:fail cancel'))
  const { pay } = openPage({ withdraw })
  status = 1
  expect(await pay()).toBe('cancelled')
  withdraw.mockResolvedValue({})
  getStatus.mockResolvedValueOnce(1)
  status = 3
  expect(await pay()).toBe('paid')
  expect([withdraw.mock.calls.length, createOrder.mock.calls.length]).toEqual([2, 2])
})

describe('nobody pays twice', () => {
  const form = { payAmount: '19.90' }

  /** A page whose order is paid, while the server has not heard of it. */
  async function payUnconfirmed() {
    status = 1
    const opened = openPage()
    expect(await opened.pay({ form })).toBe('failed')
    createOrder.mockClear()
    vi.mocked(requestPayment).mockClear()
    return opened
  }

  it.each<[string, number | null, string]>([
    ['still open', 1, 'failed'],
    ['no answer', null, 'failed'],
    ['paid after all', 3, 'paid'],
  ])('%s: no new order', async (_, answer, outcome) => {
    const { pay } = await payUnconfirmed()
    status = answer
    expect(await pay({ form })).toBe(outcome)
    expect(createOrder).not.toHaveBeenCalled()
    expect(requestPayment).not.toHaveBeenCalled()
  })

  it('creates another order once the server has given the first one up', async () => {
    const { pay } = await payUnconfirmed()
    getStatus.mockResolvedValueOnce(0)
    status = 3
    expect(await pay({ form })).toBe('paid')
    expect(createOrder).toHaveBeenCalledTimes(1)
  })

  it('offers the same order again after mere silence', async () => {
    const { entry, pay } = openPage()
    vi.mocked(requestPayment).mockImplementationOnce(() => {
      setTimeout(() => entry.raise('show', 'app'), 100)
      return new Promise(() => {})
    })
    status = 1
    expect(await pay({ form })).toBe('failed')
    getStatus.mockResolvedValueOnce(1)
    status = 3
    expect(await pay({ form })).toBe('paid')
    expect([createOrder.mock.calls.length, vi.mocked(requestPayment).mock.calls.length]).toEqual([1, 2])
  })

  it('leads to what was bought when the form is another one by now', async () => {
    for (const change of ['changed', 'opened again']) {
      const first = await payUnconfirmed()
      status = 3
      const { pay } = change === 'changed' ? first : openPage()
      const payment = pay({ form: change === 'changed' ? { payAmount: '5.00' } : form })
      await vi.waitFor(() => expect(questions).toHaveLength(1))
      questions[0]!.close(true)
      expect(await payment).toBe('over')
      expect(createOrder).not.toHaveBeenCalled()
      expect(lead).toHaveBeenLastCalledWith(expect.anything(), activityId)
    }
  })

  it('remembers what an earlier run of the app left behind, for a day', async () => {
    const note = {
      userId: 7,
      kind: 'signUp',
      subject: activityId,
      people: [],
      orderSn: 'order-1',
      standing: '',
      state: 'reported' as const,
    }
    setStorage('openOrders', [{ ...note, at: Date.now() }])
    status = 1
    expect(await openPage().pay()).toBe('failed')
    status = 3
    expect(await openPage().pay()).toBe('paid')
    expect(createOrder).not.toHaveBeenCalled()

    setStorage('openOrders', [{ ...note, at: Date.now() - 25 * 60 * 60 * 1000 }])
    expect(await openPage().pay()).toBe('paid')
    expect(createOrder).toHaveBeenCalledTimes(1)
    expect(getStorage('openOrders')).toEqual([])
  })

  it.each([
    ['was not paid', 0, 2],
    ['was paid', 1, 1],
  ])(
    'tells by how the user stands whether a payment %s that the phone dropped the app behind',
    async (_, now, orders) => {
      let paid = 0
      const kind = { getStatus: undefined, getStanding: async () => paid }
      const { pay } = openPage(kind)
      vi.mocked(requestPayment).mockImplementationOnce(() => new Promise(() => {}))
      void pay()
      await vi.advanceTimersByTimeAsync(1000)
      const left = getStorage('openOrders')!
      stack.length = 0
      masks.length = 0
      activityId += 1
      setStorage('openOrders', [{ ...left[0]!, subject: activityId }])
      paid = now
      expect(await openPage(kind).pay()).toBe('paid')
      expect(createOrder).toHaveBeenCalledTimes(orders)
    },
  )

  it('tells by how the user stands what a provider that said "cancelled", or nothing, kept to itself', async () => {
    let paid = 0
    const { entry, pay } = openPage({ getStatus: undefined, getStanding: async () => paid })
    vi.mocked(requestPayment).mockImplementationOnce(async () => {
      paid++
      throw new Error('requestPayment:fail cancel')
    })
    expect(await pay({ form })).toBe('paid')
    vi.mocked(requestPayment).mockImplementationOnce(() => {
      setTimeout(() => entry.raise('show', 'app'), 100)
      return new Promise(() => {})
    })
    expect(await pay({ form })).toBe('failed')
    paid++
    expect(await pay({ form })).toBe('paid')
    expect(createOrder).toHaveBeenCalledTimes(2)
  })

  it('remembers a payment whose page was left before the server confirmed it', async () => {
    status = 1
    const { page, pay } = openPage()
    setTimeout(() => page.unmount(), 1000)
    expect(await pay({ form })).toBe('over')
    expect(showToast).not.toHaveBeenCalled()
    expect(await openPage().pay({ form })).toBe('failed')
    expect(createOrder).toHaveBeenCalledTimes(1)
  })

  describe('an order whose reply got lost', () => {
    /** How many friends the activity has. */
    let friends: number | null
    const getStanding = async () => friends

    async function loseReply() {
      friends = 0
      const { pay } = openPage({ getStanding })
      createOrder.mockRejectedValueOnce(new TypeError('Failed to fetch'))
      expect(await pay({ way: 'wallet', form })).toBe('refused')
      return pay
    }

    it.each<[string, number | null, string, number]>([
      ['went through', 1, 'paid', 1],
      ['never arrived', 0, 'paid', 2],
      ['is not known', null, 'failed', 1],
    ])('%s', async (_, answer, outcome, orders) => {
      const pay = await loseReply()
      friends = answer
      expect(await pay({ way: 'wallet', form })).toBe(outcome)
      expect(createOrder).toHaveBeenCalledTimes(orders)
    })

    it('does not pass for the form that was changed since', async () => {
      const pay = await loseReply()
      friends = 1
      const payment = pay({ way: 'wallet', form: { friends: 2 } })
      await vi.waitFor(() => expect(questions).toHaveLength(1))
      questions[0]!.close(true)
      expect(await payment).toBe('over')
      expect(createOrder).toHaveBeenCalledTimes(1)
    })
  })
})
