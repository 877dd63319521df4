import { shallowRef } from 'vue'
import { accountBindWx, unbindWx } from '@/api/account'
import { log } from '@/common/log'
import { ask, navigateTo, showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { maskedRequest } from '@/libs/request'
import { authoriseWeChat, getWeChatUser } from '@/platform/login'
import { useUserStore } from '@/store/modules/user'

/** Who authorised the app here. Else a link could have its reader let a stranger's WeChat into his account. */
export const authorisedOpenId = shallowRef('')

/** Ties a WeChat account to the signed-in one and unties it. `readUser` shows the stored record anew. */
export function useWeChatBinding(readUser: () => void) {
  const user = useUserStore()

  async function reload(text: string) {
    await user._getuserinfo()
    readUser()
    void showToast(text)
  }

  const unbind = exclusive(async (openId: string) => {
    const isSure = await ask('解绑微信后，将无法继续使用它登录该朗跃账号', {
      title: '确定解绑？',
      no: '点错了',
      isCareful: true,
    })
    if (isSure && (await maskedRequest(unbindWx({ openId })))) await reload('解除成功成功')
  })

  const bind = exclusive(async () => {
    const weChat = await askWeChat()
    if (!weChat) return
    const { openId, unionId, nickName } = weChat
    const reply = await maskedRequest(accountBindWx({ openId, unionId }))
    if (!reply) return
    if (reply.isBind === 0) return reload('绑定成功')
    authorisedOpenId.value = openId
    const query = { openId, nickName: encodeURIComponent(nickName), unionId }
    await navigateTo('/pages/systemSetting/changeWechat', query)
  })

  return { bind, unbind }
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
