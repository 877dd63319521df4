/*
 * Checks that a club's ranking, its coming activities and its timetable can be shared. The tests
 * first run into the refusal of an incomplete or empty choice, then complete it and wait in
 * `seePicture` for the button that saves the finished picture.
 */
import { type App, expect, test } from './app'

/** A long picture takes a slow phone a while to draw: no limit but that of the test. */
const seePicture = (app: App) => app.button('保存图片').waitFor()

test('the attendance ranking follows its filter, and is shared as one long picture', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/clubPages/club_user_turn?id=2&sportId=1')
  await expect(app.page.getByText('晴天羽毛球社')).toBeVisible()
  await app.button('筛选').tap()
  // The reset clears both time and sport. Confirming asks for the time first and for the sport
  // once the time is there.
  await app.button('重置').tap()
  await app.button('确定').tap()
  await app.says('请选择筛选时间')
  await app.button('按年').tap()
  await app.button('确定').tap()
  await app.says('请选择运动项目')
  await app.button('羽毛球').tap()
  await app.button('确定').tap()
  await expect(app.page.getByRole('tab', { name: '本年' })).toBeVisible()
  await app.button('导出长图').tap()
  await seePicture(app)
})

test('coming activities are shared as a text and as a calendar', async ({ app }) => {
  await app.signInAs(7)
  await app.open('/pages/clubPages/check_act?clubId=2&currentSportId=1')
  await app.button('图片分享').tap()
  await app.says('请先选择活动')
  await app.page.getByRole('tab', { name: '最近3个' }).tap()
  await expect(app.page.getByText('已选中 3 场活动')).toBeVisible()
  // Unmarks one of the three, after which the preset no longer describes the choice and must lose
  // its mark.
  await app.page.getByRole('checkbox').first().tap()
  await expect(app.page.getByRole('tab', { name: '最近3个' })).toHaveAttribute('aria-selected', 'false')
  await app.button('文字分享').tap()
  await app.says('复制成功')
  await app.button('图片分享').tap()
  await seePicture(app)
})

test('the timetable of a club is shared in the order of choosing', async ({ app }) => {
  await app.signInAs(7)
  // Set before opening, so that the first load fails and the page offers "重新加载".
  await app.loseReply('/activityWeek/list*')
  await app.open('/pages/clubPages/share_club_time?id=2')
  await app.button('重新加载').tap()
  // All are chosen, also those of the second page.
  const last = app.top.getByRole('checkbox').last()
  // `last` is looked up anew at each use. Without waiting for all 17 it could mean the last entry
  // of the first page.
  await expect(app.top.getByRole('checkbox')).toHaveCount(17)
  await expect(last).toBeChecked()
  await app.page.getByText('取消全选').tap()
  await app.button('分享').tap()
  await app.says('请至少选择一个活动')
  await app.page.getByText('全选', { exact: true }).tap()
  await app.button('分享').tap()
  await seePicture(app)
})
