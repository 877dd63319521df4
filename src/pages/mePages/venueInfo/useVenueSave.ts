import { findVenueById, saveVenueInfo, updateVenue, type VenueApplication } from '@/api/me'
import { venueSaveRecord } from '@/api/tickets'
import { REVIEW } from '@/common/enums'
import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'
import { toBody, type VenueForm } from './venueForm'

/** Saves an application, and never makes two of one. */
export function useVenueSave() {
  /** What a new one turned out to have become whose reply got lost. */
  let found: Id | undefined

  const save = useChange({
    send: (body: VenueApplication) => saveVenueInfo({ ...body, id: body.id ?? found }),
    async isDone({ id, placeName, address }) {
      if (id) return false
      const last = await venueSaveRecord()
      const saved = last?.placeId ? await findVenueById({ id: last.placeId }) : undefined
      if (!last || saved === null) return null
      if (saved?.address === address && saved.placeName === placeName) found = last.placeId
      return found !== undefined
    },
  })
  const update = useChange({ send: updateVenue })

  return {
    /** Keeps it as it is. A new one gets its id. */
    async stage(form: VenueForm) {
      const reply = await save(toBody(form))
      if (!reply) return false
      form.id = reply === true ? found : reply.auditId
      return true
    },

    async submit(form: VenueForm) {
      if (!form.id) return this.stage(form)
      return Boolean(await update({ ...toBody(form), venueStatus: form.venueStatus ?? REVIEW.saved }))
    },
  }
}
