/*
 * Drives `useChange` and `useToggle` against small fake servers that lose requests, replies or the
 * question that follows, and counts what was really sent. Each test mounts the composable in an
 * empty component, makes one try, mends or changes the server, and tries again. What matters is
 * the pair of answer and count: null means not known or refused, and a repeated try must not
 * repeat an effect.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { RefusedError } from '@/common/request'
import { UnsentError } from '@/common/send'
import { showToast } from '@/common/util'
import { ask, tell } from '@/host'
import { setStorage } from '@/platform/storage'
import { useChange, useToggle } from './change'
import { NO_REPLY } from './request'

vi.mock('@/common/util')
// The mock is hoisted above `server`, which works because `server` is read only once `getUserInfo`
// is called.
vi.mock('@/api/user', () => ({ getUserInfo: async () => (server.isSessionOver ? null : {}) }))
vi.mock('./signIn', () => ({ useSignedIn: () => async () => true }))
vi.mock('@/host', async (original) => ({
  ...(await original<object>()),
  // A new object is never among the current pages, so the page counts as closed and the answer
  // comes without waiting for it to be seen.
  usePageEntry: () => ({}),
  ask: vi.fn(async () => true),
  tell: vi.fn(async () => true),
}))

/** A club that the server lets join and leave with the same request. */
const server = { isMember: false, calls: 0, loses: '' as '' | 'reply' | 'question', isSessionOver: false }

/**
 * The state turns before the error is thrown: the request has worked, only its reply is lost.
 */
const toggle = async () => {
  server.calls += 1
  server.isMember = !server.isMember
  if (server.loses) throw new Error('offline')
  return {}
}
const read = async () => {
  if (server.loses === 'question') throw new Error('offline')
  return server.isMember
}

function setUp<Result>(use: () => Result) {
  let result!: Result
  mount({ setup: () => ((result = use()), () => null) })
  return result
}

