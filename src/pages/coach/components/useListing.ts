/*
 * Gives a page the record of an institution or club, its coaches and the call that deletes one.
 * `ROSTERS` and `APPLICATIONS` are looked up by the same `kind`, so both kinds are handled by one
 * path.
 */
import {
  addClubCoach,
  addInstitutionCoach,
  deleteClubCoach,
  deleteInstitutionCoach,
  getClubCoachListApi,
  getInstitutionCoachListApi,
  updateClubCoach,
  updateInstitutionCoach,
} from '@/api/coach'
import { COACH_OWNER } from '@/common/enums'
import { type Id, listOf } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useRecord } from '@/libs/record'
import { APPLICATIONS, type ListingOwner } from './applications'

/** How each of them keeps its coaches. */
export const ROSTERS = {
  [COACH_OWNER.institution]: {
    fetchCoaches: getInstitutionCoachListApi,
    addCoach: addInstitutionCoach,
    updateCoach: updateInstitutionCoach,
    deleteCoach: deleteInstitutionCoach,
  },
  [COACH_OWNER.club]: {
    fetchCoaches: getClubCoachListApi,
    addCoach: addClubCoach,
    updateCoach: updateClubCoach,
    deleteCoach: deleteClubCoach,
  },
}

/** An institution or club that teaches, and its coaches. */
export function useListing(id: Id, kind: ListingOwner) {
  const { fetchCoaches, deleteCoach } = ROSTERS[kind]
  const details = useRecord(() => APPLICATIONS[kind].load(id))
  // A club's id is sent as `institutionId` too. A null reply is handed on as null, which keeps a
  // failed request distinct from an empty roster.
  const roster = useRecord(async () => {
    const reply = await fetchCoaches({ institutionId: id, ...currentPosition() })
    return reply && listOf(reply)
  })
  return { details, roster, deleteCoach }
}
