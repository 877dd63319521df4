/** A, B ... Z, AA, AB ... */
function letterAt(index: number): string {
  return (index < 26 ? '' : letterAt(Math.floor(index / 26) - 1)) + String.fromCharCode(65 + (index % 26))
}

/** Groups are called A组, B组 ..., teams A队, B队 ... until somebody names them. */
export type Kind = '组' | '队'

export const defaultName = (index: number, kind: Kind) => letterAt(index) + kind

/** What somebody named it; "" while it has the default name of its place. */
export const customName = (name: string, index: number, kind: Kind) => (name === defaultName(index, kind) ? '' : name)

/** As it is shown and saved: by its custom name, else by its place. */
export const shownName = (custom: string | undefined, index: number, kind: Kind) =>
  custom?.trim() || defaultName(index, kind)

/** The mean of the levels that are known, which may be texts: 4, or 3.8. Nobody has 0. */
export function averageLevel(people: { sportLevel?: number | string }[]) {
  const levels = people.flatMap(({ sportLevel }) => Number(sportLevel) || [])
  const sum = levels.reduce((total, level) => total + level, 0)
  return levels.length ? Number((sum / levels.length).toFixed(1)) : 0
}

/** "L3.5"; "" for a player without a level. */
export const levelText = (level?: number | string) => (level ? `L${level}` : '')
