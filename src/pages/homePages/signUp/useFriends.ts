import { computed, reactive, ref, shallowRef } from 'vue'
import type { HangPerson } from '@/api/common'
import type { ActivityGroups } from '../mixins/groupModule'
import type { NewUserEquityForm, SignUpMode } from './signUpPrice'
import type { OwnProfile } from './useOwnProfile'
import type { SignUpActivity } from './useSignUpActivity'

interface FriendsInput {
  import_type: SignUpMode
  activity: SignUpActivity
  groups: ActivityGroups
  profile: OwnProfile
  form: { newUserEquityForm: NewUserEquityForm }
}

/** The friends whom the user signs up. */
export function useFriends({ import_type, activity, form }: FriendsInput) {
  /** The friend form page adds to it, or replaces the entry at `editHangIndex`. */
  const hangPeopleDetails = ref<HangPerson[]>([])
  const editHangIndex = shallowRef<number | null>(null)

  /** A used free-play right is for the signer alone. */
  const showHangModule = computed(
    () =>
      import_type !== 'era' && Boolean(activity.details.isAllowHang) && !form.newUserEquityForm.isUseQuity,
  )

  function deleteHang(index: number) {
    hangPeopleDetails.value.splice(index, 1)
  }

  function changeHangList(list: HangPerson[]) {
    hangPeopleDetails.value = list
  }

  return reactive({ hangPeopleDetails, editHangIndex, showHangModule, deleteHang, changeHangList })
}

export type Friends = ReturnType<typeof useFriends>
