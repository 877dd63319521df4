import dayjs from 'dayjs'

/** Days that the monthly insurance holds, and so many days can be chosen for its start. */
export const MONTH = 30

const DAY = 'YYYY-MM-DD'
/** Clubs with more sign-ups than that need the larger insurance. */
const SMALL = 1500

/** From tomorrow on. */
export const startDates = () =>
  Array.from({ length: MONTH }, (_, index) =>
    dayjs()
      .add(index + 1, 'day')
      .format(DAY),
  )

export const endOf = (start: string) => dayjs(start).add(MONTH, 'day').format(DAY)

/** For how many people the partner insures. What is not known counts as small; an answer without a number does not. */
export function headCount(members?: { actMemberCount?: number }) {
  return !members || Number(members.actMemberCount) <= SMALL ? 30 : 50
}
