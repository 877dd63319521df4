import type { ActivityPlace } from '@/api/activity'
import { captureLocation } from '@/components/place/captureLocation'
import { pickPlaceNearUser } from '@/components/place/chooseLocation'

/** Lets the organiser pick where it takes place. Nothing when he leaves without a place. */
export async function chooseActivityPlace(): Promise<ActivityPlace | undefined> {
  const place = await pickPlaceNearUser()
  if (!place) return
  const { name: placeName, address, latitude, longitude } = place
  const { city, country: region } = captureLocation(place)
  return { placeName, address, city, region, latitude, longitude }
}
