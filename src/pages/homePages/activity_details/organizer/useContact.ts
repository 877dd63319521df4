import { reactive, toRefs } from 'vue'
import { showModal } from '@/common/util'
import { callPhone } from '@/libs/templateGlobals'
import { copyText } from '@/platform/clipboard'
import type { Activity } from '@/components/activity/activityDetails'

/** How members reach the organiser; others only when he admits nobody whom he does not know. */
export function useContact(activity: Activity) {
  const state = reactive({
    isWxOpen: false,
    add_wx: false,
  })

  const notSignTips = () => showModal({ title: '提示', content: '活动报名成功以后可查看！', showCancel: false })

  async function copy_wx() {
    if (await copyText(activity.details.wxCode)) state.isWxOpen = false
  }

  return reactive({
    ...toRefs(state),
    copy_wx,
    show_wxcode: () => (activity.details.isSign ? (state.isWxOpen = true) : notSignTips()),
    open_tel: () => (activity.details.isSign ? callPhone(activity.details.phone) : notSignTips()),
  })
}

export type Contact = ReturnType<typeof useContact>
