// @vitest-environment node
import { expect, test } from 'vitest'
import { createServer } from './index'

/**
 * `OPEN` is entered by single people for 80; in `TEAMS` a captain pays 300 for his team and a
 * player 60.
 */
const OPEN = 38
const TEAMS = 39

/**
 * Each call makes a server of its own, and the returned function keeps talking to that one, so the
 * steps of a test build on each other. The token says who is asking; user-2 unless a step names
 * another.
 */
function connect() {
  const server = createServer()
  return async (path: string, { token = 'user-2', body }: { token?: string; body?: object } = {}) => {
    const response = await server.request(`/vorti${path}`, {
      headers: { 'X-Access-Token': token },
      ...(body && { method: 'POST', body: JSON.stringify(body) }),
    })
    return response.json()
  }
}

test('an entrant pays from his wallet, enters each project once, and has everything back when he leaves', async () => {
  const ask = connect()
  const balance = async () => (await ask('/wallet/userWallet')).result.availableAmount as number
  const before = await balance()
  const { projectList } = (await ask(`/competitionProjectGroup/groupList?competitionId=${OPEN}`)).result
  // The test needs this order in the first project: the first group still has room, the second is
  // full.
  const [young, old] = projectList[0].groupInfoList
  // user-3 later sends this same person, so his refusal shows that another account does not get
  // one entrant in twice.
  const memberInfoList = [{ realName: '小鹿', sex: 0, idNumber: '330106199305121228', memberRemarkList: [] }]
  const enter = (groupId: number, token = 'user-2') =>
    ask('/competition/memberApplyCompetition', {
      token,
      body: { competitionId: OPEN, groupId, payType: 3, payAmount: 80, teamId: null, memberInfoList },
    })
  expect(await enter(old.id)).toMatchObject({ message: '该分组名额已满' })
  expect(await enter(young.id)).toMatchObject({ code: 200 })
  expect(await enter(young.id)).toMatchObject({ message: '您已报名该项目' })
  expect(await enter(young.id, 'user-3')).toMatchObject({ message: '您已报名该项目' })
  // One fee is gone after four attempts: the refused ones cost nothing.
  expect(await balance()).toBe(before - 80)
  // Searching the whole answer as text finds the identity number at whatever depth it might stand.
  const list = JSON.stringify((await ask(`/competitionMember/memberList?competitionId=${OPEN}`)).result)
  expect(list).toContain('小鹿')
  expect(list).not.toContain('330106199305121228')
  await ask('/competition/memberCancelCompetition', { body: { competitionId: OPEN, cancelType: 1 } })
  expect(await balance()).toBe(before)
})

test('a captain founds a team once he has paid, and its code lets others join it', async () => {
  const ask = connect()
  const token = 'user-1'
  const { projectList } = (await ask(`/competitionProjectGroup/groupList?competitionId=${TEAMS}`)).result
  const groupId = projectList[1].groupInfoList[0].id
  const body = { competitionId: TEAMS, groupId, payAmount: 300, teamName: '老周队' }
  // `payType` 3 pays from the wallet at once; 0 is WeChat and leaves an order that still waits for
  // its payment.
  const found = (payType: number) => ask('/competition/teamApplyCompetition', { token, body: { ...body, payType } })
  const codes = async () =>
    (await ask(`/competition/detail?activityId=${TEAMS}`, { token })).result.currLoginUserTeamList.map(
      ({ invitationCode }: { invitationCode: string }) => invitationCode,
    )
  const before = await codes()
  // The answer to the unpaid founding goes back as it is to name what is called off; no code may
  // be left from it.
  await ask('/competition/cancelApplyWithoutPay', { token, body: (await found(0)).result })
  expect(await codes()).toEqual(before)
  await found(3)
  // Comparing with the codes from before finds the new team without relying on its position in the
  // list.
  const [code] = (await codes()).filter((one: string) => !before.includes(one))
  const check = (group: number) => ask(`/competition/checkTeamInvitation?invitationCode=${code}&groupId=${group}`)
  expect(await check(groupId)).toMatchObject({ code: 200 })
  // The code holds for the group that the team was founded in; a group of another project refuses
  // it.
  expect(await check(projectList[0].groupInfoList[0].id)).toMatchObject({ code: 500 })
})

