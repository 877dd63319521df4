import { defineStore } from 'pinia'
import { type CmbUserInfo, type CmbWalletInfo, getCmbUserInfo } from '@/api/cmb'

/** The partner bank's staff zone. */
export const useCmbStore = defineStore('cmb', {
  state: () => ({
    cmbUserInfo: {} as CmbUserInfo | undefined,
    cmbWalletInfo: {} as CmbWalletInfo | undefined,
    isBind: false,
  }),

  actions: {
    async getCmbUserInfo() {
      const reply = await getCmbUserInfo().catch(() => null)
      if (reply) {
        // Somebody who is not bound may have an empty record.
        if (Object.keys(reply.user ?? {}).length) this.isBind = true
        this.cmbUserInfo = reply.user
        this.cmbWalletInfo = reply.wallet
      }
      return this.$state
    },
  },
})
