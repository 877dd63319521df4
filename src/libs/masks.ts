import type { InsuredIdentity } from '@/api/common'
import { ID_KIND } from '@/common/enums'

// Personal data, readable enough to know whose it is.

/** 138****5678 */
export function maskPhoneNumber(phone?: string | number | null) {
  return phone ? String(phone).replace(/(\d{3})\d{4}(\d{4})/, '$1****$2') : ''
}

/** 欧*** */
export const maskName = (name?: string) => name?.replace(/./gu, (letter, at) => (at ? '*' : letter)) ?? ''

/** **************1228 */
export const maskCredentials = (number?: string) => number?.replace(/.(?=.{4})/g, '*') ?? ''

/** 3301****228 */
export const maskResidentId = (number: string) => `${number.slice(0, 4)}****${number.slice(-3)}`

/** Of E12345678 **2345*** */
export const maskPassport = (number: string) => `**${number.slice(2, -3)}***`

/** As the identity form shows what is known. */
export function maskIdentity({ cardType, idNumber = '', realName = '' }: InsuredIdentity) {
  return {
    desIdNumber:
      cardType === ID_KIND.passport ? maskPassport(idNumber) : idNumber.replace(/^(..).+(.)$/, `$1${'*'.repeat(15)}$2`),
    desRealName: realName.replace(/.(?=.)/gu, '*'),
  }
}

/** 西湖银行(****5678); `gap` stands before the digits. */
export const maskBankCard = (bankName = '', number = '', gap = '') => `${bankName}(****${gap}${number.slice(-4)})`
