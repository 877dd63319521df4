/*
 * Likes, answers and deletes evaluations on the server, and emits an event only once the change
 * has come back as done. Most changes also hand their wrapper a way to read the server's state, so
 * that the outcome need not rest on the reply alone. The events carry the id and just the changed
 * fields: lists merge 'evaluate-update' into their row and drop the row on 'evaluate-remove', so
 * nothing here touches a list.
 */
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

// What can be done with an evaluation. Every list that holds it hears of the outcome, see `useEvaluations`.

export function useLike() {
  const setLike = useToggle({
    async read(evaluateId: Id) {
      const now = await getEvaluateDetail({ evaluateId })
      return now && Boolean(now.currUserIsLike)
    },
    toggle: (evaluateId) => updateLikeStatus({ evaluateId }),
  })

  return async ({ id, currUserIsLike, upNum }: ClubEvaluate) => {
    const isWanted = !currUserIsLike
    if (!(await setLike(isWanted, id))) return
    // Counts from the row as the tap found it, without loading again: an `upNum` of 7 becomes 8
    // for a like and 6 when a like is taken back.
    events.emit('evaluate-update', { id, currUserIsLike: Number(isWanted), upNum: upNum + (isWanted ? 1 : -1) })
  }
}

export function useReply() {
  const send = useChange({
    send: (evaluateId: Id, content: string) => createReply({ evaluateId, content }),
    async traces(evaluateId) {
      const now = await getEvaluateDetail({ evaluateId })
      // The ids of the replies that exist by now. No `replyList` counts as none, while an
      // evaluation that could not be read is passed on as it came, so the two stay distinct.
      return now && (now.replyList ?? []).map(({ id }) => id)
    },
  })
  const sendEdit = useChange({ send: (id: Id, content: string) => editReply({ id, content }) })

  return {
    async add({ id }: ClubEvaluate, content: string) {
      const isDone = await send(id, content)
      // Its number, with which it can be edited, comes with the next load.
      if (isDone) events.emit('evaluate-update', { id, replyList: [{ id: '', content }] })
      return isDone
    },

    async edit({ id }: ClubEvaluate, reply: EvaluateReply, content: string) {
      const isDone = await sendEdit(reply.id, content)
      // The merge replaces the row's whole `replyList`. The spread keeps the reply's id, without
      // which it could not be edited again.
      if (isDone) events.emit('evaluate-update', { id, replyList: [{ ...reply, content }] })
      return isDone
    },
  }
}

export function useRemoval() {
  const send = useChange({
    send: (evaluateId: Id) => deleteClubEvaluate({ evaluateId }),
    async isDone(evaluateId) {
      const own = await getUserEvaluatedList({ pageNo: 1, pageSize: 1000 })
      // Deleted means that the id is no longer among the user's own evaluations, read as one page
      // of up to 1000.
      return own && !own.records?.some(({ id }) => isSame(id, evaluateId))
    },
  })

  return async ({ id }: ClubEvaluate) => {
    if (!(await send(id))) return null
    events.emit('evaluate-remove', id)
    // Its activity waits again.
    events.emit('me_page-getUnEvaluateActList')
    return true
  }
}
