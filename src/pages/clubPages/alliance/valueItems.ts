import type { SeasonScore } from '@/api/club'
import type { Id } from '@/common/request'
import type { PageHandle } from '@/libs/page'

// What clubs get value points for, told once for the rules, the distribution and the records.

interface Offer {
  text: string
  open: (page: PageHandle, club: { clubId: Id; clubName: string }) => unknown
  /** The flag of the distribution without which it is not offered. */
  when?: 'evalJump' | 'insureJump'
  /** What the tip begins with where it is. */
  advice?: string
}

export interface ValueItem {
  field: keyof SeasonScore
  /** The `scoreType` of its records, and what these call it. */
  scoreType: number
  typeText: string
  /** They name a user, not an activity. */
  isOfUser?: boolean
  /** In the rules: what it is worth, what counts, and when the points come. */
  rule: string
  counts: string
  time: string
  /** In the distribution, with the score from which on it does well; without one any score will do. */
  name: string
  mark?: number
  tip: string
  offer?: Offer
}

export interface Board {
  name: string
  /** In the rules. */
  heading: string
  icon: string
  items: ValueItem[]
}

const WITHIN_AN_HOUR = '活动结束后60分钟内'
const FIRST_DAY = '赛季第1天0点'

const REVENUE: ValueItem[] = [
  {
    field: 'actIncomeScore',
    scoreType: 1,
    typeText: '活动收入',
    rule: '1.1 活动收入（1元=1朗跃值）',
    counts: '当前赛季内，俱乐部组织的每场活动的收入，使用俱乐部会员卡支付的金额不计入。按活动结束时间计入对应赛季',
    time:
      '预付制活动：活动结束后60分钟内；AA制、多退少补活动：发起收款当天24点，之后每天有收款则当天24点再次加分，' +
      '仅统计活动结束后7天内的收款',
    name: '活动收入',
    mark: 1000,
    tip: '活动收入通常是营收板块的最大组成部分，多多组织活动和做好运营服务是关键',
  },
  {
    field: 'insuranceScore',
    scoreType: 3,
    typeText: '保险',
    rule: '1.2 保险（1元=2朗跃值）',
    counts: '当前赛季内，为俱乐部活动购买的每笔保险的保费。主理人险包月套餐在购买当天计入',
    time: WITHIN_AN_HOUR,
    name: '保险得分',
    tip: '开启保险可享安全保障和首页活动排名提高',
    offer: {
      text: '了解主理人险',
      when: 'insureJump',
      open: (page, club) => page.open('/pages/insurancePages/manager_insurance_select', club),
    },
  },
  {
    field: 'promotionScore',
    scoreType: 4,
    typeText: '推广',
    rule: '1.3 推广（1元=2朗跃值）',
    counts:
      '当前赛季内完成的每笔活动推广、教练推广和推广金充值，按推广完成时间计入对应赛季。使用推广金支付的金额不计入',
    time: '推广完成后60分钟内',
    name: '推广得分',
    mark: 100,
    tip: '推广活动吸引更多用户',
    offer: { text: '去推广', open: (page) => page.open('/pages/putInAdPages/promotion_list') },
  },
  {
    field: 'freePlayScore',
    scoreType: 2,
    typeText: '免费玩',
    rule: '1.4 免费玩（1元=2朗跃值）',
    counts:
      '当前赛季内的免费玩活动，用户每次使用免费玩报名所抵扣的金额（预付制为报名费用，AA制、多退少补为人均收款费用），' +
      '每场活动最多加1000朗跃值',
    time: '预付制活动：活动结束后60分钟内；AA制、多退少补活动：发起收款后60分钟内',
    name: '免费玩得分',
    tip: '开启免费玩可带来更多曝光，用户报名后您还能获得活动推广金',
    offer: {
      text: '了解免费玩',
      open: (page, { clubId }) => page.open('/pages/clubPages/club_free_equity', { clubId }),
    },
  },
]

