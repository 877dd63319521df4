/*
 * Takes an insurance purchase from the list of uninsured people to a paid order. Clients receive
 * persons without ids, fill in their identity and send them back, and entriesOf matches them to
 * entries by memberType and nickName. An order is created only after each check has passed, and
 * the policy is bought when the order is paid. Who may be insured depends on whether the organiser
 * insures everybody or members insure themselves and their friends.
 */
import type { createInsureOrder, getPayInfo, InsuredPerson, WillInsuranceInfo } from '@/api/insurance'
import { CERTIFICATE } from '@/common/enums'
import type { PayOrderParams } from '@/common/pay'
import { activityOf, heldActivity, managedActivityOf, managerRole } from '../../access'
import { type Call, fail, type Operations, type ReplyOf, type SignedInCall } from '../../call'
import type { Activity, Entry } from '../../data/activities'
import { participants } from '../../data/entries'
import { buyPolicy, insuredPerson, isInsuredByOrganiser, isOnSale } from '../../data/insurance'
import { plansFor } from '../../data/insurancePlans'
import { cents } from '../../data/wallets'

type Order = Parameters<typeof createInsureOrder>[0]

/** The insurance that people of an activity buy: its organiser for everybody, else members for themselves and their friends. */
export function registerPurchase({ signedIn }: Operations) {
  signedIn('GET /vorti/insurance/getWillInsuranceInfo', (call): WillInsuranceInfo => {
    const activity = activityOf(call)
    const [applicant] = call.user.applicants ?? []
    // Both must hold: where members insure themselves, even a manager gets no list here.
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
    const people = call.query.record<{ insuredInfoDtoList: InsuredPerson[] }>().insuredInfoDtoList ?? []
    // entriesOf answers in the order of people, so the same index fits both lists. It also runs to
    // its end first: one unknown person fails the call before any identity is written.
    entriesOf(people, ownEntries(call), call).forEach((entry, index) => (entry.identity = people[index]))
  })

  signedIn('GET /vorti/insurance/getPayInfo', (call): ReplyOf<typeof getPayInfo> => ({
    unitAmount: planOf(call).unitPrice,
  }))

  signedIn('POST /vorti/insurance/createInsureOrder', (call): ReplyOf<typeof createInsureOrder> => orderOf(call))
}

function orderOf(call: SignedInCall): PayOrderParams {
  const { data, user, query } = call
  const activity = heldActivity(activityOf(call))
  const plan = planOf(call)
  const { unitPrice, planName, buyDeadlineTips } = plan
  if (!isOnSale(plan, activity, call.now)) fail(`已过投保截止时间：${buyDeadlineTips}`)
  const { insuredList = [] } = query.record<Order>().insureDto ?? {}
  // This has to come before the checks with every, which hold for an empty list and would let an
  // order for nobody through.
  if (!insuredList.length) fail('请选择被保人')
  if (!user.applicants?.length) fail('请先填写投保人信息')
  // Completeness goes first, so that a missing number is reported as missing and not as malformed.
  if (!insuredList.every(isComplete)) fail('被保人信息不完整，请补充姓名和证件号码')
  if (!insuredList.every(isValid)) fail('被保人身份证号有误，请核对后重新填写')
  const isForAll = isInsuredByOrganiser(activity)
  // The wider list is reached only through managedActivityOf. Other buyers are matched against
  // their own entries alone, so naming a stranger fails as not signed up.
  const candidates = isForAll ? participants(managedActivityOf(call)) : ownEntries(call)
  const entries = entriesOf(insuredList, candidates, call)
  // One person insured already refuses the whole order, not just his share of it.
  if (entries.some(({ isBoughtInsure }) => isBoughtInsure)) fail('被保人已投保，请勿重复购买')
  // The amount counts matched entries: at a unitPrice of 3, four people make cents(12). The once
  // key ends in true when the organiser insures everybody, so it is the same for each manager.
  // Otherwise it ends in the userId and differs per buyer.
  const order = data.orders.create({
    userId: user.userId,
    activityId: activity.activityId,
    title: planName,
    amount: cents(unitPrice * entries.length),
    once: `insurance ${activity.activityId} ${isForAll || user.userId}`,
    // The entries matched now are the ones insured later, so nothing is matched again at payment.
    onPaid: () => buyPolicy(activity, entries),
  })
  return data.orders.payment(order)
}

/** What is sold for the activity. */
function planOf(call: Call) {
  // The plan must be among those for the activity's sport and type. A planId from elsewhere fails,
  // and so does a missing one.
  const { sportId, type } = activityOf(call).settings
  return plansFor(sportId, type).find(({ id }) => id === call.query.number('planId')) ?? fail('该活动无法购买此保险')
}

/** Of the user and his friends, as far as they have a place. */
const ownEntries = (call: SignedInCall) =>
  participants(activityOf(call)).filter(({ userId }) => userId === call.user.userId)

const uninsured = (entries: Activity['entries'], { data }: Call) =>
  entries.filter(({ isBoughtInsure }) => !isBoughtInsure).map((entry) => insuredPerson(entry, data))

/** Insured persons have no ids. Two of the same name are two entries. */
function entriesOf(people: InsuredPerson[], candidates: Entry[], { data }: Call): Entry[] {
  // A copy, because matched entries are taken out below and the caller's list must stay whole.
  const rest = [...candidates]
  return people.map(({ memberType, nickName }) => {
    const isSame = (other: InsuredPerson) => other.memberType === memberType && other.nickName === nickName
    const index = rest.findIndex((entry) => isSame(insuredPerson(entry, data)))
    // Taking the match out makes a second person of the same name find the next entry. At index -1
    // the delete count is 0, since splice(-1, 1) would take the last candidate instead of leaving
    // undefined for the failure.
    return rest.splice(index, index < 0 ? 0 : 1)[0] ?? fail('被保人未报名该活动')
  })
}

/**
 * A resident card does without birthday and sex; other certificates need both.
 */
function isComplete({ name, certificateType, certificateContent, birthday, sex }: InsuredPerson) {
  return Boolean(name && certificateContent && (certificateType === CERTIFICATE.residentCard || (birthday && sex)))
}

/**
 * Only resident cards are tested, and only for their form: 15 digits, or 17 digits followed by a
 * digit or an X in either case.
 */
const isValid = ({ certificateType, certificateContent }: InsuredPerson) =>
  certificateType !== CERTIFICATE.residentCard || /^(\d{15}|\d{17}[\dXx])$/.test(certificateContent ?? '')
