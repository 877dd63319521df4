/*
 * Compares whole texts, blank lines and final newline included, for an event with nearly all facts
 * and for one with hardly any.
 */
import { expect, it } from 'vitest'
import { playersOf } from '../service/views'
import { exportText } from './exportText'

const named = (...names: string[]) => playersOf(names.map((realName) => ({ signup: { realName } })))

it('writes down an event with its players', () => {
  // One time has seconds and the other has none; both must come out as hours and minutes.
  const event = { title: '周六八人转', eventDate: '2025-03-08', startTime: '19:00:00', endTime: '21:00', venueNo: '3' }
  const [left] = playersOf([{ signup: { realName: '选手C', withdrawReason: '加班' } }])
  const players = { signup: named('选手A', '选手B'), candidate: [], withdrawn: [left!, ...named('选手D')] }
  expect(exportText({ ...event, venueAddress: '体育馆' }, players)).toBe(`周六八人转

日期：2025.03.08（星期六）
时间：19:00 - 21:00
地点：体育馆
场地号：3

已报名：
1、选手A
2、选手B

退赛：
1、选手C（加班）
2、选手D
`)
  // Without title, date, place or signed up players, those parts leave no empty heading behind.
  expect(exportText({ remark: '带球拍' }, { signup: [], candidate: named('选手E'), withdrawn: [] })).toBe(
    '赛事\n\n候补：\n1、选手E\n\n温馨提示：\n带球拍\n',
  )
})
