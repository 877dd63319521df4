/*
 * Brings the register functions of the single modules together and runs them on one operations
 * object. Each function adds its own calls to that object, so the caller needs only
 * registerOperations to have the whole list in place. The modules are handed nothing else here.
 */
import type { Operations } from '../call'
import { registerAccount } from './account'
import { registerActivity } from './activity'
import { registerAd } from './ad'
import { registerArea } from './area'
import { registerAuth } from './auth'
import { registerBanner } from './banner'
import { registerClub } from './club'
import { registerCmb } from './cmb'
import { registerCoach } from './coach'
import { registerCommon } from './common'
import { registerCompetition } from './competition'
import { registerConfig } from './config'
import { registerEvaluate } from './evaluate'
import { registerHealth } from './health'
import { registerInsurance } from './insurance'
import { registerLogin } from './login'
import { registerMall } from './mall'
import { registerMatch } from './match'
import { registerMe } from './me'
import { registerNewMatch } from './newMatch'
import { registerPlace } from './place'
import { registerPlatAct } from './platAct'
import { registerPlatMember } from './platMember'
import { registerPromotion } from './promotion'
import { registerPromotionBooking } from './promotionBooking'
import { registerPromotionOrders } from './promotionOrders'
import { registerQrcode } from './qrcode'
import { registerRaffle } from './raffle'
import { registerRelease } from './release'
import { registerSmsOrder } from './smsOrder'
import { registerTickets } from './tickets'
import { registerTicketsRecommend } from './ticketsRecommend'
import { registerUser } from './user'
import { registerVenue } from './venue'
import { registerVenueBooking } from './venueBooking'
import { registerWallet } from './wallet'

/** One for each module of src/api, under its name. */
const MODULES = [
  registerAccount,
  registerActivity,
  registerAd,
  registerArea,
  registerAuth,
  registerBanner,
  registerClub,
  registerCmb,
  registerCoach,
  registerCommon,
  registerCompetition,
  registerConfig,
  registerEvaluate,
  registerHealth,
  registerInsurance,
  registerLogin,
  registerMall,
  registerMatch,
  registerMe,
  registerNewMatch,
  registerPlace,
  registerPlatAct,
  registerPlatMember,
  registerPromotion,
  registerPromotionBooking,
  registerPromotionOrders,
  registerQrcode,
  registerRaffle,
  registerRelease,
  registerSmsOrder,
  registerTickets,
  registerTicketsRecommend,
  registerUser,
  registerVenue,
  registerVenueBooking,
  registerWallet,
]

/**
 * Importing a register function has no effect here until it also stands in MODULES, so a new
 * module needs both lines. The list holds the functions themselves, not their results, and nothing
 * is registered before this call.
 */
export function registerOperations(operations: Operations) {
  // The functions run one after another in the order of the list. Nothing is caught, so an error
  // in one of them stops those behind it, and what they return is ignored.
  for (const register of MODULES) register(operations)
}
