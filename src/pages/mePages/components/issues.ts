/*
 * Ties a paged list of the user's own publications to the search text and sort order that shape
 * its question. Both are refs read when the question is put, so a change shows once the list is
 * asked again.
 */
import { ref } from 'vue'
import { getUserIssue, type UserIssueItem, type UserIssueQuery } from '@/api/me'
import { onLoad } from '@/host'
import { usePagedList, withPlaces } from '@/libs/pagedList'

export const ISSUE = { post: 0, video: 1, appraisal: 2 } as const

/** What the user published of one kind, searched and sorted. */
export function useIssues(type: UserIssueQuery['type']) {
  const search = ref('')
  /** A sort code of `UserIssueQuery`. */
  const isRank = ref(2)
  const feed = usePagedList<UserIssueItem & { place: number }, Pick<UserIssueQuery, 'search' | 'isRank'>>({
    keyOf: ({ place }) => place,
    // Appraisals are asked for by kind and page alone; search and sort have no effect on them.
    question: () => (type === ISSUE.appraisal ? {} : { search: search.value, isRank: isRank.value }),
    load: async (paging, question) => withPlaces(paging, await getUserIssue({ type, ...paging, ...question })),
  })

  onLoad(feed.restart)
  return { search, isRank, feed }
}

export type Issues = ReturnType<typeof useIssues>
