// @vitest-environment node
import { describe, expect, it, vi } from 'vitest'
import { ACTIVITY_STATUS } from '@/common/enums'
import { pageOf, Query } from './call'
import type { Entry } from './data/activities'
import { memberDiscount } from './data/clubs'
import { addEntry, isWaiting, removeEntry } from './data/entries'
import { renewPro } from './data/proEdition'
import { createServer } from './index'
import { OrderBook } from './orders'
import { DAY, HOUR, MINUTE } from './time'

/**
 * Each call without an argument builds a server of its own, so nothing carries over between tests.
 * A test that also wants to look into or change the world passes its server in. The returned
 * function sends a GET unless there is a body, which makes it a POST. It gives back the parsed
 * JSON without a look at the HTTP status, so the checks go by the code, message and result in the
 * reply.
 */
function connect(server = createServer()) {
  return async (path: string, { token = '', body }: { token?: string; body?: object } = {}) => {
    const response = await server.request(path, {
      headers: { 'X-Access-Token': token },
      ...(body && { method: 'POST', body: JSON.stringify(body) }),
    })
    return response.json()
  }
}

describe('sessions', () => {
  it('refuses a signed-out caller, and a token after its sign-out', async () => {
    const ask = connect()
    expect(await ask('/vorti/user/getUserInfo')).toMatchObject({ code: 403, success: false })
    expect(await ask('/vorti/user/getUserInfo', { token: 'user-7' })).toMatchObject({ result: { nickName: '晴天' } })
    // Read, not sent: no such operation.
    expect(await ask('/vorti/user/logout', { token: 'user-7' })).toMatchObject({ code: 500 })
    // The GET above must have left the session alone, or merely opening that path would sign
    // somebody out.
    expect(await ask('/vorti/user/getUserInfo', { token: 'user-7' })).toMatchObject({ code: 200 })
    // An empty object is still truthy, so this goes out as a POST and the token is really
    // withdrawn.
    await ask('/vorti/user/logout', { token: 'user-7', body: {} })
    expect(await ask('/vorti/user/getUserInfo', { token: 'user-7' })).toMatchObject({ code: 403 })
  })

  it('lets the owner of a phone with two accounts choose once, and only after the code', async () => {
    const ask = connect()
    const phone = '13800000013'
    const choice = { body: { phone, userId: 14 } }
    // No code has been sent or checked for this phone yet, so knowing the phone and one of its
    // user ids is not enough.
    expect(await ask('/vorti/auth/chooseBindAccount', choice)).toMatchObject({ code: 500 })
    await ask('/vorti/auth/verificationCode', { body: { phone, smsMode: '0' } })
    const signIn = await ask('/vorti/auth/loginBySms', { body: { phone, verifyCode: '123456' } })
    expect(signIn.result).toMatchObject({ userType: 2, users: [{ userId: 13 }, { userId: 14 }] })
    const { result } = await ask('/vorti/auth/chooseBindAccount', choice)
    // The result goes in whole as the options of the request: its token field is what signs the
    // caller in.
    expect(await ask('/vorti/user/getUserInfo', result)).toMatchObject({ result: { userId: 14 } })
    // The choice was used up by the first success. A second one would need a new sign-in by code.
    expect(await ask('/vorti/auth/chooseBindAccount', choice)).toMatchObject({ code: 500 })
  })

  it('binds a phone number only to whom it was handed out', async () => {
    const server = createServer()
    const ask = connect(server)
    const token = 'user-16'
    const phone = '13900000016'
    const save = (body: object) => ask('/vorti/user/saveFrontUser', { token, body })
    // A number typed into the form is refused as long as the server has not handed one out to this
    // user.
    expect(await save({ phone })).toMatchObject({ message: '请先授权手机号' })
    const authorise = () => ask('/vorti/user/miniProEncryptedData', { token, body: {} })
    expect(await authorise()).toMatchObject({ result: { phone } })

    // Another account gets the same number for a moment, to bring about the clash. It must have
    // its own back before the next save, or that would be refused as well.
    const other = server.world.users[0]!
    const { phone: othersPhone } = other
    other.phone = phone
    // The body names no phone here and the clash is still found, so the number compared is the one
    // the server remembers from the authorisation.
    expect(await save({ isNotSavaPhone: 1 })).toMatchObject({ message: '该手机号已被其他账号使用' })
    other.phone = othersPhone
    await authorise()
    // The body claims the number of somebody else. The save succeeds, but the next check shows
    // that the number handed out was bound and not the claimed one.
    expect(await save({ phone: othersPhone, isNotSavaPhone: 1 })).toMatchObject({ result: { isMerge: 0 } })
    // Matching against an array compares its length too, so exactly one user may hold the number.
    expect(server.world.users.filter((user) => user.phone === phone)).toMatchObject([{ userId: 16 }])
  })

  it('lets nobody take an account over with a borrowed phone, an old code or an old password', async () => {
    let now = Date.now()
    // The server reads the time through this closure, so adding to the variable moves its clock
    // without any waiting.
    const ask = connect(createServer({ now: () => now }))
    const phone = '13800000007'
    const newPhone = '13912345678'
    const verifyCode = '123456'
    const sendCode = (to: string) => ask('/vorti/auth/verificationCode', { body: { phone: to } })
    const change = { token: 'user-7', body: { oldPhone: phone, newPhone, verifyCode } }
    // Only the new phone gets a code. That proves nothing about the old one, so the change below
    // has to fail.
    await sendCode(newPhone)
    expect(await ask('/vorti/user/changePhone', change)).toMatchObject({ message: '请先验证原手机号' })

    const reset = { body: { phone, newPwd: 'new123456', verifyCode } }
    await sendCode(phone)
    // Exactly five minutes later the code is already void: the end of its time does not belong to
    // it.
    now += 5 * MINUTE
    expect(await ask('/vorti/auth/forgetPwd', reset)).toMatchObject({ message: '验证码错误或已过期' })
    // The digits sent below stay the same as before, so the fresh sending alone turns the refusal
    // into a success.
    await sendCode(phone)
    expect(await ask('/vorti/auth/forgetPwd', reset)).toMatchObject({ code: 200 })
    // A new password ends the sessions that were open before it, also the seeded one.
    expect(await ask('/vorti/user/getUserInfo', { token: 'user-7' })).toMatchObject({ code: 403 })
  })
})

