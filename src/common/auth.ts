import { getStorage } from '@/platform/storage'

/** The stored sign-in token; "" when signed out. */
export function getToken(): string {
  const token = getStorage('TOKEN')
  return typeof token === 'string' ? token : ''
}
