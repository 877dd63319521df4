/*
 * Holds the weekly timetable from which sample activities can be made, as plain data without
 * dates: a weekday and a span of hours. Each seed names who offers it, either a club by `clubId`
 * or a person by `by`, never both. Small presets for insurance, discounts and trainings are spread
 * into the seeds that share them. The trainings are gathered in a list of their own, which
 * `PROGRAMME` takes in between the club sessions and the sessions of single organisers.
 */
import type { ActivitySeed } from './activitySeeds'

/**
 * Weekdays count from 0 for Sunday to 6 for Saturday, as `Date.getDay()` does. Sunday stands apart
 * because it comes before Monday in this count, though it ends the week in the line below.
 */
const SUNDAY = 0
/**
 * Names and numbers are matched by position alone, so both sides must keep the same order: leaving
 * out one name would move every later day by one.
 */
const [MONDAY, TUESDAY, WEDNESDAY, THURSDAY, FRIDAY, SATURDAY] = [1, 2, 3, 4, 5, 6]
/**
 * Spread after a seed's own fields, these would win over fields of the same name; no seed sets
 * them itself. Each spread copies the two values, so a seed changed later leaves the preset and
 * the other seeds as they were.
 */
const WITH_INSURANCE = { isBuyInsure: 1, insurePlanId: 1 }
/**
 * The flag and the amount go together, so spread both rather than setting one by hand. The
 * sessions that use this cost 48, 35 and 60, all well above the amount of 5.
 */
const FOR_WOMEN = { isFemaleDiscount: 1, femaleDiscountAmount: 5 }
/**
 * Only the Thursday session of club 1 uses this, at a price of 55. `earlyTime` is a single time of
 * day, unlike the `time` of a seed, which holds a start and an end.
 */
const EARLY_BIRD = { isEarlyDiscount: 1, earlyDiscountAmount: 5, earlyDay: 1, earlyTime: '20:00' }

/**
 * Every seed with a `coachId` spreads this, and no other does. It stands first there, so a field
 * written after it in a seed would override it.
 */
const TRAINING = { type: 3, organizeType: 1 }

/**
 * Seeds by persons, each with a `coachId` besides `by`; the two numbers differ and must not be
 * mixed up. `time` runs from start to end within one day. `levels` is a pair, lowest first, and
 * may be missing, as in the basketball course. `at` may add a hall or court to the place after a
 * slash. Two further trainings stand directly in `PROGRAMME`, so a change meant for all of them
 * has to reach both lists.
 */
const TRAININGS: ActivitySeed[] = [
  {
    ...TRAINING, by: 101, coachId: 2, day: TUESDAY, time: '18:00-19:30', activityTitle: '羽毛球杀球专项小班',
    at: '黄龙体育中心/训练馆', price: 98, places: 6, levels: [2, 5],
  },
  {
    ...TRAINING, by: 102, coachId: 3, day: SATURDAY, time: '09:00-10:30', activityTitle: '少儿羽毛球启蒙（6-10 岁）',
    at: '浙江大学玉泉校区/体育馆', price: 88, places: 10, levels: [0.5, 2],
  },
  {
    ...TRAINING, by: 105, coachId: 5, day: THURSDAY, time: '19:00-21:00', activityTitle: '单打战术与多球训练',
    at: '黄龙体育中心羽毛球馆', price: 168, places: 4, levels: [3.5, 7],
  },
  {
    ...TRAINING, by: 107, coachId: 6, sportId: 2, day: SUNDAY, time: '10:00-11:30', activityTitle: '投篮姿势重建课',
    at: '黄龙体育中心/篮球馆', price: 108, places: 8,
  },
  {
    ...TRAINING, by: 106, coachId: 8, sportId: 9, day: FRIDAY, time: '17:30-19:00', activityTitle: '网球双打站位与截击',
    at: '湖滨银泰/网球场', price: 198, places: 4, levels: [2, 4.5],
  },
]

