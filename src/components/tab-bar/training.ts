import { getUserAllCoach } from '@/api/coach'
import { listOf } from '@/common/request'
import { usePage } from '@/libs/page'
import { replyOf } from '@/libs/request'

/** The way to the form of a training. It needs a coach: who is none is invited to become one. */
export function useTraining(onLeave?: () => void) {
  const page = usePage()
  let isCoach = false

  async function fetchCoaches() {
    const reply = await replyOf(getUserAllCoach())
    if (reply) isCoach = listOf(reply).length > 0
  }

  async function publish() {
    if (isCoach) {
      void page.open('/pages/homePages/release_activity', { importWat: 'releaseTrain' })
      return onLeave?.()
    }
    const invitation = '您还没有入驻教练\n成功入驻后，可以发布培训活动，引流精准用户。'
    if (await page.ask(invitation, { title: '' })) settle()
  }

  function settle() {
    void page.open('/pages/mePages/settled')
    onLeave?.()
  }

  return { fetchCoaches, publish, settle }
}
