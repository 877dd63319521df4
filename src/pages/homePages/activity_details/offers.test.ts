/*
 * Checks which buttons offersOf gives to whom, by laying small partial states over one basic
 * activity. The helper merges the states in order, puts them into an activity made by
 * activityDetails and hands that to offersOf, so what the activity derives from its details is
 * exercised too. The tables compare action names joined by spaces, which pins their order as well
 * as their presence. Main and small buttons are checked together, the rows of the sheet in a table
 * of their own.
 */
import { describe, expect, it } from 'vitest'
import type { PageHandle } from '@/libs/page'
import type { ActivityDetails } from '@/api/activity'
import type { MatchDo } from '@/api/match'
import type { Code, MATCH_STEP } from '@/common/enums'
import { activityDetails } from '@/components/activity/activityDetails'
import { offersOf } from './offers'

const CLUB_MANAGING_UNTIL_MIDNIGHT = 5027

/** An open club activity that the viewer may look at; what a case says of it comes on top. */
const ACTIVITY: Partial<ActivityDetails> = {
  activityId: 1,
  activityStatus: 0,
  type: 0,
  organizeType: 0,
  paymentType: 2,
  isOver: 0,
  isLiving: 0,
  isInOpenSignTime: 1,
  isSign: 0,
  isAllowHang: 1,
  isClubMember: 1,
  isRealName: 0,
  isBuyInsure: 0,
  endDate: '2020-01-01',
}

const MEMBER = { isSign: 1 }
/**
 * An unpaid viewer still has isSign 1, so he also passes every test for a member; the rules have
 * to ask for the missing payment first where the two differ.
 */
const UNPAID: Partial<ActivityDetails> = { isSign: 1, curWxPayStatus: 0 }
/**
 * isSign stays 0, so this manager takes no part himself; add MEMBER for one who does.
 */
const MANAGER = { isPublisher: 1 }
const LIVING = { isLiving: 1 }
const OVER = { isOver: 1 }
const PAUSED: Partial<ActivityDetails> = { activityStatus: 2 }
/** The members of an AA activity were asked to pay. */
const REQUESTED: Partial<ActivityDetails> = { paymentType: 1, isNotify: 1, isSendPayNotify: 1, isPay: 0, unitCost: 12 }

const rotation = (matchStatus: MatchDo['matchStatus']): Partial<ActivityDetails> => ({
  type: 1,
  matchDo: { matchType: 1, matchStatus },
})
/**
 * Steps 0 to 2 lie before the start and keep matchStatus 0, while teams(3) gives 2, a running
 * match. The match argument is spread last, so teamCount: 0 can replace the 4 teams.
 */
const teams = (matchStep: Code<typeof MATCH_STEP>, match = {}): Partial<ActivityDetails> => ({
  type: 1,
  matchDo: { matchType: 2, matchStatus: matchStep < 3 ? 0 : 2, matchStep, teamCount: 4, ...match },
})

function offered(...states: Partial<ActivityDetails>[]) {
  const activity = activityDetails(1, {} as PageHandle)
  // Later states win: REQUESTED turns paymentType 2 into 1. The merge is shallow, so a second
  // matchDo would replace the first as a whole, and an explicit undefined overwrites a value, as
  // the case with isPay: undefined needs.
  activity.details = Object.assign({}, ACTIVITY, ...states)
  return offersOf(activity)
}

/**
 * Both expectations list action names in display order, separated by single spaces; an empty
 * string means that no button is offered.
 */
type Case = [state: string, states: Partial<ActivityDetails>[], main: string, small: string]

