import { shallowRef } from 'vue'
import { checkApply, type PlatActCheck, platActInfo } from '@/api/platAct'
import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'

/** How a check ended: its `errType`. */
const OUTCOME = { signedUp: -1, formNeeded: 0, takesPart: 1, unfit: [2, 3] }

/** A campaign of the platform, and the way of a club into it. */
export function useCampaign(bannerId: Id) {
  const page = usePage()
  const campaign = useRecord(() => platActInfo({ bannerId }))
  /** Why the club cannot be signed up. */
  const refusal = shallowRef<PlatActCheck>()
  const isRefused = shallowRef(false)

  // A club that a lost check has signed up is told so by the next one.
  const check = useChange({ send: checkApply })

  /** Answers how the club has been signed up; nothing when it has not. */
  async function signUp(clubId: Id): Promise<'check' | 'form' | undefined> {
    const reply = await check({ clubId, bannerId })
    if (!reply || reply === true) return
    const outcome = Number(reply.errType)
    if (outcome === OUTCOME.signedUp) return 'check'
    if (outcome === OUTCOME.formNeeded) {
      return (await page.open('/pages/activityPages/brand_signUp', { clubId, bannerId })) ? 'form' : undefined
    }
    if (outcome !== OUTCOME.takesPart && !OUTCOME.unfit.includes(outcome)) return
    refusal.value = reply
    isRefused.value = true
  }

  return {
    campaign,
    refusal,
    isRefused,
    signUp,
    hasSignedUp: ({ errType }: PlatActCheck) => Number(errType) === OUTCOME.takesPart,
  }
}

export type Campaign = ReturnType<typeof useCampaign>
