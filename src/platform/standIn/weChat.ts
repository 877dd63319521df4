/*
 * Simulates signing in with WeChat. authorise gets the user first, so a phone without WeChat fails
 * before the consent view opens; a refusal there throws CANCELLED.
 */
import { openView } from '@/host'
import type { WeChatUser } from '../login'
import { simulatedPhone } from '../simulatedPhone'
import WeChatConsent from '../views/we-chat-consent.vue'
import { failure } from './failure'

const CANCELLED = -2
const NOT_INSTALLED = -8
const OWNER: WeChatUser = { openId: 'wx-open-7', unionId: 'wx-union-7', nickName: '晴天' }

export async function authorise() {
  const { openId, unionId, nickName } = await getUser()
  if (!(await openView(WeChatConsent, { nickName }))) throw failure('authorise:fail cancel', CANCELLED)
  return { openid: openId, unionid: unionId }
}

export async function getUser(): Promise<WeChatUser> {
  // The default stands in for undefined only, so a null setting means not installed.
  const { weChat = OWNER } = simulatedPhone()
  if (!weChat) throw failure('authorise:fail not installed', NOT_INSTALLED)
  return weChat
}
