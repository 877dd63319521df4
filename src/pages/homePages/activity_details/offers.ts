/*
 * Decides which action names appear in the bottom bar and the sheet of an activity. offersOf
 * condenses the activity into one flat state, lets three groups of functions propose buttons from
 * it and flattens their answers. Proposals are nested lists in which false stands for a button
 * that does not apply. The groups depend on each other: some actions move from the bar to the
 * sheet, and the small buttons decide whether "more" is offered. A pause is applied last, to the
 * finished lists.
 */
import {
  ACTIVITY_STATUS,
  ALBUM,
  KIND,
  MATCH_STATUS,
  MATCH_STEP,
  MATCH_TYPE,
  ORGANIZER,
  PAY_STATUS,
  PAYMENT,
} from '@/common/enums'
import type { Activity } from '@/components/activity/activityDetails'
import { paysShare } from '@/components/activity/activityOrders'
import type { ActionName } from './actions'

// Which buttons are offered to whom, and when. What they are called and do stands in actions.ts.

/** How far a match is: grouped or not, it has not begun. */
const { grouped: BEFORE, running: RUNNING, finished: FINISHED } = MATCH_STATUS
/** The same for the teams of a match between teams. */
const { noTeams: NO_TEAMS, divided: DIVIDED, grouped: GROUPED } = MATCH_STEP

export interface Offers {
  /** The main buttons of the bottom bar, and the small ones at its end. */
  main: ActionName[]
  small: ActionName[]
  /** The rows of the "更多" sheet. */
  more: ActionName[]
}

/**
 * A nested list lets one condition guard several buttons; chosen spreads it in place and drops
 * each false.
 */
type Offer = ActionName | false | Offer[]

/**
 * One object is shared by all calls that offer nothing, so callers must not change its lists.
 */
const NONE: Offers = { main: [], small: [], more: [] }

/** What brings somebody new into the activity. */
const SIGN_UPS = new Set<ActionName>([
  'signUp',
  'queueSignUp',
  'freeSignUp',
  'playerSignUp',
  'captainSignUp',
  'ownSignUp',
  'friendSignUp',
  'proxySignUp',
  'organiserSignUp',
  'inviteTeamMember',
])

export function offersOf(activity: Activity): Offers {
  const { activityStatus } = activity.details
  const isPaused = activityStatus === ACTIVITY_STATUS.paused
  // Only open and paused activities get past this line; a cancelled one offers nothing, not even
  // to its manager.
  if (activityStatus !== ACTIVITY_STATUS.open && !isPaused) return NONE
  const state = stateOf(activity)
  const offers = {
    main: chosen(mainButtons(state)),
    small: chosen(smallButtons(state)),
    more: chosen(moreRows(state)),
  }
  return isPaused ? withoutSignUps(offers) : offers
}

/** Nobody new gets in; who has a place, or runs the activity, goes on as ever. Its managers open it again by editing it. */
function withoutSignUps({ main, small, more }: Offers): Offers {
  // A new action that lets somebody in must be added to SIGN_UPS, or it stays on offer during a
  // pause. The small list needs no such filter, since smallButtons yields only edit, plainShare
  // and more.
  const rest = (names: ActionName[]) => names.filter((name) => !SIGN_UPS.has(name))
  return {
    main: [...rest(main), ...(small.includes('edit') ? ['editPaused' as const] : [])],
    small: small.filter((name) => name !== 'edit'),
    more: rest(more),
  }
}

/** An organiser can sign up members of his club, unless their real names or identities are asked for. */
export function canSignUpMembers(activity: Activity) {
  // useSignUpEntry asks this too when it lists whom the viewer may sign up, so a change here
  // affects that choice as well as the bar.
  return knowsMembers(activity) && !activity.details.isBuyInsure
}

function knowsMembers({ details, isCanManageAct }: Activity) {
  const { organizeType, isClubMember, isRealName } = details
  return isCanManageAct && organizeType === ORGANIZER.club && Boolean(isClubMember) && !isRealName
}

function chosen(offers: Offer[]): ActionName[] {
  // Order is kept at any depth: [[false, 'collect'], 'uploadAlbum', false] becomes collect,
  // uploadAlbum.
  return offers.flatMap((offer) => (Array.isArray(offer) ? chosen(offer) : offer || []))
}

type State = ReturnType<typeof stateOf>

