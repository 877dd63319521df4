// Matches that stand on their own, with their players, pairings and records.

import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/newMatchPages/index': Plain
    '/pages/newMatchPages/history': Plain
    /** `tab` "judge" and `inviteReferee` open the referees. An invitation to a free position names it. */
    '/pages/newMatchPages/detail': {
      keys: { matchEventId?: Id; matchId?: Id; tab?: 'judge'; inviteReferee?: boolean; invitePositionNo?: number }
    }
    '/pages/newMatchPages/create': Plain
    /** Publishes an event, or edits one. */
    '/pages/newMatchPages/launch': { keys: { matchEventId?: Id; mode?: 'edit' } }
    '/pages/newMatchPages/select-position': { keys: { matchEventId: Id } }
    '/pages/newMatchPages/manage-players': { keys: { matchEventId: Id } }
    '/pages/newMatchPages/player-list': { keys: { matchEventId: Id } }
    '/pages/newMatchPages/registration': Plain
    '/pages/newMatchPages/matchup-preview': { keys: { matchEventId: Id } }
    '/pages/newMatchPages/matchup-detail': { keys: { scheduleId: Id; matchEventId: Id; gameNo?: number } }
    '/pages/newMatchPages/profile': { keys: { frontUserId?: Id } }
    '/pages/newMatchPages/my-score': { keys: { frontUserId?: Id } }
    '/pages/newMatchPages/match-record': {
      keys: { type?: 'match' | 'referee'; matchType?: 'singles' | 'doubles'; frontUserId?: Id }
    }
  }
}
