// The entry page with its lists, the tab of coaches, notices of the platform.

export {}

declare module '@/common/pages' {
  interface Pages {
    '/pages/home/home': { keys: { tabId?: 4; isFilterFreePlay?: 1 } }
    '/pages/home/coach': Plain
    '/pages/home/notice': { keys: { title?: string } }
  }
}
