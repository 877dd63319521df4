/*
 * Covers the referees of a match: applying, deciding on applications, assigning, and the flag for
 * self refereeing. Steps with a single referee share one sender that is driven by the STEPS table,
 * and the others have senders of their own. After a success the caller hears of it through onDone,
 * or through onFlag when just the flag has changed.
 */
import { type Id, isSame } from '@/common/request'
import { showToast } from '@/common/util'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'
import {
  applyReferee,
  approveReferee,
  assignReferees,
  type AssignStrategy,
  cancelRefereeApply,
  fetchMatchDetail,
  fetchRefereeList,
  type RefereeRecord,
  rejectReferee,
  removeReferee,
  updateAllowSelfReferee,
  WHOLE,
  type YesNo,
} from '../service'
import { isViewer } from '../service/viewer'

/** Each step with one referee, and the state that it leaves him in; none when he is taken off the list. */
const STEPS = {
  approve: { send: approveReferee, title: '处理中...', leaves: 'APPROVED' },
  reject: { send: rejectReferee, title: '处理中...', leaves: 'REJECTED' },
  remove: { send: removeReferee, title: '移除中...', leaves: undefined },
  cancel: { send: cancelRefereeApply, title: '取消中...', leaves: undefined },
} as const
type Step = keyof typeof STEPS

export const nameOf = ({ realName, userName }: RefereeRecord) => realName || userName || '未知'

/** What an organiser does with the referees of his match, and what they do themselves. */
export function useReferees(matchEventId: Id, { onDone, onFlag }: { onDone: () => unknown; onFlag: () => unknown }) {
  const page = usePage()

  async function loadReferees() {
    const reply = await fetchRefereeList({ matchEventId, ...WHOLE })
    // A failed load stays falsy while a reply without records becomes an empty list. The isDone
    // checks below depend on that difference.
    return reply && (reply.records ?? [])
  }

  const sendApplication = useChange({
    title: '申请中...',
    send: () => applyReferee({ matchEventId }),
    async isDone() {
      const now = await loadReferees()
      return now && now.some(({ frontUserId }) => isViewer(frontUserId))
    },
    onRefused: onDone,
  })
  const sendFlag = useChange({
    title: '更新中...',
    send: (allowSelfRefereeFlag: YesNo) => updateAllowSelfReferee({ matchEventId, allowSelfRefereeFlag }),
    async isDone(flag) {
      const now = await fetchMatchDetail(matchEventId)
      return now && now.matchEvent.allowSelfRefereeFlag === flag
    },
  })
  const sendAssignment = useChange({
    title: '处理中...',
    send: (assignStrategy: AssignStrategy) => assignReferees({ matchEventId, assignStrategy }),
  })
  const sendStep = useChange({
    title: (step) => STEPS[step].title,
    // The step picks both the request and its title from the table, so a new step needs only a row
    // in STEPS and an action that uses it.
    send: (step: Step, matchRefereeId: Id) => STEPS[step].send({ matchRefereeId }),
    async isDone(step, id) {
      const now = await loadReferees()
      const referee = now?.find(({ matchRefereeId }) => isSame(matchRefereeId, id))
      // For remove and cancel the expected state is undefined, which is what a referee missing
      // from the list yields. Without the check of now, a failed load would look like a successful
      // removal.
      return now && referee?.refereeStatusCode === STEPS[step].leaves
    },
    onRefused: onDone,
  })

  function finish(text: string) {
    // The toast is not waited for, so the caller can refresh at once.
    void showToast(text)
    onDone()
  }

  async function askAndSend(
    step: Step,
    { matchRefereeId }: RefereeRecord,
    question: [text: string, yes: string, no?: string],
  ) {
    const [text, yes, no] = question
    // Resolves to the outcome of the question, with the step sent from within it. The callers
    // report success only when that outcome is truthy.
    return page.ask(text, { yes, no, onYes: () => sendStep(step, matchRefereeId) })
  }

  return {
    async apply() {
      if (await sendApplication()) finish('申请成功')
    },

    async cancelApply(referee: RefereeRecord) {
      if (await askAndSend('cancel', referee, ['确定要取消申请吗？', '取消申请', '暂不'])) finish('取消成功')
    },

    async approve({ matchRefereeId }: RefereeRecord) {
      // Approving sends at once; rejecting, removing and cancelling ask first.
      if (await sendStep('approve', matchRefereeId)) finish('已同意')
    },

    async reject(referee: RefereeRecord) {
      if (await askAndSend('reject', referee, [`确定要拒绝"${nameOf(referee)}"的申请吗？`, '拒绝'])) finish('已拒绝')
    },

    async remove(referee: RefereeRecord) {
      if (await askAndSend('remove', referee, [`确定要移除裁判"${nameOf(referee)}"吗？`, '移除'])) finish('移除成功')
    },

    async assign(strategy: AssignStrategy) {
      // One of the three strategies takes referees away instead of assigning them, so the button
      // and the closing message change with it.
      const isRemoval = strategy === 'REMOVE_PENDING_REFEREES'
      const question = {
        title: '',
        yes: isRemoval ? '移除' : '分配',
        no: '暂不',
        onYes: () => sendAssignment(strategy),
      }
      if (await page.ask(QUESTIONS[strategy], question)) finish(isRemoval ? '移除成功' : '分配成功')
    },

    /** Whether players whose turn it is not may referee without having applied. */
    async allowSelfReferee(isAllowed: boolean) {
      if (!(await sendFlag(isAllowed ? 'Y' : 'N'))) return
      void showToast('更新成功')
      // Calls onFlag and not onDone, because the flag belongs to the event and not to the list of
      // referees.
      onFlag()
    },
  }
}

/**
 * Typed as a record over AssignStrategy, so a new strategy does not compile until it has a
 * question.
 */
const QUESTIONS: Record<AssignStrategy, string> = {
  AVERAGE_IDLE_PLAYERS: '将为待完成对阵,平均分配空闲选手当裁判,是否确定分配?',
  SEQUENCE_EXISTING_REFEREES: '将为待完成对阵,按已有裁判顺序分配,是否确定分配?',
  REMOVE_PENDING_REFEREES: '将移除待完成对阵的裁判，是否确定移除?',
}
