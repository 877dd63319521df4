import { albumByAid } from '@/api/activity'
import type { Id } from '@/common/request'
import { useRecord } from '@/libs/record'
import { splitList } from '@/libs/tool'

/** The pictures that the organiser uploaded after an activity. */
export const useAlbumPictures = (activityId: Id) =>
  useRecord(async () => {
    const album = await albumByAid({ activityId })
    return album && splitList(album.albumImg)
  })