function stateOf(activity: Activity) {
  const { details, matchDo, isCanManageAct, isAaSystem, isAthletics } = activity
  const { isOver, isLiving, isSign, organizeType, type, unitCost, albumStatus } = details
  // A share is asked for only when all three hold; isPay alone says nothing before that.
  const isAsked = Boolean(details.isNotify && paysShare(details) && activity.isSendPayNotify)
  // A missing isPay counts as 1, paid, so nobody is told to pay on the strength of an absent
  // field. Number lets the text "0" count as unpaid too.
  const isDue = isAsked && Number(details.isPay ?? 1) === 0
  // Only a 0 marks an unpaid sign-up: as a rule the field is missing.
  const isUnpaid = details.curWxPayStatus === PAY_STATUS.unpaid
  // progress folds ungrouped into BEFORE, so one comparison covers a match that has not begun, and
  // isGrouped keeps the difference. Later code compares progress and step with < and >, so the
  // numeric order of both enums matters.
  return {
    details,
    matchDo,
    isCanManageAct,
    isAaSystem,
    isSeniorAdmin: activity.isSeniorAdmin,
    isMatch: type === KIND.match,
    isRotation: matchDo.matchType === MATCH_TYPE.rotation,
    isTeams: matchDo.matchType === MATCH_TYPE.teams,
    progress: matchDo.matchStatus === MATCH_STATUS.ungrouped ? BEFORE : (matchDo.matchStatus ?? 0),
    isGrouped: matchDo.matchStatus === MATCH_STATUS.grouped,
    step: matchDo.matchStep ?? NO_TEAMS,
    hasTeams: Boolean(matchDo.teamCount),
    isOver: Boolean(isOver),
    isLiving: Boolean(isLiving),
    /** Nothing has begun. */
    isAhead: !isOver && !isLiving,
    /** Its managers may still change it. */
    isOpen: !isOver || activity.canManageOverAct(),
    isSign: Boolean(isSign),
    isUnpaid,
    canCancel: Boolean(isSign && !isOver),
    owesAa: isAaSystem && isDue,
    owesAaAsOrganiser: isDue && Boolean(unitCost),
    canAddFriends: Boolean(details.isAllowHang) && !isAthletics && !isUnpaid,
    canSignUpOthers: !isUnpaid && (Boolean(details.isAllowHang) || knowsMembers(activity)),
    canSignUpMembers: canSignUpMembers(activity),
    isAthletics,
    isAlbumDue: !albumStatus || albumStatus === ALBUM.requestedOutside,
    isEvaluable:
      Boolean(isSign && isOver && details.isOpenEvaluate) &&
      (organizeType === ORGANIZER.club || type === KIND.training),
  }
}

/* The main buttons */

function mainButtons(state: State): Offer[] {
  if (!state.isCanManageAct) return state.isMatch ? ofMatchForMember(state) : ofActivityForMember(state)
  // isOpen can still be true after the end, when canManageOverAct allows it; the functions called
  // here must therefore check isOver themselves where it matters.
  if (state.isOpen) return state.isMatch ? ofMatchForManager(state) : ofActivityForManager(state)
  return state.isMatch ? ofPastMatchForManager(state) : ofPastActivityForManager(state)
}

const signUp = ({ details }: State): Offer => (details.isSubstitute ? 'queueSignUp' : 'signUp')

function ofActivityForMember(state: State): Offer[] {
  const { isOver, isLiving, isSign, isUnpaid } = state
  if (isOver) return [state.owesAa && 'payAa', state.isEvaluable && 'evaluate']
  // This has to come before the next line: an unpaid viewer is signed up as well, and would
  // otherwise lose continuePay once the activity runs.
  if (isLiving && isUnpaid) return ['share', 'continuePay']
  if (isLiving && isSign) return []
  // canAddFriends is false while the payment is open, so friendSignUp and continuePay do not
  // appear together.
  if (isSign) return ['share', state.canAddFriends && 'friendSignUp', isUnpaid && 'continuePay']
  // Signing up stays on offer while the activity runs, and useSignUpEntry then asks for
  // confirmation; free play is offered only before the start.
  return [!isLiving && Boolean(state.details.isSupportFreePlay) && 'freeSignUp', signUp(state)]
}