describe('the bar of an activity', () => {
  it.each<Case>([
    ['visitor', [], 'signUp', ''],
    ['visitor, free play', [{ isSupportFreePlay: 1 }], 'freeSignUp signUp', ''],
    ['visitor, full', [{ isSubstitute: 1 }], 'queueSignUp', ''],
    ['member', [MEMBER], 'share friendSignUp', 'more'],
    ['member of athletics', [MEMBER, { sportId: 55 }], 'share', 'more'],
    ['unpaid', [UNPAID], 'share continuePay', 'more'],
    ['member, running', [MEMBER, LIVING], '', ''],
    ['unpaid, running', [UNPAID, LIVING], 'share continuePay', 'more'],
    ['member who owes his share', [MEMBER, OVER, REQUESTED], 'payAa', ''],
    ['who left friends there, and owes their share', [{ currUserHangCount: 1 }, OVER, REQUESTED], 'payAa', ''],
    ['member of whom nobody says that he owes', [MEMBER, OVER, REQUESTED, { isPay: undefined }], '', ''],
    ['member, over', [MEMBER, OVER, { isOpenEvaluate: 1 }], 'evaluate', ''],
    ['manager', [MANAGER], 'signUp organiserSignUp', 'edit more'],
    ['manager of an insured activity', [MANAGER, { isBuyInsure: 1 }], 'signUp', 'edit more'],
    ['manager who takes part', [MANAGER, MEMBER], 'share proxySignUp', 'edit more'],
    ['manager, over', [MANAGER, OVER], 'uploadAlbum signUpDetails', ''],
    ['manager, AA over', [MANAGER, MEMBER, OVER, REQUESTED], 'payAaAsOrganiser collect uploadAlbum signUpDetails', ''],
    ['manager, paused', [MANAGER, PAUSED], 'editPaused', 'more'],
    ['manager, paused, AA over', [MANAGER, PAUSED, OVER, REQUESTED], 'collect uploadAlbum signUpDetails', ''],
    ['visitor, paused', [PAUSED], '', ''],
    ['member, paused', [MEMBER, PAUSED], 'share', 'more'],
    ['unpaid, paused', [UNPAID, PAUSED], 'share continuePay', 'more'],
    ['manager, cancelled', [MANAGER, { activityStatus: 1 }], '', ''],
  ])('%s', (_, states, main, small) => {
    const offers = offered(...states)
    expect([offers.main.join(' '), offers.small.join(' ')]).toEqual([main, small])
  })

  it('stays as it was until midnight for some clubs', () => {
    // The Swedish locale writes YYYY-MM-DD, the form of endDate, in local time. toISOString would
    // give the UTC day, which can be another one near midnight.
    const today = new Date().toLocaleDateString('sv')
    const late = { ...OVER, ...MANAGER, ...MEMBER, clubId: CLUB_MANAGING_UNTIL_MIDNIGHT, endDate: today }
    expect(offered(late).main).toEqual(['share', 'proxySignUp'])
    // With paymentType 1 the exception does not hold: for a plain activity, collect comes only
    // from the buttons of a past one.
    expect(offered(late, { paymentType: 1 }).main).toContain('collect')
  })
})

describe('the bar of a match', () => {
  // The unpaid player of a team finds cancelSignUp in the bar because he gets no small "more"
  // button, whereas the unpaid player of a rotation has one and cancels from the sheet.
  it.each<Case>([
    ['player, ungrouped', [rotation(0), MEMBER], 'share friendSignUp', 'more'],
    ['player, grouped', [rotation(1), MEMBER], 'matchGroups friendSignUp', 'plainShare more'],
    ['unpaid player of a rotation', [rotation(0), UNPAID], 'continuePay', 'more'],
    ['unpaid player of a rotation, late', [rotation(0), UNPAID, LIVING], 'share continuePay', ''],
    ['unpaid player of a team', [teams(0), UNPAID], 'cancelSignUp continuePay', 'plainShare'],
    [
      'captain, teams divided',
      [teams(1, { currTeamRole: 1 }), MEMBER],
      'inviteTeamMember matchTeams',
      'plainShare more',
    ],
    ['visitor with a team', [teams(0, { isCreateTeamOneself: 1 })], 'playerSignUp captainSignUp', ''],
    ['player, late, teams grouped', [teams(2), MEMBER, LIVING], 'matchGroups matchTeams', 'plainShare'],
    ['player, group stage', [teams(3), MEMBER], 'matchSituation share', ''],
    ['visitor, finished', [rotation(3), OVER], 'matchSituation', ''],
    ['manager, ungrouped', [rotation(0), MANAGER], 'groupPlayers organiserSignUp', 'edit more'],
    ['manager, no teams', [teams(0, { teamCount: 0 }), MANAGER, MEMBER], 'divideTeams proxySignUp', 'edit more'],
    ['manager, running', [rotation(2), MANAGER, LIVING], 'endMatch matchSituation', 'edit more'],
    ['manager, finished', [rotation(3), MANAGER, LIVING], 'matchSituation edit', ''],
    ['manager, AA over', [rotation(3), MANAGER, MEMBER, OVER, REQUESTED], 'collect payAaAsOrganiser', 'more'],
  ])('%s', (_, states, main, small) => {
    const offers = offered(...states)
    expect([offers.main.join(' '), offers.small.join(' ')]).toEqual([main, small])
  })
})

// The last case has status 2 together with isOver, so the branch for a running match adds the
// album and payment rows after stopActivity, and cancelSignUp is missing although the manager
// takes part.
it.each<[state: string, states: Partial<ActivityDetails>[], rows: string]>([
  ['member', [MEMBER], 'cancelSignUp'],
  ['manager who takes part', [MANAGER, MEMBER], 'signUpDetails cancelledMembers cancelSignUp stopActivity'],
  ['manager, running', [MANAGER, MEMBER, LIVING], 'signUpDetails cancelledMembers cancelSignUp'],
  ['manager, teams divided', [teams(1), MANAGER], 'signUpDetails cancelledMembers ownSignUp resetMatch stopActivity'],
  [
    'manager, match running past its end',
    [rotation(2), MANAGER, MEMBER, OVER, REQUESTED],
    'signUpDetails cancelledMembers resetMatch stopActivity uploadAlbum collect payAaAsOrganiser',
  ],
])('the more sheet: %s', (_, states, rows) => {
  expect(offered(...states).more.join(' ')).toBe(rows)
})
