import {
  type BookingVenueDetail,
  type BookPriceInfo,
  getVenueOrderDetail,
  getVenuesDetail,
  type SiteNum,
} from '@/api/venue'
import type { Id } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useRecord } from '@/libs/record'
import { replyOf } from '@/libs/request'

/** An hour on one court, as it is chosen. */
export interface ChosenHour extends BookPriceInfo {
  /** Unique on its day. */
  id: string
  siteNo: Id
  siteName: string
  bookDate: string
}

const BOOKED = 0

/** An hour whose price is not known can't be booked: it is not free of charge. */
export const isFree = ({ bookStatus, salePrice }: BookPriceInfo) => bookStatus !== BOOKED && salePrice !== undefined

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

const FEW = 5

/** How much is left on a day, from 1 for plenty to 4 for a day without any courts. */
export function statusOf({ num, totalNum }: Pick<SiteNum, 'num' | 'totalNum'>) {
  if (!totalNum) return 4
  if (!num) return 3
  return num < FEW ? 2 : 1
}

/** "周二 12.22" */
export const dayText = ({ week, travelDate }: Pick<SiteNum, 'week' | 'travelDate'>) =>
  [week, travelDate.slice(5).replace('-', '.')].filter(Boolean).join(' ')

const MOBILE = /^1[345789]\d{9}$/
const LANDLINE = /^0[1-9]\d{1,2}-\d{6,7}$/

export const isPhoneNumber = (text: string) => MOBILE.test(text) || LANDLINE.test(text)

/** "9:00 - 22:00"; nothing for a venue that names no hours. */
export const hoursText = ({ stime, etime }: Pick<BookingVenueDetail, 'stime' | 'etime'>) =>
  etime ? `${stime || 0}:00 - ${etime}:00` : ''

/** A booking with its venue; when only that did not come, the order stands alone. */
export const useBooking = ({ venueId = '', orderId = '' }: { venueId?: string; orderId?: string }) =>
  useRecord(async () => {
    const [order, venue] = await Promise.all([
      getVenueOrderDetail({ ticketsOrderNo: orderId }),
      replyOf(getVenuesDetail({ venueId, ...currentPosition() })),
    ])
    return order && { order, venue: venue ?? undefined }
  })
