import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    /** `stays`: the opener has no use for the user once his card is filled. */
    '/pages/clubPages/balance_recharge': { keys: { id?: Id; stays?: 1 } }
    '/pages/clubPages/club_major_auto_renew': { keys: { clubId: Id } }
    /** Answers whether the pro edition was bought. */
    '/pages/clubPages/club_major_details': { keys: { clubId: Id }; answer: true }
    '/pages/clubPages/edit_club_user': { keys: { memberId: Id; sportId?: Id; clubId?: Id } }
  }
}
