import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/coach/coach_detail': { keys: { id?: Id; type?: number; defaultToModel?: number } }
    '/pages/coach/coach_manage': { keys: { coachId?: Id } }
    /** `type`: a `COACH_OWNER`. */
    '/pages/coach/club_coach_register': { keys: { type: number } }
    '/pages/coach/coach_register': { keys: { type: number } }
    '/pages/coach/institution_manage': Plain
    /** The code by which others are invited; `type` 1: to join. */
    '/pages/coach/invite_code': { keys: { type: number } }
  }
}
