import type { World } from '.'
import type { SignedInCall } from '../call'
import { managerRole } from '../access'
import { frozenOf } from '../records/frozen'
import { DAY } from '../time'
import { type Activity, isDone, receiveStatus } from './activities'
import { cardOf } from './clubs'
import { each } from './each'
import { earnerOf, isHeldForMembers } from './earnings'
import { sumOf } from './payments'
import type { User } from './users'

const CLOSED_WITHIN = 30 * DAY
/** The `receiveStatus` while somebody still owes his share. */
const COLLECTING = 1

/** Why somebody can't give up his account: he has money here, or others wait for him with theirs. */
export function obstacleToClosing(call: Pick<SignedInCall, 'user' | 'data' | 'now'>) {
  const { user, data, now } = call
  const organised = data.activities.filter((activity) => earnerOf(activity, data) === user.userId)
  // Before his club: without it he could not collect any more.
  const uncollected = organised.find(
    (activity) => isDone(activity, now) && isToBeCollected(activity) && managerRole(activity, call) === 1,
  )
  if (uncollected) return `您组织的“${uncollected.settings.activityTitle}”还未完成收款，请在收款完成后再申请注销`
  if (user.wallet > 0) return '钱包余额未清零，请先提现后再申请注销'
  const club = data.clubs.find(({ ownerId }) => ownerId === user.userId)
  if (club) return `您是“${club.clubName}”的主理人，请先转让或解散俱乐部，再申请注销`
  const cardClub = data.clubs.find((one) => (cardOf(one, user.userId)?.amount ?? 0) > 0)
  if (cardClub) return `您在“${cardClub.clubName}”的会员卡还有余额，请先用完或联系俱乐部退还，再申请注销`
  if (organised.some(({ end, payments }) => end > now && sumOf(payments) > 0)) {
    return '您组织的活动还未结束，请在活动结束并提现后再申请注销'
  }
  const [frozen] = frozenOf(call)
  return frozen && `“${frozen.activityTitle ?? frozen.reason}”的款项还在冻结中，请在解冻并提现后再申请注销`
}

function isToBeCollected(activity: Activity) {
  return isHeldForMembers(activity) ? sumOf(activity.payments) > 0 : receiveStatus(activity) === COLLECTING
}

export function askToClose(user: User, now: number) {
  user.closesAt ??= now + CLOSED_WITHIN
}

/** Who has got money or a club again since stays until he has settled that. */
export function closeAccounts(data: World, now: number) {
  each(data.users, (user) => {
    const isDue = user.closesAt !== undefined && user.closesAt <= now
    if (isDue && !obstacleToClosing({ user, data, now })) close(user, data)
  })
}

/** What others need of him, such as his sign-ups, stays without a name. */
function close(user: User, data: World) {
  const { userId } = user
  for (const name of Object.keys(user) as (keyof User)[]) delete user[name]
  const nobody = { phone: '', nickName: '已注销用户', avatar: '', pushClientId: '', levels: {} }
  Object.assign(user, { userId, ...nobody, wallet: 0, walletFlow: [] } satisfies User)
  data.sessions.revokeAll(userId)
  // What a club's next owner still collects is his.
  for (const activity of data.activities) if (activity.earnerId === userId) delete activity.earnerId
  const isOthers = (one: { userId: number }) => one.userId !== userId
  for (const club of data.clubs) {
    club.members = club.members.filter(isOthers)
    club.former = club.former.filter(isOthers)
  }
  data.bankCards.splice(0, Infinity, ...data.bankCards.filter(isOthers))
  data.friendHistory.remove(userId)
}
