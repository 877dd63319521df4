/*
 * Drives sign-in, registration, profile, password, phone, WeChat and cancellation through the
 * app's own pages in a browser and checks the outcome both on the screen and on the test server.
 * The tests type through the small helpers here, then read the page's route, the stored token or
 * the server's `world`, whose objects some tests also change midway to set up the next case.
 * Messages and addresses that the page produces are gathered in one list, which is emptied before
 * a test and searched for secrets after it. Many steps first provoke a refusal and then correct it
 * on the same page, so their order matters.
 */
import { type App, HANGZHOU, expect, test } from './app'

/**
 * The server takes this code and refuses others such as 000000. The check after a test also looks
 * for it, so it must stay a text that does not turn up in harmless messages or addresses.
 */
const CODE = '123456'
const PASSWORD = 'abc123456'
/** 糖糖, who earns nothing. */
const SUGAR = { userId: 5, phone: '13800000005' }
/**
 * Must belong to no user at the start: several tests expect this number to open an account.
 */
const NEW_PHONE = '13912345678'
/** 晴天, whose WeChat account is bound and whose password is set. */
const SUNNY = { userId: 7, phone: '13800000007' }
/** 小鹿, who has neither. */
const DEER = { userId: 2, phone: '13800000002' }

/**
 * Replaces what the field held, so a second call corrects a wrong entry. A plain string matches
 * part of a placeholder: 密码 would also find 再次确认密码 and fail on two fields, hence the patterns with
 * ^ where one label is contained in another.
 */
const fill = (app: App, placeholder: string | RegExp, text: string) => app.top.getByPlaceholder(placeholder).fill(text)
/**
 * The token is stored as JSON. Without an entry the fallback `""` is parsed instead, so a
 * visitor's token reads as an empty string and not as null.
 */
const token = (app: App) => app.page.evaluate(() => JSON.parse(localStorage.getItem('TOKEN') ?? '""') as string)
/**
 * Waits until the address ends with the route. Because of the closing $, mePages/me does not match
 * a longer route, nor a route with a query behind it.
 */
const isAt = (app: App, route: string) => expect(app.page).toHaveURL(new RegExp(`#/pages/${route}$`))

/** Who the server takes the phone for; none when it refuses its token. */
async function signedInUser(app: App, accessToken?: string) {
  // A token passed in lets a test ask for a session that the page itself has already dropped. An
  // empty stored token is sent as it is.
  const headers = { 'X-Access-Token': accessToken ?? (await token(app)) }
  const reply = await app.server.request('/vorti/user/getUserInfo', { headers })
  const { result } = (await reply.json()) as { result: { phone: string } | null }
  return result?.phone
}

/**
 * Leaves the form ready to submit but does not submit it, so that callers can handle consent and
 * the button's differing labels themselves.
 */
async function enterCode(app: App, phone: string, code = CODE) {
  await fill(app, /^手机号/, phone)
  await app.button('获取验证码').click()
  // The countdown shows that the request for a code succeeded, before the code is typed. The
  // pattern takes 120s and 110s to 119s, so a slow run may miss the first seconds, while 109s
  // would fail.
  await expect(app.top.getByText(/^1(20|1\d)s$/)).toBeVisible()
  await fill(app, '验证码', code)
}

/** On the home page a visitor taps what only users may see. */
async function wantCoach(app: App) {
  // Needs a page without a token. What follows the tap depends on the simulated phone: the one-key
  // dialog, the WeChat question or the login page.
  await app.open()
  await app.top.getByRole('button', { name: /^找教练/ }).click()
}

