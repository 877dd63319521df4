/*
 * Fills in the form for publishing and editing activities and checks what the server has stored
 * afterwards. The helpers at the top work the pickers, start from a template and confirm the
 * publication, while `publishedAs` finds the results by their exact title. Its count matters as
 * much as the content: after a lost request or reply, an activity must exist neither twice nor not
 * at all. The tests that interrupt a publication therefore tap the steps of `publish` one by one,
 * unless the page is expected to recover without help.
 */
import { SPORT } from '@/common/enums'
import { type App, expect, test } from './app'

const FORM = '/pages/homePages/release_activity'

/**
 * Exact, because some names contain others: 减免金额 would also match 女士减免金额, and an ambiguous match
 * makes the call fail.
 */
const field = (app: App, name: string) => app.page.getByRole('textbox', { name, exact: true })

/**
 * Waits until the picker has gone, so that the next tap doesn't land on it and the next 确认 belongs
 * to the next picker.
 */
async function confirm(app: App) {
  await app.button('确认').tap()
  await expect(app.button('确认')).toBeHidden()
}

async function pick(app: App, name: string | RegExp, option: string) {
  await app.button(name).tap()
  // The same words may also stand elsewhere on the page, so the last match in the document is
  // taken.
  await app.page.getByRole('button', { name: option, exact: true }).last().tap()
  await confirm(app)
}

async function pickDay(app: App, name: string | RegExp = /^活动日期/) {
  await app.button(name).tap()
  // The calendar lists several months. `first` takes the earliest cell with 26 in it, which
  // belongs to the first month shown.
  await app.page.locator('.van-calendar__day', { hasText: '26' }).first().tap()
  await confirm(app)
}

/** What every publication needs. */
async function fillIn(app: App, title: string) {
  await app.choosePicture(/^上传.*封面图/)
  // The button changes its name once the picture is there. Waiting for that keeps the form from
  // being sent while the upload is still running.
  await expect(app.button(/^更换.*封面图/)).toBeVisible()
  await field(app, '标题').fill(title)
  await app.button(/地点/).tap()
  await app.page.getByRole('button', { name: /黄龙/ }).first().tap()
  await app.button(/确定|确认|选择/).tap()
  await pickDay(app, /日期/)
  // Confirms the time that the picker proposes, so callers that need another one have to change it
  // afterwards.
  await app.button('开始时间').tap()
  await confirm(app)
}

/** Begins with an earlier publication. */
async function useTemplate(app: App, title: string) {
  await app.page.getByRole('tab', { name: '历史' }).tap()
  await app.page.getByLabel('请输入模版名称').fill(title)
  await app.button('搜索').tap()
  await app.page.getByRole('heading', { name: title }).first().tap()
}

/**
 * Covers the usual course: the notice is accepted and success is reported. Where no notice
 * appears, or something has to happen in between, a test taps the buttons itself.
 */
async function publish(app: App) {
  await app.button('发布').tap()
  await app.button('好的').tap()
  await app.says('发布成功')
}

/**
 * Looks at the server's list at the moment of the call and compares the full title, so the length
 * of the result shows whether something was published twice.
 */
const publishedAs = (app: App, title: string) =>
  app.server.world.activities.filter(({ settings }) => settings.activityTitle === title)

test('a person publishes a free hour of another sport, once, though the reply got lost', async ({ app }) => {
  await app.signInAs(7)
  await app.store({ sportId: 21 })
  await app.open(FORM)
  await fillIn(app, '临时起意打一小时')
  await field(app, '报名人数').fill('8')
  await field(app, '报名费用').fill('0')
  await pick(app, /^组织者类型/, '个人')
  // The activity reaches the server but the page gets no answer. `publish` still expects the
  // success message, and the count below shows that nothing was sent twice.
  await app.loseReply('/vorti/activity/publishActivity')
  await publish(app)
  await expect(app.page.getByRole('heading', { name: '临时起意打一小时' })).toBeVisible()
  const published = publishedAs(app, '临时起意打一小时')
  expect(published).toHaveLength(1)
  // An activity of a person belongs to no club, and the contact is filled in from the profile
  // although the test never typed it.
  expect(published[0]!.settings).toMatchObject({ organizeType: 1, clubId: null, sportId: 21, contactPerson: '晴天' })
})

