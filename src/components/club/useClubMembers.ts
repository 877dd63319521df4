import { type ClubMember, searchMember } from '@/api/club'
import type { Id } from '@/common/request'
import { usePagedList } from '@/libs/pagedList'

export interface MemberQuestion {
  keyword: string
  sportId: Id
  /** The standard and the direction of the order; the server has one of its own. */
  sortCate?: number
  sortWay?: number
}

export const useClubMembers = (clubId: Id, question: () => MemberQuestion) =>
  usePagedList({
    keyOf: ({ memberId }: ClubMember) => memberId,
    pageSize: 20,
    question,
    load: (paging, asked) => searchMember({ clubId, ...paging, ...asked }),
  })
