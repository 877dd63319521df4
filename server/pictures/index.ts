// Draws what an asked path of the asset host stands for. Paths end in any extension; the same path always
// gives the same picture. For seed data (<sport> as in data/sports.ts, <n> any number):
//
//   avatar/man-7, avatar/woman-7                a face; avatar/7 may be either
//   cover/<sport>-<n>                           a court, field or landscape; colours and view change with n
//   cover/photo-<n>, cover/certificate          players who pose for the album; a certificate
//   coach/<sport>-<n>                           somebody with what the sport is played with
//   venue/<sport>-<n>                           a hall or an outdoor field
//   club/<sport>-<n>                            a club's crest
//   goods/<sport>-<n>                           what the sport is played with, to buy
//   banner/<sport>-<n>/<title>/<second line>    a wide scene with words on it; both texts may be left out
//   article/<sport>-<n>/<title>/<line>/<point>/<point>...      a long picture to read
//   qrcode/<text>                               a code that can be scanned
//   pagecode/<address>                          the round code of a page of the mini program
//   staticImg/config/sport_ic_<sport>           a sport's emoji; every other name of a theme record works too
//   staticImg/static/...                        what the app itself asks for: icons, badges, sounds ...

import { APP_PICTURES } from './appPictures'
import { article } from './articles'
import { banner, crest } from './banners'
import { pageCode, qrCode } from './codes'
import { documentPage } from './documents'
import { face } from './faces'
import { titleFont } from './fonts'
import { goods } from './goods'
import { mark } from './kit'
import { certificate } from './papers'
import { pdfPage } from './pdf'
import { portrait } from './people'
import { cover } from './scenes'
import { sound } from './sounds'
import { hash } from './svg'
import { themePicture } from './theme'
import { venue } from './venues'

export interface Picture {
  type: string
  body: string | Uint8Array
}

/** "badminton-3" is the sport and what varies its picture. */
function parts(name: string): [sport: string, seed: number] {
  const [, sport = name, number] = /^(.*?)-?(\d*)$/.exec(name) ?? []
  return [sport, number ? Number(number) : hash(name)]
}

type Draw = (name: string, ...words: string[]) => string

const SCENES: Record<string, Draw> = {
  avatar: face,
  cover: (name) => (name === 'certificate' ? certificate() : cover(...parts(name))),
  coach: (name) => portrait(...parts(name)),
  venue: (name) => venue(...parts(name)),
  club: (name) => crest(...parts(name)),
  good: (name) => goods(...parts(name)),
  banner: (name, title, line) => banner(...parts(name), title, line),
  article: (name, title = '', line = '', ...points) => article({ title, line, points, sport: parts(name)[0] }),
  qrcode: (...words) => qrCode(words.join('/')),
  pagecode: (...words) => pageCode(words.join('/')),
}

function draw(path: string) {
  const name = path.replace(/\.[a-z\d]{2,5}$/i, '')
  const [folder = '', ...words] = name.split('/')
  const scene = SCENES[folder.replace(/s$/, '')]
  if (scene && words[0]) return scene(words[0], ...words.slice(1))
  const asked = name.replace(/^staticImg\/(static\/|config\/)?/, '')
  return APP_PICTURES[asked]?.() ?? themePicture(asked) ?? mark('image', '#b5b5b5')()
}

function answer(path: string): Picture {
  const [, name = '', extension = ''] = /([^/]*?)(?:\.(\w+))?$/.exec(path) ?? []
  if (extension === 'mp3' || extension === 'wav') return { type: 'audio/wav', body: sound(name) }
  if (/^(ttf|otf|woff2?)$/.test(extension)) return { type: 'font/woff2', body: titleFont(name) }
  if (extension === 'html' || extension === 'docx')
    return { type: 'text/html; charset=utf-8', body: documentPage(name) }
  if (extension === 'pdf') return { type: 'application/pdf', body: pdfPage(name) }
  return { type: 'image/svg+xml', body: draw(path) }
}

const KEPT = 400
const drawn = new Map<string, Picture>()

export function drawPicture(path: string): Picture {
  const known = drawn.get(path)
  if (known) return known
  if (drawn.size >= KEPT) drawn.clear()
  const picture = answer(decoded(path))
  drawn.set(path, picture)
  return picture
}

function decoded(path: string) {
  try {
    return decodeURIComponent(path)
  } catch {
    return path
  }
}
