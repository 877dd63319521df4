/*
 * Takes a request to join a club from the application to the answer. The application stays in the
 * shared joinRequests until the owner of the club decides; the audit then removes it and leaves
 * its author a notice, which he finds in his own list. A request is thus there only while it is
 * open, and auditing it a second time fails.
 */
import type { JoinClubRequest, UserNotifyMsg } from '@/api/club'
import { clubOf, clubWith, userWith } from '../../access'
import { fail, type Operations } from '../../call'
import { joinClub, membership } from '../../data/clubs'
import { dateTimeText } from '../../time'

const AGREED = 1

/** Requests to join a club, and what their authors hear of them. */
export function registerRequests({ signedIn }: Operations) {
  signedIn('GET /vorti/joinClub/list', ({ user, data }): JoinClubRequest[] =>
    data.notices.joinRequests
      .filter(({ clubId }) => clubWith(clubId, data)?.ownerId === user.userId)
      .map(({ id, clubId, userId, remark, time }): JoinClubRequest => {
        const { avatar, nickName, sex } = userWith(userId, data)!
        // The filter above has already found this club by its owner, so it exists.
        const { clubName } = clubWith(clubId, data)!
        return { id, avatar, nickName, sex, clubName, remark, createTime: dateTimeText(time) }
      }),
  )

  // Who asks again gives another reason.
  signedIn('POST /vorti/joinClub/apply', (call): void => {
    const { user, data, query, now } = call
    const club = clubOf(call)
    const { userId } = user
    if (membership(club, userId)) fail('您已加入该俱乐部')
    const { joinRequests } = data.notices
    const request = { clubId: club.id, userId, remark: query.text('remark'), time: now }
    const known = joinRequests.find((one) => one.clubId === club.id && one.userId === userId)
    // A repeated request overwrites the old one in place and keeps its id, so a user has one
    // request for a club. A new one gets the highest id plus one: after 3 and 7 comes 8, and the
    // added 0 makes the first id 1.
    if (known) Object.assign(known, request)
    else joinRequests.unshift({ id: Math.max(0, ...joinRequests.map(({ id }) => id)) + 1, ...request })
  })

  signedIn('POST /vorti/joinClub/audit', ({ user, data, query, now }): void => {
    const { notices } = data
    const request = notices.joinRequests.find(({ id }) => id === query.number('id')) ?? fail('该申请已处理')
    const club = clubWith(request.clubId, data) ?? fail('俱乐部不存在')
    if (club.ownerId !== user.userId) fail('没有权限')
    // Any other auditStatus, a missing one included, is a refusal.
    const isAgreed = query.number('auditStatus') === AGREED
    if (isAgreed) joinClub(club, request.userId, now)
    // Puts a new array in place of the old, so joinRequests must be read from notices again after
    // this.
    notices.joinRequests = notices.joinRequests.filter((other) => other !== request)
    const msg = `您加入俱乐部【${club.clubName}】的申请${isAgreed ? '已通过' : '未通过'}`
    notices.list.unshift({ userId: request.userId, msg, time: now, isRead: false })
  })

  signedIn('GET /vorti/userNotifyMsg/list', ({ user, data }): UserNotifyMsg[] =>
    data.notices.list
      .filter(({ userId }) => userId === user.userId)
      .map(({ msg, imgUrl, time }): UserNotifyMsg => ({ msg, imgUrl, createTime: dateTimeText(time) })),
  )

  signedIn('POST /vorti/userNotifyMsg/updateRead', ({ user, data }): void => {
    // Marks all of the user's notices at once. Those of others keep their value, since ||= assigns
    // only to unread ones and gives them false again.
    for (const notice of data.notices.list) notice.isRead ||= notice.userId === user.userId
  })
}
