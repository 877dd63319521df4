import type { ActivityCard } from '@/api/common'
import { KIND } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import type { PageHandle } from '@/libs/page'

type OpenedCard = Pick<ActivityCard, 'id' | 'type'> & Partial<Pick<ActivityCard, 'activityAvatar'>>

let tapped: OpenedCard | undefined

/** The cover of the card that was tapped last, if it is of this activity: its page shows it until the record is there. */
export const coverOf = (activityId: Id) => (tapped && isSame(tapped.id, activityId) ? tapped.activityAvatar : undefined)

/** Opens the page of an activity; that of a competition is another one. */
export function openActivity(page: PageHandle, card: OpenedCard) {
  tapped = card
  return card.type === KIND.competition
    ? page.open('/pages/competitionPages/competition_details', { activityId: card.id })
    : page.open('/pages/homePages/activity_details', { id: card.id })
}
