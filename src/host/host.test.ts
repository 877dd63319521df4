/*
 * Drives the page stack, its questions and its layers through a mounted outlet and the test
 * browser's history, and checks what pages are told, which routes lie open and what text is shown.
 * `loadHost` brings in a fresh host before each test, `start` opens it at an address, and pages
 * built by `page` write their life into `happened`. The history follows the stack with a delay, so
 * `settle` waits until the two agree.
 */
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
  await vi.waitFor(() => {
    // The stack's entries count from 1 above the guard entry 0, so home with notice on top must
    // give depth 2 and `#/pages/home/notice`.
    expect([history.state?.depth, location.hash]).toEqual([routes().length, `#/${routes().at(-1)}`])
  }, 10_000)
  // The two may match before the browser's last event has been heard; the pause lets that event
  // and what it starts come through.
  await new Promise((resolve) => setTimeout(resolve, 20))
  await flushPromises()
}

/**
 * `popstate` comes some time after `history.back()`, and until then the history still matches the
 * stack, so `settle` alone could pass too early. The listener is set first so as not to miss the
 * event.
 */
async function pressBack() {
  const heard = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }))
  history.back()
  await heard
  await settle()
}

/**
 * Builds a page that notes its life in `happened` and draws its name with a count that starts at
 * 1. `count` and `double` are exposed for other pages; `Part` is drawn inside it.
 */
function page(name: string, Part?: ReturnType<typeof defineComponent>) {
  return defineComponent({
    setup(_, { expose }) {
      const note = (event: string) => () => void happened.push(`${name} ${event}`)
      happened.push(`${name} setup`)
      host.onLoad((query) => void happened.push(`${name} load ${JSON.stringify(query)}`))
      host.onShow((why) => void happened.push(why === 'first' ? `${name} show` : `${name} show after ${why}`))
      host.onReady(note('ready'))
      host.onHide(note('hide'))
      host.onUnload(note('unload'))
      const count = ref(1)
      expose({ count, double: () => (count.value *= 2) })
      return () => h('main', [`${name} ${count.value}`, Part ? h(Part) : null])
    },
  })
}

/**
 * An empty state makes `depthInHistory` give 0, so this counts as a new visit and not as a reload.
 * The hash goes first, because a new one makes an entry of its own.
 */
async function start(hash = '', pages: Record<string, ReturnType<typeof defineComponent>> = {}) {
  location.hash = hash
  history.replaceState(null, '')
  return open(pages)
}

/** What a reload does: new scripts, the same tab. */
async function reload() {
  // The session storage and the state of the history entry are left as they are, for the new host
  // to find its pages again.
  closeHost()
  await loadHost()
  return open()
}

async function open(pages: Record<string, ReturnType<typeof defineComponent>> = {}) {
  const all: Record<string, ReturnType<typeof defineComponent>> = {
    '/pages/home/home': page('home'),
    '/pages/home/notice': page('notice'),
    '/pages/me/me': page('me'),
    ...pages,
  }
  const { start: how, opening } = host.startStack({
    entry: '/pages/home/home',
    findPage: async (path) => {
      const found = all[path]
      // An unknown path gives undefined, which the host refuses; `unbuilt` gives a route whose
      // `load` is undefined, which it still opens.
      if (!found && path !== '/pages/me/unbuilt') return undefined
      return {
        route: { path, meta: { isQuit: path === '/pages/home/home' }, window: {} },
        // A plain function stands for a loader of its own.
        load: found && (typeof found === 'function' ? (found as never) : async () => ({ default: found })),
      }
    },
    window: { navigationBarTitleText: '朗跃' },
  })
  outlet = mount(host.PageOutlet, {
    attachTo: document.body,
    global: { stubs: { transition: false, 'transition-group': false } },
  })
  await opening
  await settle()
  return how
}

const routes = () => host.getCurrentPages().map(({ route }) => route)

const press = (text: string) =>
  outlet
    .findAll('button')
    .find((button) => button.text() === text)!
    .trigger('click')

async function loadHost() {
  happened = []
  // Without this the import would give back the same modules with all that they remember.
  vi.resetModules()
  host = await import('./index')
}

function closeHost() {
  outlet.unmount()
  // It must not answer the next one's back key as well.
  for (const [name, listener] of vi.mocked(window.addEventListener).mock.calls) removeEventListener(name, listener)
}

