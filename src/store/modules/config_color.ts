/*
 * Holds the theme of the current sport. It starts with the badminton theme, so there are colours
 * and pictures before the server has answered. _themeConfig asks for the current sport's themes
 * and passes the first one to SET_INFO; without one, the theme in place stays.
 */
import { defineStore } from 'pinia'
import { type ThemeConfig, themeConfig } from '@/api/config'
import { listOf } from '@/common/request'
import { currentSportId } from '@/common/searchScope'

const BADMINTON_THEME: ThemeConfig = {
  id: 1,
  sportId: '1',
  backgroundColor: '#d1f6ee',
  textColor: '#00ebf8',
  version: 0,
  delFlag: null,
  createTime: '2021-10-19 18:32:38',
  updateTime: '2021-10-19 18:32:38',
  healthAddUrl: 'health_add_badminton.png',
  healthCardBgUrl: 'health_card_bg_badminton.png',
  healthSportUrl: 'health_sport_badminton.png',
  healthTopUrl: 'health_top_badminton.png',
  healthUserUrl: 'health_user_badminton.png',
  homePubUrl: 'home_pub_badminton.png',
  homeTopUrl: 'home_top_badminton.png',
  selectedUrlTab1: 'select_tab_1_badminton.png',
  selectedUrlTab2: 'select_tab_2_badminton.png',
  selectedUrlTab3: 'select_tab_3_badminton.png',
  unSelectedUrlTab1: 'unselect_tab_1.png',
  unSelectedUrlTab2: 'unselect_tab_2.png',
  unSelectedUrlTab3: 'unselect_tab_3.png',
  userActivityUrl: 'user_activity_badminton.png',
  userClubUrl: 'user_club_badminton.png',
  userDownloadUrl: 'user_download_badminton.png',
  userFeedbackUrl: 'user_feedback_badminton.png',
  userLinkUrl: 'user_link_badminton.png',
  userTopUrl: 'user_top_badminton.png',
  userWalletUrl: 'user_wallet_badminton.png',
}

/** The colours and pictures of the current sport. */
export const useThemeStore = defineStore('config_color', {
  // The state refers to the constant itself, so a theme has to be replaced whole, as SET_INFO
  // does, and not changed field by field.
  state: () => ({ config_color: BADMINTON_THEME }),

  actions: {
    SET_INFO(theme: ThemeConfig) {
      // Nothing is merged: a field that the new theme lacks does not fall back to the badminton
      // one.
      this.config_color = theme
    },

    async _themeConfig() {
      const [theme] = listOf(await themeConfig({ sportId: currentSportId() }).catch(() => null))
      // null tells the caller that nothing changed; after a new theme the result is undefined.
      if (!theme) return null
      this.SET_INFO(theme)
    },
  },
})
