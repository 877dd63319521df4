// How often activities were shown.

import { get, type OpenRecord, post } from '@/common/request'

export const updateActStatisticsData = post<unknown, OpenRecord>('/actDataStatistics/exposure')
/**
 * The reply is typed `unknown`, so a caller must narrow it before reading fields.
 */
export const getActDataStatistics = get<unknown, OpenRecord>('/actDataStatistics/query')
