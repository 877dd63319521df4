// Activities: publishing, sign-up, groups and members, collections, notices, albums, weekly activities.

import type { ALBUM_KIND, Code, MEMBER_KIND, SETTLEMENT, Sex } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import {
  type Done,
  get,
  type Id,
  type ListReply,
  type OpenRecord,
  type PageResult,
  type Paging,
  type PositionQuery,
  post,
  type ValueReply,
} from '@/common/request'
import type { ClubForm, ClubMember } from './club'
import type { ActivityCard, FantasyPaymentInfo, HangPerson, PayPeopleInfo, SignUpRequestParams } from './common'
import type { UnEvaluatedActivity } from './evaluate'
import type {
  ActivityBaseInfo,
  ActivityCurrUserData,
  ActivityDetails,
  ActivityGroup,
  ActivityMember,
  ActivityMemberGroup,
  ActivityNotice,
  ActivityOperationEntry,
  ActivityStatData,
  ActivityWeek,
  ActivityWeekInfo,
  AdminClub,
  ApplyMemberOverview,
  CalendarActivity,
  CancelledMember,
  ClubActivityRecord,
  ClubMemberSignUpParams,
  FixedMemberGroup,
  HangRecord,
  MemberAmountClass,
  NoticeSendParams,
  RollCall,
  SignUpClubMember,
  UserActivityItem,
  WeekActMember,
} from './records/activity'
import type {
  ActivityEditForm,
  ActivityGroupForm,
  ActivityPublishInfo,
  ActivityRemarkParam,
  ActivityTemplate,
  DateMonth,
  FilledForm,
  OpenProjects,
  TrackProject,
} from './records/activityForm'

export type { ActivityCard } from './common'
export type * from './records/activity'
export type * from './records/activityForm'

type ActivityQuery = { activityId: Id }
type ClubQuery = { clubId: Id }
type WeekQuery = { actWeekId: Id }
type ActivityPage = Paging & ActivityQuery
type UserActivityQuery = Paging & PositionQuery & { keyWord: string; sportId: Id }

export interface ClubRecordQuery extends Paging, PositionQuery {
  clubId: Id
  keyWord?: string
  /** 0 all, 1 未开始, 2 活动中, 3 已结束, 4 已取消. */
  actStatus: number
  /** 0 本周, 1 上周, 2 本月, 3 上月; in this and the next two -1 is all. */
  actTime: number
  /** 0 未收款, 1 收款中, 2 收款完成. */
  aaStatus?: number
  /** 0 活动, 1 比赛. */
  type?: number
  sportId: Id
}

interface TemplateQuery extends Paging {
  isTemplate: 1
  sportId: Id
  /** 0 activities, 1 matches, 3 trainings. */
  type: number
}

type MatchPublishParams = ActivityPublishInfo & { matchType: Id; subType: Id }
type EditParams = ActivityEditForm & ActivityQuery

/** As somebody typed it. */
type TypedAmount = number | string | null

export interface AaCosts extends ActivityQuery {
  totalCost: TypedAmount
  unitPlaceCost: TypedAmount
  placeCount: TypedAmount
  unitApplianceCost: TypedAmount
  applianceCount: TypedAmount
  otherCost: TypedAmount
  otherCostRemark: string
}

type SettlementParams = ActivityQuery &
  (
    | { type: 2; totalAmount: TypedAmount }
    // 0 top-up, 1 refund
    | { type: 0 | 1; groupListData: { groupId: Id; amount: TypedAmount }[] }
  )

type AlbumParams = ActivityQuery & { albumImg: string }

export const activity_details = get<ActivityDetails, ActivityQuery & PositionQuery>('/activity/detail')
export const getActivityBaseInfo = get<ActivityBaseInfo, ActivityQuery>('/activity/actBaseInfo')
export const getDetailCurrUserData = get<ActivityCurrUserData, ActivityQuery>('/activity/detailCurrUserData')
/** What the choice of a group needs. */
export const getApplyInfo = get<
  { actGroups: ActivityGroup[]; actTime: string; is_matters?: number | null; isAllowQueue?: number },
  ActivityQuery
