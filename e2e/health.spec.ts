/*
 * Takes users through the heart check by video: choosing a film, uploading it, paying if need be,
 * and reading the report. The helpers follow that path, `record` up to the upload and `startCheck`
 * from there, and a pay sheet may come before `expectReport` holds. The tests break the path at
 * different points and check that one payment buys one result. They use sound files made in
 * memory, so no real film is needed.
 */
import { type App, expect, test } from './app'

/**
 * They start from different histories: `LIN` has no check yet and gets the first one free, `SUNNY`
 * has three, and `BEAR` has one that was not finished.
 */
const LIN = 4
const SUNNY = 7
const BEAR = 9
const START = '/pages/healthyPages/ai_health_start'

/** To a browser sound is a video, and its head tells how long it is. Silence shows no face. */
function video(seconds: number, hasFace = true) {
  // The length follows from the size: 16-bit mono sound at 40,000 samples a second takes 80,000
  // bytes, so 30 seconds are 2,400,000 bytes after a header of 44. Both size fields have to agree
  // with this, or the browser would read another length.
  const bytesPerSecond = 80_000
  const file = Buffer.alloc(44 + seconds * bytesPerSecond)
  file.write('RIFF')
  file.writeUInt32LE(file.length - 8, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(bytesPerSecond / 2, 24)
  file.writeUInt32LE(bytesPerSecond, 28)
  file.writeUInt16LE(2, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(file.length - 44, 40)
  // Writes the word twice into the last 8 bytes, past the header, so the length stays the same.
  // Without it the check ends with the message that no face was found.
  if (hasFace) file.fill('face', file.length - 8)
  return { name: 'face.mp4', mimeType: 'video/mp4', buffer: file }
}

/** The view of the video before may still be fading out. */
const give = (app: App, file: ReturnType<typeof video>) =>
  app.page.locator('.layer:not([class*="-leave-"])').getByLabel('从相册选择').setInputFiles(file)

/**
 * The first press brings up the advice on the length, and the second goes on from there to the
 * choice of a file. The default of 30 seconds is the shortest that is accepted.
 */
async function record(app: App, file = video(30)) {
  await app.button('开始检测').click()
  await expect(app.page.getByText('上传视频时长30-60s之间')).toBeVisible()
  await app.button('开始检测').click()
  await give(app, file)
}

/** The button stands on the page and on the sheet below, too. */
async function startCheck(app: App) {
  await expect(app.page.getByText('上传成功')).toBeVisible()
  await app.button('开始检测').click()
}

const expectReport = (app: App) => expect(app.top).toContainText('检测结果您的心脏健康得分')
const checksOf = (app: App, user: number) => app.server.world.heartChecks.filter(({ userId }) => userId === user)

test('a check is paid once, until a video shows a face', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open(START)
  await record(app, video(61))
  await expect(app.page.getByText('上传视频请控制在30-60s之间')).toBeVisible()
  await app.button('重新录制').click()
  // This film is long enough to be uploaded and paid for, and fails only when it is measured. The
  // next one must then go through without a pay sheet, so 0.5 is paid once.
  await give(app, video(30, false))
  await startCheck(app)
  await app.button('确认支付').click()
  await app.provider.getByText('确认支付').click()
  await app.skipTo(app.page.getByText('视频中未检测出清晰的人脸，请重新上传'))
  await app.button('重新录制').click()
  await give(app, video(30))
  await startCheck(app)
  await expectReport(app)
  expect(app.paidAmounts).toEqual([0.5])

  await app.goBack()
  await app.button('历史检测记录').click()
  await expect(app.top.getByText('查看详情')).toHaveCount(4)
})

test('lost replies cost neither a second payment nor the result', async ({ app }) => {
  await app.signInAs(SUNNY)
  await app.open(START)
  await record(app)
  await startCheck(app)
  await app.button(/^个人钱包/).click()
  await app.loseReply('/facePhys/createCheckOrder*')
  // Two replies in a row get lost, that of the order and that of the measuring. One payment leaves
  // 520 - 0.5 = 519.5, and one new check makes four.
  await app.loseReply('/facePhys/startCheck')
  await app.button('确认支付').click()
  await expectReport(app)
  expect(app.userOf(SUNNY).wallet).toBe(519.5)
  expect(checksOf(app, SUNNY)).toHaveLength(4)
})

test('a payment that arrives while the app is closed buys one check, not the next one too', async ({ app, page }) => {
  await app.signInAs(SUNNY)
  await app.open(START)
  await record(app)
  await startCheck(app)
  await app.button('确认支付').click()
  await app.provider.waitFor()
  // The payment is settled while the provider's window is still open, and the reload keeps the app
  // from hearing of it there. It has to find the paid check by itself when the user starts again.
  app.settleLastOrder()
  await page.reload()
  await app.button('开始检测').click()
  await app.button('重新录制').click()
  await give(app, video(30))
  await startCheck(app)
  await expectReport(app)
  await app.goBack()
  await record(app, video(31))
  await startCheck(app)
  await app.button('确认支付').click()
  // The payment was used up by the report above, so this check has to be paid for anew.
  await expect(app.provider).toBeVisible()
})

test('who leaves while his check is measured finds it in his history', async ({ app, page }) => {
  await app.signInAs(LIN)
  await app.open('/pages/healthyPages/ai_health_history')
  await app.button('开始检测').click()
  await expect(app.top).toContainText('AI心率检测')
  await record(app)
  const replies = await app.holdReplies('**/facePhys/startCheck')
  await startCheck(app)
  await expect.poll(() => replies.length).toBe(1)
  // Goes back as often as it takes to reach the history, since the steps of the check may lie in
  // between.
  await expect(async () => {
    await page.goBack()
    await expect(page).toHaveURL(/history$/, { timeout: 500 })
  }).toPass()
  replies[0]!()
  await expect(app.top).toContainText('查看详情')
})

test('neither an answer that decides nothing nor a tapped message costs the report', async ({ app, page }) => {
  await app.signInAs(LIN)
  await app.open(START)
  await record(app, { ...video(30), mimeType: 'video/quicktime' })
  const check = '**/facePhys/startCheck'
  const files: (string | undefined)[] = []
  // Answers the first request in place of the server, with a code and an empty message, so the app
  // has to find words of its own. From the second request on, `times` lets the server answer.
  await page.route(
    check,
    (route) => {
      // The name of the file stands in the head of the form data, so the first 1000 bytes are
      // enough. The app names the file after its type: `video/quicktime` becomes `file.mov`,
      // whatever it was called.
      files.push(/filename="(.*)"/.exec(route.request().postDataBuffer()!.toString('latin1', 0, 1000))?.[1])
      return route.fulfill({ json: { code: 501, message: '' } })
    },
    { times: 1 },
  )
  await startCheck(app)
  await app.says('检测失败，请稍后重试')
  expect(files).toEqual(['file.mov'])

  const replies = await app.holdReplies(check)
  await startCheck(app)
  await expect.poll(() => replies.length).toBe(1)
  await app.tapMessage(2)
  await expect(page).toHaveURL(/activity_details/)
  replies[0]!()
  // The result has to exist on the server while the user is on another page; only then does going
  // back show that the report was not lost.
  await expect.poll(() => checksOf(app, LIN)[0]!.measures).toBeTruthy()
  await app.goBack()
  await expectReport(app)
})

test('without a network the video stays for another try, and what was measured is not sold again', async ({
  app,
  page,
}) => {
  await app.signInAs(BEAR)
  await app.open(START)
  await app.button('开始检测').click()
  await expect(page.getByText('您上次检测未完成，请重新检测')).toBeVisible()
  await app.button('重新录制').click()
  await give(app, video(30))
  // Ends with the network back, so that the next try starts from the same state. The film is given
  // only once and has to last for both tries.
  const startInVain = async () => {
    await startCheck(app)
    await app.says('网络异常，请稍后重试')
    await app.findNetwork()
  }
  await app.loseNetwork()
  await startInVain()
  // This time the network fails during the request, not before it. The server may have measured
  // already, and after the reload the report comes up without a new film or a payment.
  await app.loseNetworkDuring('/facePhys/startCheck')
  await startInVain()
  await page.reload()
  await app.button('开始检测').click()
  await expectReport(app)
})

test('the first check is free, and its report can be passed on', async ({ app }) => {
  await app.signInAs(LIN)
  await app.open('/pages/healthyPages/ai_health_history')
  await expect(app.top).toContainText('暂无监测记录')
  await app.button('开始检测').click()
  await expect(app.top.getByAltText('限时免费')).toBeVisible()
  await record(app)
  await startCheck(app)
  await expectReport(app)
  expect(app.server.world.orders.list.filter(({ userId }) => userId === LIN)).toEqual([])
  await app.button('分享链接').click()
  await expect(app.page.getByText('非接触式健康监测报告')).toBeVisible()

  // A visitor who has not signed in can read the report by its id, but a check of his own takes
  // him to the login.
  const visitor = await app.otherPhone()
  await visitor.open(`/pages/healthyPages/ai_health_result?id=${checksOf(app, LIN)[0]!.id}`)
  await expectReport(visitor)
  await visitor.button('开启新的检测').click()
  await visitor.button('开始检测').click()
  await expect(visitor.page).toHaveURL(/login$/)
})

test('the dashboard shows what is on each day, and asks again for a day that did not come', async ({ app, page }) => {
  await app.signInAs(SUNNY)
  await app.open('/pages/mePages/me')
  await app.button(/累计时长/).click()
  await expect(app.top).toContainText('运动助理陪伴您的第')
  const day = app.top.locator('.day-strip').getByRole('button', { name: '周日' }).first()
  await expect(app.top).toContainText('晴天社八人转·冬至站')
  // Set up after the first day has loaded, so it hits the request for the day tapped next. It
  // fails only once, and 重新加载 gets through.
  await page.route('**/health/activityList*', (route) => route.abort(), { times: 1 })
  await day.click()
  await app.button('重新加载').click()
  await app.top.locator('.activity').first().click()
  await expect(page).toHaveURL(/activity_details$/)
  await app.goBack()
  await expect(day).toHaveAttribute('aria-pressed', 'true')

  await app.button('运动前怎么热身：十分钟的安排').click()
  await expect(app.top.locator('iframe')).toHaveAttribute('src', /id=1&from=app$/)
})
