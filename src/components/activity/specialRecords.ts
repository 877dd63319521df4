import type { PosterType } from './poster/posterTemplates'

// Agreements with single organisers: the server has no field for them.

/** Clubs that may still manage a prepaid activity until the end of the day on which it ends. */
export const clubsManagingUntilMidnight = [5027, 24016, 14500, 24294, 13722, 24017]

/** Its members choose between signing up and a partner's gift. */
export const CLUB_WITH_GIFT = 14519

/** Says itself what several projects cost. */
export const ACTIVITY_WITHOUT_DISCOUNT_TEXT = 2122550

/** Clubs with share posters of their own. */
export const clubPosters: Record<number, PosterType[]> = {
  4309: [101],
  1501: [102, 103],
  5437: [104],
  9426: [105],
  4694: [106],
  2518: [107],
  1385: [108],
  503: [109],
  8496: [110],
  10736: [111],
  9272: [112],
}
