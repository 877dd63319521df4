/*
 * Runs whole checkouts on a mounted page, with the payment calls, the desktop check and the toast
 * mocked and the clock faked. The variable status holds what the server says of an order: 3 reads
 * as paid, 1 as open, 0 as failed. Notes in storage and the memory of the checkout module outlive
 * a page, so a test plays a later attempt by paying again or by opening another page. What the
 * server knows has to be changed between two attempts, because a checkout settles earlier orders
 * before it creates a new one.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { PayWay } from '@/common/pay'
import { UnsentError } from '@/common/send'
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
import { upTo } from './change'
import { type OrderKind, useCheckout } from './checkout'
import type { OrderNote } from './orderNotes'

// Vitest lifts these mocks above the imports, so the checkout module already gets the mocked
// functions when it loads.
vi.mock('@/platform/miniProgram', () => ({ openMiniProgram: vi.fn() }))
vi.mock('@/platform/payment', () => ({ requestPayment: vi.fn() }))
vi.mock('@/platform/system', () => ({ isDesktop: vi.fn() }))
vi.mock('@/common/util', async (original) => ({
  ...(await original<object>()),
  showToast: vi.fn(),
}))

type Checkout = ReturnType<typeof useCheckout>['checkout']
type Step = Parameters<Checkout>[0]

/**
 * Counts up before each test. Notes are looked up by user, kind and subject, so an order from one
 * test does not turn up in the next.
 */
let activityId = 0
/** What the server answers about an order; null when nothing comes. */
let status: number | null
const createOrder = vi.fn<() => Promise<object | null>>()
/**
 * Reads status at call time, so a test can change the answer between two attempts. The TypeError
 * counts as a lost reply: the verdict is null, which ends as open and not as failed.
 */
const getStatus = vi.fn(async () => {
  if (status === null) throw new TypeError('Failed to fetch')
  return status
})

const lead = vi.fn()
const CODES = { weChat: 0, wallet: 3, unionPay: 8 }
const KIND = { name: 'signUp', codes: CODES, getStatus, lead } satisfies OrderKind

/**
 * Fields of kind win over KIND, and an explicit undefined takes getStatus away. Each call sets up
 * its own useCheckout with a new id, and since that id is part of how forms are compared, the same
 * form on a second page counts as another one.
 */
function openPage(kind: object = {}) {
  const entry = new PageEntry({ path: '/pages/homePages/signUp', query: {} }, {})
  stack.push(entry)
  entry.state.isShown = true
  let checkout!: Checkout
  const page = mount(
    {
      setup() {
        checkout = useCheckout({ ...KIND, ...kind } as OrderKind).checkout
        return () => null
      },
    },
    { global: { provide: { [pageEntryKey as symbol]: entry } } },
  )

  /** The outcome, once everything that takes its time has passed. */
  async function pay(step: Partial<Step> = {}) {
    // Not awaited yet: the checkout waits on timers of the faked clock, so the clock has to move
    // first or it would hang.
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
  // Only the calls are cleared, as the implementation that reads status has to stay.
  getStatus.mockClear()
  vi.mocked(requestPayment).mockReset().mockResolvedValue({ errMsg: 'requestPayment:ok' })
  vi.mocked(isDesktop).mockReset()
  lead.mockClear()
  vi.mocked(showToast).mockReset()
})

// The check of masks runs after each test, so a checkout that ends without lifting its mask fails
// there, whatever its outcome was.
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
  // The paid order left no note, so a second one is created. The provider reports success again,
  // but the server's 0 decides: the note is dropped and the failure is told.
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
  // The user is asked for anew at each checkout, so the same page can sell as soon as the record
  // is there.
  load.mockImplementation(async () => (user.userinfo = { userId: 7 }))
  expect(await pay()).toBe('paid')
})

// A wallet order is paid without the phone, so the server's reply is enough. An empty reply to a
// phone order has no number, and with no traces to compare its verdict is failed. Null means that
// the server refused and no order exists.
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
    // The payment promise never settles, so only the return of the app 100 ms later ends the wait.
    // Nothing was reported, and the 3 from the server makes it paid.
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

  // A program that does not open counts as a payment not made. The server is asked, answers 1, and
  // the order ends as cancelled.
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
  // The cancelled note of the last attempt is still there, but it is open and does not block a new
  // order. At a desk the server is polled instead of asked once, and the text is the one for a
  // failure.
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
  // This single 1 goes to the old order, which is still open and therefore withdrawn a second
  // time. The later answers are 3 and belong to the new order, which makes two withdrawals and two
  // orders.
  getStatus.mockResolvedValueOnce(1)
  status = 3
  expect(await pay()).toBe('paid')
  expect([withdraw.mock.calls.length, createOrder.mock.calls.length]).toEqual([2, 2])
})

