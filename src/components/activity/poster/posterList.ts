import type { ActivityDetails } from '@/api/activity'
import { ORGANIZER } from '@/common/enums'
import { clubPosters } from '../specialRecords'
import type { PosterType } from './posterTemplates'

/** A template that the share sheet offers, with its preview on the asset host. */
export interface PosterChoice {
  name: string
  imageUrl: string
  type: PosterType
}

const choice = (name: string, picture: string, type: PosterType): PosterChoice => ({
  name,
  imageUrl: `activity-poster/${picture}.png`,
  type,
})

/** For everything that can be shared. */
export const STANDARD = [choice('清新', 'poster1', 1), choice('经典', 'poster2', 2), choice('潮流', 'poster3', 3)]

const OF_SPORT: Record<number, PosterChoice[]> = {
  4: [choice('滑雪限定', 'ski-poster', 6)],
  52: [choice('猫鼠活动', 'cat_mouse', 5)],
}

const INSURED = [choice('限定', 'insurance_poster1', 10), choice('限定', 'insurance_poster2', 11)]

/** What every activity of a sport can choose from. */
export const sportPosters = (sportId?: number) => [...(OF_SPORT[sportId ?? 0] ?? []), ...STANDARD]

/** With what only insured clubs have, and what was made for one club alone. */
export function postersOf({ organizeType, clubId, organizerInfoDto, sportId }: Partial<ActivityDetails>) {
  if (organizeType !== ORGANIZER.club) return sportPosters(sportId)
  return [
    ...(clubPosters[Number(clubId)] ?? []).map(clubPoster),
    ...insuredPosters(organizerInfoDto?.insureBadge),
    ...sportPosters(sportId),
  ]
}

const clubPoster = (type: PosterType) => choice('俱乐部限定', type === 109 ? 'poster109-1' : `poster${type}`, type)

function insuredPosters(badge = 0) {
  if (badge === 1) return INSURED.slice(0, 1)
  return badge >= 2 && badge <= 4 ? INSURED : []
}
