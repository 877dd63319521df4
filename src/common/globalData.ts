import { reactive } from 'vue'

/** The scene of a start that shows one page only, without the user. */
export const SINGLE_PAGE_SCENE = 1154

/** What all pages share for the run of the app. */
export const globalData = reactive({
  /** What started the app: the launch scene's number. */
  scene: 0,
  /** Back from an activity the home page keeps its list once. */
  isRefreshHome: true,
  is_share: false,
  needAuthorization: false,
  privacyContractName: '',
})
