/*
 * Tests which message `findFault` gives first for a publishing form, and how `showTimeNumStr`
 * words a window of time. `complete` builds a form that passes, and each row of the table changes
 * a fresh one before it is checked, so rows cannot affect each other. The wording is tested on one
 * set of rules whose end is moved step by step.
 */
import dayjs from 'dayjs'
import { expect, it } from 'vitest'
import { findFault } from './competitionChecks'
import { type CompetitionFields, filledFrom, newGroup, newProject, showTimeNumStr } from './competitionRecord'

/**
 * dayjs reads the text in local time, just as the code under test writes it, so the expected texts
 * do not depend on the time zone of the machine.
 */
const at = (moment: string) => dayjs(moment).unix()

/**
 * With an empty source `filledFrom` returns the form as it looks before anybody has typed.
 */
const emptyForm = () => filledFrom({}, 1)

/**
 * A function rather than a constant, because the rows change the form they are given. Type 2 makes
 * it a competition of teams, so the captain's fee is checked as well; both fees are 0, which must
 * pass.
 */
const complete = () =>
  filledFrom(
    {
      activityAvatar: 'cover.jpg',
      activityTitle: '公开赛',
      placeDo: { city: '杭州市', region: '西湖区', placeName: '黄龙', address: '', latitude: 30, longitude: 120 },
      competitionDo: {
        ...emptyForm().competitionDo,
        competitionType: 2,
        competitionStartTime: 1,
        listPublicityStartTime: 1,
        applyStartTime: 1,
      },
      projectInfoList: [
        {
          ...newProject(),
          projectName: '男子单打',
          projectAmount: 0,
          leaderAmount: 0,
          groupInfoList: [{ groupName: 'A', needNum: 8 }],
        },
      ],
      contactPerson: '晴天',
      phone: '13800000007',
      wxCode: 'qingtian',
    },
    1,
  )

// Each row pairs a message with the change that brings it about. The first one empties the whole
// form, yet only the cover picture is asked for, as it is checked before everything else.
it.each<[string | undefined, (form: CompetitionFields) => unknown]>([
  ['请上传比赛封面图', (form) => Object.assign(form, emptyForm())],
  ['请选择俱乐部', (form) => (form.organizeType = 0)],
  ['请选择报名时间', ({ competitionDo }) => (competitionDo.applyStartTime = null)],
  ['请输入可兼项目数', ({ competitionDo }) => (competitionDo.multiProjectNum = '')],
  [
    '请输入相关机构2经办单位',
    ({ competitionDo }) =>
      (competitionDo.relatedOrganizationList = [
        { key: '主办单位', value: '协会' },
        { key: '', value: '俱乐部' },
      ]),
  ],
  ['请输入项目1队长报名费用', ({ projectInfoList }) => (projectInfoList[0]!.leaderAmount = '')],
  ['请输入完善项目1第1小组信息', ({ projectInfoList }) => (projectInfoList[0]!.groupInfoList[0]!.needNum = 0)],
  ['请输入完善项目1第2小组信息', ({ projectInfoList }) => projectInfoList[0]!.groupInfoList.push(newGroup())],
  ['请选择项目2项目名称', ({ projectInfoList }) => projectInfoList.push(newProject())],
  ['微信号不能为空', (form) => (form.wxCode = '')],
  // Free of charge, without a deadline to leave, and alone.
  [
    undefined,
    ({ competitionDo, projectInfoList }) => {
      // Type 1 has no captains, so the fee emptied on the next line is no fault.
      Object.assign(competitionDo, { competitionType: 1, isAllowExit: 1 })
      projectInfoList[0]!.leaderAmount = ''
    },
  ],
])('asks for the first thing that is missing: %s', (fault, change) => {
  const form = complete()
  change(form)
  expect(findFault(form)).toBe(fault)
})

it('tells the day of a window once when it ends the same day', () => {
  // Without an end there is no text at all. An end on the same day adds only its time, and one on
  // the next day its full date.
  const rules = { ...emptyForm().competitionDo, competitionStartTime: at('2026-08-01 08:00') }
  expect(showTimeNumStr(rules, 'competition')).toBe('')
  rules.competitionEndTime = at('2026-08-01 10:00')
  expect(showTimeNumStr(rules, 'competition')).toBe('2026-08-01 08:00-10:00')
  rules.competitionEndTime = at('2026-08-02 01:00')
  expect(showTimeNumStr(rules, 'competition')).toBe('2026-08-01 08:00-2026-08-02 01:00')
})
