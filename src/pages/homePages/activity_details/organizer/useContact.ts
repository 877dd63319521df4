import { ask, tell } from '@/common/util'
import { callPhone } from '@/libs/templateGlobals'
import { copyText } from '@/platform/clipboard'
import type { Activity } from '@/components/activity/activityDetails'

/** How members reach the organiser; others only when he admits nobody whom he does not know. */
export function useContact(activity: Activity) {
  const notSignTips = () => tell('活动报名成功以后可查看！')

  /** Shows the organiser's WeChat id in a sentence, to be copied if there is one. */
  function offerCopy(sentence: (wxCode: string) => string) {
    const { wxCode } = activity.details
    if (!wxCode) return tell(sentence('暂无对方微信'))
    return ask(sentence(wxCode), { yes: '复制', onYes: () => copyText(wxCode) })
  }

  return {
    offerWeChat: () => offerCopy((wxCode) => `当前活动组织者不允许公开报名，请添加微信号：${wxCode}联系组织者`),
    show_wxcode: () => (activity.details.isSign ? offerCopy((wxCode) => `微信号：${wxCode}`) : notSignTips()),
    open_tel: () => (activity.details.isSign ? callPhone(activity.details.phone) : notSignTips()),
  }
}

export type Contact = ReturnType<typeof useContact>
