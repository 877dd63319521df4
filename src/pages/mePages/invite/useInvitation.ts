/*
 * Prepares an invitation card and then offers to share it. The returned function finds out who
 * invites, draws the picture and leaves kind and picture in two variables, which the share handler
 * reads when the user really shares. Calls go through `exclusive`, as they all write to the same
 * two variables.
 */
import { type Code, INVITATION } from '@/common/enums'
import config from '@/common/config'
import { addressOf } from '@/common/pages'
import { sharePageOrTell } from '@/common/share'
import { inviteImageData } from '@/components/activity/poster/inviteImage'
import { onShareAppMessage } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { usePainter } from '@/libs/poster'
import { replyOf } from '@/libs/request'
import { useKnownUser } from '@/libs/signIn'
import { useUserStore } from '@/store/modules/user'

type Kind = Code<typeof INVITATION>

/** Sends a card that invites others, with a picture of its own; without one when it can't be drawn. */
export function useInvitation(first: Kind = INVITATION.club) {
  const page = usePage()
  const user = useUserStore()
  const knownUser = useKnownUser()
  const paint = usePainter()
  let inviteType = first
  let imageUrl: string | undefined

  // Built at the moment of sharing, so it carries the latest kind; before any card was prepared,
  // that is `first`, with no picture.
  onShareAppMessage(() => ({
    title: '体育活动，尽在朗跃',
    imageUrl,
    path: addressOf('/pages/mePages/invite', { userId: user.userinfo.userId, inviteType }),
  }))

  return exclusive(async (kind: Kind) => {
    // The card names who invites.
    const me = await knownUser()
    if (!me) return
    const { avatar = '', nickName = '' } = me
    const aim = kind === INVITATION.club ? '创建俱乐部' : '入驻门店'
    const board = inviteImageData({ static_url: config.staticUrl, avatar, nickName, aim })
    // Set only once the user is known, so giving up the sign-in leaves the earlier card as it was.
    inviteType = kind
    imageUrl = (await page.wait(() => replyOf(paint(board)))) ?? undefined
    // Drawing takes time, and the user may have gone on to another page meanwhile.
    if (page.isTop) await sharePageOrTell()
  })
}
