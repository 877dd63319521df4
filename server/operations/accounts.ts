/*
 * Signs people in by code, password, one key or WeChat, and each way ends in a token for one
 * account. A phone number may belong to several accounts, so the code and password ways share a
 * step that either issues the token or offers a choice. The offer is kept in memory by phone until
 * it is taken up in a second request. Where a code is needed, it is checked before an account is
 * created or changed.
 */
import type { SignInReply } from '@/api/auth'
import { type Call, fail, type Operations } from '../call'
import type { World } from '../data'
import { newUser, type User } from '../data/users'
import { MINUTE } from '../time'

const NEW_PROFILE = 0
const SIGNED_IN = 1
const CHOOSE_ACCOUNT = 2
const WRONG_CODE = '验证码错误或已过期'
const CHOICE_TIME = 5 * MINUTE

/** Ways in: code, password, one key, WeChat. */
export function registerAccounts({ open }: Operations) {
  /** The accounts that a phone's owner may choose from, right after his sign-in. */
  const choices = new Map<string, { userIds: number[]; end: number }>()

  // Needs at least one account, since the first is read without a check. Callers see to that by
  // creating one or by refusing an empty list.
  function signIn({ data, now }: Call, accounts: User[]): SignInReply {
    const [user] = accounts
    if (accounts.length > 1) {
      // No token is given yet. The ids are kept so that the next request can pick only from
      // accounts just proven, and a later sign-in with the same phone replaces them.
      choices.set(user.phone, { userIds: accounts.map(({ userId }) => userId), end: now + CHOICE_TIME })
      return { userType: CHOOSE_ACCOUNT, users: accounts.map(accountEntry) }
    }
    const isComplete = user.nickName && user.avatar
    return { userType: isComplete ? SIGNED_IN : NEW_PROFILE, token: data.sessions.issue(user.userId) }
  }

  open('POST /vorti/auth/verificationCode', ({ data, query }) => data.messages.sendCode(phoneOf(query.text('phone'))))

  open('POST /vorti/auth/loginBySms', (call) => {
    const { data, query } = call
    const phone = query.text('phone')
    // Comes before the accounts are looked up, because that lookup creates one for an unknown
    // phone.
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    return signIn(call, accountsOf(data, phone, true))
  })

  open('POST /vorti/auth/loginByPwd', (call) => {
    const { data, query } = call
    const password = query.text('pwd')
    // An empty password matches nobody. Accounts of one phone may have different passwords, and
    // only those that match are signed in or offered.
    const accounts = accountsOf(data, query.text('phone')).filter((user) => password && user.password === password)
    return accounts.length ? signIn(call, accounts) : fail('手机号或密码错误')
  })

  open('POST /vorti/auth/chooseBindAccount', ({ data, query, now }) => {
    const phone = query.text('phone')
    const choice = choices.get(phone)
    // Removed before it is checked, so an offer is good for one try: a wrong id or a late answer
    // means signing in again. After a sign-in at 9:00 an answer at exactly 9:05 is late.
    choices.delete(phone)
    const userId = choice && now < choice.end && choice.userIds.find((id) => id === query.number('userId'))
    return userId ? { token: data.sessions.issue(userId) } : fail('请重新登录后选择账号')
  })

  // The stand-in phone puts its own number into the access token.
  open('POST /vorti/auth/oneKeyLogin', ({ data, query }) => {
    // Takes the first 1 followed by ten digits from anywhere in the text. If the phone has several
    // accounts, the first is used without a choice.
    const phone = /1\d{10}/.exec(query.text('accessToken'))?.[0] ?? fail('一键登录失败，请使用其他方式')
    const [user] = accountsOf(data, phone, true)
    return { token: data.sessions.issue(user.userId) }
  })

  open('POST /vorti/auth/wxAuthLogin', ({ data, query }) => {
    const user = data.users.find(({ wx }) => wx && wx.openId === query.text('openId'))
    return user
      ? { isRegister: 1, isBindPhone: 1, token: data.sessions.issue(user.userId) }
      : { isRegister: 0, isBindPhone: 0 }
  })

  open('POST /vorti/auth/wxBindPhone', ({ data, query }) => {
    const phone = query.text('phone')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    const openId = query.text('openId') || fail('请重新授权微信')
    if (data.users.some(({ wx }) => wx?.openId === openId)) fail('该微信已绑定其他账号')
    // Picks the first account of this phone without WeChat. An unknown phone gets a new account,
    // but a known one whose accounts are all bound is refused.
    const user = accountsOf(data, phone, true).find(({ wx }) => !wx) ?? fail('该手机号已绑定其他微信')
    user.wx = { openId, unionId: query.text('unionId') }
    return { token: data.sessions.issue(user.userId) }
  })

  open('POST /vorti/auth/registerWithPwd', ({ data, query }) => {
    const phone = phoneOf(query.text('phone'))
    const password = query.text('pwd') || fail('请输入密码')
    if (accountsOf(data, phone).length) fail('该手机号已注册，请直接登录')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    const user = newUser(data.users, phone)
    user.password = password
    return { token: data.sessions.issue(user.userId) }
  })

  open('POST /vorti/auth/forgetPwd', ({ data, query }) => {
    const phone = query.text('phone')
    const password = query.text('newPwd') || fail('请输入密码')
    const accounts = accountsOf(data, phone)
    if (!accounts.length) fail('该手机号未注册')
    if (!data.messages.takeCode(phone, query.text('verifyCode'))) fail(WRONG_CODE)
    // The password changes for every account of the phone, and all of them have to sign in again.
    for (const user of accounts) {
      user.password = password
      // Whoever knew the old one is out.
      data.sessions.revokeAll(user.userId)
    }
  })

  registerOlderSignIn({ open })
}

/** The endpoints of the code page, with names of their own. */
function registerOlderSignIn({ open }: Pick<Operations, 'open'>) {
  open('GET /vorti/auth/sms', ({ data, query }) => data.messages.sendCode(phoneOf(query.text('mobile'))))

  open('POST /vorti/auth/phoneLogin', ({ data, query }) => {
    const phone = query.text('mobile')
    // A wrong code is a normal answer with isRegister 3 here, not a failure as in the other ways.
    if (!data.messages.takeCode(phone, query.text('smsCode'))) return { isRegister: 3 }
    const [user] = accountsOf(data, phone, true)
    return {
      isRegister: 1,
      userId: user.userId,
      token: data.sessions.issue(user.userId),
      whetherPerfect: user.nickName ? 1 : 0,
    }
  })
}

function phoneOf(text: string) {
  return /^1\d{10}$/.test(text) ? text : fail('手机号格式错误')
}

function accountsOf(data: World, phone: string, isCreating = false) {
  const accounts = data.users.filter((user) => user.phone === phone)
  // The format is checked only when an account is created, so a lookup with a malformed phone just
  // finds nothing.
  return accounts.length || !isCreating ? accounts : [newUser(data.users, phoneOf(phone))]
}

/**
 * Copies only what the choice needs, so the password and the WeChat ids stay on the server.
 */
function accountEntry({ userId, phone, avatar, nickName }: User) {
  return { userId, phone, avatar, nickName }
}
