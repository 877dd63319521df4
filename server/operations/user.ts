import type { ProfileForm } from '@/api/common'
import type { Sex } from '@/common/enums'
import type { Operations } from '../call'
import type { User } from '../data/users'
import { userRecord } from '../records/userRecord'

const DEFAULT_SPORT = 1

/** The signed-in user's own record. */
export function registerUser({ signedIn }: Operations) {
  signedIn('GET /vorti/user/getUserInfo', ({ user, query }) => userRecord(user, query.number('sportId')))

  signedIn('GET /vorti/user/updateUserPushClientId', ({ user, query }) => {
    user.pushClientId = query.text('pushClientId')
  })

  signedIn('POST /vorti/user/updateUserLocation', ({ user, query }) => {
    const latitude = query.number('latitude')
    const longitude = query.number('longitude')
    if (latitude && longitude) user.place = { city: query.text('city'), latitude, longitude }
  })

  signedIn('POST /vorti/user/saveFrontUser', ({ user, data, query, token }) => {
    const { phone, isNotSavaPhone, level, sportId, ...profile } = query.record<ProfileForm>()
    const isMerge = !isNotSavaPhone && phone !== user.phone && data.users.some((one) => one.phone === phone)
    if (isMerge) {
      // The account is merged into the one that has this phone number: the user signs in there.
      data.sessions.revoke(token)
      return { isMerge: 1 }
    }
    saveProfile(user, profile)
    if (phone && !isNotSavaPhone) user.phone = phone
    if (level) user.levels[Number(sportId ?? DEFAULT_SPORT)] = Number(level)
    return { isMerge: 0 }
  })

  for (const address of ['POST /vorti/user/updateBaseInfo', 'POST /vorti/user/updateExtraInfo'] as const) {
    signedIn(address, ({ user, query }) => saveProfile(user, query.record<ProfileForm>()))
  }

  signedIn('POST /vorti/user/updateSportLevel', ({ user, query }) => {
    user.levels[query.number('sportId') ?? DEFAULT_SPORT] = query.number('level') ?? 0
    user.sex = (query.number('sex') as Sex | undefined) ?? user.sex
  })

  signedIn('POST /vorti/user/updateUserBgImg', ({ user, query }) => {
    user.bgImg = query.text('imgUrl')
  })
}

function saveProfile(user: User, form: ProfileForm) {
  const { avatar, nickName, sex, height, weight, province, city, region } = form
  const given = { avatar, nickName, sex, height, weight, province, city, region }
  Object.assign(user, Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined)))
}
