/*
 * Covers what a club's owner can do to its members and to the club itself: correct a card, name an
 * administrator, exclude, remove, transfer, dissolve and found. Most tests drop a reply or the
 * whole network at the decisive call and then compare the server's data with what the page claims.
 * Members are looked up by nickname in that data, and some tests change it directly to set up a
 * case.
 */
import { type App, expect, test } from './app'

const OWNER = 7
const CLUB = 2

/**
 * Goes from the nickname to the user id and from there to the membership in the club. It hands out
 * the server's own object, so writing to it changes the card there. A name that is unknown fails
 * at once.
 */
const memberOf = (app: App, name: string) => {
  const { userId } = app.server.world.users.find(({ nickName }) => nickName === name)!
  return app.clubOf(CLUB).members.find((member) => member.userId === userId)!
}

async function openMember(app: App, name: string) {
  await app.signInAs(OWNER)
  await app.open(`/pages/homePages/club_users?id=${CLUB}&sportId=1`)
  await app.top.getByRole('searchbox').fill(name)
  const row = app.top.locator('.person-row').filter({ hasText: name })
  // Waits until the search has narrowed the list to one row, before a button in it is clicked.
  await expect(app.top.locator('.person-row')).toHaveCount(1)
  await row.getByRole('button', { name: '修改信息' }).click()
  await expect(app.top).toContainText('活动统计')
}

test('a card is corrected once, though the reply gets lost, and the list follows', async ({ app }) => {
  const card = memberOf(app, '小鹿')
  // Chosen for its rounding: 100.1 − 0.2 in plain floating point gives 99.89999999999999, which is
  // not the 99.9 expected below. The result has to be rounded to cents.
  card.amount = 100.1
  await openMember(app, '小鹿')
  await app.button('修改余额').click()
  await app.page.getByRole('radio', { name: '扣减' }).click()
  // More than the card holds: 100.1 − 200 would be −99.9, so the page refuses and stays open for
  // another amount.
  await app.page.getByRole('textbox', { name: '调整金额' }).fill('200')
  await app.button('确定').click()
  await app.says('调整后金额不能为负数')
  await app.page.getByRole('textbox', { name: '调整金额' }).fill('0.2')
  await app.loseReply('/clubMember/adminRecharge*')
  await app.button('确定').click()
  await app.says('设置成功')
  expect(card.amount).toBe(99.9)
  await app.goBack()
  await expect(app.top.locator('.person-row')).toContainText('会员卡余额：99.90')
})

test('a manager names an administrator, keeps a member out, and removes him', async ({ app }) => {
  await openMember(app, '小鹿')
  const member = memberOf(app, '小鹿')
  await app.top.getByRole('switch', { name: '是否是管理员' }).click()
  await app.says('操作成功')
  // 0 is the role that the switch gives; the member object is the server's own and shows it
  // without a new lookup.
  expect(member.memberRole).toBe(0)
  await app.loseReply('/clubMember/updateBlackStatus*')
  await app.button('移入黑名单').click()
  await app.button('确定').click()
  await app.says('移入黑名单成功')
  expect(member.blackStatus).toBe(1)
  await app.button('删除用户').click()
  await app.button('确定').click()
  await app.says('该成员的会员卡还有余额，请先退还')
  // The refusal leaves the dialog open. Once the card is empty, the same button can be tapped
  // again without starting over.
  member.amount = 0
  await app.button('确定').click()
  await app.says('删除成功')
  await expect(app.top.locator('.person-row')).toHaveCount(0)
})

test('a setting that the server only turns over ends as it was chosen', async ({ app }) => {
  await app.signInAs(OWNER)
  await app.open(`/pages/clubPages/set_club?id=${CLUB}`)
  await app.button('成员加入管理').click()
  // The call carries out a switch-over rather than setting a value, so sending it again after the
  // lost reply would undo it. The server must end at 0, as chosen.
  await app.loseReply('/club/setIsAutoJoin')
  await app.page.getByRole('radio', { name: /^手动审核/ }).click()
  await expect(app.page.getByRole('radio')).toHaveCount(0)
  expect(app.clubOf(CLUB).isAutoJoin).toBe(0)
  await app.button('成员加入管理').click()
  await expect(app.page.getByRole('radio', { name: /^手动审核/ })).toBeChecked()
  // Choosing what is already in force must not turn the setting back to 1.
  await app.page.getByRole('radio', { name: /^手动审核/ }).click()
  expect(app.clubOf(CLUB).isAutoJoin).toBe(0)
  await app.button('解散俱乐部').click()
  await expect(app.page.getByText('暂时不能解散')).toBeVisible()
})

