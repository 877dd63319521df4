/*
 * Words an invitation for its different readers: the inviter himself, somebody whose opening of it
 * was answered with a `BindReply`, and the reader of a letter signed with a nickname. The kind
 * picks the words, and `isBinding` parts the kinds of the coaches' zone from the others.
 */
import type { BindReply } from '@/api/coach'
import type { UserInfo } from '@/api/user'
import { type Code, INVITATION } from '@/common/enums'

export type Kind = Code<typeof INVITATION>

const TAKEN = 2
const GREETING = '将会有更多的小伙伴在朗跃一起挥洒汗水，收获友谊～'
const COACH_ZONE = '教练或机构入驻朗跃「找教练」专区，将获取百万曝光，引流精准用户，让更多学员找到您。'
const ORGANISING =
  '朗跃免费提供俱乐部日常的活动管理工具，还有更多附加服务包括：活动通知、活动影集、运动保险、运动级别、活动日历、接龙工具、账单管理、会员管理、比赛记录等。 更多功能还在路上，欢迎提供建议，一起建设朗跃~'

/** They lead to the coaches' zone, and bind whoever opens them. */
export const isBinding = (kind: Kind) => kind === INVITATION.promotion || kind === INVITATION.coachZone

export const advantageOf = (kind: Kind) => (isBinding(kind) ? COACH_ZONE : ORGANISING)

/**
 * Promotion is the one exception; the remaining kinds share the other word, binding or not.
 */
const nameOf = (kind: Kind) => (kind === INVITATION.promotion ? '推广' : '入驻')

export interface Letter {
  title: string
  text: string
  /** Somebody else's invitation was followed before. */
  isTaken?: boolean
}

/** What the inviter reads himself. */
export const ownLetter = (kind: Kind): Letter => ({
  title: isBinding(kind) ? `${nameOf(kind)}邀请函已发出` : '邀请函已发出～',
  text: GREETING,
})

export function boundLetter(kind: Kind, { code, inviteName = '' }: BindReply): Letter {
  const name = nameOf(kind)
  // The code is looked at before the kind's own text: an invitation that came too late names no
  // inviter and sets `isTaken`.
  if (code === TAKEN) {
    return { title: `已收到${name}邀请函`, text: `您已收到过其他人的${name}邀请啦`, isTaken: true }
  }
  const text =
    kind === INVITATION.promotion ? '邀请你和他一起，邀请更多人入驻朗跃「找教练」' : '邀请你入驻朗跃「找教练」'
  return { title: `${inviteName}向您发出${name}邀请函`, text }
}

/**
 * Only a venue's letter speaks of a shop; any other kind speaks of a club. Without a nickname the
 * title is empty.
 */
export const personalLetter = (kind: Kind, { nickName = '' }: Partial<UserInfo>): Letter => ({
  title: nickName,
  text: `${nickName}邀请你的${kind === INVITATION.venue ? '门店' : '俱乐部'}入驻朗跃，和全国的小伙伴一起在场地挥洒汗水，收获友谊~~`,
})
