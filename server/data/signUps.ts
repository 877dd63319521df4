import type { HangPerson, InsuredIdentity, RemarkAnswer, SignUpRequestParams } from '@/api/common'
import { FREE_PLAY, ID_KIND, PAY_STATUS, PAYMENT, PROMOTION } from '@/common/enums'
import { managerRole, organizingClub } from '../access'
import { type Call, fail, type SignedInCall } from '../call'
import { MINUTE } from '../time'
import { type Activity, type Entry, opensAt } from './activities'
import { type Athlete, ownerOf } from './athletics'
import { joinClub } from './clubs'
import {
  addEntry,
  entriesOf,
  groupOf,
  hasBegun,
  isCanCancel,
  isUnpaid,
  isWaiting,
  ownEntry,
  removeEntry,
} from './entries'
import { type Applicant, feeOf } from './fees'
import { premiumOf } from './insurance'
import { charge, PAY, payPlace, REFUND, refund } from './payments'
import { hasMatch, teamsOf } from './matches'
import { countPromotion } from './promotions'
import { limitsOf } from './teamMatch'
import { cents, changeWallet, PAID_BY, share } from './wallets'
import { buyPack, PACK_PRICE, packInfo, useRight } from './welfarePack'

/** One of those whom an order signs up: the user, or a friend of his. */
export type Person = Applicant & Pick<Entry, 'remarks' | 'isHitInfo'>

/** How an entry keeps the ways to pay that the sign-up page names otherwise. */
const ENTRY_CODES: Record<number, number> = { [PAY.card]: PAID_BY.card, [PAY.weChat]: PAID_BY.weChat }
const PAY_WITHIN = 15

/**
 * Signs people up. The reply is what the phone pays with, or nothing when the money is taken here. A second order
 * for the same sign-up is charged like the first: it is up to the phone that there is none.
 */
export function signUp(activity: Activity, people: Person[], isPaidByPhone: boolean, call: SignedInCall) {
  const { data, user, now, query } = call
  const { payAmount, isBuyNewCard, isUseFreePlayEquity, teamName, ...form } = query.record<SignUpRequestParams>()
  const payType = isPaidByPhone ? PAY.weChat : (form.payType ?? PAY.weChat)
  if (!people.length) fail('请添加好友')
  checkTime(activity, call)
  dropUnpaid(activity, people, call)
  people.forEach(({ groupId }, index) => checkPlace(activity, groupId, now, people.slice(0, index)))
  if (teamName) checkTeams(activity)
  checkFriends(activity, people)
  const { activityTitle: title, paymentType, isSupportFreePlay } = activity.settings
  const isPrepaid = paymentType === PAYMENT.prepaid
  const isPackBought = Boolean(isBuyNewCard) && isPrepaid
  if (isUseFreePlayEquity) {
    if (!isSupportFreePlay) fail('该活动不支持免费玩')
    if (people.some(({ friend }) => friend)) fail('免费玩权益仅限本人使用')
    if (!isPackBought && !packInfo(user.userId, data).leftCount) fail('免费玩权益不足')
  }
  const isByCard = payType === PAY.card
  const isFree = isPrepaid && isUseFreePlayEquity
  const fees = people.map((one) => (isFree ? 0 : feeOf(activity, one, isByCard, call)))
  // Who has to wait buys no insurance, and no card pays for one.
  const premium = isPrepaid && !isByCard ? premiumOf(activity, now) : 0
  const premiums = people.map(({ groupId }, index) =>
    isGroupFull(activity, groupId, people.slice(0, index)) ? 0 : premium,
  )
  const fee = cents(Math.max(0, sum(fees)))
  const amount = cents(fee + sum(premiums) + (isPackBought ? PACK_PRICE : 0))
  if (isPrepaid && Number(payAmount) !== amount) fail('报名费用已变动，请返回重新选择')
  const isOpen = isPaidByPhone && amount > 0
  // A deposit is paid by filling the wallet: what goes beyond it stays there.
  const surplus = isOpen ? cents(Number(payAmount) - amount) : 0
  if (!(surplus >= 0)) fail(`支付金额不能低于${amount}元`)
  if (!isOpen) charge(activity, amount, payType, call)

  // Neither the insurance nor the pack is paid to the organiser.
  const shares = share(fee, fees)
  const entries: Entry[] = []
  const onPaid = () => {
    if (isPackBought) buyPack(user.userId, order.payType === PAID_BY.wallet, data)
    if (isUseFreePlayEquity) useRight(entries[0]!, groupOf(activity, people[0]?.groupId).applyAmount, data)
    if (paymentType !== PAYMENT.offline) {
      entries.forEach((entry, index) => payPlace(activity, entry, order.payType, data.now(), shares[index]))
    }
    if (surplus) changeWallet(user, surplus, { cateName: '钱包充值', payType: PAID_BY.weChat }, now)
    countPromotion(PROMOTION.activity, [activity.activityId], 'applyCount', { data, now: data.now() })
    sendReminder(activity, call)
  }
  const order = data.orders.create({
    userId: user.userId,
    activityId: activity.activityId,
    title,
    amount: cents(amount + surplus),
    minutes: PAY_WITHIN,
    payType: ENTRY_CODES[payType] ?? payType,
    onPaid,
  })
  const common = {
    payStatus: PAY_STATUS.unpaid,
    payType: isUseFreePlayEquity ? FREE_PLAY : order.payType,
    orderSn: order.orderSn,
    createdAt: now,
    expiresAt: isOpen ? now + PAY_WITHIN * MINUTE : undefined,
  }
  people.forEach(({ athlete: _, ...one }, index) => {
    const own = { payAmount: shares[index]!, premium: premiums[index], isBoughtInsure: premiums[index] ? 1 : 0 }
    entries.push(takePlace(activity, { ...one, ...common, ...own }))
  })
  if (teamName) foundTeam(activity, teamName, entries)
  if (people.some(({ friend }) => !friend)) joinOrganizer(activity, call)
  rememberFriends(people, call)
  if (isOpen) return data.orders.payment(order)
  data.orders.settle(order.orderSn)
}

