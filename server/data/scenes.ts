/*
 * Changes the seeded activities in place, giving them albums, notices, raffles, costs and entries
 * in many payment states. Everything starts from one function, which finds activities by id and
 * passes them to small helpers. Those add or alter entries, and all times are set relative to the
 * given now, so the scenes look fresh whenever they are built. The ids and user numbers are tied
 * to the seeds, so a change there has to be matched here.
 */
import { CERTIFICATE, FREE_PLAY, PARTNER_PLATFORM, PAY_STATUS, PAYMENT, SEX } from '@/common/enums'
import { asset } from '../assets'
import type { OrderBook } from '../orders'
import { pick } from '../pick'
import { DAY, HOUR, MINUTE } from '../time'
import type { Activity, Entry } from './activities'
import { PROJECTS } from './athletics'
import { createCompetitions } from './competitionSeeds'
import { addEntry, entriesOf, groupOf, payerEntry, removeEntry } from './entries'
import { playMatches } from './matchScenes'
import { payPlace } from './payments'
import { draw, setPrizes } from './raffles'
import type { User } from './users'
import { cents, PAID_BY } from './wallets'

const WITH_ALBUM = [13, 4004, 4005, 4010]
/** Their albums lie on another service; with so many pictures to look at here. */
const WITH_FOREIGN_ALBUM: [id: number, pictures: number][] = [
  [4015, 1],
  [4017, 0],
]
const PROMOTED = [2006, 2008, 2012, 2016, 2018, 2020]
/** Long enough to look around first, and then to see it run out. */
const UNPAID_FOR = 45 * MINUTE

/** Brings the samples into the states that only time and people make. */
export function playScenes(activities: Activity[], users: User[], orders: OrderBook, now: number) {
  // Throws on an unknown id, so a seed that was removed or renumbered stops the setup at once
  // instead of leaving a scene out.
  const sample = (id: number) => {
    const found = activities.find(({ activityId }) => activityId === id)
    if (!found) throw new Error(`no sample ${id}`)
    return found
  }

  playMatches(sample)
  createCompetitions(sample, users, now)
  for (const id of WITH_ALBUM) {
    sample(id).album = {
      status: 2,
      type: 0,
      link: '',
      pictures: [1, 2, 3, 4].map((n) => asset(`cover/photo-${n}.jpg`)),
    }
  }
  for (const [id, count] of WITH_FOREIGN_ALBUM) {
    // There is one picture to cut from, so the count works as a switch: 1 keeps it and 0 leaves
    // the album with its link alone.
    const pictures = [asset('cover/photo-5.jpg')].slice(0, count)
    sample(id).album = { status: 2, type: 1, link: asset('documents/活动影集.html'), pictures }
  }
  // 2 is the paused sign-up and 1, below, the cancelled activity.
  sample(18).activityStatus = 2
  Object.assign(sample(19), { activityStatus: 1, cancelReason: '明晚有雨，场地湿滑' })
  sample(1).notices.push({
    id: 1,
    notifyContent: '周六场馆东门施工，请从北门进。',
    time: now - 3 * HOUR,
    groupIds: sample(1).groups.map(({ groupId }) => groupId),
  })
  sample(23).notices.push({
    id: 1,
    notifyContent: '场地换到二楼，从东侧楼梯上来。\n更衣室在一楼，储物柜请自带锁。',
    placeArr: '[5,6]',
    imgUrlsJsonStr: JSON.stringify([asset('cover/photo-2.jpg'), asset('cover/photo-3.jpg')]),
    time: now - 20 * HOUR,
    groupIds: sample(23).groups.map(({ groupId }) => groupId),
  })
  // The arguments are the group's index and its target size. Of sample 15, group 1 gets 4 entries
  // for 4 places, group 2 gets 5 for 3, so two are too many, and group 0 gets 2 of 6 and stays
  // open.
  fillGroup(sample(15), 1, 4, now)
  fillGroup(sample(15), 2, 5, now)
  fillGroup(sample(15), 0, 2, now)
  leaveUnpaid(sample(14), 2, orders, now)
  mixPeople(sample(23), now)
  mixPayers(sample(2), now)
  mixPayers(sample(28), now)
  sample(28).entries[4]!.enrollChannel = PARTNER_PLATFORM
  for (const id of [24, 25]) sample(id).entries.forEach(identify)
  bringFriend(sample(27), 7, now)
  // Sample 2 ended only yesterday, so the ten-day limit keeps its costs open for the organiser to
  // share.
  const shared = activities.filter(({ settings, end }) => settings.paymentType === PAYMENT.aa && end < now - 10 * DAY)
  // The first activity found keeps some unpaid dues; the later ones are fully paid.
  shared.forEach((activity, index) => collectCosts(activity, index > 0))
  mixPayments(sample(12), now)
  // Entries with an odd index take two projects, the second two positions further on: entry 1
  // picks 1 and 3, entry 2 only 2.
  sample(9).entries.forEach((entry, index) => {
    const projects = [pick(PROJECTS, index), ...(index % 2 ? [pick(PROJECTS, index + 2)] : [])]
    entry.projects = projects.map(({ sysProjectName }) => sysProjectName)
  })
  // Prizes without a draw, so isDrawn stays false here, unlike the two raffles held below.
  setPrizes(sample(4), [
    ['全新手胶一卷', 3],
    ['羽毛球一筒', 1],
  ])
  for (const id of [13, 4002]) holdRaffle(sample(id))
  PROMOTED.forEach((id, index) => {
    // View counts rise by 213 along the list: 860, 1073, up to 1925 for the sixth.
    sample(id).promotion = { promotionOid: 100 + id, viewCount: 860 + index * 213 }
  })
}

