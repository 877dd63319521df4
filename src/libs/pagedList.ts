import { type Ref, ref } from 'vue'
import type { ListReply, PageResult } from '@/common/request'
import { replyOf } from './request'

type PageReply<Item> = Partial<PageResult<Item>> | ListReply<Item> | null

interface PagedListOptions<Item> {
  /** Asks for one page, with the filters of that moment. */
  load: (page: { pageNo: number; pageSize: number }) => Promise<PageReply<Item>>
  pageSize?: number
  /** A restart empties the list at once; else the old rows stay until the new ones arrive. */
  emptiesAtOnce?: boolean
  /** After a failed page the list stays busy until it is restarted; else the next call asks for that page again. */
  staysBusy?: boolean
}

/** A list that the server sends page by page. Of overlapping loads only the last one counts. */
export function usePagedList<Item>({ load, pageSize = 10, emptiesAtOnce, staysBusy }: PagedListOptions<Item>) {
  const list = ref([]) as Ref<Item[]>
  /** As the server counts; the loaded rows where it does not. */
  const total = ref(0)
  /** Since the first page came; before it an empty list tells nothing. */
  const isLoaded = ref(false)
  const isLoading = ref(false)
  /** The first page is on its way; the rows still shown answer the question before. */
  const isRestarting = ref(false)
  /** The last page asked for did not come. */
  const isFailed = ref(false)
  const isHave = ref(true)
  let pageNo = 1
  let lastLoad = 0

  /** Whether the page arrived and was taken in. */
  async function loadPage() {
    const mark = ++lastLoad
    isLoading.value = true
    isRestarting.value = pageNo === 1
    isFailed.value = false
    const reply = await replyOf(() => load({ pageNo, pageSize }))
    if (mark !== lastLoad) return false
    isRestarting.value = false
    isFailed.value = reply === null
    if (reply) takeIn(reply)
    if (reply || !staysBusy) isLoading.value = false
    return reply !== null
  }

  function takeIn(reply: NonNullable<PageReply<Item>>) {
    const page: Partial<PageResult<Item>> = Array.isArray(reply) ? { records: reply } : reply
    const rows = page.records ?? []
    if (pageNo === 1) list.value = rows
    else list.value.push(...rows)
    pageNo += 1
    isLoaded.value = true
    total.value = page.total ?? list.value.length
    isHave.value = rows.length > 0 && list.value.length < (page.total ?? Infinity)
  }

  /** Begins again with the first page, for the first load, other filters and a pull-down alike. */
  function restart() {
    pageNo = 1
    isHave.value = true
    if (emptiesAtOnce) list.value = []
    return loadPage()
  }

  async function loadMore() {
    return isHave.value && !isLoading.value && loadPage()
  }

  /** Asks once more for the page that did not come, also where the list stays busy. */
  async function retry() {
    return isFailed.value && loadPage()
  }

  return { list, total, isLoaded, isLoading, isRestarting, isFailed, isHave, restart, loadMore, retry }
}
