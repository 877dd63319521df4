import { ref, shallowRef } from 'vue'
import type { AdItem } from '@/api/ad'
import { type Id, type ListReply, listOf } from '@/common/request'
import { type AdSlot, adJump, sendClickSize, sendExposureSize } from './adModel'
import { usePage } from '@/libs/page'
import { type Failure, useLoad } from '@/host'
import { outcomeOf } from '@/libs/request'

interface BannerOptions {
  /** Asks for the slides, those of another sport than the page's where one is given. */
  load: (sportId?: Id) => Promise<ListReply<AdItem> | null>
  /** What the statistics call the slide; nothing for a banner that they leave out. */
  slotOf: (item: AdItem) => AdSlot | undefined
}

/** The slides of a banner, and what it reports of them. */
export function useBannerSlides({ load, slotOf }: BannerOptions) {
  const page = usePage()
  const list = shallowRef<AdItem[]>([])
  /** The slide on show. */
  const currentIndex = ref(0)
  const failure = shallowRef<Failure>()
  let latestRequest = 0

  async function getNoticeList(sportId?: Id, index?: number) {
    const request = ++latestRequest
    const { reply, failure: reason } = await outcomeOf(load(sportId))
    if (request !== latestRequest) return
    failure.value = reason
    if (!reply) return
    list.value = listOf(reply)
    currentIndex.value = Math.max(0, Math.min(index ?? currentIndex.value, list.value.length - 1))
    putExposure()
  }

  /** Shows another sport's slides, the first one first. */
  const resertIndex = (sportId?: Id) => getNoticeList(sportId, 0)

  function putExposure() {
    const item = list.value[currentIndex.value]
    const where = item && slotOf(item)
    if (where) sendExposureSize(item, where)
  }

  function hangClickNotice(item: AdItem) {
    const where = slotOf(item)
    if (where) sendClickSize(item, where)
    adJump(item, page)
  }

  // Nobody is told of an ad that did not come.
  useLoad({ failure, hasOld: () => false, again: getNoticeList })

  return { list, currentIndex, getNoticeList, resertIndex, putExposure, hangClickNotice }
}
