import { type Ref, ref, shallowRef } from 'vue'
import type { Id, ListReply, PageResult } from '@/common/request'
import { type Failure, raiseLoading, useLoad, usePageEntry } from '@/host'
import { outcomeOf } from './request'

type PageReply<Row, Rest = undefined> = (Partial<PageResult<Row>> & { rest?: Rest }) | ListReply<Row> | null

export interface PagedListOptions<Row, Question, Rest = undefined> {
  /** Asks for one page. What else came with it goes into `rest`. */
  load: (page: { pageNo: number; pageSize: number }, question: Question) => Promise<PageReply<Row, Rest>>
  /** The filters. Read when the list begins; its further pages answer the same question. */
  question?: () => Question
  /** Tells rows apart: one that slipped to a later page while the user scrolled comes a second time. */
  keyOf: (row: Row) => Id
  pageSize?: number
  /** A restart empties the list at once; else the old rows stay until the new ones arrive. */
  emptiesAtOnce?: boolean
  /** The page waits for a new list under a mask; while more rows are on their way it can be used. */
  hasMask?: boolean
  /**
   * For a tab, whose page is made anew at each visit: by this name the rows of the last one stand there until new ones
   * come. It names the user, too, who may sign in meanwhile.
   */
  memory?: () => string
}

/** The first rows of lists by their names, for as long as the app runs. */
const memories = new Map<string, unknown[]>()

/**
 * For rows without an id, two of which may be alike in all they show: only their places tell them apart, counted from
 * the end, as new ones come on top.
 */
export const withPlaces = <Row extends object>(
  { pageNo, pageSize }: { pageNo: number; pageSize: number },
  reply: PageResult<Row> | null,
) => {
  const last = (reply?.total ?? 0) - (pageNo - 1) * pageSize
  return reply && { ...reply, records: (reply.records ?? []).map((row, index) => ({ ...row, place: last - index })) }
}

