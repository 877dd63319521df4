/*
 * Takes competitions through their whole course: entering alone, as a pair or with a team, paying,
 * stepping back, sharing, striking off and voting. The tests set fees, places or dates on the
 * simulated server before the page opens, act on the page, and then compare entries, teams and the
 * wallet. Many of them lose a reply or drop a request, because the page must find out whether the
 * step took place and must neither repeat it nor take it for done. Payment goes through the pay
 * sheet, and from there to the wallet or to the provider's window.
 */
import { type App, expect, test } from './app'

/** The main demonstration user: 520 yuan in the wallet; publisher of the team competition. */
const USER = 7
const PLAYER = 2
const OPEN = 38
const TEAMS = 39

const contestOf = (app: App, id: number) => app.activityOf(id).competition!
/**
 * Filters the present list on every call. A list kept from an earlier moment could be out of date,
 * since entries may be replaced as a whole.
 */
const entriesOf = (app: App, id: number, user: number) =>
  contestOf(app, id).entries.filter(({ userId }) => userId === user)

/**
 * The last argument is appended to the address as it stands, so it has to begin with an ampersand,
 * as in &invitationCode=.
 */
async function openDetails(app: App, id: number, user: number, more = '') {
  await app.signInAs(user)
  await app.open(`/pages/competitionPages/competition_details?activityId=${id}${more}`)
}

/**
 * Looks for the button inside the section of the project. The exact name keeps out longer ones
 * such as 比赛报名, and the first button stands for the first group on offer.
 */
const enter = (app: App, project: string) =>
  app.top.locator('section', { hasText: project }).getByRole('button', { name: '报名', exact: true }).first().tap()

async function fillEntrant(app: App, name: string, place = 0) {
  // Each entrant has a section of his own: place 0 is the first person and place 1 the partner in
  // a doubles event.
  const form = app.top.locator('section', { hasText: '系统报名信息' }).nth(place)
  await form.getByLabel('姓名').fill(name)
  await form.getByRole('radio', { name: '女' }).tap()
  await form.getByLabel('身份证号').fill('330106199305121228')
  const size = form.getByRole('button', { name: '参赛服尺码' })
  // Not every project asks for a size. The look does not wait, but the fields filled above show
  // that the form is already there.
  if (!(await size.isVisible())) return
  await size.tap()
  // Confirms the size that the sheet offers first, which the next line expects to be S.
  await app.button('确认').tap()
  await expect(size).toContainText('S')
}

test('a player enters once though the reply got lost, and has her money back when she steps back', async ({ app }) => {
  // Set before the page is opened, so that it loads with a list whose time is over.
  Object.assign(contestOf(app, OPEN).form.competitionDo, { listPublicityEndTime: 1 })
  await app.signInAs(USER)
  await app.open(`/pages/competitionPages/competition_details?scene=${OPEN}`)
  await app.button('公示名单').tap()
  await app.says('当前时间不可查看')
  await app.button('比赛报名').tap()
  await enter(app, '女子单打')
  // The refusals come in a fixed order: first the terms, then the missing name. Each one leaves
  // the page open for the next step.
  await app.button('提交报名').tap()
  await app.says('请先同意报名须知')
  await app.acceptTerms()
  await app.button('提交报名').tap()
  await app.says('请输入姓名')
  await fillEntrant(app, '晴天')
  await app.button('提交报名').tap()
  await app.paySheet.getByText('个人钱包').tap()

  // Only the reply is lost, not the entry, so the page has to notice that the entry was made and
  // must not pay a second time.
  await app.loseReply('/competition/memberApplyCompetition')
  await app.paySheet.getByText('确认支付').tap()
  await app.says('报名成功')
  await expect(app.button('继续报名')).toBeVisible()
  expect(entriesOf(app, OPEN, USER)).toHaveLength(1)
  // The fee is 80: 520 − 80 = 440. A second charge would leave 360.
  expect(app.userOf(USER).wallet).toBe(440)

  await app.button('取消报名').tap()
  await expect(app.page.getByText('取消后，报名费用将原路退回')).toBeVisible()
  await app.loseReply('/competition/memberCancelCompetition')
  await app.button('确定').tap()
  await app.says('取消成功')
  await expect(app.button('比赛报名')).toBeVisible()
  await expect(app.button('取消报名')).toHaveCount(0)
  expect(entriesOf(app, OPEN, USER)).toEqual([])
  // The full 80 comes back once, although the reply to the cancellation was lost as well.
  expect(app.userOf(USER).wallet).toBe(520)
})