describe('orders', () => {
  it('take effect once, when the provider reports the payment', () => {
    const orders = new OrderBook(() => 0)
    const onPaid = vi.fn()
    const { orderSn } = orders.create({ userId: 7, title: '报名', amount: 45, onPaid })
    // An order goes from 1, waiting, to 3 when it is paid, or to 0 when its time runs out.
    expect(orders.status(orderSn)).toBe(1)
    orders.settle(orderSn)
    // A provider may report the same payment twice. The second report must not run onPaid again,
    // or a sign-up or top-up would be booked double.
    orders.settle(orderSn)
    expect(orders.status(orderSn)).toBe(3)
    expect(onPaid).toHaveBeenCalledOnce()
  })

  it('fail when their time is over, also for a payment that comes late', () => {
    let now = 0
    const orders = new OrderBook(() => now)
    const onPaid = vi.fn()
    const { orderSn } = orders.create({ userId: 7, title: '报名', amount: 45, onPaid, minutes: 15 })
    // The order was made at 0 and lasts 15 minutes, so a payment at exactly 15 minutes is already
    // too late. One millisecond less would still be in time.
    now = 15 * MINUTE
    orders.settle(orderSn)
    expect(orders.status(orderSn)).toBe(0)
    expect(onPaid).not.toHaveBeenCalled()
  })
})

it('gives the place of an unpaid sign-up back when its time is over', async () => {
  let now = Date.now()
  const ask = connect(createServer({ now: () => now }))
  const unpaid = () => ask('/vorti/user/getWaitPayList', { token: 'user-2' })
  const applied = async () => (await ask('/vorti/activity/detail?activityId=14')).result.applyMemberNum
  expect((await unpaid()).result).toMatchObject([{ activityId: 14, unitCost: 42 }])
  // The unpaid sign-up is part of this number, since it holds its place while the payment is open.
  const before = await applied()
  now += DAY
  // Nothing runs between the requests. The order is found to be over when the next request comes
  // in, which is why the list is asked for before the count.
  expect((await unpaid()).result).toEqual([])
  expect(await applied()).toBe(before - 1)
})