>('/activity/getApplyInfo')
/** The groups as the forms edit them. */
export const getGroupInfo = get<ListReply<ActivityGroupForm>, ActivityQuery>('/activity/getGroupInfo')
export const getActBaseData = get<ActivityStatData, ActivityQuery>('/activity/getActBaseData')
export const getActOperateData = get<PageResult<ActivityOperationEntry>, ActivityPage>('/activity/getActOperateData')

export const getDatePicker = get<ListReply<DateMonth>>('/activity/getDatePicker')
/** The columns of a time picker: the days, then the times. */
export const getTimePickerData = get<ListReply<string[]>>('/activity/getTimePickerData')
/** Answers the new activity's id, as do the next and `publishMatch`. */
export const publishActivity = post<ValueReply<Id>, ActivityPublishInfo>('/activity/publishActivity')
export const publishTrackActivity = post<ValueReply<Id>, ActivityPublishInfo>('/activity/publishTrackActivity')
export const publishMatch = post<ValueReply<Id>, MatchPublishParams>('/match/publish')
/** Saves an edit; `tips` is something that the organiser should know. */
export const changeActivityNotify = post<{ tips?: string }, EditParams>('/activity/changeActivityNotify')
export const changeTrackAct = post<{ tips?: string }, EditParams>('/activity/changeTrackAct')
/** `status` 1 pauses the sign-up, 0 opens it again. */
export const pauseActivity = get<Done, ActivityQuery & { status: number }>('/activity/pauseActivity')
export const stopActivity = post<Done, ActivityQuery & { cancelReason: string }>('/activity/stopActivity')
export const sport_info = get<unknown, { sportId: Id }>('/sport/info')

export const userHistoryTemplate = get<
  PageResult<ActivityTemplate>,
  TemplateQuery & { matchType?: Id | null; keyWord: string }
>('/activity/userHistoryTemplate')
/** The user's favourites. */
export const templateList = get<PageResult<ActivityTemplate>, TemplateQuery>('/actTemplate/templateList')
export const otherTemplateList = get<PageResult<ActivityTemplate>, Omit<TemplateQuery, 'type'>>(
  '/actTemplate/otherTemplateList',
)
/** With `templateName`, be it "", the activity becomes a favourite; without, it is one no more. */
export const updateTemplate = post<Done, ActivityQuery & { templateName?: string }>('/actTemplate/updateTemplate')
export const updateTempName = post<Done, { id: Id; templateName: string }>('/actTemplate/updateTempName')

/** Signs up friends only; `activityOrder` of api/common is for the user himself. */
export const newApplyActivity = post<PayOrderParams, SignUpRequestParams & { applyType: 0 }>(
  '/activity/newApplyActivity',
)
export const aaActPayBond = post<PayOrderParams, SignUpRequestParams>('/actMember/aaActPayBond')
/** Pays for the user's unpaid sign-up. */
export const toPay = post<PayOrderParams, ActivityQuery & { payType: number }>('/actMember/toPay')
export const getSignUpOrderStatus = get<OrderStatus, { orderNo: string }>('/activity/getStatus')
export const cancelApplyWithoutPay = post<Done, { orderSn: string }>('/activity/cancelApplyWithoutPay')
/** Removes the member `userId`. Without one it cancels the caller's own sign-up: never pass undefined. */
export const cancelApply = post<Done, ActivityQuery & { userId?: Id }>('/activity/cancelApply')
/** Cancels the sign-up of one friend. */
export const cancelHang = post<Done, { targetId: Id }>('/activity/cancelHang')
/** Gives the place to somebody who waits for one: `memberType` 1 a member, 2 a friend. */
export const cancelExchange = post<
  Done,
  ActivityQuery & { memberType: Code<typeof MEMBER_KIND>; exchangeUserId: Id; toTargetId: Id }
>('/activity/cancelExchange')
export const helpClubMemberSignup = post<Done, ClubMemberSignUpParams>('/actMember/helpClubMemberSignup')
export const helpClubMemberHang = post<
  Done,
  ActivityQuery & { payType: 0; actMemberId: Id; hangPeopleDetails: HangPerson[] }
>('/actMember/helpClubMemberHang')
/** The club members whom a manager can sign up. */
export const replaceMemberList = get<
  PageResult<SignUpClubMember>,
  ActivityPage & ClubQuery & { keyword: string; sportId: Id; sort: 0 }
