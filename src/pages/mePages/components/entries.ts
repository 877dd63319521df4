/*
 * Describes the entries of the "me" tab as data: counters, tools and the organisers' menu. A
 * counter names the key under which `formatInfoNum` finds its value and the path it leads to.
 * Tools and menu entries carry an `open` instead, which is handed the page at the tap, so the
 * lists themselves hold no page. The menu is built by a function because two of its entries depend
 * on the coach's info; they stay in the list either way, and `show` tells whether they apply.
 */
import type { CoachShowInfo } from '@/api/coach'
import type { UserActInfo } from '@/api/user'
import type { PlainRoute } from '@/common/pages'
import type { PageHandle } from '@/libs/page'
import { getStorage } from '@/platform/storage'

/** `dw`: the unit. Pictures lie under the asset base URL. */
export const joinStatisticList = [
  {
    name: '活动',
    key: 'totalActCount',
    dw: '次',
    icon: 'new_me_page/user_ic_activity.png',
    path: '/pages/mePages/me_activities',
  },
  {
    name: '俱乐部',
    key: 'joinedClubCount',
    dw: '个',
    icon: 'new_me_page/user_ic_club.png',
    path: '/pages/mePages/me_club',
  },
  {
    name: '累计时长',
    key: 'totalSportTime',
    dw: 'h',
    icon: 'new_me_page/user_ic_manage.png',
    path: '/pages/healthyPages/healthy',
  },
] as const

/** The value of a counter; minutes become hours. */
export function formatInfoNum(info: Partial<UserActInfo>, key: keyof UserActInfo) {
  // A missing counter reads as 0, so figures that have not come yet can be shown too.
  const value = info[key] || 0
  if (key !== 'totalSportTime') return value
  // Whole hours stay a number and others become text: 120 gives 2, 90 gives "1.5", and 2 minutes
  // round down to "0.0".
  const hours = value / 60
  return Number.isInteger(hours) ? hours : hours.toFixed(1)
}

/** What a tap on an entry does. */
const to = (route: PlainRoute) => (page: PageHandle) => void page.open(route)

export const ORDERS = '我的订单'

/**
 * `to` is called while this list is being built, so it has to be defined above it. The two `open…`
 * functions are hoisted declarations and may follow below.
 */
export const toolList = [
  { label: '我的比赛', open: openMatchProfile, imgUrl: 'home-page/pub-match2.png' },
  { label: ORDERS, open: openOrders, imgUrl: 'me-page/myOrder.png' },
  { label: '我的钱包', open: to('/pages/mePages/wallet'), imgUrl: 'me-page/tool1-1.png' },
  { label: '亚巡赛证书', open: to('/pages/mePages/yxs-certificate'), imgUrl: 'me-page/certificate-icon.png' },
  { label: 'AI运动助手', open: to('/pages/mePages/ai_sport_aide'), imgUrl: 'me-page/ai-sport-icon.png', isNew: true },
  { label: '我的卡券', open: to('/pages/mePages/my_card_roll'), imgUrl: 'me-page/card-roll.png' },
  { label: '活动数据', open: to('/pages/mePages/active_data'), imgUrl: 'me-page/active-data.png' },
]

/** What he has bought, as the badge counts it. */
function openOrders(page: PageHandle) {
  void page.open('/pages/myOrder/orderList', { type: 'venue' })
}

/** The matches of the signed-in user; a visitor sees the page without a player. */
function openMatchProfile(page: PageHandle) {
  // Nothing is stored for a visitor, and the empty object keeps the destructuring from throwing.
  // `id` goes first; `userId` steps in where it is missing.
  const { id, userId } = getStorage('userInfo') || {}
  void page.open('/pages/newMatchPages/profile', { frontUserId: id || userId })
}

/** What organisers use; coaches and institutions manage themselves there, too. */
export const menuListOf = ({ isCoachShow, coachId, isInstitutionShow }: CoachShowInfo) => [
  {
    name: '我要推广',
    open: to('/pages/putInAdPages/promotion_list'),
    icon: 'new_me_page/ic_promotion.png',
    text: '推广活动/场馆/品牌，提高曝光',
    show: true,
  },
  { name: '我要入驻', open: to('/pages/mePages/settled'), icon: 'new_me_page/ic_enter.png', text: '', show: true },
  {
    name: '邀请入驻',
    open: to('/pages/mePages/invite_settled'),
    icon: 'new_me_page/ic_checkIn.png',
    text: '',
    show: true,
  },
  {
    name: '教练管理',
    // `to` passes no parameters, so this entry opens its page itself. The id is the one the menu
    // was built with: new coach info needs a new menu.
    open: (page: PageHandle) => page.open('/pages/coach/coach_manage', { coachId }),
    icon: 'new_me_page/ic_coach.png',
    text: '管理教练展示信息',
    show: isCoachShow === 1,
  },
  {
    name: '机构管理',
    open: to('/pages/coach/institution_manage'),
    icon: 'new_me_page/ic_institution.png',
    text: '管理机构和教练信息',
    show: isInstitutionShow === 1,
  },
]
