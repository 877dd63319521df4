import { defineStore } from 'pinia'

/** The switch of the loading overlay `ly-loading`. */
export const useLoadingStore = defineStore('loading', {
  state: () => ({ isLoading: false }),

  actions: {
    showLoading() {
      this.isLoading = true
    },

    hideLoading() {
      this.isLoading = false
    },
  },
})
