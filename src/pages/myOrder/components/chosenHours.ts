import type { BookPriceInfo } from '@/api/venue'
import type { Id } from '@/common/request'

/** An hour on one court, as it is chosen. */
export interface ChosenHour extends BookPriceInfo {
  /** Unique on its day. */
  id: string
  siteNo: Id
  siteName: string
  bookDate: string
}

declare module '@/platform/storage' {
  interface Stored {
    /** What is to be booked, for the checkout. */
    orderInfo: {
      bookDate: string
      bookInfos: ChosenHour[]
      sportType: Id
      sumMoney: number
      ticketsName: string
      venueId: Id
    }
  }
}

const BOOKED = 0

/** An hour whose price is not known can't be booked: it is not free of charge. */
export const isFree = ({ bookStatus, salePrice }: BookPriceInfo) => bookStatus !== BOOKED && salePrice !== undefined
