/*
 * Runs `useNoticeStep` with the API, the sheet and the page mocked, and checks by which way a
 * notice goes out and what the caller is told. Each table row holds the activity, the packet
 * reply, the codes expected by `send` and how often the SMS question opens.
 */
import { expect, it, vi } from 'vitest'
import { getSmsPacket } from '@/api/club'
import { useSheet } from '@/libs/sheet'
import { useNoticeStep } from './noticeStep'

vi.mock('@/api/club')
vi.mock('@/libs/sheet')
const ask = vi.fn(async () => true)
// Vitest hoists this call above `ask`. That works because `ask` is read only when `usePage` runs,
// by which time it is assigned.
vi.mock('@/libs/page', () => ({ usePage: () => ({ wait: (work: Promise<unknown>) => work, ask }) }))

const packet = { smsSendStatus: 1, totalCount: 4, usedCount: 1 } as const

it.each([
  ['a person', { organizeType: 1, clubId: null }, null, [3], 0],
  ['a club without SMS', { organizeType: 0, clubId: 2 }, { ...packet, smsSendStatus: 0 }, [1], 0],
  ['a club with SMS', { organizeType: 0, clubId: 2 }, packet, [], 1],
  ['a club whose packet does not come', { organizeType: 0, clubId: 2 }, null, [], 0],
] as const)('%s tells the members', async (_, activity, reply, ways, asked) => {
  vi.mocked(getSmsPacket).mockResolvedValue(reply)
  const open = vi.fn(async () => true)
  const send = vi.fn(async () => ({}))
  // Must be set before `useNoticeStep` is called, which fetches its sheet at once.
  vi.mocked(useSheet).mockReturnValue(open)
  const tell = useNoticeStep(5, 1)
  const isOut = await tell({ activity, send, sms: { remark: '开场' } })
  expect(send.mock.calls.flat()).toEqual(ways)
  expect(open.mock.calls).toEqual(asked ? [[{ ...packet, clubId: 2, remark: '开场' }, send]] : [])
  expect(isOut).toBe(ways.length + asked > 0)
})

it('offers a failed notice again where nothing else on the page would send it', async () => {
  const send = vi.fn<() => Promise<object | null>>().mockResolvedValueOnce(null).mockResolvedValue({})
  const activity = { organizeType: 1, clubId: null } as const
  expect(await useNoticeStep(5, 2)({ activity, send, isOnlyChance: true })).toBe(true)
  expect(send).toHaveBeenCalledTimes(2)
  // The table above never sets `isOnlyChance`, so this one question is the only call.
  expect(ask).toHaveBeenCalledOnce()
})
