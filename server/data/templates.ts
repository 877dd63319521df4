/*
 * Builds a starting list of templates from activities that are already over, the main user's
 * before those of the others.
 */
import type { Activity } from './activities'

/** An activity that somebody keeps as a template, with its name. */
interface Template {
  templateId: number
  activityId: number
  templateName: string
  userId: number
}

const MAIN_USER = 7
const NAMES = ['工作日晚场模版', '周末下午局', '', '新手友好场']
const OTHERS: [userId: number, templateName: string][] = [
  [1, '飞羽周二固定场'],
  [6, '篮球全场五对五'],
  [8, '飞盘体验课'],
  [12, '双打小班'],
]

/** Some of the main user's own, and some of others. */
export function createTemplates(activities: Activity[], now: number): Template[] {
  const past = activities.filter(({ end }) => end < now)
  // Names go by position, so a fifth past activity finds none and is cut off.
  const own = past.filter(({ publisherId }) => publisherId === MAIN_USER).slice(0, NAMES.length)
  const others = OTHERS.flatMap(([userId, templateName]) => {
    // The first match is enough; a user without a past activity gets no template.
    const activity = past.find(({ publisherId }) => publisherId === userId)
    return activity ? [{ activity, userId, templateName }] : []
  })
  // Numbered after joining: with two own templates, the first of the others gets id 3.
  return [
    ...own.map((activity, index) => ({ activity, userId: MAIN_USER, templateName: NAMES[index]! })),
    ...others,
  ].map(({ activity, ...template }, index) => ({ templateId: index + 1, activityId: activity.activityId, ...template }))
}
