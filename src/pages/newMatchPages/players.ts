import type { GamePlayer } from './service'

/** 3号张三: the number of his position, and his name. */
export function formatMemberName(player: GamePlayer) {
  const number = player.signupOrderNo ?? player.orderNo
  const name = player.realName || player.name || player.displayName || player.userName || '未知'
  return number === undefined ? name : `${number}号${name}`
}
