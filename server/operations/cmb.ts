/*
 * Lets a user bind a staff number once, shows the points that come with it, and lists the sports
 * offered by venues in one city.
 */
import type { CmbUserInfo, CmbWalletInfo } from '@/api/cmb'
import type { SportEntry } from '@/api/common'
import { fail, type Operations } from '../call'
import { SPORTS } from '../data/sports'
import { sportEntry } from '../records/sportEntry'

const STAFF_POINTS = 200
/** The bank's staff work there. */
const ZONE_CITY = '北京市'

/** The partner bank's staff zone. */
export function registerCmb({ open, signedIn }: Operations) {
  signedIn('GET /vorti/cmb/user/info', ({ user }): { user?: CmbUserInfo; wallet?: CmbWalletInfo } => {
    // Without a binding the reply is an empty object, not a failure.
    if (!user.bankStaff) return {}
    const { staffName, staffCode, points } = user.bankStaff
    return { user: { avatar: user.avatar, phone: user.phone, staffName, staffCode }, wallet: { amount: points } }
  })

  signedIn('POST /vorti/cmb/user/bindStaff', ({ user, query }): void => {
    if (user.bankStaff) fail('您已绑定员工号，不可修改')
    const staffName = query.text('staffName')
    const staffCode = query.text('staffCode')
    // The pattern is anchored at both ends: 12345678 passes, seven or nine digits don't.
    if (!staffName || !/^\d{8}$/.test(staffCode)) fail('未查询到该员工，请核对姓名与工号')
    user.bankStaff = { staffName, staffCode, points: STAFF_POINTS }
  })

  open('GET /vorti/cmb/sport/list', ({ data }): SportEntry[] => {
    const offered = data.venues.filter(({ place }) => place.city === ZONE_CITY).flatMap(({ sportIds }) => sportIds)
    // Filtering `SPORTS` rather than mapping `offered` keeps its order and lists a sport once,
    // however many venues have it.
    return SPORTS.filter(({ id }) => offered.includes(id)).map(sportEntry)
  })
}