function fillGroup(activity: Activity, index: number, count: number, now: number) {
  const { groupId, applyAmount } = pick(activity.groups, index)
  // Counts the entries of this group alone, so it tops the group up to the target and adds nothing
  // if that is already reached. User ids go by the entries of the whole activity, which keeps them
  // from repeating between groups filled one after another.
  while (entriesOf(activity, groupId).length < count) {
    addEntry(activity, {
      groupId,
      userId: 130 + activity.entries.length,
      payStatus: 1,
      payType: 0,
      payAmount: applyAmount,
      createdAt: now - DAY,
    })
  }
}

/** Friends, a hidden name, people whom the organiser signed up, a free-play guest, and some who wait. */
function mixPeople(activity: Activity, now: number) {
  const { groupId, applyAmount: payAmount } = groupOf(activity)
  // The cast holds only while the sample has at least four entries; sample 23 is seeded with eight
  // signed.
  const [first, second, third, fourth] = activity.entries as [Entry, Entry, Entry, Entry]
  const paid = { groupId, payStatus: PAY_STATUS.paid, payType: 0, payAmount, createdAt: now - DAY }
  // Runs before the additions below, so only the seeded entries get an answer about their shirt
  // size.
  activity.entries.forEach((entry, index) => {
    entry.remarks = [{ key: '球衣尺码', value: pick(['M', 'L', 'S', 'XL'], index) }]
  })
  first.isBoughtInsure = 1
  second.isHitInfo = 1
  Object.assign(third, { isReplace: 1, payStatus: 0 })
  Object.assign(fourth, { isReplace: 2, payStatus: 1, payType: 2 })
  // A friend has no user of his own: the entry carries the id of the one who brought him, so one
  // userId can occur several times in an activity.
  addEntry(activity, { ...paid, userId: first.userId, friend: { nickname: '小鹿代1', sex: 1, level: 3 } })
  addEntry(activity, { ...paid, userId: first.userId, friend: { nickname: '小鹿代2', sex: 0, level: 2.5 } })
  addEntry(activity, { ...paid, userId: 13, payType: 5, payAmount: 0 })
  // With eight signed, two friends and the guest, these five make at least 16 entries for 14
  // places, so the last ones have to wait. They must be added last.
  for (const userId of [151, 152, 153, 154, 155]) addEntry(activity, { ...paid, userId })
}

/** Its members may see who won. */
function holdRaffle(activity: Activity) {
  // Has to come before the draw: setPrizes starts every prize with no winners, so calling it
  // afterwards would erase them.
  setPrizes(activity, [
    ['碳纤维球拍', 1],
    ['运动毛巾', 2],
  ])
  // A constant chance in place of Math.random makes the shuffle repeatable, so the same entries
  // win at every setup.
  draw(activity, activity.entries, () => 0)
  activity.settings.isAllowRaffleList = 1
}

