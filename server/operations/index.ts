import type { Operations } from '../call'
import { registerAccounts } from './accounts'
import { registerActivity } from './activity'
import { registerAds } from './ads'
import { registerAlbums } from './albums'
import { registerApp } from './app'
import { registerAreas } from './areas'
import { registerAthletics } from './athletics'
import { registerClubs } from './clubs'
import { registerCoaches } from './coaches'
import { registerEvaluations } from './evaluations'
import { registerFeed } from './feed'
import { registerFriends } from './friends'
import { registerInsurance } from './insurance'
import { registerMatch } from './match'
import { registerMe } from './me'
import { registerMembers } from './members'
import { registerMemberSignUps } from './memberSignUps'
import { registerNotices } from './notices'
import { registerOrders } from './orders'
import { registerOrganiser } from './organiser'
import { registerRecharge } from './recharge'
import { registerSecurity } from './security'
import { registerSettlement } from './settlement'
import { registerSignUp } from './signUp'
import { registerUser } from './user'
import { registerVenues } from './venues'
import { registerWallet } from './wallet'

const GROUPS = [
  registerApp,
  registerUser,
  registerAccounts,
  registerSecurity,
  registerMe,
  registerOrders,
  registerWallet,
  registerRecharge,
  registerNotices,
  registerFeed,
  registerActivity,
  registerSignUp,
  registerMemberSignUps,
  registerAthletics,
  registerFriends,
  registerMembers,
  registerOrganiser,
  registerSettlement,
  registerMatch,
  registerInsurance,
  registerAlbums,
  registerEvaluations,
  registerVenues,
  registerCoaches,
  registerAds,
  registerAreas,
  registerClubs,
]

export function registerOperations(operations: Operations) {
  for (const register of GROUPS) register(operations)
}
