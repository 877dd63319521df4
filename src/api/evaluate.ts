/*
 * Binds the paths for evaluating clubs and activities, replying to evaluations and liking them to
 * typed requests. An evaluation is published from an `EvaluateForm` and comes back as a
 * `ClubEvaluate`, whose `id` is then passed as `evaluateId` to delete, like or answer it. The
 * lists for a club, a coach and the user share one page type.
 */
import type { Code, EVALUATED, Sex } from '@/common/enums'
import { type Done, get, type Id, type Paging, type PageResult, post } from '@/common/request'

export interface ClubEvaluate extends Scores {
  id: Id
  evaluateType: Code<typeof EVALUATED>
  activityId?: Id
  /** The evaluated club, or the organiser of the evaluated activity. */
  clubId?: Id
  content: string
  /** Joined by ",". */
  pics?: string
  createTime: string
  upNum: number
  /**
   * `updateLikeStatus` sends no wanted state, so a second call undoes the first; this tells which
   * way the next one goes.
   */
  currUserIsLike: number
  nickName: string
  avatar: string
  clubName?: string
  clubAvatar?: string
  activityTitle?: string
  activityAvatar?: string
  activityTime?: string
  replyList?: EvaluateReply[]
}

/** 1 to 5. */
interface Scores {
  mainScore: number
  serviceScore: number
  environmentScore: number
  experienceScore: number
}

/**
 * Its `id` is what `editReply` takes, whereas `createReply` takes the `id` of the evaluation. Both
 * are of type `Id`, so the compiler does not notice a mix-up.
 */
export interface EvaluateReply {
  id: Id
  content: string
  canEdit?: boolean
}

/** What `createClubEvaluate` publishes: the one of the two ids that `evaluateType` names is set. */
export interface EvaluateForm extends Scores {
  /**
   * Both keys must be present, with null for the unused one; the type does not tie them to
   * `evaluateType`. A loaded `ClubEvaluate` of an activity can carry the organiser's `clubId` too,
   * so its ids cannot be copied here unchecked.
   */
  activityId: Id | null
  clubId: Id | null
  evaluateType: Code<typeof EVALUATED>
  content: string
  pics: string
}

/** An activity that the user took part in and has not evaluated. */
export interface UnEvaluatedActivity {
  activityId: Id
  activityTitle: string
  activityTime: string
  activityAvatar: string
  clubName: string
}

export interface UserEvaluateData {
  totalEvaluatedCount: number
  totalUnEvaluateCount: number
  totalGetLikeCount: number
}

/** A like that the user received. */
export interface EvaluateLikeMessage {
  /**
   * Names the liked evaluation, not the like: two users who like the same one give two rows with
   * the same id, so it is no unique key for a list.
   */
  evaluateId: Id
  avatar: string
  nickName: string
  sex?: Sex
  clubName: string
  content: string
  createTime: string
  firstPic?: string
}

export type EvaluatePage = PageResult<ClubEvaluate>
type LikePage = PageResult<EvaluateLikeMessage>
type ClubQuery = { clubId: Id }
type CoachQuery = { coachId: Id }
type ReplyCount = { unReplyCount: number }

export const createClubEvaluate = post<Done, EvaluateForm>('/clubEvaluate/create')
export const deleteClubEvaluate = post<Done, { evaluateId: Id }>('/clubEvaluate/deleteClubEvaluate')
export const getEvaluateDetail = get<ClubEvaluate, { evaluateId: Id }>('/clubEvaluate/evaluateDetail')
export const getClubEvaluateList = get<EvaluatePage, Paging & ClubQuery>('/clubEvaluate/clubEvaluateList')
export const getClubUnReplyList = get<EvaluatePage, Paging & ClubQuery>('/clubEvaluate/clubUnReplyList')
export const getUnReplyCount = get<ReplyCount, ClubQuery>('/clubEvaluate/unReplyCount')
export const getCoachEvaluateList = get<EvaluatePage, Paging & CoachQuery>('/clubEvaluate/coachEvaluateList')
export const getCoachUnReplyCount = get<ReplyCount, CoachQuery>('/clubEvaluate/coachUnReplyCount')
export const getUserEvaluateData = get<UserEvaluateData>('/clubEvaluate/userEvaluateData')
export const getUserEvaluatedList = get<EvaluatePage, Paging>('/clubEvaluate/userEvaluatedList')
export const userUnreadGetLikeList = get<LikePage, Paging>('/clubEvaluate/userUnreadGetLikeList')
/** The likes that were read before. */
export const getUserGetLikeList = get<LikePage, Paging>('/clubEvaluate/userGetLikeList')
/**
 * Takes no `evaluateId` in its declaration, unlike `updateLikeStatus`. Load
 * `userUnreadGetLikeList` before calling it, since likes already read belong to
 * `getUserGetLikeList`.
 */
export const updateLikeReadStatus = post('/clubEvaluate/updateLikeReadStatus')
/** Likes, or takes the like back. */
export const updateLikeStatus = post<Done, { evaluateId: Id }>('/clubEvaluate/updateLikeStatus')

export const createReply = post<Done, { evaluateId: Id; content: string }>('/evaluateReply/createReply')
export const editReply = post<Done, { id: Id; content: string }>('/evaluateReply/editReply')