test.describe('accounts', () => {
  // One array serves all tests of the group. The listeners push into it, so it is emptied in
  // place.
  const heard: string[] = []

  test.beforeEach(({ page }) => {
    heard.length = 0
    page.on('console', (message) => heard.push(message.text()))
    // Routes live behind the #, and a change there counts as a navigation too, so addresses within
    // the app are checked as well as full page loads.
    page.on('framenavigated', (frame) => heard.push(frame.url()))
  })

  test.afterEach(() => {
    // Matches the code, the password, an eleven-digit mobile number such as 13912345678 and a
    // token such as user-7, anywhere in a text. `${PASSWORD}new` is caught too, as nothing is
    // anchored. The pattern must not get the g flag: `test` would then remember its position
    // between texts and could skip a match.
    const secrets = new RegExp(`${CODE}|${PASSWORD}|1[3-9]\\d{9}|user-\\d`)
    // Comparing the filtered list with an empty one, not just its length, makes a failure print
    // the offending texts.
    expect(heard.filter((text) => secrets.test(text))).toEqual([])
  })

  test('a new phone number signs in by code and completes its profile', async ({ app }) => {
    await app.open('/pages/loginPages/login')
    await enterCode(app, NEW_PHONE, '000000')
    await app.button('登录/注册').click()
    // Agreeing in the dialog only ticks the box here; the test presses the sign-in button again to
    // send the form.
    await app.button('同意并继续').click()
    await expect(app.top.getByRole('checkbox')).toBeChecked()
    await app.button('登录/注册').click()
    await app.says('验证码错误或已过期')
    await fill(app, '验证码', CODE)
    await app.button('登录/注册').click()

    await isAt(app, 'systemSetting/replenish')
    await fill(app, '昵称', '新来的')
    await app.button('提交').click()
    await app.says('请上传头像或者选择一个默认头像')
    // The labels count from one behind the file names: 默认头像2 is stored as avatar3.png, which the
    // check at the end expects.
    await app.button('默认头像2').click()
    await app.button('提交').click()
    await isAt(app, 'systemSetting/replenishMore')
    await app.button('女').click()
    await app.button('完成').click()

    await isAt(app, 'home/home')
    // 女 is stored as sex 0, a value that a careless truth test would take for missing. Height and
    // weight were left alone and must arrive as empty strings.
    expect(app.server.world.users.find(({ phone }) => phone === NEW_PHONE)).toMatchObject({
      nickName: '新来的',
      avatar: expect.stringContaining('avatar3.png'),
      sex: 0,
      height: '',
      weight: '',
    })
  })

  test("one tap signs in with the phone's own number, and the list below turns to what he follows", async ({ app }) => {
    await app.store({ userLocationInfo: HANGZHOU })
    await app.open()
    // The list is switched to 关注 while nobody is signed in, which brings recommendations. The
    // sign-in happens in a dialog over this same page, so the list has to reload without a
    // navigation.
    await app.button('关注').tap()
    await expect(app.top).toContainText('为你推荐')
    await app.button(/^找教练/).tap()
    const view = app.page.getByRole('dialog', { name: '一键登录/注册' })
    await view.getByRole('checkbox').click()
    await app.button('一键登录/注册').click()
    await expect(view).toBeHidden()
    await isAt(app, 'home/home')
    // The simulated phone reports 晴天's number unless a test stores other settings.
    expect(await signedInUser(app)).toBe(SUNNY.phone)
    await expect(app.top).not.toContainText('为你推荐')
    await expect(app.top.locator('.activity-card').first()).toBeVisible()
  })

  test('a success without a token signs nobody in', async ({ app }) => {
    const json = { success: true, code: 200, result: {} }
    // The reply claims success but carries no token. The route must stand before the dialog's
    // button is tapped, or the real server would sign the user in.
    await app.page.route('**/auth/oneKeyLogin', (route) => route.fulfill({ json }))
    await wantCoach(app)
    await app.page.getByRole('dialog', { name: '一键登录/注册' }).getByRole('checkbox').click()
    await app.button('一键登录/注册').click()
    await app.says('登录失败，请稍后重试')
    await expect(app.button('一键登录/注册')).toBeVisible()
    expect(await token(app)).toBe('')
  })

  test('a phone without one-key login offers the code, by which a known number signs in', async ({ app }) => {
    // The phone's abilities are stored before the page opens, since the tap on the home page
    // already tries the one-key login.
    await app.store({ simulatedPhone: { oneKeyLogin: false } })
    await wantCoach(app)
    await app.says('您的手机号暂不支持一键登录，请尝试其它登录方式')
    await isAt(app, 'loginPages/login')
    await enterCode(app, DEER.phone)
    await app.top.getByRole('checkbox').click()
    await app.button('登录/注册').click()
    await isAt(app, 'home/home')
    expect(await signedInUser(app)).toBe(DEER.phone)
  })

  test('two accounts of one number: the user says which', async ({ app }) => {
    await app.open('/pages/loginPages/login')
    await enterCode(app, '13800000013')
    await app.top.getByRole('checkbox').click()
    await app.button('登录/注册').click()
    await isAt(app, 'loginPages/change_account')
    await app.top.getByText('西瓜爸爸').click()
    await isAt(app, 'home/home')
    // Both accounts have the same phone number, so `signedInUser` could not tell them apart. The
    // user's id inside the token can.
    expect(await token(app)).toContain('-14-')
  })

  test('a WeChat user without an account binds a phone number', async ({ app }) => {
    const weChat = { openId: 'wx-open-new', unionId: 'wx-union-new', nickName: '新朋友' }
    // The stored WeChat identity belongs to no user on the server, so allowing it leads to the
    // page that binds a phone number instead of straight home.
    await app.store({ simulatedPhone: { oneKeyLogin: 30008, weChat } })
    await wantCoach(app)
    await app.button('允许').click()
    await isAt(app, 'loginPages/bingPhone')
    await enterCode(app, NEW_PHONE)
    await app.button('绑定并登录').click()
    await app.button('同意并继续').click()
    await app.button('绑定并登录').click()
    await isAt(app, 'home/home')
    expect(await signedInUser(app)).toBe(NEW_PHONE)
  })

  test('a registration opens an account whose forgotten password can be set anew', async ({ app }) => {
    await app.open('/pages/loginPages/register')
    await enterCode(app, NEW_PHONE)
    await fill(app, /^登录密码/, PASSWORD)
    // The second password field is still empty and the consent box unticked. The mismatch is
    // reported first, so the box is ticked only afterwards.
    await app.button('注册').click()
    await app.says('密码不一致，请修改')
    await fill(app, '再次确认登录密码', PASSWORD)
    await app.top.getByRole('checkbox').click()
    await app.button('注册').click()
    await isAt(app, 'home/home')
    expect(await signedInUser(app)).toBe(NEW_PHONE)

    await app.open('/pages/loginPages/forget_password')
    await enterCode(app, NEW_PHONE)
    await app.button('下一步').click()
    await fill(app, /^密码/, `${PASSWORD}new`)
    await fill(app, '再次确认密码', `${PASSWORD}new`)
    await app.button('提交').click()

    await isAt(app, 'loginPages/login')
    await app.top.getByRole('tab', { name: '密码登录' }).click()
    await fill(app, '手机号码', NEW_PHONE)
    // The old password is tried first. Its refusal proves that the reset replaced it and did not
    // merely add another way in.
    await fill(app, /^新密码/, PASSWORD)
    await app.top.getByRole('checkbox').click()
    await app.button('登录').click()
    await app.says('手机号或密码错误')
    await fill(app, /^新密码/, `${PASSWORD}new`)
    await app.button('登录').click()
    // The registration gave the account no profile, so signing in by password leads to the profile
    // form and not home.
    await isAt(app, 'systemSetting/replenish')
  })

  test('a code that a lost reply has used up is replaced at once, and a password that may hold is tried', async ({
    app,
  }) => {
    await app.open('/pages/loginPages/login')
    // The server handles the request and uses up the code, but the page never hears of it. Asking
    // for a new code must then work at once, although the 120 seconds of the first have hardly
    // begun; `enterCode` would otherwise fail on the button.
    await app.loseReply('/auth/loginBySms')
    await app.signInHere(DEER.userId)
    await app.says('网络异常，请稍后重试')
    await enterCode(app, DEER.phone)
    await app.button('登录/注册').click()
    await isAt(app, 'home/home')

    await app.open('/pages/loginPages/forget_password')
    await enterCode(app, DEER.phone)
    await app.button('下一步').click()
    await fill(app, /^密码/, PASSWORD)
    await fill(app, '再次确认密码', PASSWORD)
    await app.loseReply('/auth/forgetPwd')
    await app.button('提交').click()
    await app.button('去登录').click()
    await isAt(app, 'loginPages/login')
    // The password was stored although the reply got lost, which is why the page offers the way to
    // the login instead of only an error.
    expect(app.userOf(DEER.userId).password).toBe(PASSWORD)
  })

  // Ways to sign in that begin on the login page and end with the user signed in. They do not
  // check where the app goes next; the test that runs them does.
  const WAYS: Record<string, (app: App) => Promise<void>> = {
    'by a code': async (app) => {
      await enterCode(app, DEER.phone)
      await app.top.getByRole('checkbox').click()
      await app.button('登录/注册').click()
    },
    'as one of two accounts': async (app) => {
      await enterCode(app, '13800000013')
      await app.top.getByRole('checkbox').click()
      await app.button('登录/注册').click()
      await app.top.getByText('西瓜爸爸').click()
    },
    'with a new profile': async (app) => {
      await enterCode(app, NEW_PHONE)
      await app.top.getByRole('checkbox').click()
      await app.button('登录/注册').click()
      await app.button('默认头像2').click()
      await fill(app, '昵称', '新来的')
      await app.button('提交').click()
      await app.button('完成').click()
    },
    'by a registration': async (app) => {
      await app.top.getByRole('tab', { name: '密码登录' }).click()
      await app.button('注册').click()
      // Waits for the new page before typing. The password tab of the login page has a phone field
      // that `enterCode` would match as well.
      await isAt(app, 'loginPages/register')
      await enterCode(app, NEW_PHONE)
      await fill(app, /^登录密码/, PASSWORD)
      await fill(app, '再次确认登录密码', PASSWORD)
      await app.top.getByRole('checkbox').click()
      await app.button('注册').click()
    },
  }
  // Runs while the tests are being collected and registers one test for each entry, so an added
  // way gets its own test and a fresh page.
  for (const [way, signIn] of Object.entries(WAYS)) {
    test(`who signs in on the way, ${way}, goes on where he was with what he had typed`, async ({ app }) => {
      await app.open('/pages/systemSetting/changePassword')
      await fill(app, '原密码', 'wrong')
      await fill(app, /^新密码/, PASSWORD)
      await fill(app, '再次确认密码', PASSWORD)
      // Submitting without a token leads to the login page, with the three typed values still to
      // be kept.
      await app.button('提交').click()
      await isAt(app, 'loginPages/login')
      await signIn(app)
      // The test does not press 提交 again. This answer therefore shows that the app itself repeated
      // the interrupted request after the sign-in, with the wrong old password as typed.
      await app.says('原密码错误')
      await isAt(app, 'systemSetting/changePassword')
      await expect(app.top.getByPlaceholder('原密码')).toHaveValue('wrong')
    })
  }

  test('who signs out is forgotten by phone and server', async ({ app }) => {
    await app.signInAs(SUNNY.userId)
    // Left behind by an older version of the app.
    await app.store({ signUpParams: { realName: '张三' }, accountList: [{ phone: SUNNY.phone }] })
    await app.open('/pages/systemSetting/systemSetting')
    await app.button('退出登录').click()
    await app.button('退出').click()
    await app.says('退出成功')
    await isAt(app, 'mePages/me')
    await expect(app.top.getByRole('button', { name: '登录/注册' })).toBeVisible()
    expect(await token(app)).toBe('')
    // Asks with the old token explicitly, as the page no longer has one. The server must refuse
    // it, which reads as undefined; polling allows for a sign-out that reaches the server after
    // the page has moved on.
    await expect.poll(() => signedInUser(app, `user-${SUNNY.userId}`)).toBeUndefined()
    const kept = await app.page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]))
    // The nickname, the leftover real name and phone numbers must be gone from both storages, not
    // only the token.
    expect(kept).not.toMatch(/晴天|张三|1[3-9]\d{9}/)
  })

  test('the phone number changes after both numbers are verified', async ({ app }) => {
    await app.signInAs(SUNNY.userId)
    await app.open('/pages/systemSetting/security')
    await app.top.getByText(SUNNY.phone).click()
    await enterCode(app, SUNNY.phone)
    await app.button('确认').click()
    // Both steps have a phone field, so the test waits for the text of the second one. Without it
    // the old number could be typed into the first step again.
    await expect(app.top.getByText('新手机号绑定后可使用新手机号登录朗跃')).toBeVisible()
    await fill(app, '手机号', SUNNY.phone)
    await app.button('提交').click()
    await app.says('手机号未更改')
    await enterCode(app, NEW_PHONE)
    await app.button('提交').click()
    await isAt(app, 'systemSetting/security')
    await expect(app.top).toContainText(`${NEW_PHONE}修改`)
  })

  test('a first password is set, then changed with the old one', async ({ app }) => {
    await app.signInAs(DEER.userId)
    await app.open('/pages/systemSetting/security')
    await app.top.getByText('未设置').click()
    // The first entry fails on its format. The second has a valid format and gets as far as the
    // comparison with the repeat field, which is still empty.
    for (const [password, answer] of [
      ['123456', '密码格式不正确'],
      [PASSWORD, '密码不一致，请修改'],
    ] as const) {
      await fill(app, /^密码/, password)
      await app.button('提交').click()
      await app.says(answer)
    }
    await fill(app, '再次确认密码', PASSWORD)
    await app.button('提交').click()
    await app.says('保存成功')

    await app.top.getByRole('button', { name: /^登录密码.*修改/ }).click()
    await fill(app, '原密码', 'wrong')
    await fill(app, /^新密码/, `${PASSWORD}new`)
    await fill(app, '再次确认密码', `${PASSWORD}new`)
    await app.button('提交').click()
    await app.says('原密码错误')
    await fill(app, '原密码', PASSWORD)
    await app.button('提交').click()
    await isAt(app, 'systemSetting/security')
    // Read from the server only after the route has changed back, when the change has been
    // answered.
    const { password } = app.userOf(DEER.userId)
    expect(password).toBe(`${PASSWORD}new`)

    // Changed back without a reply: the old password is wrong by now.
    await app.top.getByText('登录密码').click()
    await fill(app, '原密码', `${PASSWORD}new`)
    await fill(app, /^新密码/, PASSWORD)
    await fill(app, '再次确认密码', PASSWORD)
    await app.loseReply('/user/changePwd')
    await app.button('提交').click()
    await app.says('网络异常，请稍后重试')
    // Sends the same values once more. The first attempt did take effect, so the old password that
    // was right then is refused now.
    await app.button('提交').click()
    await app.says('原密码错误')
    // The refusal alone would suggest a typing mistake, so the page adds that the new password may
    // hold already.
    await expect(app.page.getByText('新密码可能已生效，请尝试使用新密码登录')).toBeVisible()
  })

  test('a WeChat account moves from another user only after the typed sentence', async ({ app }) => {
    await app.signInAs(DEER.userId)
    await app.open('/pages/systemSetting/security')
    // Used four times below with different outcomes: lost network, a question about the present
    // owner twice, and success at the end.
    const askWeChat = async () => {
      await app.top.getByText('未绑定').click()
      await app.button('允许').click()
    }
    // Neither a second try after a lost reply nor one after a change of mind and a new start takes it away.
    await app.loseNetworkDuring('/user/accountBindWx')
    await askWeChat()
    await app.says('网络异常，请稍后重试')
    await app.findNetwork()
    await askWeChat()
    await isAt(app, 'systemSetting/changeWechat')
    await app.button('暂不绑定').click()
    await isAt(app, 'systemSetting/security')
    await app.open('/pages/systemSetting/security')
    await askWeChat()
    await isAt(app, 'systemSetting/changeWechat')
    // 晴天 owned the WeChat account from the start. Up to here requests were lost or declined, and
    // none of them may have moved it.
    expect(app.userOf(SUNNY.userId).wx).toBeDefined()
    await app.button('换绑').click()
    // The trailing space is deliberate: the sentence must match exactly, without trimming.
    await fill(app, '我确认不再需要登录此账号', '我确认不再需要登录此账号 ')
    await app.button('确认').click()
    await app.says('请输入【我确认不再需要登录此账号】')
    await fill(app, '我确认不再需要登录此账号', '我确认不再需要登录此账号')
    await app.button('确认').click()
    await isAt(app, 'systemSetting/security')

    await app.top.getByRole('button', { name: /^绑定微信.*修改/ }).click()
    await app.button('确定').click()
    await app.says('解除成功成功')
    // After the unbinding nobody holds the WeChat account, so the same request succeeds at once,
    // without the page about changing owners.
    await askWeChat()
    await app.says('绑定成功')
  })

  test("a link cannot let a stranger's WeChat into the account", async ({ app }) => {
    await app.signInAs(DEER.userId)
    // The address brings ids of its own. The page must not use them: even with the right sentence
    // typed it reports that it has no WeChat id, and the server binds nothing.
    await app.open('/pages/systemSetting/changeWechat?openId=stranger&unionId=stranger&nickName=小鹿')
    await app.button('换绑').click()
    await fill(app, '我确认不再需要登录此账号', '我确认不再需要登录此账号')
    await app.button('确认').click()
    await app.says('微信账号ID未获取到，请返回重新获取')
    expect(app.userOf(DEER.userId).wx).toBeUndefined()
  })

  test('an account from WeChat keeps it until it has a phone number, and binds the one that it verifies', async ({
    app,
  }) => {
    // This is the server's own object, so the checks further down see later changes to `wx` and
    // `phone` without fetching it again.
    const user = app.userOf(16)
    await app.signInAs(user.userId)
    await app.open('/pages/systemSetting/security')
    await app.top.getByRole('button', { name: /^绑定微信.*修改/ }).click()
    await app.button('确定').click()
    await app.says('解绑后将无法登录该账号，请先绑定手机号')
    expect(user.wx).toBeDefined()

    await app.open('/pages/systemSetting/changePhone')
    // With no old number to verify, the page starts directly at the step for the new one.
    await expect(app.top.getByRole('heading', { name: '新手机号' })).toBeVisible()
    await enterCode(app, NEW_PHONE)
    await app.button('提交').click()
    await app.says('更新成功')
    expect(user.phone).toBe(NEW_PHONE)
  })

  test('a cancellation needs consent, an empty wallet and empty cards, and leaves the user signed in', async ({
    app,
  }) => {
    await app.signInAs(SUGAR.userId)
    await app.open('/pages/systemSetting/accountCancellation')
    await app.button('申请注销').click()
    await app.button('同意并继续').click()
    await app.button('申请注销').click()
    await app.says('钱包余额未清零，请先提现后再申请注销')

    // The hindrances are removed one at a time on the open page, so a further attempt must ask the
    // server anew and reach the next refusal.
    app.userOf(SUGAR.userId).wallet = 0
    const { world } = app.server
    // Collects the user's membership in whichever clubs have one. The filter keeps the original
    // objects, so setting `amount` on them below changes the server's data.
    const cards = world.clubs.flatMap(({ members }) => members.filter(({ userId }) => userId === SUGAR.userId))
    await app.button('申请注销').click()
    await app.says('会员卡还有余额')

    for (const card of cards) card.amount = 0
    // This user has no earnings, so a copy of the first one is given to him, which still names its
    // activity in the message. It is appended last because `pop` below takes it away again.
    world.earnings.push({ ...world.earnings[0]!, userId: SUGAR.userId })
    await app.button('申请注销').click()
    await app.says('“周五混双轮换局”的款项还在冻结中')

    world.earnings.pop()
    await app.button('申请注销').click()
    await isAt(app, 'systemSetting/accountCancelResult')
    // Applying for cancellation does not end the session: the token still works afterwards.
    expect(await signedInUser(app)).toBe(SUGAR.phone)
  })

  test('the security page claims nothing of an account that did not load', async ({ app }) => {
    await app.signInAs(SUNNY.userId)
    await app.loseNetwork()
    await app.open('/pages/systemSetting/security')
    await app.top.getByText('登录密码').click()
    await app.says('网络异常，请稍后重试')
    // This user has both a password and a WeChat account, so either text would be false. Data that
    // failed to load must not be shown as data that is empty.
    await expect(app.top).not.toContainText(/未设置|未绑定/)
  })

  test('a refused permission and a lost connection leave a message and a working page', async ({ app }) => {
    // The token is stored directly, together with a phone that refuses camera and storage, so no
    // sign-in page is involved.
    await app.store({ TOKEN: 'user-15', simulatedPhone: { permissions: { CAMERA_EXTERNAL_STORAGE: false } } })
    await app.open('/pages/systemSetting/replenish')
    await app.button('上传头像').click()
    await app.says('不允许此权限会影响您的使用，可自行前往设置')

    await app.button('默认头像1').click()
    await fill(app, '昵称', '阿木')
    await app.loseNetwork()
    await app.button('提交').click()
    await app.says('网络异常，请稍后重试')
    // The button must come back after the failed request, or the typed profile could not be sent
    // again.
    await expect(app.top.getByRole('button', { name: '提交' })).toBeEnabled()
  })
})
