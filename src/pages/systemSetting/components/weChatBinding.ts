import { accountBindWx, unbindWx } from '@/api/account'
import { log } from '@/common/log'
import { ask, showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { authoriseWeChat, getWeChatUser } from '@/platform/login'
import { useUserStore } from '@/store/modules/user'
import { useAccountChange } from './accountChange'

/**
 * A WeChat account that may be somebody else's, and who asked for it: the next request would take it away, which takes
 * more than a tap.
 */
let doubted = ''

/** Ties a WeChat account to the signed-in one and unties it. */
export function useWeChatBinding() {
  const page = usePage()
  const user = useUserStore()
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
    const request = `${user.userinfo.userId} ${openId}`
    if (request !== doubted) {
      doubted = request
      const reply = await sendBinding({ openId, unionId })
      if (!reply) return
      if (reply === true || reply.isBind === 0) {
        doubted = ''
        return void showToast('绑定成功')
      }
    }
    await page.open('/pages/systemSetting/changeWechat', {}, weChat)
  })

  return { bind, unbind }
}

/** Ties a WeChat account to the signed-in one; a second time also where it is somebody else's. */
export const useWeChatMove = () =>
  useAccountChange({ send: accountBindWx, isDone: (user, { openId }) => user.openId === openId })

/** The WeChat user; none when he refuses. */
async function askWeChat() {
  try {
    await authoriseWeChat()
    return await getWeChatUser()
  } catch (error) {
    log.warn('WeChat not authorised: ', error)
  }
}