const TRAFFIC: ValueItem[] = [
  {
    field: 'applyCountScore',
    scoreType: 6,
    typeText: '报名人次',
    rule: '2.1 报名人次（1人次=5朗跃值）',
    counts: '当前赛季内，报名人数不少于2人的每场活动的报名人次。成员代好友报名、主理人代他人报名不计入',
    time: WITHIN_AN_HOUR,
    name: '报名人次得分',
    mark: 100,
    tip: '从活动封面、标题、介绍、评价等方面优化，可能会吸引更多用户报名',
  },
  {
    field: 'actNumScore',
    scoreType: 5,
    typeText: '活动数',
    rule: '2.2 活动数（1场=50朗跃值）',
    counts: '当前赛季内，报名人数不少于2人的每场活动',
    time: WITHIN_AN_HOUR,
    name: '活动数得分',
    tip: '积极组织活动，可获得更高得分',
  },
  {
    field: 'memberNumScore',
    scoreType: 9,
    typeText: '累计成员数',
    rule: '2.3 累计成员数（1人=2朗跃值）',
    counts: '截至上赛季结束，俱乐部累计的成员数',
    time: FIRST_DAY,
    name: '累计成员数得分',
    mark: 100,
    tip: '该项只在赛季第1天进行统计加分哦',
  },
  {
    field: 'memberNumGrowthScore',
    scoreType: 7,
    typeText: '成员数增长',
    rule: '2.4 成员数增长（1人=5朗跃值）',
    counts: '当前赛季内，每天新增的成员数。退出后重新加入不计入',
    time: '每天24点',
    name: '成员数增长得分',
    tip: '从活动封面、标题、介绍、评价等方面优化，可能会吸引更多新用户',
  },
]

const SERVICE: ValueItem[] = [
  {
    field: 'positiveCommentScore',
    scoreType: 10,
    typeText: '累计好评',
    rule: '3.1 累计好评数（1个=5朗跃值）',
    counts: '截至上赛季结束，俱乐部累计的五星好评数',
    time: FIRST_DAY,
    name: '累计好评得分',
    mark: 10,
    tip: '真实好评更能吸引用户报名（该项只在赛季第1天进行统计加分哦）',
    offer: {
      text: '开启评价',
      when: 'evalJump',
      advice: '建议开启评价，',
      open: (page, { clubId }) => page.open('/pages/clubPages/set_club', { id: clubId, importType: 1 }),
    },
  },
  {
    field: 'positiveCommentGrowthScore',
    scoreType: 8,
    typeText: '好评增长',
    isOfUser: true,
    rule: '3.2 好评数据量（1个=10朗跃值）',
    counts: '当前赛季内，俱乐部收到的五星好评数。删除后重新发布的好评不计入',
    time: '好评发布后60分钟内',
    name: '好评增长得分',
    tip: '活动结束后多提醒用户留下好评，更能打造优质俱乐部形象和口碑',
  },
]

/** The service board has the coins, too. */
export const BOARDS: Board[] = [
  { name: '营收', heading: '一、营收板块', icon: 'yinshou-icon', items: REVENUE },
  { name: '流量贡献', heading: '二、流量贡献', icon: 'liuliang-icon', items: TRAFFIC },
  { name: '服务', heading: '三、服务板块', icon: 'yinshou-icon', items: SERVICE },
]

const OTHER = { scoreType: 11, typeText: '其他' }

const itemOf = (type: number) => BOARDS.flatMap(({ items }) => items).find(({ scoreType }) => scoreType === type)

export const scoreTypeText = (type: number) =>
  type === OTHER.scoreType ? OTHER.typeText : (itemOf(type)?.typeText ?? '')

/** What the subtitle of a record names. */
export const sourceText = (type: number) => (itemOf(type)?.isOfUser ? '用户' : '活动')

/** Whether the item does well. */
export const isMet = ({ mark }: ValueItem, score = 0) => (mark ? score >= mark : score > 0)

export const boardTotal = ({ items }: Board, scores: Partial<SeasonScore>) =>
  items.reduce((total, { field }) => total + (scores[field] || 0), 0)