it('renews a pro edition from the wallet of who switched that on, while he runs the club and has enough', () => {
  const { world } = createServer()
  const club = world.clubs.find(({ pro }) => pro)!
  const payer = world.users.find(({ userId }) => userId === club.pro!.renewedBy)!
  // Copied out before any renewal, because renewing moves the date in the club. The later results
  // are measured from this old end.
  const { expiresAt } = club.pro!
  payer.wallet = 10
  // Runs the renewal as of a given time and returns whether the club is pro, what the payer has
  // left and how far the end has moved. The calls below build on each other and must go forward in
  // time.
  const standsAt = (time: number) => {
    renewPro(world, time)
    return [club.isPro, payer.wallet, club.pro!.expiresAt - expiresAt]
  }
  const member = club.members.find(({ userId }) => userId === payer.userId)!
  const { memberRole } = member
  // With role 0 he is an ordinary member, so five days before the end nothing is charged, although
  // he has the money.
  member.memberRole = 0
  expect(standsAt(expiresAt - 5 * DAY)).toEqual([1, 10, 0])
  member.memberRole = memberRole
  // Now 9.9 is taken from the 10, which leaves 0.1. The 30 days count from the old end and not
  // from the day of renewal, so renewing early loses no days.
  expect(standsAt(expiresAt - 5 * DAY)).toEqual([1, 0.1, 30 * DAY])
  // One day before the new end a renewal is due again, but 0.1 does not pay for it. The wallet
  // stays as it is and the club keeps what it has paid for.
  expect(standsAt(expiresAt + 29 * DAY)).toEqual([1, 0.1, 30 * DAY])
  expect(standsAt(expiresAt + 30 * DAY)).toEqual([1, 0.1, 30 * DAY])
  // At the very end, one step earlier, the club was still pro. A day after it the mark is gone,
  // and the date stays where it was.
  expect(standsAt(expiresAt + 31 * DAY)).toEqual([0, 0.1, 30 * DAY])
})

it('pages a list, beyond its end too', () => {
  const items = [1, 2, 3, 4, 5]
  // Page numbers come as text from a query and as numbers from a body, so both kinds are tried,
  // and a blank one, which counts as page 1.
  const page = (pageNo: unknown) => pageOf(items, new Query({ pageNo, pageSize: '2' }))
  // Five items at two a page make three pages, and the last one holds only the fifth.
  expect(page('3')).toEqual({ records: [5], total: 5, current: 3, pages: 3 })
  expect(page(4).records).toEqual([])
  expect(page('').records).toEqual([1, 2])
})

it('moves the first one who waits up when a place gets free', () => {
  const { activities } = createServer().world
  const full = activities.find(({ activityId }) => activityId === 11)!
  const first = full.entries[0]!
  // Collected before anything changes, because who waits is worked out from the activity as it
  // stands at the moment of asking.
  const waiting = full.entries.filter((entry) => isWaiting(full, entry))
  const latest = addEntry(full, { ...first, userId: 9 })
  removeEntry(full, first, 0)
  // Two were waiting and one place got free: the first moves up, the second goes on waiting.
  expect(waiting.map((entry) => isWaiting(full, entry))).toEqual([false, true])
  // Whoever joined last stays behind both of them, although he came in before the place got free.
  expect(isWaiting(full, latest)).toBe(true)
})