/** What the clubs and coaches offer every week. */
export const PROGRAMME: ActivitySeed[] = [
  {
    clubId: 1, day: TUESDAY, time: '19:00-21:00', activityTitle: '周二晚黄龙双打局｜中级',
    at: '黄龙体育中心羽毛球馆', price: 40, places: 12, levels: [2.5, 4.5], ...WITH_INSURANCE,
  },
  {
    clubId: 1, day: THURSDAY, time: '20:00-22:00', activityTitle: '周四夜场高强度单双打',
    at: '黄龙体育中心羽毛球馆', price: 55, places: 8, levels: [4, 6.5], ...EARLY_BIRD,
  },
  {
    clubId: 1, day: SUNDAY, time: '09:00-12:00', activityTitle: '周日早场｜三片场循环',
    at: '浙江大学紫金港校区体育馆', price: 48, places: 18, levels: [2, 5], ...FOR_WOMEN,
    isSupportFreePlay: 1, freePlayCount: 4,
  },
  {
    clubId: 2, day: WEDNESDAY, time: '19:30-21:30', activityTitle: '周三下班羽毛球，新手友好',
    at: '浙江大学玉泉校区/体育馆', price: 35, places: 12, levels: [1, 3], ...FOR_WOMEN,
  },
  {
    clubId: 2, day: FRIDAY, time: '19:00-21:00', activityTitle: '周五混双轮换局｜打完一起宵夜',
    at: '城西银泰城/羽毛球馆', paymentType: 1, bond: 20, places: 16, levels: [2, 4],
  },
  {
    clubId: 2, day: SATURDAY, time: '10:00-12:00', sportId: 27,
    activityTitle: '匹克球体验课，球拍免费借', at: '古墩路印象城', price: 39, places: 8,
  },
  {
    clubId: 3, day: WEDNESDAY, time: '19:00-21:00', activityTitle: '西湖夜篮 5V5 全场，带裁判',
    at: '黄龙体育中心/篮球馆', price: 30, places: 20, levels: [2, 4],
  },
  {
    clubId: 3, day: SUNDAY, time: '15:00-17:30', activityTitle: '周日半场三对三积分赛',
    at: '武林广场/屋顶球场', price: 20, places: 12,
  },
  {
    clubId: 4, day: SATURDAY, time: '15:00-17:00', activityTitle: '运河飞盘公开局，零基础可来',
    at: '运河体育公园', price: 59, places: 24, levels: [0.5, 4], ...WITH_INSURANCE,
    isSupportFreePlay: 1, freePlayCount: 4,
  },
  {
    clubId: 4, day: SUNDAY, time: '10:00-12:00', sportId: 7, activityTitle: '腰旗橄榄球体验日',
    at: '杭州奥体中心', price: 49, places: 20,
  },
  {
    clubId: 5, day: WEDNESDAY, time: '20:00-22:00', activityTitle: '滨江八人制足球夜场',
    at: '滨江区体育馆/足球场', price: 45, places: 18, levels: [2, 3],
  },
  {
    clubId: 5, day: SUNDAY, time: '16:00-18:00', activityTitle: '周日足球友谊赛，缺后卫和门将',
    at: '杭州奥体中心/副场', price: 50, places: 22, paymentType: 3, bond: 50,
  },
  {
    clubId: 6, day: SATURDAY, time: '08:00-10:00', activityTitle: '清晨网球双打，两片硬地',
    at: '黄龙体育中心/网球场', price: 80, places: 8, levels: [2.5, 4.5],
  },
  {
    clubId: 6, day: MONDAY, time: '19:00-21:00', sportId: 21, activityTitle: '周一乒乓球擂台',
    at: '西湖文化广场', price: 0, places: 10,
  },
  {
    clubId: 9, day: SATURDAY, time: '08:30-15:00', activityTitle: '九溪十八涧徒步 12 公里',
    at: '西溪天堂', price: 0, places: 30,
  },
  {
    clubId: 9, day: SUNDAY, time: '07:30-11:30', sportId: 33,
    activityTitle: '环西湖晨骑 30 公里，均速 22', at: '湖滨银泰', paymentType: 0, places: 15,
  },
  {
    clubId: 7, day: TUESDAY, time: '19:30-21:30', activityTitle: '望京晚场双打，地铁 14 号线直达',
    at: '望京SOHO/羽毛球馆', price: 68, places: 12, levels: [2, 4.5], ...WITH_INSURANCE,
  },
  {
    clubId: 7, day: THURSDAY, time: '20:00-22:00', activityTitle: '工体羽毛球混双局',
    at: '工人体育场/羽毛球馆', price: 75, places: 8, levels: [3, 5],
  },
  {
    clubId: 7, day: SATURDAY, time: '14:00-16:00', activityTitle: '奥体周末羽毛球，六片场开打',
    at: '国家奥林匹克体育中心', price: 60, places: 24, ...FOR_WOMEN,
  },
  {
    clubId: 8, day: WEDNESDAY, time: '19:00-21:00', activityTitle: '源深羽毛球工作日局',
    at: '源深体育中心', price: 65, places: 12, levels: [2, 5],
  },
  {
    clubId: 8, day: SATURDAY, time: '13:00-15:00', activityTitle: '静安周末羽毛球，新手也有搭档',
    at: '静安体育中心', price: 58, places: 16, levels: [1, 3],
  },
  {
    clubId: 8, day: SUNDAY, time: '18:00-20:00', sportId: 2, activityTitle: '徐家汇室内篮球 5V5',
    at: '徐家汇体育公园', price: 55, places: 15,
  },
  ...TRAININGS,
  // Around the place where somebody starts who has chosen none.
  { by: 109, sportId: 2, day: WEDNESDAY, time: '19:30-21:30', activityTitle: '工体三对三，打满两小时', at: '工人体育场/篮球场', price: 35, places: 12 },
  { by: 110, sportId: 2, day: SATURDAY, time: '16:00-18:00', activityTitle: '五道口周末全场，新人友好', at: '五道口购物中心/屋顶球场', price: 40, places: 20 },
  { by: 111, sportId: 13, day: THURSDAY, time: '20:00-22:00', activityTitle: '奥体七人制夜场，差守门员', at: '国家奥林匹克体育中心/足球场', price: 60, places: 16 },
  { by: 112, sportId: 13, day: SUNDAY, time: '09:00-11:00', activityTitle: '丰台周日晨踢', at: '丰台体育中心/足球场', price: 45, places: 18 },
  { by: 113, sportId: 3, day: SATURDAY, time: '10:00-12:00', activityTitle: '朝阳公园飞盘新手局', at: '朝阳公园', price: 39, places: 24, isSupportFreePlay: 1, freePlayCount: 4 },
  { by: 114, sportId: 9, day: FRIDAY, time: '18:00-20:00', activityTitle: '朝阳公园网球双打，送发球练习', at: '朝阳公园/网球场', price: 90, places: 8 },
  { by: 115, sportId: 21, day: MONDAY, time: '19:00-21:00', activityTitle: '首体乒乓球循环赛', at: '首都体育馆', price: 25, places: 12 },
  { by: 116, sportId: 1, day: WEDNESDAY, time: '12:00-13:30', activityTitle: '国贸午休羽毛球，快打快走', at: '正义路/羽毛球馆', price: 38, places: 8, ...WITH_INSURANCE },
  { by: 117, sportId: 30, day: SUNDAY, time: '09:00-12:00', activityTitle: '中轴线城市徒步 8 公里', at: '前门大街', price: 0, places: 30 },
  { by: 118, sportId: 33, day: SATURDAY, time: '07:00-09:30', activityTitle: '长安街晨骑，均速 20', at: '天安门', paymentType: 0, places: 15 },
  {
    ...TRAINING, by: 131, coachId: 17, day: THURSDAY, time: '18:30-20:00', activityTitle: '双打轮转小班课',
    at: '正义路/羽毛球馆', price: 128, places: 6, levels: [2, 5],
  },
  {
    ...TRAINING, by: 138, coachId: 18, sportId: 9, day: SUNDAY, time: '14:00-15:30', activityTitle: '网球零基础第一课',
    at: '朝阳公园/网球场', price: 158, places: 6, levels: [0.5, 2],
  },
]
