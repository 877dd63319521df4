// What organisers do for an activity: groups, notices, administrators, figures, raffles, collections. Campaigns that
// clubs enter.

import type { ActivityRemarkParam } from '@/api/activity'
import type { Flag, Id } from '@/common/request'
import type { SettingsForm, SignUpReminder } from '@/components/activity/form/settings'

declare module '@/common/pages' {
  interface Pages {
    '/pages/activityPages/activity_notice': { keys: { activityId: Id } }
    '/pages/activityPages/activity_raffle': { keys: { activityId: Id; actStartTimeTamp?: number } }
    '/pages/activityPages/brand_activity': { keys: { id?: Id } }
    /** The answer tells that the club takes part now. */
    '/pages/activityPages/brand_signUp': { keys: { clubId: Id; bannerId: Id }; answer: true }
    '/pages/activityPages/choose_club': { keys: { bannerId: Id }; answer: boolean }
    '/pages/activityPages/cancel_member_list': { keys: { activityId: Id } }
    '/pages/activityPages/fantasy_payment_bill': { keys: { activityId: Id } }
    '/pages/activityPages/fantasy_payment_details': { keys: { activityId: Id } }
    '/pages/activityPages/group_manage': { keys: { activityId: Id } }
    '/pages/activityPages/join_raffle_member': { keys: { activityId: Id } }
    '/pages/activityPages/send_fantasy_payment': { keys: { activityId: Id; type?: number } }
    /** `carried`: the record of the form that opened it, which is edited in place. */
    '/pages/activityPages/move_set': {
      keys: { matchType?: Id; isEditTask?: true; activityId?: Id; isRaffle?: Flag }
      carried: SettingsForm
    }
    /** The extra questions of a sign-up; `carried`: those of the form. */
    '/pages/activityPages/remark': {
      keys: { activityId?: Id }
      carried: Partial<ActivityRemarkParam>
      answer: ActivityRemarkParam
    }
    '/pages/activityPages/sign_up_succ': { carried: SignUpReminder; answer: SignUpReminder }
    '/pages/activityPages/send_activity_notice': { keys: { activityId: Id } }
    '/pages/activityPages/set_temporary_admin': {
      keys: { activityId: Id; clubId: Id; sportId?: Id }
    }
    '/pages/activityPages/activity_statistics': { keys: { id: Id; sportId?: Id; clubId?: Id } }
    '/pages/activityPages/temporary_admin_list': { keys: { activityId: Id; clubId?: Id; sportId?: Id } }
    '/pages/activityPages/winning_list': { keys: { activityId: Id; actStartTimeTamp?: number } }
  }
}
