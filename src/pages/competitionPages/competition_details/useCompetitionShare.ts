/*
 * Prepares the ways of passing a competition on and holds `activeShare`, which tells whether their
 * panel is open. The card and the poster read the invitation code and the details only when they
 * are made, so values that arrive after the setup still count. A shared card and a successful copy
 * close the panel themselves; for the poster, `close` is handed on to `sharePicture`.
 */
import { type ComputedRef, type Ref, reactive, ref } from 'vue'
import { type CompetitionDetails, exportMemberText, getShareQrCode } from '@/api/competition'
import config from '@/common/config'
import { type Id, valueFrom } from '@/common/request'
import { sharePageOrTell } from '@/common/share'
import type { PosterMode } from '@/components/activity/poster/shareActive'
import { onShareAppMessage } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useSharePicture } from '@/libs/poster'
import { copyText } from '@/platform/clipboard'
import { competitionPoster } from './posters'

const ROUTE = '/pages/competitionPages/competition_details'

/** How a competition is passed on: as a card, a code, a poster, or its entrants as text. Who comes by a captain's way is invited into his team. */
export function useCompetitionShare(
  activityId: Id,
  details: Ref<CompetitionDetails | undefined>,
  invitationCode: ComputedRef<string | undefined>,
) {
  const page = usePage()
  const sharePicture = useSharePicture()
  const activeShare = ref(false)
  const close = () => (activeShare.value = false)

  onShareAppMessage(() => {
    close()
    // The parameter is left out altogether when there is no code, so the path carries no empty
    // `invitationCode`.
    const invitation = invitationCode.value ? `&invitationCode=${invitationCode.value}` : ''
    return { title: details.value?.competitionName, path: `${ROUTE}?activityId=${activityId}${invitation}` }
  })

  const getBoard = async (mode: PosterMode) => {
    // Without a QR code there is no poster, only null. The details must be loaded before a poster
    // is asked for.
    const code = valueFrom(await getShareQrCode({ activityId, invitationCode: invitationCode.value }))
    return code ? competitionPoster(details.value!, { mode, code, static_url: config.staticUrl }) : null
  }

  async function copyEntrants() {
    // Not awaited here: `copyText` takes the pending text itself, and the panel stays open unless
    // it reports success.
    const text = page.wait(exportMemberText({ competitionId: details.value!.id }))
    if (await copyText(text)) close()
  }

  // `reactive` unwraps `activeShare`, so whoever uses the result reads and writes it without
  // `.value`.
  return reactive({
    activeShare,
    open: () => (activeShare.value = true),
    sendPage: exclusive(() => sharePageOrTell()),
    sharePoster: exclusive((mode: PosterMode) => sharePicture(() => getBoard(mode), undefined, close)),
    copy_info: exclusive(copyEntrants),
  })
}
