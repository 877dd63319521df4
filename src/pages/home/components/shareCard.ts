import type { SportEntry } from '@/api/common'
import config from '@/common/config'
import { type Id, isSame } from '@/common/request'

/** The share card of a list: with the picture of the chosen sport, where it has one. */
export function sportShareCard(sports: SportEntry[], sportId: Id) {
  const sport = sports.find(({ id }) => isSame(id, sportId))
  return { title: '体育活动 尽在朗跃', imageUrl: sport?.sharePic || `${config.staticUrl}home/share-fined.png` }
}
