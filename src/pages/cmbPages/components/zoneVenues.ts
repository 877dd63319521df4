import { getVenueOfCmb, type VenueItem, type VenueListQuery } from '@/api/venue'
import type { Paging } from '@/common/request'
import { usePage } from '@/libs/page'
import { useUserStore } from '@/store/modules/user'

type Question = Omit<VenueListQuery, keyof Paging | 'gpslat' | 'gpslon'>

/** The venues of the zone, of all kinds, around the place that the user chose. */
export function useZoneVenues() {
  const page = usePage()
  const location = useUserStore().getUserChooseLocation()

  return {
    keyOf: ({ placeType, venueId }: VenueItem) => `${placeType}-${venueId}`,

    async find(question: Question, paging: Paging) {
      const { latitude: gpslat, longitude: gpslon } = await location
      return getVenueOfCmb({ ...question, ...paging, gpslat, gpslon })
    },

    /** One that sells tickets. */
    open: ({ venueId: placeId, placeType }: VenueItem) =>
      page.open('/pages/myOrder/venueDetail', { placeId, placeType }),
  }
}
