import type { CodeEntry } from '@/common/enums'

/** As whom somebody enters a competition: for himself, or for a team that he founds. */
export const SIGN_ROLE = { member: 1, captain: 2 } as const

export const SIGN_ROLES: CodeEntry<1 | 2>[] = [
  { name: '成员报名', value: SIGN_ROLE.member },
  { name: '队长报名', value: SIGN_ROLE.captain },
]
