import { computed, ref, shallowRef } from 'vue'
import { type CodeEntry, valueToText } from '@/common/enums'
import type { Id } from '@/common/request'
import { currentSportId } from '@/common/searchScope'
import { onLoad } from '@/host'

/** One card of the format choice. Picture paths lie under `static_url`. */
export interface MatchFormatEntry {
  matchName: string
  matchType: number
  subType: number
  dec: string
  className: string
  arrowUrl: string
  bgUrl: string
}

/** What a sport offers: a format, perhaps under a name and a description of its own. */
type Offer = Pick<MatchFormatEntry, 'matchType'> & Partial<MatchFormatEntry>

const matchTypeList: MatchFormatEntry[] = [
  {
    matchName: '八人转',
    matchType: 1,
    subType: 1,
    dec: ' 根据报名人数分成多个组（人少也可以一组），各组互不影响，每组4~8人都可以，每人跟组内其他人各搭档一次，按胜场数排名。',
    className: 'yellow-style',
    arrowUrl: 'match/to-details.png',
    bgUrl: 'match/br-bg.png',
  },
  {
    matchName: '循环淘汰赛',
    matchType: 2,
    subType: 2,
    dec: '',
    className: 'green-style',
    arrowUrl: 'match02/to-details.png',
    bgUrl: 'match02/br-bg.png',
  },
]

const TYPE_NAMES: CodeEntry[] = [
  { name: '八人转', value: 1 },
  { name: '通用赛制', value: 2 },
]

const KNOCKOUT: Offer = {
  matchType: 2,
  dec: '多人（最大支持20人）一队，分成多个组，先进行组内循环，晋级队伍再进行淘汰赛',
}

const sportMatchConfigList: Record<string, Offer[]> = {
  1: [
    { matchType: 1 },
    {
      matchType: 2,
      matchName: '五羽伦比-循环淘汰',
      dec: '5人（可酌情增减）一队，分成多个组，先进行组内循环，晋级队伍再进行淘汰赛',
    },
  ],
  2: [KNOCKOUT],
  3: [
    {
      matchType: 2,
      matchName: '积分晋级赛',
      dec: '分组后进行循环比赛，每个队伍均会轮流与本组其他队伍进行比赛，最终根据胜场得分排名晋级，并开始淘汰赛',
    },
  ],
  7: [KNOCKOUT],
  11: [KNOCKOUT],
  13: [KNOCKOUT],
  21: [KNOCKOUT],
  27: [KNOCKOUT],
}

/** The formats that a sport offers, in their order; none for most sports. */
export function matchFormatsOf(sport: Id): MatchFormatEntry[] {
  return (sportMatchConfigList[sport] ?? []).map((offer) => ({
    ...matchTypeList.find(({ matchType }) => matchType === offer.matchType)!,
    ...offer,
  }))
}

/** "" for a type that does not exist. */
export function matchTypeToTxt(type: unknown) {
  return valueToText(TYPE_NAMES, type) ?? ''
}

/** Whether a page deals with a match or with a plain activity, and the formats of the current sport. */
export function useMatchType() {
  /** As it stood in the address; "" when the page publishes no match. */
  const matchType = ref('')
  const curSportMatchList = shallowRef<MatchFormatEntry[]>([])

  onLoad(({ matchType: type = '' }) => {
    matchType.value = ['null', 'undefined'].includes(type) ? '' : type
  })

  return {
    matchType,
    isMatchType: computed(() => matchType.value !== ''),
    /** The noun from which the publish form makes its labels. */
    pubTypeText: computed(() => (matchType.value ? '比赛' : '活动')),
    curSportMatchList,
    getCurSportMatchList() {
      curSportMatchList.value = matchFormatsOf(currentSportId())
    },
    matchTypeToTxt,
  }
}
