import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/newMatchPages/profile': { keys: { frontUserId?: Id } }
  }
}
