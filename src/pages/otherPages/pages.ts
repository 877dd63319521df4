import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/otherPages/after_buy_free_equity': Plain
    '/pages/otherPages/authentication': Plain
    '/pages/otherPages/bought_free_list': Plain
    '/pages/otherPages/free_apply_equity': Plain
    '/pages/otherPages/paceTrain/index': Plain
    /** 0 badminton, 1 table tennis, 2 tennis, 3 basketball. */
    '/pages/otherPages/tactical_board': { keys: { sportType: number } }
    '/pages/otherPages/xy': { keys: { sportId?: Id } }
  }
}
