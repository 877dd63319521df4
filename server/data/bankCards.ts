/*
 * Makes up the sample banks, their branches and the cards of some users. Each builds on the one
 * before: banks come from place names, branchesOf derives a bank's branches from its enName, and
 * createBankCards looks up both for a card. Nothing is random, so ids and names come out the same
 * on each call.
 */
import type { Bank, BankCardInfo } from '@/api/wallet'

export interface BankCard extends BankCardInfo {
  id: number
  userId: number
}

const PLACES =
  `西湖 XHB,钱塘 QTB,运河 YHB,之江 ZJB,湘湖 XIB,良渚 LZB,天目 TMB,富春 FCB,瓯江 OJB,四明 SMB,太湖 THB,南浔 NXB,
  普陀 PTB,雁荡 YDB`.split(/,\s*/)

/** All invented. */
export const BANKS: Bank[] = ['银行', '农商银行', '村镇银行'].flatMap((kind, round) =>
  PLACES.map((place, index) => {
    const [name, code] = place.split(' ')
    // Ids run on over the rounds: YHB1 is round 1, index 2, so 14 + 2 + 1 = 17. The first round
    // adds no digit to its code.
    return { id: round * PLACES.length + index + 1, bankName: name + kind, enName: `${code}${round || ''}` }
  }),
)

const ROADS =
  `黄龙 文三 古墩 延安 解放 体育场 环城北 学院 莫干山 天目山 凤起 庆春 秋涛 钱江 江南 滨盛 市心 金城 文一 丰潭
  紫金港 浙大 玉古 曙光 保俶 湖墅 上塘 德胜 石桥 东新 机场 艮山 新塘 九环 航海 婺江 近江 望江 复兴 之江 南复 虎跑 梅灵 龙井
  灵隐 杨公堤 南山 湖滨`.split(/\s+/)

/** The first bank has three pages of branches. */
export function branchesOf(enName: string) {
  const bank = BANKS.find((one) => one.enName === enName)
  if (!bank) return []
  // Branch ids are the bank's id times 100 plus the index, so ROADS must stay at 100 names or
  // fewer to keep them unique.
  return ROADS.slice(0, bank.id === 1 ? ROADS.length : 6).map((road, index) => ({
    id: Number(bank.id) * 100 + index,
    bankName: `${bank.bankName}杭州${road}路支行`,
  }))
}

type Seed = [userId: number, enName: string, bankCode: string, realName: string, bankType?: number]

const CARDS: Seed[] = [
  [7, 'XHB', '6222000011112345678', '许晴'],
  [9, 'QTB', '6217000022223456789', '熊北'],
  [9, 'YHB1', '3301040160001234567', '江南足球会', 2],
  [101, 'ZJB', '6230000033334567890', '陈杰'],
  [103, 'XIB', '6230000044445678901', '李宇'],
  [105, 'LZB', '6230000055556789012', '赵磊'],
]

/** The first card of a user is his default. */
export function createBankCards(): BankCard[] {
  return CARDS.map(([userId, bankEnName, bankCode, realName, bankType = 1], index) => {
    // An enName in CARDS that no bank has would throw here.
    const { bankName } = BANKS.find(({ enName }) => enName === bankEnName)!
    const subBankId = branchesOf(bankEnName)[0]!.id
    return { id: index + 1, userId, bankName, bankEnName, bankCode, realName, bankType, subBankId }
  })
}