describe('nobody pays twice', () => {
  const form = { payAmount: '19.90' }

  /** Answers the question that stands there by its own word, or by the other one. */
  async function answer(isOwnWord: boolean) {
    // The question comes up only after some steps of the checkout. With a faked clock waitFor
    // moves the time on itself, so callers must not await the payment before they answer.
    await vi.waitFor(() => expect(questions).toHaveLength(1))
    questions[0]!.close(isOwnWord)
  }

  /** The phone comes back from the payment app without a word. */
  const keepSilent = ({ entry }: { entry: PageEntry }) =>
    vi.mocked(requestPayment).mockImplementationOnce(() => {
      // Leaves the note in state silent, whereas the success reported in payUnconfirmed makes it
      // reported. Only a silent one may be offered for payment again or lead to the question
      // whether it was paid.
      setTimeout(() => entry.raise('show', 'app'), 100)
      return new Promise(() => {})
    })

  /** A page whose order is paid, while the server has not heard of it. */
  async function payUnconfirmed(kind?: object) {
    status = 1
    const opened = openPage(kind)
    await opened.pay({ form })
    // Clears the calls of the first order, so later counts and texts belong to the second attempt
    // alone.
    createOrder.mockClear()
    vi.mocked(requestPayment).mockClear()
    vi.mocked(showToast).mockClear()
    return opened
  }

  // The form is the same in each case, so the earlier order answers for this attempt: 1 and no
  // answer both block it, each with its own text, and 3 returns paid without a word.
  it.each<[string, number | null, string, string?]>([
    ['still open', 1, 'open', '您之前的支付正在确认，请稍后再试'],
    ['no answer', null, 'open', '网络异常，请稍后重试'],
    ['paid after all', 3, 'paid'],
  ])('%s: no new order', async (_, answer, outcome, text) => {
    const { pay } = await payUnconfirmed()
    status = answer
    expect(await pay({ form })).toBe(outcome)
    expect(vi.mocked(showToast).mock.calls.flat()).toEqual(text ? [text] : [])
    expect(createOrder).not.toHaveBeenCalled()
    expect(requestPayment).not.toHaveBeenCalled()
  })

  it('creates another order once the server has given the first one up', async () => {
    const { pay } = await payUnconfirmed()
    // The 0 is used up by the earlier order, whose note is dropped. The new order then reads 3.
    getStatus.mockResolvedValueOnce(0)
    status = 3
    expect(await pay({ form })).toBe('paid')
    expect(createOrder).toHaveBeenCalledTimes(1)
  })

  // With status 1 the first attempt is paid by the provider's word, and its note is kept as told.
  // The second finds that note still open and is blocked. At 3 the note is dropped without passing
  // for the new purchase, so a second order is created.
  it('believes the provider where the kind says so, and sells the next one once the server agrees', async () => {
    status = 1
    const { pay } = openPage({ trustsProvider: true })
    expect(await pay({ form })).toBe('paid')
    expect(await pay({ form })).toBe('open')
    status = 3
    expect(await pay({ form })).toBe('paid')
    expect(createOrder).toHaveBeenCalledTimes(2)
  })

  it('asks for a cancelled payment, too: it may have been faster', async () => {
    vi.mocked(requestPayment).mockRejectedValueOnce(new Error('requestPayment:fail cancel'))
    const { pay } = openPage()
    status = 1
    expect(await pay({ form })).toBe('cancelled')
    // A cancelled note is kept, so the next attempt asks about it first, reads 3 and ends as paid
    // without another order.
    status = 3
    expect(await pay({ form })).toBe('paid')
    expect(createOrder).toHaveBeenCalledTimes(1)
  })

  it('lets another amount through, and remembers both', async () => {
    const { pay } = await payUnconfirmed({ isTopUp: true })
    // For a top-up the amount is part of the purchase: the open note over 19.90 does not block
    // 5.00. The third attempt meets its own note over 19.90 and is blocked, so one order is
    // created after the first.
    expect(await pay({ form: { payAmount: '5.00' } })).toBe('open')
    expect(await pay({ form })).toBe('open')
    expect(createOrder).toHaveBeenCalledTimes(1)
  })

  it('offers the same order again after mere silence', async () => {
    const opened = openPage()
    const { pay } = opened
    keepSilent(opened)
    status = 1
    expect(await pay({ form })).toBe('open')
    keepSilent(opened)
    // The page still remembers the order, the form and the way, and all of them match, so the same
    // order goes to the provider a second time: one order, two payments.
    expect(await pay({ form })).toBe('open')
    expect([createOrder.mock.calls.length, vi.mocked(requestPayment).mock.calls.length]).toEqual([1, 2])
  })

  // The question's own word is that he has not paid: true withdraws the old order and creates a
  // second, false leaves it open and blocks the new one.
  it.each([
    ['has not paid', true, 'paid', 2],
    ['has paid', false, 'open', 1],
  ])('with another form the user says whether he %s', async (_, word, outcome, orders) => {
    const opened = openPage()
    keepSilent(opened)
    status = 1
    await opened.pay({ form })
    const payment = opened.pay({ form: {} })
    await answer(word)
    // Set only after the answer. A 3 any sooner would settle the old order as paid, and this
    // question would not come up.
    status = 3
    await vi.advanceTimersByTimeAsync(1000)
    expect(await payment).toBe(outcome)
    expect(createOrder).toHaveBeenCalledTimes(orders)
  })

  it('leads to what was bought when the form is another one by now', async () => {
    // Both ways make the form another one: the first changes its content, the second keeps the
    // content but opens a new page. The paid order is then not passed off as this purchase; the
    // user is told and led to it.
    for (const change of ['changed', 'opened again']) {
      const first = await payUnconfirmed()
      status = 3
      const { pay } = change === 'changed' ? first : openPage()
      const payment = pay({ form: change === 'changed' ? { payAmount: '5.00' } : form })
      await answer(true)
      expect(await payment).toBe('over')
      expect(createOrder).not.toHaveBeenCalled()
      expect(lead).toHaveBeenLastCalledWith(expect.anything(), activityId)
    }
  })

  it('remembers what an earlier run of the app left behind, for a day', async () => {
    const at = Date.now()
    // Written straight to storage, so the module has no memory of it, as after a restart. A step
    // without a form counts as the same purchase, which is why status 3 later ends as paid.
    const note: OrderNote = {
      at,
      userId: 7,
      kind: 'signUp',
      subject: activityId,
      about: [],
      orderSn: 'order-1',
      traces: [],
      state: 'reported',
    }
    setStorage('openOrders', [note])
    status = 1
    expect(await openPage().pay()).toBe('open')
    status = 3
    expect(await openPage().pay()).toBe('paid')
    expect(createOrder).not.toHaveBeenCalled()

    // The outcome is paid with or without the old note, so the count of orders is what shows that
    // 25 hours are too old. The empty storage shows that neither note is left.
    setStorage('openOrders', [{ ...note, at: at - 25 * 60 * 60 * 1000 }])
    expect(await openPage().pay()).toBe('paid')
    expect(createOrder).toHaveBeenCalledTimes(1)
    expect(getStorage('openOrders')).toEqual([])
  })

  it('remembers a payment whose page was left before the server confirmed it', async () => {
    status = 1
    const { page, pay } = openPage({ trustsProvider: true })
    // Leaves the page while the server is still being asked. The provider's word no longer counts
    // then, nothing is shown, and the note stays for the next page to find.
    setTimeout(() => page.unmount(), 1000)
    expect(await pay({ form })).toBe('over')
    expect(showToast).not.toHaveBeenCalled()
    expect(await openPage().pay({ form })).toBe('open')
    expect(createOrder).toHaveBeenCalledTimes(1)
  })

  describe('where only the user’s records tell', () => {
    /** How many friends the activity has. */
    let friends: number | null
    // Without getStatus the verdict comes from comparing traces with those read before the order.
    // From 1 to 2 friends a new trace appears, which reads as paid; with 1 or 0 there is none, and
    // an order that has a number stays open.
    const kind = { getStatus: undefined, traces: async () => (friends === null ? null : upTo(friends)) }
    beforeEach(() => void (friends = 1))

    it.each([
      ['one more than before', 2, 'paid'],
      ['one less', 0, 'open'],
      ['as many', 1, 'open'],
    ])('a provider that said nothing, and %s', async (_, now, outcome) => {
      const opened = openPage(kind)
      keepSilent(opened)
      // The count changes while the order is created, after the earlier traces were read. Changed
      // before, it would be part of the baseline and prove nothing.
      createOrder.mockImplementationOnce(async () => {
        friends = now
        return { orderSn: 'order-1' }
      })
      expect(await opened.pay({ form })).toBe(outcome)
    })

    it('sells nothing that can be had once to who has it, and leads him there', async () => {
      const { pay } = openPage({ ...kind, isUnique: true })
      const payment = pay()
      await answer(true)
      expect(await payment).toBe('over')
      expect(createOrder).not.toHaveBeenCalled()
      expect(lead).toHaveBeenCalledOnce()
    })

    // The old order reads as paid, but the user has 0 friends, so what it brought is gone. Its
    // note is dropped and a new order goes out.
    it('sells again what was used or given back since', async () => {
      friends = 0
      const { pay } = await payUnconfirmed({ ...kind, getStatus, isUnique: true })
      status = 3
      expect(await pay({ form: {} })).toBe('paid')
      expect(createOrder).toHaveBeenCalledOnce()
    })

    /** The reply to an order gets lost; `now` friends are there when the server is asked for it. */
    async function loseReply(now: number | null, failure: Error = new TypeError('Failed to fetch')) {
      const { pay } = openPage(kind)
      createOrder.mockImplementationOnce(async () => {
        friends = now
        throw failure
      })
      return { pay, outcome: await pay({ way: 'wallet', form }) }
    }

    it('an order whose reply got lost is found at once', async () => {
      expect((await loseReply(2)).outcome).toBe('paid')
      expect(showToast).not.toHaveBeenCalled()
    })

    // The first attempt ends open, as the friends are not known. Later 2 friends prove the order,
    // and 1 keeps it open while it may still arrive. An UnsentError marks it as not charged, so 1
    // friend means failed and a second order goes out.
    it.each<[string, number | null, string, number, Error?]>([
      ['went through', 2, 'paid', 1],
      ['may still go through', 1, 'open', 1],
      ['never left the phone', 1, 'paid', 2, new UnsentError('offline')],
      ['is not known', null, 'open', 1],
    ])('or later, when it %s', async (_, now, outcome, orders, failure) => {
      const lost = await loseReply(null, failure)
      expect(lost.outcome).toBe('open')
      friends = now
      expect(await lost.pay({ way: 'wallet', form })).toBe(outcome)
      expect(createOrder).toHaveBeenCalledTimes(orders)
    })

    it('or sent anew straight away, where nothing is taken', async () => {
      const { pay } = openPage(kind)
      createOrder.mockRejectedValueOnce(new TypeError('Failed to fetch'))
      const free = { way: 'wallet', isRepeatable: true } as const
      // The first attempt is told as open although no trace came. As nothing is charged, the
      // second one does not wait: it drops the note and creates a new order.
      expect([await pay(free), await pay(free)]).toEqual(['open', 'paid'])
    })

    // Each note was sent with trace 1 on record. A charged and recent one blocks while there is 1
    // friend and is paid at 2. At 61 seconds it can no longer arrive, and one that is not charged
    // needs no wait, so both make room for a new order.
    it.each<[string, Partial<OrderNote>, number, string, number]>([
      ['still works on it', { isCharged: true }, 1, 'open', 0],
      ['has done it meanwhile', { isCharged: true }, 2, 'paid', 0],
      ['is done with it, whatever came', { isCharged: true, at: Date.now() - 61_000 }, 1, 'paid', 1],
      ['takes nothing without the phone', {}, 1, 'paid', 1],
    ])('the app ended over an order, and the server %s', async (_, note, now, outcome, orders) => {
      const order = { userId: 7, kind: 'signUp', subject: activityId, about: [], traces: ['1'] }
      setStorage('openOrders', [{ ...order, at: Date.now(), state: 'sent', ...note }])
      friends = now
      // Each order created here adds a friend, as an order that takes effect would.
      createOrder.mockImplementation(async () => ({ orderSn: String(friends!++) }))
      expect(await openPage(kind).pay({ way: 'wallet' })).toBe(outcome)
      expect(createOrder).toHaveBeenCalledTimes(orders)
    })

    it('and does not pass for the form that was changed since', async () => {
      const { pay } = await loseReply(null)
      // The second friend proves that the lost order went through, but the form differs by now. So
      // the user is told and led on, and the changed form is not sent.
      friends = 2
      const payment = pay({ way: 'wallet', form: { friends: 2 } })
      await answer(true)
      expect(await payment).toBe('over')
      expect(createOrder).toHaveBeenCalledTimes(1)
    })
  })
})
