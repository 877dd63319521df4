import type { InsurancePlan, InsuredPerson } from '@/api/insurance'
import { CERTIFICATE, ID_KIND, MEMBER_KIND, PAYMENT, SEXEUMS, valueToText } from '@/common/enums'
import type { World } from '.'
import { userWith } from '../access'
import { dateText, HOUR, MINUTE, momentOf } from '../time'
import type { Activity, Entry } from './activities'
import { AN_HOUR_BEFORE, planWith } from './insurancePlans'

/** A policy that was bought after the sign-up. */
export interface Policy {
  outBillId: string
  insuredCount: number
}

/** A member can buy it until half past eleven of the evening before, and until then give it back. */
export const isBeforeEve = ({ start }: Activity, now: number) => now < momentOf(dateText(start)) - 30 * MINUTE

/** Until when a plan can be bought after the sign-up, it says itself. */
export const isOnSale = ({ buyDeadlineTips }: InsurancePlan, activity: Activity, now: number) =>
  buyDeadlineTips === AN_HOUR_BEFORE ? now < activity.start - HOUR : isBeforeEve(activity, now)

/** What it costs him with his sign-up: 0 where none is sold. */
export function premiumOf(activity: Activity, now: number) {
  const { isBuyInsure, isUnifyBuyInsure, insurePlanId } = activity.settings
  const isSold = isBuyInsure && !isUnifyBuyInsure && isBeforeEve(activity, now)
  return isSold ? (planWith(insurePlanId)?.unitPrice ?? 0) : 0
}

/** Then no member buys for himself. */
export function isInsuredByOrganiser({ settings }: Activity) {
  const { isBuyInsure, isUnifyBuyInsure, paymentType } = settings
  return Boolean(isBuyInsure && (paymentType !== PAYMENT.prepaid || isUnifyBuyInsure))
}

/** What is known of somebody who has signed up, as the insurer wants it. */
export function insuredPerson({ userId, friend, identity }: Entry, data: Pick<World, 'users'>): InsuredPerson {
  const user = userWith(userId, data as World)
  const papers = friend ?? user
  return {
    memberType: friend ? MEMBER_KIND.friend : MEMBER_KIND.member,
    avatar: friend ? undefined : user?.avatar,
    nickName: friend?.nickname ?? user?.nickName,
    sex: valueToText(SEXEUMS, papers?.xbSex ?? papers?.sex),
    name: friend ? friend.realname : user?.realName,
    certificateType: papers?.cardType === ID_KIND.passport ? CERTIFICATE.passport : CERTIFICATE.residentCard,
    certificateContent: papers?.idNumber,
    birthday: papers?.birthday ?? undefined,
    ...identity,
  }
}

export function buyPolicy(activity: Activity, entries: Entry[]) {
  const policies = (activity.policies ??= [])
  const outBillId = `${activity.activityId}-0${policies.length + 1}`
  policies.push({ outBillId, insuredCount: entries.length })
  for (const entry of entries) Object.assign(entry, { isBoughtInsure: 1, policyId: outBillId })
}
