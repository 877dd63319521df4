/*
 * Gathers the registering functions of the activity modules behind a single one. The caller passes
 * one Operations object, which is handed on unchanged to each of them in turn, and they add their
 * routes to it. Nothing is returned and no state is kept here.
 */
import type { Operations } from '../../call'
import { registerAdministrators } from './administrators'
import { registerAlbum } from './album'
import { registerAthletics } from './athletics'
import { registerBatchAmounts } from './batchAmounts'
import { registerClubMembers } from './clubMembers'
import { registerClubRecords } from './clubRecords'
import { registerCosts } from './costs'
import { registerDetails } from './details'
import { registerEdit } from './edit'
import { registerGrouping } from './grouping'
import { registerMembers } from './members'
import { registerNotices } from './notices'
import { registerOwnActivities } from './own'
import { registerPlaces } from './places'
import { registerPublish } from './publish'
import { registerRollCall } from './rollCall'
import { registerSettlement } from './settlement'
import { registerSignUp } from './signUp'
import { registerStatistics } from './statistics'
import { registerWeekly } from './weekly'

/**
 * A new module needs its call here as well as its import: the routes are added inside the register
 * functions, so importing one without calling it leaves its requests unanswered.
 */
export function registerActivity(operations: Operations) {
  registerDetails(operations)
  registerSignUp(operations)
  registerOwnActivities(operations)
  registerMembers(operations)
  registerClubMembers(operations)
  registerPlaces(operations)
  registerRollCall(operations)
  registerCosts(operations)
  registerBatchAmounts(operations)
  registerSettlement(operations)
  registerAlbum(operations)
  registerAthletics(operations)
  registerWeekly(operations)
  registerPublish(operations)
  registerEdit(operations)
  registerNotices(operations)
  registerAdministrators(operations)
  registerStatistics(operations)
  registerGrouping(operations)
  registerClubRecords(operations)
}
