/*
 * Turns the figures of a reviewed year into the sentences of its story slides. Each function picks
 * its figures from the review and lays them out as groups of lines; slidesOf calls them and hands
 * the result to the view.
 */
import type { YearReview } from './yearReview'

/** Figures stand out from the words around them. */
type Line = (string | number)[]

/** A slide of nothing but sentences. */
export interface Story {
  header?: string
  /**
   * Groups hold lines, and lines hold pieces. A figure stays a piece of its own, as in ['参加', 3,
   * '场活动'], because joined into one text it could no longer be told from the words.
   */
  groups: Line[][]
  picture: string
}

/**
 * One array shared by two stories, so it must not be changed in place.
 */
const YEAR: Line = ['2025年累计']

export const sportStory = ({ sportMin, consumeCalorie, bbqNum }: YearReview): Story => ({
  groups: [
    [YEAR, ['运动', sportMin, '分钟']],
    [
      ['≈ 消耗', consumeCalorie, '千卡'],
      ['相当于', bbqNum, '顿烧烤'],
    ],
  ],
  picture: 'step2-img',
})

export const activityStory = ({ actNum, cost, goldNum }: YearReview): Story => ({
  groups: [
    [YEAR, ['参加', actNum, '场活动']],
    [
      ['花费', cost, '元'],
      ['≈ 给自己投资', goldNum, '克黄金'],
    ],
  ],
  picture: 'step3-img',
})

export const insuranceStory = ({ insuranceNum }: YearReview): Story => ({
  header: 'step7-header',
  groups: [[['享受了', insuranceNum, '次保险保障'], ['我们关心你的健康和快乐'], ['也守护你的安全和后方']]],
  picture: 'step7-icon',
})

/**
 * reviewYear passes ownClubs on without filling its gaps, so each figure needs its own 0 here.
 */
export const managerStory = ({ ownClubs }: YearReview): Story => ({
  header: 'step11-header',
  groups: [
    [
      ['你今年运营着', ownClubs.adminClubCount ?? 0, '个俱乐部'],
      ['流水', ownClubs.totalFeeFlow ?? 0, '元'],
      ['举办', ownClubs.totalActCount ?? 0, '场活动'],
      ['总时长', ownClubs.totalClubActTime ?? 0, '分钟'],
      ['服务', ownClubs.totalMemberCount ?? 0, '人次'],
      ['为', ownClubs.buyInsureMemberCount ?? 0, '人次提供保险保障'],
      ['累计', ownClubs.clubEvaluateCount ?? 0, '条评价'],
      ['其中有', ownClubs.clubEvaluateGoodCount ?? 0, '条好评'],
    ],
  ],
  picture: 'step11-icon',
})
