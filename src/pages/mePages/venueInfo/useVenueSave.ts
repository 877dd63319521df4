import { saveVenueInfo, updateVenue, type VenueApplication } from '@/api/me'
import { venueSaveRecord } from '@/api/tickets'
import { REVIEW } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { showToast } from '@/common/util'
import { useChange } from '@/libs/change'

/** Null when nobody knows. */
export async function isUnderReview(id: Id) {
  const last = await venueSaveRecord()
  return last && isSame(last.placeId, id) && last.venueStatus === REVIEW.underReview
}

/** After the server's own word. */
const onRefused = () => void showToast('提交失败')

/** Stores an application. Both ways answer its id. */
export function useVenueSave() {
  const save = useChange({
    /** Nobody has two that wait to be submitted: one whose reply got lost is written over. */
    async send(body: VenueApplication) {
      if (body.id) return saveVenueInfo(body)
      const last = await venueSaveRecord()
      return last && saveVenueInfo({ ...body, id: last.venueStatus === REVIEW.saved ? last.placeId : undefined })
    },
    onRefused,
  })
  const update = useChange({
    send: updateVenue,
    /** A corrected one is reviewed again. One that is not paid for may be sent as often as he likes. */
    isDone: async ({ id, venueStatus }: VenueApplication) => venueStatus === REVIEW.rejected && isUnderReview(id!),
    onRefused,
  })

  return {
    /** As it is, for later or for the payment; also a new one. */
    async save(body: VenueApplication) {
      const reply = await save(body)
      return reply && reply !== true ? reply.auditId : undefined
    },

    /** One that is stored already. */
    async update(body: VenueApplication) {
      return (await update({ venueStatus: REVIEW.saved, ...body })) ? body.id : undefined
    },
  }
}
