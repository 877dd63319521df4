import type { Id } from '@/common/request'

type OfMatch = { keys: { matchId: Id } }

declare module '@/common/pages' {
  interface Pages {
    '/pages/matchPages/after-divideTroops': OfMatch
    '/pages/matchPages/after-teamGroup': OfMatch
    '/pages/matchPages/before-divideTroops': { keys: { matchId: Id; groupLength?: number } }
    '/pages/matchPages/before-grouping': OfMatch
    '/pages/matchPages/choose-format': Plain
    '/pages/matchPages/circulateM-end-match': OfMatch
    '/pages/matchPages/end-match': OfMatch
    '/pages/matchPages/group-details': OfMatch
    '/pages/matchPages/group-match': OfMatch
    '/pages/matchPages/knockout-outs': OfMatch
    '/pages/matchPages/match-outs': OfMatch
    '/pages/matchPages/update-photo': OfMatch
  }
}