test('what is missing in a long form comes into sight', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/homePages/release_activity')
  await app.top.getByText('微信号').scrollIntoViewIfNeeded()
  const cover = app.button('上传活动封面图')
  // Makes sure that the cover has really left the screen, otherwise the last expectation would
  // hold without any scrolling.
  await expect(cover).not.toBeInViewport()
  await app.button('发布').tap()
  await app.says('请上传活动封面图')
  await expect(cover).toBeInViewport()
})

test('a picker takes no taps while it still slides in, as it does on a slow phone', async ({ app }) => {
  await app.signInAs(7)
  await app.open(FORM)
  // Stretches the slide to two seconds so that there is time to look at the picker while it moves.
  await app.page.addStyleTag({ content: '.ly-popup { transition-duration: 2s !important }' })
  // Asks which element a tap near the lower edge would hit. Only something inside the popup
  // counts, not the popup's own box.
  const isTouchable = () =>
    app.page.evaluate(() => Boolean(document.elementFromPoint(180, innerHeight - 8)?.closest('.ly-popup > *')))
  await app.button(/^活动日期/).tap()
  // The clock moves the page's timers on but not a CSS transition, so the picker is still sliding
  // when it is examined.
  await app.page.clock.runFor(500)
  expect(await isTouchable()).toBe(false)
  await expect.poll(isTouchable).toBe(true)
})

test('a club publishes from a template, with discounts and groups that survive a change of mind', async ({ app }) => {
  await app.signInAs(7)
  await app.open(FORM)
  await useTemplate(app, '晴天社晚间 AA 双打')
  await field(app, '标题').fill('周六分组局')
  await pickDay(app)
  await pick(app, /^收费类型/, '预付全部费用')
  await app.page.getByText('女士是否享受优惠').tap()
  await field(app, '女士减免金额').fill('10')
  await app.page.getByText('早鸟优惠').tap()
  await field(app, '减免金额').fill('5')
  await app.button('请选择').first().tap()
  await confirm(app)
  // The first button no longer reads 请选择 once it has a value, so the same locator now finds the
  // second.
  await app.button('请选择').first().tap()
  await confirm(app)
  await app.page.getByRole('tab', { name: '分组活动' }).tap()
  await app.button('新增分组').tap()
  // Every group repeats the same fields, so they are told apart by position.
  for (const [index, name] of ['新手', '进阶', '高手'].entries()) {
    await field(app, '小组名称').nth(index).fill(name)
    await field(app, '报名人数').nth(index).fill('6')
    await field(app, '报名费用').nth(index).fill('40')
  }
  // Removes 进阶, the second of the three, and 高手 moves up to index 1.
  await app.button('删除小组2').tap()
  await app.button('确定').tap()
  // Going to the plain form and back is the change of mind. The remaining groups have to return in
  // the same order and with their values.
  await app.page.getByRole('tab', { name: '常规活动' }).tap()
  await app.page.getByRole('tab', { name: '分组活动' }).tap()
  await expect(field(app, '小组名称').nth(1)).toHaveValue('高手')
  await publish(app)
  const [activity] = publishedAs(app, '周六分组局')
  expect(activity!.groups.map(({ groupName, applyAmount }) => [groupName, applyAmount])).toEqual([
    ['新手', 40],
    ['高手', 40],
  ])
  // The club was never chosen in this test; it comes with the template.
  expect(activity!.settings).toMatchObject({ femaleDiscountAmount: 10, earlyDiscountAmount: 5, clubId: 2 })
})

