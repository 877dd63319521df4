/*
 * Checks the tab bar and its publish menu by tapping their buttons, found by how their text
 * begins. Page opening, questions, toasts and the coach request are mocked, so the tests read the
 * outcome from emitted events and recorded calls. Sign-in and the chosen sport are set through
 * storage, which is emptied before each test along with the recorded calls.
 */
import { flushPromises, mount, type VueWrapper } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { getUserAllCoach } from '@/api/coach'
import { reLaunch, showToast } from '@/common/util'
import { setStorage } from '@/platform/storage'
import PublishPop from './publish-pop.vue'
import TabBar from './tab-bar.vue'

/**
 * The vi.mock factories are hoisted above ordinary declarations, so the spies they use must be
 * hoisted as well.
 */
const { openPage, ask } = vi.hoisted(() => ({ openPage: vi.fn(), ask: vi.fn() }))

vi.mock('@/common/util')
vi.mock('@/libs/page', () => ({ usePage: () => ({ open: openPage, ask }) }))
vi.mock('@/api/coach')

beforeEach(() => {
  localStorage.clear()
  vi.clearAllMocks()
})

function tapIn(wrapper: VueWrapper) {
  return (name: string) =>
    wrapper
      .findAll('button')
      .find((button) => button.text().startsWith(name))!
      .trigger('click')
}

function mountBar(activeBar: number) {
  const bar = mount(TabBar, { props: { activeBar } })
  return { bar, tap: tapIn(bar) }
}

test('asks a visitor to sign in where that is needed, and notices when he has', async () => {
  const { bar, tap } = mountBar(1)
  for (const name of ['找教练', '发布', '找场馆']) await tap(name)
  expect(bar.emitted('askLogin')).toHaveLength(3)
  expect(showToast).toHaveBeenCalledWith('请先登录，即将跳转登陆页面')
  expect(reLaunch).not.toHaveBeenCalled()

  // Set after the mount: the bar has to look for the token at each tap, not once at the start.
  setStorage('TOKEN', 'user-7')
  await tap('发布')
  expect(bar.emitted('openPubPop')).toHaveLength(1)
  await tap('找场馆')
  expect(reLaunch).toHaveBeenCalledExactlyOnceWith('/pages/home/home', { tabId: 4 })
})

test('the tab of the open page does nothing', async () => {
  const { tap } = mountBar(0)
  await tap('朗跃')
  await tap('我的')
  expect(reLaunch).toHaveBeenCalledExactlyOnceWith('/pages/mePages/me')
})

function mountMenu() {
  const menu = mount(PublishPop, { attachTo: document.body })
  const names = () => menu.findAll('.entry').map((entry) => entry.text())
  return { menu, names, tap: tapIn(menu) }
}

test('offers matches only for sports that have them', async () => {
  vi.mocked(getUserAllCoach).mockResolvedValue([])
  const { menu, names } = mountMenu()
  menu.vm.open()
  await flushPromises()
  expect(names()).toEqual(['活动', '培训', '比赛', '俱乐部'])
  // The menu stays mounted, so opening it again must read the sport anew.
  setStorage('sportId', 4)
  menu.vm.open()
  await flushPromises()
  expect(names()).toEqual(['活动', '培训', '俱乐部'])
})

// The last column holds the full arguments of the one expected openPage call.
test.each([
  ['a coach publishes a training', [{ id: 1 }], ['/pages/homePages/release_activity', { importWat: 'releaseTrain' }]],
  ['who is none is led to become one', [], ['/pages/mePages/settled']],
])('%s, also when he taps before that is known', async (_, coaches, opened) => {
  // Keeps the resolver of the coach request, so that the test decides when the answer comes: after
  // the tap.
  let answer = (_: never[]) => {}
  vi.mocked(getUserAllCoach).mockReturnValue(new Promise((resolve) => (answer = resolve as typeof answer)))
  ask.mockResolvedValue(true)
  setStorage('TOKEN', 'user-7')
  const { menu, tap } = mountMenu()
  menu.vm.open()
  await flushPromises()
  await tap('培训')
  await flushPromises()
  // While the coaches are unknown, the tap may neither open a page nor invite.
  expect([ask.mock.calls, openPage.mock.calls]).toEqual([[], []])
  answer(coaches as never[])
  await flushPromises()
  expect(openPage.mock.calls).toEqual([opened])
})
