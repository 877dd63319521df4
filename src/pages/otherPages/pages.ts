// Welfare pack, certification, disclaimer, annual summary, pace trainer, tactical board.

import type { Flag, Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/otherPages/after_buy_free_equity': Plain
    '/pages/otherPages/authentication': Plain
    '/pages/otherPages/benefit': Plain
    '/pages/otherPages/bought_free_list': Plain
    '/pages/otherPages/free_apply_equity': Plain
    /** `interval` in seconds; `repeat`: a position may come more than once in a round. */
    '/pages/otherPages/paceTrain/game': {
      keys: { step: number; interval: number; round: number; repeat: Flag; voice: Flag }
    }
    '/pages/otherPages/paceTrain/history': Plain
    '/pages/otherPages/paceTrain/index': Plain
    /** The rounds that were trained. */
    '/pages/otherPages/paceTrain/result': { keys: { count: number } }
    /** 0 badminton, 1 table tennis, 2 tennis, 3 basketball. */
    '/pages/otherPages/tactical_board': { keys: { sportType: number } }
    '/pages/otherPages/xy': { keys: { sportId?: Id } }
    '/pages/otherPages/years_ummarize': Plain
  }
}
