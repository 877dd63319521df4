/*
 * Makes the poster of a competition by filling a template with its details. Modes 2 and 3 have
 * layouts of their own, built by spreading the shared template and replacing some parts; what they
 * do not restate still follows the shared one.
 */
import type { CompetitionDetails } from '@/api/competition'
import { TEMPLATES, type PosterTemplate } from '@/components/activity/poster/posterTemplates'
import { type PosterMode, codeBoard, posterBoard } from '@/components/activity/poster/shareActive'
import type { PosterBoard } from '@/libs/poster'
import { posterTime } from '../times'

/** Two of the templates divide their space for competitions in a way of their own. */
const OWN_TEMPLATES: Partial<Record<PosterMode, PosterTemplate>> = {
  2: {
    ...TEMPLATES[2],
    under: [
      { picture: 'm2-bg', box: [0, 0, 750, 1030] },
      { color: '#000000', box: [16, 36, 718, 694] },
    ],
    over: [
      { picture: 'm2-footer-bg', box: [16, 598, 718, 396] },
      { color: '#00EBF8', box: [40, 634, 670, 74] },
      { color: '#FFFFFF', box: [40, 710, 670, 60] },
    ],
    title: { ...TEMPLATES[2].title, left: 52, top: 650 },
    time: { ...TEMPLATES[2].time, left: 52, top: 724 },
    rows: { ...TEMPLATES[2].rows, left: 40, top: 800, step: 56 },
    code: { centre: [626, 876], size: 152 },
    cover: { box: [40, 60, 670, 560] },
  },
  3: {
    ...TEMPLATES[3],
    over: [
      { picture: 'm3-line', box: [0, 532, 750, 128] },
      { picture: 'm3-info-bg', box: [32, 642, 686, 186] },
    ],
    title: { ...TEMPLATES[3].title, top: 692 },
    rows: { ...TEMPLATES[3].rows, left: 32, top: 864, step: 58 },
    code: { centre: [628, 942], plate: 180 },
  },
}

interface Poster {
  mode: PosterMode
  /** The picture of its code. */
  code: string
  static_url: string
}

export function competitionPoster(details: CompetitionDetails, { mode, code, static_url }: Poster): PosterBoard {
  // This mode shows the code alone and has no use for the details, so it leaves before a template
  // is looked up.
  if (mode === 'ewm') return codeBoard(code)
  const { competitionStartTime, competitionEndTime } = details
  // Modes without a layout of their own fall back to the shared template. An empty text from
  // `posterTime` gives way to `activityTime`, hence `||` rather than `??`. The place is read
  // without a check, so `details` must come with its `placeDo`.
  return posterBoard(OWN_TEMPLATES[mode] ?? TEMPLATES[mode], {
    picture: details.competitionAvatar,
    title: details.competitionName,
    time: posterTime(competitionStartTime, competitionEndTime) || details.activityTime,
    place: details.placeDo.placeName,
    price: `预付金额 ¥ ${details.showCost}`,
    count: details.needMemberNum,
    code,
    static_url,
  })
}
