// Searching for activities, venues and clubs, and choosing a place on the map.

import type { PoiPlace } from '@/api/place'
import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/search_pages/search-act': { keys: { city?: string; sportId?: Id } }
    '/pages/search_pages/search-club': Plain
    '/pages/search_pages/search-dw-venue': { keys: { city?: string; sportId?: Id } }
    '/pages/search_pages/search-map': { keys: { import_type?: 'choose' }; answer: PoiPlace }
    '/pages/search_pages/search-venue': { keys: { city?: string; sportId?: Id } }
  }
}