/** 小鹿 has brought a friend, and somebody plays for free. */
function mixPayers(activity: Activity, now: number) {
  // User 2 must already have an entry here, as the result is used without a check; the friend and
  // the guest join the same group.
  const { groupId } = payerEntry(activity, 2)!
  const paid = { groupId, payStatus: PAY_STATUS.paid, payType: PAID_BY.weChat, createdAt: now - 3 * DAY }
  const friend = { nickname: '小鹿代1', sex: SEX.male, level: 3 }
  // The friend is charged the bond, since the final cost is not known yet, or 0 where none is set.
  addEntry(activity, { ...paid, userId: 2, friend, payAmount: activity.settings.bond ?? 0 })
  addEntry(activity, { ...paid, userId: 13, payType: FREE_PLAY, payAmount: 0 })
}

const NAMES = ['王磊', '李娜', '张伟', '陈静', '欧阳小北', '赵敏']

/** One of them has a passport. */
function identify(entry: Entry, index: number) {
  const name = pick(NAMES, index)
  // The index makes the number differ from entry to entry, and up to index 8 it stays 18
  // characters long.
  entry.identity =
    index === 2
      ? { name, certificateType: CERTIFICATE.passport, certificateContent: 'E12345678', birthday: '1990-03-05' }
      : { name, certificateContent: `33010619900${index + 1}151228` }
}

function bringFriend(activity: Activity, userId: number, now: number) {
  const { groupId, applyAmount: payAmount } = groupOf(activity)
  const friend = { nickname: '晴天代1', sex: SEX.male, level: 3 }
  addEntry(activity, { groupId, userId, friend, payStatus: 1, payType: 0, payAmount, createdAt: now - DAY })
}

/** The organiser has asked everybody for his share. */
function collectCosts(activity: Activity, isComplete: boolean) {
  const share = 12.5
  // Derived from the share, so the dues add up to it exactly: ten entries make 125, all booked as
  // other costs.
  const totalCost = share * activity.entries.length
  const nothing = { unitPlaceCost: 0, placeCount: 0, unitApplianceCost: 0, applianceCount: 0 }
  activity.costs = { totalCost, ...nothing, otherCost: totalCost, otherCostRemark: '场地与用球' }
  // One due for each entry, so a user who brought a friend owes twice. When incomplete, the even
  // indexes have paid and the odd ones have not.
  activity.dues = activity.entries.map(({ userId }, index) => ({
    userId,
    amount: share,
    isPaid: isComplete || index % 2 === 0,
  }))
}

/** Card holders who paid less, and people who left again. */
function mixPayments(activity: Activity, now: number) {
  const { groupId, applyAmount: payAmount } = groupOf(activity)
  // Card holders pay 80 percent: a fee of 25 becomes 20. This touches only entries that exist
  // before the loop below.
  for (const entry of activity.entries) if (entry.payType === PAID_BY.card) entry.payAmount = cents(payAmount * 0.8)
  const paid = { groupId, payStatus: PAY_STATUS.paid, payAmount, createdAt: now - DAY }
  for (let userId = 145; userId <= 156; userId++) {
    const payType = userId % 2 ? PAID_BY.weChat : PAID_BY.wallet
    // Each one is added and removed at once. User 145 left 23 hours ago and user 156 left 12 hours
    // ago, all after signing up a day ago; a wider range of ids would have to keep that order.
    removeEntry(activity, addEntry(activity, { ...paid, userId, payType }), now - (168 - userId) * HOUR)
  }
}

function leaveUnpaid(activity: Activity, userId: number, orders: OrderBook, now: number) {
  const { groupId, applyAmount } = groupOf(activity)
  // The entry comes first because the order's callback needs it. Its expiry and the order's
  // minutes both come from UNPAID_FOR, so place and order run out together after 45 minutes.
  const entry = addEntry(activity, {
    groupId,
    userId,
    payStatus: 0,
    payType: 0,
    payAmount: applyAmount,
    createdAt: now,
    expiresAt: now + UNPAID_FOR,
  })
  const order = orders.create({
    userId,
    activityId: activity.activityId,
    title: activity.settings.activityTitle,
    amount: applyAmount,
    minutes: UNPAID_FOR / MINUTE,
    // order is read when the callback runs, not when it is created, so payType is the one set by
    // then.
    onPaid: () => payPlace(activity, entry, order.payType, now),
  })
  // Links the entry back to its order, whose number exists only after create.
  entry.orderSn = order.orderSn
}
