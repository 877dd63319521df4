// @vitest-environment node
import { expect, it, vi } from 'vitest'
import { activityWith } from './access'
import { createServer } from './index'
import { publishForm } from './records/publishForm'

const now = () => Date.parse('2026-12-22T09:00:00+08:00')
/** 晴天's own, with one sign-up or more. */
const OWN = 1
const PREPAID = 24

/** A platform with what it holds, and 晴天's requests to it. */
function connect() {
  const server = createServer({ now })
  const ask = async (path: string, body?: object) => {
    const headers = { 'X-Access-Token': 'user-7' }
    const reply = await server.request(path, { headers, ...(body && { method: 'POST', body: JSON.stringify(body) }) })
    return (await reply.json()) as { success: boolean; message: string }
  }
  const form = {
    ...publishForm(activityWith(OWN, server.world)!),
    ...{ clubId: null, coachId: null, isWeekPublish: 0, dateList: ['2026-12-30'] },
    ...{ startTimeList: ['19', '00'], endTimeList: ['当日', '21', '00'] },
  }
  return { ...server, ask, form }
}

it('takes a sign-up only for what it costs', async () => {
  const { ask, world } = connect()
  const user = world.users.find(({ userId }) => userId === 7)!
  const { entries } = activityWith(PREPAID, world)!
  const [before, balance] = [entries.length, user.wallet]
  const groupId = activityWith(PREPAID, world)!.groups[0]!.groupId
  for (const payAmount of [0, undefined, 'abc', 1]) {
    const reply = await ask('/vorti/activity/applyActivity', { activityId: PREPAID, groupId, payType: 3, payAmount })
    expect(reply.message).toBe('报名费用已变动，请返回重新选择')
  }
  expect(
    await ask('/vorti/activity/newApplyActivity', { activityId: PREPAID, payType: 3, payAmount: 45 }),
  ).toMatchObject({
    message: '请添加好友',
  })
  expect([activityWith(PREPAID, world)!.entries.length, user.wallet]).toEqual([before, balance])
})

it('reckons the fee of an athletics activity by its projects, and by age', async () => {
  const { ask, world } = connect()
  const [athletics, sprint, jump] = [activityWith(9, world)!, { sysProjectName: '100米' }, { sysProjectName: '跳远' }]
  athletics.settings.isBuyInsure = 0
  // The same for children, at another price.
  const projects = athletics.settings.activityProjectDtoList!
  athletics.settings.activityProjectDtoList = [...projects, { ...projects[0]!, limitGroupList: [1], projectAmount: 10 }]
  const place = { activityId: 9, groupId: athletics.groups[0]!.groupId, payType: 3 }
  const born = { cardType: 1, idNumber: '330106199305121228', birthday: '1950-05-12' }
  const young = { ...place, ...born, trackActMemberProjectDoList: [sprint, jump] }
  const old = { ...young, idNumber: '330106195005121228', payAmount: 0 }
  expect(await ask('/vorti/activity/applyActivity', { ...young, payAmount: 140 })).toMatchObject({ success: false })
  expect(await ask('/vorti/activity/applyActivity', { ...young, payAmount: 120 })).toMatchObject({ success: true })
  await ask('/vorti/activity/cancelApply', { activityId: 9 })
  expect(await ask('/vorti/activity/applyActivity', old)).toMatchObject({ success: true })
})

it('keeps its lists, whatever was sent', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const { ask, form } = connect()
  const sent: [string, object][] = [
    ['activity/publishActivity', { ...form, placeDo: null }],
    ['activity/publishActivity', { ...form, phone: 5, placeDo: { city: null } }],
    ['activity/publishActivity', { ...form, dateList: Array<string>(30_000).fill('2026-12-30') }],
    ['activity/generateGroup', { activityId: OWN, groupNum: 0, generateType: 1 }],
    ['activityWeek/updateWeekAct', { ...form, weekActId: 22, startTimeList: null }],
    ['club/publish', { clubName: 5, address: {} }],
    ['user/saveFrontUser', { nickName: 5 }],
    ['clubEvaluate/create', { clubId: 2, evaluateType: 2, mainScore: -1000 }],
  ]
  for (const [path, body] of sent) await ask(`/vorti/${path}`, body)
  for (const path of [
    'activity/list?latitude=30&longitude=120',
    'club/search?keyWord=a',
    'clubMember/searchMember?clubId=1&keyWord=a',
  ]) {
    expect(await ask(`/vorti/${path}`), path).toMatchObject({ success: true })
  }
  expect(console.error).toHaveBeenCalledTimes(1)
})

it('goes on for everybody when one record fails', async () => {
  const error = vi.spyOn(console, 'error').mockReturnValue()
  const { ask, world } = connect()
  activityWith(OWN, world)!.groups = []
  activityWith(OWN, world)!.start = now() - 1
  activityWith(OWN, world)!.begunAt = undefined
  expect(await ask('/vorti/user/getUserInfo')).toMatchObject({ success: true })
  expect(error).toHaveBeenCalled()
})
