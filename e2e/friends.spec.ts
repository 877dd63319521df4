/*
 * Signs up friends for activities, with or without the user himself, and checks the price shown,
 * the payments made and the entries the server keeps. A friend is added by a tap, in bulk, from
 * earlier times or through a form of his own, depending on the activity. Some tests first change
 * the activity in the server's memory, to fill a group or to remove one while the pay sheet is
 * open.
 */
import { type App, expect, test } from './app'

const USER = 7
const FRIEND_CARD = '330106199001011233'

/**
 * The user's own entry has no `friend` and is left out, so what remains can be compared with the
 * expected friends in order.
 */
const friendsOf = (app: App, id: number) =>
  app
    .entriesOf(id, USER)
    .filter(({ friend }) => friend)
    .map(({ friend }) => friend!)

/**
 * The terms can be accepted only on the open form, and the form needs a signed-in user, hence this
 * order. Tests that sign up friends only do these steps themselves.
 */
async function openForm(app: App, id: number) {
  await app.signInAs(USER)
  await app.open(`/pages/homePages/signUp?id=${id}`)
  await app.acceptTerms()
}

async function payFromCard(app: App) {
  await app.top.getByRole('button', { name: '提交报名' }).click()
  await app.paySheet.getByText('确认支付').click()
}

test('friends come along by a tap, in bulk and from earlier times, as many as allowed', async ({ app }) => {
  const { page } = app
  await openForm(app, 14)
  await app.top.getByRole('button', { name: '男 添加' }).click()
  await app.top.getByRole('button', { name: '批量添加' }).click()
  const women = page.locator('.van-stepper__plus').nth(1)
  // One man is there already, so three women would make four, and at most three are allowed. The
  // double click below takes two of them back, which leaves one man and one woman: 2/3.
  for (let count = 0; count < 3; count++) await women.click()
  await page.getByRole('button', { name: '确认添加' }).click()
  await app.says('本活动单人最多可代3人')
  await page.locator('.van-stepper__minus').nth(1).dblclick()
  await page.getByRole('button', { name: '确认添加' }).click()
  await expect(app.top).toContainText('（2/3）')
  await expect(app.top).toContainText('¥121.80')

  await app.top.getByRole('button', { name: '代报历史' }).dblclick()
  // Only one place is left, so two friends from the history are one too many. Unticking 阿Ken makes
  // the choice fit.
  await app.top.getByRole('checkbox', { name: '表妹' }).click()
  await app.top.getByRole('checkbox', { name: '阿Ken' }).click()
  await app.top.getByRole('button', { name: '确认添加' }).click()
  await app.says('本活动单人最多可挂3人')
  await app.top.getByRole('checkbox', { name: '阿Ken' }).click()
  await app.top.getByRole('button', { name: '确认添加' }).click()

  // The field shows the name that a friend gets if nothing is typed. The first friend is left
  // alone and ends up as 晴天代1.
  await app.top.getByPlaceholder('晴天代2').fill('小雨')
  await payFromCard(app)
  await expect(page).toHaveURL(/after-sigup/)
  expect(friendsOf(app, 14)).toMatchObject([
    { nickname: '晴天代1', sex: 1 },
    { nickname: '小雨', sex: 0 },
    { nickname: '表妹', sex: 0, level: 1 },
  ])
})

test('an insured friend has a form of his own, which keeps what was typed', async ({ app }) => {
  const save = app.top.getByRole('button', { name: '确定' })
  await openForm(app, 1)
  await app.top.getByRole('button', { name: '添加代好友报名信息' }).dblclick()
  await save.click()
  await app.says('请选择性别')
  await app.top.getByRole('button', { name: '球搭子小吴' }).click()
  // These characters have a meaning of their own in an address. A name handed on there without
  // encoding would be cut at the ampersand or fail at the percent sign.
  await app.top.getByPlaceholder('请输入昵称').fill('A&B=50%')
  await app.top.getByPlaceholder('请输入真实姓名').first().fill('许晴')
  await app.top.getByPlaceholder('请输入身份证号').fill('330106199305121228')
  await save.click()
  await app.says('真实姓名和身份证号不能与本人相同！')
  // Only the name changes here, so the card still belongs to somebody else and the pair is refused
  // for another reason than before. It passes once both are the friend's.
  await app.top.getByPlaceholder('请输入真实姓名').first().fill('吴一')
  await save.click()
  await app.says('请填写正确的姓名或身份证号')
  await app.top.getByPlaceholder('请输入身份证号').fill(FRIEND_CARD)
  await save.dblclick()
  // The last place is the user's own: his friend waits, and is not insured.
  await expect(app.top).toContainText('¥76.50')

  const row = app.top.getByRole('listitem').filter({ hasText: 'A&B=50%' })
  await row.getByRole('button', { name: '修改' }).click()
  await expect(app.top.getByPlaceholder('请输入昵称')).toHaveValue('A&B=50%')
  await expect(app.top).toContainText('33***************3')
  // What was typed must survive the way back to the form, but neither the card number nor the real
  // name may be left in the address or the browser's storage. The name is also looked for in its
  // percent-encoded form.
  const traces = await app.page.evaluate(() =>
    JSON.stringify([location.href, { ...localStorage }, { ...sessionStorage }]),
  )
  expect(traces).not.toMatch(new RegExp(`${FRIEND_CARD}|吴一|${encodeURIComponent('吴一')}`))
  await app.top.getByRole('radio', { name: '女' }).click()
  await save.click()
  // A woman pays five yuan less.
  await expect(app.top).toContainText('¥71.50')
})

