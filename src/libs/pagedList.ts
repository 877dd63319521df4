import { type Ref, ref, shallowRef } from 'vue'
import type { Id, ListReply, PageResult } from '@/common/request'
import { replyOf } from './request'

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
  /** After a failed page the list stays busy until it is restarted; else the next call asks for that page again. */
  staysBusy?: boolean
}

/** For rows without an id, two of which may be alike in all they show: only their places tell them apart. */
export const withPlaces = <Row extends object>(
  { pageNo, pageSize }: { pageNo: number; pageSize: number },
  reply: PageResult<Row> | null,
) => {
  const first = (pageNo - 1) * pageSize
  return reply && { ...reply, records: (reply.records ?? []).map((row, index) => ({ ...row, place: first + index })) }
}

/** A list that the server sends page by page. Of overlapping loads only the last one counts. */
export function usePagedList<Row, Question = undefined, Rest = undefined>({
  load,
  question,
  keyOf,
  pageSize = 10,
  emptiesAtOnce,
  staysBusy,
}: PagedListOptions<Row, Question, Rest>) {
  const list = ref([]) as Ref<Row[]>
  /** What came with the latest of the pages that stand here. */
  const rest = shallowRef<Rest>()
  /** As the server counts; the loaded rows where it does not. */
  const total = ref(0)
  /** Since the first page came; before it an empty list tells nothing. */
  const isLoaded = ref(false)
  const isLoading = ref(false)
  /** The last page asked for did not come. */
  const isFailed = ref(false)
  const isHave = ref(true)
  /** The rows answer another question than the one asked last. */
  const isOutdated = ref(false)
  const asked = shallowRef() as Ref<Question>
  let nextPage = 1
  /** Rows taken out since the last page came: as many have moved up into the pages that are there already. */
  let removed = 0
  let lastLoad = 0

  /** The next page, or the first `count` ones at once. Whether it arrived and was taken in. */
  async function loadPage(count = 0) {
    const mark = ++lastLoad
    const pageNo = count ? 1 : Math.max(1, nextPage - Math.ceil(removed / pageSize))
    isLoading.value = true
    isFailed.value = false
    const isFirst = count > 0 || nextPage === 1
    const size = pageSize * (count || 1)
    const reply = await replyOf(() => load({ pageNo, pageSize: size }, asked.value))
    if (mark !== lastLoad) return false
    isFailed.value = reply === null
    if (reply) {
      takeIn(reply, size, isFirst)
      nextPage = pageNo + (count || 1)
    }
    if (reply || !staysBusy) isLoading.value = false
    return reply !== null
  }

  function takeIn(reply: NonNullable<PageReply<Row, Rest>>, size: number, isFirst: boolean) {
    const page: Partial<PageResult<Row>> & { rest?: Rest } = Array.isArray(reply) ? { records: reply } : reply
    const rows = page.records ?? []
    const shown = isFirst ? [] : list.value
    const keys = new Set(shown.map(keyOf))
    const fresh = rows.filter((row) => !keys.has(keyOf(row)) && keys.add(keyOf(row)))
    if (isFirst) list.value = fresh
    else list.value.push(...fresh)
    rest.value = page.rest
    removed = 0
    isLoaded.value = true
    isOutdated.value = false
    total.value = page.total ?? list.value.length
    // Some operations answer the whole list, whichever page is asked for.
    const isMore = page.total === undefined ? fresh.length > 0 && rows.length >= size : list.value.length < page.total
    isHave.value = rows.length > 0 && isMore
  }

  /** Begins again with the first page, for the first load, other filters and a pull-down alike. */
  function restart() {
    nextPage = 1
    removed = 0
    isHave.value = true
    if (emptiesAtOnce) list.value = []
    const next = question?.()
    if (JSON.stringify(next) !== JSON.stringify(asked.value)) isOutdated.value = list.value.length > 0
    asked.value = next as Question
    return loadPage()
  }

  const isAnswered = () => isLoaded.value && JSON.stringify(question?.()) === JSON.stringify(asked.value)

  /** Begins again where nothing stands yet, or what stands answers another question. */
  async function follow() {
    return !isAnswered() && restart()
  }

  /** Asks once more for all rows that are there: who comes back to the list finds his place in it. */
  function refresh() {
    return isAnswered() && nextPage > 1 ? loadPage(nextPage - 1) : restart()
  }

  async function loadMore() {
    return isHave.value && !isLoading.value && loadPage()
  }

  /** Asks once more for the page that did not come, also where the list stays busy. */
  async function retry() {
    return isFailed.value && loadPage()
  }

  /** Takes out a row that the server no longer has. */
  function remove(row: Row) {
    const key = keyOf(row)
    list.value = list.value.filter((other) => keyOf(other) !== key)
    removed += 1
    total.value = Math.max(0, total.value - 1)
  }

  return {
    list,
    rest,
    total,
    isLoaded,
    isLoading,
    isOutdated,
    isFailed,
    isHave,
    keyOf,
    restart,
    follow,
    refresh,
    loadMore,
    retry,
    remove,
  }
}

export type PagedList<Row> = Omit<ReturnType<typeof usePagedList<Row>>, 'rest'>
