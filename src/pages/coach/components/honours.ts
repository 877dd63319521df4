import type { CoachDetail, HonorCertificate } from '@/api/coach'
import { coachPicture } from '@/components/coach/coach'

/** A certificate or a prize, as the profile shows it. */
export interface Honour {
  url: string
  name?: string
  kind: string
  colour: 'blue' | 'purple' | 'orange'
}

/** By the `type` of the record. */
const KINDS = [
  { kind: '专业证书', colour: 'purple' },
  { kind: '荣誉奖项', colour: 'orange' },
] as const
export const HONOUR_KINDS = KINDS.map(({ kind: name }, value) => ({ name, value }))

/** By which the platform knows him as a coach. */
export const certificateOf = (coach?: CoachDetail): Honour | undefined =>
  coach?.qualificationCertificateImg
    ? {
        url: coachPicture(coach.qualificationCertificateImg),
        name: coach.qualificationCertificate,
        kind: '教练资质',
        colour: 'blue',
      }
    : undefined

export const honoursOf = (coach?: CoachDetail): Honour[] => (coach?.honorCertificateList ?? []).map(honourTile)

export function honourTile({ type, honorCertificateImg: url, honorCertificateName: name }: HonorCertificate): Honour {
  return { url, name, ...(KINDS[type] ?? KINDS[0]) }
}
