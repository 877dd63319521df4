/*
 * Changes how a signed-in user gets into his account: session, phone number, password, WeChat
 * binding and cancellation. Two flows need two calls and keep the first in a map by user id:
 * checkVerifyCode comes before changePhone, and taking over a WeChat account needs the same
 * request twice. The maps live in memory, so a restart makes users begin again.
 */
import { fail, type Operations } from '../call'

const WRONG_CODE = '验证码错误或已过期'

/** What a signed-in user changes about his way in. */
export function registerSecurity({ signedIn }: Operations) {
  /** Who was told that a WeChat account belongs to somebody else, and may ask again to take it over. */
  const askedToMove = new Map<number, string>()
  /** Who has shown that he holds which phone number, and may give it up for another. */
  const verified = new Map<number, string>()

  signedIn('POST /vorti/user/logout', ({ data, token }) => data.sessions.revoke(token))

  signedIn('POST /vorti/auth/checkVerifyCode', ({ user, data, query }) => {
    const phone = query.text('phone')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    verified.set(user.userId, phone)
  })

  signedIn('POST /vorti/user/changePhone', ({ user, data, query }) => {
    const phone = query.text('newPhone')
    const oldPhone = query.text('oldPhone')
    if (user.phone && oldPhone !== user.phone) fail('原手机号与当前账号不符')
    // Proof for some other number does not count: the verified one must equal the oldPhone sent
    // now.
    if (verified.get(user.userId) !== oldPhone) fail('请先验证原手机号')
    if (data.users.some((one) => one.phone === phone)) fail('该手机号已被其他账号使用')
    // The new number's code comes last, so a refusal above leaves it untouched.
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    // One proof serves one change.
    verified.delete(user.userId)
    user.phone = phone
  })

  signedIn('POST /vorti/user/setPwd', ({ user, query }) => {
    if (user.password) fail('已设置过密码')
    user.password = query.text('pwd') || fail('请输入密码')
  })

  signedIn('POST /vorti/user/changePwd', ({ user, query }) => {
    if (query.text('oldPwd') !== user.password) fail('原密码错误')
    user.password = query.text('newPwd') || fail('请输入密码')
  })

  signedIn('POST /vorti/user/accountBindWx', ({ user, data, query }) => {
    const openId = query.text('openId') || fail('请重新授权微信')
    const owner = data.users.find(({ wx }) => wx?.openId === openId)
    // The first request for an account bound to somebody else is remembered and answered with 1.
    // Repeating it with the same openId passes; a different openId starts over.
    if (owner && owner !== user && askedToMove.get(user.userId) !== openId) {
      askedToMove.set(user.userId, openId)
      return { isBind: 1 }
    }
    askedToMove.delete(user.userId)
    // This must precede the next assignment: when the owner is the user himself, the binding is
    // removed and then written anew.
    delete owner?.wx
    user.wx = { openId, unionId: query.text('unionId') }
    return { isBind: 0 }
  })

  signedIn('POST /vorti/user/unbindWx', ({ user, query }) => {
    if (user.wx?.openId !== query.text('openId')) fail('该微信未绑定当前账号')
    delete user.wx
  })

  signedIn('POST /vorti/user/destroyUser', ({ user }) => {
    if (user.wallet > 0) fail('钱包余额未清零，请先提现后再申请注销')
    // The account is only marked here, not removed.
    user.isCancelling = true
  })
}