it('takes nobody his place or his group when two organisers put people in order', async () => {
  const server = createServer()
  const ask = connect(server)
  const token = 'user-8'
  const activity = server.world.activities.find(({ activityId }) => activityId === 15)!
  const full = activity.groups.at(-1)!
  // The three who hold a place in the last group before the move. They are noted now, since
  // afterwards the question is whether they still do.
  const settled = activity.entries.filter((entry) => entry.groupId === full.groupId && !isWaiting(activity, entry))
  // He stands first in the list. If the order of the list alone decided, he would push one of the
  // three out of the full group.
  const moved = activity.entries[0]!
  await ask('/vorti/actMember/changeMemberGroup', { token, body: { targetId: moved.id, newGroupId: full.groupId } })
  expect([...settled, moved].map((entry) => isWaiting(activity, entry))).toEqual([false, false, false, true])

  const { result } = await ask('/vorti/activity/getGroupInfo?activityId=15', { token })
  // The form was opened before the last group was added.
  const form = { activityGroupDoList: result.slice(0, 2), activityRemarkParamDto: {}, matchDo: {} }
  // The form knows two of the three groups. Saving it must not read the absence of the third as a
  // wish to delete it, for people have signed up there.
  await ask('/vorti/activity/changeActivityNotify', { token, body: { activityId: 15, ...form } })
  expect(activity.groups).toHaveLength(3)
  expect(activity.groups.at(-1)).toEqual(full)
})

it('ends the fixed places of a weekly activity with their group, and gives a new group none', async () => {
  const server = createServer()
  const ask = connect(server)
  const weekly = server.world.weeklyActivities.find(({ id }) => id === 23)!
  const [advanced, novices] = weekly.form!.activityGroupDoList
  const staying = weekly.fixed![1]!
  // Puts one of the fixed members into the group that stays, so that the save has one place to
  // keep and others to end. The id in the form may be text, hence the conversion.
  staying.groupId = Number(novices!.id)
  // Without an id the copy counts as a new group, even though the rest comes from the one that is
  // dropped.
  const { id: _, ...added } = { ...advanced!, groupName: '高手组' }
  const body = { ...weekly.form, weekActId: 23, activityGroupDoList: [novices, added] }
  await ask('/vorti/activityWeek/updateWeekAct', { token: 'user-7', body })
  // The places of the dropped group are gone. They have not slipped over to the new group, which
  // takes the second position in the form.
  expect(weekly.fixed).toEqual([staying])
  // The kept group still has its id and the new one got a different one, so a place can't point to
  // the wrong group.
  expect(weekly.form!.activityGroupDoList.map(({ id }) => id === staying.groupId)).toEqual([true, false])
})

it('lets members give their places to who waits, and nobody take one', async () => {
  const server = createServer({ now: () => Date.parse('2026-12-22T09:00:00+08:00') })
  const ask = connect(server)
  const activity = server.world.activities.find(({ activityId }) => activityId === 11)!
  const [first, second, last] = [activity.entries[0]!, activity.entries[1]!, activity.entries.at(-1)!]
  const exchange = (from: Entry, to: Entry) =>
    ask('/vorti/activity/cancelExchange', {
      token: `user-${from.userId}`,
      body: { activityId: 11, toTargetId: to.id },
    })
  // Neither a request from the end of the list nor one in favour of the second entry may move the
  // first. The replies are not looked at, only the list.
  await exchange(last, first)
  await exchange(first, second)
  expect(activity.entries[0]).toBe(first)
  await exchange(first, last)
  // The two have swapped positions, so the one who gave his place away now stands where the other
  // waited.
  expect([activity.entries[0], activity.entries.at(-1)]).toEqual([last, first])
})

