import type { Operations } from '../call'
import { userRecord } from '../data/userRecord'

export function registerUser({ signedIn }: Operations) {
  signedIn('/user/getUserInfo', ({ user, query }) => userRecord(user, query.number('sportId')))

  signedIn('/user/updateUserPushClientId', ({ user, query }) => {
    user.pushClientId = query.text('pushClientId')
  })

  signedIn('/user/updateUserLocation', ({ user, query }) => {
    const { latitude, longitude } = { latitude: query.number('latitude'), longitude: query.number('longitude') }
    if (latitude !== undefined && longitude !== undefined) user.place = { city: query.text('city'), latitude, longitude }
  })
}
