/*
 * Forms groups and teams on the organiser's pages and compares the stored match with what was
 * arranged. The tests change entries and teams on the server between the steps, to stand for
 * people who sign up or leave. Members are moved by tapping a face, choosing a target and
 * confirming; nothing counts as stored until 保存 has led on to the next page. Starting the match is
 * tried with arrangements that are not yet complete, and has to be refused.
 */
import { type App, expect, test } from './app'

const radio = (app: App, name: string | RegExp) => app.page.getByRole('radio', { name })
/** The faces of a group or a team, by its place. */
const faces = (app: App, place: number) => app.top.locator('.ly-card').nth(place).getByRole('listitem')

test('an organiser groups his players, and starts once every group is large enough', async ({ app }) => {
  const { match, entries } = app.activityOf(7)
  // `slice` makes a copy, so `entries` still holds everybody and can be put back below. Three are
  // one too few for the four that a match needs.
  app.activityOf(7).entries = entries.slice(0, 3)
  await app.signInAs(3)
  await app.open('/pages/matchPages/before-grouping?matchId=7')
  await app.button(/完全随机分组/).tap()
  await app.says('报名人数不足4人，无法开始')
  app.activityOf(7).entries = entries
  await app.button(/完全随机分组/).tap()
  // Fifteen players make groups of 8 and 7, the larger one first.
  await expect(faces(app, 0)).toHaveCount(8)
  await expect(faces(app, 1)).toHaveCount(7)
  const names = app.top.getByRole('textbox', { name: '小组名称' })
  await names.first().fill('飞鹰飞鹰飞鹰飞鹰飞鹰')
  await app.top.getByRole('textbox', { name: '场地号' }).first().fill('3号场')
  // Ten characters were typed, eight are kept.
  await expect(names.first()).toHaveValue('飞鹰飞鹰飞鹰飞鹰')

  // Somebody leaves the match, though the answer gets lost.
  await faces(app, 0).first().tap()
  await app.button('踢出').tap()
  await app.loseReply('/vorti/matchMember/pickOutMember')
  await app.button('确定').tap()
  // The player is gone on the server though its answer never came: 15 become 14, and the page
  // reports success.
  await app.says('取消成功')
  await expect(faces(app, 0)).toHaveCount(7)
  expect(app.activityOf(7).entries).toHaveLength(14)

  // Another one stands alone.
  await app.button('添加分组').tap()
  // The first tap makes an empty group C. The second is refused as long as nobody stands in it.
  await app.button('添加分组').tap()
  await app.says('已经有一个空组了，请先添加选手')
  await faces(app, 1).first().tap()
  await radio(app, 'C组').tap()
  await app.button('确定').tap()
  await expect(faces(app, 2)).toHaveCount(1)

  await names.nth(1).fill('飞鹰飞鹰飞鹰飞鹰')
  // The second group now bears the same name as the shortened first one, so it can't be saved.
  await app.button('保存').tap()
  await app.says('小组名称与不能与其他小组重复')
  // An empty name is allowed: the group is stored as B组, the name of its place.
  await names.nth(1).fill('')
  // Two quick clicks must count as one saving; the three groups below would show a second set.
  await app.button('保存').dblclick()
  await expect(app.page).toHaveURL(/group-details/)
  expect(match!.groups.map(({ name, court, members }) => [name, court, members.length])).toEqual([
    ['飞鹰飞鹰飞鹰飞鹰', '3号场', 7],
    ['B组', '', 6],
    ['C组', '', 1],
  ])

  // Groups of 7, 6 and 1 are stored, but starting asks for 4 to 8 in each, and the last one falls
  // short.
  await app.button('开始比赛').tap()
  await expect(app.page.getByText('每组人数都需要保证为4~8人')).toBeVisible()
  await app.button('调整分组').tap()
  await app.button('我知道了').tap()
  await faces(app, 2).first().tap()
  await radio(app, 'B组').tap()
  await app.button('确定').tap()
  // The group vanishes with its only member. He makes the second group 7 again.
  await expect(names).toHaveCount(2)
  await app.button('保存').tap()
  await expect(app.page).toHaveURL(/group-details/)

  // Somebody signs up while the groups are on the screen.
  await expect(app.top.getByText('小组人数：7/8')).toHaveCount(2)
  const activity = app.activityOf(7)
  // A copy of the first entry with its own id and user. The page was loaded before and knows
  // nothing of him, so only the attempt to start brings him up.
  activity.entries.push({ ...activity.entries[0]!, id: 1, userId: 10 })
  await app.button('开始比赛').tap()
  await app.says('当前有未分组的成员，请先将其分组')
  await expect(app.top).toContainText('未分组成员(1人）')
  activity.entries.pop()
  // The entry is taken back on the server first; the reload then drops the ungrouped member from
  // the screen.
  await app.page.reload()
  await app.button('开始比赛').tap()
  await expect(app.page).toHaveURL(/match-outs/)
  expect(match!.groups.map(({ members }) => members.length)).toEqual([7, 7])
})

