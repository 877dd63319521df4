import { userPublishAct } from '@/api/activity'
import { type Id, type ValueReply, valueFrom } from '@/common/request'
import { useChange } from '@/libs/change'

interface Publishable {
  activityTitle: string
  sportId: Id | null
}

interface Publication<Body> {
  send: (body: Body) => Promise<ValueReply<Id> | null>
  /** When it begins: "YYYY-MM-DD HH:mm". */
  startOf: (body: Body) => string
}

/**
 * Publishes once: after a lost reply the user's own list tells whether it stands there. Answers the id; null when
 * nothing has gone out, and the user knows why.
 */
export function usePublication<Body extends Publishable>({ send, startOf }: Publication<Body>) {
  /** What a publication turned out to have become whose reply got lost. */
  let found: Id | null | undefined

  const publish = useChange({
    // Also who has changed the form since then is led to what stands there.
    send: async (body: Body) => found || send(body),
    async isDone(body) {
      found = await findPublished(body, startOf(body))
      return found === null ? null : found !== undefined
    },
  })

  return async (body: Body): Promise<Id | null> => {
    const reply = await publish(body)
    return (reply === true ? found : valueFrom(reply)) ?? null
  }
}

/** The id of what stands there already; undefined when there is none, null when nobody knows. */
async function findPublished({ activityTitle, sportId }: Publishable, start: string) {
  const query = { keyWord: activityTitle, sportId: sportId ?? 0, latitude: '', longitude: '' } as const
  const reply = await userPublishAct({ pageNo: 1, pageSize: 50, ...query })
  if (!reply) return null
  const [, month, day] = start.slice(0, 10).split('-').map(Number)
  const isThen = (text = '') => text.startsWith(`${month}月${day}日`) && text.includes(` ${start.slice(11)}-`)
  return reply.records?.find((one) => one.activityTitle === activityTitle && isThen(one.activityTime))?.id
}
