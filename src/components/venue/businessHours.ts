import type { BusinessPeriod } from '@/api/me'
import { valueToText } from '@/common/enums'
import { splitList } from '@/libs/tool'

export const DAYS = ['周一', '周二', '周三', '周四', '周五', '周六', '周日'].map((name, index) => ({
  name,
  value: String(index + 1),
}))

/** "周一,周二 09:00 - 22:00" */
export function periodText({ week, startTime, endTime }: BusinessPeriod) {
  const days = splitList(week).map((day) => valueToText(DAYS, day))
  // The two times stay in one line.
  return `${days.join()} ${startTime}\u00A0-\u00A0${endTime}`
}