test('a cancelled competition pays captains and players back, and nobody twice', async () => {
  const request = connect()
  const ask = (path: string, body?: object) => request(path, { token: 'user-7', body })
  const balance = async () => (await ask('/wallet/userWallet')).result.availableAmount as number
  const before = await balance()
  const { projectList } = (await ask(`/competitionProjectGroup/groupList?competitionId=${TEAMS}`)).result
  const place = { competitionId: TEAMS, groupId: projectList[1].groupInfoList[0].id, payType: 3 }
  // The amount sent is checked against the fee of 300, so a stale or invented price is refused
  // before any team exists.
  expect(await ask('/competition/teamApplyCompetition', { ...place, payAmount: 1, teamName: 'A' })).toMatchObject({
    message: '报名费用已变动，请返回重新选择',
  })
  await ask('/competition/teamApplyCompetition', { ...place, payAmount: 300, teamName: 'A' })
  const memberInfoList = [{ realName: '小鹿', sex: 0, idNumber: 'E1', memberRemarkList: [] }]
  // Without an argument `teamId` is undefined and drops out of the JSON, which makes the first
  // call an entry without a team.
  const join = (teamId?: number) =>
    ask('/competition/memberApplyCompetition', { ...place, payAmount: 60, memberInfoList, teamId })
  expect(await join()).toMatchObject({ code: 500 })
  const { currLoginUserTeamList } = (await ask(`/competition/detail?activityId=${TEAMS}`)).result
  // user-7 already has teams here; the one just founded is expected last.
  const { invitationCode } = currLoginUserTeamList.at(-1)
  const team = await ask(`/competition/checkTeamInvitation?invitationCode=${invitationCode}&groupId=${place.groupId}`)
  await join(team.result)
  // 300 for founding the team and 60 for his own place in it.
  expect(await balance()).toBe(before - 360)
  const body = { competitionId: TEAMS, cancelReason: '下雨' }
  // The second round, and the single cancellation after it, find everything paid back already and
  // must not move the balance again.
  for (let time = 0; time < 2; time++) await ask('/competition/dissolutionCompetition', body)
  await ask('/competition/memberCancelCompetition', { ...body, cancelType: 1 })
  // What he has paid by WeChat for two teams goes back there.
  expect(await balance()).toBe(before)
  // With the fees returned, nothing may be left for the organiser to withdraw.
  const bill = await ask(`/activityBill/billInfoByActId?activityId=${TEAMS}`)
  expect(bill.result).toMatchObject({ canWithdrawAmount: 0 })
})

test('nobody pays for a place in a team that is struck off meanwhile', async () => {
  const ask = connect()
  const { currLoginUserTeamList } = (await ask(`/competition/detail?activityId=${TEAMS}`, { token: 'user-7' })).result
  const [{ invitationCode }] = currLoginUserTeamList
  // The code alone leads to the group, and the code with the group to the team, so the two
  // requests have to run in this order.
  const query = `competitionId=${TEAMS}&invitationCode=${invitationCode}`
  const groupId = (await ask(`/competition/queryTeamByInvitationCode?${query}`)).result
  const teamId = (await ask(`/competition/checkTeamInvitation?${query}&groupId=${groupId}`)).result
  const memberInfoList = ['E1', 'E2'].map((idNumber) => ({ realName: '小鹿', sex: 0, idNumber, memberRemarkList: [] }))
  // Payment by WeChat keeps the order open, which gives the captain time to withdraw the team
  // before any money comes. The amount is the same 60 as for one entrant, though two are entered.
  const body = { competitionId: TEAMS, groupId, teamId, payType: 0, payAmount: 60, memberInfoList }
  const { orderSn } = (await ask('/competition/memberApplyCompetition', { body })).result
  // Asks anew at each call: 1 while the order can still be paid, 0 once the team is gone.
  const isOpen = async () => (await ask(`/competition/getOrderStatus?orderNo=${orderSn}`)).result
  expect(await isOpen()).toBe(1)
  const { projectList } = (await ask(`/competitionMember/memberList?competitionId=${TEAMS}`)).result
  // Picks the second team of the first group by its position; the test depends on that being the
  // team whose code was used above.
  const [{ id }] = projectList[0].groupInfoList[0].teamInfoList.slice(1)
  await ask('/competition/teamCancelCompetition', { token: 'user-7', body: { competitionId: TEAMS, teamId: id } })
  expect(await isOpen()).toBe(0)
})

test('lists show the fee and the places of a competition as its projects stand, places in people or teams', async () => {
  const ask = connect()
  // Reads the first hit of a search by title, so the title has to lead to the competition that is
  // meant.
  const shown = async (keyWord: string) => {
    const { records } = (await ask(`/activity/searchList?keyWord=${encodeURIComponent(keyWord)}`)).result
    const { showCost, applyMemberNum, needMemberNum } = records[0]
    return [showCost, `${applyMemberNum}/${needMemberNum}`]
  }
  expect(await shown('飞羽杯羽毛球公开赛')).toEqual(['80', '28/100'])
  expect(await shown('晴天社企业羽毛球团体赛')).toEqual(['60', '3/16'])
  const token = 'user-7'
  const form = (await ask(`/competition/getCompetitionInfo?competitionId=${TEAMS}`, { token })).result
  // The form is changed in place and sent back whole, so the edit differs from what was stored in
  // nothing but the fee.
  for (const project of form.projectInfoList) project.projectAmount = 90
  const saved = await ask('/competition/edit', { token, body: { ...form, competitionId: TEAMS } })
  expect(saved).toMatchObject({ code: 200 })
  expect(await shown('晴天社企业羽毛球团体赛')).toEqual(['90', '3/16'])
})
