/*
 * Lays out an invitation poster as a list of pictures, texts and fills on a board of fixed size.
 * The kind of guest decides only the slogan and the caption; the rest is the same for both.
 */
import type { UserInfo } from '@/api/user'
import { fill, picture, type PosterBoard, text } from '@/libs/poster'

/** Whom a poster invites: friends who bring others, or those who teach. */
export type Guests = 'friends' | 'coaches'

const WORDS = {
  friends: {
    slogan: '和我一起邀请更多人在朗跃入驻【找教练】专区吧！',
    caption: '- 微信扫一扫，成为朗跃推广大使 -',
  },
  coaches: {
    slogan: 'hi！我想邀请你在朗跃入驻【找教练】专区！',
    caption: '- 微信扫一扫，立即入驻朗跃 -',
  },
}

interface Invitation extends Pick<UserInfo, 'avatar' | 'nickName'> {
  guests: Guests
  /** The picture of the code. */
  ewmUrl: string
  /** The asset host. */
  static_url: string
}

/**
 * The positions below are absolute numbers within 750 by 1002, so another size means moving the
 * views as well.
 */
const WIDTH = 750
const HEIGHT = 1002

/** A user's own invitation to the coaches' zone, as a picture. */
export function inviteCodeData({ guests, avatar = '', nickName, ewmUrl, static_url }: Invitation): PosterBoard {
  // Avatar, plate and code each take half their side as last number: 58 of 116, 176 of 352, 170 of
  // 340. The plate starts 6 before the code and is 12 larger, which leaves an even rim of 6.
  const { slogan, caption } = WORDS[guests]
  const line = { width: WIDTH, maxLines: 1, textAlign: 'center' } as const
  const benefit = { color: '#111111', fontSize: 34, fontWeight: 'bold' }
  return {
    width: WIDTH,
    height: HEIGHT,
    background: '#FFFFFF',
    views: [
      picture(`${static_url}coach/code-bg.png`, [0, 0, WIDTH, HEIGHT]),
      picture(avatar, [318, 22, 116, 116], 58),
      text(nickName, 0, 146, { ...line, color: '#111111', fontSize: 30 }),
      text(slogan, 0, 216, { ...line, color: '#3F3F3F', fontSize: 28 }),
      picture(`${static_url}coach/code-icon1.png`, [82, 316, 52, 52]),
      text('百万流量曝光', 142, 318, benefit),
      picture(`${static_url}coach/code-icon2.png`, [404, 316, 52, 52]),
      text('精准用户引流', 464, 318, benefit),
      fill('#ffffff', [198, 494, 352, 352], 176),
      { ...picture(ewmUrl, [204, 500, 340, 340], 170), isNeeded: true },
      text(caption, 0, 880, { ...line, color: '#3F3F3F', fontSize: 30 }),
    ],
  }
}
