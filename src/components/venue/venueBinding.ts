import { type VenueApplication, venueIsBound } from '@/api/me'
import { valueFrom } from '@/common/request'
import { showToast } from '@/common/util'
import { pickPlaceNearUser } from '@/components/place/chooseLocation'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'

const UNBOUND = 2

type VenuePlace = Pick<VenueApplication, 'placeName' | 'address' | 'longitude' | 'latitude' | 'city' | 'region'>

/** Lets an operator pick his venue on the map, or again the one at `own`. Nothing when he leaves, or when somebody has it already. */
export function useVenuePlace() {
  const page = usePage()

  return exclusive(async (own?: string): Promise<VenuePlace | undefined> => {
    const place = await pickPlaceNearUser()
    if (!place) return
    const { placeName, address, longitude, latitude, city, region } = place
    if (address !== own) {
      const reply = await page.wait(venueIsBound({ address }))
      if (reply === null) return
      if (valueFrom(reply) !== UNBOUND) return void showToast('场馆已被绑定，请选择其他场馆')
    }
    return { placeName, address, longitude, latitude, city, region }
  })
}

/** Begins an application for a venue that he picks. */
export function useBindVenue({ staffPhone }: Pick<VenueApplication, 'staffPhone'> = {}) {
  const page = usePage()
  const pickVenue = useVenuePlace()

  return async () => {
    const place = await pickVenue()
    if (place) await page.open('/pages/mePages/venueInfo', {}, { ...place, staffPhone })
  }
}
