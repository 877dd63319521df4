/*
 * Copies a stored user into the record that he gets about himself, filling gaps with empty strings
 * or 0. The password is told only as set or not set.
 */
import type { UserInfo } from '@/api/user'
import type { User } from '../data/users'

/** The signed-in user's own record; the level is that of one sport. */
export function userRecord(user: User, sportId = 1): UserInfo {
  const { userId, nickName, avatar, phone, sex, height, weight, pushClientId } = user
  const { cardType, realName, idNumber, birthday, xbSex } = user
  // These defaults stand in for undefined alone; a null would pass through.
  const { province = '', city = '', region = '', bgImg = '' } = user
  return {
    userId,
    id: userId,
    nickName,
    avatar,
    phone,
    sex,
    height,
    weight,
    ...{ cardType, realName, idNumber, birthday, xbSex },
    pushClientId,
    province,
    city,
    region,
    bgImg,
    level: user.levels[sportId] ?? 0,
    openId: user.wx?.openId ?? '',
    unionId: user.wx?.unionId ?? '',
    isSetPwd: user.password ? 1 : 0,
    isSubscribeOfficial: 0,
    balance: user.wallet,
  }
}