// `ask` and `tell` keep their counts from test to test, so a test that counts `tell` clears it
// first.
beforeEach(() => {
  Object.assign(server, { isMember: false, calls: 0, loses: '', isSessionOver: false })
  vi.mocked(showToast).mockClear()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

// The first call toggles, loses the reply and learns from `read` that it worked. The second reads
// true, which is what is wanted, and toggles nothing.
it('sets what is wanted once, whatever gets lost', async () => {
  const setMembership = setUp(() => useToggle({ read, toggle }))
  server.loses = 'reply'
  expect(await setMembership(true)).toBe(true)
  expect(await setMembership(true)).toBe(true)
  expect([server.isMember, server.calls]).toEqual([true, 1])
  expect(showToast).not.toHaveBeenCalled()
})

// `read` says false, just what is wanted here, yet the answer is null: without a user that false
// may be a visitor's.
it('takes nothing back for whom the server knows no more', async () => {
  const setMembership = setUp(() => useToggle({ read, toggle }))
  server.isSessionOver = true
  expect([await setMembership(false), server.calls]).toEqual([null, 0])
})

// Sending again would toggle the membership back, so while `read` fails each try ends with the
// notice. Once it answers true, that is the result, still with one call.
it('asks first how a change stands whose reply got lost with the network', async () => {
  const join = setUp(() => useChange({ send: toggle, isDone: read }))
  server.loses = 'question'
  expect([await join(), await join()]).toEqual([null, null])
  expect(vi.mocked(showToast).mock.calls).toEqual([[NO_REPLY], [NO_REPLY]])
  server.loses = ''
  expect([await join(), server.calls]).toEqual([true, 1])
})

it('asks again before it repeats what may have taken effect late', async () => {
  const send = vi.fn(async () => Promise.reject(new Error('offline')))
  const join = setUp(() => useChange({ send, isDone: read }))
  expect(await join()).toBe(null)
  server.isMember = true
  expect([await join(), send.mock.calls.length]).toEqual([true, 1])
})

// After the loss of row 1, `isDone` is asked about the row at hand before anything goes out: row 2
// is not gone and is sent, row 1 is gone and answers true. Row 3 is found gone in the same way, so
// `onRefused` stays silent.
it('asks of each row by itself, and counts a refusal as done where it stands so already', async () => {
  const gone = new Set<number>()
  const send = vi.fn(async (row: number) => {
    if (gone.has(row)) return null
    gone.add(row)
    if (server.loses) throw new Error('offline')
    return {}
  })
  const isDone = async (row: number) => (server.loses ? null : gone.has(row))
  const onRefused = vi.fn()
  const remove = setUp(() => useChange({ send, isDone, onRefused }))
  server.loses = 'question'
  expect(await remove(1)).toBe(null)
  server.loses = ''
  expect([await remove(2), await remove(1), send.mock.calls]).toEqual([{}, true, [[1], [2]]])
  gone.add(3)
  expect([await remove(3), onRefused.mock.calls.length]).toEqual([true, 0])
})

// Ids count from 1, so 'old' is 1 and an answer of 2 is the id of what the first try made. The
// columns after the answers hold the titles at the end and the number of notices. Only 'question'
// with 'newer' gives one: 'new' was stored and the later edit was not sent.
it.each([
  ['a lost reply', 'reply', ['new'], [2, 2], ['old', 'new'], 0],
  ['a lost reply and question', 'question', ['new'], [null, 2], ['old', 'new'], 0],
  ['a form that was changed since', 'question', ['newer'], [null, 2], ['old', 'new'], 1],
  ['a request that never left the phone', 'request', ['newer'], [null, {}], ['old', 'newer'], 0],
  ['a costly request that may still arrive', 'gateway', ['newer'], [null, null], ['old'], 0],
  ['any other that came to nothing', 'comment', ['newer'], [null, {}], ['old', 'newer'], 0],
] as const)('makes one thing of two tries, after %s', async (_, loses, [second], answers, made, notices) => {
  vi.mocked(tell).mockClear()
  const titles = ['old']
  let lost: string = loses
  const form = { title: 'new' }
  const create = setUp(() =>
    useChange({
      async send({ title }: typeof form) {
        if (lost === 'request') throw new UnsentError('offline')
        if (lost !== 'gateway' && lost !== 'comment') titles.push(title)
        if (lost) throw new Error('no reply')
        return {}
      },
      isCostly: loses === 'comment' ? undefined : true,
      traces: async () => (lost === 'question' && titles.length > 1 ? null : titles.map((_title, index) => index + 1)),
    }),
  )
  const first = await create(form)
  // This changes the very object handed over before; the edit is noticed only because `useChange`
  // sent a copy.
  form.title = second
  if (first === null) lost = ''
  expect([first, first ?? (await create(form))]).toEqual([answers[0], answers[1]])
  expect([titles, vi.mocked(tell).mock.calls.length]).toEqual([made, notices])
})

// Each `newPage` starts without memory of its own, so only the try stored under the name 'cup'
// links them. A no keeps it and a yes drops it, hence three questions and none for the last try.
it('asks on a later page whether one more is meant, once the first try is known to have worked', async () => {
  const titles: string[] = []
  let isOffline = true
  const newPage = () =>
    setUp(() =>
      useChange({
        async send(title: string) {
          titles.push(title)
          if (isOffline) throw new Error('offline')
          return {}
        },
        name: (title) => title,
        traces: async () => (isOffline && titles.length ? null : titles.map((_, index) => index + 1)),
      }),
    )
  expect(await newPage()('cup')).toBe(null)
  isOffline = false
  // Who says no, or closes the question, has sent nothing, and is asked again.
  for (const answer of [false, undefined]) {
    vi.mocked(ask).mockResolvedValueOnce(answer)
    expect([await newPage()('cup'), titles]).toEqual([null, ['cup']])
  }
  expect([await newPage()('cup'), titles]).toEqual([{}, ['cup', 'cup']])
  expect([await newPage()('cup'), vi.mocked(ask).mock.calls.length]).toEqual([{}, 3])
})

// `traces` finds nothing new both times, so the age of the stored try decides: a fresh one blocks,
// one of 61 seconds has passed the minute.
it('sends nothing again that an earlier run of the app may still bring about', async () => {
  const send = vi.fn(async () => ({}))
  const create = setUp(() => useChange({ send, name: () => 'cup', traces: async () => [] }))
  setStorage('try-cup', { at: Date.now(), before: [] })
  expect([await create(), send.mock.calls.length]).toEqual([null, 0])
  expect(showToast).toHaveBeenCalledExactlyOnceWith('您上次提交的内容正在确认，请稍后再试')
  setStorage('try-cup', { at: Date.now() - 61_000, before: [] })
  expect([await create(), send.mock.calls.length]).toEqual([{}, 1])
})

it('makes nothing new while it cannot tell what is there already', async () => {
  const send = vi.fn(async () => ({}))
  const create = setUp(() => useChange({ send, traces: async () => Promise.reject(new Error('offline')) }))
  expect([await create(), send.mock.calls.length]).toEqual([null, 0])
  expect(showToast).toHaveBeenCalledWith(NO_REPLY)
  // @ts-expect-error A change has one kind.
  setUp(() => useChange({ send, isDone: async () => true, traces: async () => [] }))
})

// The second tap gets undefined because the first is still under way; the refusal itself gives
// null and no toast.
it('says nothing more of a refusal, loads the page, and runs once for two taps', async () => {
  const send = vi.fn(async () => Promise.reject(new RefusedError('no')))
  const onRefused = vi.fn()
  const save = setUp(() => useChange({ send, onRefused }))
  expect(await Promise.all([save(), save()])).toEqual([null, undefined])
  expect([send, onRefused, vi.mocked(showToast)].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0])
})

it('counts a save as lost after ten seconds', async () => {
  vi.useFakeTimers()
  const save = setUp(() => useChange({ send: () => new Promise<null>(() => {}) }))
  const saving = save()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await saving).toBe(null)
  expect(showToast).toHaveBeenCalledWith(NO_REPLY)
  vi.useRealTimers()
})

