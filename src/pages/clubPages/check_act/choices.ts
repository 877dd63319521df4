/*
 * Offers the ways to pick several calendar activities at once, and turns the chosen one into the
 * ids of the activities it covers.
 */
import type { CalendarActivity } from '@/api/activity'
import type { CodeEntry } from '@/common/enums'
import type { Id } from '@/common/request'

const ALL = 0

/** What picks several activities at once. */
export const optionList: CodeEntry[] = [
  { name: '全选', value: ALL },
  { name: '最近3个', value: 1 },
  { name: '最近5个', value: 2 },
  { name: '近2天', value: 3 },
  { name: '近3天', value: 4 },
]

/**
 * Activities without a `selectFlag` are picked by ALL only.
 */
export const pickedBy = (choice: number, activities: CalendarActivity[]): Id[] =>
  activities.filter(({ selectFlag }) => choice === ALL || selectFlag?.includes(choice)).map(({ id }) => id)
