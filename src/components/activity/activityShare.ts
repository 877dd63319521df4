import { reactive, toRefs, watch } from 'vue'
import { type ActivityDetails, shareApplyInfo } from '@/api/activity'
import config from '@/common/config'
import { KIND } from '@/common/enums'
import { type Id } from '@/common/request'
import { sharePageOrTell } from '@/common/share'
import { onShareAppMessage } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { usePainter } from '@/libs/poster'
import { replyOf } from '@/libs/request'
import { copyText } from '@/platform/clipboard'
import { useUserStore } from '@/store/modules/user'
import { useActiveCode } from './poster/activeCode'
import { inviteImageData } from './poster/inviteImage'
import type { PosterMode } from './poster/shareActive'
import { useSharePoster } from './poster/sharePoster'

/** The button with which a captain invites players into his team. */
const INVITATION = 'inviteTeamMember'

interface SharedActivity {
  id: Id
  /** Empty until it is loaded. */
  details: Partial<ActivityDetails>
}

/**
 * How an activity is passed on: as a card in a chat, as a poster, or as text. `ShareSheet` offers all of it.
 * `getSortRule` tells how the member list stands: 0 as signed up, 1 and 2 by level, up and down.
 */
export function useActivityShare(activity: SharedActivity, getSortRule = () => 0) {
  const page = usePage()
  const user = useUserStore()
  const paint = usePainter()
  const createSharePoster = useSharePoster()
  const createSharePageImg = useActiveCode((path) => (state.sharePageImgUrl = path))
  const state = reactive({
    activeShare: false,
    /** The drawn pictures of the two cards; without one the chat shows none. */
    sharePageImgUrl: undefined as string | undefined,
    inviteTMShare: undefined as string | undefined,
  })

  onShareAppMessage(({ buttonId }) => {
    state.activeShare = false
    return {
      title: activity.details.activityTitle,
      imageUrl: buttonId === INVITATION ? state.inviteTMShare : state.sharePageImgUrl,
      path: `/pages/homePages/activity_details?id=${activity.id}&type=0&is_share=1`,
    }
  })

  // Each load brings a new record.
  watch(
    () => activity.details,
    (details) => {
      void createSharePageImg(details, 'sharePage')
      void createInviteImg()
    },
  )

  /** For captains. */
  async function createInviteImg() {
    const { type, matchDo } = activity.details
    if (state.inviteTMShare || type !== KIND.match || !matchDo?.currTeamRole) return
    const { avatar = '', nickName = '' } = user.userinfo
    const board = inviteImageData({ static_url: config.staticUrl, avatar, nickName, aim: '加入TA的队伍' })
    state.inviteTMShare = (await replyOf(paint(board))) ?? undefined
  }

  function sharePoster(modeType: PosterMode) {
    state.activeShare = false
    return createSharePoster(activity.details, modeType)
  }

  /** The list of members as text. */
  async function copy_info() {
    const text = page.wait(shareApplyInfo({ activityId: activity.id, sortRule: getSortRule() }))
    if (await copyText(text)) state.activeShare = false
  }

  return reactive({
    ...toRefs(state),
    open: () => (state.activeShare = true),
    sendPage: exclusive(() => sharePageOrTell()),
    inviteTeamMember: exclusive(() => sharePageOrTell(INVITATION)),
    sharePoster: exclusive(sharePoster),
    copy_info: exclusive(copy_info),
  })
}

export type ActivityShare = ReturnType<typeof useActivityShare>
