import { asset } from '../assets'

export interface User {
  userId: number
  phone: string
  /** "" until the first profile is complete. */
  nickName: string
  avatar: string
  /** 1 male, 0 female. */
  sex?: number
  password?: string
  realName?: string
  idNumber?: string
  birthday?: string
  height?: number | string
  weight?: number | string
  bgImg?: string
  wx?: { openId: string; unionId: string; nickName?: string }
  pushClientId: string
  /** The level in each sport, by sport id. */
  levels: Record<number, number>
  /** The order of the sports that the user set. */
  sports?: number[]
  /** Personal wallet, in yuan. */
  wallet: number
  place?: { city: string; latitude: number; longitude: number }
  createdAt: string
}

type Seed = [
  userId: number, nickName: string, sex: number, phone: string, badminton: number, wallet: number,
  extras?: Partial<User>,
]

const SEEDS: Seed[] = [
  [1, '老周', 1, '13800000001', 6, 1280],
  [2, '小鹿', 0, '13800000002', 3.5, 96.5],
  [3, '阿哲', 1, '13800000003', 4.5, 320],
  [4, '林一', 1, '13800000004', 3, 45],
  [5, '糖糖', 0, '13800000005', 2, 18.8],
  [6, '大鹏', 1, '13800000006', 5, 210],
  [7, '晴天', 0, '13800000007', 4, 520, {
    password: 'abc123456', realName: '许晴', idNumber: '330106199305121228', birthday: '1993-05-12',
    height: 166, weight: 54, wx: { openId: 'wx-open-7', unionId: 'wx-union-7', nickName: '晴天' },
  }],
  [8, '木木', 0, '13800000008', 3, 66],
  [9, '北极熊', 1, '13800000009', 4, 150, { password: 'abc123456' }],
  [10, '子墨', 1, '13800000010', 2.5, 0],
  [11, 'Vivi', 0, '13800000011', 3.5, 88],
  [12, '陈教练', 1, '13800000012', 7, 2360],
  // One phone number with two accounts.
  [13, '西瓜', 0, '13800000013', 1.5, 12],
  [14, '西瓜爸爸', 1, '13800000013', 3, 30],
  // Registered, but never said who he is.
  [15, '', 1, '13800000015', 1, 0, { avatar: '', sex: undefined, levels: {} }],
]

export function createUsers(): User[] {
  return SEEDS.map(([userId, nickName, sex, phone, badminton, wallet, extras]) => ({
    userId, nickName, sex, phone, wallet,
    avatar: asset(`avatar/${userId}.png`),
    pushClientId: '',
    levels: { 1: badminton, 2: 2, 13: 2 },
    createdAt: '2024-03-18',
    ...extras,
  }))
}
