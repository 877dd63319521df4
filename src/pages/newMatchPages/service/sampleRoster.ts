/*
 * Builds a fixed roster in the shape of the real player lists, so a page can render it without a
 * server. The lists differ only in position, time and a few overrides.
 */
import type { MatchPlayer, MatchPlayerLists } from './index'
import config from '@/common/config'

const NAMES = ['林一', '阿杰', '大鹏', '小宇', '北极熊', '石头', '一鸣', '晴天']

/**
 * Position 0 means none yet, so name and picture fall back to those of 5. The time is part of the
 * id because the withdrawn players share position 8.
 */
const sample = (position: number, signupTime: string, rest: Partial<MatchPlayer> = {}): MatchPlayer => ({
  positionNo: position,
  matchSignupId: `${position} ${signupTime}`,
  name: NAMES[(position || 5) - 1]!,
  avatar: `${config.staticUrl}match/avatar-${position || 5}.png`,
  gender: position === 8 ? 0 : 1,
  isMe: false,
  signupTime,
  level: '',
  withdrawReason: '',
  ...rest,
})

/** Shows how the lists of a match look; no request. */
export async function fetchRegistrationDetail(): Promise<MatchPlayerLists> {
  await new Promise((resolve) => setTimeout(resolve, 200))
  return {
    signup: NAMES.map((_, index) =>
      sample(index + 1, `星期一 · 18:${34 + index}`, { level: index === 2 ? '1级 自评' : '', isMe: index === 7 }),
    ),
    candidate: [sample(0, '前天 · 23:25')],
    withdrawn: ['前天 · 23:20', '前天 · 23:16', '前天 · 23:11', '前天 · 22:58'].map((time, index) =>
      sample(8, time, index === 3 ? { name: NAMES[4], gender: 1 } : {}),
    ),
  }
}
