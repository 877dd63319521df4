/*
 * Builds the whole state of the server in one call and returns it as a single object. Base data
 * such as users, clubs and activities comes first, then steps that work on those same objects, and
 * last the collections derived from them. Later parts receive the very arrays that are returned,
 * so a change to a user or an activity is seen wherever that object is held. The time comes in as
 * a function, which lets the caller set the clock.
 */
import type { BenefitForm, FeedbackForm } from '@/api/me'
import { OrderBook } from '../orders'
import { Sessions } from '../sessions'
import { createActivities } from './activitySeeds'
import { createAlliance } from './alliance'
import { DAY } from '../time'
import { CAMPAIGN } from './ads'
import { createBankCards } from './bankCards'
import { writeCardHistory } from './cardHistory'
import { createExportTasks, createInsureNotices, createRisks } from './clubLife'
import { createPromotionFlow, createSmsRecords } from './clubMoney'
import { createCoupons } from './couponSeeds'
import { createCoaches, createInstitutions } from './coaches'
import { createClubs } from './clubSeeds'
import { createEarnings } from './earnings'
import { createEvaluations } from './evaluations'
import { FriendHistory } from './friendHistory'
import { createHeartChecks } from './heartChecks'
import { createManagerInsurances } from './managerInsurances'
import { createBindings, createRebates } from './invitations'
import { createIssues } from './issues'
import { Messages } from './messages'
import { createNewMatches } from './newMatchSeeds'
import { createNotices } from './notices'
import { createPromotions } from './promotions'
import { openBooks } from './openingBooks'
import { playScenes } from './scenes'
import { SearchHistory } from './searches'
import { createTemplates } from './templates'
import { createTicketOrders } from './ticketOrders'
import { createUsers } from './users'
import { createVenueApplications } from './venueApplications'
import { createVenues } from './venues'
import { fillWalletHistory } from './walletHistory'
import { createWeeklyActivities } from './weeklyForm'
import { Withdrawals } from './withdrawals'
import { createPacks } from './welfarePack'

/**
 * Derived from the returned object, so a field added there is part of the type at once. Modules
 * such as `heartChecks` import it with `import type`, which leaves no import cycle at run time
 * although this module imports them.
 */
export type World = ReturnType<typeof createWorld>

/** Everything that the stand-in server knows. */
export function createWorld(now: () => number) {
  // No moment is passed here, unlike for most seeds: they get `now()`, a fixed number, and count
  // their dates back or forward from it.
  const users = createUsers()
  const clubs = createClubs(now())
  const activities = createActivities(clubs, now())
  // The result is not used, so whatever this call contributes lies in the clubs and activities
  // handed to it; both must exist by now.
  writeCardHistory(clubs, activities, now())
  // Gets the clock itself and not a moment, as `Withdrawals` and `Messages` do below, so that it
  // can ask for the time again long after the start.
  const orders = new OrderBook(now)
  const bankCards = createBankCards()
  const venues = createVenues()
  const packs = createPacks(now())
  // Needs the order book as well as users and activities, hence its place after all three.
  playScenes(activities, users, orders, now())
  // Runs once for each activity, after the scenes, and so meets the activities as those have left
  // them.
  for (const activity of activities) openBooks(activity, now())
  fillWalletHistory(users, now())
  // `lastClubId` is computed once from the seeded clubs and does not follow later additions by
  // itself; with no clubs at all it would be -Infinity. `Sessions` gets a new list of ids, so a
  // user who is added to `users` later is not in that list. `coupons` is built from the same
  // `packs` that are returned, and `ticketOrders` from the same `venues`.
  return {
    now,
    /** What time alone brings about is done up to this moment. */
    passedUntil: now(),
    users,
    clubs,
    /** What a dissolved club has left behind is no other club's. */
    lastClubId: Math.max(...clubs.map(({ id }) => id)),
    activities,
    newMatches: createNewMatches(users, now()),
    orders,
    bankCards,
    withdrawals: new Withdrawals(users, bankCards, now),
    coaches: createCoaches(now()),
    institutions: createInstitutions(now()),
    venues,
    ticketOrders: createTicketOrders(venues, users, now()),
    venueApplications: createVenueApplications(now()),
    evaluations: createEvaluations(clubs, activities, now()),
    alliance: createAlliance(clubs, activities, users, now()),
    sessions: new Sessions(users.map(({ userId }) => userId)),
    messages: new Messages(now),
    notices: createNotices(clubs, users, now()),
    issues: createIssues(now()),
    feedback: [] as (FeedbackForm & { userId: number })[],
    /** Who applied for the welfare, and as whose member. */
    benefits: [] as (BenefitForm & { id: number; userId: number })[],
    /** Whose invitations to the coaches' zone were followed. */
    bindings: createBindings(now()),
    rebates: createRebates(now()),
    searches: new SearchHistory(),
    friendHistory: new FriendHistory(),
    templates: createTemplates(activities, now()),
    weeklyActivities: createWeeklyActivities({ clubs, activities }, now()),
    heartChecks: createHeartChecks(now()),
    insureNotices: createInsureNotices(now()),
    risks: createRisks(now()),
    exportTasks: createExportTasks(now()),
    managerInsurances: createManagerInsurances(now()),
    promotionFlow: createPromotionFlow(now()),
    promotions: createPromotions(now()),
    earnings: createEarnings(now()),
    packs,
    coupons: createCoupons(packs, now()),
    smsRecords: createSmsRecords(now()),
    /** Which clubs take part in the platform's campaigns. */
    campaignClubs: [{ bannerId: CAMPAIGN, clubId: 1, userId: 1, time: now() - DAY }],
    release: { isShowPub: true },
  }
}
