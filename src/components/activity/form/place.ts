import type { ActivityPlace } from '@/api/activity'
import { pickPlaceNearUser } from '@/components/place/chooseLocation'

/** Lets the organiser pick where it takes place. Nothing when he leaves without a place. */
export async function chooseActivityPlace(): Promise<ActivityPlace | undefined> {
  const place = await pickPlaceNearUser()
  if (!place) return
  const { placeName, address, city, region, latitude, longitude } = place
  return { placeName, address, city, region, latitude, longitude }
}
