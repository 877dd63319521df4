// Evaluations of clubs and coaches: writing, reading, answering.

import type { Id } from '@/common/request'

/**
 * Adds these routes to the `Pages` interface by declaration merging, which concerns the type
 * checker alone and does nothing at run time. The import above makes this file a module; without
 * it the block would declare '@/common/pages' instead of extending it.
 */
declare module '@/common/pages' {
  interface Pages {
    '/pages/evaluatePages/activity_select_list': { keys: { clubId?: Id; coachId?: Id } }
    '/pages/evaluatePages/all_evaluate_list': { keys: { type: string; id?: Id } }
    '/pages/evaluatePages/evaluate_after': Plain
    '/pages/evaluatePages/evaluate_details': { keys: { id?: Id; modeType?: 'club' | 'coach' } }
    '/pages/evaluatePages/evaluate_message_list': Plain
    '/pages/evaluatePages/me_evaluate_list': Plain
    '/pages/evaluatePages/reply_evaluate_list': { keys: { id: Id; type?: 1 } }
    '/pages/evaluatePages/un_evaluate_list': Plain
    '/pages/evaluatePages/write_evaluate': { keys: { type: 'club' | 'activity' | 'train'; id: Id } }
  }
}
