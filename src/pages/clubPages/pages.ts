// What a club's managers set and see: settings, levels, discounts, coupons, SMS, its money. A member's card.

import type { Flag, Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/clubPages/act_record': { keys: { id: Id; sportId?: Id } }
    /** `stays`: the opener has no use for the user once his card is filled. */
    '/pages/clubPages/balance_recharge': { keys: { id?: Id; stays?: 1 } }
    '/pages/clubPages/attestation': { keys: { id: Id } }
    '/pages/clubPages/balance_details': { keys: { id: Id; memberId?: Id } }
    '/pages/clubPages/before_create_club': Plain
    '/pages/clubPages/check_act': { keys: { clubId: Id; currentSportId?: Id } }
    '/pages/clubPages/club_album_list': { keys: { id: Id; sportId?: Id } }
    '/pages/clubPages/club_card_roll': { keys: { clubId: Id } }
    '/pages/clubPages/club_export_list': { keys: { clubId: Id } }
    '/pages/clubPages/club_free_equity': { keys: { clubId: Id } }
    '/pages/clubPages/club_level': { keys: { id: Id } }
    '/pages/clubPages/club_major_auto_renew': { keys: { clubId: Id } }
    /** Answers whether the pro edition was bought. */
    '/pages/clubPages/club_major_details': { keys: { clubId: Id } }
    '/pages/clubPages/club_promotion_balance': { keys: { clubId: Id } }
    '/pages/clubPages/club_promotion_balance_flow': { keys: { clubId: Id } }
    '/pages/clubPages/club_promotion_balance_recharge': { keys: { clubId: Id } }
    '/pages/clubPages/club_rating_rule': Plain
    /** `clubDanLevel`: the main level of the club, which colours the records. */
    '/pages/clubPages/club_sorce_record': { keys: { clubId: Id; clubDanLevel?: number } }
    '/pages/clubPages/club_union_rank': { keys: { clubId: Id; clubDanLevel?: number } }
    '/pages/clubPages/club_user_turn': { keys: { id: Id; sportId?: Id } }
    '/pages/clubPages/club_vortiq_value': { keys: { clubId: Id; seasonId?: Id } }
    '/pages/clubPages/discount_rules': { keys: { id: Id } }
    '/pages/clubPages/edit_club_user': { keys: { memberId: Id; sportId?: Id; clubId?: Id } }
    /** `memberId`: his id as a user. */
    '/pages/clubPages/member_act_record': { keys: { clubId: Id; memberId: Id } }
    '/pages/clubPages/my_club_mony': { keys: { id: Id; memberId?: Id; isSetedDiscount?: Flag } }
    /** Adds the level `discountLevel`, or edits the one with the `id`. Answers whether the levels have changed. */
    '/pages/clubPages/opration_grade': {
      keys: { clubId: Id; oprationType?: 'edit'; id?: Id; discountLevel?: number }
    }
    '/pages/clubPages/send_coupons': { keys: { name: string; couponId: Id; clubId: Id } }
    /** `importType` 1: only to switch the evaluations. */
    '/pages/clubPages/set_club': { keys: { id: Id; importType?: 1 } }
    '/pages/clubPages/set_club_discount': { keys: { id: Id } }
    '/pages/clubPages/set_club_sms': { keys: { id: Id } }
    '/pages/clubPages/set_discount_methods': { keys: { clubId: Id; discountWay: number } }
    '/pages/clubPages/set_pay_discount': { keys: { id: Id } }
    '/pages/clubPages/set_user_level': { keys: { memberId: Id; sportId?: Id; id: Id } }
    '/pages/clubPages/share_club_time': { keys: { id: Id } }
    '/pages/clubPages/sms_send_record': { keys: { clubId: Id } }
    '/pages/clubPages/transference_club': { keys: { id: Id } }
  }
}
