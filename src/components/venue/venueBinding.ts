import { type VenueApplication, venueIsBound } from '@/api/me'
import { valueFrom } from '@/common/request'
import { showToast } from '@/common/util'
import { pickPlaceHere, pickPlaceNearUser } from '@/components/place/chooseLocation'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'

const UNBOUND = 2

/** The longest name of a venue. */
export const NAME_LENGTH = 20

type VenuePlace = Pick<VenueApplication, 'placeName' | 'address' | 'longitude' | 'latitude' | 'city' | 'region'>

/** Lets an operator pick his venue on the map, or again one at an address that is `own`. Nothing when he leaves, or when somebody has it already. */
export function useVenuePlace(pickPlace = pickPlaceNearUser) {
  const page = usePage()

  return exclusive(async (own: string[] = []): Promise<VenuePlace | undefined> => {
    const place = await pickPlace()
    if (!place) return
    const { name, address, longitude, latitude, city, region } = place
    if (!own.includes(address)) {
      const reply = await page.wait(venueIsBound({ address }))
      if (reply === null) return
      if (valueFrom(reply) !== UNBOUND) return void showToast('场馆已被绑定，请选择其他场馆')
    }
    const placeName = [...name].slice(0, NAME_LENGTH).join('')
    return { placeName, address, longitude, latitude, city, region }
  })
}

/** Begins an application for a venue that he picks, as a rule the one that he stands in. */
export function useBindVenue({ staffPhone }: Pick<VenueApplication, 'staffPhone'> = {}) {
  const page = usePage()
  const pickVenue = useVenuePlace(pickPlaceHere)

  return async () => {
    const place = await pickVenue()
    if (place) await page.open('/pages/mePages/venueInfo', {}, { ...place, staffPhone })
  }
}
