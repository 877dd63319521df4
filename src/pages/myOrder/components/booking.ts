import { type BookingVenueDetail, getVenueOrderDetail, getVenuesDetail } from '@/api/venue'
import { currentPosition } from '@/common/searchScope'
import { useRecord } from '@/libs/record'
import { replyOf } from '@/libs/request'
import { isMobileNumber } from '@/libs/tool'

/** A booking with its venue; when only that did not come, the order stands alone. */
export const useBooking = ({ venueId = '', orderId = '' }: { venueId?: string; orderId?: string }) =>
  useRecord(async () => {
    const [order, venue] = await Promise.all([
      getVenueOrderDetail({ ticketsOrderNo: orderId }),
      replyOf(getVenuesDetail({ venueId, ...currentPosition() })),
    ])
    return order && { order, venue: venue ?? undefined }
  })

/** "9:00 - 22:00"; nothing for a venue that names no hours. */
export const hoursText = ({ stime, etime }: Pick<BookingVenueDetail, 'stime' | 'etime'>) =>
  etime ? `${stime || 0}:00 - ${etime}:00` : ''

const LANDLINE = /^0[1-9]\d{1,2}-?\d{6,8}$/

/** Of who books. */
export const isPhoneNumber = (text: string) => isMobileNumber(text) || LANDLINE.test(text)
