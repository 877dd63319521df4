import { type CodeEntry, valueToText } from '@/common/enums'

const DAY = 24
/** In seconds. */
const HOUR = 3600
const CHINA_AHEAD = 8

/** How long before the start members may still cancel: hours, in the order of the pickers. */
export const cancelApplyDeadlineEumList: CodeEntry[] = [
  ...Array.from({ length: DAY + 1 }, (_, hours) => ({ value: hours, name: `${hours}小时` })),
  ...[36, 48, 72].map((hours) => ({ value: hours, name: `${hours}小时` })),
  { value: 7 * DAY, name: '一周（7天）' },
  { value: 14 * DAY, name: '两周（14天）' },
  { value: 30 * DAY, name: '一个月（30天）' },
  { value: 60 * DAY, name: '两个月（60天）' },
]

/** "" for a value that is not in the list. It may come as text. */
export function cancelApplyDeadlineValueToText(value: unknown) {
  return valueToText(cancelApplyDeadlineEumList, value) ?? ''
}

/**
 * The last moment for cancelling, "YYYY-MM-DD HH:mm"; "" while the start (in seconds) is not known. Like the hours of the
 * activity it is China's, wherever the phone is.
 */
export function cancelMoment(start: number | undefined, hours: number | null = 0) {
  if (!start) return ''
  const moment = new Date((start + (CHINA_AHEAD - (hours ?? 0)) * HOUR) * 1000)
  return moment.toISOString().slice(0, 16).replace('T', ' ')
}
