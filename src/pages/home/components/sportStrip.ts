import { type Ref, computed, ref, shallowRef, watch } from 'vue'
import { type SportEntry, getCustomization as loadSports } from '@/api/common'
import { getVenueSports as loadVenueSports } from '@/api/venue'
import { getToken } from '@/common/auth'
import config from '@/common/config'
import { type Id, isSame, listOf } from '@/common/request'
import { chosenSportId, setCurrentSport } from '@/common/searchScope'
import { RECOMMENDED } from '@/components/sport/sportOrder'
import { useRecord } from '@/libs/record'
import type { ListName } from './listSettings'

const FOLLOWED: SportEntry = { id: -1, sportName: '关注', emojiPic: 'sport_ic_guanzhu.png' }

/** As they came last: each visit of a tab makes its strip anew. Their order is the user's own. */
const lastSports = new Map<typeof allSports, { token: ReturnType<typeof getToken>; sports: SportEntry[] }>()

/** The sports to choose from, the chosen one among the first. */
export function useSportStrip(listName: Readonly<Ref<ListName>>) {
  const isActivityTab = listName.value === 'activities'
  const currentSportId = ref<Id>(isActivityTab ? Number(chosenSportId()) : 0)
  const openingList = shallowRef<SportEntry[]>([])
  /** The sports alone. */
  const fixationSportList = shallowRef<SportEntry[]>([])
  let load = allSports
  const { record, failure, reload } = useRecord(async () => {
    const asked = load
    const token = getToken()
    const sports = await asked()
    if (sports) lastSports.set(asked, { token, sports })
    return sports
  })

  function fetchSports(from: typeof load) {
    load = from
    const last = lastSports.get(from)
    if (last?.token === getToken()) record.value ??= last?.sports
    return reload()
  }

  watch(record, (sports = []) => {
    fixationSportList.value = sports
    openingList.value = [RECOMMENDED, ...(isActivityTab ? [FOLLOWED] : []), ...sports]
    stupSportList()
  })

  /** Brings the chosen sport among those that the strip shows. */
  function stupSportList() {
    const chosen = openingList.value.find(({ id }) => isSame(id, currentSportId.value))
    if (!chosen || chosen === RECOMMENDED || chosen === FOLLOWED) return
    const others = openingList.value.filter((sport) => sport !== chosen)
    const index = listName.value === 'booking' ? 1 : 2
    openingList.value = [...others.slice(0, index), chosen, ...others.slice(index)]
  }

  function setSport(id: Id) {
    currentSportId.value = id
    // Other pages take the sport from here, and "关注" is none.
    if (isActivityTab) setCurrentSport(id === FOLLOWED.id ? '' : id)
    stupSportList()
  }

  return {
    currentSportId,
    openingList,
    fixationSportList,
    hasNoSports: computed(() => failure.value !== undefined && !record.value),
    getCustomization: () => fetchSports(allSports),
    getVenueSports: () => fetchSports(venueSports),
    /** Asks once more where they did not come. */
    retrySports: () => failure.value && reload(),
    setSport,
  }
}

async function allSports(): Promise<SportEntry[] | null> {
  const reply = await loadSports()
  return reply && (reply.openingList ?? [])
}

async function venueSports(): Promise<SportEntry[] | null> {
  const reply = await loadVenueSports()
  return (
    reply &&
    listOf(reply).map(({ code, name, emojiPic }) => ({
      id: code,
      sportName: name,
      emojiPic: emojiPic?.replaceAll(config.config_static, ''),
    }))
  )
}
