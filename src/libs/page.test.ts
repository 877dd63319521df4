/*
 * Tests the page handle on a real stack of page entries, while the two functions that would leave
 * the page are replaced by spies. `openPage` puts the tested page above an activity page and
 * mounts a component that only picks up the handle. The tests then read the spies, the entry's
 * state or the list of masks.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import { masks } from '@/host/layers'
import { PageEntry, pageEntryKey } from '@/host/pageEntry'
import { stack } from '@/host/pages'
import { type PageHandle, usePage } from './page'

/**
 * The mock factory is moved above the imports, so what it uses has to be hoisted with it.
 */
const { backFrom, replaceFrom } = vi.hoisted(() => ({ backFrom: vi.fn(), replaceFrom: vi.fn() }))
vi.mock('@/host', async (original) => ({ ...(await original<object>()), backFrom, replaceFrom }))

const ACTIVITY = '/pages/homePages/activity_details'

/** A page above one of activity 12. */
function openPage(query: Record<string, string> = { id: '12' }) {
  const entry = new PageEntry({ path: '/pages/homePages/signUp', query: {} }, {})
  stack.push(new PageEntry({ path: ACTIVITY, query }, {}), entry)
  let page!: PageHandle
  mount({ setup: () => ((page = usePage()), () => null) }, { global: { provide: { [pageEntryKey as symbol]: entry } } })
  return { entry, page }
}

afterEach(() => {
  // The stack is shared by all tests here; pages left on it would be found by the next one.
  stack.length = 0
  vi.clearAllMocks()
})

it('returns to the page of that very record, also when a code had opened it', () => {
  void openPage().page.returnTo(ACTIVITY, { id: 1 })
  expect([backFrom.mock.calls.length, replaceFrom.mock.calls.length]).toEqual([0, 1])
  // The second query has no id: its scene decodes to "12,1", which begins with the id that is
  // looked for.
  for (const query of [{ id: '12' }, { scene: '12%2C1' }] as Record<string, string>[]) {
    stack.length = 0
    void openPage(query).page.returnTo(ACTIVITY, { id: 12 })
  }
  expect([backFrom.mock.calls.length, replaceFrom.mock.calls.length]).toEqual([2, 1])
})

it('waits until the user looks at the page, or has closed it', async () => {
  const { entry, page } = openPage()
  entry.state.isLoaded = true
  const seen = page.whenSeen()
  entry.show('page')
  // The first promise was waiting when the page was shown; the second is asked for while it is
  // visible.
  expect([await seen, await page.whenSeen()]).toEqual([true, true])
  entry.hide()
  const closed = page.whenSeen()
  entry.unload()
  expect(await closed).toBe(false)
})

it('ends its own mask in every outcome of a request, and takes a missing reply for a refusal', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const { page } = openPage()
  const works: [() => Promise<unknown>, unknown][] = [
    [async () => 0, 0],
    [async () => null, null],
    [() => Promise.reject(new Error('connection lost')), null],
    [
      () => {
        throw new Error('before the request')
      },
      null,
    ],
  ]
  // This request never settles, so its mask must outlast the others: a handle that ended any mask
  // but its own would fail below.
  void page.wait(new Promise(() => {}), 'another')
  for (const [work, reply] of works) {
    const request = page.wait(work)
    // The mask stands before anything is awaited, even for the work that throws before it returns
    // a promise.
    expect(masks).toHaveLength(2)
    expect(await request).toBe(reply)
    expect(masks.map(({ title }) => title)).toEqual(['another'])
  }
})
