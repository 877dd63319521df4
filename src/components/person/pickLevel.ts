import type { Id } from '@/common/request'
import { usePick } from '@/components/form/pick'
import { NAMED_LEVELS, NUMERIC_LEVELS, hasNamedLevels, leaverToText } from '@/libs/sportLevel'

interface Choice {
  sportId?: Id
  /** Where it starts. */
  level?: number | null
  /** The lowest number on offer. */
  lowest?: number
}

/** Lets the user pick a level of a sport: one of the four names, or a number. Answers nothing when he leaves. */
export function useLevelPick() {
  const pick = usePick()

  return ({ sportId, level, lowest = 0.5 }: Choice) => {
    const isNamed = hasNamedLevels(sportId)
    const levels = isNamed ? NAMED_LEVELS.map(({ value }) => value) : NUMERIC_LEVELS.filter((value) => value >= lowest)
    return pick(levels, {
      title: '级别',
      name: (one) => leaverToText(one, sportId),
      isCurrent: (one) => one === Number(level),
    })
  }
}
