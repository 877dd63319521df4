import type { ActivityRemarkItem, ChosenClubMember, SignUpProject } from '@/api/activity'
import type { HangPerson, InsuredIdentity, SignUpRequestParams } from '@/api/common'
import type { Id } from '@/common/request'
import type { NewUserEquityForm, SignUpMode } from './signUpPrice'

/** A question of the organiser, and what was typed. */
export type RemarkField = ActivityRemarkItem & { value: string }

export interface OrderInput {
  import_type: SignUpMode
  activityId: Id
  payAmount: string
  payType: number
  /** The group, or the one that the projects of an athletics activity belong to. */
  groupId: Id | null
  friends: HangPerson[]
  members: ChosenClubMember[]
  sportInsureInfo: InsuredIdentity
  memberRemarkList: RemarkField[]
  trackActMemberProjectDoList: SignUpProject[]
  newUserEquityForm: NewUserEquityForm
  teamName: string
  isHitInfo: 0 | 1
  city: string
}

/** The body of every order of the page. */
export function getSignUpRequestParams(input: OrderInput): SignUpRequestParams {
  const { import_type, friends, members, newUserEquityForm, sportInsureInfo } = input
  const { cardType, birthday, xbSex, idNumber, realName } = sportInsureInfo
  const isEra = import_type === 'era'
  const people: { sex?: number | null }[] = isEra ? members : friends
  const maleCount = people.filter(({ sex }) => sex === 1).length
  return {
    payAmount: input.payAmount,
    activityId: input.activityId,
    maleCount,
    femaleCount: people.length - maleCount,
    payType: input.payType,
    ...(isEra ? { helpClubMemberSignupList: members } : { hangPeopleDetails: friends.map(named) }),
    groupId: input.groupId,
    applyRemark: '',
    teamName: input.teamName,
    ...{ cardType, birthday, xbSex, idNumber, realName },
    memberRemarkList: toAnswers(input.memberRemarkList),
    trackActMemberProjectDoList: input.trackActMemberProjectDoList,
    isBuyNewCard: newUserEquityForm.isBuyQuity ? 1 : 0,
    isUseFreePlayEquity: newUserEquityForm.isUseQuity ? 1 : 0,
    city: input.city,
    signupType: SIGN_UP_TYPES[import_type],
    isHitInfo: input.isHitInfo,
  }
}

const SIGN_UP_TYPES = { default: 1, hang: 2, era: null } as const

/** Answers as they are sent and as a friend keeps them. */
export function toAnswers(fields: RemarkField[]) {
  return fields.map(({ id = '', remarkName, value }) => ({ keyId: id, key: remarkName, value }))
}

/** A friend without a nickname of his own goes by the placeholder that the user saw. */
function named(friend: HangPerson): HangPerson {
  return { ...friend, nick_name: friend.nick_name || friend.placeName || '' }
}
