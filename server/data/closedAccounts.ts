import type { World } from '.'
import type { SignedInCall } from '../call'
import { frozenAmount } from '../records/frozen'
import { DAY } from '../time'
import { cardOf } from './clubs'
import { earnerOf, isHeldForMembers } from './earnings'
import { sumOf } from './payments'
import type { User } from './users'

const CLOSED_WITHIN = 30 * DAY

/** Why somebody can't give up his account: he has money here, or others wait for him with theirs. */
export function obstacleToClosing(call: Pick<SignedInCall, 'user' | 'data' | 'now'>) {
  const { user, data, now } = call
  if (user.wallet > 0 || frozenAmount(call) > 0) return '钱包余额未清零，请先提现后再申请注销'
  const club = data.clubs.find(({ ownerId }) => ownerId === user.userId)
  if (club) return `您是“${club.clubName}”的主理人，请先转让或解散俱乐部，再申请注销`
  const cardClub = data.clubs.find((one) => (cardOf(one, user.userId)?.amount ?? 0) > 0)
  if (cardClub) return `您在“${cardClub.clubName}”的会员卡还有余额，请先用完或联系俱乐部退还，再申请注销`
  const paidFor = data.activities.filter(
    (activity) => earnerOf(activity, data) === user.userId && sumOf(activity.payments) > 0,
  )
  if (paidFor.some(({ end }) => end > now)) return '您组织的活动还未结束，请在活动结束并提现后再申请注销'
  const uncollected = paidFor.find(isHeldForMembers)
  return uncollected && `您组织的“${uncollected.settings.activityTitle}”还未收款，请先发起收款，再申请注销`
}

export function askToClose(user: User, now: number) {
  user.closesAt ??= now + CLOSED_WITHIN
}

/** Who has got money or a club again since stays until he has settled that. */
export function closeAccounts(data: World, now: number) {
  for (const user of data.users) {
    const isDue = user.closesAt !== undefined && user.closesAt <= now
    if (isDue && !obstacleToClosing({ user, data, now })) close(user, data)
  }
}

/** What others need of him, such as his sign-ups, stays without a name. */
function close(user: User, data: World) {
  const { userId } = user
  for (const name of Object.keys(user) as (keyof User)[]) delete user[name]
  const nobody = { phone: '', nickName: '已注销用户', avatar: '', pushClientId: '', levels: {} }
  Object.assign(user, { userId, ...nobody, wallet: 0, walletFlow: [] } satisfies User)
  data.sessions.revokeAll(userId)
  const isOthers = (one: { userId: number }) => one.userId !== userId
  for (const club of data.clubs) {
    club.members = club.members.filter(isOthers)
    club.former = club.former.filter(isOthers)
  }
  data.bankCards.splice(0, Infinity, ...data.bankCards.filter(isOthers))
  data.friendHistory.remove(userId)
}
