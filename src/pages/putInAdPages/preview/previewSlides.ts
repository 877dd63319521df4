import type { PromotionPreviewItem } from '@/api/promotion'
import { type Code, PROMOTION } from '@/common/enums'
import { type Id, isSame } from '@/common/request'

interface Sport {
  id: Id
  sportName: string
}

/** Places of a coach's ads, in the field that else names the sport. */
export const COACH_PLACE = { homeBanner: -1, coachBanner: -3, coachList: -4 } as const

const COACH_LABELS: Partial<Record<number, string>> = {
  [COACH_PLACE.homeBanner]: '首页顶部广告预览',
  [COACH_PLACE.coachBanner]: '找教练顶部广告预览',
  [COACH_PLACE.coachList]: '找教练推荐置顶预览',
}

/** What stands over a slide; "" for a sport that the platform does not offer. */
export function labelOf(
  { position, sportId }: PromotionPreviewItem,
  type: Code<typeof PROMOTION>,
  sports: readonly Sport[],
) {
  const name = sports.find(({ id }) => isSame(id, sportId))?.sportName
  const ofSport = (text: string) => (name ? name + text : '')
  if (type === PROMOTION.coach) return COACH_LABELS[sportId] ?? ofSport('活动页预览')
  switch (position) {
    case 1:
      return '首页推荐置顶'
    case 2:
      return '首页顶部广告'
    case 3:
      return ofSport('活动页置顶')
    case 4:
      return '全品类第三位'
    case 5:
      return ofSport('搜索页置顶位')
    default:
      return ''
  }
}

/** The order's own sport comes first. */
export const ownSportFirst = <Entry extends Sport>(sports: readonly Entry[], sportId?: Id) => [
  ...sports.filter(({ id }) => isSame(id, sportId)),
  ...sports.filter(({ id }) => !isSame(id, sportId)),
]
