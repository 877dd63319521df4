/*
 * Handles joining a match, leaving it and the order of its players. The handlers find the match,
 * check what the caller may do and leave the change itself to signUp, withdraw and arrange. The
 * three order routes come down to the same thing, a Map from sign-up id to place that is given to
 * arrange.
 */
import type { MatchSignup, SignupOrder } from '@/pages/newMatchPages/service/records'
import type { PageResult } from '@/common/request'
import { fail, type Operations, pageOf, type SignedInCall } from '../../call'
import {
  arrange,
  canWithdraw,
  inState,
  type NewMatch,
  players,
  type Signup,
  signUp,
  signupOf,
  withdraw,
} from '../../data/newMatches'
import type { User } from '../../data/users'
import { shuffled } from '../../pick'
import { signupRecord } from '../../records/newMatch'
import { eventOf, eventWhere, ownedBy, ownEventOf } from './index'

export function registerSignups({ open, signedIn }: Operations) {
  open('POST /match/api/match/signups/page', (call): PageResult<MatchSignup> => {
    const match = eventOf(call)
    // Waiting sign-ups are numbered from 1 in queue order; the others are built without such a
    // number.
    const waiting = inState(match, 'WAITING').map((signup, index) => signupRecord(signup, call, index + 1))
    const others = [...players(match), ...inState(match, 'EXITED')].map((signup) => signupRecord(signup, call))
    // Joined before paging: players first, then those who left, then the queue.
    return pageOf([...others, ...waiting], call.query)
  })

  signedIn('POST /match/api/match/signups/create', (call): void => {
    const match = eventOf(call)
    if (match.statusCode !== 'SIGNUP_ING') fail('报名已截止')
    if (signupOf(match, call.user.userId)) fail('您已报名该比赛')
    checkLimits(match, call.user)
    // Trimmed first, so a name of spaces alone counts as missing where a real name is required.
    const realName = call.query.text('realName').trim()
    if (match.form.realnameRequiredFlag === 'Y' && !realName) fail('请输入真实姓名')
    signUp(match, call.user, call.query.number('signupOrderNo') ?? 0, realName, call.now)
  })

  signedIn('POST /match/api/match/signups/selfWithdraw', (call): void => {
    const match = eventOf(call)
    const signup = signupOf(match, call.user.userId) ?? fail('您未报名该比赛')
    // The time limit binds players who withdraw themselves; the organiser's route below does not
    // ask canWithdraw.
    if (!canWithdraw(match, signup, call.now))
      fail(`开赛前${match.form.withdrawLimitHours}小时内不可退赛，请联系组织者`)
    withdraw(match, signup, call.query.text('withdrawReason'))
  })

  signedIn('POST /match/api/match/signups/organizerWithdraw', (call): void => {
    const { match, signup } = ownSignupOf(call)
    // A repeated request ends here, so the first reason and withdrawal stand.
    if (signup.state === 'EXITED') return
    withdraw(match, signup, call.query.text('withdrawReason'))
  })

  signedIn('POST /match/api/match/signups/delete', (call): void => {
    const { signup } = ownSignupOf(call)
    if (signup.state !== 'EXITED') fail('只能删除已退赛的记录')
    // The record is marked and stays in the array.
    signup.isDeleted = true
  })

  signedIn('POST /match/api/match/signups/order/update', (call): void => {
    const { updates = [] } = call.query.record<{ updates: SignupOrder[] }>()
    // Both sides become numbers because a Map does not treat "12" and 12 as the same key.
    const places = new Map(updates.map((one) => [Number(one.matchSignupId), Number(one.signupOrderNo)]))
    // The match is found through the sign-ups named in the request. With no updates none is found,
    // and the request fails.
    const match = ownedBy(
      call,
      eventWhere(call, ({ signups }) => signups.some(({ id }) => places.has(id))),
    )
    arrange(match, places)
  })

  signedIn('POST /match/api/match/signups/order/swap', (call): void => {
    const match = ownEventOf(call)
    // Both must be among the players, so a sign-up outside that list cannot be swapped in.
    const [first, second] = ['firstSignupId', 'secondSignupId'].map(
      (name) => players(match).find(({ id }) => id === call.query.number(name)) ?? fail('选手信息不存在'),
    ) as [Signup, Signup]
    // The Map is built from both old positions before arrange changes anything: places 2 and 5
    // become 5 and 2.
    arrange(
      match,
      new Map([
        [first.id, second.position],
        [second.id, first.position],
      ]),
    )
  })

  signedIn('POST /match/api/match/signups/order/draw', (call): { orderList: SignupOrder[] } => {
    const match = ownEventOf(call)
    const drawn = shuffled(players(match))
    // Places follow the drawn order from 1: ids 9, 4, 7 get 1, 2, 3.
    arrange(match, new Map(drawn.map(({ id }, index) => [id, index + 1])))
    // Positions are read after arrange has run, so the reply shows the places as stored.
    return { orderList: drawn.map((one): SignupOrder => ({ matchSignupId: one.id, signupOrderNo: one.position })) }
  })
}

/**
 * Checks gender, then phone, then level, and the first one not met ends the sign-up.
 */
function checkLimits({ form }: NewMatch, { sex, levels, phone }: User) {
  const own = sex === 1 ? 'male' : 'female'
  if (form.genderLimitCode !== 'ALL' && form.genderLimitCode !== (sex === 1 ? 'MALE_ONLY' : 'FEMALE_ONLY')) {
    fail(`该比赛仅限${form.genderLimitCode === 'MALE_ONLY' ? '男' : '女'}选手报名`)
  }
  if (form.phoneRequiredFlag === 'Y' && !phone) fail('请先绑定手机号')
  // A player without this level counts as 0, which lies below the default minimum of 0.5.
  const level = levels[1] ?? 0
  // The form keeps separate bounds for men and women, so the key is put together from own. Both
  // bounds are inclusive: for 3 to 4.5, a level of 4.5 passes and 5 does not.
  const [lowest, highest] = [form[`${own}LevelMinCode`] || 0.5, form[`${own}LevelMaxCode`] || 9]
  if (form[`${own}LevelLimitFlag`] === 'Y' && (level < Number(lowest) || level > Number(highest))) {
    fail(`该比赛仅限${lowest}-${highest}级选手报名`)
  }
}

/**
 * Finds the match through the sign-up id and checks the organiser before handing out either, so
 * callers can change the result directly.
 */
function ownSignupOf(call: SignedInCall) {
  const id = call.query.number('matchSignupId')
  const match = ownedBy(
    call,
    eventWhere(call, ({ signups }) => signups.some((signup) => signup.id === id)),
  )
  const signup = match.signups.find((one) => one.id === id)!
  return { match, signup }
}
