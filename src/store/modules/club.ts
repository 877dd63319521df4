import { defineStore } from 'pinia'
import { getUserCreateClubList } from '@/api/club'
import { listOf } from '@/common/request'
import { reLaunch } from '@/common/util'
import { getStorage } from '@/platform/storage'

export const useClubStore = defineStore('club', {
  state: () => ({
    /** 1 once the start-up redirect is over: until then the tab pages keep their content invisible. */
    isRedirectOver: 0,
  }),

  actions: {
    /** Takes somebody who runs a club to its page at start. */
    async redirectClubPage() {
      await openOwnClub().catch(() => {})
      await this.setRedirectClubPageState()
    },

    async setRedirectClubPageState() {
      this.isRedirectOver = 1
    },
  },
})

const CLUB_PAGE = '/pages/homePages/club_details'

async function openOwnClub() {
  const [firstClub] = listOf(await getUserCreateClubList())
  if (!firstClub) return
  const id = getStorage('checkClubId') || firstClub.id
  void reLaunch(CLUB_PAGE, { isTabPage: 1, isRedirect: 1, id })
}
