import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { redirectTo, showToast } from '@/common/util'
import { masks, modals } from '@/host/layers'
import { PageEntry, pageEntryKey } from '@/host/pageEntry'
import { openMiniProgram } from '@/platform/miniProgram'
import { requestPayment } from '@/platform/payment'
import { isDesktop } from '@/platform/system'
import { useCheckout } from './checkout'

vi.mock('@/platform/miniProgram', () => ({ openMiniProgram: vi.fn() }))
vi.mock('@/platform/payment', () => ({ requestPayment: vi.fn() }))
vi.mock('@/platform/system', () => ({ isDesktop: vi.fn() }))
vi.mock('@/common/util', async (original) => ({
  ...(await original<object>()),
  redirectTo: vi.fn(),
  showToast: vi.fn(),
}))

type Step = Parameters<ReturnType<typeof useCheckout>['checkout']>[0]

let activityId = 0
/** What the server answers about an order. */
let status: number | null
const createOrder = vi.fn<() => Promise<object | null>>()
const getStatus = vi.fn(async () => status)

function openPage() {
  const entry = new PageEntry({ path: '/pages/homePages/signUp', query: {} }, {})
  let checkout!: ReturnType<typeof useCheckout>['checkout']
  const page = mount(
    {
      setup() {
        checkout = useCheckout().checkout
        return () => null
      },
    },
    { global: { provide: { [pageEntryKey as symbol]: entry } } },
  )

  /** The outcome, once everything that takes its time has passed. */
  async function pay(step: Partial<Step> = {}) {
    const end = checkout({ createOrder, getStatus, ...step })
    await vi.advanceTimersByTimeAsync(12_000)
    return (await end).outcome
  }
  return { entry, page, pay }
}

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  activityId += 1
  status = 3
  createOrder.mockReset().mockImplementation(async () => ({ orderSn: 'order-1', prepayId: 'order-1' }))
  getStatus.mockClear()
  vi.mocked(requestPayment).mockReset().mockResolvedValue({ errMsg: 'requestPayment:ok' })
  vi.mocked(isDesktop).mockReset()
  vi.mocked(redirectTo).mockReset()
  vi.mocked(showToast).mockReset()
})

afterEach(() => {
  expect(masks).toEqual([])
  vi.useRealTimers()
})

it('has an order paid and waits for the server to confirm it', async () => {
  const { pay } = openPage()
  expect(await pay({ payType: 0 })).toBe('paid')
  expect(requestPayment).toHaveBeenCalledWith(expect.objectContaining({ provider: 'wxpay' }))
  expect(getStatus).toHaveBeenCalledWith({ orderNo: 'order-1' })
  status = 0
  expect(await pay()).toBe('failed')
  expect(showToast).toHaveBeenCalledExactlyOnceWith('支付失败')
})

it.each<[string, object | null, number, string]>([
  ['settles itself', { orderSn: 'order-1' }, 3, 'paid'],
  ['asks nothing for', {}, 0, 'paid'],
  ['refuses', null, 0, 'refused'],
])('opens no payment for an order that the server %s', async (_, order, payType, outcome) => {
  createOrder.mockResolvedValue(order)
  expect(await openPage().pay({ payType })).toBe(outcome)
  expect(requestPayment).not.toHaveBeenCalled()
})

it('asks the server when the payment app comes back without a word', async () => {
  const { entry, pay } = openPage()
  vi.mocked(requestPayment).mockImplementation(() => {
    setTimeout(() => entry.raise('show', 'view'), 100)
    return new Promise(() => {})
  })
  expect(await pay()).toBe('paid')
})

it('asks the server when the user comes back from the union-pay program', async () => {
  const { entry, pay } = openPage()
  vi.mocked(openMiniProgram).mockImplementation(async () => void setTimeout(() => entry.raise('show', 'view'), 100))
  createOrder.mockResolvedValue({ orderSn: 'order-1', appId: 'wx1', path: '/pay' })
  expect(await pay({ payType: 8 })).toBe('paid')
  expect(openMiniProgram).toHaveBeenCalledWith(expect.objectContaining({ appId: 'wx1', path: '/pay' }))

  vi.spyOn(console, 'info').mockImplementation(() => {})
  vi.mocked(openMiniProgram).mockRejectedValue(new Error('not installed'))
  expect(await pay({ payType: 8 })).toBe('cancelled')
  expect(requestPayment).not.toHaveBeenCalled()
})

it('believes no cancelled payment at a desk, where a phone may have paid', async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  vi.mocked(isDesktop).mockReturnValue(true)
  vi.mocked(requestPayment).mockRejectedValue(new Error('requestPayment:fail cancel'))
  expect(await openPage().pay()).toBe('paid')
  status = 1
  expect(await openPage().pay()).toBe('cancelled')
  expect(showToast).toHaveBeenCalledExactlyOnceWith('支付失败')
})

