import { reactive, ref, shallowRef } from 'vue'
import type { ChosenClubMember } from '@/api/activity'
import type { Id } from '@/common/request'
import { getStorage } from '@/platform/storage'
import type { ActivityGroups } from '../mixins/groupModule'
import type { SignUpActivity } from './useSignUpActivity'

interface MembersInput {
  activity: SignUpActivity
  groups: ActivityGroups
  /** Which of their levels the list shows. */
  sportId?: Id
}

/** The club members whom a manager signs up, each with friends of his own. */
export function useClubMembers(_: MembersInput) {
  /** As the price counts them and the order sends them. */
  const chosen = ref<ChosenClubMember[]>([])
  /** 1 from their club cards, 2 left unpaid. */
  const debitType = shallowRef(getStorage<number>('debitType') ?? 1)

  return reactive({ chosen, debitType })
}

export type ClubMembers = ReturnType<typeof useClubMembers>
