// The tab 我的 and what it leads to: lists of one's own, wallet and withdrawals, messages, coupons, weekly activities,
// applying with a venue.

import type { SignUpRequestParams } from '@/api/common'
import type { VenueApplication } from '@/api/me'
import type { Bank, SubBank } from '@/api/wallet'
import type { Code, INVITATION } from '@/common/enums'
import type { Flag, Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/mePages/me': Plain
    '/pages/mePages/active_data': Plain
    '/pages/mePages/add-bank': { answer: Bank }
    '/pages/mePages/add-bankCard': Plain
    '/pages/mePages/add-subBank': { keys: { bankEnName: string }; answer: SubBank }
    '/pages/mePages/ai_sport_aide': Plain
    '/pages/mePages/club_notice': Plain
    /** Chooses members of the club for a group of a weekly activity. */
    '/pages/mePages/addFixedMember': { keys: { actWeekId: Id; groupId: Id; sportId: Id } }
    '/pages/mePages/fixedSignMember': { keys: { actWeekId: Id } }
    '/pages/mePages/feedback': Plain
    '/pages/mePages/freeze_details': Plain
    '/pages/mePages/gzh': { keys: { url?: string; pageName?: string } }
    /** Opened by a shared card or a code: `userId` invites. */
    '/pages/mePages/invite': { keys: { userId?: Id; inviteType?: Code<typeof INVITATION> } }
    '/pages/mePages/invite_settled': Plain
    /** `cmb`: from the staff zone of the partner bank. */
    '/pages/mePages/me_activities': { keys: { importType?: 'cmb' } }
    '/pages/mePages/me_club': { keys: { importType?: 'switchClub' } }
    '/pages/mePages/message_notice': Plain
    '/pages/mePages/my_card_roll': Plain
    '/pages/mePages/my_info': Plain
    '/pages/mePages/notice_menu': Plain
    /** Answers once the amounts have changed. */
    '/pages/mePages/aa_batchEditCost': { keys: { id: Id }; answer: true }
    /** `type`: the activity's `receiveStatus`. */
    '/pages/mePages/payers': { keys: { id: Id; type?: number; isPublisher?: Flag } }
    '/pages/mePages/reconciliation': { keys: { id: Id } }
    '/pages/mePages/register_info': { keys: { isPerfect?: true } }
    '/pages/mePages/service': Plain
    '/pages/mePages/settled': Plain
    '/pages/mePages/toPriceDoc': Plain
    /** The application `id`, or a new one for the place in `carried`. */
    '/pages/mePages/venueInfo': { keys: { id?: Id; isStaging?: true }; carried?: Partial<VenueApplication> }
    /** `staffPhone`: of the colleague who invited the operator. */
    '/pages/mePages/venueReview': { carried?: Pick<VenueApplication, 'staffPhone'> }
    '/pages/mePages/updateLog': Plain
    '/pages/mePages/timing': { keys: { id: Id } }
    '/pages/mePages/wallet': Plain
    /** `carried`: the sign-up whose deposit is paid here. The answer tells that it is. */
    '/pages/mePages/wallet-recharge': {
      keys: { importType?: 'signUp' | 'buySms'; bondMoney?: Id }
      carried?: SignUpRequestParams
      answer: true
    }
    '/pages/mePages/wallet_pre': Plain
    '/pages/mePages/withdrawal': Plain
    /** Opened by the code of a coupon. */
    '/pages/mePages/write_off_coupons': { keys: { id: Id } }
    '/pages/mePages/yxs-certificate': Plain
  }
}
