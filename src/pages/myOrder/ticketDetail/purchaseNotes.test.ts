/*
 * Table test for purchaseNotes: each row pairs a ticket with the full record expected. As toEqual
 * compares whole records, a note with empty text that slipped through would fail the row too.
 */
import { expect, test } from 'vitest'
import { purchaseNotes } from './purchaseNotes'

test.each([
  [{ isReserve: 1, reserve: 2, reserveUnit: 0 }, { 预约信息: '提前 2小时 电话预约' }],
  [{ isReserve: 1, reserve: 2, reserveUnit: 1 }, { 预约信息: '提前 2天 电话预约' }],
  [{ isReserve: 0 }, { 预约信息: '无需预约' }],
  [
    { isReserve: null, keepTime: 30, fitNum: 2, bussinessTimeList: ['周一 09:00-21:00', '周二 10:00-21:00'] },
    {
      有效期至: '购买后30天内有效',
      营业时间: '周一 09:00-21:00\n周二 10:00-21:00',
      适用人数: '每张门票最多2人使用',
    },
  ],
])('%j reads %j', (ticket, notes) => expect(purchaseNotes(ticket)).toEqual(notes))
