/*
 * Serves two downloads as CSV text, built from the world's current data at request time. A request
 * first has to carry a key equal to `keyOf` of the rest of its path, so whoever makes a link must
 * derive the key from that same path. The matching route then gathers its rows, and `sheet` joins
 * them under the headings.
 */
import { Hono } from 'hono'
import { activityWith, userWith } from './access'
import { keyOf } from './assets'
import type { World } from './data'
import { type Competition, groupWith } from './data/competitions'
import { countTaken, groupOf, needMemberNum } from './data/entries'
import { dateText, dateTimeText } from './time'

/** Tells spreadsheet programs that the text is UTF-8. */
const MARK = '\uFEFF'

const entrantsOf = (competition: Competition) =>
  competition.entries.flatMap(({ groupId, people }) => {
    const { project, group } = groupWith(competition, groupId)
    return people.map(({ realName, sex }) => [realName, sex ? '男' : '女', group.groupName, project.projectName])
  })

/** The members of an activity, and a club's activities from one day to another, as they are at each download. */
export function spreadsheets(world: World) {
  const app = new Hono().basePath('/private/:key')
  app.use('/*', async ({ req, notFound }, next) => {
    // The key is compared on decoded text: `/private/K/members/7/%E5%91%A8` is checked as
    // `members/7/周`.
    const [, path = ''] = decodeURIComponent(req.path).split(`/private/${req.param('key')}/`)
    return req.param('key') === keyOf(path) ? next() : notFound()
  })
  app.get('/members/:id/:name', ({ req, notFound }) => {
    const activity = activityWith(Number(req.param('id')), world)
    if (!activity) return notFound()
    const rows = activity.competition
      ? entrantsOf(activity.competition)
      : activity.entries.map(({ userId, friend, groupId, projects = [] }) => {
          const user = userWith(userId, world)
          // A friend's row shows the friend's own name and sex, though `userId` stands in the same
          // entry.
          const [name, sex] = friend ? [friend.nickname, friend.sex] : [user?.nickName, user?.sex]
          return [name, sex ? '男' : '女', groupOf(activity, groupId).groupName, projects.join('、')]
        })
    return sheet(['姓名', '性别', '组别', '报名项目'], rows)
  })
  app.get('/records/:clubId/:from/:to/:name', ({ req }) => {
    const { clubId, from, to } = req.param()
    // Texts of the form YYYY-MM-DD sort as their dates do, so comparing strings suffices; both
    // `from` and `to` are included.
    const rows = world.activities
      .filter(
        ({ settings, start }) => settings.clubId === Number(clubId) && dateText(start) >= from && dateText(start) <= to,
      )
      .toSorted((a, b) => a.start - b.start)
      .map((activity) => {
        const { activityTitle, placeDo } = activity.settings
        const places = [countTaken(activity), needMemberNum(activity)]
        return [activityTitle, dateTimeText(activity.start), placeDo.placeName, ...places]
      })
    return sheet(['活动名称', '开始时间', '地点', '报名人数', '人数上限'], rows)
  })
  return app
}

function sheet(headings: string[], rows: unknown[][]) {
  // The mark has to be the very first character. Each cell is quoted, so `A "B", C` becomes `"A
  // ""B"", C"`, and undefined becomes an empty cell.
  const text = MARK + [headings, ...rows].map((row) => row.map(cell).join(',')).join('\r\n')
  return new Response(text, { headers: { 'Content-Type': 'text/csv', 'Access-Control-Allow-Origin': '*' } })
}

/** Names may hold commas and quotes. */
const cell = (value: unknown = '') => `"${String(value).replaceAll('"', '""')}"`
