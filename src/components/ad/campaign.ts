import { defineAsyncComponent } from 'vue'
import { forTap } from '@/host'
import { openPartner } from '@/libs/partner'
import { useSheet } from '@/libs/sheet'
import type { CouponResult } from './dd-ad-pop.vue'

/** What the control of a partner's campaign asks of the page that shows its ad. No ad has such a control at present. */
export interface CampaignEvents {
  openDdPop: [result: CouponResult]
  openCoffCouPop: []
}

interface Jump {
  appId: string
  path?: string
  /** 1: in a sheet above the page. */
  halfIf?: number
}

/** What such a control calls, by the names that the partners know. */
export const campaignCalls = (emit: {
  (name: 'openDdPop', result: CouponResult): void
  (name: 'openCoffCouPop'): void
}) => ({
  openDdPop: (result: CouponResult) => emit('openDdPop', result),
  openCoffCouPop: () => emit('openCoffCouPop'),
  openMiniProgramImpMG(event: Jump | { detail: Jump }) {
    const { appId, path, halfIf } = 'detail' in event ? event.detail : event
    return openPartner({ appId, path, isHalfScreen: halfIf === 1, envVersion: 'release' })
  },
})

/** Says whether a ride-hailing coupon reached the user's account. */
export const useCouponResult = () => useSheet(defineAsyncComponent(() => forTap(import('./dd-ad-pop.vue'))))
