/*
 * Checks the three posters by the views and sizes in their descriptions, without drawing anything.
 * The expected numbers follow from the fixed offsets and row heights of the layouts, so a change
 * to those has to be repeated here.
 */
import { expect, it } from 'vitest'
import type { AttendanceEntry } from '@/api/club'
import { clueCalendar } from './clubCalendar'
import { shareTimeData } from './clubTimetable'
import { canvasData, podiumName } from './longImage'

const shared = { static_url: '', clubName: '晴天羽毛球社', clubAvatar: '', qrcode: '' }

it.each([
  ['晴天', '周末来打球\n\n新朋友也欢迎', 5, 506, 630, 2047],
  ['一个名字长得要写成两行的俱乐部', '一\n二\n三', 3, 576, 748, 1767],
])('lays the calendar of %s out below its lines', (clubName, synopsis, count, synopsisTop, listTop, height) => {
  const activity = { title: '', time: '', address: '', date: '', week: '' }
  const actInfoList = Array.from({ length: count }, () => activity)
  const data = { ...shared, clubName, synopsis, actTime: '', clubQrcode: '', actInfoList }
  const board = clueCalendar(data, (text) => (text.length > 10 ? 2 : 1))
  // The view is found by its text, so this also expects a blank line to shrink to a single break.
  const words = board.views.find((view) => view.type === 'text' && view.text === synopsis.replace('\n\n', '\n'))
  expect(words?.css.top).toBe(synopsisTop)
  expect(board.views[1]!.css.top).toBe(listTop)
  expect(board.height).toBe(height)
})

it('draws the timetable in the order of choosing, each new weekday once', () => {
  const rowOf = (week: string, placeName: string) => ({ id: 1, week, activityTime: '', placeName, cancelStatus: 0 })
  const list = [rowOf('周四', '黄龙体育中心'), rowOf('周二', '五个字的馆'), rowOf('周二', '馆')]
  const board = shareTimeData({ ...shared, list })
  // Title and column heads stand above 660, which leaves only the cells, row by row.
  const cells = board.views.flatMap((view) => (view.type === 'text' && Number(view.css.top) >= 660 ? [view.text] : []))
  expect(cells).toEqual(['周四', '', '黄龙体育中...', '周二', '', '五个字的馆', '', '', '馆'])
  // 965 plus three rows of 102.
  expect(board.height).toBe(1271)
})

it('makes the long image as tall as its rows, and cuts the names on the podium', () => {
  const member = { index: 4, actCount: 3, avatar: '', nickName: '', originalNickName: '糖糖' } as AttendanceEntry
  const userList = Array.from({ length: 5 }, () => member)
  // 1128 plus five rows of 134.
  expect(canvasData({ ...shared, time: '', userList, topThreeList: [] }).height).toBe(1798)
  expect(['糖糖', '晴天羽毛球', 'Kevin羽毛球', '🏸🏸🏸'].map(podiumName)).toEqual([
    { words: '糖糖', shift: 30 },
    { words: '晴天羽毛球', shift: 0 },
    { words: 'Kevin羽...', shift: 0 },
    { words: '🏸🏸...', shift: 0 },
  ])
})
