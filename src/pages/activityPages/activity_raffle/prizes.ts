import type { ActRaffle } from '@/api/raffle'
import type { Id } from '@/common/request'
import { isEmptyNotZero } from '@/libs/tool'

/** How long a prize's name may be. */
const LONGEST_NAME = 15

export const newPrize = (activityId: Id): ActRaffle => ({ activityId, prizeName: '', prizeCount: '' })

/** What keeps the prizes from being saved. */
export function findPrizeFault(prizes: ActRaffle[]) {
  for (const [index, { prizeName, prizeCount }] of prizes.entries()) {
    const place = index + 1
    if (!prizeName) return `请输入奖项${place}名称`
    if ([...prizeName].length > LONGEST_NAME) return `奖项${place}名称不可大于15字`
    if (!isEmptyNotZero(prizeCount)) return `请输入奖项${place}中奖人数`
  }
}

/** How many win something. */
export const countWinners = (prizes: ActRaffle[]) => prizes.reduce((sum, { prizeCount }) => sum + Number(prizeCount), 0)

/** What keeps the prizes from being drawn. */
export function findDrawFault(winners: number, players: number) {
  if (!winners) return '中奖人数不可为0'
  if (!players) return '请选择参与人数'
  if (winners > players) return '中奖人数不可大于参与人数'
}
