/*
 * Gathers the operations around a user's own account: it registers the handlers for money,
 * published issues, benefits and venue applications, then adds profile, notice, feedback and
 * certificate handlers. Most need a signed-in user and work on that user's records; the
 * certificate query is open and finds a player by phone number.
 */
import type { FeedbackForm, getUserInfoById, MatchCertificate, UserNotice, YxsCertificate } from '@/api/me'
import { userWith } from '../../access'
import { fail, type Operations, type ReplyOf } from '../../call'
import { membership } from '../../data/clubs'
import { registerBenefit } from './benefit'
import { registerIssues } from './issues'
import { registerMoney } from './money'
import { registerVenueApplications } from './venueApplications'

export function registerMe(operations: Operations) {
  const { open, signedIn } = operations
  registerMoney(operations)
  registerIssues(operations)
  registerBenefit(operations)
  registerVenueApplications(operations)

  signedIn('GET /vorti/user/getUserInfoById', ({ data, query }): ReplyOf<typeof getUserInfoById> => {
    const { userId, nickName, avatar, phone } = userWith(query.number('userId'), data) ?? fail('用户不存在')
    // The fields are picked one by one, so the rest of the user record stays out of the reply.
    return { userId, nickName, avatar, phone }
  })

  signedIn('POST /vorti/user/updateUserBgImg', ({ user, query }): void => {
    user.bgImg = query.text('imgUrl')
  })

  signedIn('GET /vorti/user/userNotice', ({ user, data }): UserNotice => {
    const own = data.evaluations.filter(({ userId }) => userId === user.userId)
    // Likes count when they are on the user's own evaluations. Two unread likes and three unread
    // notices give a total of 5.
    const unreadLikeCount = own.flatMap(({ likes }) => likes).filter(({ isRead }) => !isRead).length
    const unread = data.notices.list.filter(({ userId, isRead }) => userId === user.userId && !isRead)
    return { totalCount: unreadLikeCount + unread.length, unreadLikeCount }
  })

  signedIn('POST /vorti/feedback/saveFeedback', ({ user, data, query }): void => {
    data.feedback.push({ ...(query.record() as FeedbackForm), userId: user.userId })
  })

  open('GET /vorti/asianTour/queryCertificate', ({ data, query }): YxsCertificate => {
    // Users without a yxsRank are passed over even when the phone number matches.
    const player = data.users.find(({ phone, yxsRank }) => yxsRank && phone === query.text('phone'))
    if (!player) return {}
    // The nickname stands in when no real name is stored.
    const { nickName, realName = nickName, yxsRank: userRank = 0 } = player
    const { clubName = '' } = data.clubs.find((club) => membership(club, player.userId)) ?? {}
    const record: MatchCertificate = {
      matchName: '亚巡赛羽毛球系列赛·杭州站',
      userName: realName,
      clubName,
      matchTime: '2026年10月17日-18日',
      matchProject: '混合双打',
    }
    // A ranked player gets both certificates, the second one carrying the rank. A negative yxsRank
    // passes the search above but yields only the one for taking part.
    return { joinCertificate: record, honorCertificate: userRank > 0 ? { ...record, userRank } : null }
  })
}
