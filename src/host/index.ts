export { createEmitter } from './emitter'
export { fetchView } from './fetchView'
export { takeFocus } from './focus'
export { whenIdle } from './idle'
export { openView, raiseLoading, toast } from './layers'
export { rpx, statusBarHeight } from './lengths'
export { isLocked, lockPages, pageCoverKey, unlockPages } from './lock'
export { forTap } from './lostCode'
export { useFailedPlace, useLoad } from './loads'
export type { Failure, Load } from './loads'
export {
  onHide,
  onLoad,
  onPageScroll,
  onPullDownRefresh,
  onReachBottom,
  onReady,
  onShareAppMessage,
  onShow,
  onUnload,
  usePageEntry,
} from './pageEntry'
export type { PageEntry, PageMembers } from './pageEntry'
export { default as PageOutlet } from './page-outlet.vue'
export { getCurrentPages, whenSeen } from './pages'
export { usePageWindow } from './pageWindow'
export { notePopup, usePopup } from './popups'
export { ask, endQuestionsOf, tell } from './questions'
export type { QuestionOptions } from './questions'
export { shieldTap } from './shield'
export {
  backFrom,
  endWithReload,
  goBack,
  leaveApp,
  openFrom,
  openPage,
  preparePage,
  preparePages,
  relaunch,
  replaceFrom,
  startStack,
} from './stack'
export type { Start } from './stack'
export type {
  FoundPage,
  PageLoader,
  PageQuery,
  RouteEntry,
  ShareCard,
  ShareSource,
  ShowReason,
  WindowStyle,
} from './types'
