// Draws what an asked path of the asset host stands for. The file extension does not matter.
//
// Paths for seed data (n, id: any text or number; the same path gives the same picture for ever):
//   avatar/7, avatar/man-7, avatar/woman-7, avatar/coach-7    a face
//   cover/badminton-3           a court or field; sports as in data/sports.ts (badminton, basketball, football, ...)
//   cover/photo-3, cover/people-3, cover/certificate          people at play; a certificate
//   venue/badminton-2           a hall or field with its building
//   club/logo-2                 the crest of a club or institution
//   banner/weekend-badminton    a wide scene with room for text on its left
//   video/badminton-3           a still of a video
//   qrcode/<encoded text>       a code that can be scanned
//   staticImg/config/sport_ic_badminton                       a sport's emoji
//   staticImg/static/...        the app's own icons, badges, backgrounds, sounds and documents

import { APP_PICTURES } from './appPictures'
import { face } from './faces'
import { iconAt } from './icons'
import { sceneOf } from './scenes'
import { svg } from './svg'

export interface Picture {
  type: string
  body: string | Uint8Array
}

const picture = (body: string): Picture => ({ type: 'image/svg+xml', body })

export function drawPicture(path: string): Picture {
  const name = decodeURIComponent(path).replace(/\.\w+$/, '')
  if (/^avatars?\//.test(name)) return picture(face(name.split('/')[1]))
  if (/^(covers?|venues?|banners?|videos?|club)\//.test(name)) return picture(sceneOf(name))
  const drawn = APP_PICTURES[name.replace(/^staticImg\/(static\/)?/, '')]
  if (drawn) return picture(drawn())
  return picture(svg(96, 96, iconAt('image', '#999999', 0, 0, 96)))
}
