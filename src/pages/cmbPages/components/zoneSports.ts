import { ref, shallowRef, watch } from 'vue'
import { getCmbStadiumSport } from '@/api/cmb'
import { getCustomization, type SportEntry } from '@/api/common'
import { type Id, listOf } from '@/common/request'
import { bringForward, RECOMMENDED } from '@/components/sport/sportOrder'
import { onLoad } from '@/host'
import { useRecord } from '@/libs/record'

export async function fetchVenueSports() {
  const reply = await getCmbStadiumSport()
  return reply && listOf(reply)
}

export const fetchActivitySports = async () => (await getCustomization())?.openingList ?? null

/**
 * The sports above a list of the zone: "推荐", then the chosen one, so that it is always in sight.
 * @param chosen The sport that the page was opened with.
 */
export function useZoneSports(load: () => Promise<SportEntry[] | null>, chosen?: string) {
  const currentSportId = ref<Id>(Number(chosen) || RECOMMENDED.id)
  const sportList = shallowRef<SportEntry[]>([])
  const { record, failure, reload } = useRecord(load)

  function arrange(sports: SportEntry[]) {
    sportList.value = bringForward(sports, currentSportId.value, 1)
  }

  function setSport(id: Id) {
    currentSportId.value = id
    arrange(sportList.value)
  }

  watch(record, (sports) => arrange([RECOMMENDED, ...sports!]))
  onLoad(reload)

  return { currentSportId, sportList, failure, reload, setSport }
}

export type ZoneSports = ReturnType<typeof useZoneSports>
