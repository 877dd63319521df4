// What an organiser can choose from, with the texts of the codes.

export interface ParticipantOption {
  label: string
  value: number
  /** How many games the match may have: one of these, or any from `min` to `max`. */
  matches: number[] | 'range'
  min?: number
  max?: number
  /** The only count of games that is possible. */
  fixed?: true
  /** Games of each player; a list goes with the entries of `matches`. */
  perPerson?: number | number[]
}

type Games = Omit<ParticipantOption, 'label' | 'value'>

const range = (min: number, max: number): Games => ({ matches: 'range', min, max })

const GAMES: Record<number, Games> = {
  4: { matches: [3, 6, 9] },
  5: { matches: [5, 10, 15] },
  6: { matches: [6, 9, 12, 15] },
  7: { matches: [7, 14, 21] },
  8: { matches: [14], fixed: true, perPerson: 7 },
  9: { matches: [9, 18], perPerson: [4, 8] },
  10: range(5, 30),
  11: { matches: [11, 22, 33] },
  12: range(6, 36),
  13: { matches: [13, 26, 39] },
  14: range(7, 42),
  15: { matches: [15, 30, 45] },
  16: range(8, 60),
  17: range(17, 68),
  18: range(9, 54),
  19: { matches: [19, 38] },
  20: { matches: [10, 95] },
}

const participants = Array.from({ length: 47 }, (_, index): ParticipantOption => {
  const value = index + 4
  return { label: `${value}人`, value, ...(GAMES[value] ?? { matches: [2 * value], fixed: true, perPerson: 8 }) }
})

const numericLevels = Array.from({ length: 18 }, (_, index) => (index + 1) / 2)

const LEVEL_LIMITS = [
  { label: '不限', value: 'unlimited' },
  { label: '等级范围', value: 'range' },
] as const

export const newMatchOptions = {
  gender: [
    { label: '不限', value: 'ALL' },
    { label: '男', value: 'MALE_ONLY' },
    { label: '女', value: 'FEMALE_ONLY' },
  ],
  participants,
  matchFormat: {
    rounds: [
      { label: '一局定胜负', value: 'SINGLE_SET' },
      { label: '三局两胜', value: 'BEST_OF_THREE' },
      { label: '五局三胜', value: 'BEST_OF_FIVE' },
    ],
    points: [7, 10, 11, 15, 16, 18, 20, 21, 25, 30, 31, 35, 41, 42].map((points) => ({
      label: `每局${points}分`,
      value: `POINT_${points}`,
    })),
  },
  registrationLimit: {
    realName: [
      { label: '不限', value: 'N' },
      { label: '真实姓名', value: 'Y' },
    ],
    phone: [
      { label: '不限', value: 'N' },
      { label: '需手机号', value: 'Y' },
    ],
    maleLevel: LEVEL_LIMITS,
    femaleLevel: LEVEL_LIMITS,
    share: [
      { label: '不限', value: 'ALL' },
      { label: '仅组织方', value: 'ORGANIZER_ONLY' },
    ],
    withdraw: [
      { label: '不限', value: 'NONE' },
      { label: '时间范围', value: 'TIME_LIMIT' },
    ],
    /** Until how many hours before the start players may withdraw. */
    withdrawTimeOptions: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 24, 48, 72, 96].map((value) => ({
      label: `${value === 1 ? '提前' : ''}${value}小时`,
      value,
    })),
    numericLevels,
    skillLevels: numericLevels.map((value) => ({ label: String(value), value })),
  },
  entryFee: [{ label: '免费参与', value: 'free' }],
} as const

/** The text of a code; undefined when the table lacks it. */
export const labelOf = <Value>(options: readonly { label: string; value: Value }[], code: unknown) =>
  options.find(({ value }) => value === code)?.label
