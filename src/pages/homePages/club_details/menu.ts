/*
 * Builds the menu of a club from its record and the viewer's role. Entries that do not apply leave
 * false in the list and are filtered out at the end, so the literal also sets the order. The
 * entries keep the sport that was passed in, so the menu must be built again when another one is
 * chosen.
 */
import type { ClubDetails } from '@/api/club'
import type { Id } from '@/common/request'
import { currentSportId } from '@/common/searchScope'
import { showToast } from '@/common/util'
import { managesClub } from '@/components/club/membership'
import type { PageHandle } from '@/libs/page'

export interface MenuEntry {
  text: string
  /** Under `static_url`. */
  icon: string
  open: () => unknown
}

/** Where the page leads, for whom. `sportId`: the one that is chosen, 0 for all. */
export function menuOf(club: ClubDetails, sportId: Id, page: PageHandle): MenuEntry[] {
  const { id, clubName } = club
  // The same id under two names, because the target pages differ in the query key they are given:
  // `id` for some, `clubId` for others.
  const clubId = id
  const isManager = managesClub(club)

  // Everybody sees the entry; without rules a toast takes the place of the page.
  function openRules() {
    if (!club.isSetedDiscount) return showToast('该俱乐部暂未设置优惠规则')
    return page.open('/pages/clubPages/discount_rules', { id })
  }

  const entries: (MenuEntry | false)[] = [
    {
      text: '出勤榜',
      icon: 'club-page/club-calendar1.png',
      // This page gets one sport even if 0 is chosen: a club whose list starts with sport 52 then
      // opens it with 52, and a club without sports with currentSportId().
      open: () => page.open('/pages/clubPages/club_user_turn', { id, sportId: oneSport(club, sportId) }),
    },
    {
      text: '活动记录',
      icon: 'club-page/club-record1.png',
      // Here 0 is passed on as it is, for all sports.
      open: () => page.open('/pages/clubPages/act_record', { id, sportId }),
    },
    { text: '优惠规则', icon: 'club-page/club-rule1.png', open: openRules },
    {
      text: '活动影集',
      icon: 'club-page/club-photo1.png',
      open: () => page.open('/pages/clubPages/club_album_list', { id, sportId }),
    },
    isManager && {
      text: '主理人险',
      icon: 'club-page/club-insure.png',
      open: () => page.open('/pages/insurancePages/manager_insurance_list', { clubId, clubName }),
    },
    isManager && {
      text: '俱乐部等级',
      icon: 'club-page/club-level-icon.png',
      open: () => page.open('/pages/clubPages/club_level', { id }),
    },
    Boolean(club.isClubOwner) && {
      text: '推广余额',
      icon: 'club-page/club-promotion-balance-icon.png',
      // Depends on isClubOwner and not on isManager, so managing the club is not enough to see the
      // balance.
      open: () => page.open('/pages/clubPages/club_promotion_balance', { clubId }),
    },
    isManager && {
      text: '俱乐部券包',
      icon: 'club-page/club-coupon-icon.png',
      open: () => page.open('/pages/clubPages/club_card_roll', { clubId }),
    },
    isManager && {
      text: '设置',
      icon: 'club-page/club-set1.png',
      open: () => page.open('/pages/clubPages/set_club', { id }),
    },
    isManager && {
      text: '导出列表',
      icon: 'active_detail/opration-btn7.png',
      open: () => page.open('/pages/clubPages/club_export_list', { clubId }),
    },
  ]
  return entries.filter((entry) => entry !== false)
}

/** For pages that need a single sport, also of a club without one. */
export const oneSport = ({ sportList }: ClubDetails, sportId: Id) =>
  sportId || sportList?.[0]?.sportId || currentSportId()
