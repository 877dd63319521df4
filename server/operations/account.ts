import type { accountBindWx } from '@/api/account'
import type { ProfileForm } from '@/api/common'
import { fail, type Operations, type ReplyOf } from '../call'
import { saveProfile } from '../data/users'

/** What a user changes about his account. */
export function registerAccount({ signedIn }: Operations) {
  /** Who was told that a WeChat account belongs to somebody else, and may ask again to take it over. */
  const askedToMove = new Map<number, string>()

  signedIn('POST /vorti/user/accountBindWx', ({ user, data, query }): ReplyOf<typeof accountBindWx> => {
    const openId = query.text('openId') || fail('请重新授权微信')
    const owner = data.users.find(({ wx }) => wx?.openId === openId)
    if (owner && owner !== user && askedToMove.get(user.userId) !== openId) {
      askedToMove.set(user.userId, openId)
      return { isBind: 1 }
    }
    askedToMove.delete(user.userId)
    delete owner?.wx
    user.wx = { openId, unionId: query.text('unionId') }
    return { isBind: 0 }
  })

  signedIn('POST /vorti/user/unbindWx', ({ user, query }): void => {
    if (user.wx?.openId !== query.text('openId')) fail('该微信未绑定当前账号')
    if (!user.phone) fail('解绑后将无法登录该账号，请先绑定手机号')
    delete user.wx
  })

  for (const address of ['POST /vorti/user/updateBaseInfo', 'POST /vorti/user/updateExtraInfo'] as const) {
    signedIn(address, ({ user, query }): void => saveProfile(user, query.record<ProfileForm>()))
  }
}