/** The form may have stood open for long. Managers may still put things right. */
function checkTime(activity: Activity, call: SignedInCall) {
  if (managerRole(activity, call)) return
  if (opensAt(activity) > call.now) fail('活动暂未开启报名，请耐心等待')
  if (activity.end <= call.now) fail('活动已结束不可操作')
}

/** What the organiser tells everybody who has signed up. */
function sendReminder({ settings }: Activity, { data, user, now }: SignedInCall) {
  const { reminderAfterText: msg, reminderAfterImgUrl: imgUrl } = settings
  if (!msg && !imgUrl) return
  data.notices.list.unshift({ userId: user.userId, msg: msg ?? '', imgUrl: imgUrl ?? '', time: now, isRead: false })
}

/** The captain of a new team. It stands as long as his sign-up. */
function foundTeam({ match }: Activity, name: string, entries: Entry[]) {
  const captain = entries.find(({ friend }) => !friend)
  if (!match || !captain) return
  const members = [{ entryId: captain.id, role: 1, bib: '' }]
  match.teams.push({ id: ++match.lastId, name, logo: '', members })
}

function rememberFriends(people: Person[], { data }: SignedInCall) {
  for (const { userId, friend } of people) {
    if (!friend) continue
    const { nickname: nickName, sex, level: sportLevel } = friend
    data.friendHistory.add(userId, { nickName, sex, sportLevel })
  }
}

/** Gives back the places that an order keeps while nobody has paid it. */
export function withdrawOrder(orderSn: string, { data }: SignedInCall) {
  if (data.orders.find(orderSn)?.state !== 'open') return
  data.orders.withdraw(orderSn)
  for (const activity of data.activities) {
    activity.entries = activity.entries.filter((entry) => entry.orderSn !== orderSn)
  }
}

/** Gives a place up. The organiser may take it from somebody at any time; once it is over, the money stays. */
export function leave(activity: Activity, entry: Entry, call: SignedInCall, isRefunded = true) {
  if (isUnpaid(entry) && entry.orderSn) return withdrawOrder(entry.orderSn, call)
  if (!managerRole(activity, call) && !isCanCancel(activity, entry, call.now)) fail('已过取消报名时间')
  const ownReason = entry.friend ? REFUND.friendLeaving : REFUND.leaving
  const isPaidBack = isRefunded && call.now < activity.end
  if (isPaidBack) refund(activity, entry, entry.userId === call.user.userId ? ownReason : REFUND.removed, call)
  removeEntry(activity, entry, call.now)
}

/** Whoever still waits when it begins has waited in vain: he gets his money back, and has not played. */
export function endWaiting(activity: Activity, moment: Pick<Call, 'data' | 'now'>) {
  if (moment.now < activity.start || hasBegun(activity)) return
  for (const entry of activity.entries.filter((one) => isWaiting(activity, one)).reverse()) {
    if (isUnpaid(entry)) moment.data.orders.withdraw(entry.orderSn)
    refund(activity, entry, REFUND.inVain, moment)
    activity.entries = activity.entries.filter((one) => one !== entry)
  }
  activity.begunAt = activity.start
}

