/*
 * Shows the terms of a campaign, tells a club whether it may enter, and records its entry. The
 * check and the application both go through `managedClubOf` for the club and `entryOf` for an
 * entry already made in `campaignClubs`. The terms shown and the check read the same constants, so
 * a changed limit reaches both.
 */
import type { PlatActApplyForm, PlatActCheck, PlatActInfo } from '@/api/platAct'
import { userWith } from '../access'
import { managedClubOf } from '../access'
import { asset } from '../assets'
import { fail, type Operations, type SignedInCall } from '../call'
import { participants } from '../data/entries'
import { dateTimeText } from '../time'

const PROVINCE = '浙江省'
const CITY = '杭州市'
const LEAST_ACTIVITIES = 2
const LEAST_MEMBERS = 6

/** An answer's `errType`. */
const OUTCOME = { formNeeded: 0, takesPart: 1, wrongArea: 2, tooFew: 3 }

/** The platform's campaigns for clubs. */
export function registerPlatAct({ open, signedIn }: Operations) {
  open('GET /vorti/banner/platActInfo', (): PlatActInfo => ({
    detailPic: asset(
      'article/photo-1/俱乐部新春招募/报名领装备大礼包/举办过活动的杭州俱乐部均可报名/装备将寄到您填写的地址.jpg',
    ),
    isCheckArea: 1,
    province: PROVINCE,
    city: CITY,
    isCheckActCount: 1,
    actCount: LEAST_ACTIVITIES,
    memberCount: LEAST_MEMBERS,
    infoList: '6,4,7',
  }))

  signedIn('GET /vorti/banner/checkApply', (call): PlatActCheck => {
    const club = managedClubOf(call)
    const known = entryOf(call)
    // An existing entry is answered before area and activity are looked at, so a club that has
    // entered still sees who applied and when.
    if (known) {
      const user = userWith(known.userId, call.data)
      const [applyName, applyAvatar] = [user?.nickName, user?.avatar]
      return { errType: OUTCOME.takesPart, applyName, applyAvatar, applyTime: dateTimeText(known.time) }
    }
    if (club.place.city !== CITY) return { errType: OUTCOME.wrongArea }
    // With the limits of 2 and 6, activities with 6, 9 and 5 participants give two that count,
    // which is enough.
    const held = call.data.activities.filter(
      (one) => one.settings.clubId === club.id && participants(one).length >= LEAST_MEMBERS,
    )
    return { errType: held.length < LEAST_ACTIVITIES ? OUTCOME.tooFew : OUTCOME.formNeeded }
  })

  signedIn('POST /vorti/banner/applyPlatAct', (call): void => {
    const { id: clubId } = managedClubOf(call)
    if (entryOf(call)) fail('该俱乐部已报名')
    const { bannerId, phone } = call.query.record<PlatActApplyForm>()
    if (!phone) fail('电话必填')
    // The banner id is stored as a number because `entryOf` compares strictly with a number from
    // the query.
    call.data.campaignClubs.push({ bannerId: Number(bannerId), clubId, userId: call.user.userId, time: call.now })
  })
}

/**
 * An entry belongs to a pair of banner and club, so the same club can still enter under another
 * banner.
 */
const entryOf = ({ data, query }: SignedInCall) =>
  data.campaignClubs.find(
    ({ bannerId, clubId }) => bannerId === query.number('bannerId') && clubId === query.number('clubId'),
  )
