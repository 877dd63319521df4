/*
 * Drives `requestData` through the real sending code down to a replaced `fetch`, which records
 * each request in `sent` and answers with what `answerWith` was last given. What the user would be
 * shown is counted on two mocks, `showToast` and `tell`. Every test starts with no recorded
 * requests, cleared counts and a plain success as the reply, so a test sets up only what differs.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { isSame, isYes, requestData, valueFrom } from './request'
import { UnsentError } from './send'
import { events } from './events'
import { setStorage } from '@/platform/storage'

/**
 * `vi.mock` is moved above the imports, so the mocks that its factory uses must be hoisted too.
 */
const { showToast, tell } = vi.hoisted(() => ({
  showToast: vi.fn(async (_title: string) => {}),
  tell: vi.fn(async () => true),
}))
vi.mock('./util', () => ({ showToast, tell }))

let sent: Request[]

function answerWith(body: unknown, status = 200) {
  // A string goes out as it is, which lets a test answer with something that is not JSON.
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    sent.push(new Request(...request))
    return new Response(typeof body === 'string' ? body : JSON.stringify(body), { status })
  })
}

beforeEach(() => {
  sent = []
  localStorage.clear()
  showToast.mockClear()
  tell.mockClear()
  answerWith({ code: 200, success: true, result: null })
})

afterEach(() => vi.unstubAllGlobals())

it('knows an id as a number and as a text, and takes nobody for somebody', () => {
  expect([isSame('7', 7), isSame(7, 70), isSame(undefined, undefined), isSame(0, null)]).toEqual([
    true,
    false,
    false,
    false,
  ])
})

it('reads a success without a value as none, and never as a yes', () => {
  // 0 and "" are values and must survive; an empty record and null both mean that there is none.
  expect([{}, null, 0, '', 88.5].map((reply) => valueFrom(reply))).toEqual([undefined, undefined, 0, '', 88.5])
  // Null stays apart from false: it means that the request failed, not that the answer was no.
  expect([{}, null, false, true].map((reply) => isYes(reply))).toEqual([false, null, false, true])
})

describe('what goes out', () => {
  // The near misses matter: "/match/list" lacks "/match/api" and "/apis" lacks the slash after
  // "api", so both get the general prefix.
  it.each([
    ['/user/getUserInfo', '/vorti/user/getUserInfo'],
    ['/api/venue/queryVenueDetail', '/store/api/venue/queryVenueDetail'],
    ['/match/api/match/events/qrcode', '/match/api/match/events/qrcode'],
    ['/match/list', '/vorti/match/list'],
    ['/apis', '/vorti/apis'],
  ])('sends %s to %s', async (path, target) => {
    await requestData(path)
    expect(new URL(sent[0]!.url).pathname).toBe(target)
  })

  it('writes what fits into a URL, and nothing that is missing over a default', async () => {
    const paging = { pageNo: 1, keyWord: '', isHave: false, city: null, list: [1], sportId: 3 }
    // The undefined `sportId` is filtered out before the records are merged, so it can't replace
    // the 3; the 0 of `type` stays.
    await requestData('/activity/list', paging, 'get', { sportId: undefined, type: 0 })
    expect(new URL(sent[0]!.url).search).toBe('?pageNo=1&keyWord=&isHave=false&sportId=3&type=0')
  })

  it('carries the token of the moment of the call, also when a sign-out follows in the same turn', async () => {
    setStorage('TOKEN', 'old')
    // With a token present nothing is awaited before `fetch`, so the header is fixed before the
    // next line empties the storage.
    const logout = requestData('/user/logout', null, 'post')
    setStorage('TOKEN', '')
    await logout
    await requestData('/activity/detail')
    expect(sent.map(({ headers }) => headers.get('X-Access-Token'))).toEqual(['old', ''])
    expect(await sent[0]!.json()).toEqual({})
    expect(sent.map(({ cache }) => cache)).toEqual(['no-store', 'no-store'])
  })
})

