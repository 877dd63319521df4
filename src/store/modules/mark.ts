import { defineStore } from 'pinia'

export const useMarkStore = defineStore('mark', {
  state: () => ({
    /** The user came in by scanning a club's code. */
    isScanFreeClubenter: false,
  }),

  actions: {
    async setIsScanFreeClubenter(flag: boolean) {
      this.isScanFreeClubenter = flag
    },
  },
})
