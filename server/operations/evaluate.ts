import type { ClubEvaluate, EvaluatePage, getUnReplyCount } from '@/api/evaluate'
import { clubWith, managedClubOf } from '../access'
import { type Call, fail, type Operations, pageOf, type ReplyOf } from '../call'
import { managesClub } from '../data/clubs'
import type { Evaluation } from '../data/evaluations'
import { evaluationRecord } from '../records/evaluation'

/** What users say about clubs and activities. */
export function registerEvaluate({ open, signedIn }: Operations) {
  open('GET /vorti/clubEvaluate/clubEvaluateList', (call): EvaluatePage => {
    const found = call.data.evaluations.filter(({ clubId }) => clubId === call.query.number('clubId'))
    return pageOf(
      found.toSorted((a, b) => b.time - a.time).map((one) => evaluationRecord(one, call)),
      call.query,
    )
  })

  signedIn('GET /vorti/clubEvaluate/unReplyCount', (call): ReplyOf<typeof getUnReplyCount> => {
    const { id } = managedClubOf(call)
    const waiting = call.data.evaluations.filter(({ clubId, replies }) => clubId === id && !replies.length)
    return { unReplyCount: waiting.length }
  })

  open('GET /vorti/clubEvaluate/evaluateDetail', (call): ClubEvaluate => evaluationRecord(evaluationOf(call), call))

  signedIn('POST /vorti/clubEvaluate/deleteClubEvaluate', (call): void => {
    const evaluation = evaluationOf(call)
    if (evaluation.userId !== call.user.userId) fail('没有权限')
    call.data.evaluations.splice(call.data.evaluations.indexOf(evaluation), 1)
  })

  signedIn('POST /vorti/evaluateReply/createReply', (call): void => {
    const evaluation = evaluationOf(call)
    const { user, query } = call
    if (!mayReply(evaluation, call)) fail('没有权限')
    evaluation.replies.push({ id: evaluation.id * 10, userId: user.userId, content: query.text('content') })
  })

  signedIn('POST /vorti/evaluateReply/editReply', (call): void => {
    const replies = call.data.evaluations.filter((one) => mayReply(one, call)).flatMap((one) => one.replies)
    const reply = replies.find(({ id }) => id === call.query.number('id')) ?? fail('回复不存在')
    reply.content = call.query.text('content')
  })

  signedIn('POST /vorti/clubEvaluate/updateLikeStatus', (call): void => {
    const { user, now } = call
    const evaluation = evaluationOf(call)
    const others = evaluation.likes.filter(({ userId }) => userId !== user.userId)
    const isLiked = others.length < evaluation.likes.length
    evaluation.likes = isLiked ? others : [...others, { userId: user.userId, time: now, isRead: false }]
  })
}

const evaluationOf = ({ data, query }: Call) =>
  data.evaluations.find(({ id }) => id === query.number('evaluateId')) ?? fail('评价不存在')

const mayReply = ({ clubId }: Evaluation, { data, user }: Call) => managesClub(clubWith(clubId, data), user?.userId)
