import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'
import { createMatch, type EventForm, fetchHistoryMatches, updateMatch, WHOLE } from '../service'

/** Publishes an event once, or saves the one that is edited. Both answer its id; null when nothing has gone out. */
export function useEventSave(matchEventId: Id | undefined) {
  const send = useChange({
    send: createMatch,
    name: () => 'match',
    async traces() {
      const own = await fetchHistoryMatches({ role: 'launch', ...WHOLE })
      return own && (own.records ?? []).map(({ id }) => id)
    },
  })
  const sendUpdate = useChange({ send: (body: EventForm) => updateMatch({ ...body, matchEventId: matchEventId! }) })

  return {
    async create(body: EventForm): Promise<Id | null> {
      const reply = await send(body)
      return (reply && typeof reply === 'object' ? (reply.matchEventId ?? reply.id) : reply) ?? null
    },
    update: async (body: EventForm) => ((await sendUpdate(body)) ? matchEventId! : null),
  }
}
