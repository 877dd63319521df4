/*
 * Leads a signed-in user either to the training form or, after a question, to the page for
 * becoming a coach. The coach list can be fetched ahead with fetchCoaches; publish waits for it if
 * it is still on its way.
 */
import { getUserAllCoach } from '@/api/coach'
import { listOf } from '@/common/request'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'
import { useSignedIn } from '@/libs/signIn'

/** The way to the form of a training. It needs a coach: who is none is invited to become one. */
export function useTraining(onLeave?: () => void) {
  const page = usePage()
  const signedIn = useSignedIn()
  const coaches = useRecord(async () => {
    const reply = await getUserAllCoach()
    return reply && listOf(reply)
  })

  const publish = exclusive(async () => {
    const own = (await signedIn()) && (await coaches.need())
    // An empty list is truthy and passes: it means "no coach" and leads to the invitation, unlike
    // a missing answer.
    if (!own) return
    if (own.length) {
      void page.open('/pages/homePages/release_activity', { importWat: 'releaseTrain' })
      return onLeave?.()
    }
    const invitation = '您还没有入驻教练\n成功入驻后，可以发布培训活动，引流精准用户。'
    if (await page.ask(invitation, { title: '' })) settle()
  })

  function settle() {
    void page.open('/pages/mePages/settled')
    onLeave?.()
  }

  return { fetchCoaches: coaches.reload, publish, settle }
}
