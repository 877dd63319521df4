/*
 * Builds the article records once, when the module loads, from a fixed list of titles; all of them
 * open the same document and differ in its query.
 */
import type { HealthArticle } from '@/api/health'
import { asset } from '../assets'

/**
 * The position sets id and cover: the seventh title gets id 7 and, as six photos repeat, photo 1
 * again.
 */
const TITLES = [
  '运动前怎么热身：十分钟的安排',
  '打完球别急着走，先做拉伸',
  '第一次打羽毛球，球拍怎么选',
  '周末连打两场，中间怎么休息',
  '运动鞋多久换一双',
  '带孩子一起运动，从这些项目开始',
  '冬天户外运动，衣服怎么穿',
  '双打总撞拍？先商量好这几条',
  '久坐一天之后，适合做什么运动',
  '跑步和打球，一周怎么搭配',
  '新手踢足球，先练停球还是射门',
  '飞盘怎么扔得直',
]

/** What the platform's editors write on sport and health. */
export const healthArticles: HealthArticle[] = TITLES.map((newsTitle, index) => ({
  newsTitle,
  detailUrl: `${asset('documents/运动建议.html')}?id=${index + 1}&from=app`,
  fileDoList: [{ fileUrl: asset(`cover/photo-${(index % 6) + 1}.jpg`) }],
}))
