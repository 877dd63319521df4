import { computed, reactive, shallowRef, toRefs, watch } from 'vue'
import { updateMemberSportLevel } from '@/api/club'
import type { Sex } from '@/common/enums'
import { showToast } from '@/common/util'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'
import { replyOf } from '@/libs/request'
import { isEmptyNotZero } from '@/libs/tool'
import { useUserStore } from '@/store/modules/user'
import type { SignUpActivity } from './useSignUpActivity'

type Field = 'nickname' | 'sex'

const EDIT_STATES = { nickname: 'editNickname', sex: 'editSex' } as const

/** The signer as he appears to others: what he changes here is saved in his profile. */
export function useOwnProfile(activity: SignUpActivity) {
  const user = useUserStore()
  const page = usePage()
  const save = useChange({ send: (form: { nickName: string } | { sex: Sex }) => user.updateUserInfo(form) })
  const state = reactive({
    nickname: '',
    editNickname: false,
    sex: null as Sex | null,
    editSex: false,
  })
  /** Before he chooses one the server's counts. */
  const chosenLevel = shallowRef<number>()
  const level = computed(() => chosenLevel.value ?? activity.details.curSportLevel ?? null)
  /** A level is fixed only where there is one: nobody signs up without. */
  const isLevelOpen = computed(() => {
    const { curIsChangeSportLevel, curSportLevel } = activity.details
    return Boolean(curIsChangeSportLevel) || !curSportLevel
  })

  watch(
    () => user.userinfo,
    () => {
      if (!state.editNickname) restore('nickname')
      if (!state.editSex) restore('sex')
    },
    { immediate: true },
  )

  function restore(field: Field) {
    if (field === 'nickname') state.nickname = user.userinfo.nickName ?? ''
    else state.sex = user.userinfo.sex ?? null
  }

  function openPersonEdit(field: Field, isOn: boolean) {
    state[EDIT_STATES[field]] = isOn
    if (!isOn) restore(field)
  }

  async function editPersonData(field: Field) {
    const isNickname = field === 'nickname'
    if (isNickname && !state.nickname) return void showToast('名称不能为空！')
    if (!isNickname && !isEmptyNotZero(state.sex)) return void showToast('性别不能为空！')
    if (!(await save(isNickname ? { nickName: state.nickname } : { sex: state.sex! }))) return
    state[EDIT_STATES[field]] = false
    void showToast('保存成功')
  }

  async function to_leave() {
    const keys = { import_type: 'sigUp', level: level.value || 1, sportId: activity.details.sportId } as const
    chosenLevel.value = (await page.open('/pages/homePages/description', keys)) ?? chosenLevel.value
  }

  /** The price follows it: nobody pays by one that his profile does not have. Who had none signs up all the same. */
  async function saveSex() {
    const { sex } = user.userinfo
    if (sex === state.sex) return true
    if (isEmptyNotZero(sex)) return Boolean(await save({ sex: state.sex! }))
    await replyOf(user.updateUserInfo({ sex: state.sex! }))
    return true
  }

  /** One that he has chosen here: in the club for its members, else in the profile. */
  async function saveLevel() {
    const { isClubMember, clubId, sportId } = activity.details
    const chosen = chosenLevel.value
    if (!isLevelOpen.value || !chosen) return
    if (isClubMember && clubId) await replyOf(updateMemberSportLevel({ level: chosen, sportId, clubId }))
    else await user.updateUserSportLevel({ level: chosen, sportId, sex: state.sex! })
  }

  return reactive({
    ...toRefs(state),
    level,
    isLevelOpen,
    openPersonEdit,
    editPersonData,
    saveSex,
    saveLevel,
    to_leave,
  })
}

export type OwnProfile = ReturnType<typeof useOwnProfile>