/** Whoever has not paid yet starts again, with the friends whom he brings: the order before cannot be paid any more. */
function dropUnpaid(activity: Activity, people: Person[], { user, data }: SignedInCall) {
  const isWithSigner = people.some(({ friend }) => !friend)
  activity.entries = activity.entries.filter((entry) => {
    if (!isUnpaid(entry) || entry.userId !== user.userId || !(entry.friend || isWithSigner)) return true
    data.orders.withdraw(entry.orderSn)
    return false
  })
}

/** Nobody waits for a place any more once it has begun. */
export const isQueueOpen = ({ settings, start }: Activity, now: number) => Boolean(settings.isAllowQueue) && now < start

/** `others` are signed up with him, before him. */
export function checkPlace(activity: Activity, groupId: number, now: number, others: Pick<Entry, 'groupId'>[] = []) {
  if (activity.competition) fail('请在比赛页面报名')
  if (activity.activityStatus) fail('该活动已停止报名')
  if (!activity.groups.some((group) => group.groupId === groupId)) fail('请选择分组！')
  if (isGroupFull(activity, groupId, others) && !isQueueOpen(activity, now)) fail('当前分组成员已满，无法报名！')
}

/** Of two captains who want to found the last team one is too late. */
function checkTeams(activity: Activity) {
  if (hasMatch(activity) && teamsOf(activity).length >= limitsOf(activity.match).maxTeamCount) {
    fail('当前队伍数已满，无法创建队伍')
  }
}

/** Who will have to wait himself brings nobody. */
function checkFriends(activity: Activity, people: Person[]) {
  const signer = people.find(({ friend }) => !friend)
  if (!signer || people.length === 1 || ownEntry(activity, signer.userId)) return
  if (isGroupFull(activity, signer.groupId)) fail('您当前为替补，不可挂人！')
}

function isGroupFull(activity: Activity, groupId: number, others: Pick<Entry, 'groupId'>[] = []) {
  const taken = entriesOf(activity, groupId).length + others.filter((one) => one.groupId === groupId).length
  return taken >= groupOf(activity, groupId).needMemberNum
}

/** Whoever has not paid yet starts again; a member stays where he is. */
export function takePlace(activity: Activity, entry: Omit<Entry, 'id'>) {
  const earlier = entry.friend ? undefined : ownEntry(activity, entry.userId)
  if (earlier?.payStatus === 1) return earlier
  activity.entries = activity.entries.filter((one) => one !== earlier)
  return addEntry(activity, entry)
}

/** Signing up joins the club, too, where it is open to everybody. */
function joinOrganizer(activity: Activity, { data, user, now }: SignedInCall) {
  const club = organizingClub(activity, data)
  if (club?.isAutoJoin) joinClub(club, user.userId, now)
}

export function isByWeChat({ settings }: Activity, { query }: Call) {
  return settings.paymentType === 2 && query.number('payType') === PAY.weChat
}

/** Whom the sign-up form is about: the user himself, and his friends. */
export function signer({ user, query }: SignedInCall): Person {
  const form = query.record<SignUpRequestParams>()
  const { groupId, isHitInfo, memberRemarkList, trackActMemberProjectDoList } = form
  const { cardType, realName, idNumber, birthday, xbSex } = form
  // The next form starts with them.
  if (realName) user.realName = realName
  if (idNumber) Object.assign(user, { cardType, idNumber, birthday, xbSex })
  const projects = trackActMemberProjectDoList?.map(({ sysProjectName }) => sysProjectName)
  return {
    userId: user.userId,
    groupId: groupIdOf(groupId),
    isHitInfo,
    remarks: answers(memberRemarkList),
    ...(projects?.length && { projects, athlete: athleteOf(form) }),
  }
}

/** A resident card tells all of it: a birthday that comes beside one is that of the profile. */
function athleteOf({ cardType, birthday, xbSex, idNumber = '' }: InsuredIdentity): Athlete {
  if (cardType !== ID_KIND.passport) return ownerOf(idNumber)
  return { birthday: birthday || fail('请选择出生日期'), sex: xbSex ?? fail('请选择性别') }
}

export function friends({ user, query }: SignedInCall): Person[] {
  const { hangPeopleDetails = [] } = query.record<SignUpRequestParams>()
  return hangPeopleDetails.map((friend: HangPerson) => {
    const { groupId, memberRemarkList, nick_name: nickname, sex, level, realName: realname } = friend
    const { cardType, idNumber, birthday, xbSex } = friend
    return {
      userId: user.userId,
      groupId: groupIdOf(groupId),
      remarks: answers(memberRemarkList),
      friend: { nickname, sex, level, realname, cardType, idNumber, birthday, xbSex },
    }
  })
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)
const groupIdOf = (id: unknown) => Number(id) || fail('请选择分组！')
const answers = (list: RemarkAnswer[] = []) => list.map(({ key, value }) => ({ key, value }))
