// The main levels of the clubs' alliance: what they take and what they bring. Below the highest each has V1 to V4.

export const HIGHEST_LEVEL = 6

type Benefit = [title: string, text: string]

const BADGE: Benefit = ['专属等级勋章', '朗跃认证']
const EXPOSURE: Benefit = ['增加活动曝光', '提高首页排名']
const RECOMMENDED: Benefit = ['品牌合作权益', '优先推荐']
const EXCLUSIVE: Benefit = ['部分品牌活动', '专享合作']

export interface Level {
  name: string
  value: number
  /** The value points of its sub-levels. */
  ranges: string[]
  benefits: Benefit[]
}

/** The highest first. */
export const danList: Level[] = [
  {
    name: '王者',
    value: HIGHEST_LEVEL,
    ranges: ['1,000,000+'],
    benefits: [BADGE, EXPOSURE, RECOMMENDED, EXCLUSIVE],
  },
  {
    name: '大师',
    value: 5,
    ranges: ['400,000～500,000', '500,000～600,000', '600,000～700,000', '700,000～1,000,000'],
    benefits: [BADGE, EXPOSURE, RECOMMENDED, EXCLUSIVE],
  },
  {
    name: '钻石',
    value: 4,
    ranges: ['150,000～220,000', '220,000～280,000', '280,000～340,000', '340,000～400,000'],
    benefits: [BADGE, EXPOSURE, RECOMMENDED],
  },
  {
    name: '黄金',
    value: 3,
    ranges: ['15,000～40,000', '40,000～70,000', '70,000～110,000', '110,000～150,000'],
    benefits: [BADGE, EXPOSURE, ['品牌合作权益', '免审核']],
  },
  {
    name: '白银',
    value: 2,
    ranges: ['5,000～7,500', '7,500～10,000', '10,000～12,500', '12,500～15,000'],
    benefits: [BADGE, EXPOSURE],
  },
  {
    name: '青铜',
    value: 1,
    ranges: ['0～2,000', '2,000～3,000', '3,000~4,000', '4,000～5,000'],
    benefits: [BADGE],
  },
]

export const danLevelToText = (level?: number) => danList.find(({ value }) => value === level)?.name ?? ''
