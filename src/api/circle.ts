/*
 * Builds typed request functions for the posts of an activity's circle and for the comments on
 * them. Single posts are addressed by `circleId` and single comments by `commentId`; both have the
 * type `Id`, so the compiler checks the property name but cannot notice a post's id passed as a
 * comment's.
 */
import { type Done, get, type Id, type OpenRecord, post } from '@/common/request'

/** What posts and comments of an activity's circle have in common. */
export interface CircleEntry {
  id: Id
  /** 1: liked by the user. */
  likeStatus: number
  upNum: number
}

export interface CirclePost extends CircleEntry {
  nickName: string
}

export const getInteractionCircleList = get<unknown, OpenRecord>('/vorti_circle/getVortiCircleByActivityId')
export const getVortiCircleByCircleId = get<CirclePost, { circleId: Id }>('/vorti_circle/getVortiCircleByCircleId')
export const addVortiCircle = post<unknown, OpenRecord>('/vorti_circle/addVortiCircle')
export const delVortiCircle = get<Done, { circleId: Id }>('/vorti_circle/delVortiCircle')
/** Likes the post, or takes the like back. */
export const updateLikeStatus = post<Done, { circleId: Id }>('/vorti_circle/updateLikeStatus')

export const getCommentByCircleId = get<unknown, OpenRecord>('/vorti_circle_comment/getCommentByCircleId')
export const addVortiCircleFirstComment = post<unknown, OpenRecord>('/vorti_circle_comment/addVortiCircleFirstComment')
export const addVortiCircleOtherComment = post<unknown, OpenRecord>('/vorti_circle_comment/addVortiCircleOtherComment')
export const addComment = post<unknown, OpenRecord>('/vorti_circle_comment/addComment')
export const delVortiCircleComment = get<Done, { commentId: Id }>('/vorti_circle_comment/delVortiCircleComment')
/**
 * Ends in the same path segment as the like of a post, but under the comment path. The body has no
 * field for the wanted state, only the id.
 */
export const updateCommentLikeStatus = post<Done, { commentId: Id }>('/vorti_circle_comment/updateLikeStatus')
