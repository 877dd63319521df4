/*
 * Signs people in by code, password, one key or WeChat, and changes the phone and password of an
 * account. A successful sign-in ends in data.sessions.issue, which gives the token, unless a phone
 * has several accounts: then signIn returns a list and the client comes back through
 * chooseBindAccount. Two maps in memory link such calls: choices leads from signIn to
 * chooseBindAccount, verified from checkVerifyCode to changePhone. Refusals go through fail, and
 * the lines after it count on the handler having stopped there.
 */
import type { SignInReply, TokenReply, WxSignInReply } from '@/api/auth'
import { type Call, fail, type Operations } from '../call'
import { accountsOf, newUser, phoneOf, type User } from '../data/users'
import { pick } from '../pick'
import { MINUTE } from '../time'

const NEW_PROFILE = 0
const SIGNED_IN = 1
const CHOOSE_ACCOUNT = 2
const WRONG_CODE = '验证码错误或已过期'
const CHOICE_TIME = 5 * MINUTE

/** Ways in: code, password, one key, WeChat; and the way out. */
export function registerAuth({ open, signedIn }: Operations) {
  /** The accounts that a phone's owner may choose from, right after his sign-in. */
  const choices = new Map<string, { userIds: number[]; end: number }>()

  /** Who has shown that he holds which phone number, and may give it up for another. */
  const verified = new Map<number, string>()

  // With one account it issues a token, and NEW_PROFILE if the nickname or avatar is missing. With
  // more it issues none and keeps their ids under the phone for five minutes; a newer sign-in by
  // that phone replaces them.
  function signIn({ data, now }: Call, accounts: User[]): SignInReply {
    const user = pick(accounts)
    if (accounts.length > 1) {
      choices.set(user.phone, { userIds: accounts.map(({ userId }) => userId), end: now + CHOICE_TIME })
      return { userType: CHOOSE_ACCOUNT, users: accounts.map(accountEntry) }
    }
    const isComplete = user.nickName && user.avatar
    return { userType: isComplete ? SIGNED_IN : NEW_PROFILE, token: data.sessions.issue(user.userId) }
  }

  open('POST /vorti/auth/verificationCode', ({ data, query }): void =>
    data.messages.sendCode(phoneOf(query.text('phone'))),
  )

  open('POST /vorti/auth/loginBySms', (call): SignInReply => {
    const { data, query } = call
    const phone = query.text('phone')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    return signIn(call, accountsOf(data, phone, true))
  })

  open('POST /vorti/auth/loginByPwd', (call): SignInReply => {
    const { data, query } = call
    const password = query.text('pwd')
    // An empty password matches no account, whatever the account has stored.
    const accounts = accountsOf(data, query.text('phone')).filter((user) => password && user.password === password)
    return accounts.length ? signIn(call, accounts) : fail('手机号或密码错误')
  })

  open('POST /vorti/auth/chooseBindAccount', ({ data, query, now }): TokenReply => {
    const phone = query.text('phone')
    const choice = choices.get(phone)
    // Removed before the outcome is known, so a list of accounts serves one attempt, right or
    // wrong.
    choices.delete(phone)
    // The id must be on the stored list, so a caller can't name an account that his sign-in did
    // not offer.
    const userId = choice && now < choice.end && choice.userIds.find((id) => id === query.number('userId'))
    return userId ? { token: data.sessions.issue(userId) } : fail('请重新登录后选择账号')
  })

  // The stand-in phone puts its own number into the access token.
  open('POST /vorti/auth/oneKeyLogin', ({ data, query }): TokenReply => {
    const phone = /1\d{10}/.exec(query.text('accessToken'))?.[0] ?? fail('一键登录失败，请使用其他方式')
    // This way in has no choice step: pick settles on one account even if the phone has several.
    const user = pick(accountsOf(data, phone, true))
    return { token: data.sessions.issue(user.userId) }
  })

  open('POST /vorti/auth/wxAuthLogin', ({ data, query }): WxSignInReply => {
    const user = data.users.find(({ wx }) => wx && wx.openId === query.text('openId'))
    return user
      ? { isRegister: 1, isBindPhone: 1, token: data.sessions.issue(user.userId) }
      : { isRegister: 0, isBindPhone: 0 }
  })

  open('POST /vorti/auth/wxBindPhone', ({ data, query }): TokenReply => {
    const phone = query.text('phone')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    const openId = query.text('openId') || fail('请重新授权微信')
    if (data.users.some(({ wx }) => wx?.openId === openId)) fail('该微信已绑定其他账号')
    // Takes the first account of this phone without a WeChat. Of two accounts where the first is
    // bound, the second gets it; if both are bound, the call fails.
    const user = accountsOf(data, phone, true).find(({ wx }) => !wx) ?? fail('该手机号已绑定其他微信')
    user.wx = { openId, unionId: query.text('unionId') }
    return { token: data.sessions.issue(user.userId) }
  })

  open('POST /vorti/auth/registerWithPwd', ({ data, query }): TokenReply => {
    const phone = phoneOf(query.text('phone'))
    const password = query.text('pwd') || fail('请输入密码')
    // Registration is for new phones only, and this is settled before the code is looked at.
    if (accountsOf(data, phone).length) fail('该手机号已注册，请直接登录')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    const user = newUser(data.users, phone)
    user.password = password
    return { token: data.sessions.issue(user.userId) }
  })

  // Sets the new password on every account of the phone and issues no token, so the user has to
  // sign in again afterwards.
  open('POST /vorti/auth/forgetPwd', ({ data, query }): void => {
    const phone = query.text('phone')
    const password = query.text('newPwd') || fail('请输入密码')
    const accounts = accountsOf(data, phone)
    if (!accounts.length) fail('该手机号未注册')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    for (const user of accounts) {
      user.password = password
      // Whoever knew the old one is out.
      data.sessions.revokeAll(user.userId)
    }
  })

  // First step of changing a phone: proves that the caller holds the number and notes it for
  // changePhone. Checking another number overwrites the note.
  signedIn('POST /vorti/auth/checkVerifyCode', ({ user, data, query }): void => {
    const phone = query.text('phone')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    verified.set(user.userId, phone)
  })

  // Second step: the old number must be the account's own and have passed checkVerifyCode, and the
  // new one must be free and bring its own code. An account without a phone skips both tests of
  // the old number.
  signedIn('POST /vorti/user/changePhone', ({ user, data, query }): void => {
    const phone = query.text('newPhone')
    const oldPhone = query.text('oldPhone')
    if (user.phone && oldPhone !== user.phone) fail('原手机号与当前账号不符')
    if (user.phone && verified.get(user.userId) !== oldPhone) fail('请先验证原手机号')
    if (data.users.some((one) => one.phone === phone)) fail('该手机号已被其他账号使用')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    // The proof is used up, so the next change needs a new check of the number then in use.
    verified.delete(user.userId)
    delete user.authorisedPhone
    user.phone = phone
  })

  signedIn('POST /vorti/user/setPwd', ({ user, query }): void => {
    // Sets a first password only; replacing one goes through changePwd, which asks for the old
    // one.
    if (user.password) fail('已设置过密码')
    user.password = query.text('pwd') || fail('请输入密码')
  })

  signedIn('POST /vorti/user/changePwd', ({ user, query }): void => {
    if (query.text('oldPwd') !== user.password) fail('原密码错误')
    user.password = query.text('newPwd') || fail('请输入密码')
  })

  signedIn('POST /vorti/user/logout', ({ data, token }): void => data.sessions.revoke(token))
}

/**
 * Picks four fields by name, so that the password and sessions data never travel with the list of
 * accounts.
 */
function accountEntry({ userId, phone, avatar, nickName }: User) {
  return { userId, phone, avatar, nickName }
}
