import { shallowRef } from 'vue'
import { checkApply, type PlatActCheck, platActInfo } from '@/api/platAct'
import type { Id } from '@/common/request'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'
import { useRecord } from '@/libs/record'

/** How a check ended: its `errType`. */
const OUTCOME = { signedUp: -1, formNeeded: 0, takesPart: 1 }

/** A campaign of the platform, and the way of a club into it. */
export function useCampaign(bannerId: Id) {
  const page = usePage()
  const campaign = useRecord(() => platActInfo({ bannerId }))
  /** Why the club cannot be signed up. */
  const refusal = shallowRef<PlatActCheck>()
  const isRefused = shallowRef(false)

  // A club that a lost check has signed up is told so by the next one.
  const check = useChange({ send: checkApply })

  /** Answers whether the club takes part now. */
  async function signUp(clubId: Id) {
    const reply = await check({ clubId, bannerId })
    if (!reply || reply === true) return false
    const outcome = Number(reply.errType)
    if (outcome === OUTCOME.signedUp) return true
    if (outcome === OUTCOME.formNeeded) {
      return Boolean(await page.open('/pages/activityPages/brand_signUp', { clubId, bannerId }))
    }
    refusal.value = reply
    isRefused.value = true
    return false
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
