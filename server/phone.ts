import { encodePhone } from '@/common/phoneCoding'
import { settings as environment } from './settings'

/** A phone number as it travels. */
export const codedPhone = (phone: string) => encodePhone(phone, environment.VITE_PHONE_CODING_KEY ?? '')
