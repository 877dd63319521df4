/*
 * Turns the state of the sign-up page into the body of an order and sends it by the operation of
 * its mode. The body is built first and handed to the sender, which adds what its own operation
 * needs on top. The mode decides who is counted and which list travels: club members for "era",
 * friends otherwise.
 */
import { type ChosenClubMember, helpClubMemberSignup, newApplyActivity } from '@/api/activity'
import { type HangPerson, type SignUpRequestParams, activityOrder } from '@/api/common'
import { SEX, SIGN_UP } from '@/common/enums'
import { toAnswers } from './useRemarks'
import type { SignUp } from './useSignUp'

export type OrderParams = SignUpRequestParams & { helpClubMemberSignupList?: ChosenClubMember[] }

/**
 * Keyed by mode, so a new mode needs an entry here; "era" sends null.
 */
export const SIGN_UP_TYPES = { default: SIGN_UP.withFriends, hang: SIGN_UP.friendsOnly, era: null }

/** The body of every order of the page. */
export function getSignUpRequestParams(signUp: SignUp): OrderParams {
  const { import_type, activity, form, groups, friends, members, pack, projects, price } = signUp
  const { cardType, birthday, xbSex, idNumber, realName } = form.sportInsureInfo
  const isEra = import_type === 'era'
  // For "era" these are the chosen members alone; the friends they bring are not in the two counts
  // below.
  const people: { sex?: number | null }[] = isEra ? members.chosen : friends.hangPeopleDetails
  // Whoever is not marked male, even with no sex given, ends up in femaleCount.
  const maleCount = people.filter(({ sex }) => sex === SEX.male).length
  // The amount is the text of the pay sheet, which can differ from that of the bottom bar.
  return {
    activityId: activity.id,
    groupId: (activity.isAthletics ? projects.projectsInfo.actGroupId : groups.checkGroupInfo.groupId) ?? null,
    signupType: SIGN_UP_TYPES[import_type],
    payAmount: price.pop.disCountPriceStr,
    payType: null,
    maleCount,
    femaleCount: people.length - maleCount,
    ...(isEra
      ? { helpClubMemberSignupList: members.chosen }
      : { hangPeopleDetails: friends.hangPeopleDetails.map(named) }),
    ...{ cardType, birthday, xbSex, idNumber, realName },
    memberRemarkList: toAnswers(activity.memberRemarkList),
    trackActMemberProjectDoList: projects.trackActMemberProjectDoList,
    isBuyNewCard: pack.newUserEquityForm.isBuyQuity ? 1 : 0,
    isUseFreePlayEquity: pack.newUserEquityForm.isUseQuity ? 1 : 0,
    isHitInfo: form.isHitInfo,
    teamName: form.teamName,
    applyRemark: '',
    city: signUp.city,
  }
}

/** Each mode has its own operation. */
export function sendOrder({ import_type, members }: SignUp, params: OrderParams): Promise<object | null> {
  if (import_type === 'hang') return newApplyActivity({ ...params, applyType: 0 })
  if (import_type === 'default') return activityOrder(params)
  // The list is optional in OrderParams, so it gets a default here.
  const { helpClubMemberSignupList = [] } = params
  return helpClubMemberSignup({ ...params, helpClubMemberSignupList, debitType: members.debitType })
}

/** A friend without a nickname of his own goes by the placeholder that the user saw. */
function named(friend: HangPerson): HangPerson {
  // An empty nickname counts as none. The copy leaves the friend on the page as he was.
  return { ...friend, nick_name: friend.nick_name || friend.placeName || '' }
}