/** A list that the server sends page by page. Of overlapping loads only the last one counts. */
export function usePagedList<Row, Question = undefined, Rest = undefined>({
  load,
  question,
  keyOf,
  pageSize = 10,
  emptiesAtOnce,
  hasMask,
  memory,
}: PagedListOptions<Row, Question, Rest>) {
  const list = ref([...((memory && memories.get(memory())) || [])]) as Ref<Row[]>
  /** What came with the latest of the pages that stand here. */
  const rest = shallowRef<Rest>()
  /** As the server counts; the loaded rows where it does not. None before the first page came. */
  const total = ref<number>()
  /** Since the first page came; before it an empty list tells nothing. */
  const isLoaded = ref(false)
  const isLoading = ref(false)
  /** Why the last load brought nothing. */
  const failure = ref<Failure>()
  /** It was to bring the rows anew; those that stand may be old. */
  const isStale = ref(false)
  const isHave = ref(true)
  /** The rows answer another question than the one asked last. They go when no answer comes. */
  const isOutdated = ref(list.value.length > 0)
  /** Counts the times that other rows, or fewer, come in the place of these: they are seen from the first one on. */
  const starts = shallowRef(0)
  let asked: Question
  const owner = hasMask ? usePageEntry() : undefined
  /** How many stand here. */
  let pages = 0
  /** Rows taken out since the last page came: as many have moved up into the pages that are there already. */
  let removed = 0
  let hasMoved = false
  let lastLoad = 0
  let again: () => Promise<boolean>

  /** The next page, or the first `count` ones anew. Whether they arrived and were taken in. */
  async function loadPages(count = 0) {
    const mark = ++lastLoad
    again = () => loadPages(count)
    isLoading.value = true
    failure.value = undefined
    const { numbers, reply, failure: reason } = await ask(count, mark)
    if (mark !== lastLoad) return false
    isLoading.value = false
    failure.value = reason
    if (reply) reply.forEach((page, index) => takeIn(page, numbers[index]!, count > 0 && index === 0))
    else if (isOutdated.value) empty()
    isStale.value = !reply && count > 0 && list.value.length > 0
    return !reason
  }

  /** What comes while a row is taken out may lack another one: it is asked for once more. */
  async function ask(count: number, mark: number) {
    hasMoved = false
    const next = pages + 1 - Math.ceil(removed / pageSize)
    const numbers = count ? Array.from({ length: count }, (_, index) => index + 1) : [next]
    const outcome = await outcomeOf(async () => {
      const replies = await Promise.all(numbers.map((pageNo) => load({ pageNo, pageSize }, asked)))
      return replies.every((reply) => reply !== null) ? replies : null
    })
    if (hasMoved && mark === lastLoad) return ask(count, mark)
    return { numbers, ...outcome }
  }

  function takeIn(reply: NonNullable<PageReply<Row, Rest>>, pageNo: number, isFirst: boolean) {
    const page: Partial<PageResult<Row>> & { rest?: Rest } = Array.isArray(reply) ? { records: reply } : reply
    const rows = page.records ?? []
    const shown = isFirst ? [] : list.value
    const keys = new Set(shown.map(keyOf))
    const fresh = rows.filter((row) => !keys.has(keyOf(row)) && keys.add(keyOf(row)))
    if (isFirst && memory) memories.set(memory(), [...fresh])
    if (isFirst) list.value = fresh
    else list.value.push(...fresh)
    rest.value = page.rest
    removed = 0
    isLoaded.value = true
    isOutdated.value = false
    total.value = page.total ?? list.value.length
    // Without a total, pages may be short before the end; some operations answer the whole list, whichever is asked for.
    isHave.value = page.total === undefined ? fresh.length > 0 : rows.length > 0 && list.value.length < page.total
    pages = fresh.length || isHave.value ? pageNo : pageNo - 1
  }

  function empty() {
    list.value = []
    rest.value = undefined
    total.value = undefined
    isLoaded.value = false
    isOutdated.value = false
    isHave.value = true
    pages = 0
    removed = 0
  }

  /** Begins again with the first page, for the first load, other filters and a pull-down alike. */
  async function restart() {
    const next = question?.() as Question
    const isOther = JSON.stringify(next) !== JSON.stringify(asked)
    if (isOther) isOutdated.value = list.value.length > 0
    if (isOther || pages > 1) starts.value += 1
    // Before the first answer only what the last visit left can stand here.
    if (emptiesAtOnce && isLoaded.value) empty()
    asked = next
    const endMask = owner && raiseLoading(undefined, { owner })
    const isTakenIn = await loadPages(1)
    endMask?.()
    return isTakenIn
  }

  const isAnswered = () => isLoaded.value && JSON.stringify(question?.()) === JSON.stringify(asked)

  /** Begins again where nothing stands yet, or what stands answers another question. */
  async function follow() {
    return !isAnswered() && restart()
  }

  /** Asks once more for all rows that are there: who comes back to the list finds his place in it. */
  function refresh() {
    return isAnswered() && !isOutdated.value && pages ? loadPages(pages) : restart()
  }

  async function loadMore() {
    return isHave.value && !isLoading.value && !failure.value && loadPages()
  }

  /** Takes out a row that the server no longer has. */
  function remove(row: Row) {
    const key = keyOf(row)
    list.value = list.value.filter((other) => keyOf(other) !== key)
    removed += 1
    hasMoved = true
    if (total.value) total.value -= 1
  }

  return {
    list,
    rest,
    total,
    isLoaded,
    isLoading,
    isOutdated,
    isStale,
    failure,
    isHave,
    starts,
    keyOf,
    restart,
    follow,
    refresh,
    loadMore,
    /** Asks again for all that failed on the page. */
    retry: useLoad({ failure, hasOld: () => isStale.value, again: () => again() }),
    remove,
  }
}

export type PagedList<Row> = Omit<ReturnType<typeof usePagedList<Row>>, 'rest'>
