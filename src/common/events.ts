import { createEmitter } from '@/host'
import type { Id } from './request'

/** The events between pages: the receiving page and an action, and what they carry. */
export interface AppEvents {
  /** The server no longer knows the user's token. */
  sessionEnded: undefined
  /** The groups of an activity were made anew. */
  activity_details_updateDate: undefined
  /** The groups of this activity were edited. */
  'group_manage-updateGroupList': Id
  /** The payment for a place in this activity was cancelled. */
  'activity_details-isCancelPay': Id
  /** A member's record in the club was changed. */
  'signUp_member_detail-updateMemberList': undefined
  /** The welfare pack was bought. */
  'signUp-getUserPlatMemberInfo': undefined
  'me_page-getUserPlatMemberInfo': undefined
  /** A member of a club as his managers have him now; what is missing has not changed. */
  'club_users-setUserInfo': {
    memberId: Id
    memberName?: string
    sportLevel?: number
    discountLevel?: number
    amount?: number
  }
  'club_users-delMember': Id
  /** The evaluations of a club were opened or closed. */
  'club_vortiq_value-update': undefined
  /** The pro edition of this club was bought, or its renewal switched. */
  'club_pro-changed': Id
  /** The user filled his card in a club. */
  'my_club_mony-currMemberInfo': undefined
  /** The server knows that the user has seen his new likes. */
  'notice_menu-likesRead': undefined
  /** The user evaluated an activity, or took that back. */
  'me_page-getUnEvaluateActList': undefined
  /** A competition was edited, or somebody entered it. */
  'competition_details-updateDetails': undefined
  /** The groups, teams or scores of this match. */
  'matchPages-changed': Id
  /** The facts, players, games or referees of this match that stands on its own. */
  'newMatchPages-changed': Id
  /** A heart check was measured. */
  'ai_health_history-updateList': undefined
  /** He evaluated one: for every list of what waits for that. */
  'activity_select_list-updateList': undefined
}

export const events = createEmitter<AppEvents>()
