/*
 * Drives `usePagedList` through overlapping, failing and shifting loads, with the test playing the
 * server. `createList` hands in a `load` that stays pending: call n, counted from 0, leaves a
 * function in `answers[n]`, and the test settles that call by running it, in whatever order the
 * case needs. `pagesAsked` takes the page numbers in the same order, so equal indexes belong
 * together. Two tests bring a `load` of their own that answers by itself.
 */
import { expect, it, vi } from 'vitest'
import { usePagedList, withPlaces } from './pagedList'

type Reply = { records: number[]; total: number } | number[] | null

/** A list whose replies the test sends, in the order it likes. */
function createList(options: Partial<Parameters<typeof usePagedList<number>>[0]> = {}) {
  const answers: ((reply: Reply | Error) => Promise<void>)[] = []
  const pagesAsked: number[] = []

  function load({ pageNo }: { pageNo: number }) {
    pagesAsked.push(pageNo)
    return new Promise<Reply>((resolve, reject) => {
      answers.push(async (reply) => {
        if (reply instanceof Error) reject(reply)
        else resolve(reply)
        // The timer fires only after the pending promise callbacks, so the list has taken in or
        // dropped the reply before the test reads it.
        await new Promise((done) => setTimeout(done))
      })
    })
  }

  return { ...usePagedList<number>({ load, pageSize: 2, keyOf: (row) => row, ...options }), answers, pagesAsked }
}

it('drops the replies of superseded loads, whatever their order', async () => {
  const { list, restart, loadMore, answers, pagesAsked, isLoading } = createList()
  void restart()
  await answers[0]!({ records: [1, 2], total: 9 })
  void loadMore()
  // `isLoading` is set already by the call above, so this one asks for nothing and page 2 is noted
  // once.
  void loadMore()
  const outdated = restart()
  void restart()
  // Index 3 is the last restart, the only load whose mark still equals `lastLoad`; the two replies
  // after it must leave the rows alone.
  await answers[3]!({ records: [5, 6], total: 9 })
  await answers[2]!({ records: [1, 2], total: 9 })
  await answers[1]!({ records: [3, 4], total: 9 })
  expect(await outdated).toBe(false)
  expect(list.value).toEqual([5, 6])
  expect(isLoading.value).toBe(false)
  void loadMore()
  await answers[4]!({ records: [7], total: 9 })
  expect(list.value).toEqual([5, 6, 7])
  expect(pagesAsked).toEqual([1, 2, 1, 1, 2])
})

it.each<[string, Reply[], boolean]>([
  [
    'the total is reached',
    [
      { records: [1], total: 2 },
      { records: [2], total: 2 },
    ],
    false,
  ],
  [
    'a page is empty before that',
    [
      { records: [1], total: 3 },
      { records: [], total: 3 },
    ],
    false,
  ],
  ['a plain list gives an empty page', [[1, 2], []], false],
  [
    'a plain list comes whole each time',
    [
      [1, 2, 3],
      [1, 2, 3],
    ],
    false,
  ],
  ['not before: a server that filters its pages sends short ones', [[1, 2], [3]], true],
])('ends when %s', async (_, [first, second], isMore) => {
  const { restart, loadMore, answers, isHave } = createList()
  void restart()
  await answers[0]!(first!)
  expect(isHave.value).toBe(true)
  void loadMore()
  await answers[1]!(second!)
  // Without a total, only a page that brings no new row ends the list: [1, 2, 3] sent twice adds
  // none the second time, while the short [3] adds one.
  expect(isHave.value).toBe(isMore)
})

it('keeps the rows through a failed restart, and empties at once where it is to', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  for (const emptiesAtOnce of [false, true]) {
    const { list, isStale, failure, restart, loadMore, retry, answers, pagesAsked } = createList({ emptiesAtOnce })
    void restart()
    await answers[0]!([1, 2])
    void restart()
    await answers[1]!(emptiesAtOnce ? null : new Error('connection lost'))
    // Rows count as stale only while some stand: an emptied list has nothing old to show.
    expect([list.value, isStale.value]).toEqual(emptiesAtOnce ? [[], false] : [[1, 2], true])
    expect(failure.value).toBe(emptiesAtOnce ? 'refused' : 'lost')
    // The failure still stands, so this asks for nothing; `retry` repeats the failed load of page
    // 1, which makes three ones.
    void loadMore()
    retry()
    await answers[2]!([3, 4])
    expect([list.value, failure.value, pagesAsked]).toEqual([[3, 4], undefined, [1, 1, 1]])
  }
})

it('drops rows that answer another question once no answer comes', async () => {
  const question = vi.fn(() => 'today')
  // The cast is needed because `createList` is typed for a list without a question, and this one
  // returns a string.
  const { list, isOutdated, follow, retry, answers } = createList({ question } as object)
  void follow()
  await answers[0]!([1, 2])
  question.mockReturnValue('tomorrow')
  void follow()
  expect([list.value, isOutdated.value]).toEqual([[1, 2], true])
  // A refusal would leave rows of the same question standing; these are outdated, so they go.
  await answers[1]!(null)
  expect([list.value, isOutdated.value]).toEqual([[], false])
  retry()
  await answers[2]!([3])
  expect(list.value).toEqual([3])
})

