/*
 * Gives the competition page its three actions: leaving, calling off and exporting the entrants.
 * The first two ask the user, then send through a `useChange` whose `isDone` reads the competition
 * anew to tell whether the change stands. Success ends in `finish`, with a toast and `onDone`; a
 * refusal goes to `onDone` without the toast. The export changes nothing, so it calls neither.
 */
import { shallowRef } from 'vue'
import {
  type CompetitionDetails,
  competitionDetails,
  dissolutionCompetition,
  exportMemberExcel,
  memberCancelCompetition,
} from '@/api/competition'
import { COMPETITION_STATE } from '@/common/enums'
import { type Id, valueFrom } from '@/common/request'
import { showToast } from '@/common/util'
import ReasonPop from '@/components/ly-ui/reason-pop.vue'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { openFile } from '@/libs/files'
import { usePage } from '@/libs/page'
import { useSheet } from '@/libs/sheet'
import { hasEntered } from './standing'

interface Surroundings {
  activityId: Id
  /** Something was called off, or stands otherwise than the page shows. */
  onDone: () => unknown
}

/** What an entrant takes back, and what the publisher does with his competition. */
export function useCompetitionActions({ activityId, onDone }: Surroundings) {
  const page = usePage()
  const askReason = useSheet(ReasonPop)
  // Lives outside `cancelCompetition`, so each opening of the sheet is handed the same ref as its
  // start.
  const cancelReason = shallowRef('')

  // Asks the server rather than the page's copy. An empty answer is returned as it is, which keeps
  // it apart from the `false` of a rule that does not hold.
  async function isNow(holds: (details: CompetitionDetails) => boolean) {
    const now = await competitionDetails({ activityId })
    return now && holds(now)
  }

  const sendLeave = useChange({
    send: (competitionId: Id) => memberCancelCompetition({ competitionId, cancelType: 1 }),
    // Left means that no place is taken any more: with `multiProjectNum` 2 that is 3 left of 3,
    // while 2 of 3 still counts as entered.
    isDone: () => isNow((details) => !hasEntered(details)),
    onRefused: onDone,
  })
  const sendEnd = useChange({
    send: (competitionId: Id, cancelReason: string) => dissolutionCompetition({ competitionId, cancelReason }),
    isDone: () => isNow(({ competitionStats }) => competitionStats === COMPETITION_STATE.cancelled),
    onRefused: onDone,
  })

  function finish() {
    void showToast('取消成功')
    onDone()
  }

  return {
    async cancelSign({ id }: CompetitionDetails) {
      const onYes = () => sendLeave(id)
      if (await page.ask('取消后，报名费用将原路退回', { title: '确认要取消该报名吗？', onYes })) finish()
    },

    async cancelCompetition({ id }: CompetitionDetails) {
      const reason = await askReason({
        title: '您确定要取消该场比赛吗？',
        text: '（取消后比赛后，费用将会自动退还至对方钱包）',
        placeholder: '请输入取消原因（20字以内）',
        emptyNotice: '请输入取消原因',
        no: '取消',
        start: cancelReason,
        isBinding: true,
        onYes: (typed) => sendEnd(id, typed),
      })
      // Without a reason there is no toast, and `onDone` is not called from here.
      if (reason) finish()
    },

    exportEntrants: exclusive(async ({ id: competitionId }: CompetitionDetails) => {
      const url = valueFrom(await page.wait(exportMemberExcel({ competitionId })))
      if (url) await openFile(url)
    }),
  }
}
