/*
 * Takes entries and teams into a competition and lets them out again. Whoever enters is checked
 * first; then order sets up the payment and holds a callback that adds the entry or the team once
 * it is paid. Entries, teams and people draw their ids from the shared counter lastId. On the way
 * out fees are refunded before the records are removed, and orders still open for a removed team
 * are withdrawn.
 */
import type { CompetitionMember } from '@/api/competition'
import type { Id } from '@/common/request'
import { ownOrderSn } from '../../access'
import { fail, type Operations, type SignedInCall } from '../../call'
import { callOff } from '../../data/callOff'
import {
  type CompetitionEntry,
  type Contest,
  type Paid,
  checkEntry,
  entriesOf,
  exitFault,
  groupWith,
  invitationCode,
  isTeamContest,
  openOrders,
  refuseAfterEnd,
} from '../../data/competitions'
import { BY_PHONE, chargeLater, REFUND, refundFees } from '../../data/payments'
import { PAID_BY } from '../../data/wallets'
import { contestOf, managedContestOf } from './index'

const BY_ORGANISER = 2

/** Who enters, alone, as two, or with a team, and who gives it up. */
export function registerEntries({ open, signedIn }: Operations) {
  open('GET /vorti/competition/queryTeamByInvitationCode', (call): Id => {
    const code = call.query.text('invitationCode')
    return contestOf(call).competition.teams.find((team) => team.code === code)?.groupId ?? fail('邀请码不存在')
  })

  open('GET /vorti/competition/checkTeamInvitation', ({ data, query }): Id => {
    // Searches the teams of all activities, and so needs the group as well as the code to settle
    // on one.
    const teams = data.activities.flatMap(({ competition }) => competition?.teams ?? [])
    const team = teams.find(
      ({ code, groupId }) => code === query.text('invitationCode') && groupId === query.number('groupId'),
    )
    // Everybody reads the ids of the teams: who joins one names it by its code.
    return team?.code ?? fail('该分组没有此邀请码对应的队伍')
  })

  signedIn('POST /vorti/competition/memberApplyCompetition', (call): object => {
    const contest = contestOf(call)
    const { competition } = contest
    const groupId = call.query.number('groupId') ?? 0
    checkEntry(contest, groupId, call, false)
    // Looked up before the order is made: a wrong code fails here and not after payment.
    const team = isTeamContest(competition) ? joinedTeam(contest, groupId, call) : undefined
    const { memberInfoList = [] } = call.query.record<{ memberInfoList: CompetitionMember[] }>()
    // The order is filed under the team if there is one, else under the group. That is how
    // teamCancelCompetition finds the orders still waiting for its team.
    return order(contest, team?.id ?? groupId, groupWith(competition, groupId).project.projectAmount, call, (paid) => {
      // Runs at payment, after order has drawn the id of the entry. With lastId at 40, the entry
      // becomes 41 and its two people 42 and 43.
      const people = memberInfoList.map((one): CompetitionEntry['people'][number] => ({
        ...one,
        memberId: ++competition.lastId,
      }))
      competition.entries.push({ userId: call.user.userId, groupId, teamId: team?.id, people, ...paid })
    })
  })

  signedIn('POST /vorti/competition/teamApplyCompetition', (call): object => {
    const contest = contestOf(call)
    const { competition } = contest
    const groupId = call.query.number('groupId') ?? 0
    checkEntry(contest, groupId, call, true)
    const name = call.query.text('teamName') || fail('请输入队伍名称')
    if (competition.teams.some((team) => team.name === name)) fail('队伍名称已存在')
    // A missing leaderAmount counts as 0, so the team is entered at once. Otherwise it does not
    // exist, and cannot be joined, until its leader has paid.
    return order(contest, groupId, groupWith(competition, groupId).project.leaderAmount ?? 0, call, (paid) => {
      const leaderId = call.user.userId
      competition.teams.push({ groupId, name, code: invitationCode(), leaderId, ...paid })
    })
  })

  signedIn('POST /vorti/competition/cancelApplyWithoutPay', (call): void => call.data.orders.withdraw(ownOrderSn(call)))

  signedIn('POST /vorti/competition/memberCancelCompetition', (call): void => {
    // Holds for both ways below, the organiser's and the entrant's own.
    refuseAfterEnd(contestOf(call), call)
    if (call.query.number('cancelType') === BY_ORGANISER) {
      const contest = managedContestOf(call)
      const memberId = call.query.number('memberId')
      // The organiser names one person, but the whole entry leaves, including anybody who was
      // entered with him.
      const entry = contest.competition.entries.find(({ people }) => people.some((one) => one.memberId === memberId))
      return withdraw(contest, entry ? [entry] : fail('该用户已取消报名'), call)
    }
    const contest = contestOf(call)
    const own = entriesOf(contest.competition, call.user.userId)
    // exitFault binds those who leave by themselves; the organiser's branch above does not ask it.
    const fault = own.length ? exitFault(contest.competition, call.now) : '您还没有报名'
    if (fault) fail(fault)
    withdraw(contest, own, call)
  })

  signedIn('POST /vorti/competition/teamCancelCompetition', (call): void => {
    const contest = managedContestOf(call)
    refuseAfterEnd(contest, call)
    const { competition } = contest
    const id = call.query.number('teamId')
    const team = competition.teams.find((one) => one.id === id) ?? fail('该队伍已取消报名')
    // The members leave first, each entry with its own refund, while the team still stands.
    withdraw(
      contest,
      competition.entries.filter(({ teamId }) => teamId === id),
      call,
    )
    // The leader's fee lies on the team itself, which carries the same payment fields as an entry,
    // so it is refunded apart from the members.
    refundFees(contest, [team], REFUND.removed, call)
    competition.teams = competition.teams.filter((one) => one !== team)
    // Somebody may still be about to pay for a place in this team. Without this his payment would
    // add an entry to a team that is gone.
    for (const { orderSn } of openOrders(team.id, call.data)) call.data.orders.withdraw(orderSn)
  })

  signedIn('POST /vorti/competition/dissolutionCompetition', (call): void => {
    const contest = managedContestOf(call)
    refuseAfterEnd(contest, call)
    callOff(contest, call.query.text('cancelReason'), call)
  })
}