describe('an activity is never paid twice', () => {
  const form = { payAmount: '19.90' }
  const purchase = () => ({ activityId, purpose: 'signUp' as const, form })

  /** A page whose order is paid, while the server has not heard of it. */
  async function payUnconfirmed() {
    status = 1
    const opened = openPage()
    expect(await opened.pay({ purchase: purchase() })).toBe('failed')
    createOrder.mockClear()
    vi.mocked(requestPayment).mockClear()
    return opened
  }

  it.each<[string, number | null, string, number]>([
    ['still open', 1, 'failed', 0],
    ['no answer', null, 'failed', 0],
    ['paid after all', 3, 'paid', 0],
  ])('%s: no new order', async (_, answer, outcome, orders) => {
    const { pay } = await payUnconfirmed()
    status = answer
    expect(await pay({ purchase: purchase() })).toBe(outcome)
    expect(createOrder).toHaveBeenCalledTimes(orders)
    expect(requestPayment).not.toHaveBeenCalled()
  })

  it('creates another order once the server has given the first one up', async () => {
    const { pay } = await payUnconfirmed()
    getStatus.mockResolvedValueOnce(0)
    status = 3
    expect(await pay({ purchase: purchase() })).toBe('paid')
    expect(createOrder).toHaveBeenCalledTimes(1)
  })

  it('leads back to the activity when the form is another one by now', async () => {
    for (const change of ['changed', 'opened again']) {
      const first = await payUnconfirmed()
      status = 3
      const { pay } = change === 'changed' ? first : openPage()
      const payment = pay({ purchase: { ...purchase(), form: change === 'changed' ? { payAmount: '5.00' } : form } })
      await vi.waitFor(() => expect(modals).toHaveLength(1))
      modals[0]!.close(true)
      expect(await payment).toBe('over')
      expect(createOrder).not.toHaveBeenCalled()
      expect(redirectTo).toHaveBeenLastCalledWith('/pages/homePages/activity_details', { id: activityId })
    }
  })

  it('finishes what was begun on another page, where there is no form', async () => {
    const { page } = await payUnconfirmed()
    page.unmount()
    status = 3
    expect(await openPage().pay({ purchase: { activityId, purpose: 'signUp' } })).toBe('paid')
    expect(createOrder).not.toHaveBeenCalled()
  })

  it('remembers a payment whose page was left before the server confirmed it', async () => {
    status = 1
    const { page, pay } = openPage()
    setTimeout(() => page.unmount(), 1000)
    expect(await pay({ purchase: purchase() })).toBe('over')
    expect(showToast).not.toHaveBeenCalled()
    expect(await openPage().pay({ purchase: purchase() })).toBe('failed')
    expect(createOrder).toHaveBeenCalledTimes(1)
  })

  it('forgets an order that the user did not pay, and keeps purposes apart', async () => {
    vi.spyOn(console, 'info').mockImplementation(() => {})
    vi.mocked(requestPayment).mockRejectedValueOnce(new Error('requestPayment:fail cancel'))
    const { pay } = openPage()
    expect(await pay({ purchase: purchase() })).toBe('cancelled')
    expect(await pay({ purchase: purchase() })).toBe('paid')

    const { pay: payAgain } = await payUnconfirmed()
    status = 3
    expect(await payAgain({ purchase: { activityId, purpose: 'friends', form } })).toBe('paid')
    expect(createOrder).toHaveBeenCalledTimes(1)
  })

  describe('an order that the server settles, its reply lost', () => {
    const isSettled = vi.fn<() => Promise<boolean | null>>()

    async function loseReply() {
      vi.spyOn(console, 'warn').mockImplementation(() => {})
      const { pay } = openPage()
      const order = (form: object) => pay({ payType: 3, isSettled, purchase: { ...purchase(), form } })
      createOrder.mockRejectedValueOnce(new TypeError('Failed to fetch'))
      expect(await order({ friends: 0 })).toBe('refused')
      return order
    }

    it.each<[string, boolean | null, string, number]>([
      ['went through', true, 'paid', 1],
      ['never arrived', false, 'paid', 2],
      ['is not known', null, 'failed', 1],
    ])('%s', async (_, answer, outcome, orders) => {
      const order = await loseReply()
      isSettled.mockResolvedValue(answer)
      expect(await order({ friends: 0 })).toBe(outcome)
      expect(createOrder).toHaveBeenCalledTimes(orders)
    })

    it('does not pass for the form that was changed since', async () => {
      const order = await loseReply()
      isSettled.mockResolvedValue(true)
      const payment = order({ friends: 1 })
      await vi.waitFor(() => expect(modals).toHaveLength(1))
      modals[0]!.close(true)
      expect(await payment).toBe('over')
      expect(createOrder).toHaveBeenCalledTimes(1)
    })
  })
})
