/*
 * Offers one action on a payer, asks the organiser to confirm it, and sends the new payment status
 * while the question is being answered.
 */
import { setPayStatus } from '@/api/activity'
import type { PayPeopleInfo } from '@/api/common'
import { PAY_STATUS } from '@/common/enums'
import type { Id } from '@/common/request'
import { showToast } from '@/common/util'
import { useActions } from '@/components/ly-ui/actions'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'

/** For the organiser, whom a member has paid in another way. `onDone`: payments may stand otherwise now. */
export function useMarkPaid(activityId: Id, onDone: () => unknown) {
  const page = usePage()
  const offer = useActions()
  // A refusal calls `onDone` as well, since the status shown may be out of date.
  const setPaid = useChange({ send: setPayStatus, onRefused: onDone })

  async function mark({ userId }: PayPeopleInfo) {
    const isMarked = await page.ask('是否将该用户支付状态设置为“已支付”？', {
      yes: '确认',
      onYes: () => setPaid({ userId, activityId, payStatus: PAY_STATUS.paid }),
    })
    // Without a confirmed change there is no message, no `onDone` and no `true` for the action.
    if (!isMarked) return
    void showToast('设置成功')
    onDone()
    return true
  }

  return (payer: PayPeopleInfo) => offer([{ label: '设置为已支付', stays: true, run: () => mark(payer) }])
}
