/*
 * Creates the demonstration data for invitations: who followed the main user's invitation, and
 * what she earned by it. Both lists are computed from the moment passed in, run from the oldest to
 * the latest and belong to the main user alone. Bindings are generated by count, while the rebates
 * are written out one by one.
 */
import type { RebateRecord } from '@/api/coach'
import { COACH_OWNER, INVITATION } from '@/common/enums'
import { asset } from '../assets'
import { DAY, HOUR } from '../time'
import { MAIN_USER } from './users'

/** Who followed whose invitation to the coaches' zone: to bring others, or to be listed there. */
export interface Binding {
  kind: typeof INVITATION.promotion | typeof INVITATION.coachZone
  /**
   * The one who followed the invitation; `inviterId` is the one who gave it.
   */
  userId: number
  inviterId: number
  time: number
}

/** What somebody earned by whom he, or a friend whom he invited, brought. */
interface Rebate extends Omit<RebateRecord, 'operationTime'> {
  /**
   * The one who earned the rebate, not the one whom the record names.
   */
  userId: number
  time: number
}

/**
 * Also sets how far back the bindings reach: the first lies 23 * 31 = 713 hours ago, the last 31.
 */
const FRIENDS = 23

/** The main user has many friends. */
export const createBindings = (now: number): Binding[] =>
  Array.from({ length: FRIENDS }, (_, index) => ({
    kind: INVITATION.promotion,
    userId: 101 + index,
    inviterId: MAIN_USER,
    time: now - (FRIENDS - index) * 31 * HOUR,
  }))

export function createRebates(now: number): Rebate[] {
  const coach = (name: string, userId: number, sex: 0 | 1) => ({
    name,
    sex,
    type: COACH_OWNER.coach,
    avatar: asset(`avatar/${sex ? 'man' : 'woman'}-${userId}.png`),
  })
  const institution = {
    name: '青羽体育',
    sex: 0 as const,
    type: COACH_OWNER.institution,
    avatar: asset('club/badminton-1.png'),
  }
  const club = { name: '飞羽俱乐部', sex: 0 as const, type: COACH_OWNER.club, avatar: asset('club/badminton-2.png') }
  // The rebate is a tenth of the payment, 29.9 of 299, but half of that, 14.95, where a
  // `parentName` stands between.
  const earned: Omit<Rebate, 'userId' | 'time'>[] = [
    { ...coach('陈教练', 12, 1), orderType: 0, payAmount: 299, rebateAmount: 29.9 },
    { ...institution, orderType: 0, payAmount: 999, rebateAmount: 99.9 },
    { ...club, orderType: 0, payAmount: 299, rebateAmount: 29.9 },
    { ...institution, orderType: 2, payAmount: 1610, rebateAmount: 161 },
    { ...coach('Kevin', 111, 1), parentName: '阿杰', orderType: 0, payAmount: 299, rebateAmount: 14.95 },
    { ...coach('安安教练', 106, 0), parentName: '小雨', orderType: 1, payAmount: 299, rebateAmount: 14.95 },
  ]
  // Four days lie between entries, from 30 days ago to 10 for the sixth. A ninth would fall two
  // days into the future.
  return earned.map((rebate, index) => ({ ...rebate, userId: MAIN_USER, time: now - (30 - 4 * index) * DAY }))
}
