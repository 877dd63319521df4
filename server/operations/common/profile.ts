/*
 * Saves the user's own data and answers what his profile and the pickers for sports and regions
 * show. Saving is the delicate part: a changed phone number is checked against the authorised one
 * and the other accounts before anything is written. Joining and leaving a club share one
 * operation, which acts on the present membership. The figures of his activities are worked out
 * from the past ones at each call.
 */
import type { ActStatistics, CityIndex, ProfileForm, saveFrontUser, SportCatalogue } from '@/api/common'
import type { Id } from 'gcoord'
import { clubOf } from '../../access'
import { fail, type Operations, type ReplyOf } from '../../call'
import { CITIES_BY_LETTER, districtsOf, HOT_CITIES } from '../../data/cities'
import { joinClub, leaveClub, membership } from '../../data/clubs'
import { pastActivities } from '../../data/entries'
import { type Sport, SPORTS } from '../../data/sports'
import { saveProfile } from '../../data/users'
import { sportEntry } from '../../records/sportEntry'
import { participantFigures } from '../../records/sportFigures'
import { timeText } from '../../time'

/** What a profile is made of: the user, his year, his clubs, sports and cities. */
export function registerProfile({ open, signedIn }: Operations) {
  signedIn('POST /vorti/user/saveFrontUser', ({ user, data, query, token }): ReplyOf<typeof saveFrontUser> => {
    // Level and sport are taken out because they belong together in user.levels, not among the
    // fields of the profile.
    const { isNotSavaPhone, level, sportId, ...profile } = query.record<ProfileForm>()
    // What somebody typed proves nothing: a new number is one that he has let the server hand out.
    const phone = (isNotSavaPhone ? user.authorisedPhone : profile.phone) || user.phone
    if (phone !== user.phone) {
      if (phone !== user.authorisedPhone) fail('请先授权手机号')
      // An authorised number serves for one change. It is used up even if the number turns out to
      // belong to another account.
      delete user.authorisedPhone
      // The user cannot match himself here, as his stored number still differs from the new one.
      if (data.users.some((one) => one.phone === phone)) {
        if (isNotSavaPhone) fail('该手机号已被其他账号使用')
        // The account is merged into the one that has this phone number: the user signs in there.
        data.sessions.revoke(token)
        // Leaves before saveProfile, so nothing of the form is stored in the account that is given
        // up.
        return { isMerge: 1 }
      }
    }
    saveProfile(user, profile)
    // Set after the profile, so the checked number has the last word over the one in the form.
    user.phone = phone
    // Levels are kept by sport, and a missing sport counts as 1. Without a level the stored one
    // stays.
    if (level) user.levels[Number(sportId ?? 1)] = Number(level)
    return { isMerge: 0 }
  })

  signedIn('GET /vorti/user/getActStatistics', (call): ActStatistics => {
    const past = pastActivities(call)
    // Compares the texts from timeText and not the moments, and the smallest text wins. Without
    // past activities both entries are undefined and give empty texts below.
    const [earliest] = past.toSorted((a, b) => timeText(a.start).localeCompare(timeText(b.start)))
    const [latest] = past.toSorted((a, b) => timeText(b.end).localeCompare(timeText(a.end)))
    return {
      activityCount: past.length,
      placeCount: new Set(past.map(({ settings }) => settings.placeDo.placeName)).size,
      earliestTimeActTitle: earliest?.settings.activityTitle ?? '',
      latestTime: latest ? timeText(latest.end).slice(0, 2) : '',
      latestTimeActTitle: latest?.settings.activityTitle ?? '',
      totalPayAmount: Number(participantFigures(call).totalPayFee),
    }
  })

  // One operation for both ways: a member leaves.
  signedIn('POST /vorti/club/join', (call): void => {
    const { user, data, now } = call
    const club = clubOf(call)
    // Tested first, since the owner would otherwise leave like any other member.
    if (club.ownerId === user.userId) fail('创建者不能退出俱乐部')
    if (membership(club, user.userId)) leaveClub(club, user.userId, data.activities)
    else if (club.isAutoJoin) joinClub(club, user.userId, now)
    else fail('该俱乐部需要审核，请到俱乐部主页申请加入')
  })

  open('GET /vorti/sport/sortList', ({ user }): SportCatalogue => {
    const order = user?.sportIds ?? []
    // With the user's order [3, 1], sport 3 gets place 0 and sport 1 place 1. The rest share the
    // place SPORTS.length and follow in their usual order.
    const place = ({ id }: Sport) => (order.includes(id) ? order.indexOf(id) : SPORTS.length)
    return { openingList: SPORTS.toSorted((a, b) => place(a) - place(b)).map(sportEntry), unOpenList: [] }
  })

  open('GET /vorti/area/getCitySort', (): CityIndex => ({ hotCity: HOT_CITIES, sRegion: CITIES_BY_LETTER }))

  open('GET /vorti/area/getSecondaryRegion', ({ query }): { name: string; value?: Id }[] =>
    districtsOf(query.text('city')),
  )
}
