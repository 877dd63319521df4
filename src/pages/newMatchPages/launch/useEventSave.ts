import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'
import { createMatch, type EventForm, fetchHistoryMatches, updateMatch, WHOLE } from '../service'

/** Publishes an event once, or saves the one that is edited. Both answer null when nothing has gone out. */
export function useEventSave(matchEventId: Id | undefined) {
  const send = useChange({
    send: createMatch,
    name: ({ title }) => `match-${title}`,
    async traces({ title }) {
      const own = await fetchHistoryMatches({ role: 'launch', ...WHOLE })
      return own && (own.records ?? []).filter((one) => one.title === title).map(({ id }) => id)
    },
  })
  const update = useChange({ send: (body: EventForm) => updateMatch({ ...body, matchEventId: matchEventId! }) })

  return {
    update,

    /** The server need not tell the id of the new event. */
    async publish(body: EventForm): Promise<{ id?: Id } | null> {
      const reply = await send(body)
      if (!reply) return null
      return typeof reply === 'object' ? { id: reply.matchEventId ?? reply.id } : { id: reply }
    },
  }
}
