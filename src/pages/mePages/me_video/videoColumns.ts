/**
 * The columns, left and right, with the rows that have come: the shorter one catches up, then both take turns. Rows that
 * stand in a column stay there; those of another list begin anew.
 */
export function dealVideos<Row>(rows: Row[], columns: Row[][], [left = 0, right = 0]: number[]) {
  const isContinued = columns.some((column) => column.includes(rows[0]!))
  const dealt = isContinued ? columns.map((column) => [...column]) : [[], []]
  const difference = left - right
  const shorter = difference > 0 ? 1 : 0
  const gap = Math.abs(difference)
  const catchingUp = gap >= 600 ? 4 : gap < 350 ? 1 : difference > 0 ? 3 : 2
  rows.slice(dealt.flat().length).forEach((row, index) => {
    const isForShorter = index < catchingUp || (index - catchingUp) % 2
    dealt[isForShorter ? shorter : 1 - shorter]!.push(row)
  })
  return dealt
}
