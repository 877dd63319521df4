/*
 * Drives `useRecord` with loads that the tests settle by hand or by mock, and checks what stands
 * after each outcome. In the first test `answers` collects one settler per load, in the order of
 * the calls, so replies can arrive out of turn. Failures are plain errors, which count as "lost",
 * while null counts as "refused".
 */
import { expect, it, vi } from 'vitest'
import { showToast } from '@/common/util'
import { useRecord } from './record'
import { NO_REPLY } from './request'

vi.mock('@/common/util')

it('shows the latest answer, and keeps it through a failed reload of the same question', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const answers: ((answer: string | null | Error) => void)[] = []
  const { record, failure, reload, restart } = useRecord<string>(
    () =>
      new Promise((resolve, reject) => {
        answers.push((answer) => (answer instanceof Error ? reject(answer) : resolve(answer)))
      }),
  )
  const [old, fresh] = [reload(), restart()]
  // The newer load is answered first. The older one then finds that its mark 1 is no longer the
  // latest, 2, so it answers false and leaves "today" alone.
  answers[1]!('today')
  answers[0]!('yesterday')
  expect([await old, await fresh, record.value]).toEqual([false, true, 'today'])

  void reload()
  answers[2]!(new Error('offline'))
  await vi.waitFor(() => expect(failure.value).toBe('lost'))
  expect(record.value).toBe('today')

  // Unlike `reload`, `restart` clears the record before it asks, so a refusal leaves nothing
  // standing.
  void restart()
  answers[3]!(null)
  await vi.waitFor(() => expect(failure.value).toBe('refused'))
  expect(record.value).toBe(undefined)
})

it('gives an action the latest answer, 0 included, and says when there is none', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const load = vi.fn<() => Promise<number>>().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(0)
  const { reload, need } = useRecord(load)
  void reload()
  // `need` waits for the failing load and then asks once more. The second `need` finds 0, which is
  // not undefined, and loads nothing: two calls in all.
  expect(await need()).toBe(0)
  expect(await need()).toBe(0)
  expect(load).toHaveBeenCalledTimes(2)

  load.mockRejectedValue(new Error('offline'))
  await reload()
  expect(await need()).toBe(undefined)
  expect(showToast).toHaveBeenCalledExactlyOnceWith(NO_REPLY)
})

it('shows what a change has set, also when the load after it is lost', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const load = vi.fn(async () => ({ name: 'old', count: 1 }))
  const { record, reload, update } = useRecord(load)
  await reload()
  load.mockRejectedValue(new Error('offline'))
  // The part is merged before the load starts, so `count` stays 1 and the lost load takes nothing
  // back.
  expect([await update({ name: 'new' }), record.value]).toEqual([false, { name: 'new', count: 1 }])
})
