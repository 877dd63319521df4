import { type VueWrapper, flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'

type Host = typeof import('./index')

let host: Host
let outlet: VueWrapper
let happened: string[]

/** Settled when the browser's own history has caught up too. */
const settle = async () => {
  await flushPromises()
  await new Promise((resolve) => setTimeout(resolve, 20))
  await flushPromises()
}

function page(name: string, Part?: ReturnType<typeof defineComponent>) {
  return defineComponent({
    setup(_, { expose }) {
      const note = (event: string) => () => void happened.push(`${name} ${event}`)
      happened.push(`${name} setup`)
      host.onLoad((query) => void happened.push(`${name} load ${JSON.stringify(query)}`))
      host.onShow(note('show'))
      host.onReady(note('ready'))
      host.onHide(note('hide'))
      host.onUnload(note('unload'))
      const count = ref(1)
      expose({ count, double: () => (count.value *= 2) })
      return () => h('main', [`${name} ${count.value}`, Part ? h(Part) : null])
    },
  })
}

async function start(hash = '', pages: Record<string, ReturnType<typeof defineComponent>> = {}) {
  location.hash = hash
  history.replaceState(null, '')
  const all: Record<string, ReturnType<typeof defineComponent>> = {
    '/pages/home/home': page('home'),
    '/pages/home/notice': page('notice'),
    '/pages/me/me': page('me'),
    ...pages,
  }
  const { start: how, opening } = host.startStack({
    routes: [...Object.keys(all), '/pages/me/unbuilt'].map((path, index) => ({
      path,
      meta: { isQuit: index === 0 },
      window: {},
    })),
    findPage: (path) => (all[path] ? async () => ({ default: all[path]! }) : undefined),
    window: { navigationBarTitleText: '朗跃' },
  })
  outlet = mount(host.PageOutlet, { attachTo: document.body, global: { stubs: { transition: false, 'transition-group': false } } })
  await opening
  await settle()
  return how
}

const routes = () => host.getCurrentPages().map(({ route }) => route)

beforeEach(async () => {
  sessionStorage.clear()
  happened = []
  vi.resetModules()
  host = await import('./index')
})

afterEach(() => outlet.unmount())

describe('the page stack', () => {
  it('tells a page its life in order, and the one below that it is covered', async () => {
    expect(await start()).toBe('plain')
    await host.openPage('notice?id=7&&name=a=b')
    await settle()
    await host.goBack()
    await settle()
    expect(happened).toEqual([
      'home setup',
      'home load {}',
      'home show',
      'home ready',
      'home hide',
      'notice setup',
      'notice load {"id":"7","name":"a=b"}',
      'notice show',
      'notice ready',
      'notice unload',
      'home show',
    ])
  })

  it('opens, replaces and relaunches in the order of the calls', async () => {
    await start()
    void host.openPage('/pages/home/notice')
    void host.openPage('../me/me')
    await host.replacePage('unbuilt')
    expect(routes()).toEqual(['pages/home/home', 'pages/home/notice', 'pages/me/unbuilt'])
    await host.relaunch('/pages/me/me')
    expect(routes()).toEqual(['pages/me/me'])
    await host.goBack()
    expect(routes()).toEqual(['pages/me/me'])
  })

  it('refuses an unknown route and stays as it was', async () => {
    await start()
    await expect(host.openPage('/pages/no/where')).rejects.toThrow('/pages/no/where')
    expect(routes()).toEqual(['pages/home/home'])
    expect(happened).not.toContain('home hide')
  })

  it('lets pages read, set and call what another one offers', async () => {
    await start()
    await host.openPage('notice')
    const [home] = host.getCurrentPages()
    home!.page.count = 4
    home!.page.missing = 1
    ;(home!.page.double as () => void)()
    await settle()
    expect(home!.page.count).toBe(8)
    expect(outlet.text()).toContain('home 8')
  })

  it('tells a part that appears later at once what it was loaded with', async () => {
    const isOpen = ref(false)
    const Part = defineComponent(() => {
      host.onLoad(({ id }) => void happened.push(`part ${id}`))
      return () => null
    })
    const Late = defineComponent(() => () => (isOpen.value ? h(Part) : null))
    await start('#/pages/me/late?id=3', { '/pages/me/late': page('late', Late) })
    expect(happened).not.toContain('part 3')
    isOpen.value = true
    await settle()
    expect(happened).toContain('part 3')
  })
})

describe('the browser around it', () => {
  it('starts with the page of the address and shows the route alone', async () => {
    expect(await start('#/pages/me/me?phone=138%20%E6%99%B4%26')).toBe('address')
    expect(happened[1]).toBe('me load {"phone":"138 晴%26"}')
    expect(location.hash).toBe('#/pages/me/me')
  })

  it('goes back with the back key, and home from another lone page', async () => {
    await start('#/pages/me/me')
    await host.openPage('/pages/home/notice')
    await settle()
    history.back()
    await settle()
    expect(routes()).toEqual(['pages/me/me'])
    history.back()
    await settle()
    expect(routes()).toEqual(['pages/home/home'])
  })

  it('gives the back key to a modal, and to nobody under a loading mask', async () => {
    await start()
    await host.openPage('notice')
    await settle()
    const answer = host.showModal({ content: '删除？' })
    history.back()
    await settle()
    expect(await answer).toBe(false)
    const endLoading = host.raiseLoading()
    history.back()
    await settle()
    expect(routes()).toHaveLength(2)
    endLoading()
    history.back()
    await settle()
    expect(routes()).toEqual(['pages/home/home'])
  })
})

describe('the layers', () => {
  it('shows a loading mask on its own page only, and ends it with the page', async () => {
    await start()
    await host.openPage('notice')
    host.raiseLoading('支付中')
    await settle()
    expect(outlet.text()).toContain('支付中')
    await host.openPage('../me/me')
    await settle()
    expect(outlet.text()).not.toContain('支付中')
    await host.goBack(2)
    await host.openPage('notice')
    await settle()
    expect(outlet.text()).not.toContain('支付中')
  })

  it('keeps the time of a toast that another one replaced', async () => {
    await start()
    vi.useFakeTimers()
    const ended: string[] = []
    void host.toast('一', 1000).then(() => ended.push('一'))
    void host.toast('二', 3000).then(() => ended.push('二'))
    await vi.advanceTimersByTimeAsync(1000)
    expect(ended).toEqual(['一'])
    await vi.advanceTimersByTimeAsync(2000)
    expect(ended).toEqual(['一', '二'])
    vi.useRealTimers()
  })
})
