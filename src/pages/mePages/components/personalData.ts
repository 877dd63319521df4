import { unEvaluateActList, userWillStartActivityList } from '@/api/activity'
import { getLastUseClubInfo } from '@/api/club'
import { getCoachAudit } from '@/api/coach'
import type { ActivityCard } from '@/api/common'
import { getUserPlatMemberInfo, type PlatMemberInfo } from '@/api/platMember'
import { queryOrderCount } from '@/api/tickets'
import { getUserActInfo } from '@/api/user'
import { getToken } from '@/common/auth'
import { events } from '@/common/events'
import { onLaunched } from '@/common/launched'
import type { ListReply } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useRecommended } from '@/components/activity/useRecommended'
import { usePagedList } from '@/libs/pagedList'
import { useRecord } from '@/libs/record'
import { getStorage, setStorage, type Stored } from '@/platform/storage'
import { useCmbStore } from '@/store/modules/cmb'
import { useUserStore } from '@/store/modules/user'

declare module '@/platform/storage' {
  interface Stored {
    /** The blocks of the "me" tab that not everybody has, as they came last. */
    lastEquity: PlatMemberInfo
    lastLivingActivities: ListReply<ActivityCard>
  }
}

/** Stands as it did at the last visit until its answer comes: nothing below it moves away under the finger. */
function useLastKnown<Key extends 'lastEquity' | 'lastLivingActivities'>(
  key: Key,
  load: () => Promise<Stored[Key] | null>,
) {
  const block = useRecord(async () => {
    const reply = await load()
    if (reply) setStorage(key, reply)
    return reply
  })
  // Whose session has ended finds it again; a visitor sees nothing of it.
  if (getToken()) {
    block.record.value = getStorage(key)
    // Only the start may find out that his session has ended.
    void onLaunched.then(() => {
      if (!getToken()) block.record.value = undefined
    })
  }
  return block
}

/** What the "me" tab shows of the user. Each block loads for itself, and knows whether its own answer came. */
export function usePersonalData() {
  const user = useUserStore()
  const blocks = {
    user: useRecord(() => user._getuserinfo()),
    bank: useRecord(() => useCmbStore().getCmbUserInfo()),
    figures: useRecord(getUserActInfo),
    coach: useRecord(getCoachAudit),
    lastClub: useRecord(() => getLastUseClubInfo({ clubId: getStorage('useLastClubId') || 0 })),
    // Asking the phone would take longer than the distances are worth.
    livingActivities: useLastKnown('lastLivingActivities', () => userWillStartActivityList(currentPosition())),
    equity: useLastKnown('lastEquity', getUserPlatMemberInfo),
  }
  const orderCount = useRecord(queryOrderCount)
  const unEvaluated = usePagedList({ load: unEvaluateActList, keyOf: ({ activityId }) => activityId })
  const { recommended, activities: recommendedActivities } = useRecommended()

  function load() {
    for (const { reload } of Object.values(blocks)) void reload()
    void unEvaluated.restart()
    void recommended.restart()
  }

  events.on('me_page-getUnEvaluateActList', unEvaluated.restart)
  events.on('me_page-getUserPlatMemberInfo', blocks.equity.reload)

  return { ...blocks, orderCount, unEvaluated, recommended, recommendedActivities, load }
}
