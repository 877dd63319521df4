import type { ActivityRemarkItem, ChosenClubMember } from '@/api/activity'
import type { HangPerson, SignUpRequestParams } from '@/api/common'
import type { SignUp } from './useSignUp'

/** A question of the organiser, and what was typed. */
export type RemarkField = ActivityRemarkItem & { value: string }

export type OrderParams = SignUpRequestParams & { helpClubMemberSignupList?: ChosenClubMember[] }

const SIGN_UP_TYPES = { default: 1, hang: 2, era: null } as const

/** The body of every order of the page. */
export function getSignUpRequestParams(signUp: SignUp, payType = signUp.price.payType): OrderParams {
  const { import_type, activity, form, groups, friends, members, projects, price } = signUp
  const { cardType, birthday, xbSex, idNumber, realName } = form.sportInsureInfo
  const isEra = import_type === 'era'
  const people: { sex?: number | null }[] = isEra ? members.chosen : friends.hangPeopleDetails
  const maleCount = people.filter(({ sex }) => sex === 1).length
  return {
    activityId: activity.id,
    groupId:
      (activity.isAthletics ? projects.projectsInfo.actGroupId : groups.checkGroupInfo.groupId) ?? null,
    signupType: SIGN_UP_TYPES[import_type],
    payAmount: price.pop.disCountPriceStr,
    payType,
    maleCount,
    femaleCount: people.length - maleCount,
    ...(isEra
      ? { helpClubMemberSignupList: members.chosen }
      : { hangPeopleDetails: friends.hangPeopleDetails.map(named) }),
    ...{ cardType, birthday, xbSex, idNumber, realName },
    memberRemarkList: toAnswers(activity.memberRemarkList),
    trackActMemberProjectDoList: projects.trackActMemberProjectDoList,
    isBuyNewCard: form.newUserEquityForm.isBuyQuity ? 1 : 0,
    isUseFreePlayEquity: form.newUserEquityForm.isUseQuity ? 1 : 0,
    isHitInfo: form.isHitInfo,
    teamName: form.teamName,
    applyRemark: '',
    city: signUp.city,
  }
}

/** Answers as they are sent, and as a friend keeps them. */
export function toAnswers(fields: RemarkField[]) {
  return fields.map(({ id = '', remarkName, value }) => ({ keyId: id, key: remarkName, value }))
}

/** A friend without a nickname of his own goes by the placeholder that the user saw. */
function named(friend: HangPerson): HangPerson {
  return { ...friend, nick_name: friend.nick_name || friend.placeName || '' }
}
