// The health dashboard with its articles, and the heart check from a video of the face.

import type { PayOrderParams } from '@/common/pay'
import {
  get,
  type Id,
  isYes,
  type ListReply,
  type OpenRecord,
  type PageResult,
  type Paging,
  postQuery,
  requestData,
  type ValueReply,
} from '@/common/request'
import { postFile } from './upload'

export interface HealthFigures {
  totalDays?: number
  /** Minutes. */
  totalSportTime?: number
  todaySportTime?: number
  /** Calories. */
  totalExpend?: number
  weight?: number
  height?: number
  bmi?: number
}

/** The user's sport time among that of others. */
export interface SportRanking {
  defeatPercent?: number
  /** `percent` is a fraction of the longest bar. */
  sportDatas?: { minute: number; percent: number }[]
  /** The user's own bar. */
  loginUserIndex?: number
}

export interface HealthDay {
  week: string
  day: number | string
  date: string
}

export interface HealthActivity {
  id: Id
  activityTitle: string
  activityAddress: string
  startTime: string
  endTime: string
  levelLower?: number
  levelUpper?: number
}

export interface HealthArticle {
  newsTitle: string
  detailUrl: string
  fileDoList?: { fileUrl: string }[]
}

export interface HealthCheckRecord {
  id: Id
  userId: Id
  createTime: string
  /** JSON text: its `data` holds `hr`, `rmssd` and `sdnn`. */
  resultData: string
}

/** 1 is the heart check. */
type CheckType = { type: 1 }

export const getCalendar = get<ListReply<HealthDay>>('/health/getCalendar')
/** What the user does on a day of the calendar. */
export const activityList = get<ListReply<HealthActivity>, { date: string }>('/health/activityList')
export const healthData = get<HealthFigures, { sportId: Id }>('/health/healthData')
export const sportDate = get<SportRanking>('/health/sportDate')
export const activityShare = get<unknown, OpenRecord>('/health/activityShare')

export const news_list = get<PageResult<HealthArticle>, Paging & { label: number }>('/news/list')
export const news_detail = get<unknown, OpenRecord>('/news/detail')

/** How many free checks the campaign has left. */
export const getFreeNum = get<ValueReply<number>, CheckType>('/facePhys/getFreeNum')
/** Whether the user's next check is free. */
export const getUseFree = async (record: CheckType) =>
  isYes(await requestData<ValueReply<boolean>>('/facePhys/getUseFree', record))
/** Answers the check itself when nothing is left to pay. */
export const createCheckOrder = postQuery<{ id: Id } | PayOrderParams, CheckType & { amount: number; payType: number }>(
  '/facePhys/createCheckOrder',
)
/** The check that was ordered and has no result yet, if any. */
export const getLastCheckRecord = get<{ id?: Id }>('/facePhys/getLastCheckRecord')
/** A video of a minute is large, and is measured before the answer comes. */
const MEASURING_TIME = 10 * 60_000

/**
 * Has a check measured from a video of the face. "refused": this check is over, null: the same video may be sent again.
 * In both cases the user has been told why.
 */
export async function startCheck({ id, filePath }: { id: Id; filePath: string }) {
  const { reply, applyRules } = await postFile(
    '/vorti/facePhys/startCheck',
    { name: 'video', filePath },
    { id },
    { timeout: MEASURING_TIME, refusal: '检测失败，请稍后重试' },
  )
  if (reply.code === 500 && reply.message === 'error') return 'noFace'
  if (await applyRules()) return 'measured'
  return reply.code === 500 ? 'refused' : null
}
export const getCheckResultRecord = get<HealthCheckRecord, { id: Id }>('/facePhys/getCheckResultRecord')
export const healthCheckList = get<ListReply<HealthCheckRecord>>('/facePhys/list')
