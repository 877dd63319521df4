/*
 * Builds the cards with which an event is passed on: to anybody, to a free position, or to a
 * referee. They all lead to the detail page, and only the parameters in the address differ.
 */
import type { ShareCard } from '@/host'
import { addressOf } from '@/common/pages'
import type { MatchDetailView } from '../service'

const ROUTE = '/pages/newMatchPages/detail'

/** Some organisers alone pass their event on. */
export const canShare = ({ isOrganizer, matchEvent }: MatchDetailView) =>
  isOrganizer || matchEvent.shareScopeCode !== 'ORGANIZER_ONLY'

export const eventCard = ({ id: matchEventId, title }: MatchDetailView): ShareCard => ({
  title: title || '赛事详情',
  path: addressOf(ROUTE, { matchEventId }),
})

/** Invites to a free position; without one, to the event. */
export function inviteCard(event: MatchDetailView, invitePositionNo?: number): ShareCard {
  const { title, path } = eventCard(event)
  if (!invitePositionNo) return { title, path }
  // The path from eventCard already holds matchEventId, so the position is added to that address
  // and not to the bare route. An untitled event shows here as 赛事详情.
  return { title: `邀请你加入【${title}】${invitePositionNo}号位`, path: addressOf(path!, { invitePositionNo }) }
}

export const refereeCard = ({ id: matchEventId, title }: MatchDetailView): ShareCard => ({
  title: `诚邀您作为裁判，参加${title || '赛事'}`,
  path: addressOf(ROUTE, { matchEventId, tab: 'judge', inviteReferee: true }),
})
