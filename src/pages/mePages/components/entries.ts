import type { CoachShowInfo } from '@/api/coach'
import type { UserActInfo, UserInfo } from '@/api/user'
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
  const value = info[key] || 0
  if (key !== 'totalSportTime') return value
  const hours = value / 60
  return Number.isInteger(hours) ? hours : hours.toFixed(1)
}

export const ORDERS = '/pages/myOrder/orderList'

export const toolList = [
  { label: '我的比赛', path: matchProfile, imgUrl: 'home-page/pub-match2.png' },
  { label: '我的订单', path: ORDERS, imgUrl: 'me-page/myOrder.png' },
  { label: '我的钱包', path: '/pages/mePages/wallet', imgUrl: 'me-page/tool1-1.png' },
  { label: '亚巡赛证书', path: '/pages/mePages/yxs-certificate', imgUrl: 'me-page/certificate-icon.png' },
  { label: 'AI运动助手', path: '/pages/mePages/ai_sport_aide', imgUrl: 'me-page/ai-sport-icon.png', isNew: true },
  { label: '我的卡券', path: '/pages/mePages/my_card_roll', imgUrl: 'me-page/card-roll.png' },
  { label: '活动数据', path: '/pages/mePages/active_data', imgUrl: 'me-page/active-data.png' },
]

/** The matches of the signed-in user; a visitor sees the page without a player. */
function matchProfile() {
  const { id, userId } = getStorage<UserInfo>('userInfo') || {}
  const frontUserId = id || userId
  return `/pages/newMatchPages/profile${frontUserId ? `?frontUserId=${frontUserId}` : ''}`
}

/** What organisers use; coaches and institutions manage themselves there, too. */
export const menuListOf = ({ isCoachShow, coachId, isInstitutionShow }: CoachShowInfo) => [
  {
    name: '我要推广',
    path: '/pages/putInAdPages/promotion_list',
    icon: 'new_me_page/ic_promotion.png',
    text: '推广活动/场馆/品牌，提高曝光',
    show: true,
  },
  { name: '我要入驻', path: '/pages/mePages/settled', icon: 'new_me_page/ic_enter.png', text: '', show: true },
  { name: '邀请入驻', path: '/pages/mePages/invite_settled', icon: 'new_me_page/ic_checkIn.png', text: '', show: true },
  {
    name: '教练管理',
    path: `/pages/coach/coach_manage?coachId=${coachId}`,
    icon: 'new_me_page/ic_coach.png',
    text: '管理教练展示信息',
    show: isCoachShow === 1,
  },
  {
    name: '机构管理',
    path: '/pages/coach/institution_manage',
    icon: 'new_me_page/ic_institution.png',
    text: '管理机构和教练信息',
    show: isInstitutionShow === 1,
  },
]
