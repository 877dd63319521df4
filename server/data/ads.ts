import type { AdItem } from '@/api/ad'
import { asset } from '../assets'

export interface Placement {
  /** 1 home, 2 card ad of the feed, 3 card ad of an activity, 4 sign-up, 5 "me" tab, 6 find a coach. */
  location: number
  /** Only for this sport. */
  sportId?: number
  city?: string
  ad: AdItem
  /** A paid promotion of this activity or coach. */
  activityId?: number
  coachId?: number
}

const notice = (adId: number, title: string, picture: string, pages: string[]): AdItem => ({
  adId, title, type: 0, isPromotion: false,
  homePic: asset(`banner/${picture}`),
  picList: [asset(`banner/${picture}`)],
  detailPics: pages.map((page) => asset(`banner/${page}`)).join(','),
})

const route = (adId: number, title: string, picture: string, link: string, params = {}): AdItem => ({
  adId, title, type: 3, isPromotion: false, link, params,
  homePic: asset(`banner/${picture}`),
  picList: [asset(`banner/${picture}`)],
})

export const ADS: Placement[] = [
  { location: 1, ad: notice(1, '周末来打球', 'home-weekend.jpg', ['weekend-1.jpg', 'weekend-2.jpg']) },
  { location: 1, activityId: 1, ad: { adId: 2, type: 3, isPromotion: true, promotionType: 1, promotionOid: 101 } },
  { location: 1, ad: route(3, '免费玩名额每天更新', 'home-free.jpg', '/pages/home/home', { isFilterFreePlay: 1 }) },
  { location: 1, sportId: 3, ad: route(4, '飞盘新人营', 'home-frisbee.jpg', '/pages/homePages/activity_details', { id: 5 }) },
  { location: 1, sportId: 2, ad: route(5, '西湖杯篮球赛', 'home-basketball.jpg', '/pages/homePages/activity_details', { id: 8 }) },
  {
    location: 2,
    ad: {
      ...notice(6, '冬季装备换新，满 200 减 30', 'card-gear-1.jpg', ['gear-1.jpg', 'gear-2.jpg']),
      picList: [1, 2, 3, 4, 5].map((number) => asset(`banner/card-gear-${number}.jpg`)),
    },
  },
  { location: 3, ad: notice(7, '打球前先热身：三分钟护膝操', 'card-warm-up.jpg', ['warm-up-1.jpg', 'warm-up-2.jpg']) },
  { location: 3, sportId: 1, coachId: 2, ad: { adId: 8, type: 3, isPromotion: true, promotionType: 4, promotionOid: 402 } },
  { location: 4, ad: notice(9, '运动保险，一杯奶茶的价格', 'sign-up-insurance.jpg', ['insurance-1.jpg']) },
  { location: 5, ad: route(10, '邀请好友一起运动', 'me-invite.jpg', '/pages/home/coach') },
  { location: 5, ad: { adId: 11, type: 6, title: '联系客服', isPromotion: false, homePic: asset('banner/me-service.jpg') } },
  { location: 6, ad: notice(12, '找教练，先约一节体验课', 'coach-trial.jpg', ['coach-1.jpg', 'coach-2.jpg']) },
  { location: 6, coachId: 5, ad: { adId: 13, type: 3, isPromotion: true, promotionType: 4, promotionOid: 405 } },
]

export function adsAt(location: number, sportId: number | undefined, city: string) {
  return ADS.filter(
    (one) =>
      one.location === location &&
      (one.sportId === undefined || one.sportId === sportId) &&
      (!one.city || city.includes(one.city)),
  )
}
