/*
 * Holds the advertisements and decides who is meant to see them. `banner` turns a scene and two
 * texts into a picture, on which `notice` builds ads with a long picture to read and `route`
 * builds ads that open a page. `ADS` ties the results to a location and, for some, a sport.
 * `isMeantFor` checks sport and city but not the location, which is left to the caller. Paid
 * promotions carry ids in place of pictures and titles.
 */
import type { AdItem } from '@/api/ad'
import { asset } from '../assets'
import { isSameCity } from './places'

/**
 * The conditions stand beside the ad, not in it. One that is left out does not restrict anything.
 */
export interface Placement {
  /** 1 home, 2 card ad of the feed, 3 card ad of an activity, 4 sign-up, 5 "me" tab, 6 find a coach. */
  location: number
  /** Only for this sport. */
  sportId?: number
  /**
   * Left out, the ad is shown in any city; otherwise `isSameCity` compares the two names.
   */
  city?: string
  ad: AdItem
  /** A paid promotion of this activity, coach or venue. */
  activityId?: number
  /**
   * Stands next to `promotionOid` in the ad, which is a different number: coach 2 is promoted
   * under 402.
   */
  coachId?: number
  venueId?: number
}

/** A scene such as "badminton-3" with the title on it. */
const banner = (scene: string, title: string, line: string) => asset(`banner/${scene}/${title}/${line}.jpg`)

/**
 * The points become further parts of the picture's path, after scene, title and line, so a slash
 * inside a text would split it. With an empty list the path ends after the line.
 */
const notice = (adId: number, title: string, scene: string, line: string, points: string[]): AdItem => ({
  adId,
  title,
  type: 0,
  isPromotion: false,
  homePic: banner(scene, title, line),
  picList: [banner(scene, title, line)],
  detailPics: asset(`article/${[scene, title, line, ...points].join('/')}.jpg`),
})

/**
 * `params` belong to the page in `link`, such as the id of an activity; without them the page
 * opens with none.
 */
const route = (adId: number, title: string, scene: string, line: string, link: string, params = {}): AdItem => ({
  adId,
  title,
  type: 3,
  isPromotion: false,
  link,
  params,
  homePic: banner(scene, title, line),
  picList: [banner(scene, title, line)],
})

/** The campaign that clubs can take part in. */
export const CAMPAIGN = 14

/**
 * Where an entry spreads a `notice`, its own fields have to follow the spread: the campaign
 * replaces type 0 by 4 that way, and the winter offer its single picture by five.
 */
export const ADS: Placement[] = [
  {
    location: 1,
    ad: notice(1, '周末来打球', 'badminton-2', '附近的活动正在报名', [
      '在首页选好日期和项目，找一场离你近的活动。',
      '看清等级要求，报名付款，一分钟搞定。',
      '提前十分钟到场热身，打完记得评价。',
    ]),
  },
  { location: 1, activityId: 1, ad: { adId: 2, type: 3, isPromotion: true, promotionType: 1, promotionOid: 101 } },
  {
    location: 1,
    ad: route(3, '免费玩名额每天更新', 'volleyball-2', '新朋友优先', '/pages/home/home', { isFilterFreePlay: 1 }),
  },
  { location: 1, ad: route(15, '2025年度总结', 'badminton-3', '你的运动高光时刻', '/pages/otherPages/years_ummarize') },
  {
    location: 1,
    sportId: 3,
    ad: route(4, '飞盘新人营', 'frisbee-1', '零基础也能飞起来', '/pages/homePages/activity_details', { id: 5 }),
  },
  {
    location: 1,
    sportId: 2,
    ad: route(5, '西湖杯篮球赛', 'basketball-4', '组队报名中', '/pages/homePages/activity_details', { id: 8 }),
  },
  {
    location: 1,
    ad: { ...notice(14, '俱乐部新春招募', 'football-2', '报名领装备大礼包', []), type: 4, id: CAMPAIGN },
  },
  {
    location: 2,
    ad: {
      ...notice(6, '冬季装备换新', 'tennis-3', '满 200 减 30', [
        '球拍、球鞋、护具都有。',
        '下单时自动减免，不用领券。',
      ]),
      picList: ['badminton-0', 'tennis-3', 'basketball-4', 'football-1', 'pingpong-2'].map((scene) =>
        asset(`cover/${scene}.jpg`),
      ),
    },
  },
  {
    location: 3,
    ad: notice(7, '打球前先热身', 'athletics-1', '三分钟护膝操', [
      '原地小跑一分钟，让身体先热起来。',
      '弓步压腿，左右各十次。',
      '脚踝绕圈，左右各十圈。',
      '打完别急着坐下，慢走五分钟再拉伸。',
    ]),
  },
  {
    location: 3,
    sportId: 1,
    coachId: 2,
    ad: { adId: 8, type: 3, isPromotion: true, promotionType: 4, promotionOid: 402 },
  },
  {
    location: 4,
    ad: notice(9, '运动保险', 'basketball-5', '一杯奶茶的价格', [
      '报名时勾选运动意外险，开场前生效。',
      '崴脚、拉伤、磕碰，医疗费用都能报。',
    ]),
  },
  { location: 5, ad: route(10, '邀请好友一起运动', 'frisbee-3', '人多更好玩', '/pages/home/coach') },
  {
    location: 5,
    ad: {
      adId: 11,
      type: 6,
      title: '联系客服',
      isPromotion: false,
      homePic: banner('tennis-1', '联系客服', '早八点到晚十一点都在'),
    },
  },
  {
    location: 6,
    ad: notice(12, '先约一节体验课', 'tennis-2', '找到合适的教练', [
      '按项目、地点和价格筛选教练。',
      '看看学员评价，再电话聊一聊。',
      '体验满意，再定长期课程。',
    ]),
  },
  { location: 6, coachId: 5, ad: { adId: 13, type: 3, isPromotion: true, promotionType: 4, promotionOid: 405 } },
]

/** Whether an ad is shown to who looks for this sport in this city. */
export const isMeantFor = (one: Placement, sportId: number | undefined, city: string) =>
  (one.sportId === undefined || one.sportId === sportId) && (!one.city || isSameCity(city, one.city))
