import { createAvatar } from '@dicebear/core'
import * as notionists from '@dicebear/notionists'
import { pick } from '../pick'
import { group, hash, round } from './svg'

type Hair = NonNullable<notionists.Options['hair']>

const GROUNDS = ['ffd6e0', 'e2dcfc', 'ffe6c4', 'cfe6fd', 'd1f6ee']
const CLOTHES = ['#ff9db3', '#b3a4f7', '#ffc466', '#84bff9', '#6fdcc6']
/** Where the clothes begin in a drawing. White ones would run into the page below them. */
const CLOTHES_AT = /(translate\(178 1057\)"><path d="[^"]*" fill=")#fff/

const variants = (numbers: string) => numbers.split(' ').map((number) => `variant${number}`)
/** Friendly looks only. */
const MOOD = {
  lips: variants('03 14 17 22 23 25 30'),
  eyes: variants('03 04 05'),
  brows: variants('01 04 05 07 08 12'),
  glasses: variants('03 08 11'),
  glassesProbability: 22,
  gestureProbability: 0,
} as notionists.Options
const HAIR = {
  woman: variants('02 08 10 11 20 23 28 29 30 36 37 39 41 43 45 46 47 48 57 58 59'),
  man: [
    ...variants(
      '01 03 05 06 07 09 12 13 15 16 17 18 19 21 22 24 25 26 27 31 32 33 34 35 38 40 44 49 50 52 54 55 56 60',
    ),
    'hat',
  ],
} as Record<string, Hair>

/** "woman-7" and "man-7" look the part; any other name may be either. */
function draw(name: string, backgroundColor: string[]) {
  const [kind = ''] = name.split('-')
  const hair = HAIR[kind] ?? pick([HAIR.woman, HAIR.man], hash(name))
  const beardProbability = hair === HAIR.man ? 12 : 0
  return createAvatar(notionists, {
    ...MOOD,
    seed: name,
    size: 240,
    backgroundColor,
    hair,
    beardProbability,
    scale: 112,
    translateY: 5,
  })
    .toString()
    .replace(/<metadata.*?<\/metadata>/s, '')
    .replace(CLOTHES_AT, `$1${pick(CLOTHES, hash(`${name} clothes`))}`)
}

export const face = (name: string) => draw(name, [pick(GROUNDS, hash(`${name} ground`))])

/** A person from the waist up, without a ground; x is the middle, y the lower edge. */
export function bust(name: string, x: number, y: number, size: number) {
  const [, body = ''] = /<svg[^>]*>(.*)<\/svg>/s.exec(draw(name, [])) ?? []
  return group(`translate(${round(x - size / 2)} ${round(y - size)}) scale(${size / 1744})`, body)
}
