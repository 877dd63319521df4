/*
 * Checks which welfare cards a newcomer is offered, which are ticked, and when a missing offer
 * holds up the payment. `openPack` builds the activity from a case, sets the mocked reply and
 * loads it; `cards` then turns the state into a short text such as "buy+, use+ 2". The mocked
 * reply is shared by all packs, so a test that loads again sets the new reply first.
 */
import { expect, it, vi } from 'vitest'
import { type PlatMemberInfo, getUserPlatMemberInfo } from '@/api/platMember'
import type { SignUpMode } from './signUpPrice'
import type { SignUpActivity } from './useSignUpActivity'
import { useWelfarePack } from './useWelfarePack'

vi.mock('@/api/platMember', () => ({ getUserPlatMemberInfo: vi.fn() }))

const AA = 1
const PREPAID = 2
/**
 * The three replies differ in what decides the cards: whether a right is left, and whether a pack
 * may still be bought.
 */
const NONE_LEFT = { leftCount: 0, isCanBuy: true }
const USED_UP = { leftCount: 0, isCanBuy: false }
const ONE_LEFT = { leftCount: 1, isCanBuy: true }

interface Case {
  import_type?: SignUpMode
  paymentType?: number
  currUserJoinClubActCount?: number
  isSupportFreePlay?: number
  isSubstitute?: boolean
  isFreePlayImport?: boolean
}

const answer = (allowance: PlatMemberInfo) => vi.mocked(getUserPlatMemberInfo).mockResolvedValue(allowance)

/** Somebody's first activity in a club, prepaid unless the case says otherwise. */
async function openPack(allowance: PlatMemberInfo, choice: Case = {}) {
  // What a case leaves out makes the offer possible, so each case names only what departs from
  // that.
  const { import_type = 'default', paymentType = PREPAID, isSubstitute, isFreePlayImport = false } = choice
  const activity = {
    ...{ paymentType, isAaSystem: paymentType === AA, isSubstitute },
    details: { isSupportFreePlay: choice.isSupportFreePlay ?? 1 },
    currUserInfo: { currUserJoinClubActCount: choice.currUserJoinClubActCount ?? 0 },
  }
  const input = { import_type, isFreePlayImport, activity: activity as unknown as SignUpActivity }
  const pack = useWelfarePack(input)
  answer(allowance)
  // Asks the server only if the user can get the offer at all; otherwise the record stays empty
  // and no card shows.
  await pack.getUserPlatMemberInfo()
  return pack
}

type Pack = Awaited<ReturnType<typeof openPack>>

/** The cards, those that are ticked with a "+". */
function cards({ showNewUserEquity, newUserEquityForm, residueQuityCount }: Pack) {
  // A card that is not offered gives false and is filtered out below.
  const buy = showNewUserEquity.showBuy && `buy${newUserEquityForm.isBuyQuity ? '+' : ''}`
  const use = showNewUserEquity.showUse && `use${newUserEquityForm.isUseQuity ? '+' : ''} ${residueQuityCount}`
  return [buy, use].filter(Boolean).join(', ')
}

// Each row holds the title, the reply, the departures from the usual case, and the expected cards.
// For the free prepaid place with no right left, buying is possible and so is using; both are
// chosen at once, and the count is 0 left + 2 from the pack. With AA payment the same reply offers
// the pack alone, unticked.
it.each<[string, PlatMemberInfo, Case, string]>([
  ['both cards to who has no right', NONE_LEFT, {}, 'buy, use 0'],
  ['the right that is left', ONE_LEFT, {}, 'use 1'],
  ['nothing after two packs in a month', USED_UP, {}, ''],
  ['only the pack page for an AA activity', NONE_LEFT, { paymentType: AA }, 'buy'],
  ['a right for an AA activity', ONE_LEFT, { paymentType: AA }, 'use 1'],
  ['nothing to a regular guest', NONE_LEFT, { currUserJoinClubActCount: 1 }, ''],
  ['nothing while waiting for a place', NONE_LEFT, { isSubstitute: true }, ''],
  ['nothing for friends', NONE_LEFT, { import_type: 'hang' }, ''],
  ['nothing where free play is not accepted', NONE_LEFT, { isSupportFreePlay: 0 }, ''],
  ['a free place, chosen', ONE_LEFT, { isFreePlayImport: true }, 'use+ 1'],
  ['a free place with the pack, chosen', NONE_LEFT, { isFreePlayImport: true }, 'buy+, use+ 2'],
  ['no choice for a free AA place', NONE_LEFT, { isFreePlayImport: true, paymentType: AA }, 'buy'],
])('offers %s', async (_, allowance, choice, shown) => {
  expect(cards(await openPack(allowance, choice))).toBe(shown)
})

it('ties a right that nobody has yet to the pack', async () => {
  const pack = await openPack(NONE_LEFT)
  // No right is left, so using one ticks the pack as well, and the count becomes 0 + 2.
  pack.changeUseQuity()
  expect(cards(pack)).toBe('buy+, use+ 2')
  // Giving up the right leaves the pack ticked: it can be bought without being used now.
  pack.changeUseQuity()
  expect(cards(pack)).toBe('buy+, use 2')
  pack.changeUseQuity()
  // Without the pack there is no right to use, so both ticks go.
  pack.changeBuyQuity()
  expect(cards(pack)).toBe('buy, use 0')
})

it.each([false, true])('charges no second pack after one was bought apart', async (isFreePlayImport) => {
  const pack = await openPack(NONE_LEFT, { isFreePlayImport })
  // For a free place both cards are ticked on loading; a regular guest has to tick them, and one
  // call does both.
  if (!isFreePlayImport) pack.changeUseQuity()
  answer({ leftCount: 2, isCanBuy: true })
  await pack.getUserPlatMemberInfo()
  // With 2 rights left the pack is no longer offered, so its tick falls away while the use of a
  // right stays.
  expect(pack.newUserEquityForm).toEqual({ isBuyQuity: false, isUseQuity: true })
})

it('lets nobody pay for a free place that did not load', async () => {
  const pack = await openPack(ONE_LEFT, { isFreePlayImport: true })
  const regular = await openPack(ONE_LEFT)
  vi.mocked(getUserPlatMemberInfo).mockResolvedValue(null)
  await Promise.all([pack, regular].map((one) => one.getUserPlatMemberInfo()))
  // The regular guest ticked nothing, so the lost offer does not concern him. The free place
  // depends on it and is held back.
  expect([await pack.isSettled(), await regular.isSettled()]).toEqual([false, true])
  answer(ONE_LEFT)
  // `isSettled` asks once more by itself, so a good reply now is enough.
  expect(await pack.isSettled()).toBe(true)
})
