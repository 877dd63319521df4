import type { Operations } from '../call'

export function registerMe({ signedIn }: Operations) {
  signedIn('POST /vorti/user/updateUserBgImg', ({ user, query }): void => {
    user.bgImg = query.text('imgUrl')
  })
}
