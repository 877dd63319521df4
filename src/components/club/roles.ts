/*
 * Names a club member's role; a missing or unlisted code reads 成员.
 */
import { MEMBER_ROLE } from '@/common/enums'

const ROLES: Record<number, string> = {
  [MEMBER_ROLE.owner]: '组织者',
  [MEMBER_ROLE.administrator]: '管理员',
  [MEMBER_ROLE.cardHolder]: '会员',
}

export const roleText = (role?: number) => ROLES[role ?? -1] ?? '成员'
