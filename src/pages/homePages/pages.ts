// An activity: its page, sign-up, publishing and editing, insured people. A club's page and members, a venue's page,
// the list of cities.

import type { HangRecord, TrackProject } from '@/api/activity'
import type { HangPerson } from '@/api/common'
import type { InsuranceApplicant, InsuredPerson } from '@/api/insurance'
import type { Id } from '@/common/request'
import type { SignUpMode } from './signUp/signUpPrice'

declare module '@/common/pages' {
  interface Pages {
    '/pages/homePages/activity_details': { keys: { id: Id; is_share?: 1 } }
    /** `carried`: what is known of the friend. */
    '/pages/homePages/add_hange': { keys: { id: Id }; carried?: Partial<HangPerson>; answer: HangPerson }
    '/pages/homePages/adjust-group': {
      keys: { id: Id; checkGroup?: Id; targetId?: Id; userType?: number; useType?: 'chooseGroup' }
      answer: { groupId: Id; groupName: string }
    }
    '/pages/homePages/after-sigup': { keys: { id: Id; status?: number } }
    '/pages/homePages/callName': {
      keys: { id: Id; activityTitle?: string; isRealName?: number; isShowRealName?: number; isOver?: number }
    }
    /** Picks one of the platform's projects of an athletics sport. */
    '/pages/homePages/choose_subject': { keys: { sportId: Id }; answer: TrackProject }
    '/pages/homePages/citys': { keys: { importType?: 'promotion' }; answer: string }
    /** `isOther`: in the code of a club it is missing. */
    '/pages/homePages/club_details': { keys: { id?: Id; isTabPage?: 1; isRedirect?: 1; isOther?: 1 } }
    '/pages/homePages/club_users': { keys: { id: Id; sportId?: Id } }
    '/pages/homePages/codeAfter': { keys: { id?: Id } }
    /** With "detail" it only explains; else it answers with the level that was chosen. */
    '/pages/homePages/create-group': { keys: { id: Id; costMemberNum?: number } }
    '/pages/homePages/create_cat_moust_group': { keys: { id: Id; costMemberNum?: number } }
    '/pages/homePages/description': {
      keys: { import_type?: 'detail' | 'sigUp' | 'club'; level?: Id; sportId?: Id }
      answer: number
    }
    /** `toGroup`: shows the groups first. */
    '/pages/homePages/editAcitve': { keys: { id: Id; toGroup?: 1 } }
    '/pages/homePages/hang_histroy': { keys: { id: Id; peopleNum?: number }; answer: HangRecord[] }
    '/pages/homePages/insurance_buy': { keys: { id: Id; isBuyInsure?: number } }
    '/pages/homePages/insurePlan_details': { keys: { showPrice?: 0 | 1 } }
    '/pages/homePages/insured_list': { keys: { id: Id } }
    /** Publishes an activity, a training, or a match of a format; or edits the weekly activity `taskId`. */
    '/pages/homePages/release_activity': {
      keys: { importWat?: 'releaseTrain' | 'editTask'; taskId?: Id; matchType?: Id; subType?: Id }
      answer: true
    }
    /** Edits the club `id`, or creates one: `shareUid` invited to it. Answers whether the club has changed. */
    '/pages/homePages/release_club': {
      /** `isEditSport`: the form starts at the club's sports. */
      keys: { import_type?: 'add' | 'edit'; id?: Id; isEditSport?: boolean; shareUid?: Id }
      answer: true
    }
    '/pages/homePages/set-applicant-info': { keys: { insType?: InsuranceApplicant['insType'] } }
    '/pages/homePages/signUp': {
      keys: {
        id: Id
        import_type?: SignUpMode
        isTeamSigup?: boolean
        isFreePlayImport?: boolean
        searchMamberSportId?: Id
      }
    }
    '/pages/homePages/signUp_member_detail': { keys: { activityId: Id } }
    '/pages/homePages/site_details': { keys: { id: Id; type?: 1 } }
    '/pages/homePages/warranty_webView': { keys: { outBillId: Id } }
    '/pages/homePages/write-insured_list': { keys: { id: Id }; answer: InsuredPerson[] }
    '/pages/homePages/wx_ablum': { keys: { id: Id } }
    '/pages/homePages/yk_webview': { keys: { id: Id } }
  }
}