function ofMatchForMember(state: State): Offer[] {
  const { progress, isOver, isLiving } = state
  if (isOver) return [progress >= RUNNING && 'matchSituation', state.owesAa && 'payAa']
  if (progress === RUNNING) return ['matchSituation', 'share']
  if (progress === FINISHED) return [isLiving && 'matchSituation']
  if (progress !== BEFORE) return []
  // From the moment the time has come, a visitor is no longer offered to sign up for a match,
  // unlike for a plain activity.
  return isLiving ? [ofLateMatch(state), state.isUnpaid && 'continuePay'] : ofMatchAhead(state)
}

/** The time has come, but the match was not started yet. */
function ofLateMatch({ isRotation, isGrouped, step }: State): Offer[] {
  if (isRotation) return [isGrouped && 'matchGroups', 'share']
  // At step 1 this gives matchTeams and share, at step 2 matchGroups and matchTeams; share then
  // moves to the small buttons as plainShare.
  return [step === GROUPED && 'matchGroups', step > NO_TEAMS && 'matchTeams', step < GROUPED && 'share']
}

function ofMatchAhead(state: State): Offer[] {
  const { isRotation, isTeams, isSign, isUnpaid, isGrouped, step, hasTeams, matchDo, details } = state
  // Cancelling stands in the bar for teams because matchIsShowMove denies their unpaid players the
  // "more" button.
  if (isUnpaid) return [isTeams && 'cancelSignUp', 'continuePay']
  if (!isSign) {
    return isTeams && matchDo.isCreateTeamOneself ? ['playerSignUp', 'captainSignUp'] : [signUp(state)]
  }
  // Whoever has a role in a team invites players into it instead of signing up friends, so this
  // returns before the friends are considered.
  if (isTeams && matchDo.currTeamRole) return ['inviteTeamMember', step === GROUPED ? 'matchGroups' : 'matchTeams']
  const friends: Offer = Boolean(details.isAllowHang) && 'friendSignUp'
  if (isRotation) return [isGrouped ? 'matchGroups' : 'share', friends]
  if (!hasTeams) return ['share', friends]
  return [step === DIVIDED && 'matchTeams', step === GROUPED && 'matchGroups', friends]
}

function ofActivityForManager(state: State): Offer[] {
  if (!state.isSign) return [signUp(state), state.canSignUpMembers && 'organiserSignUp']
  // continuePay checks isOver because this list also serves managers who may still act after the
  // end.
  return [
    'share',
    !state.isAthletics && state.canSignUpOthers && 'proxySignUp',
    state.isUnpaid && !state.isOver && 'continuePay',
  ]
}

function ofMatchForManager(state: State): Offer[] {
  const { progress, isLiving, isSign } = state
  if (progress === RUNNING) return ofRunningMatch(state)
  // edit stands among the main buttons here because matchIsShowEdit refuses it for a finished
  // match.
  if (progress === FINISHED) return isLiving ? ['matchSituation', 'edit'] : []
  if (progress !== BEFORE) return []
  // Managers get plainShare here, since smallButtons offers it only to others.
  if (isLiving) return [nextMatchStep(state), state.isUnpaid && 'continuePay', 'plainShare']
  if (!isSign) return [nextMatchStep(state), state.canSignUpMembers && 'organiserSignUp']
  return [
    nextMatchStep(state),
    state.canSignUpOthers && 'proxySignUp',
    state.isUnpaid && !state.isOver && 'continuePay',
  ]
}

/** What brings a match to its start. */
function nextMatchStep({ isRotation, isGrouped, step, hasTeams }: State): Offer {
  if (isRotation) return isGrouped ? 'matchGroups' : 'groupPlayers'
  if (step > DIVIDED) return 'matchGroups'
  // The number of teams decides, not the step: at step 0, 4 teams lead to matchTeams and 0 teams
  // to divideTeams.
  return hasTeams ? 'matchTeams' : 'divideTeams'
}

const ofRunningMatch = ({ isRotation }: State): Offer[] => [isRotation ? 'endMatch' : 'share', 'matchSituation']

function ofPastMatchForManager(state: State): Offer[] {
  const { progress, isAaSystem, owesAaAsOrganiser, isAlbumDue } = state
  const payment: Offer = owesAaAsOrganiser && 'payAaAsOrganiser'
  const album: Offer = isAlbumDue && 'uploadAlbum'
  if (progress === BEFORE) return [isAaSystem && [payment, 'collect'], album]
  // The album and payment actions of a match still running past its end are found in the sheet,
  // through matchRows.
  if (progress === RUNNING) return ofRunningMatch(state)
  if (progress !== FINISHED) return []
  // While the organiser owes his share, the payment takes the place of the album and
  // matchSituation. Those two move to the sheet: matchIsShowMove shows "more" in just this state,
  // and matchRows lists them. Change the three together.
  return [isAaSystem && 'collect', isAaSystem && owesAaAsOrganiser ? payment : [album, 'matchSituation']]
}

