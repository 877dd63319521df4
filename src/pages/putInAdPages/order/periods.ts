import type { PromotionPeriodEntry } from '@/api/promotion'

/** The names of the positions in an unpaid order and in a paid one, in the order in which they are shown. */
const NAMES = [
  'sportData',
  'sportDetailData',
  'sportDataObj',
  'bannerData',
  'bannerDataObj',
  'recData',
  'recDataObj',
  'coachRecData',
  'coachRecDataObj',
  'coachBanner',
  'coachBannerDataObj',
  'actSearchData',
  'actSearchDataObj',
  'actThirdData',
  'actThirdDataObj',
]

/** What was bought, position by position. */
export const periodsOf = (order: object) =>
  NAMES.flatMap((name) => (order as Record<string, PromotionPeriodEntry | undefined>)[name] ?? [])
