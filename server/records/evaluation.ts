/*
 * Turns a stored evaluation into the record that a caller sees, joined with its author, club and
 * activity, and decides who may answer it. An author, club or activity that isn't found leaves its
 * fields empty or undefined. `canEdit` comes from `mayReply`, so it is the same for all replies to
 * one evaluation, whoever wrote them.
 */
import type { ClubEvaluate, EvaluateReply } from '@/api/evaluate'
import { EVALUATED } from '@/common/enums'
import { activityWith, clubWith, userWith } from '../access'
import type { Call } from '../call'
import { activityTime } from '../data/activities'
import { managesClub } from '../data/clubs'
import type { Evaluation } from '../data/evaluations'
import { dateTimeText } from '../time'

/** The managers of the club, or the coach himself. */
export function mayReply({ clubId, coachId }: Evaluation, { data, user }: Call) {
  const coach = data.coaches.find(({ id }) => id === coachId)
  // The test for `undefined` matters: without a coach and without a signed-in user both ids would
  // be undefined, and therefore equal.
  return managesClub(clubWith(clubId, data), user?.userId) || (coach !== undefined && coach.userId === user?.userId)
}

export function evaluationRecord(evaluation: Evaluation, call: Call): ClubEvaluate {
  const { data, user } = call
  const { id, clubId, activityId, likes, replies, time, content, pics } = evaluation
  const { mainScore, serviceScore, environmentScore, experienceScore } = evaluation
  const author = userWith(evaluation.userId, data)
  const club = clubWith(clubId, data)
  const activity = activityWith(activityId, data)
  // An `activityId` alone makes it an evaluation of the activity, even if a `clubId` is there as
  // well.
  return {
    id,
    content,
    pics,
    mainScore,
    serviceScore,
    environmentScore,
    experienceScore,
    evaluateType: activityId ? EVALUATED.activity : EVALUATED.club,
    activityId: activityId ?? undefined,
    clubId: clubId ?? undefined,
    createTime: dateTimeText(time),
    upNum: likes.length,
    currUserIsLike: likes.some(({ userId }) => userId === user?.userId) ? 1 : 0,
    nickName: author?.nickName ?? '',
    avatar: author?.avatar ?? '',
    clubName: club?.clubName,
    clubAvatar: club?.clubAvatar,
    activityTitle: activity?.settings.activityTitle,
    activityAvatar: activity?.settings.activityAvatar,
    activityTime: activity && activityTime(activity),
    replyList: replies.map((reply): EvaluateReply => ({
      id: reply.id,
      content: reply.content,
      canEdit: mayReply(evaluation, call),
    })),
  }
}
