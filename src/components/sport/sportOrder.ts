import type { SportEntry } from '@/api/common'
import { type Id, isSame } from '@/common/request'

/** Stands before the sports: all of them, the best first. */
export const RECOMMENDED: SportEntry = { id: 0, sportName: '推荐', emojiPic: 'sport_ic_tuijian.png' }

/**
 * The row once a sport was tapped: it stands right behind the fixed ones.
 * @param fixed How many keep their places: "全部" and the sport behind it, unless it says otherwise.
 */
export function bringForward<Sport extends { id: Id }>(sports: Sport[], id: Id, fixed = 2) {
  const movable = sports.slice(fixed)
  const chosen = movable.filter((sport) => isSame(sport.id, id))
  return [...sports.slice(0, fixed), ...chosen, ...movable.filter((sport) => !chosen.includes(sport))]
}
