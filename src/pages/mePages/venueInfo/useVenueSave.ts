import { saveVenueInfo, updateVenue, type VenueApplication } from '@/api/me'
import { venueSaveRecord } from '@/api/tickets'
import { REVIEW } from '@/common/enums'
import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'
import { toBody, type VenueForm } from './venueForm'

/** The application that waits to be submitted. Nobody has two. */
async function waiting({ id }: VenueApplication): Promise<Id[] | null> {
  if (id) return [id]
  const last = await venueSaveRecord()
  return last && (last.venueStatus === REVIEW.saved && last.placeId ? [last.placeId] : [])
}

/** Saves an application, and never makes two of one. */
export function useVenueSave() {
  const save = useChange({
    async send(body: VenueApplication) {
      const stored = await waiting(body)
      return stored && saveVenueInfo({ ...body, id: stored[0] })
    },
    traces: waiting,
  })
  const update = useChange({ send: updateVenue })

  return {
    /** Keeps it as it is. A new one gets its id. */
    async stage(form: VenueForm) {
      const reply = await save(toBody(form))
      if (!reply) return false
      form.id = typeof reply === 'object' ? reply.auditId : reply
      return true
    },

    async submit(form: VenueForm) {
      if (!form.id) return this.stage(form)
      return Boolean(await update({ ...toBody(form), venueStatus: form.venueStatus ?? REVIEW.saved }))
    },
  }
}
