import {
  type InstitutionDetail,
  saveClubImgInfoApi,
  saveClubInfoApi,
  saveInstitutionImgInfoApi,
  saveInstitutionInfoApi,
} from '@/api/coach'
import { COACH_OWNER } from '@/common/enums'
import { withStoredIds } from '@/libs/storedIds'
import { APPLICATIONS, type ListingOwner } from '../components/applications'
import { useApplication } from '../components/useApplication'

const OPERATIONS = {
  [COACH_OWNER.institution]: { save: saveInstitutionInfoApi, submit: saveInstitutionImgInfoApi },
  [COACH_OWNER.club]: { save: saveClubInfoApi, submit: saveClubImgInfoApi },
}

type Listing = Partial<InstitutionDetail>

/** Stores the application of an institution or a club in its two steps. */
export function useListingSave(owner: ListingOwner) {
  const { save, submit } = OPERATIONS[owner]

  /** Sends the places with the ids under which an earlier step, or a try without a reply, has stored them. */
  const withPlaces =
    <Reply>(send: (listing: Listing) => Promise<Reply | null>) =>
    async (listing: Listing) => {
      if (!listing.id) return send(listing)
      const stored = await APPLICATIONS[owner].load(listing.id)
      const { coachAddressDtos = [] } = listing
      return stored && send({ ...listing, coachAddressDtos: withStoredIds(coachAddressDtos, stored.coachAddressDtos) })
    }

  return useApplication(owner, { store: withPlaces(save), submit: { send: withPlaces(submit) } })
}
