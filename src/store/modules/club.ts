import { defineStore } from 'pinia'
import { getUserCreateClubList } from '@/api/ownClubs'
import { listOf } from '@/common/request'
import { reLaunch } from '@/common/util'
import { preparePage } from '@/host'
import { getStorage, setStorage } from '@/platform/storage'

const CLUB_PAGE = '/pages/homePages/club_details'
/** How long the home page waits for the club and the code of its page. What comes later moves nobody. */
const PATIENCE = 3000

export const useClubStore = defineStore('club', {
  state: () => ({
    /** 1 once the start-up redirect is over: until then the tab pages keep their content invisible. */
    isRedirectOver: 0,
    /** He will hardly see the home page. */
    isExpected: Boolean(getStorage('hasOwnClub')),
  }),

  actions: {
    /** Takes somebody who runs a club to its page at start. */
    async redirectClubPage() {
      const id = await Promise.race([findOwnClub(), new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE))])
      if (id) await reLaunch(CLUB_PAGE, { isTabPage: 1, isRedirect: 1, id }).catch(() => {})
      await this.setRedirectClubPageState()
    },

    async setRedirectClubPageState() {
      this.isRedirectOver = 1
    },
  },
})

/** The one that he managed last, of several. */
async function findOwnClub() {
  // Who had one last time waits for the page and the list at once.
  if (getStorage('hasOwnClub')) void preparePage(CLUB_PAGE)
  const clubs = await getUserCreateClubList().catch(() => null)
  const [firstClub] = clubs ? listOf(clubs) : []
  if (clubs) setStorage('hasOwnClub', Boolean(firstClub))
  if (!firstClub || !(await preparePage(CLUB_PAGE))) return undefined
  return getStorage('checkClubId') || firstClub.id
}
