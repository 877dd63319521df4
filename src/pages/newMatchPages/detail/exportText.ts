/*
 * Writes an event as plain text made of blocks: title, facts, three lists of players and the
 * remark. A block without lines vanishes together with its heading.
 */
import type { MatchEvent, MatchPlayer, MatchPlayerLists } from '../service'
import { dayParts, hoursText } from '../service/texts'

/** The players of an event as a text for a chat. */
export function exportText(event: MatchEvent, { signup, candidate, withdrawn }: MatchPlayerLists) {
  const day = dayParts(event.eventDate, '星期')
  const hours = hoursText(event, ' - ')
  const facts = [
    day && `日期：${day.date}（${day.weekday}）`,
    hours && `时间：${hours}`,
    event.venueAddress && `地点：${event.venueAddress}`,
    event.venueNo && `场地号：${event.venueNo}`,
  ].filter(Boolean)
  const blocks = [
    [event.title || '赛事'],
    facts,
    listed('已报名：', signup),
    listed('候补：', candidate),
    listed('退赛：', withdrawn),
    event.remark ? ['温馨提示：', event.remark] : [],
  ]
  // Each block ends with a newline and the join adds another, which makes one blank line between
  // blocks and none after the last.
  return blocks.flatMap((lines) => (lines.length ? [`${lines.join('\n')}\n`] : [])).join('\n')
}

const listed = (title: string, players: MatchPlayer[]) =>
  players.length
    ? [
        title,
        ...players.map(({ name, withdrawReason }, index) => {
          const reason = withdrawReason && `（${withdrawReason}）`
          // Numbers count from 1 within each list and are not the players' positions.
          return `${index + 1}、${name}${reason}`
        }),
      ]
    : []
