import { get } from '@/common/request'

/** `isShowPub`: the real-name verification is offered. */
export const queryReleaseConfig = get<{ isShowPub?: boolean | number }>('/api/public/queryReleaseConfig')