test('a training from the template of another coach asks who teaches', async ({ app }) => {
  const { activities, templates } = app.server.world
  const { activityId } = activities.find(({ settings }) => settings.coachId === 2)!
  // The template refers to an activity taught by coach 2 and is listed under 其他.
  templates.push({ templateId: 99, activityId, templateName: '', userId: 101 })
  await app.store({ TOKEN: 'user-7', sportId: 1 })
  await app.open(`${FORM}?importWat=releaseTrain`)
  await app.page.getByRole('tab', { name: '其他' }).tap()
  await app.page.getByRole('heading', { name: '羽毛球杀球专项小班' }).tap()
  // The title shows that the template was taken over, so the message about the coach can't come
  // from an empty form.
  await expect(field(app, '标题')).toHaveValue('羽毛球杀球专项小班')
  await app.button('发布').tap()
  await app.says('请选择教练')
})

test('a half-filled form waits on the phone without its insured person, until it is published', async ({ app }) => {
  await app.signInAs(7)
  await app.open(FORM)
  await field(app, '标题').fill('还没想好的局')
  // Without a network the draft can only be kept on the phone itself.
  await app.loseNetwork()
  await app.button('存草稿').tap()
  await app.says('保存成功，后续发布活动将自动填充草稿内容')
  await app.page.unrouteAll({ behavior: 'ignoreErrors' })
  // Read straight from the browser's storage, since the point is which data is left lying there.
  // The title has to be in it, the details of the insured person must not.
  const draft = await app.page.evaluate(() => localStorage.getItem('pubActivityInfo0'))
  expect(draft).toContain('还没想好的局')
  expect(draft).not.toContain('actInsuranceApplicantDo')
})

test('a package for one activity is offered for a short one; who declines it publishes without insurance', async ({
  app,
}) => {
  await app.signInAs(app.clubOf(8).ownerId)
  async function fillCourt(title: string) {
    await app.open(FORM)
    await fillIn(app, title)
    await pick(app, /^组织者类型/, '俱乐部')
    // Opens the picker of clubs and accepts the one it proposes.
    await app.button(/^俱乐部/).tap()
    await confirm(app)
    // With 31 people and two hours the activity fits the package for up to 50 people and four
    // hours.
    await field(app, '报名人数').fill('31')
    await field(app, '报名费用').fill('20')
  }
  await fillCourt('两小时的局')
  await app.button('发布').tap()
  await app.button('好的').tap()
  await expect(app.page.getByText('可投保【1次（4小时）/人数规模50人及以下】主理人险次包')).toBeVisible()
  // The activity is already published at this point, still uninsured. Buying the package comes
  // afterwards and is not a condition for publishing.
  expect(publishedAs(app, '两小时的局')[0]!.settings.isOpenClubInsure).toBe(0)
  await app.button('去购买').tap()
  // Behind the program the activity has opened meanwhile, without an insurance.
  await expect(app.top.getByRole('heading', { name: '两小时的局' })).toBeAttached()
  await app.button('投保成功').tap()
  await expect(app.top.getByRole('img', { name: '运动保险' })).toBeVisible()

  await fillCourt('九小时的局')
  // The button shows the length of the activity. Changing it from two hours to nine goes beyond
  // the four that the package allows, so the form says so before it publishes.
  await app.button('02:00').tap()
  await app.page.getByRole('button', { name: '09', exact: true }).first().tap()
  await confirm(app)
  await app.button('发布').tap()
  await expect(app.page.getByText('您的活动不符合单次主理人险的投保条件')).toBeVisible()
  await app.button('取消投保').tap()
  await app.button('好的').tap()
  await app.says('发布成功')
  expect(publishedAs(app, '九小时的局')[0]!.settings.isOpenClubInsure).toBe(0)
})

