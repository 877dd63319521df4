import { type Id, post, type ValueReply } from '@/common/request'

/** The picture of a code that opens the page `path` (without a leading "/") with the values `parameter`. */
export const getQRCode = post<ValueReply<string>, { path: string; parameter: Id[] }>('/common/getQRCode')
