/** A sport as the platform offers it. Its pictures lie under the picture base of the themes. */
export interface Sport {
  id: number
  sportName: string
  /** English, for the names of its pictures. */
  key: string
  isNew?: boolean
  sharePic?: string
}

export const SPORTS: Sport[] = [
  { id: 1, sportName: '羽毛球', key: 'badminton', sharePic: 'share_badminton.png' },
  { id: 2, sportName: '篮球', key: 'basketball' },
  { id: 13, sportName: '足球', key: 'football' },
  { id: 3, sportName: '飞盘', key: 'frisbee' },
  { id: 9, sportName: '网球', key: 'tennis' },
  { id: 7, sportName: '橄榄球', key: 'rugby' },
  { id: 21, sportName: '乒乓球', key: 'pingpong' },
  { id: 11, sportName: '排球', key: 'volleyball' },
  { id: 27, sportName: '匹克球', key: 'pickleball', isNew: true },
  { id: 4, sportName: '滑雪', key: 'ski' },
  { id: 30, sportName: '徒步', key: 'hiking' },
  { id: 33, sportName: '骑行', key: 'cycling' },
  { id: 52, sportName: '猫鼠游戏', key: 'cat_mouse', isNew: true },
  { id: 55, sportName: '田径', key: 'athletics' },
  { id: 56, sportName: '田径团体', key: 'athletics_team' },
  { id: 66, sportName: '巡回赛', key: 'tour' },
]

export function sport(id: number): Sport {
  return SPORTS.find((one) => one.id === id) ?? { id, sportName: '其他', key: 'other' }
}

/** Of ids that a record joins by commas. */
export const sportNames = (ids: string) =>
  ids
    .split(',')
    .map((id) => sport(Number(id)).sportName)
    .join()

export const sportPicture = (id: number) => `sport_ic_${sport(id).key}.png`

/** Sports whose levels are the numbers 0.5 to 9; the others know 1 to 4. */
export const isNumericSport = (id: number) => [1, 3, 9].includes(id)