test('a club that owes nobody anything is dissolved, though the reply gets lost', async ({ app }) => {
  await app.signInAs(OWNER)
  const { clubs, activities } = app.server.world
  for (const activity of activities.filter(({ settings }) => settings.clubId === CLUB)) {
    // Puts the club's activities in the past and takes away their payments; together with the
    // emptied cards below nothing is owed to anybody, which would otherwise stand in the way.
    Object.assign(activity, { start: 0, end: 0, payments: [] })
  }
  for (const member of app.clubOf(CLUB).members) member.amount = 0
  await app.open(`/pages/clubPages/set_club?id=${CLUB}`)
  await app.button('解散俱乐部').click()
  await expect(app.page.getByRole('dialog')).toContainText('晴天羽毛球社')
  // Money left for promotion does not prevent the dissolution, but the owner has to be told of it
  // before he confirms.
  await expect(app.page.getByRole('dialog')).toContainText(/推广余额还有[\d.]+元/)
  await app.loseReply('/club/delClub')
  await app.button('确认解散').click()
  await app.says('该俱乐部已解散')
  await expect(app.page).toHaveURL(/home\/home/)
  expect(clubs.some(({ id }) => id === CLUB)).toBe(false)
})

test('a club goes to the member who is in sight', async ({ app }) => {
  await app.signInAs(OWNER)
  await app.open(`/pages/clubPages/transference_club?id=${CLUB}`)
  await app.button('转让给Ta').click()
  await app.says('请选择成员')
  // This choice goes out of sight with the search that follows. The transfer must then ask for a
  // member again instead of giving the club to somebody who is no longer shown.
  await app.top.getByRole('radio').first().click()
  await app.top.getByRole('searchbox').fill('小鹿')
  await app.top.getByRole('searchbox').press('Enter')
  await expect(app.top.getByRole('radio')).toHaveCount(1)
  await app.button('转让给Ta').click()
  await app.says('请选择成员')
  await app.top.getByRole('radio').click()
  await app.button('转让给Ta').click()
  await app.button('确定').click()
  await app.says('转让成功')
  expect(app.clubOf(CLUB).ownerId).toBe(2)
})

test('a club that has gone to one heir does not pass for given to the next', async ({ app }) => {
  await app.signInAs(OWNER)
  await app.open(`/pages/clubPages/transference_club?id=${CLUB}`)
  await app.top.getByRole('radio', { name: '朵朵' }).click()
  // The transfer to 朵朵 takes effect on the server, but the page does not learn of it. The later
  // attempt with 青山 must not be reported as done: the club has already gone to 朵朵 and stays there.
  await app.loseNetworkDuring('/club/transferenceClub')
  await app.button('转让给Ta').click()
  await app.button('确定').click()
  await app.says('网络异常')
  await app.findNetwork()
  await app.button('取消').click()
  await app.top.getByRole('radio', { name: '青山' }).click()
  await app.button('转让给Ta').click()
  await app.button('确定').click()
  await app.standsAsSent()
  expect(app.clubOf(CLUB).ownerId).toBe(memberOf(app, '朵朵').userId)
})

test('a lost reply founds no second club', async ({ app }) => {
  await app.signInAs(10)
  await app.open('/pages/homePages/release_club')
  await app.button('创建俱乐部').click()
  await app.says('俱乐部背景图不能为空')
  for (const label of ['封面图', '上传logo']) {
    await app.choosePicture(new RegExp(`^${label}`))
    // Waits for each upload to finish before the next picture is chosen: one after the cover, two
    // after the logo.
    await expect(app.top.getByRole('img', { name: '已上传' })).toHaveCount(label === '封面图' ? 1 : 2)
  }
  await app.top.getByLabel('俱乐部名称').fill('子墨篮球')
  await app.top.getByRole('checkbox', { name: '篮球' }).click()
  await app.button(/^俱乐部地点/).click()
  await app.page.getByRole('button', { name: '确定' }).click()
  await app.top.getByLabel('俱乐部简介').fill('周末打球')
  await app.top.getByLabel('联系人').fill('子墨')
  await app.top.getByLabel('联系电话').fill('13800000010')
  await app.top.getByLabel('微信号').fill('zimo')
  await app.loseNetworkDuring('/club/publish')
  await app.button('创建俱乐部').click()
  await app.button('确定').click()
  await app.says('网络异常，请稍后重试')
  await app.findNetwork()
  // Changed between the two sends, so the text tells which of them founded the club.
  await app.top.getByRole('textbox', { name: '俱乐部简介' }).fill('周末打球，周三也打')
  await app.button('创建俱乐部').click()
  await app.button('确定').click()
  await app.standsAsSent()
  await expect(app.top).toContainText('俱乐部创建成功')
  const founded = app.server.world.clubs.filter(({ clubName }) => clubName === '子墨篮球')
  // Matching against a list of one also checks the length: exactly one club, with the text of the
  // first send.
  expect(founded).toMatchObject([{ synopsis: '周末打球' }])
})
