/*
 * Gives the main user a past of 27 wallet lines by walking back from the present balance. The
 * wallet itself stays as it is, and the lines are appended, so this should run once, on an empty
 * flow.
 */
import { pick } from '../pick'
import { HOUR } from '../time'
import type { User } from './users'
import { cents, PAID_BY, type WalletCause } from './wallets'

/**
 * Has to equal the constant of the same name in users.ts.
 */
const MAIN_USER = 7
const LINES = 27

/** The latest first; together they leave a little more than there was. */
const CHANGES: [amount: number, cause: WalletCause][] = [
  [-45, { cateName: '活动报名', payType: PAID_BY.wallet, activityName: '周六下午中级双打｜8 人两片场' }],
  [210, { cateName: '活动收入', activityName: '周三下班羽毛球，新手友好' }],
  [100, { cateName: '钱包充值', payType: PAID_BY.weChat }],
  [-300, { cateName: '提现', remark: '西湖银行' }],
  [42, { cateName: '活动退款', payType: PAID_BY.wallet, activityName: '下周双打热身局｜新老混搭' }],
  [-88, { cateName: '购买门票', payType: PAID_BY.wallet, ticketsOrderNo: '20261208193000121' }],
  [
    100,
    { cate: 25, cateName: '会员卡充值', payType: PAID_BY.alipay, activityName: '晴天羽毛球社', fromUserName: '小鹿' },
  ],
  [-3.6, { cateName: '短信通知', payType: PAID_BY.wallet }],
  [20, { cateName: '邀请奖励', fromUserName: '阿哲' }],
]

/** What the main demonstration user's wallet has seen until now. */
export function fillWalletHistory(users: User[], now: number) {
  const user = users.find(({ userId }) => userId === MAIN_USER)!
  let balance = user.wallet
  for (let index = 0; index < LINES; index++) {
    const [amount, cause] = pick(CHANGES, index)
    // Each line shows the balance after its change. From a wallet of 520 the newest line, -45,
    // shows 520, the next, 210, shows 565, and the one after that 355. Times go from 2 to 496
    // hours ago.
    user.walletFlow.push({ ...cause, amount, balance, time: now - (index * 19 + 2) * HOUR })
    balance = cents(balance - amount)
  }
}
