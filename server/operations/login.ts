import type { PhoneLoginReply, ServerLogEntry, VersionLog } from '@/api/login'
import type { PageResult } from '@/common/request'
import type { Operations } from '../call'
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

  open('GET /vorti/serverLog/list', (): PageResult<ServerLogEntry> => ({
    records: RELEASES,
    total: RELEASES.length,
    current: 1,
    pages: 1,
  }))
}

const RELEASES = [
  {
    id: 3,
    version: '1.0.0',
    releaseDate: '2026-12-18',
    updateContent: '首页更快了。\n找教练支持按授课对象筛选。\n修复若干问题。',
  },
  { id: 2, version: '0.9.0', releaseDate: '2026-11-20', updateContent: '新增匹克球与猫鼠游戏。' },
  { id: 1, version: '0.8.0', releaseDate: '2026-10-15', updateContent: '俱乐部会员卡支持多种充值方式。' },
]
