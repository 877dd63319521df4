import { createEventHook } from '@vueuse/core'
import dayjs from 'dayjs'
import { computed, reactive, shallowRef } from 'vue'
import {
  type ActivityCurrUserData,
  type ActivityDetails,
  activity_details,
  getDetailCurrUserData,
} from '@/api/activity'
import type { OrganizerInfo } from '@/api/common'
import type { MatchDo } from '@/api/match'
import { getToken } from '@/common/auth'
import { ACTIVITY_ROLE, KIND, PAY_STATUS, PAYMENT, SPORT } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { type Failure, useLoad } from '@/host'
import type { PageHandle } from '@/libs/page'
import { outcomeOf } from '@/libs/request'
import { decryptPhone, splitList } from '@/libs/tool'
import { isAaSystem, isAthletics } from './activityKinds'
import { cancelMoment } from './cancelDeadline'
import { clubsManagingUntilMidnight } from './specialRecords'

const SENIOR_ROLES: unknown[] = [ACTIVITY_ROLE.owner, ACTIVITY_ROLE.administrator]
const MANAGING_ROLES = [...SENIOR_ROLES, ACTIVITY_ROLE.temporary]

/**
 * One activity and the viewer's standing in it. Blocks get the whole object as their prop `activity`: nobody
 * keeps copies, and only the functions here change it.
 */
export function activityDetails(id: Id, page: PageHandle) {
  /** Empty until the first load. */
  const details = shallowRef<Partial<ActivityDetails>>({})
  const currUserInfo = shallowRef<ActivityCurrUserData>({})
  const position = currentPosition()
  const fresh = createEventHook()
  const failure = shallowRef<Failure>()
  /** Why there is no record, where the platform has said so. */
  const reason = shallowRef<string>()
  let lastLoad = 0

  const isLoaded = computed(() => details.value.activityId !== undefined)
  const userRole = computed(() => currUserInfo.value.userRole ?? ACTIVITY_ROLE.none)
  const isCanManageAct = computed(() => Boolean(details.value.isPublisher) || MANAGING_ROLES.includes(userRole.value))

  /**
   * Loads both records. Without a reply the old ones stay, under a mask unless it is `quiet`; at first the page shows
   * its outline.
   */
  async function getactivity(how?: 'quiet') {
    const load = ++lastLoad
    failure.value = undefined
    const requests = [
      outcomeOf(activity_details({ activityId: id, ...position })),
      outcomeOf(getDetailCurrUserData({ activityId: id })),
    ] as const
    const replies = Promise.all(requests)
    const [activity, viewer] = (await (how === 'quiet' || !isLoaded.value ? replies : page.wait(replies)))!
    // A later load brings what this one missed.
    if (load !== lastLoad) return
    // Who has not signed in has no standing.
    failure.value = activity.failure ?? (getToken() ? viewer.failure : undefined)
    reason.value = activity.reason
    if (viewer.reply) currUserInfo.value = viewer.reply
    // Without his standing an organiser would find a stranger's page.
    if (!activity.reply || (failure.value === 'lost' && !isLoaded.value)) return
    details.value = { ...activity.reply, phone: decryptPhone(activity.reply.phone) }
    // To a page that is covered the next show brings it all again.
    if (page.isTop) void fresh.trigger()
  }

  const retry = useLoad({ failure, hasOld: () => isLoaded.value, again: getactivity })

  return reactive({
    id,
    details,
    currUserInfo,
    isLoaded,
    failure,
    reason,
    getactivity,
    retry,
    /** For features of the page that follow each fresh record. */
    onFresh: fresh.on,

    userRole,
    isCanManageAct,
    /** May also name temporary administrators. */
    isSeniorAdmin: computed(() => SENIOR_ROLES.includes(userRole.value)),

    matchDo: computed((): Partial<MatchDo> => details.value.matchDo ?? {}),
    organizerInfoDto: computed((): OrganizerInfo => details.value.organizerInfoDto ?? {}),
    detailImages: computed(() => splitList(details.value.activityPics)),
    /** The requests to pay the shares have gone out. */
    isSendPayNotify: computed(() => Boolean(details.value.isSendPayNotify)),
    isAaSystem: computed(() => isAaSystem(details.value)),
    isAthletics: computed(() => isAthletics(details.value)),
    isCatAndMouse: computed(() => isSame(details.value.sportId, SPORT.catAndMouse)),
    showTypeTxt: computed(() => (details.value.type === KIND.match ? '比赛' : '活动')),
    cancelApplyText: computed(() => {
      const { actStartTimeTamp, cancelApplyDeadline } = details.value
      return cancelMoment(actStartTimeTamp, cancelApplyDeadline)
    }),

    /** A few clubs keep their tools until the end of the day on which a prepaid activity ends. */
    canManageOverAct() {
      const { clubId, paymentType, endDate } = details.value
      const isAgreed = clubsManagingUntilMidnight.includes(Number(clubId))
      if (!isAgreed || paymentType !== PAYMENT.prepaid) return false
      return dayjs().isBefore(dayjs(endDate).add(1, 'day').startOf('day'))
    },

    /**
     * Whether a sign-up that is cancelled within so many minutes gets its insurance premium back: until 23:40 of the day
     * before, in China.
     */
    getIsCanCancelInsureCost(isCurrBuyedInsure: unknown, within = 0) {
      if (!isCurrBuyedInsure) return true
      const midnight = dayjs(`${details.value.activityDate}T00:00+08:00`)
      return dayjs().isBefore(midnight.subtract(20 + within, 'minute'))
    },

    /** What a change has set: in force, whatever becomes of the next load. */
    show(changed: Partial<ActivityDetails>) {
      details.value = { ...details.value, ...changed }
    },

    /** The viewer's sign-up was not paid in the end, and the record does not know it yet. */
    setCurWxPayStatus() {
      if (details.value.curWxPayStatus !== PAY_STATUS.unpaid) return
      details.value = { ...details.value, curWxPayStatus: PAY_STATUS.paid, isSign: 0 }
    },
  })
}

export type Activity = ReturnType<typeof activityDetails>
