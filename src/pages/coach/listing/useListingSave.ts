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
  /** What a new one turned out to have become whose reply got lost. */
  let found: Id | undefined

  const saveFirst = useChange({
    send: (listing: Listing) => save({ ...listing, id: listing.id ?? found }),
    async isDone({ id }) {
      if (id) return false
      // Nobody has two that wait to be submitted.
      const last = await check()
      if (last?.status === REVIEW.saved) found = last.id
      return last && found !== undefined
    },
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
      return reply ? (listing.id ?? found ?? valueFrom(reply === true ? {} : reply)) : undefined
    },
    async submit(listing: Listing) {
      return (await saveSecond(listing)) ? listing.id : undefined
    },
  }
}
