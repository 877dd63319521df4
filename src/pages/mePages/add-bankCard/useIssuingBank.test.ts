/*
 * Plays out the race between slow bank lookups and the user's own choice. Each lookup stays open
 * until the test resolves it by its index in `answers`, so replies can come in any order, and a
 * stale one must change nothing.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick, ref } from 'vue'
import { type IssuingBank, identifyBank } from '@/platform/bankCard'
import { useIssuingBank } from './useIssuingBank'

vi.mock('@/platform/bankCard', () => ({ identifyBank: vi.fn() }))

const CHOSEN = { bankName: '西湖银行', enName: 'XHB' }
const BRANCH = { id: 101, bankName: '西湖银行杭州文三路支行' }

let answers: ((bank: IssuingBank) => void)[]
beforeEach(() => {
  answers = []
  vi.mocked(identifyBank).mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
})

it('takes the bank of the latest number, unless the user has chosen one since', async () => {
  const number = ref('')
  const { bank, setBank, setSubBank } = effectScope().run(() => useIssuingBank(() => number.value))!
  // The tick lets the watcher run, so its lookup stands in `answers` before the next step.
  const type = async (text: string) => {
    number.value = text
    await nextTick()
  }
  await type('6217')
  await type('6222')
  answers[1]!({ bankName: '西湖银行', bankCode: 'XHB' })
  // The older number answers last and is dropped.
  answers[0]!({ bankName: '钱塘银行', bankCode: 'QTB' })
  await flushPromises()
  expect(bank.bankEnName).toBe('XHB')

  setSubBank(BRANCH)
  await type('6230')
  // The same bank as before, so the branch stays, while the open lookup for 6230 stops counting.
  setBank(CHOSEN)
  answers[2]!({ bankName: '之江银行', bankCode: 'ZJB' })
  await flushPromises()
  expect(bank).toMatchObject({ bankEnName: 'XHB', subBankId: BRANCH.id })
  await type('6217')
  // Another bank this time, so the branch is emptied with it.
  answers[3]!({ bankName: '钱塘银行', bankCode: 'QTB' })
  await flushPromises()
  expect(bank).toEqual({ bankName: '钱塘银行', bankEnName: 'QTB', subBankName: '', subBankId: '' })
})
