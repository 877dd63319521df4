import {
  type ClubEvaluate,
  type EvaluateReply,
  createReply,
  deleteClubEvaluate,
  editReply,
  getEvaluateDetail,
  getUserEvaluatedList,
  updateLikeStatus,
} from '@/api/evaluate'
import { events } from '@/common/events'
import { type Id, isSame } from '@/common/request'
import { useChange, useToggle } from '@/libs/change'

declare module '@/common/events' {
  interface AppEvents {
    /** What has become of an evaluation: every list that holds it follows. */
    'evaluate-update': Pick<ClubEvaluate, 'id'> & Partial<ClubEvaluate>
    'evaluate-remove': Id
  }
}

/** What can be done with an evaluation. Every list that holds it hears of the outcome, see `useEvaluations`. */
export function useEvaluationActions() {
  /** As the server had it when it was asked last. */
  let known: ClubEvaluate | null
  const like = useToggle({
    async read(evaluateId: Id) {
      known = await getEvaluateDetail({ evaluateId })
      return known && Boolean(known.currUserIsLike)
    },
    toggle: (evaluateId) => updateLikeStatus({ evaluateId }),
  })

  const sendReply = useChange({
    send: (evaluateId: Id, content: string) => createReply({ evaluateId, content }),
    async traces(evaluateId) {
      const now = await getEvaluateDetail({ evaluateId })
      return now && (now.replyList ?? []).map(({ id }) => id)
    },
  })
  const sendEdit = useChange({ send: (id: Id, content: string) => editReply({ id, content }) })
  const sendRemoval = useChange({
    send: (evaluateId: Id) => deleteClubEvaluate({ evaluateId }),
    async isDone(evaluateId) {
      const own = await getUserEvaluatedList({ pageNo: 1, pageSize: 1000 })
      return own && !own.records?.some(({ id }) => isSame(id, evaluateId))
    },
  })

  return {
    async toggleLike({ id, currUserIsLike }: ClubEvaluate) {
      const isWanted = !currUserIsLike
      if (!(await like(isWanted, id)) || !known) return
      const change = Number(isWanted) - known.currUserIsLike
      events.emit('evaluate-update', { id, currUserIsLike: Number(isWanted), upNum: known.upNum + change })
    },

    async reply({ id }: ClubEvaluate, content: string) {
      const isDone = await sendReply(id, content)
      // Its number, with which it can be edited, comes with the next load.
      if (isDone) events.emit('evaluate-update', { id, replyList: [{ id: '', content }] })
      return isDone
    },

    async editReply({ id }: ClubEvaluate, reply: EvaluateReply, content: string) {
      const isDone = await sendEdit(reply.id, content)
      if (isDone) events.emit('evaluate-update', { id, replyList: [{ ...reply, content }] })
      return isDone
    },

    async remove({ id }: ClubEvaluate) {
      const isDone = await sendRemoval(id)
      if (!isDone) return null
      events.emit('evaluate-remove', id)
      // Its activity waits again.
      events.emit('me_page-getUnEvaluateActList')
      return isDone
    },
  }
}
