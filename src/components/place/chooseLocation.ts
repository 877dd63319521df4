import { ref } from 'vue'
import { log } from '@/common/log'
import { DEFAULT_PLACE } from '@/common/searchScope'
import { choosePlace } from '@/common/services'
import { getCurrentPages } from '@/host'
import { checkPermission, GRANTED } from '@/platform/permission'
import type { PickedPlace, Point } from '@/platform/place'
import { getPosition } from '@/platform/position'
import { useUserStore } from '@/store/modules/user'
import { captureLocation } from './captureLocation'

/** A place picked on the map, with the parts of its address as forms take them: "" for what it does not name. */
export interface ChosenLocation extends PickedPlace {
  placeName: string
  province: string
  city: string
  /** The district. */
  region: string
}

/** For a page that only shows the place: the one picked last. */
export function useChooseLocation() {
  const location = ref<Partial<ChosenLocation>>({})

  async function choose_address() {
    location.value = (await pickPlaceNearUser()) ?? location.value
  }

  return { location, choose_address, onUnload: () => void (location.value = {}) }
}

/** Lets the user pick a place, first near the one that he searches around. Nothing when he leaves without one. */
export const pickPlaceNearUser = () => pickPlaceNear(searchedPlace)

/** The same, first near where he stands, as far as the phone tells. */
export const pickPlaceHere = () => pickPlaceNear(async () => (await ownPosition()) ?? searchedPlace())

async function pickPlaceNear(find: () => Promise<Point>): Promise<ChosenLocation | undefined> {
  const page = getCurrentPages().at(-1)
  try {
    const near = await find()
    const place = page?.isTop && (await choosePlace(near))
    if (!place) return
    const { province, city, country } = captureLocation(place)
    return { ...place, placeName: place.name, province: province ?? '', city: city ?? '', region: country ?? '' }
  } catch (error) {
    log.warn('place picker failed', error)
  }
}

async function searchedPlace() {
  const place = await useUserStore().getUserChooseLocation()
  return place.latitude === '' ? DEFAULT_PLACE : place
}

async function ownPosition() {
  if ((await checkPermission('ACCESS_FINE_LOCATION')) !== GRANTED) return undefined
  return getPosition().catch(() => undefined)
}

/** The same for the place to search around, which the store then keeps. Answers whether there is a new one. */
export async function chooseSearchPlace() {
  const place = await pickPlaceNearUser()
  if (!place) return false
  const { name, city, latitude, longitude } = place
  const user = useUserStore()
  await user.chooseUserLoaction({ city, name, latitude, longitude })
  // Searches and ads read the position that this stores.
  await user.getUserChooseLocation()
  return true
}
