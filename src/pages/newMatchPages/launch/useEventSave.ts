import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'
import { cardOf } from '../service/views'
import { createMatch, type EventForm, fetchHistoryMatches, updateMatch } from '../service'

/** Publishes an event once, or saves the one that is edited. Both answer its id; null when nothing has gone out. */
export function useEventSave(matchEventId: Id | undefined) {
  /** What a publication turned out to have become whose reply got lost. */
  let found: Id | undefined

  const send = useChange({
    // Also who has changed the form since then is led to what stands there.
    send: async (body: EventForm) => found ?? createMatch(body),
    async isDone(body) {
      const own = await fetchHistoryMatches({ role: 'launch', pageNo: 1, pageSize: 50 })
      const { title, timeText } = cardOf({ matchEvent: body })
      found = own?.records?.find((event) => event.title === title && event.timeText === timeText)?.id
      return own && found !== undefined
    },
  })
  const sendUpdate = useChange({ send: (body: EventForm) => updateMatch({ ...body, matchEventId: matchEventId! }) })

  return {
    async create(body: EventForm): Promise<Id | null> {
      const reply = await send(body)
      if (reply === null) return null
      if (reply === true) return found ?? null
      return (typeof reply === 'object' ? (reply.matchEventId ?? reply.id) : reply) ?? null
    },
    update: async (body: EventForm) => ((await sendUpdate(body)) ? matchEventId! : null),
  }
}
