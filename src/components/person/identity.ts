import type { InsuredIdentity } from '@/api/common'
import { ID_KIND } from '@/common/enums'
import { isEmptyNotZero } from '@/libs/tool'

/** What the page and the identity form edit together. */
export type SportInsureInfo = Required<InsuredIdentity>

export function newIdentity(): SportInsureInfo {
  return { cardType: ID_KIND.residentCard, birthday: null, xbSex: null, idNumber: '', realName: '' }
}

/** Takes over what a user record or an earlier entry knows; the rest stays. */
export function fillIdentity(identity: SportInsureInfo, record: InsuredIdentity) {
  identity.cardType = record.cardType || ID_KIND.residentCard
  for (const field of ['realName', 'idNumber', 'birthday', 'xbSex'] as const) {
    if (isEmptyNotZero(record[field])) Object.assign(identity, { [field]: record[field] })
  }
}
