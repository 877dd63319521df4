import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/clubPages/balance_recharge': { keys: { id?: Id } }
    '/pages/clubPages/edit_club_user': { keys: { memberId: Id; sportId?: Id; clubId?: Id } }
  }
}
