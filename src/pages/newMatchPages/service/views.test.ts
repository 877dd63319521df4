/*
 * Checks the texts that cardOf, detailOf and playersOf make of an event. One full event serves as
 * the base, and the cases add to it, override parts of it or leave it out, so that every expected
 * text can be traced to a field or to its fallback. The facts of an event are compared as a whole
 * list, which also fixes their order and which rows are dropped.
 */
import { expect, it, test } from 'vitest'
import type { MatchEvent } from './records'
import { cardOf, detailOf, playersOf } from './views'

/**
 * The start is a text and the end an object of hour and minute; both shapes must come out alike,
 * as 19:00-21:00.
 */
const event: MatchEvent = {
  matchEventId: 4,
  title: '周日八人转',
  statusCode: 'SIGNUP_ING',
  modeCode: 'ROUND8',
  eventDate: '2025-03-09',
  startTime: '19:00:00',
  endTime: { hour: 21, minute: 0 },
  maxParticipantCount: 8,
}

it('shows an event in a list', () => {
  const detail = {
    matchEvent: event,
    organizerClub: { clubName: '飞羽俱乐部' },
    signupUsers: [{ frontUserId: '42', avatar: 'a.png' }, { frontUserId: 5 }],
    signupCount: 8,
    waitlistCount: 2,
  }
  expect(cardOf(detail, 42)).toMatchObject({
    timeText: '2025年3月9日 周日 19:00-21:00',
    ruleText: '不限，一局定胜负，每局21分',
    signupText: '候补2人 8/8',
    organizerText: '飞羽俱乐部 组织',
    avatarList: ['a.png'],
    statusBadge: { text: '报名中' },
    isSignedUp: true,
  })
  // Without a status the sign-up counts as open, hence 报名中, and missing counts read 0/0.
  expect(cardOf({})).toMatchObject({
    timeText: '',
    signupText: '报名中 0/0',
    organizerText: '未知 组织',
    isSignedUp: false,
  })
})

test.each([
  [{}, ['2025.03.09 （周日） 19:00-21:00', '免费参与', '八人转', '一局定胜负，每局21分', '已报5人/8人']],
  [
    { endTime: undefined, venueNo: '3', chargesMethod: 'BEFORE_MATCH', rankingModeCode: 'WIN_LOSS_FIRST' },
    ['2025.03.09 （周日）', '3', '赛前收款', '八人转', '按胜率、积分从高到低', '一局定胜负，每局21分', '已报5人/8人'],
  ],
  [
    { eventDate: undefined, modeCode: undefined, ruleCode: 'BEST_OF_THREE', gamesPerPerson: 7, totalGames: 14 },
    ['19:00-21:00', '免费参与', '未知类型', '三局两胜，每局21分', '已报5人/8人，每人7场，共14场比赛'],
  ],
])('tells the facts of an event with %o', (changes, facts) => {
  // A change to undefined overrides the base value, which is how the cases take a field away.
  const { infoItems } = detailOf({ matchEvent: { ...event, ...changes }, signupCount: 5 })
  expect(infoItems.map(({ valueLines }) => valueLines.join(' '))).toEqual(facts)
})

it('names players by what is known of them', () => {
  const rows = playersOf(
    [
      { signup: { createdTime: '2025-03-10 18:34:00', realName: '张三' }, user: { frontUserId: 42, nickName: '小张' } },
      { signup: { signupOrderNo: 6, frontUserId: 5 }, user: { nickName: '小李' }, sportLevel: 1 },
      {},
    ],
    '42',
  )
  // The empty third entry gets its position from its index, 2 + 1.
  expect(rows.map((row) => [row.positionNo, row.name, row.signupTime, row.level, row.isMe])).toEqual([
    [1, '张三', '星期一 · 18:34', '未自评', true],
    [6, '小李', '', '1级 自评', false],
    [3, '未知', '', '未自评', false],
  ])
})
