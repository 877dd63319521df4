import { computed, ref } from 'vue'
import { type Done, type Id, type ListReply, type Paging, type PageResult, listOf } from '@/common/request'
import { onLoad } from '@/host'
import { usePagedList } from '@/libs/pagedList'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'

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
  const keyWord = ref('')

  const feed = usePagedList<Row, string>({
    pageSize,
    keyOf,
    emptiesAtOnce: !keepsRows,
    hasMask: true,
    question: () => keyWord.value,
    async load(paging, word) {
      const reply = await find(word, paging)
      // The server keeps what it was asked for.
      if (paging.pageNo === 1 && word) void words.reload()
      return reply
    },
  })

  const words = useRecord<ListReply<{ keyWord: string }>>(async () => history?.load() ?? [])
  const searchRecord = computed(() => listOf(words.record.value))

  function search(word = keyWord.value) {
    keyWord.value = word
    void feed.restart()
  }

  /** Whether the server did it. */
  async function clearRecord() {
    const reply = history && (await page.wait(history.clear()))
    if (reply) words.record.value = []
    return Boolean(reply)
  }

  onLoad(() => {
    void words.reload()
    void feed.restart()
  })

  return { keyWord, searchRecord, feed, search, clearRecord }
}