test('where there is no fee, the entry goes out without a payment', async ({ app }) => {
  // All projects are made free before the page opens, so the form can send the entry without
  // showing the pay sheet.
  for (const project of contestOf(app, OPEN).projects) project.projectAmount = 0
  await openDetails(app, OPEN, USER)
  await app.button('比赛报名').tap()
  await enter(app, '女子单打')
  await app.acceptTerms()
  await fillEntrant(app, '晴天')
  await app.button('提交报名').tap()
  await app.says('报名成功')
  await expect(app.button('继续报名')).toBeVisible()
  expect(entriesOf(app, OPEN, USER)).toMatchObject([{ payType: 3, payAmount: 0 }])
})

test('an entry that never arrived does not pass for paid because an earlier one went', async ({ app }) => {
  const contest = contestOf(app, OPEN)
  contest.form.competitionDo.multiProjectNum = 1
  const [first, second] = contest.projects.filter(({ battleType }) => battleType === 1)
  // An entry by the same user, but in a group of the first project. The user now enters the second
  // project, so only the group tells the two entries apart.
  const earlier = {
    id: 1,
    userId: USER,
    groupId: first!.groups[0]!.id,
    people: [],
    orderSn: '',
    payType: 3,
    payAmount: 0,
  }
  contest.entries.push(earlier)
  await openDetails(app, OPEN, USER)
  await app.button('继续报名').tap()
  await enter(app, second!.projectName)
  await app.acceptTerms()
  await fillEntrant(app, '晴天')
  await app.button('提交报名').tap()
  await app.paySheet.getByText('个人钱包').tap()
  // The request is dropped before it reaches the server, and only once. The page must report the
  // failure here, even though the user does have an entry.
  await app.page.route('**/memberApplyCompetition', (route) => route.abort(), { times: 1 })
  await app.paySheet.getByText('确认支付').tap()
  await app.says('网络异常，请稍后重试')
  // With the earlier entry gone, the final check can find only the one that the second attempt
  // makes.
  contest.entries = contest.entries.filter((entry) => entry !== earlier)
  await app.paySheet.getByText('确认支付').tap()
  await app.says('报名成功')
  expect(entriesOf(app, OPEN, USER)).toMatchObject([{ groupId: second!.groups[0]!.id }])
})

test('the last place waits for who is paying for it', async ({ app }) => {
  const [project] = contestOf(app, OPEN).projects.filter(({ battleType }) => battleType === 1)
  const [group] = project!.groups
  // Leaves exactly one place: with 4 entries in the group, the number becomes 5.
  group!.needNum = contestOf(app, OPEN).entries.filter(({ groupId }) => groupId === group!.id).length + 1
  const other = await app.otherPhone()
  for (const [phone, user] of [
    [app, USER],
    [other, PLAYER],
  ] as const) {
    await openDetails(phone, OPEN, user)
    await phone.button('比赛报名').tap()
    await enter(phone, project!.projectName)
    await phone.acceptTerms()
    await fillEntrant(phone, '晴天')
    await phone.button('提交报名').tap()
    await phone.paySheet.getByText('微信支付').tap()
    await phone.paySheet.getByText('确认支付').tap()
    // The first player must have reached the provider's window before the second begins, because
    // the place is held from then on. He does not pay in this test.
    if (phone === app) await app.provider.waitFor()
  }
  // Refused although the last place has not been paid for yet.
  await other.says('该分组名额已满')
})