/**
 * The parameter teamId holds the invitation code, as checkTeamInvitation returns it, not the
 * number of the team.
 */
const joinedTeam = ({ competition }: Contest, groupId: number, { query }: SignedInCall) =>
  competition.teams.find((team) => team.groupId === groupId && team.code === query.text('teamId')) ??
  fail('该队伍已取消报名')

/**
 * A place in a group or a team is taken once it is paid for, at once by card or wallet, and where it costs nothing.
 * Until then it waits.
 */
function order(contest: Contest, bizId: number, amount: number, call: SignedInCall, onPaid: (paid: Paid) => void) {
  const { data, user, query } = call
  const payType = query.number('payType') ?? PAID_BY.weChat
  // The organiser may have changed the fee since the user read it.
  if (query.number('payAmount') !== amount) fail('报名费用已变动，请返回重新选择')
  // An order stays open if there is something to pay and it is paid by phone. A fee of 0 with
  // WeChat gives 0 > 0, which is false, and is settled at once.
  const isOpen = amount > 0 && BY_PHONE.includes(payType)
  // Comes before the order is created, so a charge that fails leaves no order behind.
  if (!isOpen) chargeLater(contest, amount, payType, call)
  const created = data.orders.create({
    userId: user.userId,
    activityId: contest.activityId,
    title: contest.settings.activityTitle,
    amount,
    once: `entry ${contest.activityId} ${user.userId}`,
    bizId,
    // Reads created, which has its value only after create has returned. This must not run inside
    // create, which is why settling is a step of its own below.
    onPaid: () => {
      // The same id goes to the entry or team and to its payment, which ties the two together.
      const id = ++contest.competition.lastId
      onPaid({ id, orderSn: created.orderSn, payType, payAmount: amount })
      contest.payments.push({ entryId: id, userId: user.userId, payType, amount, time: data.now() })
    },
  })
  // Runs onPaid now, so the place is already taken when the answer goes out.
  if (!isOpen) data.orders.settle(created.orderSn)
  return data.orders.payment(created)
}

function withdraw(contest: Contest, leaving: CompetitionEntry[], call: SignedInCall) {
  for (const entry of leaving) {
    // One call for each entry, because the reason depends on whose it is: the caller's own counts
    // as leaving, even if he acts as organiser, and others as removed.
    refundFees(contest, [entry], entry.userId === call.user.userId ? REFUND.leaving : REFUND.removed, call)
  }
  const { competition } = contest
  // Compares the objects themselves, so leaving has to hold the stored entries and not copies of
  // them.
  competition.entries = competition.entries.filter((entry) => !leaving.includes(entry))
}
