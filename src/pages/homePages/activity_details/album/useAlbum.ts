import { type Ref, computed, nextTick, reactive, ref } from 'vue'
import { getAlbumUrl, initAlbum } from '@/api/activity'
import { ALBUM } from '@/common/enums'
import { valueFrom } from '@/common/request'
import { usePageEntry } from '@/host'
import { exclusive } from '@/libs/exclusive'
import { maskedRequest } from '@/libs/request'
import { copyText } from '@/platform/clipboard'
import type { Activity } from '@/components/activity/activityDetails'

/** Pictures uploaded in the app; albums elsewhere are requested in other ways. */
const UPLOAD = 0

/** Starting the album of a past activity. Its block on the page takes the pictures and shows them. */
export function useAlbum(activity: Activity, moveButtonPop: Ref<boolean>) {
  const page = usePageEntry()
  const albumPop = ref(false)
  const albumStatus = computed(() => activity.details.albumStatus ?? ALBUM.none)

  async function startUpload() {
    const isDone = await maskedRequest(initAlbum({ albumType: UPLOAD, activityId: activity.id }))
    if (!isDone) return
    albumPop.value = false
    activity.setActivityAlbumStatus(ALBUM.waiting)
    await nextTick()
    const block = page.scroller.value?.querySelector('.album-upload')
    block?.scrollIntoView({ behavior: 'smooth', block: 'center' })
  }

  async function copyUploadLink() {
    const link = await maskedRequest(getAlbumUrl({ activityId: activity.id }))
    if (await copyText(valueFrom(link))) albumPop.value = false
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
    open() {
      moveButtonPop.value = false
      albumPop.value = true
    },
    callbackAffirm: exclusive(() => (albumStatus.value === ALBUM.none ? startUpload() : copyUploadLink())),
  })
}

export type Album = ReturnType<typeof useAlbum>
