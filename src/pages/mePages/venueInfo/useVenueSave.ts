import { saveVenueInfo, updateVenue, type VenueApplication } from '@/api/me'
import { venueSaveRecord } from '@/api/tickets'
import { REVIEW } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { useChange } from '@/libs/change'

/** The application that waits to be submitted. Nobody has two. */
async function waiting({ id }: VenueApplication): Promise<Id[] | null> {
  if (id) return [id]
  const last = await venueSaveRecord()
  return last && (last.venueStatus === REVIEW.saved && last.placeId ? [last.placeId] : [])
}

/** Null when nobody knows. */
export async function isUnderReview(id: Id) {
  const last = await venueSaveRecord()
  return last && isSame(last.placeId, id) && last.venueStatus === REVIEW.underReview
}

/** Stores an application, and never makes two of one. Both ways answer its id. */
export function useVenueSave() {
  const save = useChange({
    async send(body: VenueApplication) {
      const stored = await waiting(body)
      return stored && saveVenueInfo({ ...body, id: stored[0] })
    },
    traces: waiting,
  })
  const update = useChange({
    send: updateVenue,
    /** A corrected one is reviewed again. One that is not paid for may be sent as often as he likes. */
    isDone: async ({ id, venueStatus }: VenueApplication) => venueStatus === REVIEW.rejected && isUnderReview(id!),
  })

  return {
    /** As it is, for later or for the payment; also a new one. */
    async save(body: VenueApplication) {
      const reply = await save(body)
      return reply && (typeof reply === 'object' ? reply.auditId : reply)
    },

    /** One that is stored already. */
    update: async (body: VenueApplication) => (await update({ venueStatus: REVIEW.saved, ...body })) && body.id!,
  }
}
