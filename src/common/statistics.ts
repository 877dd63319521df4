import { log } from './log'

/** Activity lists call this after each page of activities; `source` 1 is the home feed. */
export function activityUpdateStatisticsData(activityIds: (number | string)[], source?: 1) {
  log.info('更新数据', { activityIds, source })
}
