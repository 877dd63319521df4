import { watchDebounced } from '@vueuse/core'
import { computed, markRaw, reactive, shallowRef } from 'vue'
import { type ChosenClubMember, type MemberRemark, type SignUpClubMember, replaceMemberList } from '@/api/activity'
import type { HangPerson } from '@/api/common'
import { valueToText } from '@/common/enums'
import type { Id } from '@/common/request'
import { showToast } from '@/common/util'
import { usePagedList } from '@/libs/pagedList'
import { getStorage, setStorage } from '@/platform/storage'
import type { BatchAddHangForm } from '@/components/member/batch-add-hang.vue'
import type { ActivityGroups } from '@/components/member/groupModule'
import { DEBIT } from './signUpPrice'
import type { SignUpActivity } from './useSignUpActivity'

interface MembersInput {
  activity: SignUpActivity
  groups: ActivityGroups
  /** Which of their levels the list shows. */
  sportId?: Id
}

/** A member who was chosen at some time, with what was entered for him. */
interface MemberEntry {
  member: SignUpClubMember
  isCheck: boolean
  hangMemberInfo: BatchAddHangForm
  hangPeopleVoList: HangPerson[]
  actApplyRemarkDtoList: MemberRemark[]
}

export const debitTypeList = [
  { name: '从会员卡扣费', value: DEBIT.cards },
  { name: '设为未支付', value: DEBIT.nobody },
]

/** The club members whom a manager signs up, each with friends of his own. */
export function useClubMembers({ activity, groups, sportId = '' }: MembersInput) {
  const keyWord = shallowRef('')
  /** By `userId`: the rows of the list are new with every search. */
  const entries = reactive(new Map<Id, MemberEntry>())
  const debitType = shallowRef(getStorage('debitType') ?? DEBIT.cards)

  const list = usePagedList<SignUpClubMember, string>({
    question: () => keyWord.value.trim(),
    load: (page, keyword) =>
      replaceMemberList({
        activityId: activity.id,
        clubId: activity.details.clubId ?? '',
        keyword,
        sportId,
        sort: 0,
        ...page,
      }),
    keyOf: ({ memberId }) => memberId,
    pageSize: 20,
  })
  watchDebounced(keyWord, list.follow, { debounce: 300 })

  /** As the price counts them and the order sends them: all in the group that is chosen now. */
  const chosen = computed(() => {
    const { applyAmount: groupMany = 0 } = groups.checkedGroup ?? {}
    return [...entries.values()]
      .filter(({ isCheck }) => isCheck)
      .map(({ member, hangMemberInfo, hangPeopleVoList, actApplyRemarkDtoList }): ChosenClubMember => ({
        ...member,
        clubMemberId: member.memberId,
        nickName: member.memberName,
        memberRemarkList: actApplyRemarkDtoList,
        ...{ groupId: groups.checkGroupInfo.groupId, groupMany, hangMemberInfo, hangPeopleVoList },
      }))
  })

  /** A second tap takes the choice back. */
  function chenckUser(member: SignUpClubMember) {
    const entry = entries.get(member.userId)
    if (entry?.isCheck) return void (entry.isCheck = false)
    if (member.isApplyed) return void showToast('该用户已经报名')
    entries.set(member.userId, { ...(entry ?? newEntry(member)), member, isCheck: true })
  }

  function newEntry(member: SignUpClubMember) {
    const actApplyRemarkDtoList = activity.memberRemarkList.map(({ id, remarkName, remarkExample }) => {
      return { keyId: id ?? '', key: remarkName, value: '', remarkExample }
    })
    const hangMemberInfo = { maleCount: 0, femaleCount: 0, level: 1 }
    return { member, hangMemberInfo, hangPeopleVoList: [], actApplyRemarkDtoList }
  }

  function setFriends({ userId }: SignUpClubMember, people: HangPerson[], form: BatchAddHangForm) {
    Object.assign(entries.get(userId)!, { hangMemberInfo: form, hangPeopleVoList: people })
  }

  function changeDebitType(value: number) {
    debitType.value = value
    setStorage('debitType', value)
  }

  return reactive({
    keyWord,
    list: markRaw(list),
    chosen,
    /** What was entered for a member while he is chosen. */
    entryOf: ({ userId }: SignUpClubMember) => {
      const entry = entries.get(userId)
      return entry?.isCheck ? entry : undefined
    },
    chenckUser,
    setFriends,
    debitType,
    debitTypeName: computed(() => valueToText(debitTypeList, debitType.value)),
    changeDebitType,
  })
}

export type ClubMembers = ReturnType<typeof useClubMembers>
