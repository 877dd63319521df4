import { type App, expect, test } from './app'

const openAs = async (app: App, user: number, page: string, matchId: number) => {
  await app.signInAs(user)
  await app.open(`/pages/matchPages/${page}?matchId=${matchId}`)
}

test('the organiser finds judges by name, and dismisses one', async ({ app }) => {
  const { page } = app
  const judges = () => app.activityOf(36).match!.judges.map(({ userId }) => app.userOf(userId).nickName)
  await openAs(app, 7, 'add-referee', 36)

  await app.button('确认添加').tap()
  await app.says('请选择成员')
  const search = page.getByPlaceholder('搜索成员')
  for (const name of ['老周', '小鹿']) {
    await search.fill(name)
    await expect(page.getByRole('checkbox')).toHaveText([new RegExp(name)])
    await page.getByRole('checkbox').tap()
    // The ticks are still there after a look at the judges.
    await page.getByRole('tab', { name: '本场裁判' }).tap()
    await expect(page.getByText('暂无裁判').or(page.getByText('老周'))).toBeVisible()
    await page.getByRole('tab', { name: '添加裁判' }).tap()
    await expect(page.getByRole('checkbox')).toBeChecked()
    await app.loseReply('/vorti/tMatch/addJudge')
    await app.button('确认添加').tap()
    await app.says('添加成功')
    await expect(page.getByText('没有找到成员')).toBeVisible()
  }
  expect(judges()).toEqual(['老周', '小鹿'])

  await page.getByRole('tab', { name: '本场裁判' }).tap()
  await app.loseReply('/vorti/tMatch/delJudge')
  await page.getByRole('button', { name: '移除' }).first().tap()
  await app.button('确定').tap()
  await app.says('删除成功')
  await expect(page.getByRole('button', { name: '移除' })).toHaveCount(1)
  expect(judges()).toEqual(['小鹿'])
})
