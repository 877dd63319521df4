import { type Ref, computed, ref } from 'vue'
import { getCustomization as loadSports } from '@/api/common'
import { type CodeEntry, SPORT, valueToText } from '@/common/enums'
import type { Id } from '@/common/request'
import { currentSportId } from '@/common/searchScope'
import { onLoad } from '@/host'
import { replyOf } from './request'

type Level = number | string | null | undefined

/** The level bounds that a record, such as an activity group, sets for each sex. */
export interface LevelBounds {
  maleLevelLower?: Level
  maleLevelUpper?: Level
  femaleLevelLower?: Level
  femaleLevelUpper?: Level
}

/** The sports with numeric levels; all others have named ones. */
const NUMERIC_SPORTS = [SPORT.badminton, SPORT.frisbee, SPORT.tennis]
export const NAMED_LEVELS: CodeEntry[] = [
  { name: '萌新', value: 1 },
  { name: '娱乐', value: 2 },
  { name: '进阶', value: 3 },
  { name: '专业', value: 4 },
]
/** 0.5 to 9 in steps of 0.5. */
export const NUMERIC_LEVELS = Array.from({ length: 18 }, (_, index) => (index + 1) / 2)

/** The sport's id when its levels are numeric, else -1. */
export function sportLevelType(sport?: Id | null) {
  return NUMERIC_SPORTS.find((id) => id === Number(sport)) ?? -1
}

export const hasNamedLevels = (sport?: Id | null) => sportLevelType(sport) === -1

/** A level as its text: "L3.5" or "进阶"; "" without one. */
export function leaverToText(level: Level, sport?: Id | null) {
  if (!level) return ''
  return hasNamedLevels(sport) ? (valueToText(NAMED_LEVELS, level) ?? '专业') : `L${level}`
}

/** The position of a level in a picker of the named levels. */
export function onceDefault(level?: Level) {
  return Math.max(0, namedPosition(level || 1))
}

/** The positions of two bounds in the sport's range picker; those outside its columns are left to the picker. */
export function beLeaverDefault(bounds: readonly Level[], sport: Id) {
  if (!hasNamedLevels(sport)) return bounds.map((bound) => NUMERIC_LEVELS.indexOf(Number(bound)))
  const positions = bounds.map(namedPosition)
  return positions.includes(-1) ? [1, 4] : positions
}

/** The same for the bounds that a record sets for one sex. */
export function leaver_default(sex: unknown, record: LevelBounds | null | undefined, sport: Id) {
  if (record) return beLeaverDefault(boundsOf(record, sex === 'man'), sport)
  return hasNamedLevels(sport) ? [1, 4] : [1, 8]
}

export const LEVEL_FIT = { below: 1, within: 2, above: 3 }

/** Where a user's level lies in the bounds for his or her sex. */
export function fairlyLevel(record: LevelBounds, level: Level, isMale: unknown) {
  const [lower, upper] = boundsOf(record, isMale).map((bound) => Number(bound ?? NaN)) as [number, number]
  if (Number(level) < lower) return LEVEL_FIT.below
  return Number(level) > upper ? LEVEL_FIT.above : LEVEL_FIT.within
}

function namedPosition(level: Level) {
  return NAMED_LEVELS.findIndex(({ value }) => value === Number(level))
}

function boundsOf(record: LevelBounds, isMale: unknown) {
  return isMale ? [record.maleLevelLower, record.maleLevelUpper] : [record.femaleLevelLower, record.femaleLevelUpper]
}

/** The level rules of one sport: for a component with a sport of its own. Without one, texts use the named levels. */
export function useLevelRules(sportId: Readonly<Ref<Id | undefined>>) {
  const sportOrCurrent = () => sportId.value || currentSportId()
  const isChineseLevel = computed(() => hasNamedLevels(sportOrCurrent()))
  return {
    isChineseLevel,
    levelList: computed(() => (isChineseLevel.value ? NAMED_LEVELS : NUMERIC_LEVELS)),
    /** The columns of the range pickers, named and numeric, and the single numeric column. */
    leaverArrS: [NAMED_LEVELS, NAMED_LEVELS],
    leaver_list: [NUMERIC_LEVELS, NUMERIC_LEVELS],
    leaver_arr: NUMERIC_LEVELS,
    frisbeeLevel: NUMERIC_LEVELS,
    sportLevelType,
    leaverToText: (level: Level, sport: Id | null | undefined = sportId.value) => leaverToText(level, sport),
    onceDefault,
    beLeaverDefault: (bounds: readonly Level[]) => beLeaverDefault(bounds, sportOrCurrent()),
    leaver_default: (sex: unknown, record?: LevelBounds | null) => leaver_default(sex, record, sportOrCurrent()),
    fairlyLevel,
  }
}

/** What pages with sport levels share. A page that loads the sport list itself passes its own loader. */
export function useSportLevel(options: { getCustomization?: () => unknown } = {}) {
  const sportId = ref<Id>('')
  const sportList = ref<{ id: Id; sportName: string }[]>([])

  const getCustomization = options.getCustomization ?? fetchSports

  async function fetchSports() {
    const reply = await replyOf(loadSports())
    if (reply) sportList.value = reply.openingList ?? []
  }

  onLoad(() => {
    void getCustomization()
    sportId.value = currentSportId()
  })

  return {
    sportId,
    sportList,
    ...useLevelRules(sportId),
    getCustomization,
    /** The name of a sport; "" while the list has not arrived. */
    portToTxt: (sport: Id = currentSportId()) => valueToText(sportList.value, sport, 'id', 'sportName') ?? '',
  }
}
