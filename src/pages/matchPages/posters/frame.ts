/*
 * Builds the pieces that the match posters share, as lists of views with absolute places. `header`
 * stands at fixed places at the top, while `footer` and `player` are told where to begin, so a
 * poster has to add up the heights of its own parts.
 */
import type { MatchHeader, MatchMember } from '@/api/match'
import config from '@/common/config'
import { levelText } from '@/components/match/names'
import { type Box, type PosterView, fill, picture, text } from '@/libs/poster'
import { YELLOW } from '../colours'

// What the posters of a match have in common. Lengths are those of a picture 750 wide.

export const WIDTH = 750
/**
 * Posters add this to their height. The lowest piece of the footer ends at 26 + 190 = 216, so 14
 * remain below it.
 */
export const FOOTER = 230
/** Room for six characters. */
const NAME = 166

export const asset = (path: string) => `${config.staticUrl}match/${path}.png`

/**
 * The drawing has to be encoded: a bare # in its colours would end the data address and begin a
 * fragment.
 */
const NO_FACE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 24 24" fill="#fff"><path fill="#e8e8e8" d="M0 0h24v24H0z"/><circle cx="12" cy="9.5" r="4"/><path d="M4 22a8 7 0 0 1 16 0z"/></svg>',
)}`

/** Faces may have relative addresses. Who has none gets the figure that stands for him on the pages. */
export const faceUrl = (avatar?: string) => {
  if (!avatar) return NO_FACE
  // 'a.png' gets the upload address in front, while a full address is used as it is.
  return avatar.includes('http') ? avatar : config.uploadUrl + avatar
}

export type PosterHeader = Pick<MatchHeader, 'avatar' | 'actTitle' | 'publisherName' | 'address' | 'time'>

/**
 * The background reaches down to 1050, below the point where the posters begin their own parts, so
 * these views must come first in the list.
 */
export function header({ avatar, actTitle, publisherName, address, time }: PosterHeader): PosterView[] {
  const centred = { width: WIDTH - 60, textAlign: 'center', maxLines: 1 } as const
  const fact = { color: '#333333', fontSize: 28, width: 430, maxLines: 1 }
  return [
    picture(asset('detail-bg'), [0, 0, WIDTH, 1050]),
    picture(asset('avatar-bg'), [214, 5, 262, 268]),
    picture(faceUrl(avatar), [286, 90, 180, 180], 90),
    text(actTitle, 30, 302, { ...centred, color: '#202020', fontSize: 44, fontWeight: '700' }),
    text(publisherName, 30, 366, { ...centred, color: '#333333', fontSize: 30 }),
    picture(asset('share-tranbg'), [5, 340, 740, 346]),
    picture(asset('address-icon'), [176, 466, 28, 28]),
    text(address, 216, 462, fact),
    picture(asset('time-icon'), [176, 524, 21.4, 21.4]),
    text(time, 216, 520, fact),
  ]
}

/** With the code that opens the page. */
export function footer(top: number, qrcode: string): PosterView[] {
  // The radius of 74 is half of the side, which makes the code and the white ground under it
  // round.
  const code: Box = [546, top + 46, 153.36, 147.46]
  return [
    fill(YELLOW, [0, top, WIDTH, FOOTER]),
    picture(asset('daigo'), [30, top + 64, 438, 84]),
    picture(asset('share-code-bg'), [526, top + 26, 190, 190]),
    fill('#ffffff', [546, top + 44, 153.36, 147.46], 74),
    { ...picture(qrcode, code, 74), isNeeded: true },
  ]
}

/** One of the players who stand four in a row. */
export function player({ avatar, nickName, sportLevel, sex }: MatchMember, left: number, top: number): PosterView[] {
  // The words start 6 left of `left` and are 166 wide, so their middle is at left + 77, just below
  // that of the face at left + 76.
  const words = { color: '#FFFFFF', fontSize: 26, fontWeight: '700', textAlign: 'center', width: NAME } as const
  return [
    picture(faceUrl(avatar), [left + 26, top, 100, 100], 50),
    text(nickName, left - 6, top + 116, { ...words, maxLines: 1 }),
    text(levelText(sportLevel), left - 6, top + 154, words),
    fill('#ffffff', [left + 92, top + 60, 40, 40], 20),
    picture(`${config.staticUrl}active_detail/${sex ? 'boy' : 'girl'}.png`, [left + 102, top + 70, 26, 26]),
  ]
}
