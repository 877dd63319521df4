import { getToken } from '@/common/auth'
import { chosenSportId, DEFAULT_PLACE, storedPlace } from '@/common/searchScope'
import { sendEarly } from '@/common/send'
import { feedQuestion, newFilters } from './pages/home/components/feedQuestion'

/**
 * Asks what the first screen waits for while its code is still on its way. The page then finds the replies, as long as
 * it asks the same.
 */
export function askFirstQuestions() {
  // A visitor waits for nothing, and an address opens another page.
  if (!getToken() || location.hash) return
  const question = feedQuestion(newFilters('activities'), Number(chosenSportId()), storedPlace() ?? DEFAULT_PLACE)
  sendEarly('/activity/list', { ...question, pageNo: 1, pageSize: 6 })
  sendEarly('/club/userCreateClubList')
}