>('/club/replaceMemberList')
export const getHangRecord = get<ListReply<HangRecord>>('/hangRecord/list')
/** One entry, or with `type` 2 all. */
export const deleteHangRecord = get<Done, { type: 1; id: Id } | { type: 2 }>('/hangRecord/delete')
/** `data` is the text "false" when name and number do not belong together. */
export const verifyIdNum = post<{ data?: string | boolean }, { realName: string; idNumer: string }>('/user/verifyIdNum')

export const getActRemark = get<Partial<ActivityRemarkParam>, ActivityQuery>('/activityRemark/getActRemark')
export const getWeekActRemark = get<Partial<ActivityRemarkParam>, WeekQuery>('/activityRemark/getWeekActRemark')
export const updateActRemark = post<unknown, OpenRecord>('/activityRemark/updateActRemark')

export const activity_apply_detail = get<unknown, OpenRecord>('/actMember/applyMemberList')
export const applyMemberListByGroup = get<ApplyMemberOverview, ActivityQuery>('/actMember/applyMemberListByGroup')
/** Every group with its first `pageSize` members; `getMemberDetailInfoList` has the others. */
export const groupListWithInitMember = get<ListReply<ActivityMemberGroup>, ActivityQuery & { pageSize: number }>(
  '/activityGroup/groupListWithInitMember',
)
/** `sortType` 1 as signed up, 2 and 3 by level, up and down. */
export const getMemberDetailInfoList = get<
  PageResult<ActivityMember>,
  ActivityPage & { groupId: Id; sortType: number }
>('/actMember/memberDetailInfoList')
export const getMemberCancelList = get<PageResult<CancelledMember>, ActivityPage>('/actOperation/memberCancelList')

// These answer one text for the clipboard.
/** `sortRule` 0 as signed up, 1 and 2 by level, up and down. */
export const shareApplyInfo = get<ValueReply<string>, ActivityQuery & { sortRule: number }>('/activity/shareApplyInfo')
export const shareUserActivityInfo = get<ValueReply<string>>('/activity/shareUserActivityInfo')
export const exportRealNameInfo = get<ValueReply<string>, ActivityQuery>('/activity/exportRealNameInfo')
export const exportRemark = get<ValueReply<string>, ActivityQuery>('/actMember/outRemarkList')

/** `generateType` 1 balances the sexes, 2 is random. */
export const generateGroup = post<Done, ActivityQuery & { generateType: number; groupNum: number }>(
  '/activity/generateGroup',
)
export const generateCatGroup = post<Done, ActivityQuery & { catCount: number }>('/activity/generateCatGroup')
export const revokeGroup = post<Done, ActivityQuery>('/activity/revokeGroup')
export const delActGroup = post<Done, { id: Id }>('/activityGroup/delActGroup')
export const updateGroupSort = post<Done, { groupList: ActivityGroupForm[] }>('/activityGroup/updateGroupSort')
export const changeMemberGroup = post<Done, { newGroupId: Id; userType: Code<typeof MEMBER_KIND>; targetId: Id }>(
  '/actMember/changeMemberGroup',
)
export const changeMemberGroupBatch = post<
  Done,
  ActivityQuery & {
    newGroupId: Id
    memberInfoList: Pick<ActivityMember, 'memberType' | 'groupId' | 'targetId' | 'isSubstitute'>[]
  }
>('/actMember/changeMemberGroupBatch')

export const getSuccessMemberList = get<RollCall, ActivityQuery>('/activity/getSuccessMemberList')
export const updateReportNameStatus = post<
  Done,
  Pick<ActivityMember, 'memberId' | 'isHangPeople'> & { reportStatus: 0 | 1 }
>('/activity/updateReportNameStatus')
/** The picture of the code that members scan when they arrive. */
export const getReportQRCode = get<ValueReply<string>, ActivityQuery>('/activity/getReportQRCode')
/** The user has arrived; `isSign` 0: but he never signed up. */
export const memberReport = post<
  { isSign: number; nickname?: string; groupName?: string; index?: number },
  ActivityQuery
>('/activity/memberReport')

