/*
 * Turns a stored sport into the entry sent out, with its id under two names and flags as 0 or 1.
 */
import type { SportEntry } from '@/api/common'
import { asset } from '../assets'
import { type Sport, sportPicture } from '../data/sports'

export function sportEntry({ id, sportName, isNew, sharePic }: Sport): SportEntry {
  return {
    id,
    sportId: id,
    sportName,
    emojiPic: sportPicture(id),
    isNew: isNew ? 1 : 0,
    sharePic: sharePic && asset(`staticImg/config/${sharePic}`),
  }
}
