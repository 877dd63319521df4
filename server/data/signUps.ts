import type { HangPerson, RemarkAnswer, SignUpRequestParams } from '@/api/common'
import { PAY_STATUS } from '@/common/enums'
import { managerRole, organizingClub, userWith } from '../access'
import { type Call, fail, type SignedInCall } from '../call'
import { dateText, MINUTE, momentOf } from '../time'
import type { Activity, Entry } from './activities'
import { joinClub } from './clubs'
import { addEntry, entriesOf, groupOf, isCanCancel, ownEntry, removeEntry } from './entries'
import { charge, PAY, refund } from './payments'
import { cents, changeWallet, PAID_BY } from './wallets'
import { buyPack, packInfo, useRight } from './welfarePack'

/** One of those whom an order signs up: the user, or a friend of his. */
export type Person = Pick<Entry, 'groupId' | 'userId' | 'friend' | 'remarks' | 'isHitInfo' | 'projects'>

/** How an entry keeps the ways to pay that the sign-up page names otherwise. */
const ENTRY_CODES: Record<number, number> = { [PAY.card]: 1, [PAY.weChat]: 0 }
const FREE_PLAY = 5
const PAY_WITHIN = 15

/** Members can buy the insurance until half past eleven of the evening before. */
export function isInsuranceOffered({ settings, start }: Activity, now: number) {
  return Boolean(settings.isBuyInsure) && now < momentOf(dateText(start)) - 30 * MINUTE
}

/**
 * Signs people up. The reply is what the phone pays with, or nothing when the money is taken here. A second order
 * for the same sign-up is charged like the first: it is up to the phone that there is none.
 */
export function signUp(activity: Activity, people: Person[], isPaidByPhone: boolean, call: SignedInCall) {
  const { data, user, now, query } = call
  const form = query.record<SignUpRequestParams>()
  const { payAmount, isUseFreePlayEquity } = form
  const payType = isPaidByPhone ? PAY.weChat : (form.payType ?? PAY.weChat)
  dropUnpaid(activity, people, user.userId)
  for (const { groupId } of people) checkPlace(activity, groupId)
  checkFriends(activity, people)
  if (isUseFreePlayEquity && !form.isBuyNewCard && !packInfo(user.userId, data).leftCount) fail('免费玩权益不足')
  const { activityTitle: title, paymentType } = activity.settings
  const amount = paymentType === 2 ? Number(payAmount) : depositOf(activity, people, call)
  const isOpen = isPaidByPhone && amount > 0
  // A deposit is paid by filling the wallet: what goes beyond it stays there.
  const surplus = isOpen ? cents(Number(payAmount) - amount) : 0
  if (surplus < 0) fail(`支付金额不能低于${amount}元`)
  if (!isOpen) charge(activity, amount, payType, call)

  const entries: Entry[] = []
  const onPaid = () => {
    entries.forEach((entry) => (entry.payStatus = paymentType === 0 ? 0 : 1))
    if (form.isBuyNewCard) buyPack(user.userId, data)
    if (isUseFreePlayEquity) useRight(user.userId, groupOf(activity, people[0]?.groupId).applyAmount, data)
    const { reminderAfterText, reminderAfterImgUrl } = activity.settings
    if (reminderAfterText || reminderAfterImgUrl) {
      const [msg, imgUrl] = [reminderAfterText ?? '', reminderAfterImgUrl ?? '']
      data.notices.list.unshift({ userId: user.userId, msg, imgUrl, time: now, isRead: false })
    }
    if (surplus) changeWallet(user, surplus, { cateName: '钱包充值', payType: PAID_BY.weChat }, now)
  }
  const order = data.orders.create({
    userId: user.userId,
    title,
    amount: cents(amount + surplus),
    minutes: PAY_WITHIN,
    onPaid,
  })
  const code = isUseFreePlayEquity ? FREE_PLAY : payType
  const common = {
    payStatus: PAY_STATUS.unpaid,
    payType: ENTRY_CODES[code] ?? code,
    payAmount: cents(amount / people.length),
    orderSn: order.orderSn,
    createdAt: now,
    expiresAt: isOpen ? now + PAY_WITHIN * MINUTE : undefined,
    isBoughtInsure: isInsuranceOffered(activity, now) && code !== PAY.card ? 1 : 0,
  }
  entries.push(...people.map((person) => takePlace(activity, { ...person, ...common })))
  if (form.teamName) foundTeam(activity, form.teamName, entries)
  rememberFriends(people, call)
  if (isOpen) return data.orders.payment(order)
  data.orders.settle(order.orderSn)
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
  data.orders.settle(orderSn, false)
  for (const activity of data.activities) {
    activity.entries = activity.entries.filter((entry) => entry.orderSn !== orderSn)
  }
}