test('two in a doubles event: both are asked for, one fee is paid, and a cancelled payment leaves the form', async ({
  app,
}) => {
  await openDetails(app, OPEN, USER)
  await app.button('比赛报名').tap()
  // The first load of this request fails, so that the button for loading again appears; the second
  // try goes through.
  await app.page.route('**/getActRemark*', (route) => route.abort(), { times: 1 })
  await enter(app, '混合双打')
  await app.button('重新加载').tap()
  await expect(app.top).toContainText('￥120.00')
  // Who was told that the fee has changed finds the new one where he chose.
  contestOf(app, OPEN).projects.find(({ projectName }) => projectName === '混合双打')!.projectAmount = 130
  await app.goBack()
  await expect(app.top).toContainText('￥130.00')
  await enter(app, '混合双打')
  await app.acceptTerms()
  await fillEntrant(app, '晴天')
  // The first entrant is complete, so this message can only be about the second form.
  await app.button('提交报名').tap()
  await app.says('请输入姓名')
  await fillEntrant(app, '小鹿', 1)
  await app.button('提交报名').tap()
  await app.paySheet.getByText('确认支付').tap()
  // Closing the provider's window must leave no entry, and must keep the pay sheet open with the
  // form behind it, so that the next tap can pay.
  await app.provider.getByRole('button', { name: '关闭' }).tap()
  await app.says('已取消支付')
  expect(entriesOf(app, OPEN, USER)).toEqual([])
  await app.paySheet.getByText('确认支付').tap()
  await app.provider.getByText('确认支付').tap()
  await app.says('报名成功')
  await expect(app.button('取消报名')).toBeVisible()
  // One payment for two people, at the new fee: neither 120 nor 260.
  expect(app.paidAmounts).toEqual([130])
  expect(entriesOf(app, OPEN, USER)[0]!.people.map(({ realName }) => realName)).toEqual(['晴天', '小鹿'])
})

test('a captain founds a team, and a player joins it by the code of the shared page', async ({ app }) => {
  await openDetails(app, TEAMS, USER)
  await app.button('比赛报名').tap()
  await app.top.getByRole('radio', { name: '队长报名' }).tap()
  await expect(app.top).toContainText('2）队长报名后不可取消')
  await enter(app, '团体单打')
  await app.acceptTerms()
  await app.button('提交报名').tap()
  await app.says('请输入队伍名称')
  await app.top.getByLabel('队伍名称').fill('晴天三队')
  await app.button('提交报名').tap()
  await app.paySheet.getByText('个人钱包').tap()
  // Tapped twice in quick succession; the balance below shows that the captain paid once, 520 −
  // 300 = 220.
  await app.paySheet.getByText('确认支付').dblclick()
  await app.says('报名成功')
  await app.button('好的').tap()
  await expect(app.top).toContainText('晴天三队')
  expect(app.userOf(USER).wallet).toBe(220)

  // The team just founded is the last in the list.
  const { code, id } = contestOf(app, TEAMS).teams.at(-1)!
  const other = await app.otherPhone()
  await openDetails(other, TEAMS, PLAYER, `&invitationCode=${code}`)
  await other.button('比赛报名').tap()
  await expect(other.top.locator('section', { hasText: '团体单打' })).toContainText(`受邀队伍：${code}`)
  await enter(other, '团体单打')
  // The code from the shared page is shown, but it does not fill the field: the player still has
  // to type it.
  await other.says('请输入队伍邀请码')
  await other.top.getByLabel('队伍邀请码').fill(code)
  // The code belongs to a team of 团体单打, so another project must turn it down before any form
  // opens.
  await enter(other, '团体混双')
  await other.says('该分组没有此邀请码对应的队伍')
  await enter(other, '团体单打')
  await other.acceptTerms()
  await fillEntrant(other, '小鹿')
  await other.button('提交报名').tap()
  await other.paySheet.getByText('确认支付').tap()
  await other.provider.getByText('确认支付').tap()
  await other.says('报名成功')
  // Asked repeatedly, so the check does not depend on the entry being stored by the time the
  // notice appears. The team id ties the player to the team founded above.
  await expect.poll(() => entriesOf(app, TEAMS, PLAYER)).toMatchObject([{ teamId: id }])
})

