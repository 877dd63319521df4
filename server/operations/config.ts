/*
 * Serves the app's theme for a sport and keeps two facts on the user record: the real-name
 * certificate and the phone number released to the app. Themes are built from the sport's id and
 * key at each call. The certificate is written once and then only asked about.
 */
import type { getCheckAuthStatus, PersonalAuthForm, ThemeConfig, uncoilphone } from '@/api/config'
import { asset } from '../assets'
import { fail, type Operations, type ReplyOf } from '../call'
import { sport, type Sport } from '../data/sports'

/** Colours and pictures by sport; the real-name check, and the number that the user lets the app have. */
export function registerConfig({ open, signedIn }: Operations) {
  open('GET /vorti/sport/temp', (): null => null)

  open('GET /vorti/auth/getSubscribeLink', (): string => asset('article/关注公众号.html'))

  // Without a sportId the theme is that of sport 1. The reply is a list even though it holds one
  // theme.
  open('GET /vorti/config/themeConfig', ({ query }): ThemeConfig[] => [theme(sport(query.number('sportId') ?? 1))])

  signedIn('GET /vorti/certification/checkAuthStatus', ({ user }): ReplyOf<typeof getCheckAuthStatus> => ({
    status: Boolean(user.certificate),
  }))

  signedIn('POST /vorti/certification/personalAuth', ({ user, query }): void => {
    // Has to stand before the assignment, or a second form would replace the first certificate.
    if (user.certificate) fail('您已完成实名认证，请勿重复提交')
    user.certificate = query.record<PersonalAuthForm>()
  })

  signedIn('POST /vorti/user/miniProEncryptedData', ({ user }): ReplyOf<typeof uncoilphone> => {
    // A user without a phone gets a number made from his id, the same at each call: user 42 gets
    // 13900000042.
    const phone = user.phone || `139${String(user.userId).padStart(8, '0')}`
    // Kept apart from user.phone, which stays as it was.
    user.authorisedPhone = phone
    return { phone }
  })
}

/**
 * Colours and the unselected tab pictures are the same for all sports; the other pictures carry
 * the key, so a key abc gives home_top_abc.png.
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
