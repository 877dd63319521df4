/*
 * Keeps evaluations of clubs and activities, together with the replies and likes stored inside
 * each of them. Lists filter the shared evaluations array, put the newest first and turn each
 * entry into a record before paging. Writing calls find their evaluation first, then check the
 * caller's right where one is needed, and change it in place. A like starts unread and moves from
 * the unread list to the read one when its receiver updates the read status.
 */
import type {
  ClubEvaluate,
  EvaluateForm,
  EvaluateLikeMessage,
  EvaluatePage,
  getCoachUnReplyCount,
  getUnReplyCount,
  UserEvaluateData,
} from '@/api/evaluate'
import { EVALUATED } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { activityWith, managedClubOf, userWith } from '../access'
import { type Call, fail, type Operations, pageOf, type ReplyOf, type SignedInCall } from '../call'
import { joinedActivities } from '../data/entries'
import type { Evaluation } from '../data/evaluations'
import { evaluationRecord, mayReply } from '../records/evaluation'
import { dateTimeText } from '../time'
import { unEvaluated } from './activity/own'

/**
 * Whole numbers only, so 4.5 is refused.
 */
const SCORES = [0, 1, 2, 3, 4, 5]

/** What users say about clubs and activities. */
export function registerEvaluate({ open, signedIn }: Operations) {
  open('GET /vorti/clubEvaluate/clubEvaluateList', (call): EvaluatePage =>
    latest(call, ({ clubId }) => clubId === call.query.number('clubId')),
  )

  open('GET /vorti/clubEvaluate/coachEvaluateList', (call): EvaluatePage =>
    latest(call, ({ coachId }) => coachId === call.query.number('coachId')),
  )

  signedIn('GET /vorti/clubEvaluate/clubUnReplyList', (call): EvaluatePage => {
    // Taken before the filter, so a caller who does not manage the club fails instead of getting a
    // list.
    const { id } = managedClubOf(call)
    return latest(call, ({ clubId, replies }) => clubId === id && !replies.length)
  })

  signedIn('GET /vorti/clubEvaluate/userEvaluatedList', (call): EvaluatePage =>
    latest(call, ({ userId }) => userId === call.user.userId),
  )

  signedIn('GET /vorti/clubEvaluate/userEvaluateData', (call): UserEvaluateData => {
    const own = ownEvaluations(call)
    // Likes are counted whether read or not, and the last figure comes from the activities that
    // unEvaluated still finds open.
    return {
      totalEvaluatedCount: own.length,
      totalGetLikeCount: own.flatMap(({ likes }) => likes).length,
      totalUnEvaluateCount: unEvaluated(call).length,
    }
  })

  signedIn('GET /vorti/clubEvaluate/userUnreadGetLikeList', (call): PageResult<EvaluateLikeMessage> =>
    likes(call, false),
  )
  signedIn('GET /vorti/clubEvaluate/userGetLikeList', (call): PageResult<EvaluateLikeMessage> => likes(call, true))

  signedIn('POST /vorti/clubEvaluate/updateLikeReadStatus', (call): void => {
    // Marks the likes of all the user's evaluations at once; fetching a list of likes marks none.
    for (const like of ownEvaluations(call).flatMap((one) => one.likes)) like.isRead = true
  })

  signedIn('POST /vorti/clubEvaluate/create', (call): void => {
    const { data, user, query, now } = call
    const { content = '', pics = '', ...form } = query.record<EvaluateForm>()
    const activity = activityWith(query.number('activityId'), data)
    // Whatever it is about: who was not there has nothing to say of it.
    const isOfActivity = form.evaluateType !== EVALUATED.club || query.text('activityId') !== ''
    // An evaluation of an activity needs one that exists and that the caller joined; an unknown id
    // gives the same message as not having taken part.
    if (isOfActivity && !(activity && joinedActivities(call).includes(activity))) fail('您未参加该活动')
    const activityId = activity?.activityId ?? null
    // With an activity the club comes from its settings, and a clubId sent along is ignored. The
    // request's clubId counts only for an evaluation of the club itself.
    const clubId = activity ? activity.settings.clubId : (query.number('clubId') ?? null)
    // With an activity the same activityId is enough. Without one, activityId is null on both
    // sides and the club must match too, so an evaluation of an activity of club 7 does not block
    // one of club 7 itself.
    const isSame = (one: Evaluation) => one.activityId === activityId && (activity ?? one.clubId === clubId)
    if (ownEvaluations(call).some(isSame)) {
      fail(activity ? '您已评价该活动' : '您已评价过该俱乐部，删除原评价后可重新发布')
    }
    const { mainScore = 0, serviceScore = 0, environmentScore = 0, experienceScore = 0 } = form
    const scores = { mainScore, serviceScore, environmentScore, experienceScore }
    // The main score must be 1 to 5. The other three may be left out, as they then count as 0,
    // which SCORES allows.
    if (!mainScore || !Object.values(scores).every((score) => SCORES.includes(score))) fail('你还未对俱乐部评分')
    const evaluation: Evaluation = {
      id: Math.max(...data.evaluations.map(({ id }) => id)) + 1,
      userId: user.userId,
      clubId,
      activityId,
      coachId: activity?.settings.coachId ?? undefined,
      ...scores,
      content,
      pics,
      time: now,
      likes: [],
      replies: [],
    }
    data.evaluations.push(evaluation)
  })

  signedIn('GET /vorti/clubEvaluate/unReplyCount', (call): ReplyOf<typeof getUnReplyCount> => {
    const { id } = managedClubOf(call)
    // The same condition as in clubUnReplyList, so that the count agrees with the length of that
    // list; change both together.
    const waiting = call.data.evaluations.filter(({ clubId, replies }) => clubId === id && !replies.length)
    return { unReplyCount: waiting.length }
  })

  signedIn('GET /vorti/clubEvaluate/coachUnReplyCount', (call): ReplyOf<typeof getCoachUnReplyCount> => {
    const id = call.query.number('coachId')
    // Nobody has to manage the coach to ask: evaluations that the caller may not reply to are
    // simply not counted.
    const waiting = call.data.evaluations.filter(
      (one) => one.coachId === id && !one.replies.length && mayReply(one, call),
    )
    return { unReplyCount: waiting.length }
  })

  open('GET /vorti/clubEvaluate/evaluateDetail', (call): ClubEvaluate => evaluationRecord(evaluationOf(call), call))

  signedIn('POST /vorti/clubEvaluate/deleteClubEvaluate', (call): void => {
    const evaluation = evaluationOf(call)
    // Only the author may delete. Replies and likes live inside the evaluation and go with it.
    if (evaluation.userId !== call.user.userId) fail('没有权限')
    call.data.evaluations.splice(call.data.evaluations.indexOf(evaluation), 1)
  })

  signedIn('POST /vorti/evaluateReply/createReply', (call): void => {
    const evaluation = evaluationOf(call)
    const { data, user, query } = call
    if (!mayReply(evaluation, call)) fail('没有权限')
    // Reply ids are counted over all evaluations, because editReply finds a reply by its id alone.
    // The 0 makes the first reply number 1.
    const ids = data.evaluations.flatMap(({ replies }) => replies.map(({ id }) => id))
    evaluation.replies.push({ id: Math.max(0, ...ids) + 1, userId: user.userId, content: query.text('content') })
  })

  signedIn('POST /vorti/evaluateReply/editReply', (call): void => {
    // The search covers only evaluations that the caller may reply to, so a reply out of his reach
    // is reported as not existing.
    const replies = call.data.evaluations.filter((one) => mayReply(one, call)).flatMap((one) => one.replies)
    const reply = replies.find(({ id }) => id === call.query.number('id')) ?? fail('回复不存在')
    reply.content = call.query.text('content')
  })

  signedIn('POST /vorti/clubEvaluate/updateLikeStatus', (call): void => {
    const { user, now } = call
    const evaluation = evaluationOf(call)
    const others = evaluation.likes.filter(({ userId }) => userId !== user.userId)
    // The call is a switch. If taking out the user's own like shortens the list, he had liked it
    // and the like goes: three likes with his among them leave two. Otherwise a new unread like is
    // added, which keeps it to one for each user.
    const isLiked = others.length < evaluation.likes.length
    evaluation.likes = isLiked ? others : [...others, { userId: user.userId, time: now, isRead: false }]
  })
}

