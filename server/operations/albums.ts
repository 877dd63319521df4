/*
 * Takes an activity's album through its states: from NONE to WAITING or REQUESTED_OUTSIDE when it
 * is created, and from WAITING to UPLOADED when the pictures arrive. Each change checks the status
 * first, so no step can be repeated.
 */
import { fail, type Operations } from '../call'
import { activityOf, managedActivityOf } from './activity'

const NONE = 0
const WAITING = 1
const UPLOADED = 2
const REQUESTED_OUTSIDE = 3

/** The pictures of past activities. */
export function registerAlbums({ open, signedIn }: Operations) {
  signedIn('POST /vorti/activityAlbum/initAlbum', (call) => {
    const { album } = managedActivityOf(call)
    if (album.status !== NONE) fail('影集已创建')
    album.type = call.query.number('albumType') ?? 0
    // Type 0, also the default, waits for an upload; other types never reach WAITING, so
    // uploadAlbum refuses them.
    album.status = album.type ? REQUESTED_OUTSIDE : WAITING
  })

  signedIn('POST /vorti/activityAlbum/uploadAlbum', (call) => {
    const { album } = managedActivityOf(call)
    if (album.status !== WAITING) fail('影集已上传')
    album.pictures = call.query.texts('albumImg')
    album.status = UPLOADED
  })

  signedIn(
    'GET /vorti/activityAlbum/getAlbumUrl',
    (call) => `https://album.example/upload/${managedActivityOf(call).activityId}?key=${call.now.toString(36)}`,
  )

  open('GET /vorti/activityAlbum/albumByAid', (call) => {
    const { pictures, link } = activityOf(call).album
    return { albumImg: pictures.join(','), albumLink: link }
  })
}