/** Gives a place up. The organiser may take it from somebody at any time. */
export function leave(activity: Activity, entry: Entry, call: SignedInCall, isRefunded = true) {
  if (entry.payStatus !== 1 && entry.orderSn) return withdrawOrder(entry.orderSn, call)
  if (!managerRole(activity, call) && !isCanCancel(activity, entry, call.now)) fail('已过取消报名时间')
  if (isRefunded) refund(activity, entry, call)
  removeEntry(activity, entry, call.now)
}

/** Whoever has not paid yet starts again, with the friends whom he brings. */
function dropUnpaid(activity: Activity, people: Person[], userId: number) {
  const isWithSigner = people.some(({ friend }) => !friend)
  activity.entries = activity.entries.filter((entry) => {
    const isUnpaid = entry.payStatus === 0 && entry.expiresAt !== undefined
    return !isUnpaid || entry.userId !== userId || !(entry.friend || isWithSigner)
  })
}

export function checkPlace(activity: Activity, groupId: number) {
  if (activity.activityStatus) fail('该活动已停止报名')
  if (isGroupFull(activity, groupId) && !activity.settings.isAllowQueue) fail('当前分组成员已满，无法报名！')
}

/** Who will have to wait himself brings nobody. */
function checkFriends(activity: Activity, people: Person[]) {
  const signer = people.find(({ friend }) => !friend)
  if (!signer || people.length === 1 || ownEntry(activity, signer.userId)) return
  if (isGroupFull(activity, signer.groupId)) fail('您当前为替补，不可挂人！')
}

function isGroupFull(activity: Activity, groupId: number) {
  return entriesOf(activity, groupId).length >= groupOf(activity, groupId).needMemberNum
}

/** What is held until the activity is settled: a deposit for each, or the fees. */
function depositOf({ settings, groups }: Activity, people: Person[], { data }: SignedInCall) {
  const { paymentType, bond, isFemaleDiscount, femaleDiscountAmount } = settings
  if (paymentType !== 3) return paymentType === 1 ? cents((bond ?? 0) * people.length) : 0
  const fees = people.map(({ groupId, userId, friend }) => {
    const sex = friend?.sex ?? userWith(userId, data)?.sex
    const discount = isFemaleDiscount && sex === 0 ? (femaleDiscountAmount ?? 0) : 0
    return (groups.find((group) => group.groupId === groupId)?.applyAmount ?? 0) - discount
  })
  return cents(fees.reduce((sum, fee) => sum + fee, 0))
}

/** Whoever has not paid yet starts again; a member stays where he is. */
export function takePlace(activity: Activity, entry: Omit<Entry, 'id'>) {
  const earlier = entry.friend ? undefined : ownEntry(activity, entry.userId)
  if (earlier?.payStatus === 1) return earlier
  activity.entries = activity.entries.filter((one) => one !== earlier)
  return addEntry(activity, entry)
}

/** Signing up joins the club, too, where it is open to everybody. */
export function joinOrganizer(activity: Activity, { data, user, now }: SignedInCall) {
  const club = organizingClub(activity, data)
  if (club?.isAutoJoin) joinClub(club, user.userId, now)
}

export function isByWeChat({ settings }: Activity, { query }: Call) {
  return settings.paymentType === 2 && query.number('payType') === PAY.weChat
}

/** Whom the sign-up form is about: the user himself, and his friends. */
export function signer({ user, query }: SignedInCall): Person {
  const { groupId, isHitInfo, memberRemarkList, realName, idNumber, trackActMemberProjectDoList } =
    query.record<SignUpRequestParams>()
  // The next form starts with them.
  if (realName) user.realName = realName
  if (idNumber) user.idNumber = idNumber
  const projects = trackActMemberProjectDoList?.map(({ sysProjectName }) => sysProjectName)
  return {
    userId: user.userId,
    groupId: groupIdOf(groupId),
    isHitInfo,
    remarks: answers(memberRemarkList),
    projects: projects?.length ? projects : undefined,
  }
}

export function friends({ user, query }: SignedInCall): Person[] {
  const { hangPeopleDetails = [] } = query.record<SignUpRequestParams>()
  return hangPeopleDetails.map((friend: HangPerson) => {
    const { groupId, memberRemarkList, nick_name: nickname, sex, level, realName: realname, idNumber } = friend
    return {
      userId: user.userId,
      groupId: groupIdOf(groupId),
      remarks: answers(memberRemarkList),
      friend: { nickname, sex, level, realname, idNumber },
    }
  })
}

const groupIdOf = (id: unknown) => Number(id) || fail('请选择分组！')
const answers = (list: RemarkAnswer[] = []) => list.map(({ key, value }) => ({ key, value }))
