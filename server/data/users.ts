import type { InsuredIdentity, ProfileForm } from '@/api/common'
import type { PersonalAuthForm } from '@/api/config'
import type { InsuranceApplicant } from '@/api/insurance'
import type { Sex } from '@/common/enums'
import type { World } from '.'
import { asset } from '../assets'
import { fail } from '../call'
import { pick } from '../pick'
import type { WalletFlow } from './wallets'

/** With the papers that he signed up with last. */
export interface User extends InsuredIdentity {
  userId: number
  /** "" for an account that came from WeChat. */
  phone: string
  /** What he last let the server hand out. */
  authorisedPhone?: string
  /** "" until the first profile is complete. */
  nickName: string
  avatar: string
  sex?: Sex
  password?: string
  height?: number | string
  weight?: number | string
  province?: string
  city?: string
  region?: string
  bgImg?: string
  wx?: { openId: string; unionId: string; nickName?: string }
  pushClientId: string
  /** The level in each sport, by sport id. */
  levels: Record<number, number>
  /** Whether the platform rated his badminton, and where he stands in its series: -1 takes part, else his rank. */
  isVortiRank?: number
  yxsRank?: number
  /** The order of the sports that the user set. */
  sportIds?: number[]
  /** The personal wallet, in yuan. */
  wallet: number
  walletFlow: WalletFlow[]
  /** The partner bank's staff record and its sport points. */
  bankStaff?: { staffName: string; staffCode: string; points: number }
  place?: { city: string; latitude: number; longitude: number }
  /** When the account ends that he has given up. */
  closesAt?: number
  /** What the real-name check accepted. */
  certificate?: Partial<PersonalAuthForm>
  /** In whose name he takes out insurance: one of each type, the latest first. */
  applicants?: InsuranceApplicant[]
}

/** 晴天, whom the demonstration data is made for. */
export const MAIN_USER = 7

type Seed = [userId: number, nickName: string, sex: Sex, badminton: number, wallet: number, extras?: Partial<User>]

const MAIN_USERS: Seed[] = [
  [1, '老周', 1, 6, 1280],
  [2, '小鹿', 0, 3.5, 96.5],
  [3, '阿哲', 1, 4.5, 320],
  [4, '林一', 1, 3, 45],
  [5, '糖糖', 0, 2, 18.8],
  [6, '大鹏', 1, 5, 210],
  [
    MAIN_USER,
    '晴天',
    0,
    4,
    520,
    {
      password: 'abc123456',
      realName: '许晴',
      idNumber: '330106199305121228',
      birthday: '1993-05-12',
      certificate: { name: '许晴', idNumber: '330106199305121228' },
      height: 166,
      weight: 54,
      wx: { openId: 'wx-open-7', unionId: 'wx-union-7', nickName: '晴天' },
      bankStaff: { staffName: '许晴', staffCode: '80010007', points: 860 },
    },
  ],
  [8, '木木', 0, 3, 66, { certificate: { name: '林木' } }],
  [9, '北极熊', 1, 4, 150, { password: 'abc123456', isVortiRank: 1, yxsRank: 3, certificate: { name: '熊北' } }],
  [10, '子墨', 1, 2.5, 0],
  [11, 'Vivi', 0, 3.5, 88, { bankStaff: { staffName: '王薇', staffCode: '80012345', points: 260 } }],
  [12, '陈教练', 1, 7, 2360],
  // One phone number with two accounts.
  [13, '西瓜', 0, 1.5, 12, { yxsRank: -1 }],
  [14, '西瓜爸爸', 1, 3, 30, { phone: '13800000013' }],
  // Registered, but never said who he is.
  [15, '', 1, 1, 0, { avatar: '', sex: undefined, levels: {} }],
  // Came from WeChat, and has not even a phone number.
  [
    16,
    '',
    1,
    1,
    0,
    { phone: '', avatar: '', sex: undefined, levels: {}, wx: { openId: 'wx-open-16', unionId: 'wx-union-16' } },
  ],
]

const MEN = `阿杰 小宇 Leo 老王 石头 一鸣 Kevin 大雄 豆包 文博 阿凯 小马哥 Jason 赵小胖 江南 子轩 老李 阿亮 风清扬 Tony
  小宋 海哥 阿飞 张三丰 浩然 Eric 青山 老陈 钱多多 麦子`.split(/\s+/)
const WOMEN = `小雨 Coco 桃子 安安 婷婷 小满 Amy 鱼丸 静静 果果 阿秋 Luna 柠檬 小柒 圆圆 文文 Nina 栗子 思思 可乐
  七七 夏天 阿紫 奶茶 Emma 小米 朵朵 悠悠 月亮 甜橙`.split(/\s+/)

/** The people who fill the clubs and activities. Their ids start at 101; men and women take turns. */
const OTHERS: Seed[] = MEN.flatMap((man, index): Seed[] => [
  [101 + 2 * index, man, 1, 2 + (index % 9) / 2, 50 + index * 7],
  [102 + 2 * index, pick(WOMEN, index), 0, 1.5 + (index % 7) / 2, 40 + index * 5],
])

export function createUsers(): User[] {
  return [...MAIN_USERS, ...OTHERS].map(([userId, nickName, sex, badminton, wallet, extras]) => ({
    userId,
    nickName,
    sex,
    wallet,
    phone: `138${String(userId).padStart(8, '0')}`,
    avatar: asset(`avatar/${sex === 0 ? 'woman' : 'man'}-${userId}.png`),
    pushClientId: '',
    levels: { 1: badminton, 3: badminton, 9: badminton, 2: 1 + (userId % 4), 13: 1 + (userId % 3) },
    walletFlow: [],
    // What a user spends must not be missing in the next world.
    ...structuredClone(extras),
  }))
}

/** A new account, with nothing but a phone number. */
export function newUser(users: User[], phone: string): User {
  const userId = Math.max(...users.map((user) => user.userId)) + 1
  const user: User = {
    userId,
    phone,
    nickName: '',
    avatar: '',
    pushClientId: '',
    levels: {},
    wallet: 0,
    walletFlow: [],
  }
  users.push(user)
  return user
}

/** Ends the call for anything but a phone number. */
export function phoneOf(text: string) {
  return /^1\d{10}$/.test(text) ? text : fail('手机号格式错误')
}

export function accountsOf(data: World, phone: string, isCreating = false) {
  const accounts = data.users.filter((user) => user.phone === phone)
  return accounts.length || !isCreating ? accounts : [newUser(data.users, phoneOf(phone))]
}

export function saveProfile(user: User, form: ProfileForm) {
  const { avatar, nickName, sex, height, weight, province, city, region } = form
  const given = { avatar, nickName, sex, height, weight, province, city, region }
  Object.assign(user, Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined)))
}
