import { creatorSportData, type CreatorSportData, userSportData, type UserSportData } from '@/api/user'
import { type Code, ORGANIZER, valueToText, YEARLY_EUMS } from '@/common/enums'
import type { Id } from '@/common/request'

/** As whom the user is looked at. */
export const ROLE = { initiator: 1, participant: 2, manager: 3 } as const

export const ALL_CLUBS = -1
export const ALL_SPORTS = { sportId: 0, sportName: '全部品类' }

/** What the figures are asked for. */
export interface Question {
  role: Code<typeof ROLE>
  /** A code of `YEARLY_EUMS`. */
  period: number
  organizeType: Code<typeof ORGANIZER>
  clubId: Id
  sportId: Id
  sportName: string
}

export function askFigures({ role, period, organizeType, clubId, sportId }: Question) {
  if (role === ROLE.participant) return userSportData({ sportId, period })
  const asked = role === ROLE.manager ? { type: 2, organizeType: ORGANIZER.club } : { type: 1, organizeType }
  return creatorSportData({ ...asked, clubId, sportId, period } as Parameters<typeof creatorSportData>[0])
}

/** A total, and behind it those of the year and the month. */
export interface FigureCard {
  unit: string
  color: string
  /** The picture of the curve under the total. */
  line: string
  figures: [Figure, Figure, Figure]
}

interface Figure {
  name: string
  number: string
}

export type DataInfo = ReturnType<typeof dataInfo>

const amount = (name: string, value: unknown): Figure => ({ name, number: String(value ?? '0.00') })
const count = (name: string, value: unknown): Figure => ({ name, number: String(value ?? '0') })

/** The answer as page and poster show it. What it lacks is nothing yet. */
export function dataInfo(
  { role, period, sportName }: Question,
  answer: Partial<CreatorSportData & UserSportData> = {},
) {
  const isOrganiser = role !== ROLE.participant
  const [deed, fee] = isOrganiser ? ['举办', '收费'] : ['参加', '消费']
  const year = valueToText(YEARLY_EUMS, period)
  const money: FigureCard = {
    unit: '元',
    color: '#FFB5EF',
    line: 'line_1',
    figures: [
      amount(`共计${fee}`, answer.totalCollectFee ?? answer.totalPayFee),
      amount(`${year}${fee}`, answer.yearCollectFee ?? answer.yearPayFee),
      amount(`本月${fee}`, answer.monthCollectFee ?? answer.monthPayFee),
    ],
  }
  const activities: FigureCard = {
    unit: '场',
    color: '#00EBF8',
    line: 'line_2',
    figures: [
      count(`共计${deed}活动`, answer.totalActCount),
      count(`${year}${deed}活动`, answer.yearActCount),
      count(`本月${deed}活动`, answer.monthActCount),
    ],
  }
  return {
    sportName,
    header: amount(`${deed}活动总时长`, answer.totalSportTime),
    cards: [money, activities],
    people: isOrganiser
      ? [count('参与活动总人数', answer.totalMemberCount), count('本月参与人数', answer.monthMemberCount)]
      : [],
    firstTimeText: `朗跃小程序${deed}活动`,
    firstTime: answer.firstPubActTime ?? answer.firstJoinActTime ?? '',
  }
}

/** Long main figures are drawn smaller, in rpx. */
export const mainSize = (figure: string) => (figure.length > 8 ? 44 : 56)
