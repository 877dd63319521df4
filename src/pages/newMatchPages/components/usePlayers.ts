import { watch } from 'vue'
import { onLaunched } from '@/common/launched'
import type { Id } from '@/common/request'
import { onLoad } from '@/host'
import { onChanged } from '@/libs/changes'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { fetchAllPlayerList, fetchMatchDetail } from '../service'
import { viewerId } from '../service/viewer'
import { withFreePositions } from './positions'

/** The event that a page is about, and everybody who signed up. Without an event the page goes. */
export function usePlayers(matchEventId: Id | undefined) {
  const page = usePage()
  const event = useRecord(async () => {
    const [detail, lists] = await Promise.all([fetchMatchDetail(matchEventId!), fetchAllPlayerList(matchEventId!)])
    if (!detail || !lists) return null
    return {
      detail,
      lists: { ...lists, signup: withFreePositions(lists.signup, detail.matchEvent.maxParticipantCount) },
    }
  })

  onLoad(async () => {
    if (!matchEventId) return void page.leave({ say: '缺少赛事ID' })
    await onLaunched
    // Each player is shown as the viewer may see him.
    watch(viewerId, event.reload, { immediate: true })
  })
  onChanged('newMatchPages-changed', event.reload)

  return event
}
