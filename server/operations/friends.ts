import { fail, type Operations } from '../call'

const ONE = 1

/** The friends whom a user signs up: those of earlier times, and whether a card is theirs. */
export function registerFriends({ signedIn }: Operations) {
  signedIn('GET /vorti/hangRecord/list', ({ user, data }) => data.friendHistory.list(user.userId))

  signedIn('GET /vorti/hangRecord/delete', ({ user, data, query }) => {
    const isOne = query.number('type') === ONE
    data.friendHistory.remove(user.userId, isOne ? (query.number('id') ?? fail('请选择要删除的好友')) : undefined)
  })

  // Knows the cards of our users only; anybody else's may be right.
  signedIn('POST /vorti/user/verifyIdNum', ({ data, query }) => {
    const owner = data.users.find(({ idNumber }) => idNumber && idNumber === query.text('idNumer'))
    return { data: String(!owner || owner.realName === query.text('realName')) }
  })
}