test('members read that they are insured only where the insurance of the club holds', async ({ app }) => {
  await app.signInAs(7)
  async function fillCourt(title: string) {
    // Opened once for both rounds, so the second use of the template meets a form that is already
    // filled.
    await app.open(FORM)
    // Whatever was tried before, a template brings the same.
    for (let time = 0; time < 2; time += 1) {
      await useTemplate(app, '晴天社晚间 AA 双打')
      await expect(app.page.getByRole('radio', { name: '主理人险' })).toBeChecked()
    }
    await field(app, '标题').fill(title)
    await pickDay(app)
  }
  // Asks for the details the way a member's page would, instead of reading the stored settings.
  // The result has one entry for each activity with this title, in the order of publication.
  const coverOf = (title: string) =>
    Promise.all(
      publishedAs(app, title).map(async ({ activityId }) => {
        const reply = await app.server.request(`/vorti/activity/detail?activityId=${activityId}`)
        const { result } = (await reply.json()) as { result: { isOpenClubInsure: number } }
        return result.isOpenClubInsure
      }),
    )

  await fillCourt('保到一月十五')
  await app.button(/^活动日期/).tap()
  // Adds a day in the second month to the 26th chosen before. Each day becomes an activity of its
  // own, and the later one lies beyond the end of the insurance.
  await app.page.locator('.van-calendar__month').nth(1).getByText('20', { exact: true }).tap()
  await confirm(app)
  await publish(app)
  expect(await coverOf('保到一月十五')).toEqual([1, 0])

  await fillCourt('改打乒乓球')
  // The template brought an insured activity, but after the change of sport the insurance no
  // longer applies to it.
  await app.button(/^活动类型/).tap()
  await app.page.getByRole('radio', { name: '乒乓球' }).tap()
  await confirm(app)
  await publish(app)
  expect(await coverOf('改打乒乓球')).toEqual([0])
})

test('levels that nobody has chosen follow the sport of the club', async ({ app }) => {
  await app.signInAs(7)
  await app.store({ sportId: SPORT.basketball })
  await app.open(FORM)
  // The locator is evaluated anew at each expectation, so it follows the text as it changes.
  const levels = app.button(/^等级男/)
  await expect(levels).toContainText('萌新 ~ 专业')
  await pick(app, /^组织者类型/, '俱乐部')
  await pick(app, /^俱乐部/, '晴天羽毛球社')
  // The levels were only a default of the sport. Choosing a badminton club replaces the names used
  // for basketball by the scale of badminton.
  await expect(levels).toContainText('L1 ~ L8')
})

test('a club that may not publish is told why, and until when', async ({ app }) => {
  // The owner of club 6 is used because that club is under a restriction. The refusal has to show
  // before anything is published.
  await app.signInAs(app.clubOf(6).ownerId)
  await app.open(FORM)
  await pick(app, /^组织者类型/, '俱乐部')
  await app.button(/^俱乐部/).tap()
  await confirm(app)
  await app.button('发布').tap()
  const notice = app.page.getByRole('dialog', { name: '平台管控通知' })
  await expect(notice).toContainText('将暂时禁止发布活动')
  await expect(notice).toContainText('管控至：2027-01-31')
})

test('a match of teams has as many places as its teams hold', async ({ app }) => {
  await app.signInAs(7)
  await app.open(`${FORM}?matchType=2&subType=2`)
  await fillIn(app, '周末团体赛')
  await pick(app, /^组织者类型/, '个人')
  await field(app, '每队人数上限').fill('6')
  await field(app, '队伍数上限').fill('1')
  await field(app, '报名费用').fill('60')
  // A single team is refused. With three teams of six the second attempt passes, and the number of
  // places is worked out as 18.
  await app.button('发布').tap()
  await app.says('至少需要有2支队伍')
  await field(app, '队伍数上限').fill('3')
  // `publish` doesn't fit here, since success follows without a notice to accept.
  await app.button('发布').tap()
  await app.says('发布成功')
  const [activity] = publishedAs(app, '周末团体赛')
  expect(activity!.groups[0]!.needMemberNum).toBe(18)
  expect(activity!.match).toMatchObject({ matchType: 2, maxTeamCount: 3 })
})

