/*
 * Handles the signed-in user's own background picture, unread counts and feedback, all read from
 * or written to the shared data directly.
 */
import type { FeedbackForm, UserNotice } from '@/api/me'
import type { Operations } from '../call'

export function registerMe({ signedIn }: Operations) {
  signedIn('POST /vorti/user/updateUserBgImg', ({ user, query }): void => {
    user.bgImg = query.text('imgUrl')
  })

  signedIn('GET /vorti/user/userNotice', ({ user, data }): UserNotice => {
    const own = data.evaluations.filter(({ userId }) => userId === user.userId)
    const unreadLikeCount = own.flatMap(({ likes }) => likes).filter(({ isRead }) => !isRead).length
    const unread = data.notices.list.filter(({ userId, isRead }) => userId === user.userId && !isRead)
    return { totalCount: unreadLikeCount + unread.length, unreadLikeCount }
  })

  signedIn('POST /vorti/feedback/saveFeedback', ({ user, data, query }): void => {
    // The userId is set after the spread, so a userId in the request cannot replace that of the
    // signed-in user.
    data.feedback.push({ ...(query.record() as FeedbackForm), userId: user.userId })
  })
}