// The first try gives up after ten seconds, the second after ten more of waiting for the same
// request. Asking `read` earlier would have said false and led to a second send; the third asks
// after the arrival and gets true.
it('waits for the end of a slow request before it asks how things stand', async () => {
  vi.useFakeTimers()
  let arrive = () => {}
  const send = vi.fn(() => new Promise<boolean>((resolve) => (arrive = () => resolve((server.isMember = true)))))
  const join = setUp(() => useChange({ send, isDone: read }))
  const tries = [join()]
  await vi.advanceTimersByTimeAsync(10_000)
  tries.push(join())
  await vi.advanceTimersByTimeAsync(10_000)
  tries.push(join())
  arrive()
  await vi.advanceTimersByTimeAsync(0)
  expect(await Promise.all(tries)).toEqual([null, null, true])
  expect(send).toHaveBeenCalledTimes(1)
  vi.useRealTimers()
})

// `load` takes one record per try: null stops the first before `send`, then 'a' joins '2' and 'b'
// joins '3'. The length that `push` returns serves as the reply.
it('sends nothing over a record that did not come, and asks for it at each try', async () => {
  const sent: string[] = []
  const stored = [null, 'a', 'b']
  let now: string | null | undefined
  const save = setUp(() =>
    useChange({
      load: async () => (now = stored.shift()),
      send: async (typed: string) => sent.push(`${now}${typed}`),
    }),
  )
  expect(await save('1')).toBeNull()
  await save('2')
  await save('3')
  expect(sent).toEqual(['a2', 'b3'])
})
