import config from '@/common/config'

export const COURTS = [
  { court: 'badminton', name: '羽毛球' },
  { court: 'pingpong', name: '兵乓球' },
  { court: 'tennis', name: '网球' },
  { court: 'basketball', name: '篮球' },
] as const
export type Court = (typeof COURTS)[number]['court']

export type Mode = 'single' | 'double' | '3v3' | '5v5'
type Team = 'red' | 'blue'

export interface Token {
  id: string
  name: string
  team: Team
  sex: 'male' | 'female'
  hand: 'left' | 'right'
  /** In hundredths of the court. The court's edge holds back what lies beyond it. */
  x: number
  y: number
}

const LAYOUTS: Record<Mode, Record<Team, [x: number, y: number][]>> = {
  single: { red: [[50, 5]], blue: [[35, 95]] },
  double: {
    red: [
      [30, 5],
      [50, 5],
    ],
    blue: [
      [0, 95],
      [30, 95],
    ],
  },
  '3v3': {
    red: [
      [40, -5],
      [20, 5],
      [50, 5],
    ],
    blue: [
      [-10, 85],
      [-20, 95],
      [10, 95],
    ],
  },
  '5v5': {
    red: [
      [0, -5],
      [40, -5],
      [0, 5],
      [0, 15],
      [40, 15],
    ],
    blue: [
      [-10, 85],
      [10, 85],
      // Further left the next one, held back by the edge, would hide him.
      [20, 95],
      [-10, 105],
      [10, 105],
    ],
  },
}

const TEAM_NAMES = { red: '红方', blue: '蓝方' }

/** Both teams at their places, the red one first. */
export const lineUp = (mode: Mode) =>
  (['red', 'blue'] as const).flatMap((team) =>
    LAYOUTS[mode][team].map(([x, y], index): Token => {
      const name = `${TEAM_NAMES[team]}${index + 1}`
      return { id: `${team[0]}${index}`, name, team, sex: 'male', hand: 'right', x, y }
    }),
  )

export const tokenPicture = (court: Court, { team, sex, hand }: Token) =>
  `${config.staticUrl}tactical-board/${court}/${team[0]}_${sex[0]}_${hand}.png`

/** All that the players of a court can look like. */
export const tokenPictures = (court: Court) => {
  const sexes: Token['sex'][] = ['male', 'female']
  const hands: Token['hand'][] = ['left', 'right']
  return lineUp('single').flatMap((token) =>
    sexes.flatMap((sex) => hands.map((hand) => tokenPicture(court, { ...token, sex, hand }))),
  )
}

/** Of the tools below the court, in each of their states. */
export const ICONS = [
  'ic_fangqu_nor',
  'ic_fangqu_sel',
  'ic_2v2_nor',
  'ic_2v2_sel',
  'ic_5v5_nor',
  'ic_5v5_sel',
  'ic_3v3_nor',
  'ic_3v3_sel',
  'ic_hun_nor',
  'ic_huanshou_nor',
]

export const iconPicture = (icon: string) => `${config.staticUrl}tactical-board/icon/${icon}.png`