test('a weekly activity is given another court, with a question for its members', async ({ app }) => {
  await app.signInAs(7)
  // Opens the weekly plan and not one of its activities, so saving changes the form that later
  // ones are made from.
  await app.open(`${FORM}?importWat=editTask&taskId=20`)
  await field(app, '场地号').fill('5号场')
  await app.button(/^更多设置/).tap()
  await app.page.getByText('实名活动').tap()
  await app.button(/^自定义报名备注/).tap()
  // Confirms the dialog that the first tap brings up. After it the same row offers 去设置, which the
  // next tap looks for.
  await app.button('确定').tap()
  await app.button(/^自定义报名备注.*去设置/).tap()
  await app.button('添加备注信息').tap()
  await field(app, '填写项名称').fill('衣服尺码')
  await field(app, '填写示例').fill('XL')
  // The first tap confirms the single question, the second the list of questions. Only then does
  // the row count one item.
  await app.button('确定').tap()
  await app.button('确定').tap()
  await expect(app.button(/^自定义报名备注.*共1项/)).toBeVisible()
  await app.goBack()
  await app.button('保存').tap()
  await app.says('保存成功')
  const weekly = app.server.world.weeklyActivities.find(({ id }) => id === 20)!
  expect(weekly.form).toMatchObject({ placeNum: '5号场', isRealName: 1, isWeekPublish: 1 })
  expect(weekly.form!.activityRemarkParamDto.activityRemarkDtoList).toHaveLength(1)
  // The one of this week has ended since.
  weekly.latest = app.activityOf(2)
  await app.open('/pages/homePages/club_details?id=2')
  // Opening the page of the club is enough to bring about the next activity of the series. It
  // appears some time after the page has loaded, so the records are polled.
  await expect.poll(() => publishedAs(app, weekly.form!.activityTitle)).toHaveLength(1)
  expect(publishedAs(app, weekly.form!.activityTitle)[0]!.settings.placeNum).toBe('5号场')
  // The activity that has ended keeps its own court, so the change reaches only what is published
  // from now on.
  expect(app.activityOf(2).settings.placeNum).not.toBe('5号场')
})

test('an athletics activity has projects, found by name, and its own rules', async ({ app }) => {
  await app.signInAs(7)
  await app.store({ sportId: 55 })
  await app.open(FORM)
  await fillIn(app, '迎新田径会')
  await pick(app, /^组织者类型/, '个人')
  await app.button(/^选择保险产品/).tap()
  await app.page.getByText('田径赛事险').tap()
  await app.button('确定').tap()
  // The lookahead leaves out the button 投保人说明, which begins with the same words.
  await app.button(/^投保人(?!说明)/).tap()
  await field(app, '真实姓名').fill('欧阳小北')
  await field(app, '身份证号').fill('330106199305121228')
  await field(app, '手机号码').fill('13800000007')
  await app.button('保存').tap()
  await app.button(/^项目名称/).tap()
  // The search field shares its label with a field of the form, and `last` picks the one that was
  // opened later.
  await app.page.getByLabel('项目名称', { exact: true }).last().fill('接力')
  await app.button('搜索').tap()
  await app.button('选择4×100米接力').tap()
  // Choosing both 男 and 女 is stored as one value, `limitSex: 2`, while the age groups form a list.
  await app.page.getByRole('checkbox', { name: '男' }).tap()
  await app.page.getByRole('checkbox', { name: '女' }).tap()
  await app.page.getByRole('checkbox', { name: '青年组' }).tap()
  await field(app, '报名费用').fill('50')
  await field(app, '最多可报名').fill('2')
  await field(app, '报名人数').first().fill('100')
  await publish(app)
  const [activity] = publishedAs(app, '迎新田径会')
  const project = { sysProjectName: '4×100米接力', projectAmount: 50, limitSex: 2, limitGroupList: [2] }
  expect(activity!.settings.activityProjectDtoList).toMatchObject([project])
  expect(activity!.settings).toMatchObject({ isBuyInsure: 1, paymentType: 2 })
})

