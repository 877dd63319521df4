/*
 * Builds the description of one picture, 750 wide, whose height grows by 102 for each weekly
 * activity. The header and the column heads keep their places, while the white panel, its black
 * side borders, the lower edge and the foot are stretched or moved by the height of all rows.
 * Backgrounds are listed before what lies on them.
 */
import type { ActivityWeek } from '@/api/activity'
import { type Box, fill, picture, type PosterBoard, text } from '@/libs/poster'

interface Timetable {
  /** The asset host. */
  static_url: string
  clubName: string
  clubAvatar: string
  qrcode: string
  /** In the order in which they were chosen. */
  list: ActivityWeek[]
}

const WIDTH = 750
const ROW = 102
const LONGEST_PLACE = 5
/** Characters of the title that fit into two lines; a third would run into the table. */
const TWO_LINES = 16
const HEAD = { color: '#3D3D3D', fontSize: 26 }
const CELL = { color: '#7F7F7F', fontSize: 26 }

/** What a club holds every week as one picture. */
export function shareTimeData({ static_url, clubName, clubAvatar, qrcode, list }: Timetable): PosterBoard {
  const part = (name: string, box: Box) => picture(`${static_url}club/${name}.png`, box)
  // Three activities add 306: the picture becomes 1271 high and the foot starts from 1011.
  const rows = ROW * list.length
  const foot = 705 + rows
  const code: Box = [544, foot + 60, 152.44, 152.44]
  const title = `${clubName}周期活动表`
  return {
    width: WIDTH,
    height: 965 + rows,
    views: [
      part('sharetime-bg', [0, 0, WIDTH, 965 + rows]),
      part('shareTime-top', [0, 0, WIDTH, 470]),
      fill('#ffffff', [36, 470, 678, 160 + rows]),
      fill('#000000', [28, 470, 8, 160 + rows]),
      fill('#000000', [714, 470, 8, 160 + rows]),
      text(title, 74, 370, { color: '#191919', fontSize: title.length > TWO_LINES ? 46 : 58, width: 470 }),
      part('shareTime-actbg', [76, 548, 608, 80]),
      part('actTime-bottomBG', [0, 628 + rows, WIDTH, 75]),
      text('每周', 120, 568, HEAD),
      text('活动时间', 268, 568, HEAD),
      text('场馆', 512, 568, HEAD),
      part('shareTime-shade', [261.08, 202, 454, 618]),
      picture(clubAvatar, [114, 164, 182, 182], 91),
      ...list.flatMap(({ week, activityTime, placeName }, index) => {
        // The first row stands at 660, the second at 762; the dividing lines use the same step
        // from 730.
        const top = 660 + ROW * index
        // A weekday is written only where it differs from the row before. The first row has none
        // before it, so its weekday shows. The list is not sorted here: a weekday that returns
        // after another one is written again.
        return [
          text(week === list[index - 1]?.week ? '' : week, 120, top, CELL),
          text(activityTime, 252, top, CELL),
          text(shortPlace(placeName), 482, top, CELL),
        ]
      }),
      ...list.slice(1).map((_, index) => fill('#F5F5F5', [76, 730 + ROW * index, 608, 2])),
      part('foot-hb', [0, foot + 28, WIDTH, 232]),
      part('shareTime-dig2', [75, foot + 90, 438, 84]),
      fill('#ffffff', code, 76.22),
      { ...picture(qrcode, code, 76.22), isNeeded: true },
    ],
  }
}

/**
 * Six characters such as 黄龙体育中心 become 黄龙体育中..., while five stay whole.
 */
const shortPlace = (name: string) => (name.length > LONGEST_PLACE ? `${name.slice(0, LONGEST_PLACE)}...` : name)
