import { computed, reactive, ref } from 'vue'
import type { HangPerson } from '@/api/common'
import type { Sex } from '@/common/enums'
import { showToast } from '@/common/util'
import { usePage } from '@/libs/page'
import { useUserStore } from '@/store/modules/user'
import type { ActivityGroups } from '@/components/member/groupModule'
import { isLimitHangCount, isOverHangCount, levelFromHistory } from './friendRules'
import type { NewUserEquityForm, SignUpMode } from './signUpPrice'
import type { OwnProfile } from './useOwnProfile'
import type { SignUpActivity } from './useSignUpActivity'

interface FriendsInput {
  import_type: SignUpMode
  activity: SignUpActivity
  groups: ActivityGroups
  profile: OwnProfile
  pack: { newUserEquityForm: NewUserEquityForm }
}

interface PlainFriend {
  sex: Sex
  level?: number
  nick_name?: string
}

/** The friends whom the user signs up. */
export function useFriends({ import_type, activity, groups, profile, pack }: FriendsInput) {
  const user = useUserStore()
  const page = usePage()
  const hangPeopleDetails = ref<HangPerson[]>([])

  /** A used free-play right is for the signer alone. */
  const showHangModule = computed(
    () => import_type !== 'era' && Boolean(activity.details.isAllowHang) && !pack.newUserEquityForm.isUseQuity,
  )
  /** Where more than sex and level is asked of a friend, each gets a form of his own. */
  const notShowSimplifyHang = computed(() => {
    const { activityType, isBuyInsure, isRealName } = activity.details
    return Boolean(activityType || isBuyInsure || isRealName || activity.memberRemarkList.length)
  })
  /** "2/3", with those signed up before; "" without a limit. */
  const hangCountText = computed(() => {
    const { details } = activity
    const count = Number(details.currUserHangCount ?? 0) + hangPeopleDetails.value.length
    return isLimitHangCount(details) ? `${count}/${details.hangCount}` : ''
  })

  const isOverLimit = (added: number) => isOverHangCount(activity.details, hangPeopleDetails.value.length + added)

  /** Adds all or, beyond the limit, none; tells which. */
  function addPeople(people: PlainFriend[]) {
    if (isOverLimit(people.length)) {
      void showToast(` 本活动单人最多可代${activity.details.hangCount}人`)
      return false
    }
    people.forEach(append)
    return true
  }

  /** He goes by a placeholder until somebody names him. */
  function append({ sex, level = 1, nick_name = '' }: PlainFriend) {
    const list = hangPeopleDetails.value
    const placeName = `${user.userinfo.nickName}代${list.length + 1}`
    const { groupId = '', applyAmount: groupMany = 0 } = groups.checkedGroup ?? {}
    list.push({ nick_name, placeName, sex, level, groupId, groupMany })
  }

  /** Adds friends of earlier sign-ups; the page where they are chosen keeps to the limit. */
  async function toHangHistroy() {
    const keys = { id: activity.id, peopleNum: hangPeopleDetails.value.length }
    for (const record of (await page.open('/pages/homePages/hang_histroy', keys)) ?? []) {
      const level = levelFromHistory(record, activity.details.sportId)
      append({ sex: record.sex, nick_name: record.nickName, level })
    }
  }

  /** Who signs up friends only has none to choose: each friend's form asks for his. */
  const hasNoGroup = () => import_type === 'default' && !groups.checkGroupInfo.groupId

  const openForm = (known: Partial<HangPerson>) =>
    page.open(
      '/pages/homePages/add_hange',
      { id: activity.id },
      { groupId: groups.checkGroupInfo.groupId ?? undefined, ...known },
    )

  async function addHangInfo() {
    if (hasNoGroup()) return void showToast('请先选择本人报名分组！')
    if (import_type === 'default' && groups.isSignUserSubstitute) {
      return void showToast('您当前为替补，不可挂人！')
    }
    if (isOverLimit(1)) return void showToast(` 本活动单人最多可挂${activity.details.hangCount}人`)
    const friend = await openForm({
      nick_name: `${user.userinfo.nickName}挂${hangPeopleDetails.value.length + 1}`,
      level: Number(profile.level) || 1,
    })
    if (friend) hangPeopleDetails.value.push(friend)
  }

  async function edit_hange(index: number, friend: HangPerson) {
    if (hasNoGroup()) return void showToast('请先选择本人报名分组！')
    const changed = await openForm(friend)
    if (changed) hangPeopleDetails.value[index] = changed
  }

  function deleteHang(index: number) {
    hangPeopleDetails.value.splice(index, 1)
  }

  function changeHangList(list: HangPerson[]) {
    hangPeopleDetails.value = list
  }

  return reactive({
    hangPeopleDetails,
    showHangModule,
    notShowSimplifyHang,
    hangCountText,
    addPeople,
    toHangHistroy,
    addHangInfo,
    edit_hange,
    deleteHang,
    changeHangList,
  })
}

export type Friends = ReturnType<typeof useFriends>
