/*
 * Expands short seed rows into complete goods when the module loads, with pictures, a count of
 * comments and one sample comment. All of it follows from a row's position, so moving a row
 * changes its id, its pictures and its comments.
 */
import type { MallItemDetail } from '@/api/mall'
import { asset } from '../assets'
import { pick } from '../pick'

type Seed = [name: string, sport: string, price: number]

/**
 * The sport is part of the picture's file name, not a label to show.
 */
const SEEDS: Seed[] = [
  ['全碳素羽毛球拍 4U 轻量进攻型', 'badminton', 399],
  ['鹅毛训练羽毛球 12 只装', 'badminton', 89.9],
  ['羽毛球拍对拍 送球包和手胶', 'badminton', 329],
  ['儿童羽毛球拍 轻巧短柄', 'badminton', 69.9],
  ['室外耐磨篮球 7 号', 'basketball', 129],
  ['比赛用足球 5 号 热贴合', 'football', 159],
  ['碳素网球拍 初学者套装', 'tennis', 469],
  ['三星乒乓球 40+ 六只装', 'pingpong', 45],
  ['成品乒乓球拍 双面反胶', 'pingpong', 198],
  ['匹克球拍 碳纤维面板', 'pickleball', 288],
  ['竞技飞盘 175 克', 'frisbee', 69],
  ['软式排球 5 号 学生训练', 'volleyball', 79],
]

const WORDS = ['手感很好，拿到当天就去球馆试了两个小时。', '发货很快，做工扎实。', '性价比高，适合刚入门的朋友。']

/** The goods of the mall: the same for each of its classes. */
export const MALL_ITEMS: MallItemDetail[] = SEEDS.map(([commodityName, sport, price], index) => {
  const id = index + 1
  // The fifth item, a basketball, needs `basketball-4` to `basketball-6`; a picture must exist for
  // each such number.
  const detailsPictures = [0, 1, 2].map((turn) => asset(`goods/${sport}-${index + turn}.jpg`))
  // Every fourth item has no comments, and the 0 also leaves out the sample below. The others
  // count 12, 19, 26, then 40.
  const commendCount = index % 4 === 3 ? 0 : 12 + index * 7
  return {
    id,
    commodityName,
    price,
    coverPicture: detailsPictures[0]!,
    detailsPictures,
    coverPictureCount: detailsPictures.length,
    commendCount,
    commodityCommend: commendCount
      ? {
          avatar: asset(`avatar/woman-${100 + id}.png`),
          nickName: pick(['小雨', '桃子', '阿杰'], index),
          timeStr: '3天前',
          score: index % 2 ? 4.2 : 4.5,
          content: pick(WORDS, index),
          likeCount: 3 + index,
        }
      : undefined,
  }
})
