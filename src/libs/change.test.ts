import { mount } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { RefusedError } from '@/common/request'
import { showToast } from '@/common/util'
import { useChange, useToggle } from './change'
import { NO_REPLY } from './request'

vi.mock('@/common/util')
vi.mock('./signIn', () => ({ useSignedIn: () => async () => true }))
vi.mock('@/host', async (original) => ({ ...(await original<object>()), usePageEntry: () => ({}) }))

/** A club that the server lets join and leave with the same request. */
const server = { isMember: false, calls: 0, loses: '' as '' | 'reply' | 'question' }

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

beforeEach(() => {
  Object.assign(server, { isMember: false, calls: 0, loses: '' })
  vi.mocked(showToast).mockClear()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

it('sets what is wanted once, whatever gets lost', async () => {
  const setMembership = setUp(() => useToggle({ read, toggle }))
  server.loses = 'reply'
  expect(await setMembership(true)).toBe(true)
  expect(await setMembership(true)).toBe(true)
  expect([server.isMember, server.calls]).toEqual([true, 1])
  expect(showToast).not.toHaveBeenCalled()
})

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

it('sends a form that was changed after its reply got lost, and asks for the one that was sent', async () => {
  const form = { name: 'old' }
  const saved: string[] = []
  const send = vi.fn(async ({ name }: typeof form) => {
    saved.push(name)
    if (server.loses) throw new Error('offline')
    return {}
  })
  const isDone = async ({ name }: typeof form) => (server.loses ? null : saved.includes(name))
  const save = setUp(() => useChange({ send, isDone }))
  server.loses = 'question'
  await save(form)
  form.name = 'new'
  server.loses = ''
  await save(form)
  expect(saved).toEqual(['old', 'new'])
})

it('says nothing more of a refusal, and runs once for two taps', async () => {
  const send = vi.fn(async () => Promise.reject(new RefusedError('no')))
  const save = setUp(() => useChange({ send }))
  expect(await Promise.all([save(), save()])).toEqual([null, undefined])
  expect([send.mock.calls.length, vi.mocked(showToast).mock.calls.length]).toEqual([1, 0])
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
  expect(await Promise.all(tries)).toEqual([null, null, true])
  expect(send).toHaveBeenCalledTimes(1)
  vi.useRealTimers()
})
