// Matches that belong to an activity: groups, teams, scores, results.

import type { Id } from '@/common/request'

type OfMatch = { keys: { matchId: Id } }

/** "edit": what is stored is changed, not made anew. */
type OfEditor = { keys: { matchId: Id; generateRule?: number; importType?: 'edit' } }

declare module '@/common/pages' {
  interface Pages {
    '/pages/matchPages/choose-format': Plain
    '/pages/matchPages/add-referee': OfMatch

    '/pages/matchPages/before-grouping': OfMatch
    '/pages/matchPages/grouping': OfEditor
    '/pages/matchPages/group-details': OfMatch
    '/pages/matchPages/match-outs': OfMatch
    '/pages/matchPages/update-photo': { keys: { matchId: Id; importType?: 'edit' } }
    /** `currentTab`: only codes name it. */
    '/pages/matchPages/end-match': { keys: { matchId: Id; currentTab?: number } }

    '/pages/matchPages/before-divideTroops': { keys: { matchId: Id; groupLength?: number } }
    /** "afterGroup": the teams are grouped, so none may come or go. */
    '/pages/matchPages/team-admin': {
      keys: { matchId: Id; generateRule?: number; importType?: 'edit' | 'afterGroup' }
    }
    '/pages/matchPages/after-divideTroops': OfMatch
    '/pages/matchPages/number-admin': OfMatch
    '/pages/matchPages/before-teamGroup': OfMatch
    '/pages/matchPages/team-group': {
      keys: { matchId: Id; generateRule?: number; groupCount?: number; outLine?: number; importType?: 'edit' }
    }
    '/pages/matchPages/after-teamGroup': OfMatch
    '/pages/matchPages/begin-match': OfMatch
    '/pages/matchPages/group-match': OfMatch
    /** `matchName` is the stage, `playSession` the title of the against; "onceShowDetails": to read only. */
    '/pages/matchPages/team-situation': {
      keys: {
        matchId: Id
        againstId: Id
        playSession: string
        matchName: '小组赛' | '淘汰赛'
        importType?: 'onceShowDetails'
      }
    }
    /** `matchStepType` 1 the group stage, 2 the knockout; codes name neither. */
    '/pages/matchPages/all-member-list': { keys: { matchId: Id; matchStepType?: 1 | 2 } }
    '/pages/matchPages/before-eliminationMatch': OfMatch
    '/pages/matchPages/edit-eliminationMatch': OfMatch
    '/pages/matchPages/knockout-outs': OfMatch
    '/pages/matchPages/knockout-end': OfMatch
    '/pages/matchPages/circulateM-update-photo': OfMatch
    /** `currentTab`: only codes name it. */
    '/pages/matchPages/circulateM-end-match': { keys: { matchId: Id; currentTab?: number } }
  }
}
