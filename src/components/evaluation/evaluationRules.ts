import dayjs from 'dayjs'

/** For the scores 1 to 5. */
export const RECOMMENDATIONS = ['糟糕', '较差', '一般', '可以', '推荐']
/** Below what waits for an evaluation. */
export const WAITING_END = '· 分享真实感受，共建真实环境 ·'
const FRESH_MINUTES = 3

export const getRecommendation = (score?: number) => RECOMMENDATIONS[(score ?? 0) - 1] ?? '无效的评分'

export const formatScore = (score = 0) => score.toFixed(1)

/** When something was published: "刚刚发布", the time of day for today, else the date. */
export function formatTime(time?: string) {
  const moment = dayjs(time || null)
  if (!moment.isValid()) return ''
  if (dayjs().diff(moment, 'minute') <= FRESH_MINUTES) return '刚刚发布'
  return moment.format(moment.isSame(dayjs(), 'day') ? 'HH:mm发布' : 'YYYY年MM月DD日发布')
}
