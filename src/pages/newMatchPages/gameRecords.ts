import { shallowRef, watch } from 'vue'
import { usePagedList, withPlaces } from '@/libs/pagedList'
import type { fetchUserSchedules, UserScheduleQuery } from './service'

/** From one day to another; "" while none is chosen. */
export interface Period {
  startDate: string
  endDate: string
}

/** A rate below 1 is a part of 1, any other a percentage. */
export const winRateNumber = (rate = 0) => Math.round(rate < 1 ? 100 * rate : rate)

/** Only a period with both ends filters the games. */
export const periodQuery = ({ startDate, endDate }: Period): Partial<UserScheduleQuery> =>
  startDate && endDate
    ? { dateFilter: 'CUSTOM', startTime: `${startDate} 00:00:00`, endTime: `${endDate} 23:59:59` }
    : {}

type Question = Omit<UserScheduleQuery, 'pageNo' | 'pageSize'>

/** The games that somebody played or refereed, of all time or of a period. */
export function useGameRecords(
  fetchGames: typeof fetchUserSchedules,
  question: () => Pick<Question, 'frontUserId' | 'matchType'>,
) {
  const period = shallowRef<Period>({ startDate: '', endDate: '' })

  const games = usePagedList({
    async load(paging, asked: Question) {
      // Whose games would that be?
      if (!asked.frontUserId) return null
      const reply = await fetchGames({ ...asked, ...paging })
      return reply && { ...withPlaces(paging, reply), rest: reply.statistics }
    },
    question: (): Question => ({ ...question(), ...periodQuery(period.value) }),
    keyOf: ({ matchScheduleId, place }) => matchScheduleId ?? `without an id: ${place}`,
  })
  watch([question, period], games.restart, { immediate: true })
  return { games, period }
}
