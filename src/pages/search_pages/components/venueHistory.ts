import { deleteVenueRecord, getRecordPlaceList } from '@/api/venue'

/** Both searches for venues share it. */
export const venueHistory = {
  load: getRecordPlaceList,
  clear: deleteVenueRecord,
}
