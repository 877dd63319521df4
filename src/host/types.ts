import type { Component } from 'vue'

/** The window settings of a route; every key may be left to the app's default. */
export interface WindowStyle {
  navigationBarTitleText?: string
  navigationBarTextStyle?: 'black' | 'white'
  navigationBarBackgroundColor?: string
  backgroundColor?: string
  backgroundColorBottom?: string
  /** The page draws its own header and starts at the very top of the screen. */
  navigationStyle?: 'custom'
  enablePullDownRefresh?: boolean
  onReachBottomDistance?: number
}

export interface RouteEntry {
  /** With the leading "/". */
  path: string
  /** `isQuit`: going back from here, alone on the stack, leaves the app. */
  meta: { isQuit?: boolean }
  window: WindowStyle
}

/** Values as they stood in the address: raw text, not decoded. */
export type PageQuery = Record<string, string>

export interface ShareCard {
  title?: string
  path?: string
  imageUrl?: string
}

export interface ShareSource {
  /** None when the phone's own menu shares. */
  buttonId?: string
}

/** Why a page is seen: for the first time, again after another page, a view of the phone, or the time away from the app. */
export type ShowReason = 'first' | 'page' | 'view' | 'app'

export type PageLoader = () => Promise<{ default: Component }>

export interface FoundPage {
  route: RouteEntry
  /** None while the page is not built. */
  load?: PageLoader
}

export interface HostOptions {
  /** The path of the entry page. */
  entry: string
  /** None when there is no such route. */
  findPage: (path: string) => Promise<FoundPage | undefined>
  window: WindowStyle
  /** Hears which words can be read above the page on top. */
  setStatusBarText?: (colour: 'black' | 'white') => void
  /** Ends the app where it is a program of its own. */
  exitApp?: () => void
}
