/*
 * Checks that what the user adds or removes happens exactly once when the network fails in the
 * middle. Two tables describe the cases, and a loop turns each row into a test: the row brings the
 * page to the point of sending, and the loop breaks the connection, sends and compares counts. The
 * counts are read from the simulated server's own data, not from the page. Single tests after the
 * loops cover a restart of the app, a deletion that never arrived and a setting whose reload
 * fails.
 */
import { type App, expect, test } from './app'

/** Runs club 2 and its activities. */
const OWNER = 7
const DEER = 2
const CLUB = 2
/** With friends and people who wait; the other one with two groups. */
const MIXED = 23
const GROUPED = 4

const NO_REPLY = '网络异常，请稍后重试'

/**
 * Looks the card up anew at each call, so a count taken after sending sees the current state of
 * the server.
 */
const cardOf = (app: App) => app.clubOf(CLUB).members.find(({ userId }) => userId === DEER)!
const field = (app: App, name: string) => app.page.getByRole('textbox', { name }).first()

/** What makes something new: how the user fills it in, and how many of its kind there are. */
const CREATIONS = [
  {
    name: 'money on a card',
    path: '/clubMember/adminRecharge*',
    async open(app: App) {
      await app.open(`/pages/clubPages/edit_club_user?memberId=${cardOf(app).memberId}&clubId=${CLUB}&sportId=1`)
      await app.button('修改余额').tap()
    },
    fill: (app: App, value: string) => field(app, '调整金额').fill(value),
    send: '确定',
    count: (app: App) => cardOf(app).cardFlow.length,
  },
  {
    name: 'a discount level',
    path: '/clubLevel/create',
    async open(app: App) {
      await app.open(`/pages/clubPages/opration_grade?clubId=${CLUB}&discountLevel=4`)
      await field(app, '活动次数').fill('20')
    },
    fill: (app: App, value: string) => app.top.getByLabel('达到等级后').first().fill(value),
    send: '保存',
    count: (app: App) => app.clubOf(CLUB).levels.length,
  },
  {
    name: 'an answer to an evaluation',
    path: '/evaluateReply/createReply',
    async open(app: App) {
      await app.open(`/pages/evaluatePages/reply_evaluate_list?id=${CLUB}`)
      await app.button('写回复').first().tap()
    },
    fill: (app: App, value: string) => field(app, '回复').fill(value),
    send: '确定',
    // Replies hang on their evaluations, so they are flattened into one list; a reply counts no
    // matter which evaluation received it.
    count: (app: App) => app.server.world.evaluations.flatMap(({ replies }) => replies).length,
  },
]

for (const { name, path, open, fill, send, count } of CREATIONS) {
  test(`${name} is there once, whatever was changed after a lost reply`, async ({ app }) => {
    await app.signInAs(OWNER)
    // Counted before the form opens; the two sends below may together add one to this number.
    const before = count(app)
    await open(app)
    await fill(app, '8')
    await app.loseNetworkDuring(path)
    await app.button(send).tap()
    await app.says(NO_REPLY)
    await app.findNetwork()
    // The value differs from the first, so the second send is not a mere repetition. It still must
    // not create anything: the first one has already been carried out, and the user is told that
    // it stands as it was sent.
    await fill(app, '9')
    await app.button(send).tap()
    await app.standsAsSent()
    await expect(app.button(send)).toBeHidden()
    expect(count(app)).toBe(before + 1)
  })
}

test('after a restart of the app the same form asks before it makes one more, and stays after a no', async ({
  app,
}) => {
  const card = CREATIONS[0]!
  await app.signInAs(OWNER)
  const before = card.count(app)
  const send = async () => {
    await card.open(app)
    await card.fill(app, '8')
    await app.button(card.send).tap()
  }
  await app.loseNetworkDuring(card.path)
  await send()
  await app.says(NO_REPLY)
  await app.findNetwork()
  // Leaving for a blank page throws away everything that the app held in memory. What it knows of
  // the first send after this must come from what it has stored.
  await app.page.goto('about:blank')
  await send()
  await expect(app.page.getByText('上次的内容已提交成功，现在的内容是否也要提交？')).toBeVisible()
  await app.button('取消').last().tap()
  // The no must cost the user nothing: the form keeps his 8, and the count stays at the one from
  // the first send.
  await expect(field(app, '调整金额')).toHaveValue('8')
  expect(card.count(app)).toBe(before + 1)
})

