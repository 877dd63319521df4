/*
 * Lays out a match certificate as a poster: background picture, centred title, then one line per
 * fact. The type decides the title, the label of the club and whether project and rank are shown.
 */
import type { MatchCertificate } from '@/api/me'
import { type PosterBoard, picture, text } from '@/libs/poster'

export const CERTIFICATE_TYPE = { participation: 1, award: 2 } as const

type Certificate = MatchCertificate & { certificateType: (typeof CERTIFICATE_TYPE)[keyof typeof CERTIFICATE_TYPE] }

const INK = '#111111'
const LEFT = 116
const STEP = 54

export function certificate(record: Certificate, static_url: string): PosterBoard {
  const isAward = record.certificateType === CERTIFICATE_TYPE.award
  // A missing value leaves its label standing alone; the rank is put into words only when there is
  // one.
  const lines = [
    ['赛事名称：', record.matchName],
    ['运动员姓名：', record.userName],
    [isAward ? '代表俱乐部：' : '所在俱乐部：', record.clubName],
    ...(isAward
      ? [
          ['比赛项目：', record.matchProject],
          ['成绩名次：', record.userRank && `第${record.userRank}名`],
        ]
      : []),
    ['比赛时间：', record.matchTime],
  ]
  // Lines start at 562 and are 54 apart: the fourth and last of a participation stands at 724, the
  // sixth of an award at 832.
  return {
    width: 750,
    height: 1050,
    background: '#F3F3F3',
    views: [
      picture(`${static_url}me-page/yxs-certificate.png`, [0, 0, 750, 1050]),
      text(isAward ? '获奖证书' : '参赛证书', 0, 480, {
        color: INK,
        fontSize: 38,
        fontWeight: '500',
        width: 750,
        textAlign: 'center',
      }),
      ...lines.map(([label, value], index) =>
        text(`${label}${value || ''}`, LEFT, 562 + index * STEP, {
          color: INK,
          fontSize: 22,
          width: 750 - 2 * LEFT,
          isWhole: true,
        }),
      ),
    ],
  }
}
