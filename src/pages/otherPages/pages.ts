import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/otherPages/authentication': Plain
    '/pages/otherPages/free_apply_equity': Plain
    '/pages/otherPages/xy': { keys: { sportId?: Id } }
  }
}
