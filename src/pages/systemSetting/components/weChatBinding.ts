import { accountBindWx, unbindWx } from '@/api/account'
import type { WxIds } from '@/api/auth'
import { log } from '@/common/log'
import { ask, showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { authoriseWeChat, getWeChatUser } from '@/platform/login'
import { getStorage, setStorage } from '@/platform/storage'
import { useUserStore } from '@/store/modules/user'
import { useAccountChange } from './accountChange'

declare module '@/platform/storage' {
  interface Stored {
    /**
     * WeChat accounts that may be somebody else's, each with who asked for it: his next request would take it away,
     * which takes more than a tap.
     */
    doubtedWeChats: string[]
  }
}

const doubtedWeChats = () => getStorage('doubtedWeChats') ?? []
const requestFor = (openId: string) => `${useUserStore().userinfo.userId} ${openId}`

function setDoubted(openId: string, isDoubted: boolean) {
  const request = requestFor(openId)
  const others = doubtedWeChats().filter((one) => one !== request)
  setStorage('doubtedWeChats', isDoubted ? [...others, request] : others)
}

/** Ties a WeChat account to the signed-in one and unties it. */
export function useWeChatBinding() {
  const page = usePage()
  const sendBinding = useWeChatMove()
  const sendRelease = useAccountChange({ send: unbindWx, isDone: ({ openId }) => !openId })

  const unbind = exclusive(async (openId: string) => {
    const isSure = await ask('解绑微信后，将无法继续使用它登录该朗跃账号', {
      title: '确定解绑？',
      no: '点错了',
      isCareful: true,
    })
    if (isSure && (await sendRelease({ openId }))) void showToast('解除成功成功')
  })

  const bind = exclusive(async () => {
    const weChat = await askWeChat()
    if (!weChat) return
    const { openId, unionId } = weChat
    if (!doubtedWeChats().includes(requestFor(openId))) {
      setDoubted(openId, true)
      const reply = await sendBinding({ openId, unionId })
      if (!reply) return
      if (reply === true || reply.isBind === 0) return void showToast('绑定成功')
    }
    await page.open('/pages/systemSetting/changeWechat', {}, weChat)
  })

  return { bind, unbind }
}

/** Ties a WeChat account to the signed-in one; a second time also where it is somebody else's. */
export function useWeChatMove() {
  const move = useAccountChange({ send: accountBindWx, isDone: (user, { openId }) => user.openId === openId })
  return async (weChat: WxIds) => {
    const reply = await move(weChat)
    if (reply === true || reply?.isBind === 0) setDoubted(weChat.openId, false)
    return reply
  }
}

/** The WeChat user; none when he refuses. */
async function askWeChat() {
  try {
    await authoriseWeChat()
    return await getWeChatUser()
  } catch (error) {
    log.warn('WeChat not authorised: ', error)
  }
}
