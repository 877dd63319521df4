/*
 * Answers the calls that shape the first screens: the order of the sports, the look of a sport,
 * release notes and the bank staff's card. Sports come from SPORTS and pass through sportEntry or
 * theme into the shape of the reply. The only state changed here is bankStaff on the signed-in
 * user, which bindStaff writes and the info route reads back.
 */
import type { CmbUserInfo, CmbWalletInfo } from '@/api/cmb'
import type { SportCatalogue, SportEntry } from '@/api/common'
import type { ThemeConfig } from '@/api/config'
import { asset } from '../assets'
import { fail, type Operations } from '../call'
import { type Sport, sport, sportPicture, SPORTS } from '../data/sports'

const STAFF_POINTS = 200

/** What the app asks for as it starts: sports, colours, the bank's staff zone, release notes. */
export function registerApp({ open, signedIn }: Operations) {
  open('GET /vorti/sport/sortList', ({ user }): SportCatalogue => {
    const order = user?.sportIds ?? []
    // Chosen sports sort by their index in the user's list, and the others share one place behind
    // them. With sportIds [5, 2], sport 5 gets 0, sport 2 gets 1 and the rest SPORTS.length.
    const place = ({ id }: Sport) => (order.includes(id) ? order.indexOf(id) : SPORTS.length)
    // toSorted returns a copy, so the shared SPORTS keeps its order, and sports with the same
    // place stay as listed.
    return { openingList: SPORTS.toSorted((a, b) => place(a) - place(b)).map(sportEntry), unOpenList: [] }
  })

  open('GET /vorti/sport/temp', () => null)

  open('GET /vorti/config/themeConfig', ({ query }) => [theme(sport(query.number('sportId') ?? 1))])

  signedIn('GET /vorti/cmb/user/info', ({ user }): { user?: CmbUserInfo; wallet?: CmbWalletInfo } => {
    if (!user.bankStaff) return {}
    const { staffName, staffCode, points } = user.bankStaff
    return { user: { avatar: user.avatar, phone: user.phone, staffName, staffCode }, wallet: { amount: points } }
  })

  signedIn('POST /vorti/cmb/user/bindStaff', ({ user, query }) => {
    const staffName = query.text('staffName')
    const staffCode = query.text('staffCode')
    // The code must be exactly eight digits: 12345678 passes, 1234567 fails.
    if (!staffName || !/^\d{8}$/.test(staffCode)) fail('未查询到该员工，请核对姓名与工号')
    // Binding again replaces the whole entry, so the points go back to 200.
    user.bankStaff = { staffName, staffCode, points: STAFF_POINTS }
  })

  open('GET /vorti/cmb/sport/list', () => SPORTS.slice(0, 6).map(sportEntry))

  // With 1 every phone shows the note once, on top of the first screen.
  open('GET /vorti/serverLog/lastOne', () => ({ ...RELEASES[0], isShow: 0 }))

  open('GET /vorti/serverLog/list', () => ({ records: RELEASES, total: RELEASES.length, current: 1, pages: 1 }))
}

/**
 * Newest first: lastOne takes the entry at index 0, so a new release belongs on top.
 */
const RELEASES = [
  {
    id: 3,
    version: '1.0.0',
    releaseDate: '2026-12-18',
    updateContent: '首页更快了。\n找教练支持按授课对象筛选。\n修复若干问题。',
  },
  { id: 2, version: '0.9.0', releaseDate: '2026-11-20', updateContent: '新增匹克球与猫鼠游戏。' },
  { id: 1, version: '0.8.0', releaseDate: '2026-10-15', updateContent: '俱乐部会员卡支持多种充值方式。' },
]

function sportEntry({ id, sportName, isNew, sharePic }: Sport): SportEntry {
  return {
    id,
    sportId: id,
    sportName,
    emojiPic: sportPicture(id),
    isNew: isNew ? 1 : 0,
    ...(sharePic && { sharePic: asset(`staticImg/config/${sharePic}`) }),
  }
}

/**
 * Picture names carry the sport's key, except those of the unselected tabs, which all sports
 * share. A key of abc gives home_top_abc.png.
 */
function theme({ id, key }: Sport): ThemeConfig {
  return {
    id,
    sportId: String(id),
    backgroundColor: '#d1f6ee',
    textColor: '#00ebf8',
    healthAddUrl: `health_add_${key}.png`,
    healthCardBgUrl: `health_card_bg_${key}.png`,
    healthSportUrl: `health_sport_${key}.png`,
    healthTopUrl: `health_top_${key}.png`,
    healthUserUrl: `health_user_${key}.png`,
    homePubUrl: `home_pub_${key}.png`,
    homeTopUrl: `home_top_${key}.png`,
    selectedUrlTab1: `select_tab_1_${key}.png`,
    selectedUrlTab2: `select_tab_2_${key}.png`,
    selectedUrlTab3: `select_tab_3_${key}.png`,
    unSelectedUrlTab1: 'unselect_tab_1.png',
    unSelectedUrlTab2: 'unselect_tab_2.png',
    unSelectedUrlTab3: 'unselect_tab_3.png',
    userActivityUrl: `user_activity_${key}.png`,
    userClubUrl: `user_club_${key}.png`,
    userDownloadUrl: `user_download_${key}.png`,
    userFeedbackUrl: `user_feedback_${key}.png`,
    userLinkUrl: `user_link_${key}.png`,
    userTopUrl: `user_top_${key}.png`,
    userWalletUrl: `user_wallet_${key}.png`,
    actRollCallSelected: `roll_call_${key}.png`,
    dial: `dial_${key}.png`,
  }
}