beforeEach(async () => {
  // Must come before the host starts: `closeHost` reads from these calls which listeners to
  // remove.
  vi.spyOn(window, 'addEventListener')
  // Otherwise the pages that the test before has left in `pageStack` could come back.
  sessionStorage.clear()
  await loadHost()
})

afterEach(async () => {
  await settle()
  closeHost()
})

describe('the page stack', () => {
  it('tells a page its life in order, and the one below that it is covered', async () => {
    expect(await start()).toBe('plain')
    // `notice` lies relative to home's folder, `&&` adds no empty key, and only the first `=` of a
    // pair splits it, so `name` is `a=b`.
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
      'home show after page',
    ])
  })

  it('locks what lies open and what it opens late, until its owner is back', async () => {
    await start()
    await host.openPage('notice')
    await settle()
    happened.length = 0
    // The condition picks the owner, home. What lies above it is locked under the key `7`, and so
    // is `me`, opened afterwards; another key, `2`, unlocks nothing.
    host.lockPages('7', ({ route }) => route === 'pages/home/home')
    const [, notice] = host.getCurrentPages()
    // Not awaited, as the promise waits for the answer of the opened page, which stays open here.
    void host.openFrom(notice!, '/pages/me/me')
    await settle()
    const locked = () => host.getCurrentPages().map(host.isLocked)
    host.unlockPages('2')
    expect(locked()).toEqual([false, true, true])
    expect(outlet.findAll('.page-lock')).toHaveLength(2)
    host.unlockPages('7')
    expect(locked()).toEqual([false, false, false])
    expect(happened.filter((event) => /show|hide/.test(event))).toEqual(['notice hide', 'me show after page'])
  })

  it('opens and relaunches in the order of the calls', async () => {
    await start()
    void host.openPage('/pages/home/notice')
    await host.openPage('../me/me')
    expect(routes()).toEqual(['pages/home/home', 'pages/home/notice', 'pages/me/me'])
    await host.relaunch('/pages/me/me')
    expect(routes()).toEqual(['pages/me/me'])
    // `goBack` leaves a lone page where it is, unlike the back key, which leads home from one.
    await host.goBack()
    expect(routes()).toEqual(['pages/me/me'])
  })

  it('opens a page once for two taps while its code is on its way', async () => {
    await start()
    void host.openPage('notice?id=7')
    await host.openPage('notice?id=7')
    expect(routes()).toEqual(['pages/home/home', 'pages/home/notice'])
    // Taken in order, the calls make three pages, then two, then three again; if the last one
    // passed for a second tap, two would be left.
    void host.openPage('notice?id=7')
    void host.goBack()
    await host.openPage('notice?id=7')
    expect(routes()).toHaveLength(3)
  })

  it('lets a page move the user only while he is on it', async () => {
    await start()
    const [home] = host.getCurrentPages()
    const answer = host.openFrom(home!, 'notice?id=7')
    // Home is covered by now, so what it asks for is dropped: an opening gives undefined, going
    // back or replacing gives false.
    expect(await host.openFrom(home!, 'notice?id=7')).toBe(undefined)
    expect([await host.backFrom(home!), await host.replaceFrom(home!, '../me/me')]).toEqual([false, false])
    expect(routes()).toEqual(['pages/home/home', 'pages/home/notice'])

    const notice = host.getCurrentPages()[1]!
    void host.replaceFrom(notice, '../me/me')
    expect(await host.backFrom(notice)).toBe(false)
    const me = host.getCurrentPages()[1]!
    // The promise made when home opened notice outlives the replacement: `me` stands in notice's
    // place, and its answer reaches home.
    me.answer = '杭州市'
    expect([await host.backFrom(me), await answer]).toEqual([true, '杭州市'])
  })

  it('closes several pages for one, and leaves a lone page for another', async () => {
    await start('#/pages/me/me')
    await host.openPage('../home/notice?id=1')
    await host.openPage('../home/notice?id=2')
    // The 2 counts the pages that give way: both notices go and one page takes their place.
    await host.replaceFrom(host.getCurrentPages()[2]!, '/pages/me/unbuilt', undefined, 2)
    expect(routes()).toEqual(['pages/me/me', 'pages/me/unbuilt'])
    await host.goBack()
    await host.backFrom(host.getCurrentPages()[0]!, 1, '/pages/home/notice')
    expect(routes()).toEqual(['pages/home/notice'])
  })

  it('waits for the code of a page no longer than the user does', async () => {
    // As a function it passes through `findPage` as the loader itself. Its promise never settles,
    // so the openings of this page are not awaited.
    const never = () => new Promise<never>(() => {})
    await start('', { '/pages/me/slow': never as never })
    void host.openPage('/pages/me/slow')
    await vi.waitFor(() => expect(outlet.find('.mask').exists()).toBe(true))
    await pressBack()
    expect(routes()).toEqual(['pages/home/home'])
    void host.openPage('/pages/me/slow')
    await vi.waitFor(() => expect(outlet.find('.mask').exists()).toBe(true))
    await host.relaunch('/pages/me/me')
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
    // The space and the character beyond ASCII are decoded, as browsers write those escapes
    // themselves; `%26` stays, since a bare `&` would split the query.
    expect(happened[1]).toBe('me load {"phone":"138 晴%26"}')
    expect(location.hash).toBe('#/pages/me/me')
  })

  it('goes back with the back key, and home from another lone page', async () => {
    await start('#/pages/me/me')
    await host.openPage('/pages/home/notice')
    await settle()
    await pressBack()
    expect(routes()).toEqual(['pages/me/me'])
    await pressBack()
    expect(routes()).toEqual(['pages/home/home'])
  })

  it('finds its pages again after a reload, each when it is returned to', async () => {
    await start()
    await host.openPage('notice?id=7')
    await settle()
    expect(await reload()).toBe('reload')
    // Only the top page is set up after a reload. Home waits until it is returned to, and then
    // begins at `setup` with a first `show`.
    expect(happened).toEqual(['notice setup', 'notice load {"id":"7"}', 'notice show', 'notice ready'])
    happened = []
    await pressBack()
    expect(happened).toEqual(['notice unload', 'home setup', 'home load {}', 'home show', 'home ready'])
    expect(outlet.find('[aria-label=返回]').exists()).toBe(false)
  })

  it('leaves out after a reload what stood on a record in memory', async () => {
    await start()
    await host.openPage('notice?id=7')
    // The record is not written to the session, so this page is left out of the reload. The
    // history then still stands at depth 3 and has to come back to 2.
    void host.openFrom(host.getCurrentPages()[1]!, '../me/me', { phone: '13800000007' })
    await vi.waitFor(() => expect(routes()).toHaveLength(3))
    await settle()
    expect(sessionStorage.pageStack).not.toContain('me/me')
    expect(await reload()).toBe('reload')
    expect(routes()).toEqual(['pages/home/home', 'pages/home/notice'])
  })

  it('closes the popup of a page before it leaves the page, and stays while one must be answered', async () => {
    const isOpen = ref(true)
    const isBinding = ref(true)
    const Popup = defineComponent(() => {
      // The second argument says whether the popup must be answered. While it does, back changes
      // nothing; after that one press closes the popup and the next leaves the page.
      host.usePopup(isOpen, () => isBinding.value)
      return () => null
    })
    await start('', { '/pages/me/popup': page('popup', Popup) })
    await host.openPage('/pages/me/popup')
    await settle()
    await pressBack()
    expect([isOpen.value, routes().length]).toEqual([true, 2])
    isBinding.value = false
    await pressBack()
    expect([isOpen.value, routes().length]).toEqual([false, 2])
    await pressBack()
    expect(routes()).toEqual(['pages/home/home'])
  })

  it('gives the back key to a question, and to nobody while a payment or a save holds the page', async () => {
    await start()
    await host.openPage('notice')
    await settle()
    const answer = host.ask('删除？')
    await pressBack()
    expect(await answer).toBeUndefined()
    const endLoading = host.raiseLoading('支付中', { isHolding: true })
    await pressBack()
    expect(routes()).toHaveLength(2)
    endLoading()
    host.raiseLoading()
    await pressBack()
    expect(routes()).toEqual(['pages/home/home'])
  })
})

