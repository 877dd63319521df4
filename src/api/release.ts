import { type Flag, get } from '@/common/request'

/** `isShowPub`: the real-name verification is offered. */
export const queryReleaseConfig = get<{ isShowPub?: Flag }>('/api/public/queryReleaseConfig')
