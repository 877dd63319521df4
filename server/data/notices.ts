/*
 * Builds the join requests and notices that one club owner starts with, all dated back from `now`,
 * so the samples keep their age whenever they are made.
 */
import { DAY, HOUR } from '../time'
import { type Club, membership } from './clubs'
import type { User } from './users'

/** Who asks to join a club; gone once its owner has answered. */
interface JoinRequest {
  id: number
  clubId: number
  userId: number
  remark: string
  time: number
}

/** What the platform lets a user know. */
interface Notice {
  userId: number
  msg: string
  imgUrl?: string
  time: number
  isRead: boolean
}

const OWNER = 7
const REMARKS = ['周末都有空，水平 3.5 左右。', '朋友推荐来的。\n平时下班后打球，希望认识更多球友！', '']
const MESSAGES = ['您加入俱乐部【飞羽俱乐部】的申请已通过', '您加入俱乐部【北山羽毛球社】的申请未通过']

export function createNotices(clubs: Club[], users: User[], now: number) {
  const club = clubs.find(({ ownerId }) => ownerId === OWNER)!
  // Members and users without a nickname drop out. At least three must remain, since each remark
  // takes the stranger at its own index.
  const strangers = users.filter(({ userId, nickName }) => nickName && !membership(club, userId))
  return {
    joinRequests: REMARKS.map((remark, index): JoinRequest => {
      return {
        id: index + 1,
        clubId: club.id,
        userId: strangers[index]!.userId,
        remark,
        time: now - (index + 2) * HOUR,
      }
    }),
    list: MESSAGES.map((msg, index): Notice => {
      // The first is 3 days old and unread, the second 4 days old and read.
      return { userId: OWNER, msg, time: now - (index + 3) * DAY, isRead: index > 0 }
    }),
  }
}
