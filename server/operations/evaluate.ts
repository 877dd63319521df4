import type { EvaluatePage } from '@/api/evaluate'
import { fail, type Operations, pageOf } from '../call'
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

  signedIn('POST /vorti/clubEvaluate/updateLikeStatus', ({ data, query, user, now }): void => {
    const evaluation = data.evaluations.find(({ id }) => id === query.number('evaluateId')) ?? fail('评价不存在')
    const others = evaluation.likes.filter(({ userId }) => userId !== user.userId)
    const isLiked = others.length < evaluation.likes.length
    evaluation.likes = isLiked ? others : [...others, { userId: user.userId, time: now, isRead: false }]
  })
}
