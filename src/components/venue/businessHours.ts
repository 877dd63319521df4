/*
 * Numbers the weekdays from `1` for Monday and turns a stored list of such numbers into their
 * names.
 */
import type { BusinessPeriod } from '@/api/me'
import { valueToText } from '@/common/enums'
import { splitList } from '@/libs/tool'

export const DAYS = ['周一', '周二', '周三', '周四', '周五', '周六', '周日'].map((name, index) => ({
  name,
  value: String(index + 1),
}))

/** "周一,周二" */
export const daysText = ({ week }: Pick<BusinessPeriod, 'week'>) =>
  splitList(week)
    .map((day) => valueToText(DAYS, day))
    .join()
