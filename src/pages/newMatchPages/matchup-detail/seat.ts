import type { GameDetail } from '../service'

const textOf = (id: unknown) => String(id ?? '')

/** Who referees a game; without a `userId` nobody does. */
export function refereeOf(game: GameDetail) {
  const { referee = {} } = game
  const userId =
    referee.frontUserId ??
    referee.userId ??
    referee.refereeUserId ??
    referee.id ??
    game.refereeFrontUserId ??
    game.refereeUserId ??
    game.refereeId
  return {
    userId: textOf(userId),
    name: referee.userName || referee.realName || referee.nickName || game.refereeName || game.refereeUserName,
    avatar: referee.avatar || game.refereeAvatar,
    matchRefereeId: textOf(referee.matchRefereeId ?? game.matchRefereeId),
  }
}

/** A game whose seat nobody holds, by whatever name it was told. */
export const FREE_SEAT = {
  referee: undefined,
  refereeFrontUserId: undefined,
  refereeUserId: undefined,
  refereeId: undefined,
} satisfies Partial<GameDetail>

export type Referee = ReturnType<typeof refereeOf>
