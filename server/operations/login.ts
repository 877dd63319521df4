import type { PhoneLoginReply, ServerLogEntry, VersionLog } from '@/api/login'
import type { PageResult } from '@/common/request'
import { type Operations, pageOf } from '../call'
import { RELEASES } from '../data/releases'
import { accountsOf, phoneOf } from '../data/users'
import { pick } from '../pick'

/** The sign-in of the code page, and the release notes. */
export function registerLogin({ open }: Operations) {
  open('GET /vorti/auth/sms', ({ data, query }): void => data.messages.sendCode(phoneOf(query.text('mobile'))))

  open('POST /vorti/auth/phoneLogin', ({ data, query }): PhoneLoginReply => {
    const phone = query.text('mobile')
    if (!data.messages.takeCode(phone, query.text('smsCode'))) return { isRegister: 3 }
    const user = pick(accountsOf(data, phone, true))
    return {
      isRegister: 1,
      userId: user.userId,
      token: data.sessions.issue(user.userId),
      whetherPerfect: user.nickName ? 1 : 0,
    }
  })

  // With 1 every phone shows the note once, on top of the first screen.
  open('GET /vorti/serverLog/lastOne', (): VersionLog => ({ ...RELEASES[0], isShow: 0 }))

  open('GET /vorti/serverLog/list', ({ query }): PageResult<ServerLogEntry> => pageOf(RELEASES, query))
}
