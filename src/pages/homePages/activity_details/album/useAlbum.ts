/*
 * Opens a popup for the album and, once confirmed, either starts an album or copies the upload
 * link, depending on the status in the activity's details. Starting sends the request, closes the
 * popup, puts the new status into the details and scrolls to the block that this status brings up
 * for managers.
 */
import { computed, nextTick, reactive, ref } from 'vue'
import { activity_details, getAlbumUrl, initAlbum } from '@/api/activity'
import { ALBUM, ALBUM_KIND, type Code } from '@/common/enums'
import { type Id } from '@/common/request'
import { usePageEntry } from '@/host'
import { useChange } from '@/libs/change'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { copyText } from '@/platform/clipboard'
import type { Activity } from '@/components/activity/activityDetails'

/** Whether an album has come so far. */
export async function isAlbumAt(activityId: Id, status: Code<typeof ALBUM>) {
  const now = await activity_details({ activityId })
  // Only an exact match counts: an album already uploaded is not at waiting. Without a reply the
  // result is falsy.
  return now && now.albumStatus === status
}

/** Starting the album of a past activity. Its block on the page takes the pictures and shows them. */
export function useAlbum(activity: Activity) {
  const page = usePage()
  const { scroller } = usePageEntry()
  const albumPop = ref(false)
  // Details without a status count as none, so confirming starts an album.
  const albumStatus = computed(() => activity.details.albumStatus ?? ALBUM.none)

  const start = useChange({
    send: () => initAlbum({ albumType: ALBUM_KIND.uploaded, activityId: activity.id }),
    isDone: () => isAlbumAt(activity.id, ALBUM.waiting),
    onRefused: activity.getactivity,
  })

  async function startUpload() {
    // When the start does not succeed, the popup stays open and the status is left alone.
    if (!(await start())) return
    albumPop.value = false
    activity.show({ albumStatus: ALBUM.waiting })
    // The status just set makes showAlbumActivityCom true for a manager, but Vue renders the
    // change only by the next tick; a query before that could miss the block.
    await nextTick()
    const block = scroller.value?.querySelector('.album-upload')
    block?.scrollIntoView({ behavior: 'smooth', block: 'center' })
  }

  async function copyUploadLink() {
    // Not awaited: copyText takes the promise itself and is called before the link has arrived, as
    // browsers may refuse clipboard access too long after a tap.
    const link = page.wait(getAlbumUrl({ activityId: activity.id }))
    if (await copyText(link)) albumPop.value = false
  }

  return reactive({
    albumPop,
    isOutside: computed(() => albumStatus.value === ALBUM.requestedOutside),
    showAlbumActivityCom: computed(
      () =>
        albumStatus.value === ALBUM.uploaded ||
        albumStatus.value === ALBUM.outside ||
        (albumStatus.value === ALBUM.waiting && activity.isCanManageAct),
    ),
    open: () => (albumPop.value = true),
    callbackAffirm: exclusive(() => (albumStatus.value === ALBUM.none ? startUpload() : copyUploadLink())),
  })
}

export type Album = ReturnType<typeof useAlbum>
