// Public competitions: projects with groups, entered alone or as a team, with a vote for the entrants.

import type { BATTLE, Code, COMPETITION, ORGANIZER, PAYMENT, Sex } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import {
  type Done,
  type Flag,
  get,
  type Id,
  type PageResult,
  type Paging,
  post,
  type ValueReply,
} from '@/common/request'
import type { ActivityPlace, ActivityPublishInfo, TypedNumber } from './activity'
import type { InsuredIdentity, OrganizerInfo, RemarkAnswer } from './common'

/** Times are seconds. */
interface CompetitionRules {
  competitionType: Code<typeof COMPETITION> | null
  competitionStartTime: number | null
  competitionEndTime: number | null
  applyStartTime: number | null
  applyEndTime: number | null
  /** When everybody may see the entrants. */
  listPublicityStartTime: number | null
  listPublicityEndTime: number | null
  isAllowExit: number
  deadlineCancelTime: number | null
  isOpenVote: number
  /** How many more projects somebody may enter. */
  multiProjectNum: TypedNumber
  /** Roles and names of the organisations behind it. */
  relatedOrganizationList: { key: string; value: string }[]
}

export interface CompetitionDetails extends CompetitionRules {
  /** The `competitionId` of the operations. */
  id: Id
  activityId: Id
  competitionName: string
  competitionAvatar: string
  /** Pictures, joined by ",". */
  competitionPics?: string
  des?: string
  showCost: string
  /** 2 running, 3 over, 4 cancelled. */
  competitionStats: number
  /** 5: paused. */
  activityStatus?: number
  placeNum?: string
  placeDo: ActivityPlace
  /** With its unit. */
  distance?: string
  organizerInfoDto: CompetitionOrganizer
  organizerSex?: Sex
  /** 1 to 4: one of four badges of the organiser. */
  isBadge?: number
  publisherName: string
  publisherAvatar: string
  isPublisher: number
  currUserLeftApplyCount: number
  /** For the posters. */
  activityTime?: string
  needMemberNum?: number
  /** The teams that the viewer leads. */
  currLoginUserTeamList?: { teamName: string; invitationCode: string }[]
}

interface CompetitionOrganizer extends OrganizerInfo {
  organizeType: Code<typeof ORGANIZER>
  organizerName: string
  organizerAvatar: string
  /** 1: the company is attested. */
  certificationType?: number
}

export interface CompetitionForm extends Pick<
  ActivityPublishInfo,
  | 'activityAvatar'
  | 'activityTitle'
  | 'activityPics'
  | 'des'
  | 'placeDo'
  | 'placeNum'
  | 'organizeType'
  | 'clubId'
  | 'contactPerson'
  | 'phone'
  | 'wxCode'
  | 'isOpenSign'
  | 'activityRemarkParamDto'
> {
  paymentType: typeof PAYMENT.prepaid
  competitionDo: CompetitionRules & {
    drawPublicityStartTime: number | null
    drawPublicityEndTime: number | null
  }
  projectInfoList: CompetitionProjectForm[]
}

export interface CompetitionProjectForm {
  /** Given by the server, as that of a group. */
  id?: Id
  projectName: string
  projectDesc: string
  /** Comes with the chosen project. */
  battleType?: Code<typeof BATTLE>
  /** The fee of a member, and of a team's captain. */
  projectAmount: TypedNumber
  leaderAmount: TypedNumber | null
  groupInfoList: CompetitionGroupForm[]
}

export interface CompetitionGroupForm {
  id?: Id
  groupName: string
  needNum: TypedNumber
}

/** What there is to enter. */
export interface CompetitionProjects {
  competitionType: Code<typeof COMPETITION>
  multiProjectNum?: number
  isAllowExit?: Flag
  deadlineCancelTime?: number
  projectList?: CompetitionProject[]
}

export interface CompetitionProject {
  projectName: string
  projectDesc?: string
  battleType: Code<typeof BATTLE>
  projectAmount?: number
  /** For a team. */
  leaderAmount?: number
  groupInfoList?: CompetitionGroup[]
}

export interface CompetitionGroup {
  id: Id
  groupName: string
  needNum: number
  applyNum: number
}

/** The form of one entrant. */
export interface CompetitionMember extends Pick<InsuredIdentity, 'cardType' | 'realName' | 'idNumber' | 'birthday'> {
  sex: Sex | null
  memberRemarkList: (RemarkAnswer & { placeVlaue?: string })[]
}

