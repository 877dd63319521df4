/*
 * Calls a venue, or shows a toast when its number is missing or empty.
 */
import { showToast } from '@/common/util'
import { callPhone } from '@/libs/templateGlobals'

export const callVenue = (phone?: string) => (phone ? callPhone(phone) : showToast('抱歉，该场馆电话暂时无法使用'))
