/*
 * Lets a club's owner define discount levels and the way they apply, and lets managers give a
 * level to a member. Levels are numbered from 1 without gaps, and members refer to them by that
 * number, not by id. That is why create appends at the end and del renumbers levels and members
 * together. New values come in through sentLevel, and existing levels are found by ownedLevelOf,
 * which also checks the owner.
 */
import type { ClubDiscountLevel, ClubLevelForm, getSetDiscountLevel } from '@/api/club'
import type { Code, DISCOUNT_WAY } from '@/common/enums'
import { clubOf } from '../../access'
import { fail, type Operations, type ReplyOf, type SignedInCall } from '../../call'
import type { Club, DiscountLevel } from '../../data/clubs'
import { giveLevel, holdLevels } from '../../data/memberLevels'
import { managedMemberOf, ownedClubOf } from './members'

const MOST_LEVELS = 6
/** How long a level holds that a manager has given. */
const FOR_GOOD = 3

/** By what members get discounts, and how much. */
export function registerDiscounts({ open, signedIn }: Operations) {
  // Level 0 stands for no discount and is put in front here, as it isn't stored. A club without
  // levels gets an empty list.
  open('GET /vorti/clubLevel/list', (call): ClubDiscountLevel[] => {
    const { id: clubId, levels } = clubOf(call)
    return levels.length ? [{ id: 0, clubId, discountLevel: 0 }, ...levels] : []
  })

  signedIn('GET /vorti/clubLevel/getById', (call): ClubDiscountLevel => ownedLevelOf(call).level)

  signedIn('POST /vorti/clubLevel/create', (call): void => {
    const club = ownedClubOf(call)
    if (club.levels.length >= MOST_LEVELS) fail('最多可添加6个等级')
    // The count gives the next number: with three levels the new one is 4. This holds only as long
    // as deleting leaves no gap.
    const discountLevel = club.levels.length + 1
    club.levels.push({ id: call.now, discountLevel, ...sentLevel(call) })
  })

  signedIn('POST /vorti/clubLevel/update', (call): void => {
    // Overwrites the form's fields alone; id and discountLevel stay, so members keep their level.
    Object.assign(ownedLevelOf(call).level, sentLevel(call))
  })

  signedIn('GET /vorti/clubLevel/del', (call): void => {
    const { club, level } = ownedLevelOf(call)
    club.levels = club.levels.filter((one) => one !== level)
    // The levels above close the gap. Their members go along, and nobody gets a larger discount by it.
    const members = [...club.members, ...club.former]
    for (const one of [...club.levels, ...members, ...members.flatMap(({ heldLevels }) => heldLevels)]) {
      // Equal numbers drop too, which moves members off the deleted level. When 2 of 3 goes, level
      // 3 and its members become 2, and members on 2 become 1. Former members and held levels must
      // follow, or their numbers would point to the wrong level.
      if (one.discountLevel >= level.discountLevel) one.discountLevel -= 1
    }
  })

  signedIn('GET /vorti/club/setSettlementPeriod', (call): void => {
    ownedClubOf(call).settlementPeriod = call.query.number('period') ?? 0
  })

  signedIn('POST /vorti/club/updateDiscountWay', (call): void => {
    const club = ownedClubOf(call)
    club.discountWay = (call.query.number('discountWay') ?? 0) as Code<typeof DISCOUNT_WAY>
    // Under a new way everyone starts without held levels, former members included.
    for (const member of [...club.members, ...club.former]) holdLevels(member, [])
  })

  signedIn('POST /vorti/club/setDiscountRange', (call): void => {
    ownedClubOf(call).discountRange = call.query.number('discountRange') ?? 0
  })

  signedIn('POST /vorti/club/setHangDiscount', (call): void => {
    ownedClubOf(call).isHangDiscount = call.query.number('isHangDiscount') ?? 0
  })

  signedIn('GET /vorti/clubMember/getSetDiscountLevel', (call): ReplyOf<typeof getSetDiscountLevel> => {
    // Only a held level with given was set by a manager; without one the reply is empty.
    const held = managedMemberOf(call).member.heldLevels.find(({ given }) => given)
    return held ? { discountLevel: held.discountLevel, ...held.given } : {}
  })

  signedIn('POST /vorti/clubMember/changeDiscountLevel', (call): void => {
    const { club, member } = managedMemberOf(call)
    const id = call.query.number('discountLevelId')
    // No id, or 0, means level 0 and so takes the discount away, while an unknown id is refused.
    const discountLevel = id ? (club.levels.find((level) => level.id === id) ?? fail('等级不存在')).discountLevel : 0
    const given = { discountLevel, type: call.query.number('type') ?? FOR_GOOD, endDate: call.query.text('endDate') }
    giveLevel(club, member, given, call.now)
  })
}

function sentLevel({ query }: SignedInCall): Omit<DiscountLevel, 'id' | 'discountLevel'> {
  const form = query.record<ClubLevelForm>()
  const discount = Number(form.discount)
  // Number turns a missing or unreadable discount into NaN, which fails this test as well;
  // discount <= 0 would let it through.
  if (!(discount > 0)) fail('请填写优惠')
  return { actCount: Number(form.actCount), rechargeAmount: Number(form.rechargeAmount), discount }
}

/**
 * The query names no club, so the club is found through its level, and the owner is checked before
 * anything is returned.
 */
function ownedLevelOf(call: SignedInCall): { club: Club; level: DiscountLevel } {
  const id = call.query.number('id')
  const club = call.data.clubs.find(({ levels }) => levels.some((level) => level.id === id)) ?? fail('等级不存在')
  if (club.ownerId !== call.user.userId) fail('没有权限')
  return { club, level: club.levels.find((level) => level.id === id)! }
}
