import type { Code, SMS_KIND } from '@/common/enums'
import type { OrderStatus, PayOrderParams } from '@/common/pay'
import { type Done, get, type Id, post } from '@/common/request'

/** The paid SMS of one notice. */
interface SmsNotice {
  activityId: Id
  type: Code<typeof SMS_KIND>
  /** In a start notice: the groups to tell, joined by ",". */
  groupIds?: string
}

interface SmsOrder extends SmsNotice {
  payType: number
  /** In a start notice: its text, its places, and the record that the notice page would send itself. */
  content?: string
  placeList?: Id[]
  extData?: object
}

/** In yuan. */
export const queryPayAmount = get<{ payAmount: number }, SmsNotice>('/smsSendOrder/queryPayAmount')
export const createOrder = post<PayOrderParams, SmsOrder>('/smsSendOrder/createOrder')
/** Pays at once; a reply means that the notice is on its way. */
export const payByWallet = post<Done, SmsOrder>('/smsSendOrder/payByWallet')
export const getStatus = get<OrderStatus, { orderNo: string }>('/smsSendOrder/getStatus')
