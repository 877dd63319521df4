import { computed, reactive, ref, watch } from 'vue'
import {
  type AttendanceEntry,
  type AttendanceRanking,
  attendanceList,
  club_detail,
  getClubDiscountInfo,
  type SettlementPeriod,
} from '@/api/club'
import type { Id } from '@/common/request'
import { usePagedList } from '@/libs/pagedList'
import { useRecord } from '@/libs/record'

export type RankingFilter = {
  /** How long the time is that counts; "" where the club has set none. */
  activeTimeRadio: Id
  /** The ids of the sports, in the order of choosing, joined by ",". */
  actSportArr: string
}

interface Row extends AttendanceEntry {
  place: number
}

interface Rest {
  currMember: AttendanceRanking['currMember']
  /** What the ranking answers. */
  asked: RankingFilter & { queryPeriod: number }
}

const ON_PODIUM = 3

/** The members of a club by how often they came, in the period by which the club counts at first. */
export function useRanking(clubId: Id, sportId?: Id) {
  /** 1 this period, 0 the one before. */
  const queryPeriod = ref(1)
  const filter = ref<RankingFilter>({ activeTimeRadio: '', actSportArr: String(sportId ?? '') })

  const club = useRecord(async () => {
    const [details, config] = await Promise.all([club_detail({ clubId }), getClubDiscountInfo({ clubId })])
    return details && config && { details, period: config.period }
  })

  const ranking = usePagedList({
    pageSize: 20,
    keyOf: ({ place }: Row) => place,
    question: () => ({ ...filter.value, queryPeriod: queryPeriod.value }),
    async load({ pageNo, pageSize }, asked) {
      const reply = await attendanceList({
        clubId,
        pageNo,
        pageSize,
        period: asked.queryPeriod,
        periodDimension: asked.activeTimeRadio as SettlementPeriod,
        sportIds: asked.actSportArr,
      })
      if (!reply) return null
      // The pages leave out the first three, but count them.
      const { records = [], total } = reply.list
      const podium = pageNo === 1 ? (reply.topThreeList ?? []) : []
      const first = (pageNo - 1) * pageSize + (podium.length ? 0 : ON_PODIUM)
      const rest: Rest = { currMember: reply.currMember, asked }
      return {
        rest,
        total,
        records: [...podium, ...records].map((row, index): Row => ({ ...row, place: first + index })),
      }
    },
  })

  watch(
    club.record,
    (record) => {
      const { period, details } = record!
      filter.value = {
        activeTimeRadio: period ?? '',
        actSportArr: filter.value.actSportArr || String(details.sportList?.[0]?.sportId ?? ''),
      }
      void ranking.restart()
      watch([queryPeriod, filter], ranking.restart)
    },
    { once: true },
  )

  return {
    club,
    ranking,
    topThreeList: computed(() => ranking.list.value.slice(0, ON_PODIUM)),
    userList: computed(() => ranking.list.value.slice(ON_PODIUM)),
    choice: reactive({ queryPeriod, filter }),
  }
}
