import { openView } from '@/host'
import PhoneSettings from '../views/phone-settings.vue'

/** The cache of a phone on which the app has been used for a while. */
let cacheSize = 3_460_300

export const getCacheSize = async () => ({ size: cacheSize })

export async function clearCache() {
  cacheSize = 0
}

export async function openSettings() {
  await openView(PhoneSettings, {}, 'app')
}
