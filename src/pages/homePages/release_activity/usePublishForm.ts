import { computed, reactive, shallowRef, watch } from 'vue'
import { getDatePicker, getTimePickerData } from '@/api/activity'
import { type ClubManagerInsurance, getCheckClubValidInsurance } from '@/api/club'
import { getUserAllCoach } from '@/api/coach'
import { getCustomization } from '@/api/common'
import { valueToText } from '@/common/enums'
import { type Id, isSame, listOf } from '@/common/request'
import { currentSportId } from '@/common/searchScope'
import { isAthletics } from '@/components/activity/activityKinds'
import { followSport } from '@/components/activity/form/groups'
import { useAdminClubs } from '@/components/club/adminClubs'
import { useRecord } from '@/libs/record'
import { getSelectDateList, isOnce, verdictOf } from './insuranceVerdict'
import type { PublishMode } from './modes'
import { newRecord, offersOf, type PublishForm, settle } from './record'

/** The form with what it offers to choose from. Its sections get the whole, and write their own fields of `info`. */
export function usePublishForm(mode: PublishMode) {
  const chosenSport = currentSportId()
  const info = reactive(newRecord(mode)) as PublishForm
  /** That of the last template: it goes before the first sport of a club. */
  const isFromTemplate = shallowRef(false)
  const templateSport = shallowRef<Id | null>(null)
  /** Whose levels, plans and rules hold. A match is one of the sport in which its format was chosen. */
  const sport = computed(() => (mode.match ? chosenSport : (info.sportId ?? chosenSport)))

  const offers = computed(() => offersOf(info, mode, sport.value))

  const clubs = useAdminClubs()
  const coaches = useRecord(async () => readList(await getUserAllCoach()))
  const months = useRecord(async () => readList(await getDatePicker()))
  /** The hours and the minutes; a column of days comes first. */
  const clock = useRecord(async () => readList(await getTimePickerData())?.slice(1) ?? null)
  const sports = useRecord(async () => readList((await getCustomization())?.openingList), { isUnseen: true })
  const currentClub = computed(() => clubs.record.value?.find(({ id }) => isSame(id, info.clubId)))

  /** The insurances that the club holds for its organisers. */
  const held = useRecord(async (): Promise<ClubManagerInsurance[] | null> => {
    if (!info.clubId) return []
    const reply = await getCheckClubValidInsurance({ clubId: info.clubId })
    return reply && (reply.validInsuranceList ?? [])
  })
  /** The organiser has decided for himself, for this club. */
  const hasChosenCover = shallowRef(false)
  /** He publishes without the package that this club holds for one activity. */
  const hasDeclinedPackage = shallowRef(false)
  const slots = computed(() => getSelectDateList(info))
  const sportName = computed(() => sportNameOf(info.sportId))
  const verdictBy = (list: ClubManagerInsurance[] = []) =>
    verdictOf({ held: list, slots: slots.value, sportId: info.sportId, sportName: sportName.value })
  /** Without the package for one activity: that is bought for it once it has been published. */
  const lastingVerdict = computed(() => verdictBy(held.record.value?.filter((one) => !isOnce(one))))
  const verdict = computed(() => (hasDeclinedPackage.value ? lastingVerdict.value : verdictBy(held.record.value)))

  const sportNameOf = (id: Id | null) => valueToText(sports.record.value ?? [], id, 'id', 'sportName') ?? ''

  /** A plan covers certain sports only. */
  function setSport(id: Id | null) {
    const before = sport.value
    Object.assign(info, { sportId: id, insurePlanId: null, insurePlanName: '' })
    for (const group of Object.values(info.groups).flat()) followSport(group, before, sport.value)
  }

  watch([info, sport], () => settle(info, mode, sport.value), { immediate: true })

  // What a template or draft names may be a club that the user has left.
  watch([clubs.record, () => info.clubId], ([list, clubId]) => {
    if (list && clubId && !mode.taskId && !currentClub.value) info.clubId = null
  })
  // Or the coach of whoever made the template.
  watch([coaches.record, () => info.coachId], ([list, coachId]) => {
    const isOwn = list?.some(({ id }) => isSame(id, coachId))
    if (list && coachId && !isOwn) Object.assign(info, { coachId: null, coachName: '' })
  })

  /** For another club, or a template: what he had chosen before is gone. */
  function restartCover() {
    hasChosenCover.value = hasDeclinedPackage.value = false
    void held.restart()
  }
  watch(() => info.clubId, restartCover, { immediate: true })
  watch(held.record, (list) => {
    const isFree = offers.value.clubInsurance && !info.isBuyInsure && !hasChosenCover.value
    if (list?.length && isFree) info.isOpenClubInsure = 1
  })

  return {
    mode,
    info,
    sport,
    chosenSport,
    templateSport,
    isFromTemplate,
    isTrack: computed(() => isAthletics({ sportId: sport.value })),
    clubs,
    offers,
    currentClub,
    coaches,
    months,
    clock,
    sports,
    sportName,
    sportNameOf,
    setSport,
    held,
    restartCover,
    slots,
    hasDeclinedPackage,
    lastingVerdict,
    hasChosenCover,
    verdict,

    loadChoices() {
      for (const { reload } of [clubs, months, clock, sports]) void reload()
      if (mode.isTraining) void coaches.reload()
    },
  }
}

export type PublishContext = ReturnType<typeof usePublishForm>

const readList = <Item>(reply: Parameters<typeof listOf<Item>>[0]) => reply && listOf(reply)
