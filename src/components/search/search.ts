import { ref, shallowRef } from 'vue'
import { type Done, type Id, type ListReply, type Paging, type PageResult, listOf } from '@/common/request'
import { onLoad, usePageWindow } from '@/host'
import { usePagedList } from '@/libs/pagedList'
import { usePage } from '@/libs/page'
import { replyOf } from '@/libs/request'

interface SearchOptions<Row> {
  find: (keyWord: string, page: Required<Paging>) => Promise<PageResult<Row> | ListReply<Row> | null>
  /** The words that the user searched for, where the server keeps them. */
  history?: {
    load: () => Promise<ListReply<{ keyWord: string }> | null>
    clear: () => Promise<Done | null>
  }
  pageSize?: number
  keyOf: (row: Row) => Id
  /** The rows stay until those of the next search arrive. */
  keepsRows?: boolean
}

export type Search<Row> = ReturnType<typeof useSearch<Row>>

/** A search page: opens with everything there is, and searches when the user says so. */
export function useSearch<Row>({ find, history, pageSize = 15, keyOf, keepsRows = false }: SearchOptions<Row>) {
  const page = usePage()
  const pageWindow = usePageWindow()
  const keyWord = ref('')
  const searchRecord = shallowRef<{ keyWord: string }[]>([])

  const feed = usePagedList<Row, string>({
    pageSize,
    keyOf,
    emptiesAtOnce: !keepsRows,
    staysBusy: true,
    question: () => keyWord.value,
    load: (paging, word) => page.wait(find(word, paging)),
  })

  async function fetchRecord() {
    const reply = history && (await replyOf(history.load()))
    if (reply) searchRecord.value = listOf(reply)
  }

  async function search(word = keyWord.value) {
    keyWord.value = word
    void pageWindow.scrollTo(0)
    if (await feed.restart()) void fetchRecord()
  }

  /** Whether the server did it. */
  async function clearRecord() {
    const reply = history && (await page.wait(history.clear()))
    if (reply) searchRecord.value = []
    return Boolean(reply)
  }

  onLoad(() => {
    void feed.restart()
    void fetchRecord()
  })

  return { keyWord, searchRecord, feed, search, clearRecord }
}
