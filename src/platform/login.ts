import { registerPlugin } from '@capacitor/core'
import { ask, forTap } from '@/host'

/** What the provider's own full-screen view shows. */
export interface OneKeyLoginView {
  isFullScreen: boolean
  /** Pictures of the app, which the provider reads from its package. */
  background: string
  logo: { path: string; width: string; height: string }
  /** Without a path the provider's own. */
  closeIcon: { path: string; width: string; height: string }
  confirmButton: { title: string; radius: string }
  otherWayButton: { title: string; radius: string }
  consent: {
    isTicked: boolean
    /** Of the box. */
    size: number
    /** The provider reminds of a box that is not ticked: in the middle of the screen, or beside the box. */
    isHintCentred: boolean
    before: string
    links: { title: string; url: string }[]
    after: string
  }
  moreButtons: never[]
}

export interface OneKeyCredentials {
  openid: string
  access_token: string
}

export interface WeChatUser {
  openId: string
  unionId: string
  nickName: string
}

interface OneKeyLoginPlugin {
  prepare: () => Promise<void>
  login: (view: OneKeyLoginView) => Promise<OneKeyCredentials>
  close: () => Promise<void>
}

interface WeChatPlugin {
  authorise: () => Promise<{ openid: string; unionid: string }>
  getUser: () => Promise<WeChatUser>
}

/** How a one-key login can fail. */
export const ONE_KEY_FAILURE = { otherWay: 30002, closed: 30003, weChat: 30008 }

const oneKey = registerPlugin<OneKeyLoginPlugin>('OneKeyLogin', { web: () => import('./standIn/oneKeyLogin') })
const weChat = registerPlugin<WeChatPlugin>('WeChat', { web: () => forTap(import('./standIn/weChat')) })

/** Rejects on a phone that cannot log in by its number. */
export const prepareOneKeyLogin = () => oneKey.prepare()

/**
 * Asks the user in the provider's view, which stays open until `closeOneKeyLogin`.
 * Called again while it is open, after an exchange that failed, it waits for his next tap.
 */
export const oneKeyLogin = (view: OneKeyLoginView) => oneKey.login(view)

export const closeOneKeyLogin = () => oneKey.close()

/** Rejects when the user refuses. */
export const authoriseWeChat = () => weChat.authorise()

/** The WeChat user who authorised the app. */
export const getWeChatUser = () => weChat.getUser()

/** The provider's result code of a failed login or authorisation. */
export const failureCode = (error: unknown) => Number((error as { code?: string | number }).code)

/** Whether the user lets the server hand out his phone number. */
export const authorisePhoneNumber = () =>
  ask('手机号将用于登录您的朗跃账号，并方便活动组织者与您联系', {
    title: '申请使用您的手机号',
    yes: '允许',
    no: '不允许',
  })