describe('a question', () => {
  it('belongs to the page that asks: hidden with it, ended with it', async () => {
    await start()
    await host.openPage('notice')
    const answer = host.ask('删除？')
    await host.openPage('../me/me')
    await settle()
    expect(outlet.text()).not.toContain('删除？')
    await host.goBack()
    await settle()
    expect(outlet.text()).toContain('删除？')
    await host.goBack()
    await settle()
    expect(outlet.text()).not.toContain('删除？')
    expect(await answer).toBeUndefined()
  })

  it('names the button, and stays until the work of the first one is done', async () => {
    await start()
    const refused = host.ask('删除？')
    await settle()
    await press('取消')
    expect(await refused).toBe(false)

    let finish = (_: unknown) => {}
    // Each press of the confirming button makes a new promise and puts its resolver into `finish`.
    // Null leaves the question open to be confirmed again; an object closes it with true.
    const onYes = () => new Promise((resolve) => (finish = resolve))
    const answer = host.ask('删除？', { onYes })
    await settle()
    await press('确定')
    await pressBack()
    finish(null)
    await settle()
    expect(outlet.text()).toContain('删除？')
    await press('确定')
    finish({})
    expect(await answer).toBe(true)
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
    // From `me` over notice down to home: the mask went with the first notice, and the new one
    // starts without it.
    await host.goBack(2)
    await host.openPage('notice')
    await settle()
    expect(outlet.text()).not.toContain('支付中')
  })

  it('shows that a page waits again once a toast has passed', async () => {
    await start()
    // After `start`, whose waiting needs real timers; they are put back before `afterEach`
    // settles.
    vi.useFakeTimers()
    host.raiseLoading('支付中')
    void host.toast('网络异常', 1000)
    await vi.advanceTimersByTimeAsync(500)
    expect(outlet.text()).not.toContain('支付中')
    await vi.advanceTimersByTimeAsync(500)
    expect(outlet.text()).toContain('支付中')
    vi.useRealTimers()
  })

  it('opens a view of the phone once for two taps while its code is on its way', async () => {
    await start()
    const picture = defineComponent({ render: () => h('p', '大图') })
    void host.openView(picture)
    await host.openView(picture)
    await settle()
    expect(outlet.text().match(/大图/g)).toHaveLength(1)
  })

  it('tells a page that has opened behind another program that the user is back', async () => {
    await start()
    const program = defineComponent({
      setup:
        (_, { emit }) =>
        () =>
          h('button', { onClick: () => emit('close') }, '返回'),
    })
    // `app` marks the view as another program, so the page opened behind it hears `hide` after
    // `ready`, and `show after app` once the program closes.
    void host.openView(program, {}, 'app')
    await host.replaceFrom(host.getCurrentPages()[0]!, 'notice')
    await settle()
    await press('返回')
    await settle()
    const returned = ['notice show', 'notice ready', 'notice hide', 'notice show after app']
    expect(happened.slice(-4)).toEqual(returned)

    // The phone itself hides the app.
    const isHidden = vi.spyOn(document, 'hidden', 'get')
    const hide = (isAway: boolean) => {
      isHidden.mockReturnValue(isAway)
      document.dispatchEvent(new Event('visibilitychange'))
    }
    hide(true)
    await host.openPage('../me/me')
    await settle()
    hide(false)
    expect(happened.at(-1)).toBe('me show after app')

    // A picture was open all the time; the next one was not.
    for (const why of ['app', 'view']) {
      void host.openView(program)
      await settle()
      // Being away from the app while the picture is open outweighs the picture as the reason. In
      // the second round the phone hides nothing, and the reason is `view`.
      if (why === 'app') for (const isAway of [true, false]) hide(isAway)
      await press('返回')
      await settle()
      expect(happened.at(-1)).toBe(`me show after ${why}`)
    }
  })

  it('keeps the time of a toast that another one replaced', async () => {
    await start()
    vi.useFakeTimers()
    const ended: string[] = []
    void host.toast('一', 1000).then(() => ended.push('一'))
    void host.toast('二', 3000).then(() => ended.push('二'))
    // The first toast is replaced at once, yet its promise ends at its own 1000 ms; the second
    // ends at 3000, counted from the same moment.
    await vi.advanceTimersByTimeAsync(1000)
    expect(ended).toEqual(['一'])
    await vi.advanceTimersByTimeAsync(2000)
    expect(ended).toEqual(['一', '二'])
    vi.useRealTimers()
  })
})
