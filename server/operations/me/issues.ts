/*
 * Lists what the signed-in user published, one type at a time, filtered by a search text, then
 * sorted and cut into pages.
 */
import type { UserIssueItem } from '@/api/me'
import type { PageResult } from '@/common/request'
import { type Operations, pageOf } from '../../call'
import type { Issue } from '../../data/issues'
import { dateText, dateTimeText } from '../../time'

/** What a user published. */
export function registerIssues({ signedIn }: Operations) {
  signedIn('GET /vorti/user/getUserIssue', ({ user, data, query }): PageResult<UserIssueItem> => {
    const found = data.issues.filter(
      ({ userId, type, articleName }) =>
        userId === user.userId && type === query.number('type') && articleName.includes(query.text('search').trim()),
    )
    // Sorting has to precede paging, or each page would be ordered only within itself. Without
    // isRank the newest come first. The orders are declared further down, which works because they
    // are read when a request arrives, after the module has loaded.
    const sorted = found.toSorted(ISSUE_ORDERS[query.number('isRank') ?? 2])
    return pageOf(
      sorted.map(({ time, picture, ...issue }): UserIssueItem => ({
        ...issue,
        avatar: user.avatar,
        nickName: user.nickName,
        createTime: dateTimeText(time),
        createTimeStr: dateText(time),
        picture,
        videoTumb: picture,
        authenticate: `LY${time}`,
      })),
      query,
    )
  })
}

/** By the codes of the tabs: by likes, and by time. */
const ISSUE_ORDERS = [
  (a: Issue, b: Issue) => a.likeCount - b.likeCount,
  (a: Issue, b: Issue) => b.likeCount - a.likeCount,
  (a: Issue, b: Issue) => b.time - a.time,
  (a: Issue, b: Issue) => a.time - b.time,
]