/** What brings into a state: who is gone, stays gone. */
const REMOVALS = [
  {
    name: 'a member whom the organiser removes',
    user: OWNER,
    path: '/activity/cancelApply*',
    async ask(app: App) {
      await app.open(`/pages/homePages/activity_details?id=${MIXED}`)
      await app.button('展开').tap()
      await app.button('管理西瓜').tap()
      await app.button('为TA取消报名').tap()
    },
    count: (app: App) => app.activityOf(MIXED).entries.length,
    says: '取消成功',
  },
  {
    name: 'a friend whom a member takes out',
    user: DEER,
    path: '/activity/cancelHang*',
    async ask(app: App) {
      // Changed on the server before the page opens, so that the page loads the activity as one of
      // club 1.
      app.activityOf(MIXED).settings.clubId = 1
      await app.open(`/pages/homePages/activity_details?id=${MIXED}`)
      await app.button('展开').tap()
      await app.button('取消小鹿代1的报名').tap()
    },
    count: (app: App) => app.activityOf(MIXED).entries.length,
    says: '取消成功',
  },
  {
    name: 'an empty group',
    user: OWNER,
    path: '/activityGroup/delActGroup',
    async ask(app: App) {
      const { groups } = app.activityOf(GROUPED)
      // A copy of the first group with an id and a name of its own. It is added behind the two
      // that exist, which is why the button below is the one for group 3. The spread is shallow:
      // nested values are still shared with the first group.
      groups.push({ ...groups[0]!, groupId: 9999, groupName: '空的' })
      await app.open(`/pages/homePages/editAcitve?id=${GROUPED}`)
      await app.button('删除小组3').tap()
    },
    count: (app: App) => app.activityOf(GROUPED).groups.length,
    says: '删除成功',
  },
]

for (const { name, user, path, ask, count, says } of REMOVALS) {
  test(`${name} is gone at once, also when the reply gets lost`, async ({ app }) => {
    await app.signInAs(user)
    await ask(app)
    // Counted after the row's preparation, as that can itself add something: the group row goes
    // from 2 to 3 there, and the removal must lead back to 2.
    const before = count(app)
    await app.loseReply(path)
    // The confirming button has another label from case to case; the anchors keep longer labels
    // from matching.
    await app.button(/^(确定|确认|确认强退)$/).tap()
    await app.says(says)
    expect(count(app)).toBe(before - 1)
  })
}

test('an evaluation is there as long as nobody knows that it is gone', async ({ app }) => {
  await app.signInAs(OWNER)
  const { evaluations } = app.server.world
  const before = evaluations.length
  await app.open('/pages/evaluatePages/me_evaluate_list')
  await app.top.getByRole('button', { name: '更多', exact: true }).first().tap()
  await app.button('删除评价').tap()
  await app.loseRequest('/clubEvaluate/deleteClubEvaluate')
  const refusal = { json: { code: 500, success: false, message: '系统繁忙' } }
  // Set only now, so the page has loaded normally. From here on the app cannot look up whether the
  // evaluation still exists: the answers arrive, but their body is a refusal. It may therefore not
  // report a deletion, and the request that was lost has left the number of evaluations as it was.
  await app.page.route(/evaluateDetail|userEvaluatedList/, (route) => route.fulfill(refusal))
  await app.button('确定').tap()
  await app.says(NO_REPLY)
  expect(app.server.world.evaluations).toHaveLength(before)
})

test('a setting is in force, though the page could not load it again', async ({ app }) => {
  await app.signInAs(OWNER)
  await app.open(`/pages/clubPages/set_club?id=${CLUB}`)
  await app.button('成员加入管理').tap()
  await app.page.route('**/club/setIsAutoJoin', async (route) => {
    // The block on loading the club is put up only when the setting is on its way, so the first
    // load of the page still works. The fallback then lets the setting itself through.
    await app.page.route('**/club/detail*', (load) => load.abort())
    await route.fallback()
  })
  const manual = app.page.getByRole('radio', { name: /^手动审核/ })
  await manual.tap()
  await expect(manual).toBeHidden()
  await app.button('成员加入管理').tap()
  // Opened again, the choice must show the new value, although no fresh club data could be loaded
  // after the change.
  await expect(manual).toBeChecked()
})
