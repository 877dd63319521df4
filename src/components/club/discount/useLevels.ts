import { getClubDiscountInfo, getClubLevel } from '@/api/club'
import { type Id, listOf } from '@/common/request'
import { useRecord } from '@/libs/record'
import { FIRST_LEVELS } from './levels'

/** The discount levels of a club, with its period and its way of giving the discount. */
export const useLevels = (clubId: Id) =>
  useRecord(async () => {
    const [levels, config] = await Promise.all([getClubLevel({ clubId }), getClubDiscountInfo({ clubId })])
    if (!levels || !config) return null
    const vipList = listOf(levels)
    return { config, hasVipList: vipList.length > 0, vipList: vipList.length ? vipList : FIRST_LEVELS }
  })
