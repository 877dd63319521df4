/*
 * Lays the figures of a user's year out as absolutely placed texts over one background image.
 * Three helpers build the sentences about counts, the earliest and the latest activity, and the
 * last two have other words for a year without such an activity. The tops and lefts are fixed to
 * the picture, so a changed wording or font size needs new offsets.
 */
import type { ActStatistics } from '@/api/common'
import config from '@/common/config'
import type { PosterBoard, PosterView } from '@/libs/poster'

const HEIGHT = '4590rpx'
/** Of a digit in a figure. */
const DIGIT = 30

type Text = string | number

const textView = (text: Text, top: number, left: number, color: string, fontSize: string): PosterView => ({
  type: 'text',
  text: String(text),
  css: { color, top: `${top}rpx`, left: `${left}rpx`, fontSize },
})
const plain = (text: string, top: number, left: number) => textView(text, top, left, '#1A1A1A', '36rpx')
const figure = (text: Text, top: number, left: number) => textView(text, top, left, '#FF67A8', '44rpx')

/**
 * Counts the characters of the number as text, so 12 takes 2 × 30 = 60rpx; a decimal point would
 * count as a full digit.
 */
const widthOf = (count: number) => DIGIT * String(count).length
/**
 * The dots come on top of the limit: at 8, a title of nine characters becomes eight and "...".
 */
const cut = (title: string, length: number) => (title.length > length ? `${title.slice(0, length)}...` : title)

/** The user's year as a tall poster. The sentences run on over several lines, each at its place on the picture. */
export function annualData({ static_url, ...year }: ActStatistics & { static_url: string }): PosterBoard {
  const box = { width: '750rpx', height: HEIGHT, top: '0rpx', left: '0rpx', background: 'transparent' }
  return {
    width: '750rpx',
    height: HEIGHT,
    background: '#FFFFFF',
    views: [
      { type: 'image', url: `${static_url}home/annual-bg1.png`, mode: 'aspectFill', css: box },
      ...countTexts(year),
      ...earliestTexts(year),
      ...latestTexts(year),
      plain('你在这一年一共花费', 3346, 265),
      figure(year.totalPayAmount, 3342, 599),
      plain('元参加体育活动，花在运动', 3407, 265),
      plain('上的每一分钱，身体都知道～', 3468, 265),
    ],
  }
}

function countTexts({ activityCount, placeCount }: ActStatistics) {
  // The words behind a figure start where its digits end, plus a small gap. Figures sit 4rpx
  // higher than the words of their line because their font is larger.
  return [
    plain('在跟朗跃一起成长的这一年里，', 1247, 45),
    plain('你一共参加了', 1308, 45),
    figure(activityCount, 1304, 273),
    plain('场体育活动，', 1308, 273 + widthOf(activityCount) + 11),
    plain('到达过', 1369, 45),
    figure(placeCount, 1365, 159),
    plain('个运动场地', 1369, 159 + widthOf(placeCount) + 4),
  ]
}

function earliestTexts({ earliestTimeActTitle: title }: ActStatistics) {
  if (!title) {
    return [
      plain('你今年还没有在朗跃参加过体', 1870, 255),
      plain('育活动，2023年要加油咯，', 1931, 255),
      plain('期待早日在场地上看到你矫健', 1992, 255),
      plain('的身影；', 2053, 255),
    ]
  }
  // The title starts at 297, where eight full-width characters of 44rpx reach 649 of the 750rpx;
  // hence the shorter limit than for the latest one, which starts at 45.
  return [
    plain('你参加过开始时间最早的活动', 1870, 255),
    plain('是', 1931, 255),
    figure(cut(title, 8), 1927, 297),
    plain('，这么勤奋地练习，技术一定', 1992, 255),
    plain('进步了吧；', 2053, 255),
  ]
}

function latestTexts({ latestTime = '', latestTimeActTitle: title }: ActStatistics) {
  if (!title) {
    return [
      plain('人生如赛场，即使不被看', 2652, 45),
      plain('好，也能实现反转', 2713, 45),
      plain(`——${config.quotedCoach}教练`, 2774, 45),
    ]
  }
  // The words after the time start at a fixed 177, which leaves the time 132rpx.
  return [
    figure(latestTime, 2648, 45),
    plain('点，还在参加', 2652, 177),
    figure(cut(title, 13), 2709, 45),
    plain('，你一定是场上最靓的仔', 2774, 45),
  ]
}