test('who signs up friends only chooses a group for each', async ({ app }) => {
  await app.signInAs(USER)
  await app.open('/pages/homePages/signUp?id=15&import_type=hang')
  await app.top.getByRole('button', { name: '添加代好友报名信息' }).click()
  await app.top.getByRole('button', { name: '表妹' }).click()
  await app.top.getByRole('button', { name: '确定' }).click()
  await app.says('请选择分组！')
  await app.top.getByRole('button', { name: '持盘手' }).click()
  // Pressed without a group the button only complained, and the form stayed open with 表妹 filled
  // in.
  await app.top.getByRole('button', { name: '确定' }).click()
  await app.acceptTerms()
  await expect(app.top.locator('.price')).toHaveText('¥49.00')
  await payFromCard(app)
  await expect(app.page).toHaveURL(/after-sigup/)
  expect(friendsOf(app, 15)).toMatchObject([{ nickname: '表妹' }])
})

test('a friend with a place is insured, though the group of who signs him up is full', async ({ app }) => {
  const { settings, groups, entries } = app.activityOf(1)
  const own = groups[0]!
  entries.push({ ...entries[0]!, id: 0, userId: USER })
  // Set after the user's entry was added, so the group is full to the last place: with four
  // entries the limit is four. The copy made next has an id and a limit of its own, which leaves
  // room for the friend.
  own.needMemberNum = entries.length
  groups.push({ ...own, groupId: 2, groupName: '提高组', needMemberNum: 5 })
  Object.assign(settings, { activityType: 1 })
  await app.signInAs(USER)
  await app.open('/pages/homePages/signUp?id=1&import_type=hang')
  await app.acceptTerms()
  await app.top.getByRole('button', { name: '添加代好友报名信息' }).click()
  await app.top.getByText('提高组').click()
  await app.top.getByRole('button', { name: '球搭子小吴' }).click()
  await app.top.getByPlaceholder('请输入真实姓名').first().fill('吴一')
  await app.top.getByPlaceholder('请输入身份证号').fill(FRIEND_CARD)
  await app.top.getByRole('button', { name: '确定' }).click()
  await expect(app.top).toContainText('含￥5保险费')
  await app.button('提交报名').click()
  await app.paySheet.getByText('个人钱包').click()
  await app.paySheet.getByText('确认支付').click()
  await expect(app.page).toHaveURL(/after-sigup/)
  // The user's own entry, added above, is in the list as well; the friend's is the last.
  expect(app.entriesOf(1, USER).at(-1)).toMatchObject({ groupId: 2, premium: 5 })
})

test('whose group has gone chooses anew, and so for his friend, before anybody pays', async ({ app }) => {
  const activity = Object.assign(app.activityOf(15), { entries: [] })
  const choose = (group: string) => app.top.getByRole('button', { name: group }).click()
  await openForm(app, 15)
  await choose('切盘手')
  await app.top.getByRole('button', { name: '添加代好友报名信息' }).click()
  await app.top.getByRole('button', { name: '表妹' }).click()
  await app.top.getByRole('button', { name: '确定' }).click()
  await app.button('提交报名').click()
  await expect(app.paySheet).toBeVisible()
  // Keeps only the first group, 持盘手, while the pay sheet is open. The group that the user has
  // chosen no longer exists when he confirms.
  activity.groups = activity.groups.slice(0, 1)
  await app.paySheet.getByText('确认支付').click()
  await app.says('请选择分组！')
  await choose('持盘手')
  await app.button('提交报名').click()
  // The user has a group again, but his friend still holds the one that is gone. The same message
  // now concerns the friend, whose form is filled in by the next two steps.
  await app.says('请选择分组！')
  expect(app.paidAmounts).toEqual([])
  await choose('持盘手')
  await app.top.getByRole('button', { name: '确定' }).click()
  await payFromCard(app)
  await expect(app.page).toHaveURL(/after-sigup/)
  expect(app.entriesOf(15, USER)).toMatchObject([{ groupId: 1501 }, { groupId: 1501, friend: { nickname: '表妹' } }])
})
