/*
 * Runs four API operations against a stubbed `fetch` that records what was sent, then compares
 * method, query string and JSON body.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { submitSelect } from './club'
import { createCheckOrder } from './health'
import { addBenefit, detailBenefit } from './me'

afterEach(() => vi.unstubAllGlobals())

test.each([submitSelect, addBenefit, detailBenefit, createCheckOrder])(
  'operation %# posts its record in the address, with an empty body',
  async (operation: (record: never) => Promise<unknown>) => {
    const sent: Request[] = []
    vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
      // A `Request` built from the arguments gives method, address and body in one form, however
      // the caller passed them to `fetch`.
      sent.push(new Request(...request))
      return Response.json({ code: 200, success: true })
    })
    await operation({ type: 1 } as never)
    const [{ url, method }] = sent as [Request]
    expect([method, new URL(url).search, await sent[0]!.json()]).toEqual(['POST', '?type=1', {}])
  },
)
