/*
 * Follows the launch form both ways, into the body for the server and back from an event, and
 * checks the notices and labels made from it.
 */
import { expect, it, test } from 'vitest'
import { bodyOf, emptyForm, feeText, formOf, limitText, missingIn, participantsLabel } from './launchForm'

/**
 * The least that passes for a person's match; the number of players, the times and the rules come
 * from emptyForm.
 */
const filled = {
  ...emptyForm(),
  title: ' 周末八人转 ',
  organizerType: 'PERSON',
  eventDate: '2025-03-09',
  venueMapPoiName: '体育馆',
  venueAddress: '黄龙路1号',
} as const

it('sends what is filled in, and nothing that only the phone needs', () => {
  // The title loses its spaces, the level becomes a string, and clubId is dropped because a person
  // organises. The name of the place on the map is not sent either.
  expect(bodyOf({ ...filled, clubId: 3, maleLevelMinCode: 0.5 }, 'PRE_SIGNUP')).toEqual({
    title: '周末八人转',
    modeCode: 'ROUND8',
    organizeTypeCode: 'PRE_SIGNUP',
    organizerType: 'PERSON',
    genderLimitCode: 'ALL',
    maxParticipantCount: 8,
    ruleCode: 'SINGLE_SET',
    rulePointsCode: 'POINT_21',
    eventDate: '2025-03-09',
    startTime: '19:00',
    endTime: '21:00',
    venueAddress: '黄龙路1号',
    realnameRequiredFlag: 'N',
    phoneRequiredFlag: 'N',
    maleLevelLimitFlag: 'N',
    maleLevelMinCode: '0.5',
    femaleLevelLimitFlag: 'N',
    shareScopeCode: 'ALL',
    withdrawLimitType: 'NONE',
  })
})

it('reads an event back, whatever the server made of its numbers and times', () => {
  // Seconds are cut off, a time given as an object with hour 22 reads 22:00, and the level '2'
  // turns back into a number.
  const event = { ...bodyOf(filled, 'ON_SITE'), startTime: '20:00:00', endTime: { hour: 22 }, femaleLevelMinCode: '2' }
  const form = formOf({ ...event, matchEventId: 4, statusCode: 'SIGNUP_ING', remark: undefined })
  expect(form).toMatchObject({ startTime: '20:00', endTime: '22:00', femaleLevelMinCode: 2, remark: '' })
  // The body holds no name for the place, so the address takes its part when the form is read
  // back.
  expect(form).toMatchObject({ venueMapPoiName: '黄龙路1号' })
  expect(form).not.toHaveProperty('matchEventId')

  const ofClub = formOf({ ...event, clubId: 9, chargesMethod: 'AFTER_MATCH' }, '飞羽')
  expect([ofClub.clubName, feeText(ofClub)]).toEqual(['飞羽', '赛后收款'])
})

// Each row spoils one field of a complete form. A title of spaces counts as missing, and a club as
// organiser needs its club chosen as well.
test.each([
  [{ title: '  ' }, '请输入比赛名称'],
  [{ organizerType: '' }, '请选择组织者类型'],
  [{ organizerType: 'CLUB' }, '请选择俱乐部'],
  [{ eventDate: '' }, '请选择比赛日期'],
  [{ venueMapPoiName: '' }, '请选择比赛地点'],
  [{}, undefined],
] as const)('with %o it says %s', (changes, notice) => {
  expect(missingIn({ ...filled, ...changes }, 'PRE_SIGNUP')).toBe(notice)
})

// With 8 players and 14 games each plays 14 * 4 / 8 = 7. For 21 players the label knows the 42
// games without being told, while 10 and 20 players are left a choice.
test.each([
  [8, 14, '预计8人，每人7场，共14场'],
  [21, undefined, '预计21人，每人8场，共42场'],
  [4, 3, '预计4人，共3场'],
  [10, undefined, '预计10人，开启时可选5~30场'],
  [20, undefined, '预计20人，开启时可选10/95场'],
])('%d players', (maxParticipantCount, totalGames, text) => {
  expect(participantsLabel({ ...filled, maxParticipantCount, totalGames })).toBe(text)
})

// Only limits that are switched on are named, joined in a fixed order; with none, a standing
// phrase takes their place.
it('tells the limits in one line', () => {
  const limits = { realnameRequiredFlag: 'Y', femaleLevelLimitFlag: 'Y', withdrawLimitType: 'TIME_LIMIT' } as const
  expect(limitText({ ...filled, ...limits, femaleLevelMinCode: 2, femaleLevelMaxCode: 4.5 })).toBe(
    '真实姓名、女等级(2-4.5)、限退赛',
  )
  expect(limitText(filled)).toBe('不限等级和退赛')
})
