import { reactive, ref, shallowRef } from 'vue'
import { unEvaluateActList, userWillStartActivityList } from '@/api/activity'
import { getLastUseClubInfo, type LastClubCard } from '@/api/club'
import { type CoachShowInfo, getCoachAudit } from '@/api/coach'
import type { ActivityCard } from '@/api/common'
import { getUserPlatMemberInfo, type PlatMemberInfo } from '@/api/platMember'
import { queryOrderCount } from '@/api/tickets'
import { getUserActInfo, type UserActInfo } from '@/api/user'
import { getToken } from '@/common/auth'
import { events } from '@/common/events'
import { listOf, valueFrom } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useRecommended } from '@/components/activity/useRecommended'
import { usePagedList } from '@/libs/pagedList'
import { replyOf } from '@/libs/request'
import { getStorage } from '@/platform/storage'
import { useCmbStore } from '@/store/modules/cmb'
import { useUserStore } from '@/store/modules/user'

/** What the "me" tab shows of the user. Each block loads for itself; one without an answer stays as it was. */
export function usePersonalData() {
  const user = useUserStore()
  const userActInfo = shallowRef<Partial<UserActInfo>>({})
  const coachShowInfo = shallowRef<CoachShowInfo>({})
  const newUserEquityInfo = shallowRef<Partial<PlatMemberInfo>>({})
  const userLivingActList = shallowRef<ActivityCard[]>([])
  const myClubList = reactive({ list: [] as LastClubCard[], isLoading: false })
  const ticketOrderNum = ref(0)
  /** Some request brought nothing, though somebody is signed in. */
  const isIncomplete = ref(false)

  const unEvaluated = usePagedList({ load: unEvaluateActList, keyOf: ({ activityId }) => activityId })
  const { recommended, activities: recommendActList } = useRecommended()

  function load() {
    isIncomplete.value = false
    void user._getuserinfo()
    void take(getCoachAudit(), (info) => (coachShowInfo.value = info))
    void getLastClub()
    refresh()
    void getNewUserEquity()
    void replyOf(useCmbStore().getCmbUserInfo())
    void unEvaluated.restart()
    void recommended.restart()
  }

  /** What he changes on other pages. */
  function refresh() {
    void take(getUserActInfo(), (info) => (userActInfo.value = info))
    // Asking the phone would take longer than the distances are worth.
    void take(userWillStartActivityList(currentPosition()), (list) => (userLivingActList.value = listOf(list)))
  }

  async function take<Reply>(request: Promise<Reply | null>, use: (reply: Reply) => void) {
    const reply = await replyOf(request)
    if (reply !== null) use(reply)
    else if (getToken()) isIncomplete.value = true
  }

  async function getLastClub() {
    myClubList.isLoading = true
    await take(getLastUseClubInfo({ clubId: getStorage('useLastClubId') || 0 }), (club) => {
      myClubList.list = Object.keys(club).length ? [club] : []
    })
    myClubList.isLoading = false
  }

  const getNewUserEquity = () => take(getUserPlatMemberInfo(), (info) => (newUserEquityInfo.value = info))
  const getTicketOrderNum = () => take(queryOrderCount(), (count) => (ticketOrderNum.value = valueFrom(count) ?? 0))

  events.on('me_page-getUnEvaluateActList', unEvaluated.restart)
  events.on('me_page-getUserPlatMemberInfo', getNewUserEquity)

  return {
    userActInfo,
    coachShowInfo,
    newUserEquityInfo,
    userLivingActList,
    myClubList,
    ticketOrderNum,
    unEvaluated,
    recommendActList,
    isRecommending: recommended.isLoading,
    isIncomplete,
    load,
    refresh,
    getTicketOrderNum,
  }
}
