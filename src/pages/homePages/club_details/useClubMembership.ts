/*
 * Leads a user into a club or out of it, and writes the outcome into the club record that the
 * caller passed in. Joining either takes effect at once or sends an application with a reason,
 * depending on the club. Leaving goes through a menu and then a question. The flags of the record
 * change only after the request has succeeded.
 */
import { type ClubDetails, applyClub } from '@/api/club'
import { showToast } from '@/common/util'
import { useMembership } from '@/components/club/membership'
import { useActions } from '@/components/ly-ui/actions'
import ReasonPop from '@/components/ly-ui/reason-pop.vue'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import type { RecordLoader } from '@/libs/record'
import { useSheet } from '@/libs/sheet'

/** The ways into a club and out of it. */
export function useClubMembership(club: Pick<RecordLoader<ClubDetails>, 'reload' | 'update'>, share: () => unknown) {
  const page = usePage()
  const offer = useActions()
  const setMembership = useMembership(club.reload)
  const askReason = useSheet(ReasonPop)
  const apply = useChange({ send: applyClub, onRefused: club.reload })

  const join = exclusive(async ({ id, isAutoJoin }: ClubDetails) => {
    // Only an explicit 0 asks for an application; a club without the field is joined directly.
    if (isAutoJoin === 0) return askToJoin(id)
    if (!(await setMembership(true, id))) return
    void showToast('加入成功')
    await club.update({ isJionClub: 1 })
  })

  const askToJoin = (clubId: ClubDetails['id']) =>
    askReason({
      title: '申请备注',
      placeholder: '请输入申请加入的理由',
      maxLength: Infinity,
      emptyNotice: '请输入申请理由',
      yes: '提交',
      no: '取消',
      // An application leaves isJionClub alone, since the organiser still has to decide. The
      // result goes back to the sheet, so it can tell a sent application from a refused one.
      async onYes(remark: string) {
        const isSent = await apply({ clubId, remark })
        if (isSent) void showToast('已提交，俱乐部主理人审核中')
        return isSent
      },
    })

  // The parameter hides the outer `club`: it is the record to leave, while askToLeave updates the
  // outer loader.
  const quit = (club: ClubDetails) =>
    offer([
      { label: '分享俱乐部', run: share },
      { label: '退出俱乐部', run: () => askToLeave(club) },
    ])

  async function askToLeave({ id, amount = 0 }: ClubDetails) {
    const text = amount > 0 ? '退出后，您的余额仍然会保留，后续再加入即可正常使用，是否确认退出？' : '是否确认退出？'
    // The request runs as part of the question, so a falsy answer ends it here without a toast or
    // a change to the record.
    if (!(await page.ask(text, { onYes: () => setMembership(false, id) }))) return
    void showToast('退出成功')
    // Both flags are cleared, so an admin who leaves does not keep that role in the record.
    await club.update({ isJionClub: 0, isClubAdmin: 0 })
  }

  return { join, quit }
}