describe('what comes back', () => {
  const failure = { success: false, message: '名额已满' }
  const insured = '/insurance/createInsureOrder'

  // Each row holds a name, path, reply, expected outcome, and the numbers of toasts and dialogs.
  it.each([
    ['a success without a result', '/a', { code: 200, success: true, result: null }, {}, 0, 0],
    ['a result of 0', '/a', { code: 200, success: true, result: 0 }, 0, 0, 0],
    ['a failure whatever its code', '/a', { code: 200, ...failure }, null, 1, 0],
    ['a failing code whatever its flag', '/a', { code: 500, success: true, message: 'x' }, null, 1, 0],
    ['an unknown user', '/a', { code: 500, success: false, message: '未查到用户' }, null, 0, 0],
    ['a failure without a text', '/a', { code: 500, success: false, message: null }, null, 1, 0],
    [
      'a failed insurance order',
      insured,
      { code: 500, ...failure },
      { errorMsg: '提交投保error', msg: '名额已满' },
      0,
      0,
    ],
    ['another failure of an insurance order', insured, { code: 400, ...failure }, null, 1, 0],
    ['a message for a dialog', '/a', { code: 1000, ...failure }, null, 0, 1],
    ['a dialog without a text', '/a', { code: 1000, success: false, message: null }, null, 0, 1],
    ['a dialog code with a success', '/a', { code: 1000, success: true, message: 'x' }, null, 0, 0],
    ['a refused sign-in', '/a', { code: 403, ...failure }, null, 0, 0],
    ['a locked account', '/a', { code: 403, success: false, message: '账号已被锁定,请联系管理员!' }, null, 1, 0],
  ])('%s', async (_, path, body, outcome, toasts, notices) => {
    // The HTTP status is 502 even for the successes: only the code and flag in the body decide.
    answerWith(body, 502)
    expect(await requestData(path)).toEqual(outcome)
    expect(showToast).toHaveBeenCalledTimes(toasts)
    expect(tell).toHaveBeenCalledTimes(notices)
  })

  it('ends the session that is refused, never that of who has signed in since', async () => {
    const end = vi.fn()
    events.on('sessionEnded', end)
    answerWith({ code: 403, ...failure })
    setStorage('TOKEN', 'old')
    const late = requestData('/a')
    // The first reply is handled after this change, so the token it was sent with is no longer the
    // current one and the session stays. The second request carries "new" throughout, and its
    // refusal ends the session.
    setStorage('TOKEN', 'new')
    await late
    expect(end).not.toHaveBeenCalled()
    await requestData('/a')
    expect(end).toHaveBeenCalledOnce()
  })

  it('leaves out what the platform has not, at any depth, and nothing else', async () => {
    const result = { list: null, city: '', club: { id: 0, logo: null, isPro: false }, rows: [{ sex: null }, null, [1]] }
    answerWith({ code: 200, success: true, result })
    // The dropped `list` leaves the default [2] standing in the spread. In arrays null entries are
    // removed, so later ones move up: three rows become two.
    expect({ list: [2], ...(await requestData<object>('/a')) }).toEqual({
      list: [2],
      city: '',
      club: { id: 0, isPro: false },
      rows: [{}, [1]],
    })
  })

  it('waits for the toast, and does not fail with it', async () => {
    answerWith({ code: 500, ...failure })
    let endToast = () => {}
    showToast.mockImplementationOnce(() => new Promise((resolve) => (endToast = resolve)))
    const settled = vi.fn()
    const request = requestData('/a').then(settled)
    // `endToast` gets its real function only when the toast is called; ended earlier, the request
    // would hang.
    await vi.waitFor(() => expect(showToast).toHaveBeenCalledWith('名额已满'))
    expect(settled).not.toHaveBeenCalled()
    endToast()
    await request
    showToast.mockRejectedValueOnce(new Error('no screen'))
    expect(await requestData('/a')).toBe(null)
  })

  it('rejects when no reply of the platform arrives, and shows nothing', async () => {
    // The first two fail as JSON; the others parse, but are no record with a `code`.
    for (const page of ['<html>502</html>', '', 'null', '{"message":"Gateway Timeout"}']) {
      answerWith(page)
      await expect(requestData('/a')).rejects.toThrow()
    }
    expect(showToast).not.toHaveBeenCalled()
  })

  it('tells a phone without network from a connection that broke after a while', async () => {
    vi.useFakeTimers()
    for (const [delay, failure] of [
      [20, UnsentError],
      [2000, TypeError],
    ] as const) {
      vi.stubGlobal('fetch', async () => {
        // The faked clock moves only here, between sending and failing: 20 ms is below the limit
        // of 500 and gives `UnsentError`, while after 2000 ms the original error passes through.
        vi.setSystemTime(Date.now() + delay)
        throw new TypeError('Failed to fetch')
      })
      await expect(requestData('/a')).rejects.toThrow(failure)
    }
    vi.useRealTimers()
  })
})
