// The mall.

import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    /** The goods of the class `id`. */
    '/pages/shoppingPages/ball_detail': { keys: { title?: string; id: Id } }
    '/pages/shoppingPages/by_detail': { keys: { title?: string; id: Id } }
  }
}
