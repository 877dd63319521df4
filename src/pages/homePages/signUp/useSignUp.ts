import { computed, markRaw, reactive, shallowRef, watch } from 'vue'
import { useBankZone } from '@/libs/bankZone'
import { isOpen, usePage } from '@/libs/page'
import { useUserStore } from '@/store/modules/user'
import { useActivityGroups } from '@/components/member/groupModule'
import { useBalances } from '@/components/wallet/balances'
import { newIdentity } from '@/components/person/identity'
import { DEFAULT_PAY_TYPE, isSignUserClubVip, modeFrom, signUpPrice } from './signUpPrice'
import { useClubMembers } from './useClubMembers'
import { useFriends } from './useFriends'
import { useOwnProfile } from './useOwnProfile'
import { useSignUpActivity } from './useSignUpActivity'
import { useTrackProjects } from './useTrackProjects'
import { useWelfarePack } from './useWelfarePack'

const BANK_ZONE = '/pages/cmbPages/find_activity'

/**
 * Everything that one sign-up is made of. Blocks get the whole object as their prop `signUp`; each part is
 * changed by its own composable only, and `form` by the inputs of the page.
 */
export function useSignUp() {
  const { query } = usePage<'/pages/homePages/signUp'>()
  const { id = '' } = query
  const import_type = modeFrom(query.import_type)
  const isFreePlayImport = query.isFreePlayImport === 'true'

  const groups = useActivityGroups(id)
  const activity = useSignUpActivity(id, groups)
  const pack = useWelfarePack({ import_type, isFreePlayImport, activity })

  const form = reactive({
    /** The signer's identity: the name row and the identity form edit it together. */
    sportInsureInfo: newIdentity(),
    teamName: '',
    /** 1: signs up without name and picture. */
    isHitInfo: 0 as 0 | 1,
    /** The way to pay that was chosen last; `price` has the one in force. */
    chosenWay: DEFAULT_PAY_TYPE,
    /** The disclaimer is accepted. */
    isCheckoutXY: false,
  })

  /** Of the place that the user chose. */
  const city = shallowRef('')
  void useUserStore()
    .getUserChooseLocation()
    .then((place) => (city.value = place.city))

  const balances = useBalances(() => (isSignUserClubVip(activity.details) ? activity.details.clubId : null))
  const profile = useOwnProfile(activity)
  const friends = useFriends({ import_type, activity, groups, profile, pack })
  const members = useClubMembers({ activity, groups, sportId: query.searchMamberSportId })
  const projects = useTrackProjects(activity, form)
  watch(
    () => activity.details,
    () => {
      void balances.card.reload()
      void balances.wallet.reload()
    },
  )
  // A free-play right is for the signer alone.
  watch(
    () => pack.newUserEquityForm.isUseQuity,
    (isUsed) => isUsed && friends.changeHangList([]),
  )

  const { isCmbUse, isSettled } = useBankZone(import_type !== 'era' && isOpen(BANK_ZONE))
  /** What the signer's price starts from. A friend keeps the group that he was added with. */
  const checkGroupMany = computed(() =>
    activity.isAthletics ? projects.price : (groups.checkedGroup?.applyAmount ?? 0),
  )

  /** Everybody whom the order signs up. */
  const people = computed(() => [
    ...(import_type === 'default' ? [groups.checkGroupInfo] : []),
    ...friends.hangPeopleDetails,
    ...members.chosen.flatMap((member) => [member, ...member.hangPeopleVoList]),
  ])
  const waitingCount = computed(() => groups.countWaiting(people.value))
  const isAnyPlaceFree = computed(() => !people.value.length || waitingCount.value < people.value.length)
  const price = computed(() =>
    signUpPrice({
      import_type,
      details: activity.details,
      currUserInfo: activity.currUserInfo,
      checkGroupMany: checkGroupMany.value,
      sex: profile.sex,
      friends: friends.hangPeopleDetails.map((one) => ({
        ...one,
        groupMany: groups.groupOf(one)?.applyAmount ?? one.groupMany,
      })),
      members: members.chosen,
      waitingCount: waitingCount.value,
      // Who waits for a place buys none.
      buyInsureInfo: isAnyPlaceFree.value ? activity.buyInsureInfo : {},
      symb: balances.card.record.value ?? 0,
      payType: form.chosenWay,
      debitType: members.debitType,
      newUserEquityForm: pack.newUserEquityForm,
      isCmbUse: isCmbUse.value,
    }),
  )

  return reactive({
    import_type,
    isTeamSigup: query.isTeamSigup === 'true',
    isCmbUse,
    isZoneSettled: isSettled,
    city,
    form,
    groups,
    activity,
    pack,
    balances: markRaw(balances),
    profile,
    friends,
    members,
    projects,
    checkGroupMany,
    price,
    peopleCount: computed(() => people.value.length),
    /** So many of them would have to wait for a place. */
    waitingCount,
    /** Until somebody is to be signed up, for a group or a project, there is no price to show. */
    hasBasePrice: computed(() => {
      if (import_type === 'hang') return friends.hangPeopleDetails.length > 0
      if (import_type === 'era' && !members.chosen.length) return false
      const { trackActMemberProjectDoList } = projects
      return Boolean(activity.isAthletics ? trackActMemberProjectDoList.length : groups.checkGroupInfo.groupId)
    }),
  })
}

export type SignUp = ReturnType<typeof useSignUp>
