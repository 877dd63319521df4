/*
 * Turns the terms of a ticket into labelled texts for its buyer. purchaseNotes builds a text for
 * each label, with bookingNote working out the one on booking, and then drops the empty ones.
 */
import type { TicketDetail } from '@/api/tickets'

const BY_PHONE = 1
const HOURS = 0

type Terms = Pick<
  TicketDetail,
  'keepTime' | 'bussinessTimeList' | 'isReserve' | 'reserve' | 'reserveUnit' | 'fitNum' | 'applicableRule' | 'tips'
>

/** What a buyer must know, by name; what the venue left open has no entry. */
export function purchaseNotes(ticket: Terms): Record<string, string> {
  const { keepTime, bussinessTimeList = [], fitNum, applicableRule = '', tips = '' } = ticket
  // The order of these keys is the order of the entries in the result.
  const notes = {
    有效期至: keepTime ? `购买后${keepTime}天内有效` : '',
    营业时间: bussinessTimeList.join('\n'),
    预约信息: bookingNote(ticket),
    适用人数: fitNum ? `每张门票最多${fitNum}人使用` : '',
    使用规则: applicableRule,
    温馨提示: tips,
  }
  return Object.fromEntries(Object.entries(notes).filter(([, text]) => text))
}

/**
 * An unset isReserve yields '' and so no entry, while a set value other than 1 says that no
 * booking is needed. A unit other than 0 reads as days: reserve 2 with unit 1 gives 提前 2天.
 */
function bookingNote({ isReserve, reserve, reserveUnit }: Terms) {
  if (isReserve === null || isReserve === undefined) return ''
  if (isReserve !== BY_PHONE) return '无需预约'
  return reserve ? `提前 ${reserve}${reserveUnit === HOURS ? '小时' : '天'} 电话预约` : '电话预约'
}
