/*
 * Flattens a stored user into the record he is shown: one sport's level, 0 where he has none, and
 * a 1 or 0 in place of the password.
 */
import type { User } from './users'

/** The signed-in user's own record. */
export function userRecord(user: User, sportId = 1) {
  const { userId, nickName, avatar, phone, sex, realName, idNumber, bgImg, pushClientId, height, weight } = user
  return {
    userId, id: userId, nickName, avatar, phone, sex, realName, idNumber, pushClientId, height, weight,
    bgImg: bgImg ?? '',
    level: user.levels[sportId] ?? 0,
    openId: user.wx?.openId ?? '',
    unionId: user.wx?.unionId ?? '',
    isSetPwd: user.password ? 1 : 0,
    isSubscribeOfficial: 0,
    balance: user.wallet,
  }
}