interface CompetitionApply {
  competitionId: Id
  groupId: Id
  /** The team to join. */
  teamId: Id | null
  /** 0 WeChat, 4 Alipay; 1 club card and 3 wallet pay at once. */
  payType: number
  payAmount: number
}

export interface CompetitionTeam {
  id: Id
  teamName: string
  memberInfoList?: CompetitionEntrant[][]
}

export interface CompetitionEntrant {
  memberId: Id
  realName: string
  sex?: Sex
  idNumber?: string
}

export interface CompetitionEntries {
  projectName: string
  /** Each entry has one entrant, or two in doubles. */
  groupInfoList?: {
    groupName: string
    memberInfoList?: CompetitionEntrant[][]
    teamInfoList?: CompetitionTeam[]
  }[]
}

export interface CompetitionVoteItem {
  memberId: Id
  realName: string
  avatar: string
  groupName: string
  voteCount: number
  /** 1: the viewer voted for him. */
  isVote: number
  discountLevel?: number
}

type CompetitionQuery = { competitionId: Id }

/** Answers the activity that carries the new competition. */
export const publishCompetition = post<ValueReply<Id>, CompetitionForm & { sportId: Id }>('/competition/publish')
export const competitionDetails = get<CompetitionDetails, { activityId: Id }>('/competition/detail')
/** The stored form, for editing. */
export const getCompetitionInfo = get<CompetitionForm & { sportId?: Id }, CompetitionQuery>(
  '/competition/getCompetitionInfo',
)
export const competitionEdit = post<Done, CompetitionForm & CompetitionQuery & { sportId: Id }>('/competition/edit')
export const dissolutionCompetition = post<Done, CompetitionQuery & { cancelReason: string }>(
  '/competition/dissolutionCompetition',
)
export const competitionProjectGroup = get<CompetitionProjects, CompetitionQuery>('/competitionProjectGroup/groupList')
/** `invitationCode` only when the user leads a team. */
export const getShareQrCode = get<ValueReply<string>, { activityId: Id; invitationCode?: string }>(
  '/competition/getShareQrCode',
)

/** The group of the team that invites. */
export const queryTeamByInvitationCode = get<ValueReply<Id>, CompetitionQuery & { invitationCode: string }>(
  '/competition/queryTeamByInvitationCode',
)
/** The team of that code in this group. */
export const checkTeamInvitation = get<ValueReply<Id>, { invitationCode: string; groupId: Id }>(
  '/competition/checkTeamInvitation',
)
export const memberApplyCompetition = post<PayOrderParams, CompetitionApply & { memberInfoList: CompetitionMember[] }>(
  '/competition/memberApplyCompetition',
)
/** A captain enters a new team. */
export const teamApplyCompetition = post<PayOrderParams, CompetitionApply & { teamName: string }>(
  '/competition/teamApplyCompetition',
)
export const getOrderStatus = get<OrderStatus, { orderNo: string }>('/competition/getOrderStatus')
export const cancelApplyWithoutPay = post<Done, { orderSn: string }>('/competition/cancelApplyWithoutPay')
/** The user's own entry, or that of an entrant whom the publisher removes. */
export const memberCancelCompetition = post<
  Done,
  CompetitionQuery & ({ cancelType: 1 } | { cancelType: 2; memberId: Id })
>('/competition/memberCancelCompetition')
export const teamCancelCompetition = post<Done, CompetitionQuery & { cancelType: 2; teamId: Id }>(
  '/competition/teamCancelCompetition',
)

export const memberList = get<{ projectList?: CompetitionEntries[] }, CompetitionQuery>('/competitionMember/memberList')
/** Answers the entrants as one text. */
export const exportMemberText = post<ValueReply<string>, CompetitionQuery>('/competitionMember/exportMemberText')
/** Answers the address of a spreadsheet. */
export const exportMemberExcel = post<ValueReply<string>, CompetitionQuery>('/competitionMember/exportMemberExcel')
export const getVoteList = get<PageResult<CompetitionVoteItem>, CompetitionQuery & Paging>(
  '/competitionMember/voteList',
)
/** Votes for an entrant, or takes the vote back. */
export const vote = post<Done, CompetitionQuery & { memberId: Id }>('/competitionMember/vote')
