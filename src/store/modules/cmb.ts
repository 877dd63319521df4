import { defineStore } from 'pinia'
import { type CmbUserInfo, type CmbWalletInfo, getCmbUserInfo } from '@/api/cmb'

/** The partner bank's staff zone. */
export const useCmbStore = defineStore('cmb', {
  state: () => ({
    cmbUserInfo: {} as CmbUserInfo | undefined,
    cmbWalletInfo: {} as CmbWalletInfo | undefined,
    /** Nobody knows it before the first answer. */
    isBind: undefined as boolean | undefined,
  }),

  actions: {
    /** Without an answer what stands stays; null, or a rejection, tells so. */
    async getCmbUserInfo() {
      const reply = await getCmbUserInfo()
      if (!reply) return null
      // Somebody who is not bound may have an empty record.
      this.isBind ||= Object.keys(reply.user ?? {}).length > 0
      this.cmbUserInfo = reply.user
      this.cmbWalletInfo = reply.wallet
      return this.$state
    },
  },
})
