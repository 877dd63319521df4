import type { Id } from '@/common/request'
import { PAYMENT, SPORT } from '@/common/enums'

const ATHLETICS: Id[] = [SPORT.athletics, SPORT.teamAthletics]
const AA_SYSTEM: unknown[] = [PAYMENT.aa, PAYMENT.settledLater]

/** Chooses projects in place of groups. */
export const isAthletics = ({ sportId }: { sportId?: Id }) => ATHLETICS.includes(Number(sportId))

/** Holds money at sign-up, and settles after the activity. */
export const isAaSystem = ({ paymentType }: { paymentType?: number }) => AA_SYSTEM.includes(Number(paymentType))