test('an organiser divides everybody into teams, and groups them by hand', async ({ app }) => {
  const { match, entries } = app.activityOf(32)
  // A captain may give his team a longer name than the organiser.
  const founded = { name: '周末晚上一起打球突击队', logo: '', members: [{ entryId: entries[0]!.id, role: 1, bib: '' }] }
  // A team that exists before the division starts. It is expected to come through with its name
  // and its one member, as the first of the seven.
  match!.teams = [{ ...founded, id: 1 }]
  match!.maxMemberCount = 6
  await app.signInAs(7)
  await app.open('/pages/matchPages/before-divideTroops?matchId=32')
  await app.button(/按照活动报名分组来分队/).tap()
  await expect(app.top.getByRole('textbox', { name: '队伍名称' })).toHaveCount(7)
  await app.top.getByRole('textbox', { name: '队伍名称' }).first().tap()
  await faces(app, 1).nth(1).tap()
  await app.page.getByRole('switch').tap()
  await app.page.getByRole('textbox', { name: '分发号坎' }).fill('1234')
  await app.button('确定').tap()
  // The new captain was second in his team and now stands first, both on the page and in the
  // stored members.
  await expect(faces(app, 1).first().getByRole('img', { name: '队长' })).toBeVisible()
  await app.top.getByRole('button', { name: '上传队标' }).nth(1).tap()
  // The wait for the file dialog begins before the tap that opens it, or the event could be
  // missed.
  const album = app.page.waitForEvent('filechooser')
  await app.button('从手机相册选择').tap()
  await (await album).setFiles('public/static/weixin1.jpg')
  await expect(app.button('从手机相册选择')).toBeHidden()
  await app.button('保存').tap()
  await expect(app.page).toHaveURL(/after-divideTroops/)
  expect(match!.teams.flatMap(({ members }) => members)).toHaveLength(24)
  expect(match!.teams[0]).toMatchObject(founded)
  expect(match!.teams[1]).toMatchObject({ name: 'B队', logo: expect.stringContaining('/upload/') })
  // Of the four digits typed, three are kept.
  expect(match!.teams[1]!.members[0]).toMatchObject({ role: 1, bib: '123' })

  // Who was in a dissolved team is divided anew, and his old team does not come back.
  await app.button('队伍管理').tap()
  await app.top.getByRole('button', { name: '解散' }).nth(1).tap()
  await app.button('确定').tap()
  await app.button('全部重新分队').tap()
  await app.button(/完全随机分队/).tap()
  await expect(app.top.getByRole('textbox', { name: '队伍名称' })).toHaveCount(7)
  await app.button('保存').tap()
  await app.button('去分组').tap()
  expect(match!.teams.flatMap(({ members }) => members)).toHaveLength(24)
  // With everybody divided anew, the number given to the former captain is gone too.
  expect(match!.teams.flatMap(({ members }) => members).filter(({ bib }) => bib)).toEqual([])

  await app.button(/人工手动分组/).tap()
  // The number of groups and of those who advance has to be chosen first; the same button works
  // after the loop.
  await app.says('请进行组别设置')
  for (const [setting, value] of [
    ['分成', '2'],
    ['每组前', '1'],
  ] as const) {
    await app.button(new RegExp(setting)).tap()
    await app.page.getByRole('button', { name: value, exact: true }).tap()
    await app.button('确认').tap()
  }
  await app.button(/人工手动分组/).tap()
  await expect(app.top.getByText('未分组队伍(7)')).toBeVisible()
  for (const [team, group] of ['A组', 'B组', 'A组', 'B组', 'A组'].entries()) {
    // The index picks the team's letter: 0 gives B, 4 gives F. Teams B, D and F go to group A, C
    // and E to group B, and two of the seven stay without a group.
    await app.button(new RegExp(`^${'BCDEF'[team]}队`)).tap()
    await radio(app, group).tap()
    await app.button('确定').tap()
  }
  await expect(app.top.getByText('未分组队伍(2)')).toBeVisible()
  await app.button('保存').tap()
  await app.button('开始比赛').tap()
  // An incomplete grouping may be saved, but the match can't start with it. The stored groups keep
  // their 3 and 2 teams.
  await app.says('有未分组队伍，请先分组')
  expect(match!.groups.map(({ members }) => members.length)).toEqual([3, 2])
})
