import { KIND } from '@/common/enums'
import { pick } from '../pick'
import type { ActivitySeed } from './activitySeeds'
import { PROGRAMME } from './programme'
import { MAIN_USER } from './users'

/** How many weeks ago the main demonstration user was at which activity of the programme. 钱塘飞盘 is still new to her. */
const ATTENDED: [weeksAgo: number, place: number][] = [
  [2, 0],
  [2, 4],
  [2, 15],
  [3, 13],
  [3, 3],
  [3, 12],
  [4, 2],
  [5, 14],
  [6, 1],
  [7, 4],
  [9, 12],
  [11, 10],
  [15, 0],
  [19, 10],
  [26, 3],
  [35, 2],
  [53, 3],
  [57, 4],
  [61, 0],
]

/** What she took part in before last week, back into last year. */
export const HISTORY: ActivitySeed[] = [
  ...ATTENDED.map(([weeksAgo, place], index) => ({
    ...pick(PROGRAMME, place),
    weeksAgo,
    signed: 5 + (index % 4),
    members: [MAIN_USER],
  })),
  {
    clubId: 1,
    type: KIND.competition,
    day: { in: -27 },
    time: '09:00-18:00',
    activityTitle: '飞羽杯羽毛球团体赛·秋季',
    at: '黄龙体育中心羽毛球馆',
    price: 128,
    places: 64,
    signed: 40,
    members: [MAIN_USER],
  },
  // She has left this club since.
  {
    clubId: 5,
    by: MAIN_USER,
    day: { in: -33 },
    time: '20:00-22:00',
    activityTitle: '江南足球会女生体验夜',
    at: '滨江区体育馆/足球场',
    price: 20,
    places: 16,
    signed: 12,
  },
]
