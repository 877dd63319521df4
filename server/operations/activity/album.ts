/*
 * Takes an activity's album from its creation by a manager to the pictures that everybody can see.
 * The status allows each step once and only in order.
 */
import type { albumByAid } from '@/api/activity'
import { ALBUM, ALBUM_KIND } from '@/common/enums'
import { activityOf, managedActivityOf } from '../../access'
import { fail, type Operations, type ReplyOf } from '../../call'

/** The pictures of past activities. */
export function registerAlbum({ open, signedIn }: Operations) {
  signedIn('POST /vorti/activityAlbum/initAlbum', (call): void => {
    const { album } = managedActivityOf(call)
    if (album.status !== ALBUM.none) fail('影集已创建')
    // A missing or zero albumType means uploaded pictures. The next line tests the kind itself, so
    // the outside kind has to be non-zero and the uploaded one zero.
    album.type = call.query.number('albumType') ? ALBUM_KIND.outside : ALBUM_KIND.uploaded
    album.status = album.type ? ALBUM.requestedOutside : ALBUM.waiting
  })

  signedIn('POST /vorti/activityAlbum/uploadAlbum', (call): void => {
    const { album } = managedActivityOf(call)
    if (album.status !== ALBUM.waiting) fail('影集已上传')
    album.pictures = call.query.texts('albumImg')
    // Leaves the waiting state, so a second upload is refused.
    album.status = ALBUM.uploaded
  })

  signedIn(
    'GET /vorti/activityAlbum/getAlbumUrl',
    (call): string => `https://album.example/upload/${managedActivityOf(call).activityId}?key=${call.now.toString(36)}`,
  )

  open('GET /vorti/activityAlbum/albumByAid', (call): ReplyOf<typeof albumByAid> => {
    const { pictures, link } = activityOf(call).album
    return { albumImg: pictures.join(','), albumLink: link }
  })
}
