/*
 * Registers the operations on clubs by handing one and the same operations object to the register
 * function of each module in turn.
 */
import type { Operations } from '../../call'
import { registerAlliance } from './alliance'
import { registerAttendance } from './attendance'
import { registerCard } from './card'
import { registerDiscounts } from './discounts'
import { registerExports } from './exports'
import { registerFinding } from './find'
import { registerClubMembers } from './members'
import { registerManagerInsurance } from './insurance'
import { registerClubPage } from './page'
import { registerPosters } from './posters'
import { registerPro } from './pro'
import { registerPurchases } from './purchases'
import { registerClubSettings } from './settings'
import { registerRequests } from './requests'

/**
 * Importing a module adds no routes by itself, as they are registered inside its function. A new
 * module of this folder therefore needs both its import above and its call in this list.
 */
export function registerClub(operations: Operations) {
  registerFinding(operations)
  registerManagerInsurance(operations)
  registerClubPage(operations)
  registerCard(operations)
  registerPro(operations)
  registerClubMembers(operations)
  registerClubSettings(operations)
  registerExports(operations)
  registerDiscounts(operations)
  registerPurchases(operations)
  registerRequests(operations)
  registerAlliance(operations)
  registerAttendance(operations)
  registerPosters(operations)
}