it('asks for its pages anew in their usual size, and goes on behind them', async () => {
  const { list, restart, loadMore, refresh, answers, pagesAsked } = createList()
  void restart()
  await answers[0]!({ records: [1, 2], total: 5 })
  void loadMore()
  await answers[1]!({ records: [3, 4], total: 5 })
  void refresh()
  // A refresh of two loaded pages sends calls 2 and 3 together and takes them in only when both
  // are there, so page 2 alone changes nothing yet.
  await answers[3]!({ records: [2, 3], total: 6 })
  expect(list.value).toEqual([1, 2, 3, 4])
  await answers[2]!({ records: [0, 1], total: 6 })
  expect(list.value).toEqual([0, 1, 2, 3])
  void loadMore()
  await answers[4]!({ records: [4, 5], total: 6 })
  expect([list.value, pagesAsked]).toEqual([
    [0, 1, 2, 3, 4, 5],
    [1, 2, 1, 2, 3],
  ])
})

it('misses no row after one was taken out, and shows none twice', async () => {
  const { list, restart, loadMore, remove, answers, pagesAsked } = createList()
  void restart()
  await answers[0]!({ records: [1, 2], total: 5 })
  // One row out of a page of two gives 1 + 1 - ceil(1 / 2) = 1: page 1 is asked for again, its 2
  // is dropped as known and 3 is added. That sets the count of removed rows back, so page 2
  // follows.
  remove(1)
  void loadMore()
  await answers[1]!({ records: [2, 3], total: 4 })
  void loadMore()
  await answers[2]!({ records: [4, 5], total: 4 })
  expect([list.value, pagesAsked]).toEqual([
    [2, 3, 4, 5],
    [1, 1, 2],
  ])
})

it('misses no row when one is taken out while the next page is on its way', async () => {
  const { list, restart, loadMore, remove, answers, pagesAsked } = createList()
  void restart()
  await answers[0]!({ records: [1, 2], total: 5 })
  void loadMore()
  // The removal marks the load under way as moved: its reply is thrown away and the page number
  // worked out anew, here 1 instead of 2.
  remove(1)
  // Cut by the server when the row was gone: 3 has moved up into the first page.
  await answers[1]!({ records: [4, 5], total: 4 })
  await answers[2]!({ records: [2, 3], total: 4 })
  void loadMore()
  await answers[3]!({ records: [4, 5], total: 4 })
  expect([list.value, pagesAsked]).toEqual([
    [2, 3, 4, 5],
    [1, 2, 1, 2],
  ])
})

it('asks for its further pages with the filters of the first one', async () => {
  let day = 'today'
  const asked: string[] = []
  const load = async (_: object, question: string) => (asked.push(question), [1, 2])
  const { restart, loadMore } = usePagedList({ load, question: () => day, pageSize: 2, keyOf: (row: number) => row })
  await restart()
  // Changed between the pages: only a restart reads the question again, else one list would mix
  // rows of two days.
  day = 'tomorrow'
  await loadMore()
  await restart()
  expect(asked).toEqual(['today', 'today', 'tomorrow'])
})

it('shows the rows of the last visit until new ones come, or none do', async () => {
  const first = createList({ memory: () => 'tab' })
  void first.restart()
  await first.answers[0]!([1, 2])
  // Memories belong to the module, not to one list, so a second list of the same name starts with
  // the rows of the first, marked outdated.
  const next = createList({ memory: () => 'tab' })
  void next.restart()
  expect([next.list.value, next.isOutdated.value]).toEqual([[1, 2], true])
  await next.answers[0]!([3])
  expect([next.list.value, next.isOutdated.value]).toEqual([[3], false])
  const last = createList({ memory: () => 'tab' })
  void last.restart()
  // This list began with the remembered [3]; a failure drops it, as it was never confirmed in this
  // visit.
  await last.answers[0]!(new Error('offline'))
  expect(last.list.value).toEqual([])
})

it('shows a row without an id once, though another one has come on top', async () => {
  const flow = ['a', 'b', 'b', 'c'].map((text) => ({ text }))
  const load = async (paging: { pageNo: number; pageSize: number }) => {
    const first = (paging.pageNo - 1) * paging.pageSize
    const records = flow.slice(first, first + paging.pageSize)
    return withPlaces(paging, { records, total: flow.length, current: paging.pageNo, pages: 2 })
  }
  const { list, restart, loadMore } = usePagedList({ load, pageSize: 2, keyOf: ({ place }) => place })
  await restart()
  // Page 2 now starts with the "b" already shown. Counted from the end it keeps its place, 4 - 1 =
  // 3 before and 5 - 2 = 3 now, so it is dropped, while the other "b" at place 2 is added.
  flow.unshift({ text: 'new' })
  await loadMore()
  await loadMore()
  expect(list.value.map(({ text }) => text).join('')).toBe('abbc')
})