/**
 * Ends the call when the id is unknown, so callers need no check of their own.
 */
const evaluationOf = ({ data, query }: Call) =>
  data.evaluations.find(({ id }) => id === query.number('evaluateId')) ?? fail('评价不存在')

const ownEvaluations = ({ data, user }: SignedInCall) => data.evaluations.filter(({ userId }) => userId === user.userId)

/**
 * Sorts a copy, which leaves the stored order alone. Paging comes last, so the total covers
 * everything found.
 */
function latest(call: Call, isWanted: (evaluation: Evaluation) => boolean): EvaluatePage {
  const found = call.data.evaluations.filter(isWanted).toSorted((a, b) => b.time - a.time)
  return pageOf(
    found.map((one) => evaluationRecord(one, call)),
    call.query,
  )
}

/** The likes that the user's evaluations got, seen or not. */
function likes(call: SignedInCall, isRead: boolean) {
  // Each like is paired with its evaluation, since the message needs both and a like does not know
  // where it belongs. The flag must match exactly, so the unread and the read list share no entry.
  const found = ownEvaluations(call)
    .flatMap((evaluation) => evaluation.likes.map((like) => ({ evaluation, like })))
    .filter(({ like }) => like.isRead === isRead)
    .toSorted((a, b) => b.like.time - a.like.time)
  return pageOf(
    found.map(({ evaluation, like }): EvaluateLikeMessage => {
      // The user who gave the like may not be found; the message then has an empty name and
      // picture.
      const fan = userWith(like.userId, call.data)
      // The pictures are one text with commas between them, and the message shows the first.
      const { clubName = '', content, pics = '' } = evaluationRecord(evaluation, call)
      return {
        evaluateId: evaluation.id,
        avatar: fan?.avatar ?? '',
        nickName: fan?.nickName ?? '',
        sex: fan?.sex,
        clubName,
        content,
        createTime: dateTimeText(like.time),
        firstPic: pics.split(',')[0],
      }
    }),
    call.query,
    15,
  )
}
