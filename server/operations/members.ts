/*
 * Lets people cancel a sign-up or swap places, and lets managers mark payments and export names.
 * Both ways of cancelling end in one routine, which withdraws an unpaid order or else refunds and
 * removes the entry. Payment state decides what happens to money: payStatus 1 means paid, and
 * payType tells which balance a refund returns to. Name lists are put together group by group.
 */
import { type Call, fail, type Operations, type SignedInCall } from '../call'
import { type Activity, activityTime, type Entry } from '../data/activities'
import { membership } from '../data/clubs'
import { isCanCancel, ownEntry, removeEntry } from '../data/entries'
import { withdrawOrder } from '../data/signUps'
import { changeCard, changeWallet } from '../data/wallets'
import { managerRole } from '../records/activityDetails'
import { groupMembers } from '../records/member'
import { clubOf } from '../records/organizer'
import { activityOf, managedActivityOf } from './activity'

const CLUB_CARD = 1
const MARKED_AS_PAID = 2
const WALLET = 3

/** How people leave an activity or give their place away, and what its managers do with them. */
export function registerMembers({ open, signedIn }: Operations) {
  signedIn('POST /vorti/activity/cancelApply', (call) => {
    const userId = call.query.number('userId')
    // Naming a userId means acting for somebody, so the activity is then fetched through the
    // manager lookup. Without it callers cancel their own entry.
    const activity = userId ? managedActivityOf(call) : activityOf(call)
    leave(activity, ownEntry(activity, userId ?? call.user.userId) ?? fail('您还没有报名'), call)
  })

  signedIn('POST /vorti/activity/cancelHang', (call) => {
    const { activity, entry } = entryWith(call.query.number('targetId'), call)
    // Either the owner of the entry or a manager may cancel it.
    if (entry.userId !== call.user.userId && !managerRole(activity, call)) fail('没有权限')
    leave(activity, entry, call)
  })

  signedIn('POST /vorti/activity/cancelExchange', (call) => {
    const activity = activityOf(call)
    const { entries } = activity
    const giver = ownEntry(activity, call.user.userId) ?? fail('您还没有报名')
    const taker = entries.find(({ id }) => id === call.query.number('toTargetId')) ?? fail('对方已取消报名')
    const [from, to] = [entries.indexOf(giver), entries.indexOf(taker)]
    // The two entries swap positions in the list. With A, B, C, giver A and taker C it becomes C,
    // B, A. Both positions are read beforehand, since a search after the first write could find
    // the wrong one.
    Object.assign(entries, { [from]: taker, [to]: giver })
  })

  signedIn('POST /vorti/activity/setPayStatus', (call) => {
    const userId = call.query.number('userId')
    // His friends count as his.
    for (const entry of managedActivityOf(call).entries) {
      // Entries already paid are skipped so that their payType survives; overwriting it would make
      // a later refund miss the card or wallet.
      if (entry.userId !== userId || entry.payStatus === 1) continue
      // The expiry is cleared along with the change, as a paid place has no deadline to pay.
      // Payments marked by hand match neither balance in refund.
      Object.assign(entry, { payStatus: 1, payType: MARKED_AS_PAID, expiresAt: undefined })
    }
  })

  open('GET /vorti/activity/shareApplyInfo', (call) => {
    const activity = activityOf(call)
    const { activityTitle, placeDo, copyInfoRemark } = activity.settings
    // The request counts sort rules from 0 and groupMembers from 1, so a rule of 0, or none,
    // becomes 1.
    const people = peopleOf(activity, call, (call.query.number('sortRule') ?? 0) + 1)
    const names = people.map(
      ({ nickname, isHitInfo, isSubstitute }, index) =>
        `${index + 1}. ${isHitInfo ? '神秘玩家' : nickname}${isSubstitute ? '（等位）' : ''}`,
    )
    // Empty parts are dropped, so a missing place or remark leaves no blank line.
    return [activityTitle, activityTime(activity), placeDo.placeName, ...names, copyInfoRemark]
      .filter(Boolean)
      .join('\n')
  })

  signedIn('GET /vorti/activity/exportRealNameInfo', (call) =>
    peopleOf(managedActivityOf(call), call)
      .map(({ nickname, realname, phone }) => [nickname, realname, phone].filter(Boolean).join(' '))
      .join('\n'),
  )
}

/**
 * The sort applies within each group, and the groups themselves keep their order.
 */
const peopleOf = (activity: Activity, call: Call, sortType?: number) =>
  activity.groups.flatMap((group) => groupMembers(activity, group, call, sortType))

/** A sign-up by its id, with the activity that it is for. */
export function entryWith(id: number | undefined, { data }: Call) {
  // The caller knows just the entry's id, so all activities are searched until one holds it.
  for (const activity of data.activities) {
    const entry = activity.entries.find((one) => one.id === id)
    if (entry) return { activity, entry }
  }
  return fail('该用户已取消报名')
}

function leave(activity: Activity, entry: Entry, call: SignedInCall) {
  // An unpaid entry with an order ends here: the order is withdrawn, and neither the time limit
  // nor the refund below applies.
  if (entry.payStatus !== 1 && entry.orderSn) return withdrawOrder(entry.orderSn, call)
  // Managers may remove people after the cancelling time; others are held to it.
  if (!managerRole(activity, call) && !isCanCancel(activity, entry, call.now)) fail('已过取消报名时间')
  refund(activity, entry, call)
  removeEntry(activity, entry, call.now)
}

/** Money goes back to where it came from; a provider's refund shows nowhere in the app. */
export function refund(activity: Activity, { userId, payStatus, payType, payAmount }: Entry, { data, now }: Call) {
  // Unpaid entries have nothing to return. Of the paid ones, only those with a club card or wallet
  // payType change a balance here, by the full payAmount: 30 paid from the wallet adds 30 to it.
  if (payStatus !== 1) return
  const title = `退款：${activity.settings.activityTitle}`
  const member = membership(clubOf(activity, data), userId)
  const user = data.users.find((one) => one.userId === userId)
  if (payType === CLUB_CARD && member) changeCard(member, payAmount, title, now)
  if (payType === WALLET && user) changeWallet(user, payAmount, title, now)
}
