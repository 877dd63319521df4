/*
 * Answers a GET for an activity's id with a CSV of who has signed up, read from the world at that
 * moment. A competition gives one row for each person of its entries, any other activity one row
 * per entry. An unknown id gets the not-found answer, and the name in the path is not read.
 */
import { Hono } from 'hono'
import { activityWith, userWith } from './access'
import type { World } from './data'
import { type Competition, groupWith } from './data/competitions'
import { groupOf } from './data/entries'

/** Tells spreadsheet programs that the text is UTF-8. */
const MARK = '\uFEFF'
/**
 * Both kinds of row below list their cells in this order.
 */
const HEADINGS = ['姓名', '性别', '组别', '报名项目']

const entrantsOf = (competition: Competition) =>
  competition.entries.flatMap(({ groupId, people }) => {
    const { project, group } = groupWith(competition, groupId)
    return people.map(({ realName, sex }) => [realName, sex ? '男' : '女', group.groupName, project.projectName])
  })

/** The members of an activity as a spreadsheet, made at each download. */
export function memberSheets(world: World) {
  const app = new Hono()
  app.get('/:id/:name', ({ req, notFound }) => {
    const activity = activityWith(Number(req.param('id')), world)
    if (!activity) return notFound()
    const rows = activity.competition
      ? entrantsOf(activity.competition)
      : activity.entries.map(({ userId, friend, groupId, projects = [] }) => {
          const user = userWith(userId, world)
          // A friend's entry carries the userId of whoever brought him, so his own name and sex
          // come first.
          const [name, sex] = friend ? [friend.nickname, friend.sex] : [user?.nickName, user?.sex]
          // An ASCII comma between projects would open a new column.
          return [name, sex ? '男' : '女', groupOf(activity, groupId).groupName, projects.join('、')]
        })
    const text = MARK + [HEADINGS, ...rows].map((row) => row.join(',')).join('\r\n')
    return new Response(text, { headers: { 'Content-Type': 'text/csv', 'Access-Control-Allow-Origin': '*' } })
  })
  return app
}
