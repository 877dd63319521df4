import { getStorage } from '@/platform/storage'

/** The place to search around, for operations that answer distances; 0 where none is known. */
export const storedPosition = () => ({
  longitude: getStorage<number>('longitude') || 0,
  latitude: getStorage<number>('latitude') || 0,
})
