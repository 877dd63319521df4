/*
 * Holds the catalogue of insurance plans and answers two questions about it: which plan has an id,
 * and which plans fit a sport and a kind of event. Short seed rows are expanded into full plans
 * when the module loads, and both lookups read that one list.
 */
import type { InsurancePlan } from '@/api/insurance'
import { KIND, SPORT } from '@/common/enums'
import type { Id } from '@/common/request'

/**
 * A limit that is left out does not restrict the plan.
 */
interface SoldPlan extends InsurancePlan {
  /** For these sports alone. */
  sportIds?: number[]
  /** For activities or for matches alone. */
  type?: number
}

const EVENING_BEFORE = '活动前一天23:30前可投保'
/**
 * More than a text to show: `isOnSale` compares a plan's tip with it to choose the deadline. Any
 * other wording falls under the rule of the evening before.
 */
export const AN_HOUR_BEFORE = '活动开始1小时前可投保'
const RACKETS = [SPORT.badminton, SPORT.tennis, SPORT.tableTennis, SPORT.pickleball]
const BALLS = [SPORT.basketball, SPORT.football, SPORT.volleyball]

type Seed = [name: string, price: number, remark: string, limits?: Partial<SoldPlan>]

/** Their ids are their numbers. */
const PLANS: Seed[] = [
  ['畅动运动意外险', 5, '意外身故、伤残20万元，意外医疗2万元'],
  ['畅动运动意外险·尊享版', 8, '意外身故、伤残50万元，意外医疗5万元，含救护车费用', { sportIds: RACKETS }],
  ['猝死保障运动险', 10, '意外身故、伤残30万元，猝死20万元', { sportIds: [...RACKETS, ...BALLS], planType: 2 }],
  ['短时运动意外险', 3, '保障4小时，意外身故、伤残10万元', { sportIds: RACKETS, buyDeadlineTips: AN_HOUR_BEFORE }],
  ['银龄运动意外险', 12, '56至75周岁专属，意外医疗3万元', { sportIds: RACKETS, planType: 2 }],
  ['对抗运动意外险', 15, '意外身故、伤残30万元，含骨折津贴', { sportIds: [...BALLS, SPORT.rugby], planType: 2 }],
  ['飞盘专属意外险', 6, '意外身故、伤残20万元，意外医疗3万元', { sportIds: [SPORT.frisbee] }],
  ['滑雪意外险', 25, '意外身故、伤残50万元，含雪场救援费用', { sportIds: [SPORT.skiing], planType: 2 }],
  ['青少年运动意外险', 6, '3至17周岁专属，意外医疗4万元', { sportIds: [...RACKETS, ...BALLS] }],
  ['球类赛事险', 12, '比赛期间有效，意外身故、伤残40万元', { sportIds: [...RACKETS, ...BALLS], type: KIND.match }],
  [
    '球类赛事险·尊享版',
    20,
    '比赛期间有效，意外医疗8万元',
    { sportIds: [...RACKETS, ...BALLS], type: KIND.match, planType: 2 },
  ],
  ['田径赛事险', 10, '比赛期间有效，含中暑与猝死保障', { sportIds: [SPORT.athletics, SPORT.teamAthletics] }],
  ['团体运动意外险', 4, '10人起投，意外身故、伤残15万元', { sportIds: BALLS }],
]

/**
 * Ids follow the order of the rows, so a row put in the middle would make stored ids point to
 * other plans; add new ones at the end. `limits` is spread last to override the defaults, as the
 * fourth plan does with its deadline.
 */
export const INSURANCE_PLANS: SoldPlan[] = PLANS.map(([planName, unitPrice, remark, limits], index) => ({
  id: index + 1,
  planName,
  unitPrice,
  remark,
  buyDeadlineTips: EVENING_BEFORE,
  planType: 0,
  ...limits,
}))

/**
 * Ids may come as text: '3' finds the third plan. Null becomes 0, which no plan has, and gives
 * null.
 */
export const planWith = (id: Id | null) => INSURANCE_PLANS.find((plan) => plan.id === Number(id)) ?? null

/** What is sold for a sport, for an activity or a match. */
export function plansFor(sport: number | undefined, kind: number | undefined): InsurancePlan[] {
  // Tennis for a kind other than a match yields plans 1 to 5 and 9; for a match 10 and 11 join
  // them. Without a kind, plans bound to one are left out.
  return INSURANCE_PLANS.filter(({ sportIds, type }) => {
    return (!sportIds || sportIds.includes(sport ?? 0)) && (type === undefined || type === kind)
  })
}
