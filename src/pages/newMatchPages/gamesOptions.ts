// What an organiser can choose before a match starts: how many games, how players are paired, and in which mode.

import type { GamesConfig, MatchMode, PairingRule } from './service'

export interface GamesOption extends GamesConfig {
  isNew?: boolean
}

export const FEWEST_PLAYERS = 4

/** The games of each player, by the number of players; four play in a game. */
const GAMES_PER_PERSON: Record<number, number[]> = {
  4: [3, 6, 9],
  5: [4, 8, 12],
  6: [4, 6, 8, 10],
  7: [4, 8, 12],
  8: [2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12],
}

/** The first one is what a match begins with. Other numbers of players choose as eight do. */
export function gameOptions(participants: number): GamesOption[] {
  const players = participants in GAMES_PER_PERSON ? participants : 8
  return GAMES_PER_PERSON[players]!.map((gamesPerPerson) => ({
    gamesPerPerson,
    totalGames: (gamesPerPerson * players) / 4,
    isNew: players === 5 && gamesPerPerson === 12,
  }))
}

export const isSameGames = (one: GamesConfig, other: GamesConfig) =>
  one.gamesPerPerson === other.gamesPerPerson && one.totalGames === other.totalGames

/** What was set, or the first option where that number of players cannot have it. */
export function validGames(participants: number, games: GamesConfig): GamesConfig {
  const options = gameOptions(participants)
  const { gamesPerPerson, totalGames } = options.find((option) => isSameGames(option, games)) ?? options[0]!
  return { gamesPerPerson, totalGames }
}

interface ModeOption {
  name: string
  value: MatchMode
}

const STANDARD: ModeOption = { name: '标准对阵', value: 'STANDARD' }

/** Each way of pairing has a mode of its own beside the standard. */
export const matchModes = (rule: PairingRule): [ModeOption, ModeOption] => [
  STANDARD,
  rule === 'BALANCED'
    ? { name: '等级最优(非标)', value: 'LEVEL_BEST' }
    : { name: '不出现男双对女双', value: 'NO_MIXED_GENDER' },
]

/** The mode after a change of the rule: the other one of the balanced rule goes over into that of the rest, and back. */
export function modeAfter(rule: PairingRule, mode: MatchMode): MatchMode {
  const [standard, own] = matchModes(rule)
  return mode === 'STANDARD' || mode === own.value ? standard.value : own.value
}

/** 每人7场共14场 */
export const gamesText = ({ gamesPerPerson, totalGames }: GamesConfig) => `每人${gamesPerPerson}场共${totalGames}场`
