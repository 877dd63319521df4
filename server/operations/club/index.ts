import type { Operations } from '../../call'
import { registerCard } from './card'
import { registerFinding } from './find'
import { registerClubPage } from './page'
import { registerPro } from './pro'
import { registerRequests } from './requests'

export function registerClub(operations: Operations) {
  registerFinding(operations)
  registerClubPage(operations)
  registerCard(operations)
  registerPro(operations)
  registerRequests(operations)
}
