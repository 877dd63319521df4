/*
 * Registers the replies about the signed-in user: the record itself, a few settings written
 * straight onto the shared user object, and totals worked out from the stored data. Handlers are
 * registered through signedIn, so each can count on a user. Small sums are computed here on
 * request and kept nowhere; larger summaries hand the whole call to the record builders.
 */
import type {
  CreatorSportData,
  UserActInfo,
  userCreateClub,
  UserInfo,
  UserSportData,
  UserYearData,
  userYearDataQrcode,
} from '@/api/user'
import type { Sex } from '@/common/enums'
import { pageCode } from '../assets'
import { fail, type Operations, type ReplyOf } from '../call'
import { askToClose, obstacleToClosing } from '../data/closedAccounts'
import { membership } from '../data/clubs'
import { pastActivities } from '../data/entries'
import { organiserFigures, participantFigures } from '../records/sportFigures'
import { userRecord } from '../records/userRecord'
import { yearData } from '../records/yearData'
import { MINUTE } from '../time'

/** The signed-in user's own record. */
export function registerUser({ signedIn }: Operations) {
  signedIn('GET /vorti/user/getUserInfo', ({ user, query }): UserInfo => userRecord(user, query.number('sportId')))

  signedIn('GET /vorti/user/updateUserPushClientId', ({ user, query }): void => {
    user.pushClientId = query.text('pushClientId')
  })

  signedIn('POST /vorti/user/updateUserLocation', ({ user, query }): void => {
    const latitude = query.number('latitude')
    const longitude = query.number('longitude')
    // A missing or zero coordinate leaves the earlier place untouched; city and coordinates are
    // replaced together or not at all.
    if (latitude && longitude) user.place = { city: query.text('city'), latitude, longitude }
  })

  signedIn('POST /vorti/user/updateSportLevel', ({ user, query }): void => {
    // Without a sport the level goes to sport 1, and without a level it becomes 0, whereas a
    // missing sex keeps the stored one.
    user.levels[query.number('sportId') ?? 1] = query.number('level') ?? 0
    user.sex = (query.number('sex') as Sex | undefined) ?? user.sex
  })

  signedIn('POST /vorti/user/destroyUser', (call): void => {
    const obstacle = obstacleToClosing(call)
    // The obstacle doubles as the message, and failing here keeps the request to close from being
    // filed.
    if (obstacle) fail(obstacle)
    askToClose(call.user, call.now)
  })

  // The reply is a count, not a flag: an owner of two clubs gets 2.
  signedIn('GET /vorti/user/userCreateClub', ({ user, data }): ReplyOf<typeof userCreateClub> => ({
    isCreateClub: data.clubs.filter(({ ownerId }) => ownerId === user.userId).length,
  }))

  signedIn('GET /vorti/user/getUserActInfo', (call): UserActInfo => {
    const { user, data } = call
    const past = pastActivities(call)
    // Sport time is in minutes: an activity from 18:00 to 20:00 adds 120. Likes are summed over
    // the evaluations that carry the user's id, so two of them with 3 and 2 likes give 5.
    return {
      totalActCount: past.length,
      joinedClubCount: data.clubs.filter((club) => membership(club, user.userId)).length,
      totalSportTime: past.reduce((sum, { start, end }) => sum + (end - start) / MINUTE, 0),
      totalGetLikeCount: data.evaluations
        .filter(({ userId }) => userId === user.userId)
        .reduce((sum, { likes }) => sum + likes.length, 0),
    }
  })

  signedIn('GET /vorti/user/creatorSportData', (call): CreatorSportData => organiserFigures(call))

  signedIn('GET /vorti/user/userSportData', (call): UserSportData => participantFigures(call))

  signedIn('GET /vorti/user/userYearData', (call): UserYearData => yearData(call))

  signedIn('POST /vorti/user/userYearDataQrcode', (): ReplyOf<typeof userYearDataQrcode> => ({
    qrCode: pageCode('pages/otherPages/years_ummarize'),
  }))
}
