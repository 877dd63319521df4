/*
 * Generates what the main user has published, in three runs: posts, videos and appraisals. One
 * helper derives the common fields from the position in the run, and each run adds its own. Every
 * run starts with its latest entry, so the whole list is not in order of time.
 */
import type { UserIssueQuery } from '@/api/me'
import { asset } from '../assets'
import { pick } from '../pick'
import { DAY, HOUR } from '../time'
import { MAIN_USER } from './users'

/** What a user published: a post, a video or a request for an appraisal. */
export interface Issue {
  userId: number
  type: UserIssueQuery['type']
  articleName: string
  picture?: string
  time: number
  readCount: number
  commentCount: number
  likeCount: number
  /**
   * Set for appraisals alone, the entries of type 2.
   */
  genuine?: number
}

const POSTS = [
  '新手第一次双打，分享几个站位心得',
  '周末黄龙场地实拍，灯光比想象中好',
  '换了 26 磅的线，手感差别真大',
  '晴天社三周年，感谢每一位老朋友！',
]
const VIDEOS = [
  '反手高远球慢动作',
  '混双轮转演示',
  '赛前十分钟热身',
  '匹克球规则一分钟看懂',
  '昨晚的五十拍回合',
  '步法练习第三周',
]
const APPRAISALS = ['二手球拍鉴定', '限量款羽毛球鞋', '签名球衣']
/** Of different proportions. */
const COVERS = ['cover/badminton-1.jpg', 'club/badminton-2.png', 'cover/photo-2.jpg', 'avatar/woman-7.png']

export function createIssues(now: number): Issue[] {
  // The remainders keep the figures varied but the same at each start: index 3 gives 111 % 90 = 21
  // reads, 7 comments and 39 likes, three days and an hour ago.
  const issue = (type: Issue['type'], names: string[], index: number): Issue => ({
    userId: MAIN_USER,
    type,
    articleName: pick(names, index),
    time: now - index * DAY - HOUR,
    readCount: (index * 37) % 90,
    commentCount: (index * 5) % 8,
    likeCount: (index * 13) % 50,
  })
  return [
    ...POSTS.map((_, index): Issue => {
      // Only the second and fourth post get a picture, `photo-1` and `photo-3`; the others show
      // how one without looks.
      const picture = index % 2 ? asset(`cover/photo-${index}.jpg`) : undefined
      return { ...issue(0, POSTS, index), picture }
    }),
    ...Array.from({ length: 24 }, (_, index): Issue => {
      // `index >> 2` grows by one after every four videos: the positions run 0, 3, 6, 9 and then
      // 13, 16, 19, 22, so that rows of four do not all begin with the same cover.
      return { ...issue(1, VIDEOS, index), picture: asset(pick(COVERS, index * 3 + (index >> 2))) }
    }),
    ...APPRAISALS.map((_, index): Issue => ({ ...issue(2, APPRAISALS, index), genuine: pick([2, 1, 0], index) })),
  ]
}