test('an edited activity takes another time and a pause, whose reply may get lost', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/homePages/editAcitve?id=3')
  // Copies the number before the edit, so that it can be compared with the later start at the end.
  const { start } = app.activityOf(3)
  await app.page.getByText('更改时间').tap()
  await app.button('开始时间').tap()
  await app.page.getByRole('button', { name: '20', exact: true }).first().tap()
  await confirm(app)
  await field(app, '场地号').fill('8号场')
  await app.page.getByText('暂停报名').tap()
  // The closing `*` lets the pattern match an address that carries parameters. The pause takes
  // effect on the server, and the page has to report success although it never got the answer.
  await app.loseReply('/vorti/activity/pauseActivity*')
  await app.button('保存').tap()
  await app.says('修改成功')
  const activity = app.activityOf(3)
  expect(activity.settings.placeNum).toBe('8号场')
  expect(activity.activityStatus).toBe(2)
  expect(activity.start).toBeGreaterThan(start)
})

test('what was published without a word is not published again under another title', async ({ app }) => {
  await app.signInAs(7)
  await app.open(FORM)
  await useTemplate(app, '晴天社晚间 AA 双打')
  await field(app, '标题').fill('没有回音的局')
  await pickDay(app)
  // The connection goes down with the publication, so the page can't ask at once whether the
  // activity has arrived.
  await app.loseNetworkDuring('/vorti/activity/publishActivity')
  await app.button('发布').tap()
  await app.button('好的').tap()
  await app.says('网络异常，请稍后重试')
  await app.findNetwork()
  // Closes the notice to get back to the form, where the title is changed before the second try.
  await app.button('关闭').tap()
  await field(app, '标题').fill('换了个标题')
  await app.button('发布').tap()
  await app.button('好的').tap()
  await app.standsAsSent()
  await app.says('发布成功')
  await expect(app.page.getByRole('heading', { name: '没有回音的局' })).toBeVisible()
  // The first attempt had arrived after all. The page opens that activity under its old title and
  // creates nothing under the new one.
  expect(publishedAs(app, '换了个标题')).toHaveLength(0)
})

/**
 * Leaves a form that is complete but not sent, so a test can lose the request before it publishes.
 */
async function fillFromTemplate(app: App, title: string) {
  await app.open(FORM)
  await useTemplate(app, '晴天社晚间 AA 双打')
  await field(app, '标题').fill(title)
  await pickDay(app)
}

test('a second court that nobody heard of is not taken for the first', async ({ app }) => {
  await app.signInAs(7)
  await fillFromTemplate(app, '同一个晚上')
  await publish(app)
  await fillFromTemplate(app, '同一个晚上')
  // This time the request never reaches the server. An activity with the same title exists from
  // before, and taking it for the new one would report a success that didn't happen.
  await app.loseRequest('/vorti/activity/publishActivity')
  await app.button('发布').tap()
  await app.button('好的').tap()
  await app.says('网络异常，请稍后重试')
  expect(publishedAs(app, '同一个晚上')).toHaveLength(1)
  // The notice is still open after the failure, so accepting it again repeats the publication. Now
  // there are two.
  await app.button('好的').tap()
  await app.says('发布成功')
  expect(publishedAs(app, '同一个晚上')).toHaveLength(2)
})

test('a court that nobody heard of is not taken for one with a longer title', async ({ app }) => {
  await app.signInAs(7)
  await fillFromTemplate(app, '双打')
  // The activity 双打 is not created here, and the page is left without an answer about it.
  await app.loseRequest('/vorti/activity/publishActivity')
  await app.button('发布').tap()
  await app.button('好的').tap()
  await app.says('网络异常，请稍后重试')
  // 周六双打 comes first because it contains the lost title: a search by part of the title would find
  // it and leave 双打 unpublished. Each title has to exist exactly once after its own turn.
  for (const title of ['周六双打', '双打']) {
    await fillFromTemplate(app, title)
    await publish(app)
    expect(publishedAs(app, title)).toHaveLength(1)
  }
})

