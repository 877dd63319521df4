import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/putInAdPages/choose_activity': { keys: { clubId: Id } }
    '/pages/putInAdPages/choose_time': { keys: { id?: Id; sportId?: Id; type?: number } }
    '/pages/putInAdPages/promotion_list': Plain
  }
}