export const initAAPayCost = post<Done, AaCosts>('/activity/initAAPayCost')
export const sendAAPayNotify = post<Done, ActivityQuery & { payPeopleInfos: PayPeopleInfo[] }>(
  '/activity/sendAAPayNotify',
)
/** `notifyWay` 3 also as a text message, 1 without. */
export const aaSmsNotify = post<Done, ActivityQuery & { notifyWay: number }>('/activity/aaSmsNotify')
/** Reminds who has not paid yet. */
export const smsRemindPaymentInfo = get<Done, ActivityQuery>('/activity/smsRemindPaymentInfo')
export const setPayStatus = post<Done, ActivityQuery & { userId: Id; payStatus: 1 }>('/activity/setPayStatus')
/** The last batch: `type` 1 by sex, 2 by group, 3 by discount level. */
export const getLatestBatchType = get<{ type?: number; isSameLevel?: number | boolean }, ActivityQuery>(
  '/actMember/getLatestBatchType',
)
export const memberListFilter = get<{ itemList?: MemberAmountClass[] }, ActivityQuery & { type: number }>(
  '/actMember/memberListFilter',
)
export const updateMemberAmountBatch = post<Done, ActivityQuery & { type: number; itemList: MemberAmountClass[] }>(
  '/actMember/updateMemberAmountBatch',
)

// The settlement of what was paid in advance.
export const initFantasyAmountActReceivePayment = post<Done, SettlementParams>('/fantasyAmountAct/initReceivePayment')
export const getFantasyPaymentInfo = get<FantasyPaymentInfo, ActivityQuery>('/fantasyAmountAct/getPaymentInfo')
export const sendFantasyPayNotify = post<Done, ActivityQuery & { payPeopleInfos: PayPeopleInfo[]; remark: string }>(
  '/fantasyAmountAct/sendFantasyPayNotify',
)
export const getFantasyReceivePaymentInfo = get<FantasyPaymentInfo, ActivityQuery>(
  '/fantasyAmountAct/getReceivePaymentInfo',
)
export const getFantasyBill = get<
  Pick<FantasyPaymentInfo, 'groupPayInfoList'> & { payMode: Code<typeof SETTLEMENT> },
  ActivityQuery
>('/fantasyAmountAct/fantasyBill')

export const userActivityList = get<PageResult<UserActivityItem>, UserActivityQuery>('/activity/userActivityList')
export const userPublishAct = get<PageResult<UserActivityItem>, UserActivityQuery>('/activity/userPublishAct')
export const userWillStartActivityList = get<ListReply<ActivityCard>, PositionQuery>(
  '/activity/userWillStartActivityList',
)
export const unEvaluateActList = get<PageResult<UnEvaluatedActivity>, Paging & Partial<ClubQuery>>(
  '/clubEvaluate/unEvaluateActList',
)
export const clubActRecord = get<PageResult<ClubActivityRecord>, ClubRecordQuery>('/activity/clubActRecord')
export const clubMemberActRecord = get<PageResult<ClubActivityRecord>, ClubRecordQuery & { clubMemberId: Id }>(
  '/activity/clubMemberActRecord',
)
export const activityCalendarList = get<ListReply<CalendarActivity>, ClubQuery>('/activity/activityCalendarList')
export const getClubActMemberCountByTime = get<{ actMemberCount?: number }, ClubQuery>(
  '/activity/clubActMemberCountByTime',
)

export const publish_club = post<Done, ClubForm & { shareUid: Id }>('/club/publish')
/** Callers that need all clubs ask for one page of 1000. */
export const userAdminClubList = get<PageResult<AdminClub>, Paging>('/club/userAdminClubList')
export { userClubList } from './club'

export const getActTempAdminList = get<ListReply<ClubMember>, ActivityQuery & { sportId?: Id }>('/actTempAdmin/list')
/** Who was one before. */
export const getHistoryTempAdminList = get<
  PageResult<ClubMember>,
  Paging & ClubQuery & { sportId: Id; keyword: string }
>('/actTempAdmin/listHistory')
export const addActTempAdmin = post<Done, ActivityQuery & { memberIdList: Id[] }>('/actTempAdmin/add')
export const delActTempAdmin = post<Done, ActivityQuery & { memberId: Id }>('/actTempAdmin/del')

