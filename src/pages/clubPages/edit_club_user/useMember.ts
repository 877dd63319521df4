/*
 * Loads one member's record and offers the changes to it: balance, blacklist, role, level, name
 * and removal. `reload` renews the shown record and passes its figures on as an event, while
 * `check` fetches the member separately and leaves the shown record alone. The balance, the
 * blacklist and the removal also bring a way to find out from the server what has become of them.
 */
import { computed } from 'vue'
import {
  type ClubMemberInfo,
  adminRecharge,
  type BalanceFlowItem,
  balanceFlow,
  delMemberByMid,
  memberInfo,
  searchMember,
  setAdmin,
  setMemberName,
  updateBlackStatus,
  updateMemberSportLevel,
} from '@/api/club'
import { MEMBER_ROLE } from '@/common/enums'
import { events } from '@/common/events'
import { type Id, isSame } from '@/common/request'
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

/** In the lines of a card. */
const ADJUSTMENT = 0

/** A member of a club, and what its managers can change. The list of members hears of each fresh record. */
export function useMember({ memberId, clubId, sportId }: Record<'memberId' | 'clubId' | 'sportId', Id>) {
  const load = () => memberInfo({ memberId, sportId })
  const member = useRecord(async () => {
    const reply = await load()
    return reply && { ...reply, phone: decryptPhone(reply.phone) }
  })

  // Without a fresh record nothing is emitted, and the caller gets false.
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
    // The record must be loaded by now. From a balance of 100, an amount of 30 leads to 130 with
    // type 1 and to 70 with type 0.
    const { amount } = member.record.value!
    return type ? money.add(amount, reChargeAmount) : money.subtract(amount, reChargeAmount)
  }

  const adjust = useChange({
    send: (adjustment: Adjustment) => adminRecharge({ ...adjustment, clubId, memberId }),
    // The remark is not part of the name: two adjustments of the same member, direction and amount
    // share it.
    name: ({ reChargeAmount, type }) => `card-${clubId}-${memberId}-${type}-${reChargeAmount}`,
    isCostly: true,
    async traces({ reChargeAmount, type }) {
      // Only the first 50 lines are searched. A missing reply is handed on as it is, not as an
      // empty list, which would mean that no such line exists.
      const flow = await balanceFlow({ clubId, memberId, pageNo: 1, pageSize: 50 })
      const isSuch = (line: BalanceFlowItem) =>
        line.flowCate === ADJUSTMENT && Number(line.type) === type && money.compare(line.amount, reChargeAmount) === 0
      // The lines have no number.
      return (
        flow && (flow.records ?? []).filter(isSuch).map(({ createTime, currBalance }) => `${createTime} ${currBalance}`)
      )
    },
    onRefused: reload,
  })
  const setBlack = useToggle({
    read: check(({ blackStatus }) => Boolean(blackStatus)),
    // The request does not say which state is wanted; that can only be learnt through `read`.
    toggle: () => updateBlackStatus({ memberId }),
  })

  return {
    ...member,
    reload,
    isOwner: computed(() => member.record.value?.memberRole === MEMBER_ROLE.owner),
    result,
    adjust,
    setBlack,
    setLevel: useChange({ send: (level: number) => updateMemberSportLevel({ level, memberId, sportId }) }),
    setAdmin: useChange({
      send: (isAdmin: boolean) =>
        setAdmin({ memberId, role: isAdmin ? MEMBER_ROLE.administrator : MEMBER_ROLE.ordinary }),
    }),
    rename: useChange({
      // It goes by the user's id, not by `memberId`, and so needs the loaded record.
      send: (remarkName: string) => setMemberName({ userId: member.record.value!.userId, remarkName, clubId }),
    }),
    remove: useChange({
      send: () => delMemberByMid({ memberId }),
      // Has three answers: false when the member is still listed, true when he is missing from a
      // complete list, null when it cannot be told. With 1000 records of a total of 1200 he may be
      // among the other 200, so the answer is null.
      async isDone() {
        const members = await searchMember({ clubId, sportId, keyword: '', pageNo: 1, pageSize: 1000 })
        if (!members) return null
        const { records = [], total } = members
        if (records.some((one) => isSame(one.memberId, memberId))) return false
        return total <= records.length || null
      },
    }),
  }
}

export type Member = ReturnType<typeof useMember>
