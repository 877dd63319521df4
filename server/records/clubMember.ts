import { userWith } from '../access'
import type { Call } from '../call'
import type { Membership } from '../data/clubs'

/** As the caller knows a member: by the remark name that he gave him, else by his own. */
export function memberName({ remarkNames, userId }: Membership, { user, data }: Call) {
  return remarkNames?.[user?.userId ?? 0] || (userWith(userId, data)?.nickName ?? '')
}