it('tells a stranger neither what members pay nor whom a club has banned', async () => {
  const server = createServer()
  const ask = connect(server)
  const activity = server.world.activities.find(({ activityId }) => activityId === 2)!
  Object.assign(activity.settings, { openAaDetail: 0, isRealName: 1, isShowRealName: 0 })
  const payers = async (token: string) =>
    (await ask('/vorti/activity/getReceivePaymentInfo?activityId=2', { token })).result.payPeopleInfos as object[]
  const mine = { nickName: '晴天', payStatus: 0 }
  // The organiser's side still sees the real name and the amount, which shows that the data is
  // there to be hidden.
  expect((await payers('user-7'))[0]).toMatchObject({ ...mine, realName: '许晴', payAmount: 0 })
  const [shown] = await payers('user-5')
  expect(shown).toMatchObject(mine)
  // Searching the whole text finds a leak under whatever field name. "mount" catches amount as
  // well as payAmount, and the digits catch the phone.
  expect(JSON.stringify(shown)).not.toMatch(/许晴|mount|13800/)

  // Whoever hides his name hides his face, too.
  Object.assign(activity.entries[0]!, { isHitInfo: 1, remarks: [{ key: '电话', value: '13811112222' }] })
  const signedUp = async (token: string) =>
    (await ask('/vorti/actMember/memberDetailInfoList?activityId=2', { token })).result.records[0] as object
  for (const token of ['user-7', `user-${activity.publisherId}`]) {
    expect(await signedUp(token)).toMatchObject({ nickname: '晴天', realname: '许晴', payAmount: 20 })
  }
  expect(await signedUp('user-5')).toMatchObject({ nickname: '神秘玩家', avatar: '' })
  expect(JSON.stringify(await signedUp('user-5'))).not.toMatch(/许晴|mount|1381/)

  // The large page keeps a banned member from falling onto a second page, where the check for the
  // stranger would pass for the wrong reason.
  const members = (token: string) => ask('/vorti/clubMember/searchMember?clubId=2&pageSize=99', { token })
  expect(JSON.stringify(await members('user-7'))).toContain('"blackStatus":1')
  expect(JSON.stringify(await members('user-5'))).not.toContain('blackStatus')
})

it('shows a promoted activity first in its hour, with its mark, and tells its organiser what came of it', async () => {
  let now = Date.parse('2026-12-22T10:18:00+08:00')
  const server = createServer({ now: () => now })
  const ask = connect(server)
  const token = 'user-7'
  // The last part of the id is the hour, 11. The clock stands at 10:18, so the place is bought
  // before its time begins.
  const slot = { promotionPriceId: '1-recommendation-2026-12-22-11', price: 30, linePrice: 40 }
  const order = {
    type: 1,
    targetId: 2003,
    promotionDate: '2026-12-22',
    payAmount: 30,
    promotionPriceConfigDoList: [slot],
  }
  const { result: orderId } = await ask('/vorti/promotionOrder/createOrder', { token, body: order })
  await ask('/vorti/promotionOrder/payOrder', { token, body: { orderId, payType: 3 } })
  const first = async () => (await ask('/vorti/activity/list?city=杭州市')).result.records[0].data
  expect(await first()).not.toMatchObject({ id: 2003 })
  now += HOUR
  // This request counts as the first view. The next one shows 1, and is itself counted only after
  // that, which makes the 2 in the order further down.
  await first()
  expect(await first()).toMatchObject({ id: 2003, isPromotion: true, promotionOid: orderId, viewCount: 1 })
  // Opening the details counts as a click and not as a view.
  await ask('/vorti/activity/detail?activityId=2003')
  const { result } = await ask(`/vorti/promotionOrder/queryOrderDetail?orderId=${orderId}`, { token })
  expect(result).toMatchObject({ viewCount: 2, clickCount: 1, applyCount: 0 })
  // Turns the slot that was bought into a banner within the same hour, to try the other position
  // without a second order.
  server.world.promotions.at(-1)!.slots[0]!.position = 'banner'
  const banners = async (city: string) =>
    (await ask(`/vorti/banner/noticeList?isReturnPromotion=1&city=${city}`)).result
  expect((await banners('杭州市'))[0]).toMatchObject({ promotionOid: orderId, params: { id: 2003 } })
  expect((await banners('北京市'))[0]).not.toMatchObject({ promotionOid: orderId })
  now += HOUR
  expect(await first()).not.toMatchObject({ id: 2003 })
})

it('gives nobody a larger discount when a level of the club goes', async () => {
  const server = createServer()
  const club = server.world.clubs.find(({ id }) => id === 2)!
  const discounts = () => club.members.map((member) => memberDiscount(club, member))
  const before = discounts()
  await connect(server)(`/vorti/clubLevel/del?id=${club.levels[1]!.id}`, { token: 'user-7' })
  // A lower number is the larger discount. Without a member at 9 the comparison below would have
  // nothing to show.
  expect(before).toContain(9)
  // Those at 9 fall to 9.5, the smaller discount, and everybody else keeps his own.
  expect(discounts()).toEqual(before.map((discount) => (discount === 9 ? 9.5 : discount)))
})

