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
        if (reply.user) this.isBind = true
        this.cmbUserInfo = reply.user
        this.cmbWalletInfo = reply.wallet
      }
      return this.$state
    },
  },
})