/** `cancelStatus` 0 leaves out the paused ones, `isTimeLine` 1 orders them as a timetable. */
export const getActivityWeekList = get<
  PageResult<ActivityWeek>,
  Paging & ClubQuery & { cancelStatus?: 0; sportId?: Id; isTimeLine?: 1 }
>('/activityWeek/list')
export const getActWeekInfoById = get<ActivityWeekInfo, { id: Id }>('/activityWeek/getActWeekInfoById')
/** The whole form, for editing. */
export const getActWeekDetailById = get<FilledForm, { id: Id }>('/activityWeek/getActWeekDetailById')
export const updateWeekAct = post<Done, ActivityPublishInfo & { weekActId: Id }>('/activityWeek/updateWeekAct')
/** Pauses it, or resumes it when it is paused. */
export const updateWeekActStatus = get<Done, { id: Id }>('/activityWeek/updateWeekActStatus')
export const delWeekTask = get<Done, { id: Id }>('/activityWeek/delWeekTask')
export const timeLinePoster = get<{ clubName: string; clubAvatar: string; qrcode: string }, ClubQuery>(
  '/activityWeek/timeLinePoster',
)
export const fixedMemberList = get<ListReply<FixedMemberGroup>, WeekQuery>('/activityWeek/fixedMemberList')
export const willFixClubMemberList = get<PageResult<WeekActMember>, Paging & WeekQuery & { keyword: string }>(
  '/activityWeek/willFixClubMemberList',
)
export const addMemberToWeekActList = post<Done, WeekQuery & { groupId: Id; clubMemberInfoList: WeekActMember[] }>(
  '/activityWeek/addClubMemberListToWeekAct',
)
export const delWeekActMember = post<Done, WeekQuery & { clubMemberId: Id }>('/activityWeek/delWeekClubMember')

export const sendActivityNotify = post<Done, NoticeSendParams>('/activityNotify/sendNotify')
export const getActivityNotifyList = get<ListReply<ActivityNotice>, ActivityQuery>('/activityNotify/getActivityNotify')
export const getLastActivityNotify = get<Partial<ActivityNotice>, ActivityQuery>(
  '/activityNotify/getLastActivityNotify',
)

export const initAlbum = post<Done, ActivityQuery & { albumType: Code<typeof ALBUM_KIND> }>('/activityAlbum/initAlbum')
/** Where to upload to the outside album. */
export const getAlbumUrl = get<ValueReply<string>, ActivityQuery>('/activityAlbum/getAlbumUrl')
/** `albumImg`: pictures joined by ",", here and in the reply of `albumByAid`. */
export const uploadAlbum = post<Done, AlbumParams>('/activityAlbum/uploadAlbum')
export const albumByAid = get<{ albumImg?: string; albumLink?: string }, ActivityQuery>('/activityAlbum/albumByAid')

export const queryTrackAgeGroupList = get<ListReply<{ id: Id; ageGroupName: string }>, { sportId: Id }>(
  '/trackAct/queryTrackAgeGroupList',
)
export const queryTrackProjectByName = get<ListReply<TrackProject>, { trackName: string; sportId: Id }>(
  '/trackAct/queryTrackProjectByName',
)
export const getProjectsByIdNumber = get<OpenProjects, ActivityQuery & { idNumber: string }>(
  '/trackAct/getProjectsByIdNumber',
)
export const getProjectsByBirthday = get<OpenProjects, ActivityQuery & { birthday: string; sex: Sex }>(
  '/trackAct/getProjectsByBirthday',
)
/** Answers the address of a spreadsheet. */
export const exportMemberExcel = post<ValueReply<string>, ActivityQuery>('/trackAct/exportMemberExcel')

export const search_activity = get<unknown, OpenRecord>('/activity/search')
export const weekActivityList = get<unknown, OpenRecord>('/activity/weekActivityList')
export const setWeekTask = get<unknown, OpenRecord>('/activity/setWeekTask')
export const openingNotify = post<unknown, OpenRecord>('/activity/openingNotify')
export const openingReminder = post<unknown, OpenRecord>('/activity/openingReminder')
export const getInsureFile = get<unknown, OpenRecord>('/insure/getInsureFile')
export const getInsureListByActId = get<unknown, OpenRecord>('/insure/getInsureListByActId')