function ofPastActivityForManager(state: State): Offer[] {
  return [
    state.isAaSystem && [state.owesAaAsOrganiser && 'payAaAsOrganiser', 'collect'],
    state.isAlbumDue && 'uploadAlbum',
    'signUpDetails',
    state.isEvaluable && 'evaluate',
  ]
}

/* The small buttons */

function smallButtons(state: State): Offer[] {
  const { isMatch, isCanManageAct, isOpen, isSign, isLiving, isUnpaid } = state
  if (isMatch) {
    return [
      isCanManageAct && matchIsShowEdit(state) && 'edit',
      !isCanManageAct && matchIsShowShare(state) && 'plainShare',
      matchIsShowMove(state) && 'more',
    ]
  }
  if (!isOpen || !(isCanManageAct || isSign)) return []
  // A paid member loses "more" once the activity runs, though moreRows would still give him a row
  // to cancel.
  return [isCanManageAct && 'edit', (!isLiving || isCanManageAct || isUnpaid) && 'more']
}

function matchIsShowEdit({ isOver, progress }: State) {
  return !isOver && (progress === BEFORE || progress === RUNNING)
}

function matchIsShowShare({ isRotation, isTeams, isAhead, isLiving, isSign, isGrouped, step }: State) {
  // An ungrouped rotation already has share among its main buttons; once grouped, matchGroups
  // takes that place and the small button steps in.
  if (isRotation) return isAhead && isSign && isGrouped
  return isTeams && ((isAhead && isSign && step <= GROUPED) || (isLiving && step === GROUPED))
}

function matchIsShowMove(state: State) {
  const { isCanManageAct, isOver, progress, details, isRotation, isTeams } = state
  // A manager's edit and "more" come and go together until the match is over.
  if (isCanManageAct && !isOver) return matchIsShowEdit(state)
  if (isCanManageAct) {
    const owes = details.paymentType === PAYMENT.aa && state.owesAaAsOrganiser
    return progress === RUNNING || (progress === FINISHED && owes)
  }
  // Players of a rotation keep "more" even when unpaid, as the sheet is where they cancel.
  const isOpen = isRotation || (isTeams && !state.isUnpaid && state.step <= GROUPED)
  return state.isAhead && state.isSign && isOpen
}

/* The "更多" sheet */

function moreRows(state: State): Offer[] {
  const { isCanManageAct, isMatch, canCancel, isSeniorAdmin, details, isAhead, isLiving, isSign } = state
  const cancel: Offer = canCancel && 'cancelSignUp'
  // For a member the sheet holds nothing but cancelling, and in a match only before its time has
  // come.
  if (!isCanManageAct) return [(!isMatch || isAhead) && cancel]
  return [
    details.organizeType === ORGANIZER.club && !isMatch && isSeniorAdmin && 'temporaryAdmin',
    'signUpDetails',
    'cancelledMembers',
    isMatch ? matchRows(state) : [isSign && cancel, !isLiving && 'stopActivity'],
  ]
}

function matchRows(state: State): Offer[] {
  const { isOver, progress, isSign, canCancel, isTeams, step, isAaSystem, isAlbumDue } = state
  const album: Offer = isAlbumDue && 'uploadAlbum'
  if (progress === RUNNING) {
    // Used only once the time is over: the bar then still shows the buttons of a running match,
    // without room for these.
    const ending: Offer = [album, isAaSystem && ['collect', state.owesAaAsOrganiser && 'payAaAsOrganiser']]
    return ['resetMatch', 'stopActivity', isOver && ending]
  }
  // These are the rows that ofPastMatchForManager drops from the bar while the organiser owes his
  // share.
  if (isOver) return progress === FINISHED ? [album, 'matchSituation'] : []
  if (progress !== BEFORE) return []
  // ownSignUp is a row here because the bar of a match gives a manager the next step of the match
  // instead of a sign-up for himself.
  return [
    isSign ? canCancel && 'cancelSignUp' : 'ownSignUp',
    isTeams && step !== NO_TEAMS && 'resetMatch',
    'stopActivity',
  ]
}
