import type { ActivitySeed } from './activitySeeds'
import { PROJECTS } from './athletics'

/** One activity for every road that a visitor, a member or an organiser can take. Their ids are their numbers. */
export const SAMPLES: ActivitySeed[] = [
  // 1: the one to show. Prepaid, early-bird, cheaper for women, insured.
  {
    clubId: 1, day: 6, time: '14:00-17:00', activityTitle: '周六下午中级双打｜8 人两片场', at: '黄龙体育中心羽毛球馆',
    price: 45, places: 8, levels: [2.5, 4.5], placeNum: '3', cancelApplyDeadline: 6,
    isEarlyDiscount: 1, earlyDiscountAmount: 5, earlyDay: 1, earlyTime: '20:00',
    isFemaleDiscount: 1, femaleDiscountAmount: 5, isBuyInsure: 1, insurePlanId: 1,
    des: `混双为主，水平 2.5 到 4.5。用球由俱乐部提供，请自带球拍与室内鞋。
开场前 10 分钟到场热身，迟到请提前说一声。`,
    signed: 7,
  },
  // 2: AA, over since yesterday, costs still to be shared. Organised by the main demonstration user.
  {
    clubId: 2, day: { in: -1 }, time: '19:00-21:00', activityTitle: '下班后羽毛球 AA 局', at: '浙江大学玉泉校区/体育馆',
    paymentType: 1, bond: 20, places: 10, levels: [1.5, 4],
    signed: 10, members: [7, 2],
  },
  // 3: AA with a deposit that only the club card pays.
  {
    clubId: 2, day: { in: 3 }, time: '19:30-21:30', activityTitle: '晴天社周中 AA 双打，会员卡押金', at: '城西银泰城/羽毛球馆',
    paymentType: 1, bond: 9.9, bondWay: 1, places: 12, levels: [1.5, 4],
    signed: 5,
  },
  // 4: prepaid and settled afterwards, two groups with fees of their own.
  {
    clubId: 2, day: { in: 5 }, time: '14:00-18:00', activityTitle: '周末分级羽毛球大场｜多退少补', at: '黄龙体育中心/训练馆',
    paymentType: 3, bond: 50, levels: [1, 6],
    groupList: [
      { groupName: '进阶组', applyAmount: 60, needMemberNum: 8, placeNum: '1-2', maleLevelLower: 3.5, femaleLevelLower: 3 },
      { groupName: '欢乐组', applyAmount: 50, needMemberNum: 12, placeNum: '3-5', maleLevelUpper: 4, femaleLevelUpper: 4 },
    ],
    signed: 13, members: [7],
  },
  // 5: with free-play places.
  {
    clubId: 4, day: { in: 2 }, time: '19:00-21:00', activityTitle: '夜光飞盘｜免费玩名额开放', at: '运河体育公园',
    price: 59, places: 20, isSupportFreePlay: 1, freePlayCount: 5, levels: [0.5, 5],
    signed: 11,
  },
  // 6: a coach's training.
  {
    by: 12, coachId: 1, type: 3, organizeType: 1, day: { in: 4 }, time: '18:30-20:00', price: 128, places: 6,
    activityTitle: '陈教练羽毛球步法小班课', at: '黄龙体育中心羽毛球馆', levels: [1, 4], contactPerson: '陈教练',
    signed: 4,
  },
  // 7: a match of eight players in turn, with a notice that only a pro club has.
  {
    clubId: 1, type: 1, day: { in: 6 }, time: '13:00-17:00', activityTitle: '飞羽八人转积分赛·冬季第三站', at: '黄龙体育中心羽毛球馆',
    price: 88, places: 16, levels: [2.5, 6], applyNotice: '比赛用球 RSL 3 号。请提前 20 分钟签到，迟到 10 分钟按弃权处理。',
    signed: 15, members: [3],
  },
  // 8: a match of teams.
  {
    clubId: 3, type: 1, day: { in: 11 }, time: '09:00-18:00', activityTitle: '西湖杯篮球循环淘汰赛', at: '黄龙体育中心/篮球馆',
    price: 60, places: 40,
    signed: 24,
  },
  // 9: athletics with projects to choose.
  {
    clubId: 9, sportId: 55, day: { in: 12 }, time: '08:00-17:00', activityTitle: '杭州业余田径公开赛', at: '杭州奥体中心/田径场',
    price: 80, places: 120, isRealName: 1, isBuyInsure: 1, insurePlanId: 1, activityProjectDtoList: PROJECTS,
    trackActConfigDto: {
      isFreeSixty: 1, isMultiDiscount: 1, maxProjectCount: 3, needNum: 120,
      trackActConfigItemList: [{ projectCount: 2, preferentialAmount: 20 }, { projectCount: 3, preferentialAmount: 40 }],
    },
    signed: 38,
  },
  // 10: by invitation only.
  {
    clubId: 1, day: { in: 3 }, time: '20:00-22:00', activityTitle: '飞羽内部训练（凭分享报名）', at: '黄龙体育中心羽毛球馆',
    price: 30, places: 8, isOpenSign: 0, levels: [4, 7],
    signed: 6,
  },
  // 11: full, with people waiting.
  {
    clubId: 1, day: { in: 1 }, time: '19:00-21:00', activityTitle: '周中高手局｜已满可等位', at: '黄龙体育中心羽毛球馆',
    price: 60, places: 6, levels: [3.5, 7],
    signed: 8, members: [1, 3, 6],
  },
  // 12: running at this moment.
  {
    clubId: 2, day: { in: 0 }, time: '00:10-23:50', activityTitle: '全天羽毛球马拉松，随到随打', at: '浙江大学玉泉校区/体育馆',
    price: 25, places: 40, levels: [0.5, 9],
    signed: 17, members: [7],
  },
  // 13: over, with an album and open evaluations.
  {
    clubId: 1, day: { in: -3 }, time: '14:00-17:00', activityTitle: '周末中级双打｜满场结束', at: '黄龙体育中心羽毛球馆',
    price: 45, places: 8, levels: [2.5, 4.5],
    signed: 8, members: [7],
  },
  // 14: with three friends at most. 小鹿 has not paid yet.
  {
    clubId: 1, day: { in: 7 }, time: '19:00-21:00', activityTitle: '下周双打热身局｜新老混搭', at: '黄龙体育中心羽毛球馆',
    price: 42, places: 12, levels: [2, 4.5], hangCount: 3,
    signed: 6,
  },
  // 15: a group that is open, one that is full and one with people waiting.
  {
    clubId: 4, day: { in: 9 }, time: '14:00-17:00', activityTitle: '飞盘城市联赛选拔，按位置报名', at: '运河体育公园',
    levels: [1, 6],
    groupList: [
      { groupName: '持盘手', applyAmount: 49, needMemberNum: 6 },
      { groupName: '切盘手', applyAmount: 49, needMemberNum: 4 },
      { groupName: '替补', applyAmount: 0, needMemberNum: 3 },
    ],
    signed: 0,
  },
  // 16: the cat-and-mouse game.
  {
    clubId: 9, sportId: 52, day: { in: 4 }, time: '19:00-21:30', activityTitle: '城市猫鼠追逐夜｜湖滨站', at: '湖滨银泰',
    price: 29, places: 30,
    signed: 19,
  },
  // 17: sign-up has not opened yet.
  {
    clubId: 1, day: { in: 10 }, time: '09:00-12:00', activityTitle: '节日早场双打｜报名即将开放', at: '黄龙体育中心羽毛球馆',
    price: 45, places: 12, isOpenSignRegular: 1, openAdvanceDay: 3, openSignTime: '12:00', levels: [2, 5],
    signed: 0,
  },
  // 18: sign-up paused. 19: cancelled.
  {
    clubId: 2, day: { in: 2 }, time: '14:00-16:00', activityTitle: '午后羽毛球小局（暂停报名）', at: '浙江大学玉泉校区/体育馆',
    price: 35, places: 8, levels: [1, 4],
    signed: 5,
  },
  {
    clubId: 5, day: { in: 1 }, time: '20:00-22:00', activityTitle: '雨天取消：滨江夜场足球', at: '滨江区体育馆/足球场',
    price: 45, places: 18,
    signed: 9,
  },
  // 20: questions at sign-up, and real names.
  {
    clubId: 9, sportId: 4, day: { in: 5 }, time: '07:00-19:00', activityTitle: '临安大明山滑雪一日行，含往返大巴', at: '西溪天堂',
    price: 299, places: 35, isRealName: 1, isBuyInsure: 1, insurePlanId: 1, cancelApplyDeadline: 48,
    activityRemarkParamDto: {
      remarkReason: '用于准备雪具和安排座位',
      activityRemarkDtoList: [
        { id: 1, remarkName: '身高体重', remarkExample: '170cm 60kg' },
        { id: 2, remarkName: '鞋码', remarkExample: '42' },
      ],
    },
    signed: 27, members: [7],
  },
  // 21: organised by a person, free of charge.
  {
    by: 2, day: { in: 1 }, time: '18:30-20:30', activityTitle: '下班约球，差两个人', at: '黄龙体育中心/室外场', price: 0, places: 4,
    levels: [1, 4], contactPerson: '小鹿', phone: '13800000002',
    signed: 2, members: [2],
  },
  // 22: athletics in teams, with all projects set.
  {
    clubId: 9, sportId: 56, day: { in: 13 }, time: '09:00-16:00', activityTitle: '企业田径团体挑战赛', at: '杭州奥体中心/田径场',
    price: 120, places: 60, isBuyInsure: 1, insurePlanId: 1, activityProjectDtoList: PROJECTS.slice(0, 2),
    trackActConfigDto: { isFreeSixty: 0, isMultiDiscount: 0, maxProjectCount: 2, needNum: 60, trackActConfigItemList: [] },
    signed: 12,
  },
  // 23: run by the main demonstration user, with people of every kind.
  {
    clubId: 2, day: { in: 2 }, time: '19:00-21:00', activityTitle: '晴天社双打｜老友新朋', at: '浙江大学玉泉校区/体育馆',
    price: 38, places: 14, levels: [1, 6], isShowRealName: 0,
    activityRemarkParamDto: { activityRemarkDtoList: [{ id: 1, remarkName: '球衣尺码', remarkExample: 'M' }] },
    signed: 8, members: [2, 9, 11],
  },
]
