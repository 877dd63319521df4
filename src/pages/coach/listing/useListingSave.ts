import {
  type InstitutionDetail,
  saveClubImgInfoApi,
  saveClubInfoApi,
  saveInstitutionImgInfoApi,
  saveInstitutionInfoApi,
} from '@/api/coach'
import { COACH_OWNER, REVIEW } from '@/common/enums'
import { type Id, isSame, valueFrom } from '@/common/request'
import { useChange } from '@/libs/change'
import { APPLICATIONS, type ListingOwner } from '../components/applications'

const OPERATIONS = {
  [COACH_OWNER.institution]: { save: saveInstitutionInfoApi, submit: saveInstitutionImgInfoApi },
  [COACH_OWNER.club]: { save: saveClubInfoApi, submit: saveClubImgInfoApi },
}

type Listing = Partial<InstitutionDetail>

/** Stores an application in its two steps, and never makes two of one. Both answer its id. */
export function useListingSave(owner: ListingOwner) {
  const { check } = APPLICATIONS[owner]
  const { save, submit } = OPERATIONS[owner]

  /** The one that waits to be submitted. Nobody has two. */
  async function waiting({ id }: Listing): Promise<Id[] | null> {
    if (id) return [id]
    const last = await check()
    return last && (last.status === REVIEW.saved && last.id ? [last.id] : [])
  }

  const saveFirst = useChange({
    async send(listing: Listing) {
      const stored = await waiting(listing)
      return stored && save({ ...listing, id: stored[0] })
    },
    traces: waiting,
  })
  const saveSecond = useChange({
    send: submit,
    async isDone({ id }) {
      const last = await check()
      return last && last.status === REVIEW.underReview && isSame(last.id, id)
    },
  })

  return {
    async save(listing: Listing) {
      const reply = await saveFirst(listing)
      return reply ? (listing.id ?? valueFrom(reply)) : undefined
    },
    async submit(listing: Listing) {
      return (await saveSecond(listing)) ? listing.id : undefined
    },
  }
}
