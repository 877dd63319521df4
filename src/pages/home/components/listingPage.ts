import { useTemplateRef } from 'vue'
import { getToken } from '@/common/auth'
import { onPullDownRefresh, onShow, usePageWindow } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { chooseSearchPlace } from '@/components/place/chooseLocation'
import type Banner from './banner.vue'
import { useStickyBlock } from '@/libs/stickyBlock'

/** What a page lists, and how that changes. */
interface Listing {
  /** Starts the list, or starts it again when the user comes back. */
  getListafter: () => void
  /** Whether the list is to stand as the user left it, this once. */
  isKept?: () => boolean
  /** Asks for the list with other filters. */
  reload: () => Promise<unknown>
  retrySports: () => unknown
  /** Takes the place that the store keeps now. */
  takePlace: () => unknown
}

/** What the home page and its twin for coaches do alike. Both have a `banner` and a `ceiling`, which stays in sight. */
export function useListingPage(listing: Listing) {
  const pageWindow = usePageWindow()
  const banner = useTemplateRef<InstanceType<typeof Banner>>('banner')
  const block = useStickyBlock(useTemplateRef('ceiling'))

  const chooseUserLoaction = exclusive(async () => {
    if (!(await chooseSearchPlace())) return
    await listing.takePlace()
    banner.value?.putExposure()
  })

  const occasion = () => `${new Date().toDateString()} ${getToken()}`
  /** Tomorrow, or for who has signed in meanwhile, the list is out of date, however he comes back to it. */
  let madeFor = occasion()

  onShow((why) => {
    const isKept = why === 'view' || why === 'app' || listing.isKept?.()
    if (isKept && madeFor === occasion()) return void listing.retrySports()
    madeFor = occasion()
    listing.getListafter()
    banner.value?.putExposure()
  })
  onPullDownRefresh(() => {
    pageWindow.stopPullDownRefresh()
    void listing.retrySports()
    void listing.reload()
  })

  return { ...block, banner, chooseUserLoaction }
}
