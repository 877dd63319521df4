import { reactive, toRefs } from 'vue'
import { shareApplyInfo } from '@/api/activity'
import { log } from '@/common/log'
import { sharePage } from '@/common/share'
import { showToast } from '@/common/util'
import { onShareAppMessage } from '@/host'
import { maskedRequest } from '@/libs/request'
import { copyText } from '@/platform/clipboard'
import type { Activity } from '../../mixins/activityDetails'
import { useBriefCover } from '../../mixins/coverBriefly'

/** The button with which a captain invites players into his team. */
const INVITATION = 'inviteTeamMember'

/**
 * How the activity is passed on: as a card in a chat, or as text. `getSortRule` tells how the member list stands:
 * 0 as signed up, 1 and 2 by level, up and down.
 */
export function useActivityShare(activity: Activity, getSortRule = () => 0) {
  const { coverBriefly } = useBriefCover()
  const state = reactive({
    activeShare: false,
    /** The drawn pictures of the two cards; without one the chat shows none. */
    sharePageImgUrl: undefined as string | undefined,
    inviteTMShare: undefined as string | undefined,
  })

  onShareAppMessage(({ buttonId }) => {
    if (buttonId === INVITATION) return { title: '待定', imageUrl: state.inviteTMShare }
    state.activeShare = false
    return {
      title: activity.details.activityTitle,
      imageUrl: state.sharePageImgUrl,
      path: `/pages/homePages/activity_details?id=${activity.id}&type=0&is_share=1`,
    }
  })

  async function send(buttonId?: string) {
    try {
      await coverBriefly(() => sharePage(buttonId))
    } catch (error) {
      log.info('not shared', error)
    }
  }

  /** The list of members as text. */
  async function copy_info() {
    const text = await maskedRequest(shareApplyInfo({ activityId: activity.id, sortRule: getSortRule() }))
    if (!(await copyText(text))) return
    state.activeShare = false
    void showToast('已复制')
  }

  return reactive({
    ...toRefs(state),
    open: () => (state.activeShare = true),
    sendPage: () => send(),
    inviteTeamMember: () => send(INVITATION),
    copy_info,
  })
}

export type ActivityShare = ReturnType<typeof useActivityShare>
