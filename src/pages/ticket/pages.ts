// Recommended tickets, and writing tickets off at the entrance.

import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/ticket/recommend_ticket_list': Plain
    /** `uniqueFlag`: which of the order's codes was scanned. */
    '/pages/ticket/ticketVerification': { keys: { ticketsOrderId: Id; uniqueFlag?: string } }
    /** `carried`: what the server has just answered. */
    '/pages/ticket/write-result': {
      keys: { ticketId: Id; verificationStatus: number }
      carried?: { verificationStatus: number }
    }
  }
}