test('a captain shares the competition with the code of the team that he chose', async ({ app }) => {
  const code = contestOf(app, TEAMS).teams.find(({ name }) => name === '晴天二队')!.code
  await openDetails(app, TEAMS, USER)
  await app.top.getByRole('radio', { name: '晴天二队' }).tap()

  // Listening begins before the pictures are made, and the promise is read only after both have
  // been closed.
  const qrCodes = app.page.waitForRequest(/getShareQrCode/)
  for (const [way, width] of [
    ['经典', 1125],
    ['生成二维码', 450],
  ] as const) {
    await app.button('分享').tap()
    await app.button(way).tap()
    const offer = app.page.getByRole('dialog', { name: '分享图片' })
    await expect(offer.locator('img')).toHaveJSProperty('naturalWidth', width)
    await offer.getByRole('button', { name: '关闭' }).tap()
  }
  expect((await qrCodes).url()).toContain(`invitationCode=${code}`)

  await app.button('分享').tap()
  await app.button('分享页面').tap()
  const link = app.page.getByRole('dialog').getByRole('link')
  // The pattern is anchored at the end, so nothing may follow the code in the shared link.
  await expect(link).toHaveAttribute('href', new RegExp(`activityId=${TEAMS}&invitationCode=${code}$`))
})

test('the publisher strikes off a team once, and calls the competition off, though the replies got lost', async ({
  app,
}) => {
  await openDetails(app, TEAMS, USER)
  await app.button('公示名单').tap()
  // Two who have entered together are struck off together.
  const [name, partner] = contestOf(app, TEAMS).entries[0]!.people.map(({ realName }) => realName!)
  await app.button(partner!).first().tap()
  await app.button('取消该用户报名').tap()
  const question = app.page.getByRole('dialog').last()
  await expect(question).toContainText(`确认取消该 ${name}、${partner} 用户的报名吗？`)
  // Declined, so the pair stays entered, and the test goes on to strike off a whole team.
  await question.getByRole('button', { name: '取消' }).tap()
  await app.button('飞羽先锋').tap()
  await app.button('取消该队伍报名').tap()
  await expect(app.page.getByRole('dialog').last()).toContainText('确认取消该 飞羽先锋 队伍的报名吗？')
  await app.loseReply('/competition/teamCancelCompetition')
  await app.button('确定').tap()
  await app.says('取消成功')
  await expect(app.top).not.toContainText('飞羽先锋')
  // The two teams that remain prove that the repeated cancellation took away no other team.
  expect(contestOf(app, TEAMS).teams.map(({ name }) => name)).toEqual(['晴天一队', '晴天二队'])

  await app.goBack()
  await app.button('更多').tap()
  await app.button('取消比赛').tap()
  // Without a reason the competition is not called off; the lost reply is set up only for the
  // attempt that counts.
  await app.button('确定').tap()
  await app.says('请输入取消原因')
  await app.page.getByPlaceholder('请输入取消原因（20字以内）').fill('场馆停电')
  await app.loseReply('/competition/dissolutionCompetition')
  await app.button('确定').tap()
  await app.says('取消成功')
  await expect(app.top.getByRole('img', { name: '已取消' })).toBeVisible()
  expect(app.activityOf(TEAMS)).toMatchObject({ activityStatus: 1, cancelReason: '场馆停电' })
})

test('a vote counts once, is taken back, and moves nobody', async ({ app }) => {
  await openDetails(app, OPEN, USER)
  await app.button('投票').tap()
  // Found by its 19 votes, which holds only until the vote is cast; afterwards the row is found by
  // its button for taking the vote back.
  const row = app.top.locator('.person-row', { hasText: '19票' })
  // The place is read before the vote, because the extra vote must not reorder the list under the
  // user's finger.
  const place = await row.locator('.number').innerText()
  await app.loseReply('/competitionMember/vote')
  await row.getByRole('button', { name: '投票' }).tap()
  const voted = app.top.locator('.person-row').filter({ has: app.page.getByRole('button', { name: '取消投票' }) })
  // 19 + 1 = 20: the lost reply must not lead to a second vote and a count of 21.
  await expect(voted).toContainText('20票')
  await expect(voted.locator('.number')).toHaveText(place)
  await voted.getByRole('button').tap()
  await expect(voted).toHaveCount(0)
  expect(contestOf(app, OPEN).votes.filter(({ userId }) => userId === USER)).toEqual([])
})

test('the page of an activity gives way to the competition that it carries', async ({ app }) => {
  await app.signInAs(USER)
  // Opened through the page for ordinary activities, which must move on to the competition by
  // itself.
  await app.open(`/pages/homePages/activity_details?id=${OPEN}`)
  await expect(app.button('比赛报名')).toBeVisible()
  await expect(app.page).toHaveURL(/competition_details/)
})
