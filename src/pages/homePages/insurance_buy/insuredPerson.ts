import type { InsuredPerson } from '@/api/insurance'
import { CERTIFICATE, ID_KIND, SEXEUMS, valueToText } from '@/common/enums'
import { type SportInsureInfo, newIdentity } from '@/components/person/identity'

// An insured person, and the same one as the identity form edits him.

export function identityOf(person: InsuredPerson): SportInsureInfo {
  const { certificateType, name, certificateContent, birthday, sex } = person
  return {
    ...newIdentity(),
    cardType: certificateType === CERTIFICATE.passport ? ID_KIND.passport : ID_KIND.residentCard,
    realName: name ?? '',
    idNumber: certificateContent ?? '',
    birthday: birthday || null,
    xbSex: SEXEUMS.find((entry) => entry.name === sex)?.value ?? null,
  }
}

/** Nobody is insured without. Those of others an organiser cannot add. */
export const hasPapers = ({ name, certificateContent }: InsuredPerson) => Boolean(name && certificateContent)

/** The one that the user ticked. */
export function personOf(person: InsuredPerson, identity: SportInsureInfo): InsuredPerson {
  const { name, certificateContent } = person
  return {
    ...person,
    checked: true,
    isEncryptionShow: hasPapers(person) && name === identity.realName && certificateContent === identity.idNumber,
    certificateType: identity.cardType === ID_KIND.passport ? CERTIFICATE.passport : CERTIFICATE.residentCard,
    name: identity.realName,
    certificateContent: identity.idNumber,
    birthday: identity.birthday ?? '',
    sex: valueToText(SEXEUMS, identity.xbSex) ?? '',
  }
}
