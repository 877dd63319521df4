import { ref } from 'vue'
import { log } from '@/common/log'
import { DEFAULT_PLACE } from '@/common/searchScope'
import { choosePlace } from '@/common/services'
import type { PickedPlace } from '@/platform/place'
import { useUserStore } from '@/store/modules/user'
import { captureLocation } from './captureLocation'

export interface ChosenLocation extends PickedPlace {
  placeName: string
  /** The district. */
  region: string | null
}

/** A place picked on the map, as forms take it. */
export function useChooseLocation() {
  const location = ref<Partial<ChosenLocation>>({})

  async function choose_address() {
    const place = await pickPlaceNearUser()
    if (place) location.value = { ...place, placeName: place.name, region: captureLocation(place).country }
  }

  return { location, choose_address }
}

/** Lets the user pick a place, first near the one that he searches around. Nothing when he leaves without one. */
export async function pickPlaceNearUser(): Promise<PickedPlace | undefined> {
  try {
    const near = await useUserStore().getUserChooseLocation()
    return await choosePlace(near.latitude === '' ? DEFAULT_PLACE : near)
  } catch (error) {
    log.warn('place picker failed', error)
  }
}

/** The same for the place to search around, which the store then keeps. Answers whether there is a new one. */
export async function chooseSearchPlace() {
  const place = await pickPlaceNearUser()
  if (!place) return false
  const { name, latitude, longitude } = place
  const user = useUserStore()
  await user.chooseUserLoaction({ city: captureLocation(place).city ?? '', name, latitude, longitude })
  // Searches and ads read the position that this stores.
  await user.getUserChooseLocation()
  return true
}
