/*
 * Makes the evaluations that the data starts with, and works out average scores. Three sources
 * feed one list: members on their clubs, participants on their coaches, and the main user on what
 * he joined some weeks ago. Each source passes what it knows to a shared helper that fills in the
 * rest, and ids are given once the list is complete.
 */
import { asset } from '../assets'
import { pick } from '../pick'
import { DAY, HOUR } from '../time'
import type { Activity } from './activities'
import type { Club } from './clubs'
import { ownEntry } from './entries'
import { MAIN_USER } from './users'

export interface Evaluation {
  id: number
  userId: number
  clubId: number | null
  /** Of an activity, else of the club itself. */
  activityId: number | null
  coachId?: number
  mainScore: number
  serviceScore: number
  environmentScore: number
  experienceScore: number
  content: string
  /** Joined by ",". */
  pics: string
  time: number
  /** Who likes it, and whose likes its author has not seen yet. */
  likes: { userId: number; time: number; isRead: boolean }[]
  replies: { id: number; userId: number; content: string }[]
}

const TEXTS = [
  '组织得很用心，分组水平接近，打得很过瘾。',
  '场地灯光好，球也新，下次还来。',
  '第一次参加就有人带着打，氛围特别好。',
  '主理人很负责，提前到场布置，还准备了水。',
  '人稍微多了一点，轮换等了两局，其他都满意。',
  '对新手友好，教练顺手纠正了握拍，很受用。',
  '准时开场准时结束，节奏舒服。',
  '停车有点难找，建议坐地铁来。',
]

/** How many evaluations each club has: ratings show from the eleventh on. */
const COUNTS: Record<number, number> = { 1: 128, 2: 11, 3: 10, 4: 36, 5: 24, 7: 15, 8: 3 }

export function createEvaluations(clubs: Club[], activities: Activity[], now: number): Evaluation[] {
  const past = activities.filter(({ end }) => end < now)
  const ofClubs = clubs.flatMap((club) => {
    // May be empty: index % 0 is then NaN, the lookup finds nothing, and the evaluation falls back
    // to null, so it is of the club itself.
    const held = past.filter(({ settings }) => settings.clubId === club.id)
    const authors = club.members.filter(({ userId }) => userId !== MAIN_USER)
    return Array.from({ length: COUNTS[club.id] ?? 0 }, (_, index) => {
      const time = now - (index + 1) * 1.7 * DAY
      return written(index, {
        userId: pick(authors, index).userId,
        clubId: club.id,
        activityId: index % 3 === 0 ? null : (held[index % held.length]?.activityId ?? null),
        content: pick(TEXTS, index + club.id),
        pics: index % 4 === 0 ? asset(`cover/photo-${index % 6}.jpg`) : '',
        time,
        likes: likesOf(authors, (index * 5) % 9, time),
        replies: index % 2 ? [] : [{ id: 0, userId: club.ownerId, content: '谢谢支持，下次见！' }],
      })
    })
  })
  const ofCoaches = past.flatMap((training) => {
    const { coachId } = training.settings
    // Trainings alone have a coach to rate. The clubId is not passed on, so it stays null even
    // where a club held the training.
    if (!coachId) return []
    // One of them has not found the time yet.
    const authors = training.entries.filter(({ friend }) => !friend).slice(1)
    return authors.map(({ userId }, index) =>
      written(index, { userId, coachId, activityId: training.activityId, time: training.end + index * HOUR }),
    )
  })
  // Three weeks leave room for the evaluation a day after the end and its likes from the second
  // day on, all before now.
  const attended = past.filter((activity) => activity.end < now - 21 * DAY && ownEntry(activity, MAIN_USER))
  const ofMainUser = attended.map(({ activityId, settings, end, entries }, index) => {
    const fans = entries.filter(({ userId }) => userId !== MAIN_USER)
    // Likes of the first three are unread: with enough fans that makes 0 + 1 + 2 = 3 new ones.
    return written(index, {
      userId: MAIN_USER,
      clubId: settings.clubId,
      activityId,
      time: end + DAY,
      likes: likesOf(fans, index % 4, end + 2 * DAY, index > 2),
    })
  })
  return [...ofClubs, ...ofCoaches, ...ofMainUser].map((evaluation, index) => {
    const id = index + 1
    // Replies come with id 0 and get ten times their evaluation's id, 30 for evaluation 3. This is
    // unique only while a seeded evaluation has at most one reply.
    return { ...evaluation, id, replies: evaluation.replies.map((reply) => ({ ...reply, id: id * 10 })) }
  })
}

/**
 * What is known is spread last and wins over the defaults; the id of 0 holds only until the list
 * is numbered.
 */
function written(index: number, known: Partial<Evaluation> & Pick<Evaluation, 'userId' | 'time'>): Evaluation {
  const score = pick([5, 5, 4, 5, 4, 5, 5, 4], index)
  return {
    id: 0,
    clubId: null,
    activityId: null,
    mainScore: score,
    serviceScore: 5,
    environmentScore: score,
    experienceScore: 5,
    content: pick(TEXTS, index),
    pics: '',
    likes: [],
    replies: [],
    ...known,
  }
}

/** Each likes an evaluation once. */
function likesOf(fans: { userId: number }[], count: number, time: number, isRead = true): Evaluation['likes'] {
  const userIds = [...new Set(fans.map(({ userId }) => userId))].slice(0, count)
  return userIds.map((userId, index) => ({ userId, time: time + index * HOUR, isRead }))
}

export function scoreOf(evaluations: Evaluation[]) {
  const sum = evaluations.reduce((total, { mainScore }) => total + mainScore, 0)
  // Only mainScore counts, rounded to one decimal: 5, 5 and 4 give 140 / 3, rounded to 47, so 4.7.
  // Without evaluations it is 0, not NaN.
  return {
    evaluateCount: evaluations.length,
    avgEvaluateScore: evaluations.length ? Math.round((10 * sum) / evaluations.length) / 10 : 0,
  }
}
