import { replyOrNotice } from '@/libs/request'
import type { Ask } from './sign-up-dialogs.vue'
import type { SignUp } from './useSignUp'

/** The last place may have gone while he filled in the form, or chose how to pay: then he says whether he waits. */
export async function isPlaceKnown({ import_type, activity, groups }: SignUp, ask: Ask) {
  const hadPlace = import_type === 'default' && !activity.isSubstitute
  if (!(await groups.getApplyInfo(replyOrNotice))) return false
  return !hadPlace || !activity.isSubstitute || ask('waitPop')
}
