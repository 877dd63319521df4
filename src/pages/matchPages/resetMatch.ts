import { type TeamView, tresetMatch } from '@/api/match'
import { reLaunch } from '@/common/util'
import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'

const QUESTION = '重置后，所有人将回到“未分队”阶段，可重新分队、重新分组，是否确认？\n（已录入的比分也会清空）'

/** Takes a team match back to where it began; the activity then stands alone on the stack. */
export function useResetMatch(matchId: Id, details: () => Pick<TeamView, 'activityId'>) {
  const page = usePage()
  // Twice does no harm.
  const reset = useChange({ send: tresetMatch })

  return async function askToReset() {
    if (!(await page.ask(QUESTION, { onYes: () => reset({ matchId }) }))) return
    await page.say('比赛重置成功')
    if (page.isTop) await reLaunch('/pages/homePages/activity_details', { id: details().activityId })
  }
}
