/*
 * Records who invited whom and pays the inviters when a listing pays. There are two kinds of
 * binding: one ties a user to who brought him to the coach zone, the other to who won him as a
 * promoter. `bind` writes them and `payRebates` follows them, first the one kind from the payer,
 * then the other from his inviter. A payment leaves frozen earnings for the wallet and rebate
 * records, from which the income and the record pages are read.
 */
import type { BindReply, getPersonalPromotion, InvitedFriend, RebateRecord } from '@/api/coach'
import { COACH_OWNER, INVITATION } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { ownerKind, userWith } from '../../access'
import { type Call, fail, type Operations, pageOf, type ReplyOf, type SignedInCall } from '../../call'
import type { Coach, Institution } from '../../data/coaches'
import { CYCLE, FROZEN } from '../../data/earnings'
import type { Binding } from '../../data/invitations'
import { cents } from '../../data/wallets'
import { dateTimeText } from '../../time'

/** What a payment brings: to who invited the payer, and to who had invited that one. */
const SHARE = 0.1
/**
 * Applied to the whole payment, not to the inviter's part: of 1000 the inviter gets 100 and the
 * promoter 50.
 */
const FRIENDS_SHARE = 0.05

/** Users bring coaches, institutions and clubs to the platform, and earn by it. */
export function registerInvitations({ signedIn }: Operations) {
  signedIn('GET /vorti/coachPromotion/bindFriend', (call): BindReply =>
    bind(call, INVITATION.promotion, call.query.number('parentPromotionUserId')),
  )
  signedIn('GET /vorti/coachPromotion/bindCustomer', (call): BindReply =>
    bind(call, INVITATION.coachZone, call.query.number('parentInvitationUserId')),
  )

  /** Everybody's code is his number. */
  signedIn('GET /vorti/coachPromotion/produceCode', (): void => {})

  signedIn('GET /vorti/coachPromotion/getPersonalPromotion', (call): ReplyOf<typeof getPersonalPromotion> => ({
    totalIncome: cents(rebatesOf(call).reduce((sum, { rebateAmount }) => sum + rebateAmount, 0)),
    userPromotionCount: friendsOf(call).length,
  }))

  signedIn('GET /vorti/coachPromotion/myInvitation', (call): PageResult<InvitedFriend> =>
    pageOf(
      friendsOf(call).map(({ userId, time }): InvitedFriend => {
        // An inviter's list keeps the entry of a user who is no longer found, with empty texts for
        // name and picture.
        const { nickName = '', avatar = '' } = userWith(userId, call.data) ?? {}
        return { nickName, avatar, createTime: dateTimeText(time) }
      }),
      call.query,
    ),
  )

  signedIn('GET /vorti/coachPromotion/promotionRecord', (call): PageResult<RebateRecord> => {
    const isOfFriends = call.query.flag('type')
    // A rebate has a `parentName` when it was earned through a friend's invitation, so this tells
    // earnings through friends from one's own.
    const found = rebatesOf(call).filter(({ parentName }) => Boolean(parentName) === isOfFriends)
    // The receiver's id is left out, and the time goes out as text.
    return pageOf(
      found.map(({ userId: _, time, ...rebate }): RebateRecord => ({ ...rebate, operationTime: dateTimeText(time) })),
      call.query,
    )
  })
}

const rebatesOf = ({ data, user }: SignedInCall) =>
  data.rebates.filter(({ userId }) => userId === user.userId).toSorted((a, b) => b.time - a.time)

const friendsOf = ({ data, user }: SignedInCall) =>
  data.bindings
    .filter(({ kind, inviterId }) => kind === INVITATION.promotion && inviterId === user.userId)
    .toSorted((a, b) => b.time - a.time)

/**
 * The kind is part of the search, so one user may have a different inviter for each kind.
 */
const inviterOf = (userId: number, wanted: Binding['kind'], data: Call['data']) =>
  userWith(data.bindings.find((one) => one.kind === wanted && one.userId === userId)?.inviterId, data)

/** Who has followed one invitation can't follow another of its kind. */
function bind({ data, user, now }: SignedInCall, kind: Binding['kind'], inviterId?: number): BindReply {
  const inviter = userWith(inviterId, data) ?? fail('邀请人不存在')
  // This compares objects, so it relies on `userWith` and the call giving the same one for the
  // same user.
  if (inviter === user) fail('不能接受自己的邀请')
  const known = inviterOf(user.userId, kind, data)
  if (!known) data.bindings.push({ kind, userId: user.userId, inviterId: inviter.userId, time: now })
  // The first binding stands. Code 1 means that this inviter is the bound one, now or already
  // before; code 2 means that another was there first. The name is that of the inviter in the link
  // in both cases.
  return { code: known && known !== inviter ? 2 : 1, inviteName: inviter.nickName }
}

/** Those who brought the payer earn their parts. */
export function payRebates(
  data: Call['data'],
  listing: Coach | Institution,
  orderType: RebateRecord['orderType'],
  payAmount: number,
) {
  // Without an inviter in the coach zone nobody earns, even if the payer was won as a promoter.
  const inviter = inviterOf(listing.userId, INVITATION.coachZone, data)
  if (!inviter) return
  const promoter = inviterOf(inviter.userId, INVITATION.promotion, data)
  const time = data.now()
  // Writes both sides of a rebate with the same amount, rounded by `cents`: the earning, held
  // until one `CYCLE` has passed, and the record shown in the lists.
  const pay = (user: typeof inviter, share: number, parentName?: string) => {
    const rebateAmount = cents(payAmount * share)
    data.earnings.push({
      userId: user.userId,
      type: FROZEN.invitation,
      amount: rebateAmount,
      until: time + CYCLE,
      reason: '提现周期为T+3',
      cause: { cateName: '推广返利' },
    })
    data.rebates.push({
      ...partyOf(listing),
      userId: user.userId,
      parentName,
      orderType,
      payAmount,
      rebateAmount,
      time,
    })
  }
  // No parent is named for the direct inviter, which is what files this rebate under his own
  // invitations.
  pay(inviter, SHARE)
  // Two who have invited each other do not pay themselves.
  if (promoter && promoter.userId !== listing.userId) pay(promoter, FRIENDS_SHARE, inviter.nickName)
}

/**
 * Copies name and picture into the record, so it keeps what was true at the time of payment.
 * Institutions and clubs have no sex and get 0.
 */
function partyOf(listing: Coach | Institution): Pick<RebateRecord, 'name' | 'avatar' | 'sex' | 'type'> {
  if ('institutionImg' in listing) {
    const { institutionName, clubName = '', institutionImg: avatar } = listing
    return { name: institutionName ?? clubName, avatar, sex: 0, type: ownerKind(listing) }
  }
  const { nickName, realName = '', avatar = '', sex = 0 } = listing
  return { name: nickName ?? realName, avatar, sex, type: COACH_OWNER.coach }
}
