/*
 * Builds the description of a ranking picture, 752 wide, from two lists: the top three go to fixed
 * places on a podium, and the others follow as rows of 134 each. The number of rows alone decides
 * the total height and where the foot starts. Each member turns into several views, which are
 * flattened into one list with the backgrounds ahead of the faces and texts on them.
 */
import type { AttendanceEntry } from '@/api/club'
import { type Box, fill, picture, type PosterBoard, type PosterView, text } from '@/libs/poster'
import { changeByte, spliceTitleByLength } from '@/libs/tool'

interface LongImage {
  /** The asset host. */
  static_url: string
  clubName: string
  clubAvatar: string
  /** The period that counts. */
  time: string
  qrcode: string
  /** Those behind the first three. */
  userList: AttendanceEntry[]
  topThreeList: AttendanceEntry[]
}

const WIDTH = 752
const ROW = 134
const GREEN = '#76C8C9'
const LOOK = { color: '#282828', fontSize: 28 }
/**
 * Side of the square that holds an avatar; half of it as radius makes the avatar round.
 */
const FACE = 92

/** Left and top of what is told of the first, the second and the third. */
const PODIUM = [
  { face: [330, 492], name: [320, 608], count: [346, 756], pill: [384, 550], level: [392, 556] },
  { face: [104, 542], name: [94, 652], count: [120, 792], pill: [154, 598], level: [162, 606] },
  { face: [556, 542], name: [546, 652], count: [572, 792], pill: [608, 598], level: [618, 606] },
] as const

/** The ranking of a club as one tall picture. */
export function canvasData(ranking: LongImage): PosterBoard {
  const { static_url, clubName, clubAvatar, time, qrcode, userList, topThreeList } = ranking
  const part = (name: string, box: Box) => picture(`${static_url}club/${name}.png`, box)
  // Five rows make 670, so the picture is 1798 high and its foot starts at 1566. The podium adds
  // nothing to this, even when it is empty.
  const list = ROW * userList.length
  const foot = 896 + list
  const code: Box = [544.78, foot + 32.78, 152.44, 152.44]
  return {
    width: WIDTH,
    height: 1128 + list,
    background: GREEN,
    views: [
      part('turn-bg', [0, 0, WIDTH, 424]),
      picture(clubAvatar, [30, 30, 100, 100], 50),
      text(clubName, 160, 34, { color: '#ffffff', fontSize: 40 }),
      text(time, 160, 86, { color: '#ffffff', fontSize: 28 }),
      fill(GREEN, [0, 424, WIDTH, 422 + list]),
      part('jthb-bg', [30, 462, 692, 422]),
      ...topThreeList.flatMap((member, place) => onPodium(member, place, static_url)),
      {
        type: 'view',
        css: { left: 30, top: 881, width: 692, height: list, background: '#ffffff', radius: '0 0 16 16' },
      },
      ...userList.flatMap((member, index) => inList(member, index, static_url)),
      ...userList.slice(1).map((_, index) => fill('#eeeeee', [62, 996 + ROW * index, 630, 2])),
      part('foot-hb', [0, foot, 750, 232]),
      part('bubble', [76, foot + 56, 438, 83]),
      fill('#ffffff', code, 76.22),
      { ...picture(qrcode, code, 76.22), isNeeded: true },
    ],
  }
}

const levelPicture = (level: number, static_url: string, box: Box) =>
  picture(`${static_url}club-page/level${level}.png`, box)

function onPodium(member: AttendanceEntry, place: number, static_url: string): PosterView[] {
  // PODIUM has three places, so a fourth entry draws nothing instead of failing.
  const at = PODIUM[place]
  if (!at) return []
  const { words, shift } = podiumName(member.originalNickName)
  const { discountLevel } = member
  return [
    picture(member.avatar, [...at.face, FACE, FACE], FACE / 2),
    text(words, at.name[0] + shift, at.name[1], LOOK),
    text(`${member.actCount}次`, at.count[0], at.count[1], LOOK),
    ...(discountLevel
      ? [fill('#ffffff', [...at.pill, 98, 36], 18), levelPicture(discountLevel, static_url, [...at.level, 80, 28])]
      : []),
  ]
}

/** A long name is cut; a short one moves to the middle. */
export function podiumName(name = '') {
  // By the measure of changeByte, 晴天羽毛球 stays within 10 and is kept whole, while Kevin羽毛球 exceeds
  // it and becomes Kevin羽....
  const words = changeByte(name) > 10 ? `${spliceTitleByLength(name, 10)}...` : name
  // Each character short of five moves the name 10 to the right: 糖糖 moves by 30. The dots of a cut
  // name count too, and Array.from counts an emoji such as 🏸 once, where length would count two.
  return { words, shift: 10 * Math.max(0, 5 - Array.from(words).length) }
}

const NAME = 246
const COUNT = 632
const GAP = 14

function inList(member: AttendanceEntry, index: number, static_url: string): PosterView[] {
  const { originalNickName: name, discountLevel, avatar, actCount } = member
  // The first row has its text at 916, the next at 1050. The avatar starts 32 higher and ends at
  // 976, which leaves room for the dividing line at 996.
  const top = 916 + ROW * index
  // With its level a name of ten characters just fits before the count.
  const width = discountLevel ? 280 : COUNT - NAME - GAP
  // The end of the name is estimated at 14 per unit of changeByte, because the level picture has
  // to follow it. A measure of 4 ends at 302 and puts the picture at 316. From 20 on the width of
  // 280 caps it: the picture starts at 540 and ends at 620, before the count at 632.
  const end = NAME + Math.min(14 * changeByte(name), width)
  return [
    picture(avatar, [130, top - 32, FACE, FACE], FACE / 2),
    text(member.index, 66, top - 4, LOOK),
    text(name, NAME, top, { ...LOOK, width, maxLines: 1 }),
    text(`${actCount}次`, COUNT, top, LOOK),
    ...(discountLevel ? [levelPicture(discountLevel, static_url, [end + GAP, top, 80, 27.7])] : []),
  ]
}