it('counts a competition as its bill does, and nothing that was called off', async () => {
  const server = createServer()
  const ask = connect(server)
  const competition = server.world.activities.find(({ activityId }) => activityId === 4020)!
  const figures = async () => {
    const { result } = await ask('/vorti/user/creatorSportData?type=1&organizeType=0', { token: 'user-1' })
    return [Number(result.totalCollectFee), result.totalMemberCount]
  }
  const [fees, people] = await figures()
  competition.activityStatus = ACTIVITY_STATUS.cancelled
  // The differences are compared, so what else this user organises doesn't matter. The competition
  // accounts for 2560 from 40 people, 64 a head on average.
  expect(await figures()).toEqual([fees - 2560, people - 40])
})

it('finds what somebody has published himself from the next one on', async () => {
  const server = createServer()
  const { result } = await connect(server)('/vorti/activity/searchList?isLimitPublisher=1', { token: 'user-7' })
  const found = result.records.map(({ id }: { id: number }) =>
    server.world.activities.find((one) => one.activityId === id),
  )
  const [first, second] = found
  // It is the end that has to lie ahead: an activity that is going on right now still counts as
  // the next one.
  expect(first.end).toBeGreaterThan(server.world.now())
  expect(second.start).toBeGreaterThanOrEqual(first.start)
})

it('takes nobody for arrived who has not paid, or whose evening was called off', async () => {
  const ask = connect()
  const arrive = (activityId: number) => ask('/vorti/activity/memberReport', { token: 'user-2', body: { activityId } })
  // His sign-up for 14 is the unpaid one from the wait-pay list, so the report is answered but not
  // taken as an arrival.
  expect(await arrive(14)).toMatchObject({ result: { isSign: 0 } })
  expect(await arrive(19)).toMatchObject({ message: '活动已取消' })
})

describe('an old screen', () => {
  const token = 'user-7'

  it.each([
    ['/vorti/activityNotify/sendNotify', { activityId: 4, groupIds: '999', notifyContent: '改时间' }, '分组不存在'],
    ['/vorti/activity/cancelApply', { activityId: 4, userId: 999 }, '该用户已取消报名'],
    ['/match/api/match/referees/approve', { matchRefereeId: 999 }, '该裁判已取消申请'],
  ])('%s tells what has gone meanwhile', async (path, body, message) => {
    expect(await connect()(path, { token, body })).toMatchObject({ message })
  })

  it('calls nothing off a second time', async () => {
    const server = createServer()
    const stop = (cancelReason: string) =>
      connect(server)('/vorti/activity/stopActivity', { token, body: { activityId: 4, cancelReason } })
    await stop('下雨')
    expect(await stop('人数不足')).toMatchObject({ message: '活动已取消' })
    // The first reason stays. A second call that went through would overwrite what people have
    // already been told.
    expect(server.world.activities.find(({ activityId }) => activityId === 4)).toMatchObject({ cancelReason: '下雨' })
  })

  it('of two answers to one evaluation changes the one that is meant', async () => {
    const server = createServer()
    const ask = connect(server)
    // The array taken out here is the one the server adds to, so the replies made below show up in
    // it without another lookup.
    const { id: evaluateId, replies } = server.world.evaluations.find((one) => one.clubId === 2 && !one.replies.length)!
    for (const content of ['谢谢', '下次见'])
      await ask('/vorti/evaluateReply/createReply', { token, body: { evaluateId, content } })
    // Both answers come from the same user to the same evaluation, so only the id of the reply
    // tells them apart.
    await ask('/vorti/evaluateReply/editReply', { token, body: { id: replies[1]!.id, content: '再会' } })
    expect(replies.map(({ content }) => content)).toEqual(['谢谢', '再会'])
  })
})
