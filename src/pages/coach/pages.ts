// Coaches, institutions and clubs that teach: applying, fees, their pages and rosters, invitations.

import type { Code, INVITED } from '@/common/enums'
import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/coach/coach_detail': { keys: { id?: Id; type?: number; defaultToModel?: number } }
    '/pages/coach/coach_manage': { keys: { coachId?: Id } }
    /** `type`: a `COACH_OWNER`. */
    '/pages/coach/club_coach_register': { keys: { type: number } }
    '/pages/coach/coach_register': { keys: { type: number } }
    /** Without an `id`: a new application. `institutionId`: whose coach he is, or will be. */
    '/pages/coach/coach_add': { keys: { id?: Id; institutionId?: Id } }
    /** `type`: whether a club or an institution employs him. */
    '/pages/coach/club_coach_add': { keys: { id?: Id; institutionId: Id; type: number } }
    '/pages/coach/institution_add': { keys: { id?: Id } }
    '/pages/coach/club_add': { keys: { id?: Id } }
    /** The first year, or one more, of what `type` says. */
    '/pages/coach/coach_pay': { keys: { id: Id; type: number } }
    '/pages/coach/coach_repay': { keys: { id: Id; type: number } }
    '/pages/coach/institution_expand': { keys: { id: Id } }
    '/pages/coach/club_expand': { keys: { id: Id } }
    '/pages/coach/contact': Plain
    '/pages/coach/institution_manage': Plain
    '/pages/coach/invite_code': { keys: { type: Code<typeof INVITED> } }
    '/pages/coach/invite_coaches_and_institutions': Plain
    '/pages/coach/my_invite': Plain
    '/pages/coach/promotion_record': Plain
    '/pages/coach/coach_ablum': { keys: { id?: Id } }
    '/pages/coach/coach_honor': { keys: { id?: Id } }
    '/pages/coach/train_list': { keys: { coachId?: Id } }
    /** `type`: a `COACH_OWNER`, as for the coaches of an institution or club. */
    '/pages/coach/institution_detail': { keys: { id?: Id; type?: number } }
    '/pages/coach/institution_coach_manage': { keys: { id?: Id; type?: number } }
  }
}
