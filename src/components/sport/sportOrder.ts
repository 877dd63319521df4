import { type Id, isSame } from '@/common/request'

/** The first places of the row are fixed: "全部", and the sport behind it. */
const FIXED = 2

/** The row once a sport was tapped: it stands right behind the fixed ones. */
export function bringForward<Sport extends { id: Id }>(sports: Sport[], id: Id) {
  const movable = sports.slice(FIXED)
  const chosen = movable.filter((sport) => isSame(sport.id, id))
  return [...sports.slice(0, FIXED), ...chosen, ...movable.filter((sport) => !chosen.includes(sport))]
}
