import type { createInsureOrder, getPayInfo, InsuredPerson, WillInsuranceInfo } from '@/api/insurance'
import type { PayOrderParams } from '@/common/pay'
import { activityOf, managedActivityOf, managerRole } from '../../access'
import { type Call, fail, type Operations, type ReplyOf, type SignedInCall } from '../../call'
import type { Activity, Entry } from '../../data/activities'
import { participants } from '../../data/entries'
import { buyPolicy, insuredPerson, isInsuredByOrganiser } from '../../data/insurance'
import { INSURANCE_PLANS } from '../../data/insurancePlans'
import { cents } from '../../data/wallets'

type Order = Parameters<typeof createInsureOrder>[0]

/** The insurance that people of an activity buy: its organiser for everybody, else members for themselves and their friends. */
export function registerPurchase({ signedIn }: Operations) {
  signedIn('GET /vorti/insurance/getWillInsuranceInfo', (call): WillInsuranceInfo => {
    const activity = activityOf(call)
    const [applicant] = call.user.applicants ?? []
    const isForAll = isInsuredByOrganiser(activity) && managerRole(activity, call)
    return {
      applicant: applicant?.insName,
      type: applicant?.insType,
      insuredList: isForAll ? uninsured(participants(activity), call) : undefined,
    }
  })

  signedIn('GET /vorti/insurance/getOwnerInsureInfo', (call): InsuredPerson[] => uninsured(ownEntries(call), call))

  signedIn('GET /vorti/insurance/getMemberInsureInfo', (call): InsuredPerson[] =>
    uninsured(participants(managedActivityOf(call)), call),
  )

  signedIn('POST /vorti/insurance/updateInsuredInfo', (call): void => {
    for (const person of call.query.record<{ insuredInfoDtoList: InsuredPerson[] }>().insuredInfoDtoList ?? []) {
      entryOf(person, ownEntries(call), call).identity = person
    }
  })

  signedIn('GET /vorti/insurance/getPayInfo', ({ query }): ReplyOf<typeof getPayInfo> => {
    const { unitPrice: unitAmount } = planOf(query.number('planId'))
    return { unitAmount }
  })

  signedIn('POST /vorti/insurance/createInsureOrder', (call): ReplyOf<typeof createInsureOrder> => orderOf(call))
}

function orderOf(call: SignedInCall): PayOrderParams {
  const { data, user, query } = call
  const activity = activityOf(call)
  const { unitPrice, planName } = planOf(query.number('planId'))
  const { insuredList = [] } = query.record<Order>().insureDto ?? {}
  if (!insuredList.length) fail('请选择被保人')
  if (!user.applicants?.length) fail('请先填写投保人信息')
  if (!insuredList.every(isComplete)) fail('被保人信息不完整，请补充姓名和证件号码')
  const candidates = isInsuredByOrganiser(activity) ? participants(managedActivityOf(call)) : ownEntries(call)
  const entries = insuredList.map((person) => entryOf(person, candidates, call))
  if (entries.some(({ isBoughtInsure }) => isBoughtInsure)) fail('被保人已投保，请勿重复购买')
  const order = data.orders.create({
    userId: user.userId,
    title: planName,
    amount: cents(unitPrice * entries.length),
    onPaid: () => buyPolicy(activity, entries),
  })
  return data.orders.payment(order)
}

const planOf = (planId: number | undefined) => INSURANCE_PLANS.find(({ id }) => id === planId) ?? fail('保险产品不存在')

/** Of the user and his friends. */
const ownEntries = (call: SignedInCall) => activityOf(call).entries.filter(({ userId }) => userId === call.user.userId)

const uninsured = (entries: Activity['entries'], { data }: Call) =>
  entries.filter(({ isBoughtInsure }) => !isBoughtInsure).map((entry) => insuredPerson(entry, data))

/** Insured persons have no ids. */
function entryOf({ memberType, nickName }: InsuredPerson, entries: Entry[], { data }: Call): Entry {
  const isSame = (other: InsuredPerson) => other.memberType === memberType && other.nickName === nickName
  return entries.find((entry) => isSame(insuredPerson(entry, data))) ?? fail('被保人未报名该活动')
}

function isComplete({ name, certificateType, certificateContent, birthday, sex }: InsuredPerson) {
  return Boolean(name && certificateContent && (certificateType === '01' || (birthday && sex)))
}
