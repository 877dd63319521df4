import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import HostLayers from '@/host/host-layers.vue'
import { closeOneKeyLogin, failureCode, type OneKeyLoginView, oneKeyLogin } from '../login'
import { requestPayment } from '../payment'
import { setStorage } from '../storage'

// Otherwise the layers of one test would still be mounted in the next.
enableAutoUnmount(afterEach)
beforeEach(() => localStorage.clear())

describe('a payment', () => {
  const order = { provider: 'wxpay', orderInfo: { prepayid: '8812' } }

  it.each([
    ['success', 'paid', [{ reference: '8812', paid: true }]],
    ['silent', 'paid', []],
    ['fail', 'refused', [{ reference: '8812', paid: false }]],
    // The order can still be paid.
    ['cancel', 'refused', []],
  ] as const)('that ends with %s is %s for the app', async (answer, outcome, reports) => {
    const reported: unknown[] = []
    // One stub serves both requests: looking up the order sends no body and just gets the reply,
    // while a report has a body and is recorded.
    vi.stubGlobal('fetch', async (_url: string, { body }: RequestInit) => {
      if (body) reported.push(JSON.parse(String(body)))
      return Response.json({ title: '周六双打', amount: 45, state: 'open' })
    })
    setStorage('simulatedPhone', { payment: answer })
    mount(HostLayers)

    expect(
      await requestPayment(order).then(
        () => 'paid',
        () => 'refused',
      ),
    ).toBe(outcome)
    // The reports tell apart what the app cannot: "success" and "silent" both count as paid, but
    // only the first reaches the server.
    expect(reported).toEqual(reports)
  })

  it('is refused for an order that is already paid', async () => {
    vi.stubGlobal('fetch', async () => Response.json({ title: '周六双打', amount: 45, state: 'paid' }))
    // The phone would answer with success, so the refusal can only come from the state of the
    // order.
    setStorage('simulatedPhone', { payment: 'success' })
    mount(HostLayers)
    await expect(requestPayment(order)).rejects.toThrow('closed')
  })
})

describe('the one-key login', () => {
  const view: OneKeyLoginView = {
    isFullScreen: true,
    background: '',
    logo: { path: '', width: '', height: '' },
    closeIcon: { path: '', width: '', height: '' },
    confirmButton: { title: '登录', radius: '' },
    otherWayButton: { title: '其他', radius: '' },
    consent: { isTicked: false, size: 12, isHintCentred: false, before: '', links: [], after: '' },
    moreButtons: [],
  }

  it('needs the consent, stays open for another try, and tells how it was left', async () => {
    const phone = mount(HostLayers)
    const press = (text: string) =>
      phone
        .findAll('button')
        .find((button) => button.text() === text)!
        .trigger('click')

    const first = oneKeyLogin(view)
    // The first opening may take a while, hence the polling for up to ten seconds; later attempts
    // only flush promises.
    await vi.waitUntil(() => phone.find('[role=checkbox]').exists(), 10_000)
    // Without the tick this press only brings up the hint, and the first attempt stays pending
    // until the button is pressed again.
    await press(view.confirmButton.title)
    expect(phone.text()).toContain('请先阅读并勾选协议')
    await phone.get('[role=checkbox]').trigger('click')
    await press(view.confirmButton.title)
    expect((await first).access_token).toContain('13800000007')

    // The catch turns the rejection into its code, and is attached at once so that the rejection
    // is never unhandled.
    const second = oneKeyLogin(view).catch(failureCode)
    await flushPromises()
    await press(view.otherWayButton.title)
    expect(await second).toBe(30002)

    const third = oneKeyLogin(view).catch(failureCode)
    await flushPromises()
    await phone.get('[aria-label=关闭]').trigger('click')
    expect(await third).toBe(30003)

    // Closing the view ended the third attempt, so this one opens it afresh for closeOneKeyLogin
    // to take away.
    void oneKeyLogin(view).catch(failureCode)
    await flushPromises()
    await closeOneKeyLogin()
    await flushPromises()
    expect(phone.find('[role=checkbox]').exists()).toBe(false)
  })
})
