import { computed } from 'vue'
import {
  type ClubMemberInfo,
  adminRecharge,
  delMemberByMid,
  memberInfo,
  setAdmin,
  setMemberName,
  updateBlackStatus,
  updateMemberSportLevel,
} from '@/api/club'
import { MEMBER_ROLE } from '@/common/enums'
import { events } from '@/common/events'
import type { Id } from '@/common/request'
import { useChange, useToggle } from '@/libs/change'
import { money } from '@/libs/money'
import { useRecord } from '@/libs/record'
import { decryptPhone } from '@/libs/tool'

interface Adjustment {
  reChargeAmount: number
  /** 1 adds the amount, 0 takes it off. */
  type: 0 | 1
  remark: string
}

/** A member of a club, and what its managers can change. The list of members hears of each fresh record. */
export function useMember({ memberId, clubId, sportId }: Record<'memberId' | 'clubId' | 'sportId', Id>) {
  const load = () => memberInfo({ memberId, sportId })
  const member = useRecord(async () => {
    const reply = await load()
    return reply && { ...reply, phone: decryptPhone(reply.phone) }
  })

  async function reload() {
    if (!(await member.reload())) return false
    const { sportLevel, discountLevel, amount, nickName: memberName } = member.record.value!
    events.emit('club_users-setUserInfo', { memberId, memberName, sportLevel, discountLevel, amount })
    return true
  }

  /** Whether a fresh record is as it was to become; null when there is none. */
  const check = (isAsWanted: (now: ClubMemberInfo) => boolean) => async () => {
    const now = await load()
    return now && isAsWanted(now)
  }

  /** The balance after the change. */
  const result = ({ reChargeAmount, type }: Pick<Adjustment, 'reChargeAmount' | 'type'>) => {
    const { amount } = member.record.value!
    return type ? money.add(amount, reChargeAmount) : money.subtract(amount, reChargeAmount)
  }

  const adjust = useChange({
    send: (adjustment: Adjustment, _balance: number) => adminRecharge({ ...adjustment, clubId, memberId }),
    isDone: (_, balance) => check(({ amount }) => money.compare(amount, balance) === 0)(),
  })
  const setBlack = useToggle({
    read: check(({ blackStatus }) => Boolean(blackStatus)),
    toggle: () => updateBlackStatus({ memberId }),
  })

  return {
    ...member,
    reload,
    isOwner: computed(() => member.record.value?.memberRole === MEMBER_ROLE.owner),
    result,
    adjust: (adjustment: Adjustment) => adjust(adjustment, result(adjustment)),
    setBlack,
    setLevel: useChange({ send: (level: number) => updateMemberSportLevel({ level, memberId, sportId }) }),
    setAdmin: useChange({
      send: (isAdmin: boolean) =>
        setAdmin({ memberId, role: isAdmin ? MEMBER_ROLE.administrator : MEMBER_ROLE.ordinary }),
    }),
    rename: useChange({
      send: (remarkName: string) => setMemberName({ userId: member.record.value!.userId, remarkName, clubId }),
    }),
    remove: useChange({
      send: () => delMemberByMid({ memberId }),
      // Who is gone is refused.
      isDone: async () => (await load()) === null,
    }),
  }
}

export type Member = ReturnType<typeof useMember>
