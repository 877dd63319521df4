/*
 * Lays out two pictures of an activity as board data: fixed positions for pictures, texts and
 * fills, with nothing drawn here. Both start with the cover at the top and place their rows of
 * facts by index. The chat card adds a count pill and an early discount badge, each built by a
 * helper that returns an empty list when it does not apply, so the result can be spread into the
 * views.
 */
import type { ActivityDetails } from '@/api/activity'
import { PAYMENT } from '@/common/enums'
import { money } from '@/libs/money'
import { type PosterBoard, type PosterView, fill, picture, text } from '@/libs/poster'
import { priceText } from './posterTexts'

/**
 * Partial because the record is empty until it is loaded, hence the fallbacks below.
 */
type Details = Partial<ActivityDetails>

const WIDTH = 656
/** How full an activity must be for its numbers to invite others. */
const INVITING = 0.2

/** One line that keeps off the card's edge. A name may be cut, a time or a price may not. */
const lineFrom = (left: number, isWhole = false) => ({ width: WIDTH - left - 30, maxLines: 1, isWhole })

/** The picture of the card that a shared activity shows in a chat. `static_url`: the asset host. */
export function sharePageData(details: Details, static_url: string): PosterBoard {
  const part = (name: string) => `${static_url}active_detail/${name}.png`
  // The order matters: the index sets the height of a row, and only the first may be cut. The
  // price at index 2 has its icon at 490, 30 high, and its text at 480 with a line height of 50,
  // so both centre on 505.
  const facts = [
    { icon: 'shareAddress', words: details.placeName },
    { icon: 'shareTime', words: details.activityTime },
    { icon: 'shareCost', words: priceText(details, 'full') },
  ]
  return {
    width: WIDTH,
    height: 604,
    background: '#FFFFFF',
    views: [
      picture(details.activityAvatar ?? '', [0, 0, WIDTH, 604]),
      picture(part('tranBg1'), [0, 360, WIDTH, 250]),
      ...facts.flatMap(({ icon, words }, index) => [
        picture(part(icon), [40, 390 + index * 50, 30, 30]),
        text(words, 90, 380 + index * 50, {
          color: '#282828',
          fontSize: 32,
          lineHeight: 50,
          ...lineFrom(90, index > 0),
        }),
      ]),
      ...countPill(details),
      ...earlyBirdBadge(details, part('share-bird')),
    ],
  }
}

function countPill({ applyMemberNum = 0, needMemberNum = 0 }: Details): PosterView[] {
  // The negated form also catches 0/0, which is NaN and would slip through a plain `<`. 2 of 10
  // gives 0.2 and shows the pill, 1 of 10 does not.
  if (!(applyMemberNum / needMemberNum >= INVITING)) return []
  // Kept as text because its length sets the layout, at 16 per character. "12" and "/40" make a
  // pill 16 * 5 + 30 = 110 wide, with the second part starting at 60 + 32 = 92.
  const applied = String(applyMemberNum)
  const needed = `/${needMemberNum}`
  return [
    fill('#ffffff', [40, 36, 16 * (applied + needed).length + 30, 40], 20),
    text(applied, 60, 40, { color: '#00ebf8', fontSize: 26, lineHeight: 32 }),
    text(needed, 60 + 16 * applied.length, 40, { color: '#3D3D3D', fontSize: 26, lineHeight: 32 }),
  ]
}

function earlyBirdBadge(details: Details, ground: string): PosterView[] {
  const { paymentType, isEarlyDiscount, isInEarlyDiscount, earlyDiscountAmount } = details
  const isOffered = paymentType === PAYMENT.prepaid && isEarlyDiscount && isInEarlyDiscount
  // A discount of nothing gets no badge, even while the offer runs. The badge ends at 424 + 232 =
  // 656, flush with the card's right edge.
  if (!isOffered || money.compare(earlyDiscountAmount, 0) <= 0) return []
  const words = `早鸟立减 ¥${money.text(earlyDiscountAmount)}`
  return [
    picture(ground, [424, 26, 232, 60]),
    text(words, 446, 39, { color: '#ffffff', fontSize: 28, lineHeight: 34, width: 198, isWhole: true }),
  ]
}

/** A tall card with the activity's code. */
export function activeData(details: Details): PosterBoard {
  // Again only the first row may be cut. The last one stands at 774 + 3 * 54 = 936, above the
  // dividing line at 1000, so a further row at 990 would run into it.
  const facts = [
    ['活动地点', details.placeName],
    ['活动时间', details.activityTime],
    ['支付方式', priceText(details, 'card')],
    ['报名人数', details.needMemberNum],
  ] as const
  // Of the two pictures only the code is marked `isNeeded`; the cover is not.
  return {
    width: WIDTH,
    height: 1160,
    background: '#FFFFFF',
    views: [
      picture(details.activityAvatar ?? '', [0, 0, WIDTH, 604]),
      text(details.activityTitle, 30, 700, { color: '#282828', fontSize: 32, ...lineFrom(30) }),
      ...facts.flatMap(([label, value], index) => [
        text(label, 30, 774 + index * 54, { color: '#7F7F7F', fontSize: 28 }),
        text(value, 176, 774 + index * 54, { color: '#282828', fontSize: 28, ...lineFrom(176, index > 0) }),
      ]),
      fill('#F5F5F5', [30, 1000, 576, 2]),
      { ...picture(details.activityQrcode ?? '', [30, 1020, 128, 128]), isNeeded: true },
      text('长按二维码', 250, 1052, { color: '#7F7F7F', fontSize: 20 }),
      text('进入小程序 一起朗跃吧', 250, 1090, { color: '#7F7F7F', fontSize: 20 }),
    ],
  }
}