test('the last question to the members is taken away from a published activity', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/homePages/editAcitve?id=23')
  await app.button(/^更多设置/).tap()
  await app.button(/^自定义报名备注/).tap()
  await app.button('编辑或删除球衣尺码').tap()
  await app.button('删除').tap()
  await app.button('确定').tap()
  await expect(app.button('编辑或删除球衣尺码')).toBeHidden()
  // Closes the list of questions, now empty. Opening it again below checks that the removal was
  // kept and not just hidden.
  await app.button('确定').tap()
  await app.button(/^自定义报名备注.*去设置/).tap()
  await expect(app.button('添加备注信息')).toBeVisible()
  await expect(app.button('编辑或删除球衣尺码')).toBeHidden()
  await app.goBack()
  await app.goBack()
  await app.button('保存').tap()
  await app.says('修改成功')
  // The server has to receive an empty list. If the questions were simply left out, the old one
  // could stay.
  expect(app.activityOf(23).settings.activityRemarkParamDto.activityRemarkDtoList).toEqual([])
})

test('a new group is created once, though the reply got lost and it has another name by then', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/homePages/editAcitve?id=4')
  await app.button('新增分组').tap()
  await field(app, '小组名称').last().fill('新来的')
  await field(app, '报名人数').last().fill('6')
  await field(app, '预付费用').fill('40')
  // The group 新来的 is created on the server, while the page is told of a failure and still treats
  // the group as unsaved.
  await app.loseReply('/vorti/activity/changeActivityNotify')
  await app.button('保存').tap()
  await app.says('网络异常，请稍后重试')
  await field(app, '小组名称').last().fill('高手组')
  await app.button('保存').tap()
  await app.says('修改成功')
  // The second save has to rename the group that already exists. Sending it as new again would
  // give four groups, one of them still called 新来的.
  expect(app.activityOf(4).groups.map(({ groupName }) => groupName)).toEqual(['进阶组', '欢乐组', '高手组'])
})

test('a weekly activity keeps its insurance, and the questions that its fixed members have answered', async ({
  app,
}) => {
  const openTask = (taskId: number) => app.open(`${FORM}?importWat=editTask&taskId=${taskId}`)
  await app.signInAs(7)
  await openTask(22)
  // Waits for the insurance to be loaded before saving, so that the save is made with the product
  // in place.
  await expect(app.button(/^选择保险产品.*畅动运动意外险/)).toBeVisible()
  await app.button('保存').tap()
  await app.says('保存成功')
  await openTask(23)
  await app.button(/^更多设置/).tap()
  await app.button(/^自定义报名备注/).tap()
  // Members who are signed up for every week have already answered, so this notice appears in
  // place of the editor.
  await expect(app.page.getByText(/^当前已有固定报名人员/)).toBeVisible()
})

test('an activity is saved as it stands though people wait for a place', async ({ app }) => {
  // Signs in as whoever published activity 15, so the test doesn't depend on a fixed user.
  await app.signInAs(app.activityOf(15).publisherId)
  await app.open('/pages/homePages/editAcitve?id=15')
  // The pause is the only change. The people on the waiting list must not keep the form from being
  // saved.
  await app.page.getByText('暂停报名').tap()
  await app.button('保存').tap()
  await app.says('修改成功')
  expect(app.activityOf(15).activityStatus).toBe(2)
})

test('each tap on a day counts, however the calendar is closed', async ({ app }) => {
  await app.signInAs(7)
  await app.open(FORM)
  // Taps the same day at each call, so a second call takes back the choice of the first.
  const tapDay = async (way: string) => {
    await app.button(/^活动日期/).tap()
    await app.page.locator('.van-calendar__day', { hasText: '26' }).first().tap()
    await app.button(way).tap()
  }
  // Closing without 确认 keeps the day. The next round removes it again, which leaves no day chosen.
  await tapDay('关闭')
  await expect(app.button(/^活动日期.*已选择1天/)).toBeVisible()
  await tapDay('确认')
  await expect(app.button(/^活动日期.*请选择/)).toBeVisible()
})
